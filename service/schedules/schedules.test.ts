/*
 * Drives the schedule and pause routes as a signed-in owner and compares their answers with what
 * is then due. `begin` starts a service for each test and returns helpers that send requests:
 * `add` saves a schedule, while `list` and `due` read the outcome back. The tests share the clock
 * in `now`, which the pause test moves forward to meet a pause while it runs and after it is over.
 */
import { start } from '../testService.ts';

/**
 * An object, so that the service, which reads `now.is` through a function, sees the new time when
 * a test replaces it.
 */
const now = { is: new Date('2027-01-20T01:00:00Z') };
const path = '/api/v2/customers/1/customer_delivery_preferences';
const pausesOf = (id: number) => `/api/v2/customers/customer_delivery_preferences/${id}/pause_product_subscriptions`;

async function begin() {
  const { db, signIn } = start({ now: () => now.is });
  db.run('DELETE FROM schedule');
  const owner = await signIn();
  // Sends numbers as text and the start as a UTC moment: 18:30 on 30 November is midnight on 1
  // December five and a half hours ahead, and the latter day is saved. The answer may be a refusal
  // with `errors` instead of a schedule.
  const add = async (fields: object = {}) => {
    const schedule = { product_id: '1', shift: 'morning', quantity: '1.5', start_date: '2026-11-30T18:30:00.000Z', end_date: null };
    const body = { customer_delivery_preference: { ...schedule, recurring_type: 'daily', custom_days: [], ...fields } };
    return (await owner('POST', path, body)).data as { customer_delivery_preference: { id: number }; errors?: string[] };
  };
  const list = async () => (await owner('GET', path)).data.delivery_preferences;
  const due = async (date: string) =>
    (await owner('GET', `${path}/customer_scheduled_products_for_date_shift?date=${date}&shift=m`)).data.scheduled_products;
  return { db, owner, add, list, due };
}
beforeEach(() => {
  now.is = new Date('2027-01-20T01:00:00Z');
});

test('a schedule is saved as it was sent, and marked once it has ended', async () => {
  const { add, list } = await begin();
  await add({ recurring_type: 'week_days', custom_days: [0, 6], end_date: '2027-01-19' });
  // Ends today, which still counts as a delivery day, so it isn't marked as ended, unlike the one
  // that ended yesterday.
  await add({ end_date: '2027-01-20' });
  expect(await list()).toMatchObject([
    {
      product_name: 'Cow Milk',
      quantity: 1.5,
      start_date: '2026-12-01',
      is_ended: true,
      recurring_types: [{ day_of_week: 0 }, { day_of_week: 6 }],
    },
    { end_date: '2027-01-20', is_ended: false, recurring_types: [{ recurring_type: 'daily', day_of_week: null }] },
  ]);
});

// The first case depends on the time zone: the start is sent as 30 November in UTC but read as 1
// December, so an end on 30 November comes too early.
test.each([
  [{ end_date: '2026-11-30' }, 'End date must not be before the start date'],
  [{ recurring_type: 'week_days' }, 'Choose a day of the week'],
  [{ quantity: '0' }, 'Quantity must be more than 0'],
])('a schedule with %j is refused', async (fields, reason) => {
  const { add, list } = await begin();
  expect(await add(fields)).toEqual({ success: false, errors: [reason] });
  expect(await list()).toEqual([]);
});

test('a pause stops deliveries until its resume date, which can be added later, and can be cancelled', async () => {
  const { owner, add, list, due } = await begin();
  const { id } = (await add()).customer_delivery_preference;
  const pause = async (start_date: string, resume_date = '') =>
    (await owner('POST', pausesOf(id), { pause_product_subscription: { start_date, resume_date } })).data;
  const shown = async () => ((await list()) as { pause_product_subscription: { id: number } }[])[0]?.pause_product_subscription;
  const milk = [{ milkman_product_id: 1, quantity: 1.5 }];

  expect(await pause('2027-01-21', '2027-01-21')).toEqual({ success: false, messages: ['Resume date must be after the start date'] });
  expect(await pause('2027-01-21')).toMatchObject({ success: true });
  // Refused although it begins later, since the first pause has no end yet.
  expect(await pause('2027-02-01')).toEqual({ success: false, messages: ['This subscription is already paused'] });
  expect([await due('2027-01-20'), await due('2027-01-21'), await due('2027-03-01')]).toEqual([milk, [], []]);

  const found = await shown();
  await owner('PUT', `${pausesOf(id)}/${found?.id}/resume`, { resume_date: '2027-01-24T18:30:00.000Z' });
  expect(await shown()).toEqual({ id: found?.id, start_date: '2027-01-21', resume_date: '2027-01-25' });
  expect([await due('2027-01-24'), await due('2027-01-25')]).toEqual([[], milk]);

  // The pause is cancelled on its second day and has stopped one delivery. The next pause is cancelled before it begins and stops none.
  now.is = new Date('2027-01-22T01:00:00Z');
  await owner('DELETE', `${pausesOf(id)}/${found?.id}`);
  expect([await shown(), await due('2027-01-21'), await due('2027-01-22')]).toEqual([null, [], milk]);
  // A stale screen can't change a pause that is over.
  now.is = new Date('2027-01-24T01:00:00Z');
  // Accepting this would move the resume date from the 22nd to the 24th and so stop the 22nd and
  // 23rd after the fact.
  expect((await owner('DELETE', `${pausesOf(id)}/${found?.id}`)).status).toBe(404);
  expect(await due('2027-01-23')).toEqual(milk);
  await pause('2027-02-01');
  await owner('DELETE', `${pausesOf(id)}/${(await shown())?.id}`);
  expect([await shown(), await due('2027-02-01')]).toEqual([null, milk]);
});
