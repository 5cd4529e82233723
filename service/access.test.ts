/*
 * Checks two rules of access against the routes that the features register, so a new route is
 * covered without being listed here. `callsOf` collects the routes, and `methodAndPath` turns one
 * into a real request by filling in an id. The tables above them hold the exceptions: a route that
 * needs a body, or a record whose id isn't 1, needs an entry there.
 */
import type { Database } from './database.ts';
import { orderId } from './deliveries/deliveries.ts';
import { features } from './features.ts';
import { permissionKeys } from './staff/permissions.ts';
import { start } from './testService.ts';

/**
 * A fixed clock keeps the dates in the bodies and queries below equal to the service's today.
 */
const now = () => new Date('2027-01-05T08:00:00Z');

/** Request bodies that are valid enough to get as far as the record in the path. */
const bodies: [path: RegExp, body: object][] = [
  [/estore_onetime_orders/, { estore_onetime_order: {} }],
  [/estore_onetime_order_deliveries/, { estore_onetime_order_delivery: {} }],
  [/^PATCH \/api\/v2\/customers\/:id$/, { customer: {} }],
  [/resume$/, { resume_date: '2027-01-06' }],
  [/for_thermal_print/, { invoice_type: 'summary' }],
  [/expenses/, { expense: {} }],
];
/**
 * Such an order has no row number to look up: `orderId` derives its id from these three values.
 */
const order = { customer_id: 1, date: '2027-01-05', shift: 'morning' } as const;
/** Ids of the first dairy's records, where they aren't 1. */
const ids: [path: RegExp, id: number][] = [
  [/delivery_boys\/:id/, 2],
  [/restore$/, 8],
  [/add_more_order_product/, orderId(order)],
];
/** Paths whose parameter is not a record of a dairy. */
const withoutRecord = ['/files/:name', '/invoice/:link', '/api/v1/push_notifications/:tab'];

/** Returns all other requests of the service, such as "GET /api/v2/customers/:id". */
function callsOf(db: Database) {
  // The features are built here just to read their routes. Requests go to the service from
  // `start`, which has its own context.
  const context = { db, now, pageSize: 20, preparation: 0, send: () => undefined };
  const all = features
    .flatMap((feature) => feature(context).routes)
    .filter(({ method, path }) => method !== 'ALL' && !withoutRecord.includes(path))
    .map(({ method, path }) => `${method} ${path}`);
  // Hono lists a route once for each of its handlers, so a path with an extra check in front would
  // otherwise appear twice.
  return [...new Set(all)];
}

function methodAndPath(call: string): [method: string, path: string] {
  const id = ids.find(([calls]) => calls.test(call))?.[1] ?? 1;
  // Puts the same id in place of each parameter: "GET /api/v2/customers/:id" becomes "GET" and
  // "/api/v2/customers/1".
  const [method = '', path = ''] = call.replaceAll(/:\w+/g, String(id)).split(' ');
  return [method, path];
}

test('no request finds a record of another dairy by its path', async () => {
  const { db, signIn } = start({ now });
  const [owner, stranger] = [await signIn(), await signIn('9000000002')];
  // Customer 8 has to be deleted already, or the restore call would have nothing to find. The
  // inserts below likewise provide records for other paths.
  db.update('customer', 8, { deleted_at: '2027-01-04T08:00:00Z' });
  db.insert('delivery_charge', { customer_id: 1, date: '2027-01-05', amount: 5 });
  db.insert('special_rate', { customer_id: 1, product_id: 1, rate_type: 'fr', value: 50 });
  db.insert('schedule_pause', { schedule_id: 1, start_date: '2027-01-04' });
  const calls = callsOf(db).filter((call) => call.includes(':'));
  // Guards against a broken `callsOf`: with an empty list, the loop below would check nothing and
  // still pass.
  expect(calls.length).toBeGreaterThan(90);

  const found: [call: string, isKnown: boolean, status: number][] = [];
  for (const call of calls) {
    const [method, path] = methodAndPath(call);
    const body = method === 'GET' ? undefined : bodies.find(([calls]) => calls.test(call))?.[1];
    // Undoes whatever the request changed, so that a DELETE doesn't remove the record the next
    // call needs. `ROLLBACK TO` leaves the savepoint open, hence the `RELEASE`.
    const statusFor = async (phone: typeof owner) => {
      db.run('SAVEPOINT before');
      const { status } = await phone(method, `${path}?date=2027-01-05&shift=m`, body);
      db.run('ROLLBACK TO before');
      db.run('RELEASE before');
      return status;
    };
    // The owner's answer must not be 404, or the stranger's 404 would prove nothing. Other
    // refusals of the owner are accepted, since they come from a known record.
    found.push([call, (await statusFor(owner)) !== 404, await statusFor(stranger)]);
  }
  // Compares the whole list at once, so a failure names all the calls concerned instead of
  // stopping at the first.
  expect(found).toEqual(found.map(([call]) => [call, true, 404]));
});

test("no response contains a customer's number if the user may not see it", async () => {
  const { db, signIn } = start({ now });
  // Grants every other permission, so a number can't be missing merely because a whole screen is
  // closed to this user.
  const rights = permissionKeys.filter((key) => key !== 'show_cust_mob_no');
  db.run('UPDATE user SET permissions = ? WHERE id = 2', JSON.stringify(rights));
  db.run('UPDATE customer SET deleted_at = ? WHERE id = 8', now().toISOString());
  const numbers = db
    .all<{ mobile_no: string }>('SELECT mobile_no FROM customer UNION SELECT mobile_no FROM estore_buyer')
    .map(({ mobile_no }) => mobile_no);
  const query =
    'start_date=2026-12-01&end_date=2027-01-05&date=2027-01-05&order_date=2027-01-05&till_date=2027-01-05&shift=m&customer_id=1&due=5';
  const calls = callsOf(db).filter((call) => /^GET \/api\/(?!.*download)/.test(call));
  async function withNumbers(mobileNo: string) {
    const phone = await signIn(mobileNo);
    const responses = await Promise.all(
      calls.map(async (call) => {
        const [method, path] = methodAndPath(call);
        return { call, text: JSON.stringify((await phone(method, `${path}?${query}`)).data) };
      }),
    );
    // Searches the serialized response, which finds a number in any field, however deeply nested,
    // or in the middle of a text.
    return responses.filter(({ text }) => numbers.some((number) => text.includes(number))).map(({ call }) => call);
  }
  // The owner is the control: numbers do turn up with the same calls and query, so the empty
  // result for the delivery person means something.
  expect((await withNumbers('9000000001')).length).toBeGreaterThan(10);
  expect(await withNumbers('9000000011')).toEqual([]);
});
