/*
 * Plays random deliveries, charges, payments, corrections and changed terms against the service
 * and keeps its own accounts beside it in whole paise. After each step, `check` works out from
 * these entries what each invoice should show and compares that with the answers of the service.
 * The functions in `steps` must therefore change `entries` or `opening` exactly as they change the
 * database. The seed is part of the compared values, so a failing run can be repeated with `SEED`.
 */
import { seededRandom, start } from '../testService.ts';
import type { Invoice } from './invoice.ts';

test('the due of a customer is always the sum of the open invoices minus the advance', async () => {
  // A missing, zero or unreadable `SEED` falls back to the clock, giving a number from 1 to
  // 2147483646.
  const seed = Number(process.env.SEED) || (Date.now() % 2147483646) + 1;
  const draw = seededRandom(seed);
  const upTo = (most: number) => Math.floor(draw() * most);
  // An empty list gives undefined despite the type, which is why `correct` and `remove` allow for
  // a missing entry.
  const pick = <T>(list: T[]) => list[upTo(list.length)] as T;
  // Days around the ends of billing periods.
  const days = ['2026-11', '2026-12', '2027-01', '2027-02'].flatMap((month) =>
    ['01', '14', '15', '16', '17', '28'].map((day) => `${month}-${day}`),
  );

  // The large page keeps the invoices of a customer on one page. `check` needs them complete,
  // since it carries open amounts from one to the next.
  const { db, signIn } = start({ customers: 2, pageSize: 100, now: () => new Date('2027-01-10T08:00:00Z') });
  const owner = await signIn();
  const perUnit = 10.1;
  async function addCustomer() {
    const { customer } = (await owner('POST', '/api/v2/customers', { customer: { name: 'Asha Rao', mobile_no: '9876543210' } })).data;
    const { id } = customer as { id: number };
    // Gives the new customer the same charge per unit for each product of the dairy, so `lineOf`
    // needn't know which product was delivered.
    db.run('INSERT INTO unit_charge SELECT ?, id, ? FROM product WHERE dairy_id = 1', id, perUnit);
    return id;
  }

  // The expected accounts, in paise. Payments are negative.
  interface Entry {
    kind: 'delivery' | 'charge' | 'payment';
    id: number;
    customer: number;
    date: string;
    paise: number;
  }
  let entries: Entry[] = [];
  const opening = new Map<number, number>();
  // The opening balance counts as a charge on the test's current day, so it belongs to the invoice
  // around 10 January.
  const openingOf = (customer: number): Entry => ({
    kind: 'charge',
    id: 0,
    customer,
    date: '2027-01-10',
    paise: opening.get(customer) ?? 0,
  });
  const rupees = (most: number) => upTo(most * 100) / 100;
  /** Quarters of a unit lead to half paise, which are rounded up. */
  const quarters = (most: number) => (1 + upTo(most * 4)) / 4;
  // The rate becomes whole paise before it is multiplied, so quarters stay exact: 0.25 x 1010 is
  // 252.5 and rounds up to 253.
  const paiseOf = (quantity: number, rate: number) => Math.round(quantity * Math.round(rate * 100));
  // Goods and charge are rounded separately. A quarter at 10.10 with a charge of 10.10 gives 253 +
  // 253 = 506 paise, where rounding the sum would give 505.
  const lineOf = (quantity: number, rate: number) => paiseOf(quantity, rate) + paiseOf(quantity, perUnit);
  // Finds the id of the row that a request has just added. It has to be called right after `go`,
  // before something else is inserted into the table.
  const newest = (table: string) => db.get<{ id: number }>(`SELECT max(id) AS id FROM ${table}`)?.id ?? 0;
  async function go(method: string, path: string, body?: object) {
    const { data } = await owner(method, path, body);
    expect({ seed, path, error: data.error }).toEqual({ seed, path, error: false });
  }

  const steps = {
    deliver(customer: number, date: string) {
      const line = { customer_id: customer, product_id: 1 + upTo(8), date, shift: pick(['morning', 'evening']) };
      // The same product can't be delivered twice to a customer in one shift, so such a draw is
      // skipped. `Object.values` relies on `line` listing its fields in the order of the columns.
      if (db.get('SELECT 1 FROM delivery WHERE (customer_id, product_id, date, shift) = (?, ?, ?, ?)', ...Object.values(line))) return;
      const [quantity, rate] = [quarters(5), rupees(90)];
      const id = db.insert('delivery', { ...line, quantity, rate });
      entries.push({ kind: 'delivery', id, customer, date, paise: lineOf(quantity, rate) });
    },
    async charge(customer: number, date: string) {
      const amount = rupees(40);
      await go('POST', `/api/v1/customers/${customer}/add_more_delivery_charge`, { order_date: date, amount: String(amount) });
      entries.push({ kind: 'charge', id: newest('delivery_charge'), customer, date, paise: Math.round(amount * 100) });
    },
    async pay(customer: number, date: string) {
      // About one payment in five is lowered by 600 and is then often negative, meaning money paid
      // back. `toFixed` removes the tiny remainder that the subtraction can leave.
      const amount = rupees(900) - (draw() < 0.2 ? 600 : 0);
      await go('POST', `/api/v1/customers/${customer}/payments`, { paid: amount.toFixed(2), paid_date: date, upto_date: '2026-12-31' });
      entries.push({ kind: 'payment', id: newest('payment'), customer, date, paise: -Math.round(amount * 100) });
    },
    async correct() {
      const entry = pick(entries);
      if (entry?.kind === 'delivery') {
        const [quantity, price] = [quarters(5), rupees(90)];
        await go('PUT', `/api/v1/buyer_customer_orders/update_order_product/${entry.id}`, {
          quantity: String(quantity),
          price: String(price),
        });
        entry.paise = lineOf(quantity, price);
      }
      if (entry?.kind === 'payment') {
        const paid = rupees(500);
        // The entry in the list is changed in place, so the date sent and the date expected are
        // the same.
        entry.date = pick(days);
        await go('PUT', `/api/v1/payments/${entry.id}`, { paid: String(paid), paid_date: entry.date });
        entry.paise = -Math.round(paid * 100);
      }
    },
    async remove() {
      const entry = pick(entries);
      if (!entry) return;
      const paths = {
        delivery: `/api/v1/buyer_customer_orders/destroy_order_product/${entry.id}`,
        charge: `/api/v1/customers/delete_delivery_charge/${entry.id}`,
        payment: `/api/v1/payments/${entry.id}/destroy`,
      };
      await go('DELETE', paths[entry.kind]);
      entries = entries.filter((other) => other !== entry);
    },
    // A new billing period must not alter invoices that exist already, which the end of `check`
    // tests. The opening balance replaces the former one instead of adding to it.
    async changeTerms(customer: number) {
      const opening_balance = pick([0, rupees(300)]);
      const terms = { billing_period: pick(['monthly', 'halfmonthly']), opening_balance: String(opening_balance) };
      await go('PATCH', `/api/v2/customers/${customer}`, { customer: terms });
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
    const owed = own.filter(({ kind }) => kind !== 'payment').concat(openingOf(customer));
    // Negative if more was paid back than received, which is then part of the oldest invoice.
    let left = 0 - sum(own.filter(({ kind }) => kind === 'payment'));
    let open = 0;
    // The list comes newest first, but money settles the oldest invoice first, hence the reversal.
    // With invoices of 100 and 50 and 120 received, the first takes 100 and the second 20, leaving
    // 30 open. If 600 more was paid back than received, `Math.min` picks -600, so the oldest
    // invoice asks for 700 and `left` returns to 0.
    const expected = invoices.toReversed().map(({ invoice_id, start_date, end_date }) => {
      const asked = sum(owed.filter(({ date }) => start_date <= date && date <= end_date));
      const paid = Math.min(asked, left);
      const pastDue = open;
      left -= paid;
      open += asked - paid;
      // The invoice shows a negative `paid`, but its settlements then add up to 0.
      return { invoice_id, paid: paid / 100, settled: Math.max(0, paid) / 100, pastDue: pastDue / 100, toPay: open / 100 };
    });
    const answered = invoices.toReversed().map(({ invoice_id, paid_amount, past_due_invoices, amount_to_pay }) => ({
      invoice_id,
      paid: paid_amount,
      settled: db.get<{ paid: number }>('SELECT round(total(amount), 2) AS paid FROM settlement WHERE invoice_id = ?', invoice_id)?.paid,
      pastDue: Math.round(past_due_invoices.reduce((total, { due_amount }) => total + due_amount, 0) * 100) / 100,
      toPay: amount_to_pay,
    }));
    // What remains in `left` after the last invoice is the advance. With nothing open and 80 left,
    // the due is -80.
    expect({ seed, due, open: total_remaining_amounts, invoices: answered }).toEqual({
      seed,
      due: (open - left) / 100,
      open: open / 100,
      invoices: expected,
    });
    // Each invoice also repeats the customer's total due, which has to agree with the customer's
    // own page.
    expect(invoices.filter((invoice) => invoice.customer_total_due !== due)).toEqual([]);

    // An invoice never changes its number or period.
    for (const { invoice_id, invoice_number, start_date, end_date } of invoices) {
      const facts = `${invoice_number} ${start_date} ${end_date}`;
      // An invoice seen for the first time is compared with itself and passes. From then on, its
      // remembered number and period must come back unchanged.
      expect({ seed, facts }).toEqual({ seed, facts: drawn.get(invoice_id) ?? facts });
      drawn.set(invoice_id, facts);
    }
  }

  for (let i = 0; i < 10; i++) {
    const customer = await addCustomer();
    await steps.changeTerms(customer);
    for (let step = 0; step < 30; step++) {
      // Listing deliveries and payments twice makes each twice as likely as the other steps, so
      // there is usually something to settle, correct or remove.
      await steps[pick(['deliver', 'deliver', 'charge', 'pay', 'pay', 'correct', 'remove', 'changeTerms'] as const)](customer, pick(days));
      await check(customer);
    }
  }
});
