/*
 * Checks that payments and purchases add up in the report, that a receipt names the right
 * direction for a negative amount, and that wrong input stores nothing. The clock is fixed and
 * begin empties both tables, so the totals come from a test's own entries alone. buy writes
 * straight to the database, while pay goes through the route and returns its answer with the
 * receipt text.
 */
import { start } from '../testService.ts';

const now = () => new Date('2027-01-20T01:00:00Z');
/**
 * 20:00 UTC on the 19th is already 01:30 on the 20th in India, so this payment belongs to 20
 * January, as its receipt shows.
 */
const payment = {
  amount: '250.50',
  payment_date: '2027-01-19T20:00:00.000Z',
  pay_type: 'pay',
  pay_invoice_date: '2027-01-10',
  notes: 'Cash',
};
const list = '/api/v1/milk_collection/seller_payments';

async function begin() {
  const service = start({ now });
  const owner = await service.signIn();
  const { db } = service;
  for (const table of ['milk_purchase', 'seller_payment']) db.run(`DELETE FROM ${table}`);
  const milk = { seller_id: 1, seller_product_id: 1, shift: 'morning', buy_type: 'fix_rate', quantity: 10, rate: 40 };
  // The amount is given and not worked out from quantity and rate, and the fields in more override
  // the defaults as they are spread last.
  const buy = (date: string, amount: number, more = {}) => db.insert('milk_purchase', { ...milk, date, amount, ...more });
  const pay = async (change = {}) =>
    (await owner('POST', '/api/v1/milk_collection/seller_customers/1/seller_payments', { mc_payment: { ...payment, ...change } })).data;
  const report = async (query = '') =>
    (await owner('GET', `${list}?start_date=2027-01-10&end_date=2027-01-20${query}`)).data as unknown as {
      payments: { id: number; [field: string]: unknown }[];
      meta: Record<string, unknown>;
    };
  return { ...service, owner, buy, pay, report };
}

test('the payment report adds up, whichever kind of entry it lists', async () => {
  const { owner, buy, pay, report } = await begin();
  // The three purchases lie before the period, on its first day and after its last day. The first
  // counts as an earlier due, and the last is in none of the report's totals.
  buy('2027-01-09', 100.1);
  const purchaseId = buy('2027-01-10', 400.2, { note: 'Sour' });
  buy('2027-01-21', 999);
  // The seller's balance knows no period, so the purchase of the 21st counts too: 100.1 + 400.2 +
  // 999 - 250.5 = 1248.8.
  expect(await pay()).toMatchObject({
    error: false,
    receipt_message: expect.stringMatching(/paid you Rs\. 250\.50 on 20 Jan, 2027\. Balance: Rs\. 1248\.80/),
    seller_customer: { id: 1, due_adv_amount: 1248.8, products: [{ buy_type: 'fat_snf' }] },
  });
  await pay({ pay_type: 'receive', pay_invoice_date: null, amount: '50', payment_date: '2027-01-11', notes: '' });

  // credited is the purchase of 400.2 plus the 50 received, and the grand total is 100.1 + 450.2 -
  // 250.5 = 299.8.
  const totals = { due_amounts: 100.1, credited: 450.2, debited: 250.5, grand_total_amount: 299.8, next_page: null, current_page: 1 };
  const all = await report();
  expect(all.meta).toEqual(totals);
  const name = { seller_customer: 'Bhau Gaikwad' };
  // Newest first: the 20th, the 11th and the 10th.
  expect(all.payments).toMatchObject([
    { ...name, title: 'Paid', amount: 250.5, credited: false, buy_product: false, pay_invoice_date: '2027-01-10', notes: 'Cash' },
    { ...name, title: 'Received', amount: 50, credited: true, buy_product: false, pay_invoice_date: null, payment_date: '2027-01-11' },
    { ...name, title: 'Cow Milk', amount: 400.2, credited: true, buy_product: true, notes: 'Sour' },
  ]);
  // The filter shortens the list but not the totals, which still include the purchase and the
  // money received.
  expect(await report('&filter=paid&seller_id=1')).toEqual({ error: false, payments: [all.payments[0]], meta: totals });
  expect((await report('&filter=credit')).payments).toEqual(all.payments.slice(1));
  expect((await report('&seller_id=2')).meta).toMatchObject({ due_amounts: 0, credited: 0, debited: 0, grand_total_amount: 0 });

  const [paid, , bought] = all.payments;
  expect((await owner('DELETE', `${list}/${paid?.id}`)).data).toEqual({ error: false });
  expect((await report()).payments).toEqual(all.payments.slice(1));
  // The purchase is listed with the id that buy returned, so an id in the list belongs to the
  // table its entry came from.
  expect(bought?.id).toBe(purchaseId);
});

// Paying -20.25 means that the money came back, so the text changes direction and shows the amount
// without its sign.
test.each([
  ['pay', 'we have received Rs. 20.25 on'],
  ['receive', 'we have paid you Rs. 20.25 on'],
])('the receipt for a negative amount says who really got the money: %s', async (pay_type, expected) => {
  const { pay } = await begin();
  expect((await pay({ pay_type, amount: '-20.25' })).receipt_message).toContain(expected);
});

// Each case replaces one field of a valid payment, so that this field alone can be the reason for
// the refusal.
test.each([{ amount: '' }, { amount: 'ten' }, { pay_type: 'lend' }, { payment_date: 'soon' }])('%j is refused', async (wrong) => {
  const { pay, report } = await begin();
  expect(await pay(wrong)).toEqual({ error: true, message: [expect.any(String)] });
  expect((await report()).payments).toEqual([]);
});
