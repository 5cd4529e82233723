/*
 * Tests recording, correcting, deleting and receipting milk purchases by sending requests to a
 * running service. Each test calls `begin` for its own service and signed-in owner, sends
 * requests, and then often reads the database directly to see what was stored. The shared `milk`
 * purchase is valid as it stands, so a test names just the fields that matter to it.
 */
import { start } from '../testService.ts';

/**
 * A fixed clock keeps the service's time close to the purchase dates used below, whatever day the
 * tests run.
 */
const now = () => new Date('2027-01-20T01:00:00Z');
const S = '/api/v1/milk_collection/seller_customers';
const P = '/api/v1/milk_collection/milk_collections';
/** Cow milk at the rate of the chart, on an evening without other purchases. */
const milk = {
  fat: '4.2',
  snf: '8.5',
  rate: '38.3',
  quantity: '12.5',
  milk_type: 'cow',
  purchase_date: '2027-01-20T12:30:00.000Z',
  day_shift: 'evening',
  total_amount: '478.75',
  seller_customer_product_id: 1,
  buy_type: 'fat_snf',
  note: null,
  take_print: false,
  dup_id: '',
};

/**
 * Starts a service and returns it with helpers bound to its database. `due` and `last` query anew
 * at every call, so they show the state after the latest request.
 */
async function begin() {
  const service = start({ now });
  const owner = await service.signIn();
  // Fields in `change` replace those of `milk`, even when they are undefined, which is how a test
  // leaves out a field.
  const buy = async (change: object = {}, seller = 1) =>
    (await owner('POST', `${S}/${seller}/milk_collections`, { mc: { ...milk, ...change } })).data;
  const due = (seller = 1) => service.db.get<{ due: number }>('SELECT due FROM seller_balance WHERE seller_id = ?', seller)?.due ?? 0;
  const last = () => service.db.get<{ id: number }>('SELECT * FROM milk_purchase ORDER BY id DESC') ?? { id: 0 };
  return { ...service, owner, buy, due, last };
}

test('the due follows a purchase, its correction and its deletion to the paisa', async () => {
  const { owner, buy, due, last } = await begin();
  // The seller may already have a balance, so the test checks the change from this amount.
  const before = due();
  // Adding decimals can leave a tiny binary error, as 0.1 + 0.2 does, so the expected sum is
  // rounded to two places before the exact comparison.
  const owed = (amount: number) => expect(due()).toBe(Number((before + amount).toFixed(2)));
  expect(await buy()).toMatchObject({ error: false, print_msg: '', receipt_message: expect.stringContaining('Total: Rs. 478.75') });
  owed(478.75);
  const { id } = last();
  // The numbers sent as text are stored as numbers, the time is cut from the date, and a null note
  // becomes an empty one.
  expect(last()).toMatchObject({ fat: 4.2, snf: 8.5, date: '2027-01-20', amount: 478.75, note: '' });

  // Empty FAT and SNF must end up as null, not 0. The new total is 12.5 × 30.1 = 376.25.
  const change = { ...milk, fat: '', snf: '', buy_type: 'fix_rate', milk_type: null, rate: 30.1, total_amount: 376.25 };
  const { data } = await owner('PUT', `${S}/1/milk_collections/${id}`, { mc: { ...change, purchase_date: 'Tue Jan 19 2027' } });
  expect(data.milk_collection).toMatchObject({ id, fat: null, snf: null, purchase_date: '2027-01-19', name: 'Bhau Gaikwad', code: 1 });
  // The corrected amount replaces the old 478.75 in the due and is not added to it.
  owed(376.25);
  // Only the note is sent, so the date, quantity, rate and amount of the previous correction must
  // survive.
  await owner('PUT', `${S}/1/milk_collections/${id}`, { mc: { note: 'Sour' } });
  expect(last()).toMatchObject({ date: '2027-01-19', quantity: 12.5, rate: 30.1, amount: 376.25, note: 'Sour' });
  expect((await owner('DELETE', `${P}/${id}`)).data).toEqual({ error: false });
  owed(0);
});

test('the app has to confirm a second purchase of the same product in a shift', async () => {
  const { db, buy, last } = await begin();
  const count = () => db.get<{ count: number }>('SELECT count(*) AS count FROM milk_purchase')?.count ?? 0;
  await buy();
  const [{ id }, before] = [last(), count()];
  // A different quantity does not make it a new purchase: product, date and shift decide. The
  // answer carries the id that the app has to send back.
  expect(await buy({ quantity: '3' })).toEqual({ error: true, message: [expect.any(String)], is_dup_record: true, dup_id: id });
  // Confirming with some other id is not enough; it has to be the id of the earlier purchase.
  expect(await buy({ dup_id: 1 })).toMatchObject({ is_dup_record: true });
  expect(count()).toBe(before);
  expect(await buy({ dup_id: id })).toMatchObject({ error: false });
  expect(await buy({ day_shift: 'morning', purchase_date: '2027-01-21' })).toMatchObject({ error: false });
  // Two were added since `before`: the confirmed second one, and one on another day and shift that
  // needed no confirmation.
  expect(count()).toBe(before + 2);
});

test.each([
  ['a quantity in words', { quantity: 'ten' }],
  ['no rate', { rate: '' }],
  ['an unknown shift', { day_shift: 'noon' }],
  ['an unreadable date', { purchase_date: 'soon' }],
  ['no total', { total_amount: undefined }],
])('a purchase with %s is refused', async (_, wrong) => {
  const { buy } = await begin();
  expect(await buy(wrong)).toEqual({ error: true, message: [expect.any(String)] });
});

test('sellers and purchases of another dairy are unknown, and delivery persons cannot buy', async () => {
  const { signIn, owner, buy, db } = await begin();
  const other = await signIn('9000000002');
  // Seller 1 is the owner's own, but product 2 is not one of that seller's. Unlike the refusals
  // above, this one arrives under `errors`.
  expect(await buy({ seller_customer_product_id: 2 })).toMatchObject({ errors: ['This seller product does not exist'] });
  for (const [method, path] of [
    ['POST', `${S}/1/milk_collections`],
    ['PUT', `${S}/1/milk_collections/1`],
    ['DELETE', `${P}/1`],
    ['GET', `${P}/1/send_receipt`],
    ['POST', `${S}/1/seller_payments`],
  ] as const)
    expect([method, path, (await other(method, path, method === 'GET' ? undefined : { mc: milk, mc_payment: {} })).status]).toEqual([
      method,
      path,
      404,
    ]);
  // The same with a seller of one's own in the path.
  const foreign = db.get<{ id: number }>('SELECT id FROM milk_purchase WHERE seller_id = 2')?.id;
  // Owning the seller in the path must not open a purchase that belongs to somebody else.
  expect((await owner('PUT', `${S}/1/milk_collections/${foreign}`, { mc: milk })).status).toBe(404);
  const person = await signIn('9000000011');
  expect((await person('POST', `${S}/1/milk_collections`, { mc: milk })).data).toMatchObject({ error: true });
});

test('a receipt is sent by SMS while there is credit, and printed with empty lines at the end', async () => {
  const { db, owner, buy, last } = await begin();
  const log = () => db.get<object>('SELECT seller_id, status, status_remark FROM sms ORDER BY id DESC');
  const { print_msg } = await buy({ take_print: true, space: 3, send_sms: true });
  expect(log()).toEqual({ seller_id: 1, status: 'sent', status_remark: '' });
  // The three line breaks at the end come from `space: 3`.
  expect(print_msg).toMatch(/Cow Milk +12\.5 liter\n.*Rs 478\.75.*\n\n\n$/s);
  // Printer tags take no room on paper, so they are removed before checking that a line fits in 32
  // characters.
  for (const line of String(print_msg).split('\n')) expect(line.replace(/<[^>]*>|\[C\]/g, '').length).toBeLessThanOrEqual(32);

  const receipt = `${P}/${last().id}/send_receipt`;
  // With `web_sms=false` the answer holds the number and text instead of a confirmation of
  // sending.
  expect((await owner('GET', `${receipt}?web_sms=false`)).data).toMatchObject({
    mobile: '9000900001',
    receipt_message: expect.any(String),
  });
  expect((await owner('GET', `${receipt}?web_sms=true`)).data).toMatchObject({ message: expect.any(String) });
  db.run("UPDATE seller SET mobile_no = '0000000000' WHERE id = 1");
  expect((await owner('GET', `${receipt}?web_sms=true`)).data).toEqual({ errors: ['There is no mobile number to send the message to'] });
  // The number is restored first, so that the next refusal can only be due to the balance.
  db.run("UPDATE seller SET mobile_no = '9000900001' WHERE id = 1");
  db.run('UPDATE dairy SET sms_balance = 0');
  expect((await owner('GET', `${receipt}?web_sms=true`)).data).toEqual({ errors: ['Insufficient SMS balance'] });
  // A purchase is still recorded when its SMS cannot be sent; the failure shows up in the SMS log
  // instead. The new day and shift avoid the duplicate check.
  expect(await buy({ day_shift: 'morning', purchase_date: '2027-01-21', send_sms: true })).toMatchObject({ error: false });
  expect(log()).toEqual({ seller_id: 1, status: 'failed', status_remark: 'Insufficient SMS balance' });
});
