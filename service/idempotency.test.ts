/*
 * Tests what happens to requests that carry an idempotency key, mostly by counting rows to see
 * whether a request really ran. Each test starts a service of its own through `startSignedIn`,
 * which signs in two users and empties the payments, so that counts begin at 0. The last test
 * leaves requests aside and calls `asyncTransaction` directly.
 */
import { start, tokensOf } from './testService.ts';

const path = '/api/v1/customers/1/payments';
const payment = { paid: '100', payment_mode: 'ca' };

async function startSignedIn() {
  const service = start({ now: () => new Date('2027-01-05T08:00:00Z') });
  const headers = async (mobile_no: string) => {
    const response = await service.call('POST', '/api/v1/auth/sign_in', { mobile_no, password: 'dairy-demo' });
    return tokensOf(response.headers);
  };
  const [owner, person] = [await headers('9000000001'), await headers('9000000011')];
  service.db.run('DELETE FROM payment');
  const pay = (key: string, user = owner, body = payment) => service.call('POST', path, body, { ...user, 'Idempotency-Key': key });
  const paid = () => service.db.all('SELECT 1 FROM payment').length;
  return { ...service, owner, person, pay, paid };
}

test('retries with the same key and user get the first response, even while it is in flight', async () => {
  const { pay, paid, person } = await startSignedIn();
  // Both calls are sent before either is awaited, so the second one can't count on a response
  // stored long before.
  const [first, second] = await Promise.all([pay('a'), pay('a')]);
  expect(second.data).toEqual(first.data);
  expect((await pay('a')).data).toEqual(first.data);
  expect(paid()).toBe(1);
  // Another key or another user makes a new payment, since responses are stored per user and key:
  // 1 + 1 + 1 = 3.
  await pay('b');
  await pay('a', person);
  expect(paid()).toBe(3);
});

test('a retry while bills are being sent by SMS sends none of them twice', async () => {
  const { db, call, owner } = await startSignedIn();
  db.run('DELETE FROM sms');
  const web_sms_invoice = { milkman_buyer_customer_ids: [1, 2, 3], start_date: '2027-01-01', end_date: '2027-01-31' };
  const send = () => call('POST', '/api/v1/web_sms_invoices', { web_sms_invoice }, { ...owner, 'Idempotency-Key': 'bills' });
  const responses = await Promise.all([send(), send()]);
  // The header is null for the request that ran and 'true' for the replay. This path uses the
  // queue for slow requests, where the second call waits for the first and then finds its
  // response.
  expect(responses.map(({ data, headers }) => [data, headers.get('Idempotent-Replayed')])).toEqual([
    [{ error: false }, null],
    [{ error: false }, 'true'],
  ]);
  expect(db.all('SELECT 1 FROM sms')).toHaveLength(3);
});

test('a refused request runs again when it is retried, and wrong codes still count', async () => {
  const { db, pay, paid, call, owner } = await startSignedIn();
  expect((await pay('a', owner, { ...payment, paid: '' })).data.error).toBe(true);
  expect((await pay('a')).data.error).toBe(false);
  expect(paid()).toBe(1);
  // A replay would have status 200, so a second 404 shows that the first one wasn't stored.
  for (const _ of [1, 2]) expect((await call('POST', '/api/v1/unknown', {}, { ...owner, 'Idempotency-Key': 'u' })).status).toBe(404);

  const mc = {
    seller_customer_product_id: 1,
    purchase_date: '2027-01-20',
    day_shift: 'evening',
    buy_type: 'fix_rate',
    quantity: 2,
    rate: 36,
  };
  const purchase = { mc: { ...mc, total_amount: 72 } };
  const buy = async (key: string) =>
    (await call('POST', '/api/v1/milk_collection/seller_customers/1/milk_collections', purchase, { ...owner, 'Idempotency-Key': key }))
      .data;
  expect(await buy('can')).toMatchObject({ error: false });
  expect(await buy('further can')).toMatchObject({ is_dup_record: true });
  // Once the first purchase is gone, the key that was answered with a duplicate must go through,
  // so that answer can't have been stored.
  db.run('DELETE FROM milk_purchase');
  expect(await buy('further can')).toMatchObject({ error: false });

  const close = (otp?: string) =>
    call('POST', '/api/v1/users/close_user_account', { otp, otp_step: Boolean(otp) }, { ...owner, 'Idempotency-Key': `close ${otp}` });
  await close();
  for (const _ of [1, 2]) await close('wrong');
  // Both wrong codes came with the same key, yet each must use up a try, since a refusal keeps its
  // changes.
  expect(db.get('SELECT tries_left FROM one_time_code')).toEqual({ tries_left: 3 });
});

test('a request is rolled back if its response cannot be stored', async () => {
  const { db, pay, paid } = await startSignedIn();
  const log = jest.spyOn(console, 'error').mockImplementation();
  db.run('ALTER TABLE stored_response RENAME COLUMN body TO text');
  expect((await pay('a')).status).toBe(500);
  expect(paid()).toBe(0);
  log.mockRestore();
});

test('a transaction that waits fails before other requests can become part of it', async () => {
  const { db, paid } = await startSignedIn();
  // This promise never settles, so the transaction can end only by being refused.
  const waiting = db.asyncTransaction(() => new Promise(() => undefined));
  setImmediate(() => db.insert('payment', { customer_id: 1, date: '2027-01-05', amount: 100, mode: 'ca' }));
  await expect(waiting).rejects.toThrow('must not wait');
  // Immediates run in the order they were set, so the insert above is done before the payments are
  // counted. It must survive the failed transaction.
  await new Promise((done) => setImmediate(done));
  expect(paid()).toBe(1);
});
