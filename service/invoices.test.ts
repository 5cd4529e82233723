/*
 * Takes random steps on customers' accounts and compares the service with a second, simpler set of
 * books kept in the test. A step changes the database, directly or through the API, and then
 * `entries` or `opening` in the same way. After each step `check` works out from these what every
 * invoice should ask for, and compares that with the API's answers and the settlements. All draws
 * come from one seed, which is part of the compared objects, so a failure shows it and SEED can
 * repeat the run.
 */
import { start } from './testService.ts';

interface Invoice {
  invoice_id: number;
  invoice_number: string;
  customer_id: number;
  start_date: string;
  end_date: string;
  paid_amount: number;
  past_due_invoices: { due_amount: number }[];
  amount_to_pay: number;
  customer_total_due: number;
}

/** The same numbers from 0 to 1 for the same seed. */
const drawFrom = (seed: number) => () => {
  // The modulus is prime, so a seed from 1 to 2147483646 never becomes 0, which would repeat for
  // ever. Seed 1 gives 48271, then 182605794. The products stay small enough to be exact.
  seed = (seed * 48271) % 2147483647;
  return seed / 2147483647;
};

test('what a customer owes is what the invoices still ask for, less what was paid in advance, whatever happens', async () => {
  // The clock gives a seed from 1 to 2147483646, never 0.
  const seed = Number(process.env.SEED) || (Date.now() % 2147483646) + 1;
  const draw = drawFrom(seed);
  const upTo = (most: number) => Math.floor(draw() * most);
  // An empty list gives undefined despite the cast, so `correct` and `remove` check for it.
  const pick = <T>(list: T[]) => list[upTo(list.length)] as T;
  // The days where billing periods meet.
  const days = ['2026-11', '2026-12', '2027-01', '2027-02'].flatMap((month) =>
    ['01', '14', '15', '16', '17', '28'].map((day) => `${month}-${day}`),
  );

  const { db, signIn } = start({ customers: 2, pageSize: 100, now: () => new Date('2027-01-10T08:00:00Z') });
  const owner = await signIn();
  async function addCustomer() {
    const { customer } = (await owner('POST', '/api/v2/customers', { customer: { name: 'Asha Rao', mobile_no: '9876543210' } })).data;
    return (customer as { id: number }).id;
  }

  // The books, kept in paise: payments stand below 0.
  interface Entry {
    table: 'delivery' | 'delivery_charge' | 'payment';
    id: number;
    customer: number;
    date: string;
    paise: number;
  }
  let entries: Entry[] = [];
  const opening = new Map<number, number>();
  // The opening balance counts as a charge on the day of the test's clock. It stays out of
  // `entries`, so `correct` and `remove` never pick it.
  const openingOf = (customer: number): Entry[] => [
    { table: 'delivery_charge', id: 0, customer, date: '2027-01-10', paise: opening.get(customer) ?? 0 },
  ];
  // Rounding is needed because 19.99 * 100 is slightly less than 1999.
  const amountOf = (table: string, id: number) =>
    Math.round((db.get<{ amount: number }>(`SELECT amount FROM ${table} WHERE id = ?`, id)?.amount ?? 0) * 100);
  const rupees = (most: number) => upTo(most * 100) / 100;
  const steps = {
    deliver(customer: number, date: string) {
      const line = { customer_id: customer, product_id: 1 + upTo(8), date, shift: pick(['morning', 'evening']) };
      // The values are matched by position, so the keys of `line` must keep the order of the
      // columns named here.
      if (db.get('SELECT 1 FROM delivery WHERE (customer_id, product_id, date, shift) = (?, ?, ?, ?)', ...Object.values(line))) return;
      // From 0.25 to 5 in steps of 0.25. The amount isn't given here, so the next line reads it
      // from the stored row.
      const id = db.insert('delivery', { ...line, quantity: (1 + upTo(20)) / 4, rate: rupees(90) });
      entries.push({ table: 'delivery', id, customer, date, paise: amountOf('delivery', id) });
    },
    async charge(customer: number, date: string) {
      const amount = rupees(40);
      await owner('POST', `/api/v1/customers/${customer}/add_more_delivery_charge`, { order_date: date, amount: String(amount) });
      // The charge just added has the highest id.
      const id = db.get<{ id: number }>('SELECT max(id) AS id FROM delivery_charge')?.id ?? 0;
      entries.push({ table: 'delivery_charge', id, customer, date, paise: Math.round(amount * 100) });
    },
    pay(customer: number, date: string) {
      // About one payment in five is lowered by 600, which often makes it money paid back: 250
      // becomes -350, and its entry is 35000 paise above 0.
      const amount = rupees(900) - (draw() < 0.2 ? 600 : 0);
      const id = db.insert('payment', { customer_id: customer, date, amount, mode: 'ca' });
      entries.push({ table: 'payment', id, customer, date, paise: -Math.round(amount * 100) });
    },
    correct() {
      const entry = pick(entries);
      if (!entry) return;
      // A delivered line keeps its day.
      if (entry.table !== 'delivery') entry.date = pick(days);
      db.update(entry.table, entry.id, { date: entry.date, [entry.table === 'delivery' ? 'quantity' : 'amount']: rupees(12) });
      // A new quantity changes the amount of a delivery, so the amount is read back instead of
      // being worked out here.
      entry.paise = (entry.table === 'payment' ? -1 : 1) * amountOf(entry.table, entry.id);
    },
    remove() {
      const entry = pick(entries);
      if (!entry) return;
      db.run(`DELETE FROM ${entry.table} WHERE id = ?`, entry.id);
      entries = entries.filter((other) => other !== entry);
    },
    async changeTerms(customer: number) {
      const opening_balance = pick([0, rupees(300)]);
      const customerTerms = { billing_period: pick(['monthly', 'halfmonthly']), opening_balance: String(opening_balance) };
      expect((await owner('PATCH', `/api/v2/customers/${customer}`, { customer: customerTerms })).data.error).toBe(false);
      // The new opening balance replaces the former one and isn't added to it.
      opening.set(customer, Math.round(opening_balance * 100));
    },
  };

  const drawn = new Map<number, string>();
  async function check(customer: number) {
    const { invoices } = (await owner('GET', `/api/v2/invoices?customer_id=${customer}`)).data as unknown as { invoices: Invoice[] };
    const { total_remaining_amounts } = (await owner('GET', `/api/v2/invoices/invoices_total?customer_id=${customer}`)).data;
    const { due } = (await owner('GET', `/api/v2/customers/${customer}`)).data.customer as { due: number };

    const own = entries.filter((entry) => entry.customer === customer);
    const sum = (list: Pick<Entry, 'paise'>[]) => list.reduce((total, { paise }) => total + paise, 0);
    const owed = own.filter(({ table }) => table !== 'payment').concat(openingOf(customer));
    const received = -sum(own.filter(({ table }) => table === 'payment'));
    // If more was paid back than received, nothing is left to settle invoices with.
    let left = Math.max(0, received);
    let open = 0;
    // Payments settle the oldest invoice first, hence the reversed list. If two invoices ask 30000
    // and 20000 paise and 40000 were received, the first is paid in full. The second gets the
    // remaining 10000, has nothing past due and leaves 100 rupees to pay.
    const expected = invoices.toReversed().map(({ invoice_id, start_date, end_date }) => {
      const asked = sum(owed.filter(({ date }) => start_date <= date && date <= end_date));
      const paid = Math.min(asked, left);
      const pastDue = open;
      left -= paid;
      open += asked - paid;
      return { invoice_id, paid: paid / 100, settled: paid / 100, pastDue: pastDue / 100, toPay: open / 100 };
    });
    const answered = invoices.toReversed().map(({ invoice_id, paid_amount, past_due_invoices, amount_to_pay }) => ({
      invoice_id,
      paid: paid_amount,
      settled: db.get<{ paid: number }>('SELECT round(total(amount), 2) AS paid FROM settlement WHERE invoice_id = ?', invoice_id)?.paid,
      pastDue: Math.round(past_due_invoices.reduce((total, { due_amount }) => total + due_amount, 0) * 100) / 100,
      toPay: amount_to_pay,
    }));
    // More paid back than received is an advance below 0.
    const advance = received > 0 ? left : received;
    // With 100 rupees open and no advance, `due` is 100. With nothing open and 100 left over, it
    // is -100.
    expect({ seed, due, open: total_remaining_amounts, invoices: answered }).toEqual({
      seed,
      due: (open - advance) / 100,
      open: open / 100,
      invoices: expected,
    });
    expect(invoices.filter((invoice) => invoice.customer_total_due !== due)).toEqual([]);

    // A drawn invoice keeps its number and days.
    for (const { invoice_id, invoice_number, start_date, end_date } of invoices) {
      const facts = `${invoice_number} ${start_date} ${end_date}`;
      // An invoice seen for the first time is compared with itself and passes. From then on its
      // facts must equal those of the step before.
      expect({ seed, facts }).toEqual({ seed, facts: drawn.get(invoice_id) ?? facts });
      drawn.set(invoice_id, facts);
    }
  }

  for (let i = 0; i < 10; i++) {
    const customer = await addCustomer();
    await steps.changeTerms(customer);
    for (let step = 0; step < 30; step++) {
      // Names listed twice are drawn twice as often. `correct` and `remove` pick among the entries
      // of all customers so far, so they may change an earlier customer than the one checked next.
      await steps[pick(['deliver', 'deliver', 'charge', 'pay', 'pay', 'correct', 'remove', 'changeTerms'] as const)](customer, pick(days));
      await check(customer);
    }
  }
});
