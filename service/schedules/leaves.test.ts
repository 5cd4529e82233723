/*
 * Tests the leave routes on a test service with a fixed clock: adding and cancelling days, the
 * limits for many customers, and the report of undelivered days. The last test goes beyond leaves
 * and checks which permission each change of leaves, bookings and schedules needs. Each test calls
 * `begin` for a service of its own without any leave, so only the steps within a test depend on
 * each other.
 */
import { start } from '../testService.ts';

/**
 * The report lists missed deliveries only for days before this one, so its expected rows depend on
 * this date.
 */
const now = () => new Date('2027-01-20T01:00:00Z');
const all = '/api/v1/customers/buyer_customer_holidays';
const of = (id: number) => `/api/v1/customers/${id}/buyer_customer_holidays`;
const range = (start_date: string, end_date: string) => ({ start_date, end_date });

/**
 * The 24 customers have the ids 1 to 24, and the small page size makes the report run over two
 * pages. `counts` gives the leaves of all dates, whatever date its query names.
 */
async function begin() {
  const { db, signIn } = start({ customers: 24, pageSize: 3, now });
  db.run('DELETE FROM customer_leave');
  const owner = await signIn();
  const counts = async () => (await owner('GET', `${all}?date=2027-02-01`)).data.holiday_count;
  return { db, signIn, owner, counts };
}

test('a leave includes its first and last day, keeps existing days, and can be cancelled by day, id or range', async () => {
  const { owner, counts } = await begin();
  const add = (days: object, remark?: string) => owner('POST', of(1), { buyer_customer_holiday: { ...days, remark } });
  // Both times are midnights at UTC+5:30, so this leave covers 31 January and 1 February.
  await add(range('2027-01-30T18:30:00.000Z', '2027-01-31T18:30:00.000Z'), 'Wedding');
  // 1 February is on leave already: it is still counted once below, and keeps the remark of the
  // first request.
  await add(range('2027-02-01', '2027-02-03'));
  // The year 2072 makes this a range of more than 16,000 days.
  expect((await add(range('2027-02-01', '2072-02-03'))).data).toEqual({ success: false, messages: ['A leave can have at most 1000 days'] });
  expect(await counts()).toEqual({ '2027-01-31': 1, '2027-02-01': 1, '2027-02-02': 1, '2027-02-03': 1 });
  const [leave] = (await owner('GET', `${all}?date=2027-02-01`)).data.holidays as { id: number }[];
  expect(leave).toMatchObject({ date: '2027-02-01', remark: 'Wedding', created_at: '20 Jan, 2027', customer: { id: 1 } });

  await owner('DELETE', `${of(1)}/${leave?.id}`);
  // This time is midnight of 3 February at UTC+5:30. With 1 February deleted by its id, 31 January
  // and 2 February are left.
  await owner('DELETE', `${of(1)}/cancelLeave?date=2027-02-02T18:30:00.000Z`);
  expect(await counts()).toEqual({ '2027-01-31': 1, '2027-02-02': 1 });
  // The range spans 33 days, but the message counts only the days that were on leave.
  const back = await owner('DELETE', `${of(1)}/destroy_leaves?start_date=2027-01-01&end_date=2027-02-02`);
  expect([back.data, await counts()]).toEqual([{ error: false, message: 'Days of leave cancelled: 2' }, {}]);
});

test('a leave for many customers is for 20 at most, and is saved for all of them or none', async () => {
  const { owner, counts } = await begin();
  const add = (customer_ids: number[]) =>
    owner('POST', `${all}/bulk_create_holidays`, { buyer_customer_holiday: { ...range('2027-02-01', '2027-02-01'), customer_ids } });
  // All 21 customers belong to the dairy, so only their number can be the reason for the refusal.
  const ids = Array.from({ length: 21 }, (_, i) => i + 1);
  expect((await add(ids)).data).toEqual({ success: false, messages: ['Choose 1 to 20 customers'] });
  // The last one is the other dairy's.
  expect((await add([1, 2, 25])).status).toBe(404);
  // Customers 1 and 2 have no leave either, because all the ids are checked before the first row
  // is written.
  expect(await counts()).toEqual({});
  // Leaves out customer 1, which gives exactly the 20 that are allowed.
  await add(ids.slice(1));
  expect(await counts()).toEqual({ '2027-02-01': 20 });
});

test('the leave report lists leaves and past days without their planned delivery', async () => {
  const { db, owner } = await begin();
  // Only the rows inserted below may decide what counts as planned or delivered.
  for (const table of ['schedule', 'booking', 'delivery']) db.run(`DELETE FROM ${table}`);
  const line = { product_id: 1, shift: 'morning', quantity: 1 };
  // The schedules start weeks before the first delivery. Those early days must not be reported,
  // and customer 3, who never gets a delivery, must not appear at all.
  for (const customer_id of [1, 2, 3]) db.insert('schedule', { ...line, customer_id, start_date: '2026-12-01' });
  db.insert('delivery', { ...line, customer_id: 1, date: '2027-01-17', rate: 50 });
  db.insert('delivery', { ...line, customer_id: 2, date: '2027-01-18', rate: 50 });
  await owner('POST', of(1), { buyer_customer_holiday: range('2027-01-19', '2027-01-21') });

  const report = async (query = '') =>
    (await owner('GET', `${all}/leave_report?start_date=2027-01-01&end_date=2027-01-31${query}`)).data as {
      leave_reports: { id: number; t_date: string }[];
      marked_leaves: string[];
      meta: { next_page: number | null };
    };
  // Five rows fill a page of three and one of two. Customer 1 misses 18 January and is on leave
  // from the 19th to the 21st; customer 2 misses the 19th. Planned days end with the 19th, as the
  // 20th is today, while days of leave are listed up to the end of the period.
  const [first, second] = [await report(), await report('&page=2')];
  expect([...first.leave_reports, ...second.leave_reports].map(({ id, t_date }) => `${id}::${t_date}`)).toEqual([
    '1::2027-01-18',
    '1::2027-01-19',
    '2::2027-01-19',
    '1::2027-01-20',
    '1::2027-01-21',
  ]);
  // Each page carries the marks of the whole period, so both pages have the same three.
  const marks = ['1::2027-01-19', '1::2027-01-20', '1::2027-01-21'];
  expect([first.marked_leaves, second.marked_leaves, second.meta.next_page]).toEqual([marks, marks, null]);
  expect((await report('&customer_id=2')).leave_reports).toHaveLength(1);

  // This customer got milk in the morning and left at noon.
  db.insert('delivery', { ...line, customer_id: 1, date: '2027-01-20', rate: 50 });
  // A delivery on a day of leave takes that day out of the report and out of the marks.
  expect((await report('&customer_id=1')).marked_leaves).toEqual(['1::2027-01-19', '1::2027-01-21']);
  // Other routes refuse a range that ends before it starts; the report answers with an empty list.
  const wrongWayRound = await owner('GET', `${all}/leave_report?start_date=2027-01-31&end_date=2027-01-01`);
  expect([wrongWayRound.status, wrongWayRound.data.leave_reports]).toEqual([200, []]);
});

test('the service refuses what a delivery person may not do, whatever the screens offer', async () => {
  const { db, signIn } = await begin();
  const day = range('2027-02-01', '2027-02-01');
  const bookingsOf = '/api/v1/customers/1/buyer_customer_order_bookings';
  const booking = {
    order_dates: ['2027-02-01'],
    shift: 'morning',
    order_products: [{ milkman_product_id: '1', quantity: '1', rate: '5' }],
  };
  // Belongs to customer 2, so that the steps which cancel days of customer 1 can't remove it
  // first.
  const id = db.insert('customer_leave', { customer_id: 2, date: '2027-02-01', created_at: '2027-01-01T00:00:00Z' });
  // A booking placed by a customer can't be deleted even with the permission, so the step needs
  // one that wasn't.
  const { id: bookingId } = db.get<{ id: number }>('SELECT id FROM booking WHERE customer_id = 6 AND NOT by_customer') ?? { id: 0 };
  // Each step names the one right that must be enough for it. The order counts, since the steps
  // run on the same data: a booking is changed before it is deleted.
  const steps: [right: string, method: string, path: string, body?: object][] = [
    ['can_add_leave', 'POST', of(1), { buyer_customer_holiday: day }],
    ['can_add_leave', 'POST', `${all}/bulk_create_holidays`, { buyer_customer_holiday: { ...day, customer_ids: [3] } }],
    ['can_delete_leave', 'DELETE', `${of(2)}/${id}`],
    ['can_delete_leave', 'DELETE', `${of(1)}/cancelLeave?date=2027-02-01`],
    ['can_delete_leave', 'DELETE', `${of(1)}/destroy_leaves?start_date=2027-02-01&end_date=2027-02-01`],
    ['can_add_adv_order', 'POST', `${bookingsOf}/bulk_create`, { buyer_customer_order_booking: booking }],
    ['can_add_adv_order', 'PATCH', `${bookingsOf}/${bookingId}`, { status: 'oba' }],
    ['can_delete_adv_order', 'DELETE', `${bookingsOf}/${bookingId}`],
    ['can_delete_adv_order', 'DELETE', `${bookingsOf}/bulk_destroy?start_date=2027-02-01&end_date=2027-02-01`],
  ];
  const schedules = '/api/v2/customers/1/customer_delivery_preferences';
  const schedule = { product_id: 1, shift: 'morning', quantity: '1', start_date: '2027-02-01', recurring_type: 'daily' };
  const pauses = '/api/v2/customers/customer_delivery_preferences/1/pause_product_subscriptions';
  // Schedule 1 is edited and paused before the last step deletes it.
  steps.push(
    ['can_add_buyer_customer', 'POST', schedules, { customer_delivery_preference: schedule }],
    ['can_edit_buyer_customer', 'PATCH', `${schedules}/1`, { customer_delivery_preference: schedule }],
    ['can_edit_buyer_customer', 'POST', pauses, { pause_product_subscription: { start_date: '2027-02-01' } }],
    ['can_edit_buyer_customer', 'DELETE', `${schedules}/1`],
  );
  const person = await signIn('9000000011');
  for (const [right, method, path, body] of steps) {
    // Writes the rights straight to the database. The person stays signed in, so the service has
    // to notice the change at the next request.
    const allow = (rights: string[]) => db.run("UPDATE user SET permissions = ? WHERE mobile_no = '9000000011'", JSON.stringify(rights));
    // Routes report a refusal in different ways: by the status, by `success: false` or by `error:
    // true`. A step has worked only if none of them shows up.
    const works = async () => {
      const { status, data } = await person(method, path, body);
      return status === 200 && data.success !== false && data.error !== true;
    };
    // First with a right that has nothing to do with the step, so that having just any right is
    // shown not to be enough.
    allow(['can_add_delivery']);
    const refused = await works();
    allow([right]);
    // The method and path are compared too, so that a failure shows which step it was.
    expect([method, path, refused, await works()]).toEqual([method, path, false, true]);
  }
});
