/*
 * Tests the payment routes through a started service with a fixed clock, from recording and
 * retrying a payment to its receipt, permissions, correction, deletion and settlement. Each test
 * starts its own service and signs in through it. Most requests reuse one valid payment and
 * override the fields that matter. The results are checked both in the responses and in the
 * database, where the due comes from the balance view.
 */
import { start } from '../testService.ts';

/**
 * This is 06:30 on 14 January in India, so the UTC day and the local day are the same.
 */
const now = () => new Date('2027-01-14T01:00:00Z');
/**
 * A valid request that the tests vary. The time has milliseconds, which lets a retry be
 * recognised. The upto_date is midnight in India on 31 December, though its UTC date is the 30th,
 * and the first test expects 2026-12-31 for it.
 */
const payment = {
  paid: '100.30',
  paid_date: '2027-01-14T00:59:58.123Z',
  upto_date: '2026-12-30T18:30:00.000Z',
  payment_mode: 'ca',
  remark: '',
};
const path = '/api/v1/customers/1/payments';

/**
 * The due and the number of payments are functions because they have to be read again after each
 * request. The count covers payments dated 14 January, so a payment for another day doesn't change
 * it.
 */
function startWithDue() {
  const service = start({ now });
  const due = () => service.db.get<{ due: number }>('SELECT due FROM balance WHERE customer_id = 1')?.due ?? 0;
  const paid = () => service.db.get<{ count: number }>("SELECT count(*) AS count FROM payment WHERE date = '2027-01-14'")?.count;
  return { ...service, due, paid };
}

test('a retried payment counts once, and the due follows its correction and deletion to the paisa', async () => {
  const { signIn, due, paid } = startWithDue();
  const owner = await signIn();
  const before = due();
  const { data } = await owner('POST', path, payment);
  expect(data).toMatchObject({ error: false, payment_receipt: expect.stringContaining('Rs. 100.3 on 14 Jan, 2027') });
  // Rounding to two digits removes floating-point noise, which would otherwise make an exact
  // comparison fail.
  const owed = (amount: number) => expect(due()).toBe(Number((before - amount).toFixed(2)));
  owed(100.3);

  // A retry after a lost response.
  expect((await owner('POST', path, payment)).data).toMatchObject({ error: false });
  // The same customer, receiver and moment with another amount is not a retry but a conflict. It
  // is refused and the due stays as it was.
  expect((await owner('POST', path, { ...payment, paid: '200' })).data).toMatchObject({ error: true, message: [expect.any(String)] });
  owed(100.3);
  // Without a time, two equal payments are not a retry.
  for (const _ of [1, 2]) await owner('POST', path, { ...payment, paid: '0.1', paid_date: '2027-01-13T18:30:00.000Z' });
  // 100.3 and two payments of 0.1 make 100.5.
  owed(100.5);
  // Three payments remain: the first one and the two small ones. Neither the retry nor the refused
  // amount added a row.
  expect(paid()).toBe(3);

  const list = async () =>
    (await owner('GET', '/api/v1/payments/payment_histories?start_date=2027-01-14&end_date=2027-01-14')).data as unknown as {
      payment_histories: { id: number; amount: number; mode: string }[];
      total_paid: number;
    };
  const first = (await list()).payment_histories.find(({ amount }) => amount === 100.3);
  expect((await list()).total_paid).toBe(100.5);
  // A negative amount turns the payment into money paid back. The date isn't sent, and the next
  // check shows that it is kept.
  const { data: changed } = await owner('PUT', `/api/v1/payments/${first?.id}`, { paid: '-50.25', payment_mode: 'onl' });
  expect(changed).toMatchObject({ payment: { amount: -50.25, mode: 'online', date: payment.paid_date, invoice_date: '2026-12-31' } });
  // The corrected -50.25 and the two payments of 0.1 make -50.05, so the due is now higher than at
  // the start.
  owed(-50.05);
  await owner('DELETE', `/api/v1/payments/${first?.id}/destroy`);
  // Only the two payments of 0.1 are left after the deletion.
  owed(0.2);
});

test('a receipt shows the amount that was received or paid back, and the new balance', async () => {
  const { signIn, due, db } = startWithDue();
  const owner = await signIn();
  // Selects the receipts by their wording, so other messages in the log don't count.
  const sms = () => db.all<{ status: string }>("SELECT status FROM sms WHERE message LIKE '%we have%'").map(({ status }) => status);
  // The payments build on each other: the first clears the due, 80.5 more becomes an advance, and
  // paying back 100 leaves a due of 100 - 80.5 = 19.5.
  const texts: [paid: number, receipt: RegExp][] = [
    [due(), /we have received Rs\. [\d.]+ on 14 Jan, 2027\. Due: Rs\. 0\. Nandini/],
    [80.5, /received Rs\. 80\.5 .+ Advance: Rs\. 80\.5\./],
    [-100, /we have paid you back Rs\. 100 on .+ Due: Rs\. 19\.5\./],
  ];
  for (const [i, [paid, receipt]] of texts.entries()) {
    // Each payment gets its own second, or the later ones would be taken for conflicting retries
    // of the first.
    const paid_date = `2027-01-14T00:00:0${i}.000Z`;
    // The credit is 0, 1 and 2 in turn, so the first SMS fails and the other two are sent.
    db.run('UPDATE dairy SET sms_balance = ?', i);
    expect((await owner('POST', path, { ...payment, paid, paid_date, send_sms: true })).data.payment_receipt).toMatch(receipt);
  }
  // The payment is recorded even without credit, and the failed SMS can be sent again from the log.
  expect(sms()).toEqual(['failed', 'sent', 'sent']);
});

// Each case spoils one field of the valid payment and expects both an error message and no
// recorded payment.
test.each([
  ['an amount in words', { paid: 'ten' }],
  ['no amount', { paid: '' }],
  ['an amount of 0', { paid: '0.00' }],
  ['an unknown mode', { payment_mode: 'gold' }],
  ['an unreadable date', { paid_date: 'soon' }],
])('a payment with %s is refused', async (_, wrong) => {
  const { signIn, paid } = startWithDue();
  const owner = await signIn();
  expect((await owner('POST', path, { ...payment, ...wrong })).data).toMatchObject({ error: true, message: [expect.any(String)] });
  expect(paid()).toBe(0);
});

test('delivery persons can only do what the owner has allowed', async () => {
  const { signIn, db } = startWithDue();
  const person = await signIn('9000000011');
  // Replaces the whole list of permissions, so anything not named in a call is taken away again.
  const allow = (...keys: string[]) => db.run("UPDATE user SET permissions = ? WHERE mobile_no = '9000000011'", JSON.stringify(keys));
  const take = async (paid_date: string) => (await person('POST', path, { ...payment, paid_date })).data.error;
  // Also a time on the previous day in India, so the payment counts as one for yesterday.
  const yesterday = '2027-01-13T00:10:00.001Z';

  allow('can_add_delivery');
  expect(await take(payment.paid_date)).toBe(true);
  // Without the permission, the two lists answer with status 411, while the refused payment above
  // is reported as an error in the response body.
  expect((await person('GET', '/api/v1/payments/payment_histories')).status).toBe(411);
  expect((await person('GET', '/api/v1/payment_receipts')).status).toBe(411);
  allow('can_receive_cash', 'can_see_payment_details');
  // Receiving cash covers payments for today. Yesterday needs a further permission, which is
  // granted below.
  expect(await take(yesterday)).toBe(true);
  expect(await take(payment.paid_date)).toBe(false);
  const { payment_histories } = (await person('GET', '/api/v1/payments/payment_histories?start_date=2027-01-14')).data;
  expect(payment_histories).toMatchObject([{ can_edit: false, can_delete: false, received_by: 'Suresh Jadhav' }]);
  // The fallback only satisfies the types, since the check above has already found one payment.
  const { id } = (payment_histories as { id: number }[])[0] ?? { id: 0 };
  expect((await person('DELETE', `/api/v1/payments/${id}/destroy`)).data.error).toBe(true);
  // Editing is for owners, and no permission in this test opens it to the delivery person.
  expect((await person('PUT', `/api/v1/payments/${id}`, { paid: '1' })).data.error).toBe(true);
  allow('can_receive_cash', 'can_receive_payment_other_than_today', 'can_delete_payment_detail');
  expect(await take(yesterday)).toBe(false);
  // Deleting works without the permission to see payment details, which the last call of allow
  // took away.
  expect((await person('DELETE', `/api/v1/payments/${id}/destroy`)).data.error).toBe(false);
});

test('an uploaded receipt leads to at most one payment, for the same customer and amount', async () => {
  const { signIn, db, paid } = startWithDue();
  const owner = await signIn();
  // The second receipt is ten minutes newer, which the order of the list at the end depends on.
  const [first, second] = ['2027-01-14T00:30:00Z', '2027-01-14T00:40:00Z'].map((created_at) =>
    db.insert('payment_receipt', { customer_id: 1, created_at, amount: 100.3 }),
  );
  // Returns the error flag of the response, so false means that the payment was recorded.
  const approve = async (id = first, change = {}, phone = owner) =>
    (await phone('POST', path, { ...payment, payment_receipt_id: id, ...change })).data.error;
  const status = async (id = first) => (await owner('GET', `/api/v1/payment_receipts/${id}`)).data.payment_receipt;

  db.run(`UPDATE user SET permissions = '["can_receive_cash"]' WHERE mobile_no = '9000000011'`);
  // Receiving cash is not enough to approve a receipt; the user must also be allowed to see
  // payment details.
  expect(await approve(first, {}, await signIn('9000000011'))).toBe(true);
  expect(await approve(first, { paid: '1003' })).toBe(true);
  // The two refused attempts have left the receipt undecided.
  expect(await status()).toMatchObject({ status: 'under_review', milkman_buyer_customer_id: 1, receipt_image_url: '' });
  // The calls run one after the other, so the first approves the receipt and the second is
  // refused.
  expect([await approve(), await approve()]).toEqual([false, true]);
  expect(await status()).toMatchObject({ status: 'approved' });
  expect((await owner('PATCH', `/api/v1/payment_receipts/${first}/rejected`)).data).toMatchObject({
    error: true,
    messages: [expect.any(String)],
  });

  expect((await owner('PATCH', `/api/v1/payment_receipts/${second}/rejected`)).data.payment_receipt).toMatchObject({ status: 'rejected' });
  expect(await approve(second)).toBe(true);
  expect(paid()).toBe(1);

  // Both limits are 01:00, later than either receipt. The receipts are still found, because the
  // filter compares days and not times.
  const query = '/api/v1/payment_receipts?start_date=2027-01-14T01:00:00Z&end_date=2027-01-14T01:00:00Z&customer_id=1&status=';
  const found = async (wanted: string) => (await owner('GET', query + wanted)).data.payment_receipts;
  expect([await found(''), await found('rejected')]).toMatchObject([[{ id: second }, { id: first }], [{ id: second }]]);
});

test('the details of a payment show the invoices it settled, the oldest first, and what is left', async () => {
  const { signIn, db } = startWithDue();
  const owner = await signIn();
  // Clears the entries of the customer so that the amounts depend only on the two deliveries
  // below.
  for (const table of ['payment', 'delivery', 'delivery_charge']) db.run(`DELETE FROM ${table} WHERE customer_id = 1`);
  // Inserting the deliveries creates an invoice for December and one for January through the
  // triggers of the database, each with an amount of 100.1.
  for (const date of ['2026-12-05', '2027-01-05'])
    db.insert('delivery', { customer_id: 1, product_id: 1, date, shift: 'morning', quantity: 1, rate: 100.1 });
  const pay = async (paid: string) => {
    // With only a day, no time is stored, so the payments aren't compared as retries.
    await owner('POST', path, { ...payment, paid, paid_date: '2027-01-14' });
    return db.get<{ id: number }>('SELECT max(id) AS id FROM payment')?.id;
  };
  const statement = async (id?: number) => (await owner('GET', `/api/v2/payments/${id}`)).data;
  // The first 150 pays 100.1 for December and 49.9 for January. The next 100 pays the other 50.2
  // of January and leaves 49.8. The 20 paid back settles nothing.
  const [first, second, back] = [await pay('150'), await pay('100'), await pay('-20')];

  const december = { start_date: '2026-12-01', end_date: '2026-12-31', amount: 100.1 };
  const january = { start_date: '2027-01-01', end_date: '2027-01-31' };
  expect(await statement(first)).toMatchObject({
    payment_details: [december, { ...january, amount: 49.9 }],
    remaining_unsettled_amount: 0,
  });
  expect(await statement(second)).toMatchObject({ payment_details: [{ ...january, amount: 50.2 }], remaining_unsettled_amount: 49.8 });
  expect(await statement(back)).toEqual({ payment_details: [], remaining_unsettled_amount: 0 });
});
