/*
 * Checks when an entry whose answer got lost goes out again under its old idempotency key, and
 * when it gets a new one. A fake `fetch` writes key and body into `got` before it fails, since a
 * lost call may still have reached the service. `lose` makes a call fail in this way, and the
 * tests then compare the recorded keys.
 */
import { apiDelete, apiGet, apiPost } from './apiClient';
import { post } from './store';

/** What the service got: keys and bodies, the newest last. */
let got: { key: string | undefined; body: unknown }[];
let isReached = true;

beforeEach(() => {
  got = [];
  isReached = true;
  post({ type: 'SET_HEADER', headers: { uid: '1' } });
  globalThis.fetch = (async (_: string, { headers, body }: { headers: Record<string, string>; body?: string }) => {
    got.push({ key: headers['Idempotency-Key'], body: body && JSON.parse(body) });
    if (!isReached) throw new TypeError('Network request failed');
    return { ok: true, status: 200, headers: new Map(), text: async () => '{}' };
  }) as never;
});

/**
 * The flag is set back only once the call has settled without rejecting; otherwise later calls in
 * the test would fail as well.
 */
async function lose(call: () => Promise<unknown>) {
  isReached = false;
  await call();
  isReached = true;
}
const keys = () => got.filter(({ key }) => key).map(({ key }) => key);
const at = (hour: number, minute = 0) => new Date(2027, 0, 14, hour, minute);
const pay = (paid_date: Date, paid = '100', customer = 1) => apiPost(`/customers/${customer}/payments`, { paid, paid_date }, '/payments');

test('without an answer the same is sent again, from a new form too; after one, the same is another', async () => {
  // In India, the day of UTC changes in between.
  await lose(() => pay(at(5, 20)));
  await lose(() => pay(at(5, 21), '20', 2));
  // At UTC+5:30, 5:20 is 23:50 UTC of the day before and 5:40 is 00:10, so comparing UTC dates
  // would take these for two entries. The body sent here still says 5:20.
  await pay(at(5, 40));
  await pay(at(5, 40));
  const [first, , again, next] = got;
  expect(again).toEqual(first);
  expect(next?.key).not.toBe(first?.key);
  expect(next?.body).toMatchObject({ paid_date: at(5, 40).toISOString() });
});

// A count of 2 means that the last payment got a new key, 1 that it kept the lost one. `pay`
// passes '/payments' as its last argument, and of the two lists loaded here only that one leads to
// a new key.
test.each([
  ['its list has loaded', () => apiGet('/payments'), 2],
  ['another list has loaded', () => apiGet('/customers'), 1],
  ['its list did not load', () => lose(() => apiGet('/payments')), 1],
  ['another customer has paid', () => pay(at(10), '100', 3), 1],
  ['another amount was paid', () => pay(at(10), '50'), 2],
  ['it was deleted', () => apiDelete('/customers/1/payments/7'), 2],
])('once %s, the same payment is a new one or not', async (_, between, count) => {
  await lose(() => pay(at(9)));
  const [lost] = keys();
  await between();
  await pay(at(11));
  expect(new Set([lost, keys().at(-1)]).size).toBe(count);
});

test.each([
  ['/v2/groups', '/v2/groups/7', 2],
  ['/v2/groups', '/v2/products/7', 1],
  ['/v2/customers', '/v1/dairy/customers/7/delete', 2],
  ['/customers/1/bookings/bulk_create', '/customers/1/bookings/7', 2],
  ['/customers/1/bookings/bulk_create', '/customers/1/bookings/bulk_destroy', 2],
  ['/customers/1/bookings/bulk_create', '/customers/1/leaves/7', 1],
])('what was entered by %s without an answer is, after deleting %s, new or not', async (path, deleted, count) => {
  const enter = () => apiPost(path, { name: 'Hill Road' });
  await lose(enter);
  await apiDelete(deleted, { date: '2027-01-14' });
  await enter();
  // This counts the keys of all calls, so the rows with 1 also require that the delete sends none
  // of its own.
  expect(new Set(keys()).size).toBe(count);
});

test('a list that was under way when the answer got lost tells nothing', async () => {
  // Not awaited, so that the list is requested before the payment is. Its answer can't show
  // whether the payment arrived, and the key has to stay.
  const list = apiGet('/payments');
  await lose(() => pay(at(9), '7'));
  await list;
  await pay(at(11), '7');
  expect(new Set(keys()).size).toBe(1);
});
