/*
 * Tests the one-time orders and the store's message by sending requests to a service that each
 * test starts afresh. `begin` signs in three users and returns helpers: `find` picks an order from
 * the database by its status, `change` and `deliver` send the two kinds of updates, and `history`
 * reads the log back. Ids, names and counts in the expectations rely on the sample data that
 * `start` provides.
 */
import { start } from '../testService.ts';

const orders = '/api/v2/estore/estore_onetime_orders';
const deliveries = '/api/v2/estore/estore_onetime_order_deliveries';
/**
 * The wording of the message is left open, but `toEqual` also demands that there is exactly one
 * and that no order comes with it.
 */
const refused = { success: false, messages: [expect.any(String)] };

async function begin() {
  const service = start();
  // `owner` and `other` own different dairies; `person` delivers for the first one.
  const [owner, other, person] = [await service.signIn(), await service.signIn('9000000002'), await service.signIn('9000000011')];
  /** Returns the newest order with a status. `which` is a further SQL condition. */
  const find = (status: string, which = 'true') =>
    service.db.get<{ id: number }>(`SELECT id FROM estore_placed_order WHERE delivery_status = ? AND ${which} ORDER BY id DESC`, status)
      ?.id ?? 0;
  // Returns the body alone, so tests of status codes call the signed-in user directly.
  const change = async (id: number, estore_onetime_order: object, by = owner) =>
    (await by('PUT', `${orders}/${id}`, { estore_onetime_order })).data;
  const deliver = async (id: number, estore_onetime_order_delivery: object, by = person) =>
    (await by('PUT', `${deliveries}/${id}`, { estore_onetime_order_delivery })).data;
  const history = async (id: number) =>
    ((await owner('GET', `${orders}/${id}/estore_onetime_order_statuses`)).data.order_statuses as { status: string }[]).map(
      ({ status }) => status,
    );
  return { ...service, owner, other, person, find, change, deliver, history };
}

test('the owner confirms or declines an order, with a reason, and a retry changes nothing', async () => {
  const { find, change, history } = await begin();
  const id = find('pending');
  const confirmed = await change(id, { delivery_status: 'confirmed' });
  expect(confirmed).toMatchObject({ success: true, estore_onetime_order_index: { id, delivery_status: 'confirmed' } });
  // A repeated answer returns the order as it is, and the history below has no second entry for
  // it.
  expect(await change(id, { delivery_status: 'confirmed' })).toEqual(confirmed);
  // The first request lacks a reason, the second asks for a status that this route does not
  // accept.
  expect(await change(id, { delivery_status: 'declined' })).toEqual(refused);
  expect(await change(id, { delivery_status: 'delivered' })).toEqual(refused);
  expect(await change(id, { delivery_status: 'declined', message: ' ' })).toMatchObject({ success: true });
  await change(id, { delivery_status: 'confirmed' });
  // Six requests left three entries after `order_placed`: the retry and the two refusals are not
  // logged.
  expect(await history(id)).toEqual(['order_placed', 'confirmed', 'declined', 'confirmed']);
  // The status is part of the compared array so that a failure shows which one it was.
  for (const status of ['delivered', 'cancelled', 'pg_payment_failed'])
    expect([status, await change(find(status), { delivery_status: 'confirmed' })]).toEqual([status, refused]);
});

test('an order can only be assigned to active delivery persons, and is unassigned when they leave', async () => {
  const { owner, db, find, change } = await begin();
  const id = find('pending', "customer_name = 'Pallavi Wagh'");
  // Ids of delivery persons in the sample data. This owner can assign 2, but not 4.
  const [own, foreign] = [2, 4];
  const list = async () => (await owner('GET', `${orders}/${id}/delivery_boy_list`)).data;
  const assigned = async () => (await owner('GET', `${orders}/${id}`)).data.estore_onetime_order;
  const suresh = { id: own, name: 'Suresh Jadhav' };
  // Person 4 is in neither half. Suresh is in the second one, since nothing links him to the area
  // of the order yet.
  expect(await list()).toEqual({
    belongs_to_location_dbs: [],
    not_belongs_to_location_dbs: [{ ...suresh, belongs_to_location: false }],
  });
  // The area is taken from the order itself, which moves Suresh to the first half.
  db.run('INSERT INTO estore_area_person SELECT area_id, ? FROM estore_order WHERE id = ?', own, id);
  expect(await list()).toEqual({
    belongs_to_location_dbs: [{ ...suresh, belongs_to_location: true }],
    not_belongs_to_location_dbs: [],
  });

  expect(await change(id, { delivery_boy_id: foreign })).toEqual(refused);
  // A delivered order is neither pending nor confirmed, so even a suitable person is refused.
  expect(await change(find('delivered'), { delivery_boy_id: own })).toEqual(refused);
  // The response to an assignment has no order in it, hence the separate request in `assigned`.
  expect(await change(id, { delivery_boy_id: own })).toEqual({ success: true });
  expect(await assigned()).toMatchObject({ delivery_boy: { name: suresh.name } });
  // A declined order can be confirmed again after the delivery person has left.
  await change(id, { delivery_status: 'declined', message: 'No milk' });
  // The person is deactivated through the API, as an owner would do it, and the order must follow
  // without a request of its own.
  await owner('PATCH', `/api/v1/delivery_boys/${own}`, { user: { name: suresh.name, delivery_boy_attributes: { active: false } } });
  expect(await assigned()).toMatchObject({ delivery_boy: null });
  expect(await change(id, { delivery_boy_id: own })).toEqual(refused);
});

test('only a confirmed order can be delivered, which also marks it as paid', async () => {
  const { find, deliver, history } = await begin();
  // A bare `delivery_boy_id` is true for assigned orders, as null does not count as true. Paid and
  // unpaid orders are both needed because different rules apply to them at the door.
  const [unpaid, paid] = [find('confirmed', 'delivery_boy_id AND NOT is_paid'), find('confirmed', 'delivery_boy_id AND is_paid')];
  // An unpaid order also needs the payment mode.
  expect(await deliver(unpaid, { delivery_status: 'delivered' })).toEqual(refused);
  expect(await deliver(unpaid, { delivery_status: 'declined', message: '' })).toEqual(refused);
  // The reason is fine here, but a paid order cannot be declined at the door.
  expect(await deliver(paid, { delivery_status: 'declined', message: 'Nobody there' })).toEqual(refused);
  const brought = { delivery_status: 'delivered', delivered_payment_mode: 'cash' };
  const response = await deliver(unpaid, brought);
  expect(response).toMatchObject({
    success: true,
    estore_onetime_order: { id: unpaid, delivery_status: 'delivered', is_paid: true, final_amount_to_pay: 0 },
  });
  const { paid_amount, total_payable_amount } = response.estore_onetime_order as Record<string, number>;
  // The delivery settles the full amount: nothing is left to pay, and the paid amount equals the
  // total.
  expect(paid_amount).toBe(total_payable_amount);
  // The same answer counts as a retry and gets the same response. With another payment mode it
  // contradicts the first one and is refused.
  expect(await deliver(unpaid, brought)).toEqual(response);
  expect(await deliver(unpaid, { ...brought, delivered_payment_mode: 'upi' })).toEqual(refused);
  // Nothing is left to collect, so no payment mode is required.
  expect(await deliver(paid, { delivery_status: 'delivered' })).toMatchObject({ success: true });
  expect(await history(unpaid)).toEqual(['order_placed', 'confirmed', 'delivered']);
});

test('only the first of several simultaneous answers at the door counts', async () => {
  const { find, deliver, history, owner } = await begin();
  const id = find('confirmed', 'delivery_boy_id AND NOT is_paid');
  const brought = { delivery_status: 'delivered', delivered_payment_mode: 'cash' };
  // None of the requests waits for the one before. The first one wins, the owner's contradicts it
  // and fails, and the third succeeds because it repeats the first; the log still gets a single
  // `delivered`.
  const responses = await Promise.all([
    deliver(id, brought),
    deliver(id, { delivery_status: 'declined', message: 'Nobody there' }, owner),
    deliver(id, brought),
  ]);
  expect(responses.map(({ success }) => success)).toEqual([true, false, true]);
  expect(await history(id)).toEqual(['order_placed', 'confirmed', 'delivered']);
});

test('the payment code is only shown if the dairy has set a UPI ID or QR code', async () => {
  const { db, person } = await begin();
  const upi = async () =>
    ((await person('GET', `${deliveries}/available_payment_methods`)).data.payment_methods as { value: string }[]).find(
      ({ value }) => value === 'upi',
    );
  db.run("UPDATE invoice_setting SET upi_id = ''");
  expect(await upi()).toEqual({ title: 'UPI', value: 'upi' });
  for (const column of ['upi_id', 'qr_code']) {
    // One column is assigned twice, and the last assignment counts: for `upi_id` it is first
    // emptied and then set to 'dairy@bank', while `qr_code` stays empty. So each column is tried
    // on its own.
    db.run(`UPDATE invoice_setting SET upi_id = '', qr_code = '', ${column} = 'dairy@bank' WHERE id = 1`);
    expect(await upi()).toMatchObject({ upi_url: expect.stringContaining('data:image/png') });
  }
});

test('lists are filtered, sorted and divided into pages', async () => {
  const { owner, db } = await begin();
  const list = async (path: string, query = '') => {
    const { estore_orders, meta } = (await owner('GET', `${path}?${query}`)).data as {
      estore_orders: { order_no: string; delivery_date: string; delivery_status: string }[];
      meta: { next_page: number | null };
    };
    return { rows: estore_orders, next: meta.next_page };
  };
  const [newest] = db.all<{ order_no: string }>('SELECT order_no FROM estore_order ORDER BY created_at DESC');
  const first = await list(orders);
  // 20 rows fill the first page, and `next_page` points to the second, which is the last.
  expect([first.rows[0]?.order_no, first.rows.length, first.next]).toEqual([newest?.order_no, 20, 2]);
  expect((await list(orders, 'page=2')).next).toBeNull();
  const dates = async (path: string, query: string) => (await list(path, query)).rows.map((row) => row.delivery_date);
  const sorted = await dates(orders, 'sort_by=delivery_date&seq_by=asc');
  // ISO dates sort as text in the order of time. The copy is needed because `sort` changes its
  // array.
  expect(sorted).toEqual([...sorted].sort());
  const ready = await dates(deliveries, 'delivery_status=confirmed');
  expect(ready).toEqual([...ready].sort());
  // Orders of the same day may swap places, but their dates are equal strings, so the reversed
  // list still matches.
  expect(await dates(deliveries, 'delivery_status=confirmed&seq_by=desc')).toEqual([...ready].reverse());
  // The phone sends its midnight, which is the evening before in UTC.
  const day = ready[0] ?? '';
  // For the day 2027-03-10 this gives 2027-03-09T18:30:00.000Z, which the filter has to turn back
  // into 10 March.
  const midnight = new Date(`${day}T00:00:00+05:30`).toISOString();
  // The same moment as start and end selects one whole day. The set removes repetitions, since
  // several orders can share it.
  expect(new Set(await dates(orders, `start_date=${midnight}&end_date=${midnight}`))).toEqual(new Set([day]));
  // `db_id` is the delivery person's id. The 3 orders are as many as this person's own count in
  // the next test.
  expect((await list(deliveries, 'delivery_status=confirmed&db_id=2')).rows).toHaveLength(3);
});

test('delivery persons only see their own orders, and nobody sees those of another dairy', async () => {
  const { db, owner, other, person, find, deliver } = await begin();
  const [mine, notMine] = [find('confirmed', 'delivery_boy_id'), find('confirmed', 'delivery_boy_id IS NULL')];
  const count = async (by: typeof owner) => (await by('GET', `${deliveries}/order_statuses_count`)).data.delivery_pending_count;
  // The owner's 5 include unassigned orders, which are not among the person's 3.
  expect([await count(owner), await count(person), await count(other)]).toEqual([5, 3, 0]);
  expect((await person('GET', deliveries)).data.estore_orders).not.toContainEqual(expect.objectContaining({ id: notMine }));
  const number = async () =>
    ((await person('GET', `${orders}/${mine}`)).data.estore_onetime_order as object & { customer_mobile_no: string }).customer_mobile_no;
  expect(await number()).toMatch(/^9/);
  // User 2 is the person already signed in, so the change has to take effect in the middle of a
  // session.
  db.run("UPDATE user SET permissions = '[]' WHERE id = 2");
  expect(await number()).toBe('0000000000');
  const status = async (by: typeof owner, method: string, path: string, body?: object) => (await by(method, path, body)).status;
  const declined = { estore_onetime_order_delivery: { delivery_status: 'declined', message: 'No' } };
  // Orders outside the person's view are reported as missing, for reading as well as for writing.
  expect(await status(person, 'GET', `${orders}/${notMine}`)).toBe(404);
  expect(await status(person, 'PUT', `${deliveries}/${notMine}`, declined)).toBe(404);
  // The order is the person's own here, so the 411 comes from the route being reserved for the
  // owner.
  for (const path of [orders, `${orders}/${mine}/delivery_boy_list`, `${orders}/${mine}/estore_onetime_order_statuses`])
    expect([path, await status(person, 'GET', path)]).toEqual([path, 411]);
  // On this route a refusal by `ownerOnly` arrives in the body in the usual form of a failed
  // change.
  expect((await person('PUT', `${orders}/${mine}`, { estore_onetime_order: { delivery_status: 'confirmed' } })).data).toEqual(refused);
  expect(await status(other, 'GET', `${orders}/${mine}`)).toBe(404);
  expect(await status(other, 'PUT', `${orders}/${mine}`, { estore_onetime_order: { delivery_status: 'confirmed' } })).toBe(404);
  expect(await status(other, 'PUT', `${deliveries}/${mine}`, declined)).toBe(404);
  // All earlier attempts failed, so the order is still confirmed, and the owner can deliver it in
  // place of the person.
  expect(await deliver(mine, { delivery_status: 'delivered', delivered_payment_mode: 'upi' }, owner)).toMatchObject({ success: true });
});

test('only the owner can change the message of the store, which may be empty', async () => {
  const { owner, person } = await begin();
  const path = '/api/v2/estore/estore_settings';
  const save = async (estore_top_message: string, by = owner) => (await by('PUT', path, { estore_top_message })).data;
  // Refusals of this route are listed under `errors`, those of orders under `messages`.
  const no = { success: false, errors: [expect.any(String)] };
  // One character too many; 255 is the longest message accepted below.
  expect(await save('x'.repeat(256))).toEqual(no);
  expect(await save('Mine', person)).toEqual(no);
  expect(await save('x'.repeat(255))).toEqual({ success: true });
  expect(await save('')).toEqual({ success: true });
  expect((await owner('GET', path)).data).toEqual({ estore_top_message: '' });
});
