/*
 * Tests invoices from the entries that create them to the list, message, receipt and PDF content,
 * along with the invoice settings and the closing of an account. Each test starts its own service
 * with a fixed clock where dates matter, changes the database directly and then asks through
 * signed-in requests. Several tests share the accounts of `threeBills` and rely on its invoice ids
 * and amounts. Layout tests call `invoicePaper` themselves and search its content as JSON, without
 * drawing a PDF.
 */
import { start } from '../testService.ts';
import type { Bill, Invoice } from './invoice.ts';
import { invoiceHead } from './invoiceHead.ts';
import { invoicePaper } from './invoicePapers.ts';
import { billsOf, findInvoice } from './invoiceRecords.ts';

test('an invoice covers the billing period of its first entry, without the days of other invoices', async () => {
  const { db, signIn } = start({ customers: 2, now: () => new Date('2027-02-01T08:00:00Z') });
  const owner = await signIn();
  const { customer } = (await owner('POST', '/api/v2/customers', { customer: { name: 'Asha Rao', mobile_no: '9876543210' } })).data;
  const { id } = customer as { id: number };
  // The order of the steps matters, since each one leaves an invoice that limits the next. The
  // monthly entry of 16 January starts on the 16th because the first step took 1 to 15 January,
  // and the one of 1 February ends on the 15th because the second step took the rest. February
  // 2028 is still free, so it gets its whole 29 days.
  const steps: [period: string, entry: string, expected: string][] = [
    ['halfmonthly', '2027-01-15', '2027-01-01 2027-01-15'],
    ['halfmonthly', '2027-02-28', '2027-02-16 2027-02-28'],
    ['monthly', '2027-01-16', '2027-01-16 2027-01-31'],
    ['monthly', '2027-02-01', '2027-02-01 2027-02-15'],
    ['monthly', '2028-02-10', '2028-02-01 2028-02-29'],
    // An invoice already covers that day.
    ['halfmonthly', '2028-02-20', '2028-02-01 2028-02-29'],
  ];
  for (const [billing_period, date, expected] of steps) {
    db.update('customer', id, { billing_period });
    db.insert('delivery_charge', { customer_id: id, date, amount: 10 });
    // No request is made between the insert and this query, so the entry itself must bring about
    // the invoice. The query returns each invoice around the date, so two overlapping ones would
    // fail the test as well.
    const found = db.all<{ start_date: string; end_date: string }>(
      'SELECT start_date, end_date FROM invoice WHERE customer_id = ? AND ? BETWEEN start_date AND end_date',
      id,
      date,
    );
    expect(found.map(({ start_date, end_date }) => `${start_date} ${end_date}`)).toEqual([expected]);
  }
});

/** One delivered line a month for three customers: paid in full, in part, not at all. */
async function threeBills() {
  const service = start({ customers: 3, now: () => new Date('2027-01-20T08:00:00Z') });
  const { db, signIn } = service;
  // The entries that `start` creates have to go, so that the six invoices made below are the only
  // ones and the totals can be checked exactly.
  for (const table of ['delivery', 'delivery_charge', 'payment', 'invoice']) db.run(`DELETE FROM ${table}`);
  db.run('UPDATE customer SET opening_balance = 0');
  // Each line costs 2 x 52.5 = 105, so each customer gets a December and a January invoice of 105.
  // Going customer by customer gives invoice 4 to customer 2 and invoice 6 to customer 3, both for
  // January. Other tests use these ids.
  for (const customer_id of [1, 2, 3])
    for (const date of ['2026-12-10', '2027-01-10'])
      db.insert('delivery', { customer_id, product_id: 4, date, shift: 'morning', quantity: 2, rate: 52.5 });
  // Payments settle the oldest invoice first. The 210 of customer 1 cover both invoices. The 55 of
  // customer 2 leave 50 open in December, so January asks for 50 + 105 = 155. Customer 3 owes 105,
  // then 210.
  for (const [customer_id, amount] of [[1, 210] as const, [2, 55] as const])
    db.insert('payment', { customer_id, amount, date: '2027-01-12', mode: 'ca' });
  return { ...service, owner: await signIn() };
}

test('a filter finds the same invoices in the list, the totals and the selection', async () => {
  const { db, owner, signIn } = await threeBills();
  db.run('DELETE FROM sales_group_customer');
  db.insert('sales_group_customer', { sales_group_id: 1, customer_id: 3, position: 1 });
  const january = 'start_date=2027-01-01&end_date=2027-01-31';
  // `toPay` includes what is still open from earlier invoices, while `total` and `open` count just
  // the found invoices themselves. In January that is 0, 155 and 210 to pay, but 3 x 105 = 315 in
  // total and 105 + 105 = 210 open. An empty `start_date` and a `max_due` of 0 don't filter. 18:30
  // UTC on 30 December is midnight in India, so that filter means 31 December and finds the
  // December invoices.
  const filters: [filter: string, toPay: number[], total: number, open: number][] = [
    [january, [0, 155, 210], 315, 210],
    [`${january}&invoice_status=paid`, [0], 105, 0],
    // One shared day is enough, also in the phone's format.
    ['start_date=2026-12-30T18:30:00.000Z&end_date=2026-12-30T18:30:00.000Z', [0, 50, 105], 315, 155],
    ['invoice_status=partial&start_date=&max_due=0', [50], 105, 50],
    ['invoice_status=unpaid', [155, 210, 105], 315, 315],
    [`${january}&max_due=155`, [0, 155], 210, 105],
    [`${january}&sales_group_id=3`, [], 0, 0],
    [`${january}&sales_group_id=1`, [210], 105, 105],
    ['customer_id=2', [155, 50], 210, 155],
  ];
  const toPay = (data: Record<string, unknown>) => (data.invoices as Invoice[]).map(({ amount_to_pay }) => amount_to_pay);
  for (const [filter, expected, total_amounts, total_remaining_amounts] of filters) {
    // The filter is part of the compared value, so that a failure tells which one it was.
    expect([filter, toPay((await owner('GET', `/api/v2/invoices?${filter}`)).data)]).toEqual([filter, expected]);
    expect(toPay((await owner('GET', `/api/v2/invoices/invoices_for_selection_and_sending?${filter}`)).data)).toEqual(expected);
    expect((await owner('GET', `/api/v2/invoices/invoices_total?${filter}`)).data).toEqual({ total_amounts, total_remaining_amounts });
  }
  expect((await owner('GET', '/api/v2/filters/invoice_filters')).data.max_unpaid).toBe(210);
  // Users who may not see mobile numbers get none here either.
  db.run("UPDATE user SET permissions = '[]' WHERE mobile_no = '9000000011'");
  const person = await signIn('9000000011');
  for (const path of ['', '/invoices_for_selection_and_sending', '/1'])
    expect(JSON.stringify((await person('GET', `/api/v2/invoices${path}`)).data)).not.toMatch(/"mobile_no":"[1-9]/);
  // Another dairy can't read any of them.
  const other = await signIn('9000000002');
  expect(toPay((await other('GET', '/api/v2/invoices?customer_id=2')).data)).toEqual([]);
  // The answer is 404, the same as for an invoice that doesn't exist.
  for (const path of ['', '/text_invoice_message']) expect((await other('GET', `/api/v2/invoices/1${path}`)).status).toBe(404);
});

test("the invoice behind the link in an SMS hides the customer's number, since everybody can see the log", async () => {
  const { db, owner, signIn, request } = await threeBills();
  // Sending needs a balance and an expiry date that is still ahead of the test's clock.
  db.run("UPDATE dairy SET sms_balance = 10, sms_expires_on = '2027-12-31' WHERE id = 1");
  expect((await owner('POST', '/api/v2/web_sms_invoices', { web_sms_invoice: { invoice_ids: [4] } })).data).toEqual({ error: false });
  const person = await signIn('9000000011');
  const { sms_logs } = (await person('GET', '/api/v1/sms_logs?start_date=2027-01-20&end_date=2027-01-20')).data;
  const [link = ''] = /http\S+/.exec((sms_logs as { message: string }[])[0]?.message ?? '') ?? [];
  // With a number, the file would be larger.
  const size = async () => (await (await request(link)).arrayBuffer()).byteLength;
  const before = await size();
  // An error page could also have the same size twice, so this makes sure that a real document
  // came back.
  expect(before).toBeGreaterThan(10_000);
  // Changing the number must leave the file size as it was, which shows that the number isn't
  // printed.
  db.update('customer', 2, { mobile_no: '0000000000' });
  expect(await size()).toBe(before);
});

test('a thermal receipt has at most 32 English letters per line, whatever the names', async () => {
  const { db, owner } = await threeBills();
  // Names in several scripts, some longer than a line, and one with characters that could be read
  // as markup.
  const names = ['श्रीमती लक्ष्मीबाई वेंकटेश्वरन', 'ਹਰਪ੍ਰੀਤ ਗਿੱਲ', 'જીગ્નેશ પટેલ', 'ଶ୍ରୀମତୀ ପ୍ରିୟଙ୍କା', 'முருகன் நாராயணன்', 'లక్ష్మీ', '<b>[R]Ravi</b>'];
  for (const name of names) {
    db.update('customer', 2, { name });
    db.update('product', 4, { product_name: `${name} 500 ml` });
    for (const invoice_type of ['summary', 'detailed']) {
      const { print_data } = (await owner('POST', '/api/v2/invoices/4/for_thermal_print', { invoice_type })).data;
      const lines = String(print_data).split('\n');
      // Collects the offending lines instead of a yes or no, so a failure prints them. A line
      // offends if it is longer than 32, has a character outside printable ASCII or contains a
      // bracket from the markup.
      expect(lines.filter((line) => !/^[ -~]{0,32}$/.test(line) || /[<>[\]]/.test(line))).toEqual([]);
      expect(lines).toContain('Amount to Pay          Rs 155.00');
    }
  }
});

test('an invoice includes deliveries entered in advance, and the amounts in its message add up', async () => {
  const { db, owner } = await threeBills();
  db.run('UPDATE product SET gst_percentage = 5 WHERE id = 4');
  // 1.125 x 52.5 is 59.0625, rounded to 59.06. With the 105 of 10 January, this product comes to
  // 164.06.
  db.insert('delivery', { customer_id: 3, product_id: 4, date: '2027-01-28', shift: 'morning', quantity: 1.125, rate: 52.5 });
  // Brought last, though it is the dairy's first product.
  db.insert('delivery', { customer_id: 3, product_id: 1, date: '2027-01-29', shift: 'evening', quantity: 1, rate: 50 });
  const [bill] = billsOf(db, [findInvoice(db, 6) as Invoice]);
  const paper = JSON.stringify(invoicePaper(invoiceHead(db, 1), bill as Bill, 'detailed', '2027-01-20').content);
  expect(paper).toContain('28 Jan');
  // Quantities also have three decimals in the layout with one row per day.
  expect(paper).toContain('"1.125"');

  const { message } = (await owner('GET', '/api/v2/invoices/6/text_invoice_message')).data;
  const amounts = Array.from(String(message).matchAll(/Rs\. ([\d.]+)$/gm), ([, amount]) => Number(amount));
  // The first product comes first although it was delivered last. Then 50 + 164.06 for this month
  // and 105 from December make 319.06. GST adds nothing, as the rates already contain it.
  expect(amounts).toEqual([50, 164.06, 105, 319.06]);
  // Any other character would turn it into several SMS.
  expect(message).toMatch(/^[\n -~]+$/);

  // Like the screen and the PDF file, the message also tells an advance.
  db.insert('payment', { customer_id: 3, amount: 400, date: '2027-01-20', mode: 'ca' });
  // 400 paid against 319.06 leaves 80.94 as an advance, and the amount to pay stops at 0 instead
  // of going negative.
  expect((await owner('GET', '/api/v2/invoices/6/text_invoice_message')).data.message).toMatch(/to Pay: Rs\. 0\nAdvance: Rs\. 80\.94\n/);
});

test('half a paisa of GST is rounded up', async () => {
  const { db, owner } = await threeBills();
  // The new percentage applies to the line inserted after it. At 12 percent, the earlier line of
  // 105 would contain 11.25 of GST and not 5.
  db.run('UPDATE product SET gst_percentage = 12 WHERE id = 4');
  // This line contains 6.495 of GST, the other one 5.
  db.insert('delivery', { customer_id: 3, product_id: 4, date: '2027-01-28', shift: 'morning', quantity: 1, rate: 60.62 });
  // 60.62 x 12 / 112 is 6.495, which becomes 6.50 and makes 11.50 with the other 5. The rest is
  // 165.62 - 11.50 = 154.12.
  expect((await owner('GET', '/api/v2/invoices/6')).data.invoice).toMatchObject({ total_gst_amount: 11.5, sub_total_without_gst: 154.12 });
});

test.each<[setting: Record<string, unknown>, text: string, isOn: boolean]>([
  [{}, 'Nandini Vihar Dairy', true],
  [{ show_dairy_name: false }, 'Nandini Vihar Dairy', false],
  [{}, 'Ramesh Pawar', true],
  [{ show_name: false }, 'Ramesh Pawar', false],
  [{ show_mobile_no: false }, '9000000001', false],
  [{ gstin: '27ABCDE1234F1Z5' }, 'GSTIN 27ABCDE1234F1Z5', true],
  [{ delivery_report_invoice_message: 'Thank you' }, 'Thank you', true],
  [{ neft_ac_number: '30123456789' }, '30123456789', true],
  [{ qr_code: 'upi://pay?pa=a@b' }, 'data:image/png', true],
  // A day without a delivery, and one that is still to come.
  [{}, '09 Jan', true],
  [{ show_leave_date_in_invoice: false }, '09 Jan', false],
  [{}, '21 Jan', false],
  // Only the layout with products in rows shows the rate.
  [{ detail_invoice_format: 'pc1' }, '"Evening"},{"text":"Rate"', true],
])('with %j the invoice shows %j: %s', async (invoice_settings, wanted, isOn) => {
  const { db, owner } = await threeBills();
  expect((await owner('PUT', '/api/v1/invoice_settings', { invoice_settings })).data).toEqual({ error: false });
  const [bill] = billsOf(db, [findInvoice(db, 4) as Invoice]);
  const { content } = invoicePaper(invoiceHead(db, 1), bill as Bill, 'detailed', '2027-01-20');
  // Keeps just the keys that carry text or structure, plus array indexes and the empty key of the
  // root. Without styles in between, neighbouring cells stand side by side in the JSON, which the
  // row about "Rate" needs.
  const paper = JSON.stringify(content, (key, value) => (/^(text|stack|columns|table|body|image|\d*)$/.test(key) ? value : undefined));
  expect(paper.includes(wanted)).toBe(isOn);
});

test('text that does not fit into a QR code is refused, and so is a request over 10 MB', async () => {
  const owner = await start().signIn();
  // Both codes pass the limit of 1000 characters and fail later, when the picture is made: the
  // second has 900 characters but 2700 bytes.
  const refused = { error: true, message: ['This text cannot be a QR code'] };
  // Half an emoji, and too many letters of three bytes.
  for (const qr_code of ['upi://pay?pn=\ud83d', 'दूध'.repeat(300)])
    expect((await owner('PUT', '/api/v1/invoice_settings', { invoice_settings: { qr_code } })).data).toEqual(refused);
  const { status, data } = await owner('PUT', '/api/v1/invoice_settings', { invoice_settings: { qr_code: 'a'.repeat(11e6) } });
  expect([status, data]).toEqual([422, { errors: ['The request is larger than 10 MB'] }]);
});

test('users can only close their own account, with the code sent to their phone', async () => {
  const { signIn, lastCode, call } = start();
  const [owner, person] = [await signIn(), await signIn('9000000011')];
  const path = '/api/v1/users/close_user_account';
  // With `otp_step` false the request just asks for a code. The account is closed by the second
  // call, and a wrong code in between must leave it open.
  expect((await person('POST', path, { otp_step: false })).data).toEqual({ success: true });
  expect((await person('POST', path, { otp_step: true, otp: '00000' })).data.success).toBe(false);
  expect((await person('POST', path, { otp_step: true, otp: lastCode() })).data).toEqual({ success: true });
  // Closing also ends the session of that user at once, while the owner stays signed in.
  expect([(await person('GET', '/api/v2/invoices')).status, (await owner('GET', '/api/v2/invoices')).status]).toEqual([401, 200]);
  expect((await call('POST', '/api/v1/auth/sign_in', { mobile_no: '9000000011', password: 'dairy-demo' })).headers.get('uid')).toBeNull();
});
