/*
 * Follows banners from creation to payment and checks their price, their status and the free days
 * that are left. `advertiser` starts a service and returns helpers that build on each other:
 * `create` adds a banner, `begin` opens a transaction for it, and `pay` reports the result of that
 * transaction. Beginning and paying are separate so that a test can let something happen in
 * between.
 */
import { start } from '../testService.ts';

const path = '/api/v2/cust_app_banners';
const post = { method: 'POST', headers: { 'Content-Type': 'application/x-www-form-urlencoded' } };

async function advertiser() {
  const service = start();
  const owner = await service.signIn();
  // `more` is spread last, so a test can override the defaults or add fields that the service
  // should ignore or refuse.
  const create = async (start_date: string, end_date: string, more?: object) =>
    (await owner('POST', path, { cust_app_banner: { start_date, end_date, description: '', video_url: '', ...more } })).data;
  const list = async () => (await owner('GET', path)).data as { banners: { id: number; status: string }[]; banner_days: object };
  const begin = async (id: number) =>
    (await owner('POST', '/api/v1/online_payments/initiate_transaction', { type: 'cust_app_banner', id })).data as {
      success: boolean;
      transaction: { order_id: string; token: string; amount: number };
    };
  // Without `begun` it opens a transaction of its own. The result repeats that transaction's order
  // id and token, and the transaction is returned so that the amount can be checked.
  async function pay(id: number, status: string, begun?: Awaited<ReturnType<typeof begin>>) {
    const { transaction } = begun ?? (await begin(id));
    const body = new URLSearchParams({ order_id: transaction.order_id, token: transaction.token, status }).toString();
    // Sent without the owner's session: the order id and token alone have to identify the payment.
    await service.request('/public/payment_result', { ...post, body });
    return transaction;
  }
  const left = async () => (await list()).banner_days;
  return { ...service, owner, create, list, begin, pay, left };
}

// Both end days count. The 1st to the 13th are 13 days, one more than is free: 1 × 10 × 1.18 =
// 11.8. Until 2 March it is 28 + 2 = 30 days, so 18 × 10 × 1.18 = 212.4.
test.each([
  // from, to, payable with 12 free days at 10 a day and 18 % GST
  ['2027-02-01', '2027-02-01', 0],
  ['2027-02-01', '2027-02-12', 0],
  ['2027-02-01', '2027-02-13', 11.8],
  ['2027-02-01', '2027-03-02', 212.4],
  // Midnight in India is still the day before in UTC.
  ['2027-01-31T18:30:00.000Z', '2027-03-01T18:30:00.000Z', 212.4],
])('a banner from %s to %s costs %d', async (from, to, payable) => {
  const { create } = await advertiser();
  // A price sent by the app is ignored.
  expect(await create(from, to, { payable: 1, status: 'paid' })).toMatchObject({ success: true, payable });
});

test('a scheduled banner uses up free days, but a failed payment does not', async () => {
  const { owner, create, list, begin, pay, left, db } = await advertiser();
  // Buying a banner runs through the general payment route, so the SMS balance is compared at the
  // end to show that the money wasn't credited there.
  const sms = () => db.get('SELECT sms_balance FROM dairy WHERE id = 1');
  const credit = sms();
  const all = { total_free_days: 12, remaining_free_banner_days: 12 };
  expect(await create('2027-02-02', '2027-02-01')).toMatchObject({ success: false });

  const { id } = (await create('2027-02-01', '2027-03-02')).cust_app_banner as { id: number };
  // Creating a banner reserves nothing: the free days go down when it is scheduled.
  expect(await left()).toEqual(all);
  await pay(id, 'failed');
  expect([(await list()).banners[0], await left()]).toMatchObject([{ id, status: 'failed' }, all]);

  // Another banner uses up the free days, so all thirty days have to be paid for.
  const other = (await create('2027-02-01', '2027-02-12')).cust_app_banner as { id: number };
  // Twelve days are covered by the free ones, so this banner was scheduled without a payment.
  // Deleting it doesn't give the days back.
  await owner('DELETE', `${path}/${other.id}`);
  expect(await left()).toEqual({ ...all, remaining_free_banner_days: 0 });
  // The price is worked out anew when a payment begins: 30 × 10 × 1.18 = 354, instead of the 212.4
  // it would have been with free days.
  expect((await pay(id, 'success')).amount).toBe(354);
  expect((await list()).banners[0]).toMatchObject({ id, status: 'paid' });
  // A paid banner can't be paid for a second time.
  expect((await begin(id)).success).toBe(false);
  expect(sms()).toEqual(credit);
});

test('payments that were started in parallel never use the same free days', async () => {
  const { create, list, begin, pay } = await advertiser();
  const ids = [];
  for (let i = 0; i < 3; i++) ids.push(((await create('2027-02-01', '2027-03-02')).cust_app_banner as { id: number }).id);
  const [first = 0, second = 0, third = 0] = ids;
  // Both begin while twelve days are still free, so both count on them. The first to be paid uses
  // them up, and the second stays pending.
  const begun = [await begin(first), await begin(second)];
  await pay(first, 'success', begun[0]);
  await pay(second, 'success', begun[1]);
  // The newest banner comes first, so the statuses read third, second, first.
  const statuses = async () => (await list()).banners.slice(0, 3).map(({ status }) => status);
  expect(await statuses()).toEqual(['pending', 'pending', 'paid']);

  // At the full price, one payment doesn't cancel the other.
  const later = [await begin(second), await begin(third)];
  expect(later.map(({ transaction }) => transaction.amount)).toEqual([354, 354]);
  await pay(second, 'success', later[0]);
  await pay(third, 'success', later[1]);
  expect(await statuses()).toEqual(['paid', 'paid', 'paid']);
});

const noPicture = 'The picture must be a PNG, JPEG, WebP or GIF file';

// The second case claims to be a PNG but holds other bytes, so the type named in the data URL
// isn't enough. The third shows that a link is no substitute for an uploaded picture.
test.each([
  [{ banner_image: 'data:text/html;base64,PGI+' }, noPicture],
  [{ banner_image: `data:image/png;base64,${btoa('<script>')}` }, noPicture],
  [{ banner_image: 'https://example.com/ghee.png' }, noPicture],
  [{ video_url: 'javascript:alert(1)' }, 'The video link must be a web address'],
])('a banner with %j is refused', async (content, reason) => {
  const { create } = await advertiser();
  expect(await create('2027-02-01', '2027-02-01', content)).toEqual({ success: false, errors: [reason] });
});
