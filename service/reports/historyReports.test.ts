/*
 * Checks the accounts, product sales and due lists of the older screens against a small set of
 * deliveries with known sums. The setup replaces the deliveries, charges and payments of the test
 * service, and the tests then add payments or change permissions before they read the reports. The
 * service takes its time from a variable, which lets a test move the clock forward while a due
 * list is pending.
 */
import { start } from '../testService.ts';

const orders = '/api/v1/buyer_customer_orders';
const january = 'start_date=2027-01-01&end_date=2027-01-31';

/** Customers 1 and 2 have known accounts, the others have none. */
async function begin() {
  // The service reads this variable on every call of now, so wait only has to assign a later time.
  let now = new Date('2027-02-10T06:00:00Z');
  const service = start({ now: () => now });
  const { db, signIn } = service;
  // These tables are emptied first, so that the sums below come only from the rows added here.
  for (const table of ['delivery', 'delivery_charge', 'payment', 'customer_delivery_person']) db.run(`DELETE FROM ${table}`);
  db.run("UPDATE customer SET opening_balance = 0, created_on = '2026-12-01'");
  // Customer 1 was added in December, so these 100 count as past due in January.
  db.update('customer', 1, { opening_balance: 100 });
  // The opening balance is not due before the customer was added.
  db.update('customer', 2, { opening_balance: 70, created_on: '2027-02-01' });
  const [delivered_by] = db.all<{ id: number }>("SELECT id FROM user WHERE mobile_no = '9000000011'").map(({ id }) => id);
  // Links customer 1 to the delivery person who signs in with this number in the test of
  // permissions.
  db.insert('customer_delivery_person', { customer_id: 1, user_id: delivered_by });
  // Defaults for the deliveries below, each of which overrides what differs. The rows lie on and
  // just outside both ends of January, to show that the first and the last day belong to the
  // period.
  const line = { product_id: 1, shift: 'morning', rate: 10.1, quantity: 1 };
  for (const delivery of [
    { customer_id: 1, date: '2026-12-31', quantity: 5, rate: 40 },
    { customer_id: 1, date: '2027-01-01', delivered_by },
    { customer_id: 1, date: '2027-01-31', shift: 'evening', quantity: 2 },
    { customer_id: 1, date: '2027-01-30', quantity: 3, rate: 12, unit_charge: 0.5 },
    { customer_id: 1, date: '2027-02-01', rate: 70 },
    { customer_id: 2, date: '2027-01-15', quantity: 0.5, rate: 60 },
  ])
    db.insert('delivery', { ...line, ...delivery });
  // Charged for a day, on top of the 0.5 for each unit of the delivery on 30 January: 3 × 0.5 +
  // 20.2 = 21.7.
  db.insert('delivery_charge', { customer_id: 1, date: '2027-01-02', amount: 20.2 });
  const pay = (payment: object) => db.insert('payment', { customer_id: 1, mode: 'ca', ...payment });
  const get = async (path: string, mobileNo?: string) => (await (await signIn(mobileNo))('GET', path)).data;
  const accounts = async (query: string) => (await get(`${orders}/monthly_order_history?${query}`)) as unknown as Record<string, unknown>[];
  return { ...service, pay, get, accounts, wait: (ms: number) => (now = new Date(now.getTime() + ms)) };
}

test('the due at the end of a period is the past due plus deliveries and charges minus payments', async () => {
  const { pay, accounts } = await begin();
  pay({ date: '2026-12-31', amount: 50 });
  pay({ date: '2027-01-31', amount: 30 });
  const [first, second, ...others] = await accounts(january);
  // 100 + 200 - 50 from before, 30.3 + 36 for milk, 1.5 + 20.2 for bringing it, less 30.
  expect(first).toMatchObject({ customer_id: 1, due: 308, delivery_charge: 21.7, paid_bw_dates: 30 });
  // The same product has a line for each rate. The first line joins the morning of 1 January and
  // the evening of 31 January: 3 × 10.1 = 30.3.
  expect(first?.products).toEqual([
    { product_name: 'Cow Milk', price: 10.1, total_quantity: 3, unit: 'liter', total_product_price: 30.3 },
    { product_name: 'Cow Milk', price: 12, total_quantity: 3, unit: 'liter', total_product_price: 36 },
  ]);
  // Customer 2 only owes 0.5 × 60 for January, and customers without products or dues aren't
  // listed at all.
  expect([second?.due, others]).toEqual([30, []]);
});

test.each([
  ['for the month shown', '2027-01-31', 348, 40],
  ['for no month', undefined, 388, 0],
  ['for a month to come', '2027-03-31', 388, 0],
])('a payment of today %s (%s) leaves a due of %d for January', async (_, upto_date, due, paid_bw_dates) => {
  const { pay, accounts, get, signIn, wait } = await begin();
  // The payment is made in February. Only upto_date can bring it into January, where 388 becomes
  // 348. Otherwise January stays at 300 + 66.3 + 21.7 = 388.
  pay({ date: '2027-02-10', upto_date, amount: 40 });
  expect((await accounts(january))[0]).toMatchObject({ due, paid_bw_dates });

  const dues = '/api/v1/due_list_reports';
  const till_date = '2027-01-31T18:00:00.000Z';
  // Reading doesn't start a list. Until the owner requests one, the status is empty.
  expect((await get(`${dues}?till_date=${till_date}`)).due_list).toMatchObject({ status: '', data: [] });
  const owner = await signIn();
  expect((await owner('POST', dues, { till_date })).data).toMatchObject({ success: true, due_list: { status: 'pending', data: [] } });
  wait(12_000);
  // Another time of the same day gives the same list.
  expect((await get(`${dues}?till_date=2027-01-31`)).due_list).toMatchObject({
    status: 'completed',
    data: [
      { id: 1, due, last_order_date: '2027-01-31' },
      { id: 2, due: 30 },
    ],
  });
});

test('products add up to the same sum by shift, by day and by customer', async () => {
  const { get } = await begin();
  const { summary, details } = (await get(`${orders}/monthly_product_history?${january}&detail=true`)) as Record<string, object[]>;
  // The morning has 1 + 3 + 0.5 units for 10.1 + 36 + 30 = 76.1, across customers and rates.
  expect(summary).toEqual([
    { id: 1, product_name: 'Cow Milk', unit: 'liter', m_quantity: 4.5, m_price: 76.1, e_quantity: 2, e_price: 20.2 },
  ]);
  // One row for each day with deliveries: 1, 15, 30 and 31 January.
  expect(details).toHaveLength(4);
  expect(details?.at(-1)).toEqual({
    order_date: '2027-01-31',
    product_name: 'Cow Milk',
    m_quantity: 0,
    m_price: 0,
    e_quantity: 2,
    e_price: 20.2,
  });
});

test('delivery persons only see their own part, and only what the owner allows', async () => {
  const { db, get, signIn } = await begin();
  const person = '9000000011';
  // Replaces the whole list of permissions, so calling it without arguments takes all of them
  // away.
  const allow = (...permissions: string[]) =>
    db.run('UPDATE user SET permissions = ? WHERE mobile_no = ?', JSON.stringify(permissions), person);
  allow('can_see_delivery_report');
  expect(await get(`${orders}/monthly_order_history?${january}`, person)).toMatchObject([{ customer_id: 1, mobile_no: '0000000000' }]);
  // Only the delivery of 1 January has this person as delivered_by, so the other deliveries to the
  // same customer are left out.
  expect(await get(`${orders}/monthly_product_history?${january}`, person)).toMatchObject({ summary: [{ m_quantity: 1, e_quantity: 0 }] });
  const file = `/public/download_monthly_order_report?${january}`;
  expect(await get(file, person)).toMatchObject({ error: false });
  // Seeing the delivery report isn't enough for payment details. The refusal has the shape this
  // route uses for errors, with a list of messages.
  expect(await get(`${file}&with_pay_details=true`, person)).toEqual({ error: true, message: [expect.any(String)] });
  const status = async (path: string) => (await (await signIn(person))('GET', path)).status;
  expect(await status('/api/v1/due_list_reports?till_date=2027-01-31')).toBe(411);
  allow();
  expect(await status(`${orders}/monthly_order_history?${january}`)).toBe(411);
  // The other dairy's customer.
  expect((await (await signIn())('GET', `${orders}/monthly_order_history?${january}&customer_id=9`)).status).toBe(404);
});
