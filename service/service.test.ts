/*
 * Checks the rules of the service from outside, mostly with requests like those of the app, and
 * directly on the parsing functions and the database where no request is needed. Tests that need
 * the service get their own from start(). A caller from signIn() sends the tokens of its session,
 * while call() sends none. Tests with a time limit pass a clock of their own, and outbox and
 * lastCode() show what would have been sent. Several tests rely on the demo data, such as customer
 * 1 or the number 9000000001.
 */
import { Database } from './database.ts';
import { amount, day } from './input.ts';
import { start } from './testService.ts';
import { timeText } from './time.ts';

/** Returns the error message of a check, or the value if it passes. */
function refusalOf(check: () => unknown) {
  try {
    return check();
  } catch (refusal) {
    // Since a passing check gives back its value, an input that is wrongly accepted shows up as a
    // mismatch with the expected message.
    return (refusal as Error).message;
  }
}

test('the due of a customer is the sum of their account', async () => {
  const { db, signIn } = start();
  const owner = await signIn();
  const due = async () => ((await owner('GET', '/api/v1/customers/active_customers')).data.customers as { due: number }[])[0]?.due;
  const id = 1;
  // The demo entries of this customer must go first, or they would add to the exact sums below.
  for (const table of ['delivery', 'payment', 'delivery_charge']) db.run(`DELETE FROM ${table} WHERE customer_id = ?`, id);

  db.update('customer', id, { opening_balance: 0.1 });
  const line = { customer_id: id, product_id: 1, date: '2027-01-05', shift: 'morning' };
  const delivery = db.insert('delivery', { ...line, quantity: 1.5, rate: 56.5 });
  db.insert('delivery_charge', { customer_id: id, date: '2027-01-05', amount: 0.2 });
  // 0.1 opening balance + 1.5 × 56.5 = 84.75 for milk + 0.2 charge = 85.05. The fractions are
  // chosen so that plain floating-point addition could leave a tiny remainder, which toBe would
  // not accept.
  expect(await due()).toBe(85.05);
  db.insert('payment', { customer_id: id, date: '2027-01-06', amount: 85.05, mode: 'ca' });
  expect(await due()).toBe(0);
  db.run('DELETE FROM delivery WHERE id = ?', delivery);
  // Removing a delivery after it was paid leaves a credit: 0.1 + 0.2 − 85.05 = −84.75.
  expect(await due()).toBe(-84.75);

  // Compares both ways to reach a due, for every customer found in both balance and account. The
  // tolerance allows for floating-point remainders in sum().
  const differing = db.all(`SELECT customer_id FROM balance JOIN account USING (customer_id)
    GROUP BY customer_id HAVING abs(due - sum(amount)) > 0.001`);
  expect(differing).toEqual([]);
});

test('deliveries change the number of bottles, even if the product is no longer returnable', () => {
  const { db } = start();
  const bottle = { customer_id: 1, product_id: 3, date: '2027-01-05' };
  db.run('DELETE FROM bottle');
  db.run('DELETE FROM delivery');
  // total() returns 0 where sum() would return null, so this gives a number even without rows.
  const held = () => db.get<{ held: number }>('SELECT total(opening + given - taken) AS held FROM bottle_account')?.held;

  db.insert('bottle', { ...bottle, date: '', opening: 2 });
  const delivered = [3, 1].map((product_id) => db.insert('delivery', { ...bottle, product_id, shift: 'morning', quantity: 4, rate: 60 }));
  db.insert('bottle', { ...bottle, taken: 1 });
  // Of the two deliveries of 4 only that of product 3 counts: 2 opening + 4 given − 1 taken = 5.
  expect(held()).toBe(5);
  // Swaps the flag of every product, so product 3 stops being returnable and product 1 becomes so.
  // Past deliveries must keep the effect they had when they were entered.
  db.run('UPDATE product SET empty_returnable = NOT empty_returnable');
  expect(held()).toBe(5);
  db.run('DELETE FROM delivery WHERE id = ?', delivered[0]);
  // The deletion must take back the 4 bottles of product 3 although its flag is now off: 5 − 4 =
  // 1.
  expect(held()).toBe(1);
});

test("every date format is read as a day in the dairies' time zone", () => {
  // The zone is 5:30 ahead of UTC, so its day changes at 18:30 UTC: one millisecond earlier still
  // belongs to 4 January.
  const days = {
    '2027-01-04T18:29:59.999Z': '2027-01-04',
    '2027-01-04T18:30:00.000Z': '2027-01-05',
    '2027-01-05T00:00:00+05:30': '2027-01-05',
    '2027-01-05': '2027-01-05',
    '05 Jan, 2027': '2027-01-05',
    'Tue Jan 05 2027': '2027-01-05',
  };
  // The input is part of both sides of the comparison so that a failure names the format that
  // caused it.
  for (const [given, expected] of Object.entries(days)) expect([given, day(given, 'Date')]).toEqual([given, expected]);
  // Days that do not exist must be refused and not roll over, as Date would turn 31 February into
  // 3 March. 2027 is no leap year, so its 29 February is refused even with a time. The last two
  // are real days, but too far away to be accepted.
  const others = ['tomorrow', '2027-02-31', '2027-02-29T18:30:00.000Z', '31 Feb, 2027', '2027-13-01', '5', '9999-12-31', '0001-01-01'];
  for (const given of others) expect([given, refusalOf(() => day(given, 'Date'))]).toEqual([given, 'Date is not valid']);
  expect(timeText('2027-01-04T18:30:00Z')).toBe('05 Jan, 2027, 12:00 AM');
});

test('an amount must be a plain number, and an empty one is null', () => {
  // 1.005 becomes 1 and not 1.01, because the nearest binary number lies just below it: 1.005 *
  // 100 is 100.49999999999999.
  const amounts = { '': null, '12.5': 12.5, ' 7 ': 7, '.5': 0.5, '0': 0, '1.005': 1 };
  for (const [given, expected] of Object.entries(amounts)) expect([given, amount(given, 'Amount')]).toEqual([given, expected]);
  // Number() would accept several of these, such as '1e3', '0x10', true and [5], and would turn a
  // single space into 0. The finite 1e300 shows that there is an upper limit too.
  for (const given of [' ', '1e3', '0x10', 'Infinity', '1,5', '-1', true, [5], Number.NaN, 1e300])
    expect([given, refusalOf(() => amount(given, 'Amount'))]).toEqual([given, expect.stringMatching(/^Amount must be/)]);
});

test('malformed requests are refused and cause no server error', async () => {
  const { signIn } = start();
  let owner = await signIn();
  const customer = { name: 'Asha Rao', mobile_no: '9876543210' };
  // The name with a toString that is no function throws as soon as it is converted to text.
  // JSON.parse is needed for the last body: it creates an own property called __proto__, while an
  // object literal would set the prototype.
  const odd: object[] = [
    { customer: [] },
    { customer: 5 },
    { customer: { ...customer, name: { toString: 1 } } },
    JSON.parse('{"__proto__":{"customer":{}}}'),
  ];
  for (const body of odd)
    expect([body, (await owner('POST', '/api/v2/customers', body)).data]).toEqual([body, { error: true, errors: [expect.any(String)] }]);
  // An id that is not a whole number is unknown.
  for (const id of ['Infinity', '1.5', '1e300'])
    expect([id, (await owner('PUT', `/api/v1/buyer_customer_orders/${id}/add_more_order_product`, {})).status]).toEqual([id, 404]);
  // The escape sequence is cut off, so decodeURIComponent would throw on it. Signing out must work
  // nevertheless, which is why a new session is needed afterwards.
  expect((await owner('DELETE', '/api/v1/auth/sign_out?data=%E0%A4%A')).status).toBe(200);
  owner = await signIn();
  // Property names of every object, such as "constructor", are not filters.
  const assigned = '/api/v2/mm_sales_groups/1/sales_group_customers?filter_status=';
  expect((await owner('GET', `${assigned}constructor`)).data).toEqual((await owner('GET', assigned)).data);
});

test('the last page has no next page', async () => {
  const { signIn } = start({ pageSize: 5 });
  const owner = await signIn();
  const page = async (number: number) => {
    const { notifications, meta } = (await owner('GET', `/api/v1/push_notifications?tab=a&page=${number}`)).data;
    return { rows: notifications as object[], meta };
  };
  const pages = [await page(1), await page(2), await page(3), await page(4), await page(5)];
  // 25 different rows on five pages of 5 mean that no row is repeated or skipped between pages.
  expect(new Set(pages.flatMap(({ rows }) => rows.map((row) => JSON.stringify(row)))).size).toBe(25);
  expect(pages[0]?.meta).toEqual({ current_page: 1, next_page: 2 });
  // The last page is full, so a count of its rows alone could not tell that nothing follows.
  expect(pages[4]?.meta).toEqual({ current_page: 5, next_page: null });
  expect((await owner('GET', '/api/v1/push_notifications?tab=a&page=1e300')).status).toBe(422);
});

test('a registration needs the code that was sent to its number', async () => {
  let now = new Date('2027-01-05T08:00:00Z');
  // The service asks for the time through a function, so assigning a new value to now moves its
  // clock.
  const { call, signIn, outbox, lastCode } = start({ now: () => now });
  const form = {
    role: 'milkman',
    name: 'Asha Rao',
    dairy_name: 'Asha Dairy',
    mobile_no: '9876543210',
    password: 'secret1',
    latitude: null,
  };
  const register = (change?: object) => call('POST', '/api/v1/auth', { ...form, ...change });
  const verify = (otp: string, change?: object) => register({ otpStep: true, otp, ...change });

  expect((await register({ mobile_no: '9000000001' })).status).toBe(422);
  expect((await register({ mobile_no: '0' })).status).toBe(422);
  expect((await register({ password: 'short' })).status).toBe(422);
  // A number that is taken or malformed, or a password that is too short, must be refused before a
  // code goes out.
  expect(outbox).toEqual([]);

  const first = await register();
  const old = lastCode();
  // The code may reach the user only through the message. In the response it would prove nothing
  // about the number.
  expect(JSON.stringify(first.data)).not.toContain(old);
  // Eleven minutes are enough for the first code to expire.
  now = new Date(now.getTime() + 11 * 60_000);
  expect((await verify(old)).status).toBe(422);

  await call('POST', '/api/v1/users/resend_registration_otp', { mobile_no: form.mobile_no });
  const code = lastCode();
  // The new code is tried for another number and then for a password reset. Both must fail without
  // using it up, since the proper registration follows.
  expect((await verify(code, { mobile_no: '9876543211' })).status).toBe(422);
  expect((await call('POST', '/api/v1/forgot_passwords', { mobile_no: form.mobile_no, otp: code, password: 'secret2' })).status).toBe(422);
  expect((await verify(code)).status).toBe(200);
  expect((await verify(code, { mobile_no: '9876543211' })).status).toBe(422);

  const owner = await signIn(form.mobile_no, form.password);
  expect((await owner('GET', '/api/v1/milkman_products')).data).toEqual([]);
});

// The clock stands still during the guesses, so the block ends exactly ten minutes after 08:00.
test('after five wrong guesses no code helps for ten minutes, not even a new one', async () => {
  let now = new Date('2027-01-05T08:00:00Z');
  const { call, lastCode } = start({ now: () => now });
  const mobile_no = '9000000001';
  const ask = async () => (await call('GET', `/api/v1/forgot_passwords/new?mobile_no=${mobile_no}`)).status;
  const guess = async (otp: string) => (await call('POST', '/api/v1/forgot_passwords', { mobile_no, otp, password: 'secret1' })).status;
  for (let i = 0; i < 5; i++) {
    // Asking for a new code before each guess shows that a new code does not reset the count of
    // wrong ones.
    expect(await ask()).toBe(200);
    await guess('00000');
  }
  expect([await guess(lastCode()), await ask()]).toEqual([422, 422]);
  now = new Date(now.getTime() + 10 * 60_000);
  // The elements are evaluated from left to right, so lastCode() already reads the code that ask()
  // has just requested.
  expect([await ask(), await guess(lastCode())]).toEqual([200, 200]);
});

test('a new password ends the old one and every session', async () => {
  const { call, signIn, lastCode } = start();
  const before = await signIn();
  await call('GET', '/api/v1/forgot_passwords/new?mobile_no=9000000001');
  expect((await call('POST', '/api/v1/forgot_passwords', { mobile_no: '9000000001', otp: lastCode(), password: 'secret1' })).status).toBe(
    200,
  );
  expect((await before('GET', '/api/v1/milkman_products')).status).toBe(401);
  // signIn() still tries the old password here. It returns a caller even if the sign-in fails, so
  // the failure shows in the next request.
  expect((await (await signIn())('GET', '/api/v1/milkman_products')).status).toBe(401);
  expect((await (await signIn('9000000001', 'secret1'))('GET', '/api/v1/milkman_products')).status).toBe(200);
});

test('tokens are valid for one device until it signs out', async () => {
  const { call, signIn } = start();
  const [phone, tablet, browser] = [await signIn(), await signIn(), await signIn()];
  const works = async (device: typeof phone) => (await device('GET', '/api/v1/milkman_products')).status === 200;

  const response = await phone('GET', '/api/v1/milkman_products');
  // The app sends requests in parallel, so a response must not replace the token that others are
  // still using.
  expect(response.headers.get('access-token')).toBeNull();
  expect((await call('GET', '/api/v1/milkman_products')).status).toBe(401);
  expect((await call('POST', '/api/v1/push_notifications/save_token', { token: 'x', email: 'ramesh@dairy.example' })).status).toBe(200);

  // The option arrives in two forms: as a bracketed parameter here and as JSON in data below. The
  // text "false" must not count as true, or the other two devices would be signed out as well.
  await phone('DELETE', '/api/v1/auth/sign_out?data[from_all_devices]=false');
  expect([await works(phone), await works(tablet), await works(browser)]).toEqual([false, true, true]);
  await tablet('DELETE', '/api/v1/auth/sign_out?data=%7B%22from_all_devices%22%3Atrue%7D');
  expect([await works(tablet), await works(browser)]).toEqual([false, false]);
});

test('a dairy sees and changes only its own records', async () => {
  const { signIn } = start();
  const [first, second] = [await signIn('9000000001'), await signIn('9000000002')];
  const customerIds = async (owner: typeof first) =>
    ((await owner('GET', '/api/v1/customers/active_customers')).data.customers as { id: number }[]).map(({ id }) => id);
  const [own, others] = [await customerIds(first), await customerIds(second)];
  expect(own).toHaveLength(8);
  expect(own.filter((id) => others.includes(id))).toEqual([]);

  const send = (customer_ids: number[]) =>
    first('POST', '/api/v1/push_notifications/send_custom_message_to_customers', { message: 'Hello', customer_ids });
  expect((await send(own.slice(0, 2))).data.success).toBe(true);
  // A single customer of another dairy makes the whole request fail, instead of being left out of
  // the recipients.
  expect((await send([...own.slice(0, 2), ...others.slice(0, 1)])).status).toBe(404);

  await first('POST', '/api/v1/download_files/download_req', { req_type: 'due_list_report_file' });
  expect((await second('GET', '/api/v1/download_files')).data.download_files).toEqual([]);
});

test('a PDF file contains a font for every script', async () => {
  // Without preparation time the report does not stay pending longer than its drawing takes.
  const { db, signIn, request } = start({ preparation: 0 });
  const owner = await signIn();
  // Each key is also the ending of the font name that is looked up in the file, so it must match
  // the name of the font and not just describe the script.
  const names = {
    Devanagari: 'रमेश कुमार',
    Gurmukhi: 'ਹਰਪ੍ਰੀਤ ਗਿੱਲ',
    Gujarati: 'જીગ્નેશ પટેલ',
    Oriya: 'ଶ୍ରୀମତୀ ପ୍ରିୟଙ୍କା',
    Tamil: 'முருகன்',
    Telugu: 'లక్ష్మీ',
  };
  for (const [i, name] of Object.values(names).entries()) db.update('customer', i + 1, { name });
  await owner('POST', '/api/v1/download_files/download_req', { req_type: 'v2_invoices_report_pdf' });
  // Reports are drawn in the background, so this asks again every 50 ms until the file is
  // completed.
  const drawn = async (): Promise<string> => {
    const [file] = (await owner('GET', '/api/v1/download_files')).data.download_files as { completed: boolean; download_url: string }[];
    if (file?.completed) return file.download_url;
    await new Promise((soon) => setTimeout(soon, 50));
    return drawn();
  };
  const download_url = await drawn();
  // latin1 maps every byte to one character, so font names can be found between the binary parts
  // of the file.
  const file = Buffer.from(await (await request(download_url)).arrayBuffer()).toString('latin1');
  for (const script of Object.keys(names)) expect(file).toContain(`NotoSans${script}`);
});

test('bought SMS are credited once', async () => {
  const { db, call, signIn, request } = start({ now: () => new Date('2027-01-20T08:00:00Z') });
  const owner = await signIn();
  const credit = () => db.get('SELECT sms_balance AS sms, sms_expires_on AS until FROM dairy WHERE id = 1');
  db.update('dairy', 1, { sms_balance: 20, sms_expires_on: '2027-01-31' });
  const { transaction } = (await owner('POST', '/api/v1/online_payments/initiate_transaction', { type: 'sms', id: 1 })).data as {
    transaction: { order_id: string; token: string };
  };
  const { order_id, token } = transaction;
  const verify = async () => (await owner('POST', '/api/v1/vivedozad/verify_payment_status', { order_id })).data.status;
  const report = (body: Record<string, string>) =>
    request('/public/payment_result', {
      method: 'POST',
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
      body: new URLSearchParams(body).toString(),
    });

  // With a wrong token the report must not change the payment, which is still pending below.
  await report({ order_id, token: 'guessed', status: 'success' });
  // This request needs no session, but has the same size limit as any other.
  expect((await report({ order_id, token, status: 'x'.repeat(11e6) })).status).toBe(422);
  expect(await verify()).toBe('pending');
  await report({ order_id, token, status: 'success' });
  // credit() is read after both checks, so a second credit would show: 20 + 500 = 520 SMS, valid
  // for 30 days from 20 January.
  expect([await verify(), await verify(), credit()]).toEqual(['success', 'success', { sms: 520, until: '2027-02-19' }]);
  expect((await call('POST', '/api/v1/vivedozad/verify_payment_status', { order_id })).status).toBe(401);
});

test('a database that was only partly filled is not ready', () => {
  const db = new Database(':memory:');
  db.recreate(() => undefined);
  expect(db.isReady).toBe(true);
  // Stands for a process that is stopped while it fills the database. createService() relies on
  // isReady being false afterwards, because it then fills the database again instead of using half
  // of the data.
  const breakOff = () => {
    throw new Error('Ctrl+C');
  };
  expect(() => db.recreate(breakOff)).toThrow('Ctrl+C');
  expect(db.isReady).toBe(false);
});
