/*
 * Tests the owner's side of the store through requests to a freshly started service: subscription
 * requests, the dashboard, delivery areas and buyers. `begin` fixes the clock and signs in the
 * owner, the owner of another dairy and a delivery person. Most expectations name rows of the
 * sample data, so a change there shows up here as well.
 */
import { start } from '../testService.ts';

const E = '/api/v2/estore';
const L = `${E}/estore_delivery_locations`;
const text = expect.any(String);
/**
 * A fixed time, so that "this month" is March 2027 whenever the tests run. At UTC+05:30 it is
 * 11:30 on the same day.
 */
const now = () => new Date('2027-03-10T06:00:00.000Z');

async function begin() {
  const service = start({ now });
  return {
    ...service,
    owner: await service.signIn(),
    other: await service.signIn('9000000002'),
    person: await service.signIn('9000000011'),
  };
}
type Request = { id: number; customer_name: string; status: string; mm_bc_id: number; repeat: string; start_date: string };

test('approving a request creates a customer with a schedule, but only once', async () => {
  const { owner, db } = await begin();
  const requests = async (query = '') =>
    (await owner('GET', `${E}/estore_subscription_requests?${query}`)).data.estore_subscriptions as Request[];
  const answer = (id: number, status: string) =>
    owner('PUT', `${E}/estore_subscription_requests/${id}`, { estore_subscription: { status } });
  const customers = () => db.get<{ count: number }>('SELECT count(*) AS count FROM customer')?.count ?? 0;
  // Starts from a declined request, which also shows that declining is not final.
  const [{ id } = { id: 0 }] = await requests('status=declined');
  const known = customers();

  const approved = (await answer(id, 'active')).data.estore_subscription_req as Request;
  expect(approved).toMatchObject({ status: 'active', mm_bc_id: expect.any(Number) });
  // The retry returns the same request, and the count below shows that it adds no customer.
  expect((await answer(id, 'active')).data).toMatchObject({ success: true, estore_subscription_req: approved });
  expect((await answer(id, 'declined')).data).toEqual({ success: false, messages: [text] });
  expect(customers()).toBe(known + 1);
  // `toEqual` with one row also proves that the retry created no second schedule.
  expect(db.all('SELECT start_date FROM schedule WHERE customer_id = ?', approved.mm_bc_id)).toEqual([{ start_date: approved.start_date }]);

  // A second request of the same buyer belongs to the same customer.
  const again = db.insert('estore_request', {
    ...db.get<object>('SELECT buyer_id, address_id, start_date, recurring_type, created_at FROM estore_request WHERE id = ?', id),
    product_id: 4,
    quantity: 1,
    shift: 'evening',
  });
  // The buyer's mobile number now belongs to a customer, so the second approval finds that one
  // instead of adding another.
  expect((await answer(again, 'active')).data).toMatchObject({ estore_subscription_req: { mm_bc_id: approved.mm_bc_id } });
  expect(customers()).toBe(known + 1);
});

test('a request for a deleted product cannot be approved', async () => {
  const { owner, db } = await begin();
  const wanted = db.get<{ id: number; product_id: number }>("SELECT id, product_id FROM estore_request WHERE status = 'pending'");
  // The request stays pending and still refers to the product, which `approve` has to notice.
  await owner('DELETE', `/api/v1/milkman_products/${wanted?.product_id}`);
  const { data } = await owner('PUT', `${E}/estore_subscription_requests/${wanted?.id}`, { estore_subscription: { status: 'active' } });
  expect(data).toEqual({ success: false, messages: [text] });
});

// In the second case both bounds are midnight of 10 March at UTC+05:30, written in UTC, so they
// select that single day. In the third the period applies to the start of the subscription,
// because the list is sorted by it.
test.each([
  ['status=pending&seq_by=asc&sort_by=start_date', ['Neha Kale', 'Imtiaz Sayyed']],
  ['start_date=2027-03-09T18:30:00.000Z&end_date=2027-03-09T18:30:00.000Z', ['Vikram Rathod', 'Deepa Nair']],
  ['sort_by=start_date&start_date=2027-03-12', ['Deepa Nair', 'Vikram Rathod']],
])('requests are filtered and sorted by %s', async (query, names) => {
  const { owner } = await begin();
  const found = (await owner('GET', `${E}/estore_subscription_requests?${query}`)).data.estore_subscriptions as Request[];
  // Two names are enough to show the order; more requests may match.
  expect(found.slice(0, 2).map(({ customer_name }) => customer_name)).toEqual(names);
});

test('the dashboard counts pending orders and requests, and those of this month', async () => {
  const { owner, other } = await begin();
  // An empty object matches whatever stands in its place, but the length of a list must agree, so
  // both lists have exactly five entries.
  expect((await owner('GET', `${E}/estore_dashboard`)).data).toMatchObject({
    total_pending_orders: 4,
    total_month_orders: 18,
    total_pending_subscriptions: 6,
    total_month_subscriptions: 9,
    recent_orders: [{ order_no: '1027', delivery_address: { full_address: text } }, {}, {}, {}, {}],
    recent_subscriptions: [{ customer_name: 'Vikram Rathod', repeat: 'daily' }, {}, { repeat: 'monday, wednesday, friday' }, {}, {}],
  });
  expect((await other('GET', `${E}/estore_dashboard`)).data).toMatchObject({ total_month_orders: 0, recent_orders: [] });
});

test('an area keeps its products and delivery persons, except for deleted ones', async () => {
  const { owner } = await begin();
  const products = `${L}/1/estore_delivery_location_milkman_products`;
  const persons = `${L}/1/estore_delivery_location_delivery_boys`;
  const save = (product_ids: number[]) => owner('POST', products, { estore_delivery_location_products: { product_ids } });
  // The ids are deliberately unsorted: after product 1 is deleted, the answer [3, 2] shows that
  // the order is kept.
  expect((await save([3, 1, 2])).data).toMatchObject({ success: true });
  await owner('DELETE', '/api/v1/milkman_products/1');
  expect((await owner('GET', products)).data).toEqual({ delivery_location_product_ids: [3, 2] });
  // Product 9 is another dairy's.
  expect((await save([3, 9])).data.errors).toEqual([text]);
  // Still two products, so the refused list has replaced nothing, not even with its valid id 3.
  expect((await owner('GET', L)).data.estore_delivery_locations).toMatchObject([{ products_count: 2, delivery_boys_count: 1 }, {}, {}]);
  expect((await save([])).data).toMatchObject({ success: true });

  await owner('DELETE', '/api/v1/delivery_boys/2');
  // The area had one delivery person, as counted above, so deleting that person leaves the list
  // empty.
  expect((await owner('GET', persons)).data).toEqual({ delivery_location_delivery_boy_ids: [] });
});

// A corner is a latitude followed by a longitude, so 91 lies beyond the limit of 90 degrees. Two
// points enclose no area.
test.each([
  ['without a name', { area_name: ' ' }],
  ['with a name of 101 letters', { area_name: 'a'.repeat(101) }],
  [
    'of two points',
    {
      coordinates: [
        [19, 73],
        [19, 74],
      ],
    },
  ],
  [
    'beyond the poles',
    {
      coordinates: [
        [91, 73],
        [19, 74],
        [18, 73],
      ],
    },
  ],
])('an area %s is refused', async (_, change) => {
  const { owner } = await begin();
  // A valid area in which each case replaces one field, so that nothing else can cause the
  // refusal.
  const area = {
    area_name: 'Market',
    coordinates: [
      [19, 73],
      [19, 74],
      [18, 73],
    ],
    ...change,
  };
  expect((await owner('POST', L, { estore_delivery_locations: area })).data).toEqual({ success: false, messages: [text] });
});

test('an area can be created, changed and deleted', async () => {
  const { owner } = await begin();
  const list = async () => (await owner('GET', L)).data.estore_delivery_locations as object[];
  const draw = (method: string, path: string, area_name: string, coordinates: number[][]) =>
    owner(method, path, { estore_delivery_locations: { area_name, coordinates } });
  // The outline is not closed: the first corner is not repeated at the end, and the list returns
  // the corners just as they were sent.
  const corners = [
    [19.1, 73.2],
    [19.3, 74.1],
    [18.2, 73.9],
  ];
  await draw('POST', L, 'Market', corners);
  // The new area follows the three of the sample data. It gets `cod` although no payment mode was
  // sent.
  expect((await list()).at(-1)).toMatchObject({ id: 4, area_name: 'Market', coordinates: corners, onetime_order_payment_mode: 'cod' });
  // Reversed corners show that the outline is replaced and its order kept. `toReversed` returns a
  // copy, so `corners` can be used again below.
  await draw('PUT', `${L}/4`, 'Old market', corners.toReversed());
  await owner('POST', `${L}/4/update_onetime_order_payment_mode`, { onetime_order_payment_mode: 'pg' });
  expect((await list()).at(-1)).toMatchObject({
    area_name: 'Old market',
    coordinates: corners.toReversed(),
    onetime_order_payment_mode: 'pg',
  });
  await owner('DELETE', `${L}/4`);
  expect(await list()).toHaveLength(3);
});

test('buyers are filtered by date and by subscription', async () => {
  const { owner } = await begin();
  const found = async (query: string) =>
    (await owner('GET', `${E}/estore_buyer_customers?${query}`)).data.customers as {
      id: number;
      subscribed: boolean;
      address_count: number;
    }[];
  // The length counts too: exactly eight buyers, each of them subscribed.
  expect((await found('subscribed=true')).map(({ subscribed }) => subscribed)).toEqual(Array(8).fill(true));
  const [newest, second] = await found('start_date=2027-03-06');
  expect([newest, second]).toMatchObject([{ name: 'Vikram Rathod', address_count: 1, estore_subs_count: 1 }, { name: 'Deepa Nair' }]);
  // The `&` in the address must come back unchanged, and an address without a position has null
  // for both coordinates.
  expect((await owner('GET', `${E}/estore_buyer_customers/${second?.id}/estore_customer_addresses`)).data).toEqual({
    estore_customer_addresses: [{ full_address: expect.stringContaining('Shop 4 & 5'), latitude: null, longitude: null }],
  });
});

test('only the owner of the dairy has access to the store', async () => {
  const { person, other } = await begin();
  const paths = ['estore_dashboard', 'estore_subscription_requests', 'estore_delivery_locations', 'estore_buyer_customers'];
  // The delivery person belongs to the right dairy but has the wrong role, which gives 411.
  for (const path of paths) expect((await person('GET', `${E}/${path}`)).status).toBe(411);
  // The other user is an owner too and passes the check of the role, so here it is the id that is
  // not found.
  for (const path of [
    'estore_buyer_customers/1/estore_customer_addresses',
    'estore_delivery_locations/1/estore_delivery_location_delivery_boys',
  ])
    expect((await other('GET', `${E}/${path}`)).status).toBe(404);
  expect((await other('PUT', `${E}/estore_subscription_requests/1`, { estore_subscription: { status: 'active' } })).status).toBe(404);
});
