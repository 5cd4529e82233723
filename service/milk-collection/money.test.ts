/*
 * Sends random purchases, payments, corrections and deletions through the API and keeps its own
 * books of them beside the service. After each step it picks a seller and a period, works out the
 * expected sums from the books, and compares them with the seller list, the purchase reports, the
 * payment report and now and then a print. The books must change with each request that succeeds,
 * or later checks fail for the wrong reason. All random choices come from one seed, which can be
 * set through SEED to repeat a run.
 */
import type { SellerPurchaseSummary } from '../../src/core/slices/milkCollection/buyMilkReport.ts';
import { seededRandom, start } from '../testService.ts';

const S = '/api/v1/milk_collection/seller_customers';
const P = '/api/v1/milk_collection/milk_collections';
const payments = '/api/v1/milk_collection/seller_payments';

interface Details {
  milk_collections: { total_amount: number }[];
  meta: { overall_total_amount: number };
}

test('the due of a seller is the same in every list, report and print', async () => {
  // The seed stands on both sides of the comparisons below, so that a failure shows it. Without a
  // usable SEED the clock supplies one, from 1 to 2147483646.
  const seed = Number(process.env.SEED) || (Date.now() % 2147483646) + 1;
  const draw = seededRandom(seed);
  const upTo = (most: number) => Math.floor(draw() * most);
  // An empty list gives undefined in spite of the cast, which is why correct and remove test what
  // they get.
  const pick = <T>(list: readonly T[]) => list[upTo(list.length)] as T;
  // These ISO dates sort as text in order of time, which the comparisons in check rely on. Some
  // lie after the service's fixed clock.
  const days = ['2026-11-30', '2026-12-01', '2026-12-15', '2026-12-31', '2027-01-01', '2027-01-10', '2027-01-31'] as const;

  // The sum of the rows in check reads a single page, so a page must hold all purchases one seller
  // can gather in these steps.
  const { db, signIn } = start({ customers: 1, pageSize: 200, now: () => new Date('2027-01-10T08:00:00Z') });
  const owner = await signIn();
  for (const table of ['milk_purchase', 'seller_payment']) db.run(`DELETE FROM ${table}`);
  const sellers = db.all<{ id: number; product: number }>(
    'SELECT seller_id AS id, min(id) AS product FROM seller_product WHERE seller_id <= 2 GROUP BY seller_id',
  );

  // The expected accounts, in paise. Payments to a seller are negative.
  interface Entry {
    kind: 'purchase' | 'payment';
    id: number;
    seller: number;
    /** The day from which it counts. For a payment this is the end of its bill, if that is earlier. */
    on: string;
    date: string;
    paise: number;
  }
  let books: Entry[] = [];
  // Gives the id of the row just added, so it has to be read before the next request adds another.
  const newest = (table: string) => db.get<{ id: number }>(`SELECT max(id) AS id FROM ${table}`)?.id ?? 0;
  // A refusal fails the test at once, except for a suspected duplicate, which the caller may
  // confirm. An answer without an error field fails too, as undefined is not false.
  async function go(method: string, path: string, body: object = {}) {
    const { status, data } = await owner(method, path, body);
    expect({ seed, path, body, status, refused: data.error && !data.is_dup_record }).toEqual({
      seed,
      path,
      body,
      status: 200,
      refused: false,
    });
    return data;
  }
  const read = async <Answer>(path: string) => (await owner('GET', path)).data as unknown as Answer;
  /** A purchase at a price with up to four decimals. The app rounds its total. */
  function randomPurchase() {
    // Quantities run from 0.25 to 15 in quarters, and rates from 30 to 59.9999.
    const [quantity, rate, date] = [(1 + upTo(60)) / 4, (300000 + upTo(300000)) / 10000, pick(days)];
    const total = (quantity * rate).toFixed(2);
    const mc = { quantity: String(quantity), rate, total_amount: total, purchase_date: date, day_shift: pick(['morning', 'evening']) };
    return {
      date,
      paise: Math.round(Number(total) * 100),
      mc: { ...mc, buy_type: 'fix_rate', milk_type: null, fat: '', snf: '', note: '' },
    };
  }

  const steps = {
    async buy() {
      const { id: seller, product } = pick(sellers);
      const { mc, date, paise } = randomPurchase();
      const path = `${S}/${seller}/milk_collections`;
      const purchase = { ...mc, seller_customer_product_id: product, take_print: false, dup_id: '' };
      const { dup_id } = await go('POST', path, { mc: purchase });
      // Sending the purchase again with its dup_id confirms it. The books gain one entry either
      // way, so the first request must not have stored anything.
      if (dup_id) await go('POST', path, { mc: { ...purchase, dup_id } });
      books.push({ kind: 'purchase', id: newest('milk_purchase'), seller, on: date, date, paise });
    },
    async pay() {
      const { id: seller } = pick(sellers);
      const [pay_type, date, billed] = [pick(['pay', 'pay', 'receive']), pick(days), pick(days)];
      const paise = (1 + upTo(50000)) * (draw() < 0.1 ? -1 : 1);
      const mc_payment = { amount: (paise / 100).toFixed(2), payment_date: date, pay_type, notes: '' };
      const pay_invoice_date = pay_type === 'pay' ? billed : null;
      await go('POST', `${S}/${seller}/seller_payments`, { mc_payment: { ...mc_payment, pay_invoice_date } });
      // A payment made on 2027-01-10 for a bill up to 2026-12-31 counts from 2026-12-31. If the
      // bill runs to 2027-01-31, it counts from the day of payment.
      const on = pay_type === 'pay' && billed < date ? billed : date;
      // Money received from a seller raises what they are owed, so it is positive, and a negative
      // amount turns either sign round.
      books.push({ kind: 'payment', id: newest('seller_payment'), seller, on, date, paise: pay_type === 'pay' ? -paise : paise });
    },
    async correct() {
      const entry = pick(books.filter(({ kind }) => kind === 'purchase'));
      if (!entry) return;
      const { mc, date, paise } = randomPurchase();
      await go('PUT', `${S}/${entry.seller}/milk_collections/${entry.id}`, { mc });
      Object.assign(entry, { on: date, date, paise });
    },
    async remove() {
      const entry = pick(books);
      if (!entry) return;
      await go('DELETE', `${entry.kind === 'purchase' ? P : payments}/${entry.id}`);
      books = books.filter((other) => other !== entry);
    },
  };

  // Adding whole paise and dividing once keeps rounding errors out of the expected figures.
  const sum = (entries: Entry[]) => entries.reduce((total, { paise }) => total + paise, 0) / 100;
  async function check(isPrinted: boolean) {
    const { id } = pick(sellers);
    const [from, to] = [pick(days), pick(days)].sort() as [string, string];
    const period = { start_date: from, end_date: to, seller_id: id };
    const query = new URLSearchParams({ ...period, seller_id: String(id), filter: '' });
    const own = books.filter(({ seller }) => seller === id);
    const bought = own.filter(({ kind, date }) => kind === 'purchase' && from <= date && date <= to);
    const paid = own.filter(({ kind, on }) => kind === 'payment' && from <= on && on <= to);
    // What counts before the period is the past due, including a later payment whose bill ended
    // before it.
    const before = own.filter(({ on }) => on < from);
    const grand = sum([...before, ...bought, ...paid]);

    const { sellers: list } = await read<{ sellers: { id: number; due_adv_amount: number }[] }>(S);
    const { records } = await read<{ records: { milk_collections: SellerPurchaseSummary[] } }>(
      `${P}/milk_collection_summary_with_pagination?${query}`,
    );
    const [card] = records.milk_collections;
    const details = await read<Details>(`${P}/detail_report?${query}`);
    const { meta } = await read<{ meta: { due_amounts: number; grand_total_amount: number } }>(`${payments}?${query}`);
    // Stays false when no print is wanted and undefined when the seller has no card, just as the
    // expected value does.
    const print = isPrinted && card && (await go('POST', '/api/v1/milk_collection/print_reports/summary_report', period)).print_data;
    // The payment report goes by the day of payment and not by the end of the bill, so its past
    // due can differ from that of the summary.
    const dated = own.filter(({ date }) => from <= date && date <= to);

    // The paid sum is taken from 0 rather than negated, because toEqual tells -0 from 0.
    expect({
      seed,
      due: list.find((seller) => seller.id === id)?.due_adv_amount,
      card: card && [card.past_due_amount, card.month_paid, card.grand_total_amount],
      printed: print && Number(/<b>Total +(\S+)<\/b>/.exec(String(print))?.[1]),
      bought: details.meta.overall_total_amount,
      rows: Math.round(details.milk_collections.reduce((total, { total_amount }) => total + total_amount * 100, 0)) / 100,
      report: [meta.due_amounts, meta.grand_total_amount],
    }).toEqual({
      seed,
      due: sum(own),
      card: bought.length ? [sum(before), 0 - sum(paid), grand] : undefined,
      printed: isPrinted && (bought.length ? grand : undefined),
      bought: sum(bought),
      rows: sum(bought),
      report: [sum(own.filter(({ date }) => date < from)), sum(own.filter(({ date }) => date < from).concat(dated))],
    });
  }

  for (let step = 0; step < 250; step++) {
    await steps[pick(['buy', 'buy', 'buy', 'pay', 'pay', 'correct', 'remove'] as const)]();
    // Prints are drawn in a worker thread, which takes a while.
    await check(step % 25 === 0);
  }
});
