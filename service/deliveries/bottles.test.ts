/*
 * Checks the bottle routes against one small account with known numbers. Each test calls `begin`,
 * which starts a service with a fixed clock, replaces the bottle and delivery records with its
 * own, and returns helpers that send requests as the owner. The tests then change the account
 * through the API, or in the database directly, and compare what the different routes report about
 * it.
 */
import { start } from '../testService.ts';

const path = '/api/v1/bottle_managements';
const [today, yesterday, dayBefore] = ['2027-01-20', '2027-01-19', '2027-01-18'];

/** Product 3 comes in bottles. Customer 1 held 2 at the start, got 3 and 1 before today and 4 today, and gave back 1. Tomorrow's 9 are entered already. */
async function begin() {
  // Two rows per page spread the three days of history over two pages.
  const service = start({ now: () => new Date(`${today}T08:00:00Z`), pageSize: 2 });
  const { db, signIn } = service;
  // Whatever the test data holds already would be added to the counts below.
  for (const table of ['bottle', 'delivery', 'delivery_charge']) db.run(`DELETE FROM ${table}`);
  const bottle = { customer_id: 1, product_id: 3 };
  db.insert('bottle', { ...bottle, date: '', opening: 2 });
  for (const [date, quantity] of [
    [dayBefore, 3],
    [yesterday, 1],
    [today, 4],
    ['2027-01-21', 9],
  ])
    db.insert('delivery', { ...bottle, date, quantity, shift: 'morning', rate: 60 });
  // The return is entered by user 2, which the filter by delivery person relies on later.
  db.insert('bottle', { ...bottle, date: yesterday, taken: 1, taken_by: 2 });
  const owner = await signIn();
  const get = async (call: string) => (await owner('GET', path + call)).data;
  const balance = async () => (await get('/balance_bottle?customer_id=1&product_id=3')).balance;
  const proposed = async () => (await get('/customers_return_bottles_list?customer_id=1')).customer_bottels;
  const receive = async (list: [customer_id: number, qty: number][]) =>
    (
      await owner('POST', `${path}/bulk_create`, {
        receive_bottles: list.map(([customer_id, qty]) => ({ customer_id, qty, mm_product_id: 3 })),
      })
    ).data;
  const history = async (query = '') =>
    ((await get(`/list?start_date=${dayBefore}&end_date=${today}${query}`)).bottle_details as Record<string, unknown>[]).map(
      ({ order_date, out_qty, in_qty }) => [order_date, out_qty, in_qty],
    );
  return { ...service, owner, get, balance, proposed, receive, history };
}

test('every response has the same number of bottles: opening plus delivered minus returned', async () => {
  const { get, balance, proposed, history } = await begin();
  // Delivered are 3 + 1 + 4 = 8, without tomorrow's 9. The balance is 2 + 8 - 1 = 9.
  const counts = { opening_qty: 2, out_qty: 8, in_qty: 1, balance_qty: 9 };
  expect(await get('')).toEqual({
    bottle_balances: [[{ buyer_customer_id: 1, name: 'Ramesh Kumar Sharma', product_id: 3, product_name: 'Cow Milk Bottle', ...counts }]],
    total_in_out_qty: [{ product_name: 'Cow Milk Bottle', total_opening: 2, total_out: 8, total_in: 1, total_balance: 9 }],
  });
  expect(await balance()).toBe(9);
  // Today's bottles are still full.
  expect(await proposed()).toEqual([expect.objectContaining({ balance_qty: 5, max_qty: 9 })]);
  expect([...(await history()), ...(await history('&page=2'))]).toEqual([
    [today, 4, null],
    [yesterday, 1, 1],
    [dayBefore, 3, null],
  ]);
  // The filter keeps the return that user 2 took, but not the delivery of the same day, so the
  // delivered number is null.
  expect(await history('&delivery_boy_id=2')).toEqual([[yesterday, null, 1]]);
  const { sum_in_out_bottles } = await get(`/bottle_in_out_calc?start_date=${yesterday}&end_date=${today}`);
  expect(sum_in_out_bottles).toEqual([{ product_name: 'Cow Milk Bottle', out_qty: 5, in_qty: 1 }]);
});

test('returned bottles are counted, and a wrong entry can be deleted', async () => {
  const { owner, balance, history } = await begin();
  const receive = async (change: object) =>
    (await owner('POST', path, { customer_id: 1, product_id: 3, qty: '2', date: '19 Jan, 2027', ...change })).data;
  expect(await receive({})).toMatchObject({ error: false, bottle_balance: [{ in_qty: 3, balance_qty: 7 }] });
  for (const change of [{ qty: '1.5' }, { qty: '-1' }, { qty: '' }, { date: '21 Jan, 2027' }])
    expect((await receive(change)).error).toBe(true);
  expect(await balance()).toBe(7);
  // Deletes all returns of that day together, the first 1 and the 2 added above, so the balance is
  // 2 + 8 = 10 again.
  await owner('DELETE', `${path}?customer_id=1&product_id=3&date=${yesterday}`);
  expect([await balance(), (await history())[1]]).toEqual([10, [yesterday, 1, null]]);
});

test('bottles returned by many customers are saved for all of them or none, and never exceed what they have', async () => {
  const { db, balance, proposed, receive } = await begin();
  db.insert('bottle', { customer_id: 2, product_id: 3, date: '', opening: 1 });
  const tooMany = { error: true, errors: ['Sanjay Patil has only 1 of Cow Milk Bottle'] };
  const first = [1, 5] as const;
  // The entry for customer 1 would be accepted by itself, but it must not stay when the one for
  // customer 2 fails.
  expect(await receive([[...first], [2, 2]])).toEqual(tooMany);
  expect(await balance()).toBe(9);
  // An entry of 0 is skipped. The 5 bottles lower the suggestion from 5 to 0 and the maximum from
  // 9 to 4, which is why sending them again fails.
  expect(await receive([[...first], [2, 0]])).toEqual({ error: false });
  expect(await proposed()).toEqual([expect.objectContaining({ balance_qty: 0, max_qty: 4 })]);
  // A retry after a lost response.
  expect((await receive([[...first]])).error).toBe(true);
  expect(await balance()).toBe(4);
});

test('only whole bottles can be returned, even if a delivery was corrected to a fraction', async () => {
  const { db, proposed, receive } = await begin();
  // Now 2 + 3 + 1.5 - 1 = 5.5 bottles are suggested and 9.5 are the maximum. Both are rounded
  // down, so that the suggestion itself can be returned.
  db.run('UPDATE delivery SET quantity = 1.5 WHERE date = ?', yesterday);
  expect(await proposed()).toEqual([expect.objectContaining({ balance_qty: 5, max_qty: 9 })]);
  expect(await receive([[1, 5]])).toEqual({ error: false });
});
