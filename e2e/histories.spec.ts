/*
 * Checks the reports on sales, charges and leave against the database: totals, filters, payments,
 * sent bills, downloaded files and the rights of a delivery person. Tests change rows through
 * service.db, act on the page, then compare what it shows with a fresh query. What leaves the app,
 * such as messages, shares and downloads, is read from the phone log. Dates are computed 330
 * minutes ahead of UTC, the time of India, so that they fall on the same day as in the app.
 */
import type { Page } from '@playwright/test';
import { back, closeMessage, expect, fileOpenedBy, lastInPhoneLog, test } from './service.ts';

const owner = '9000000002';
/**
 * The dairy of this owner and the one that signIn opens by default both have a customer with this
 * name. Here it is id 41, there id 1.
 */
const firstCustomer = 'Ramesh Kumar Sharma';
const monthly = '/api/v1/buyer_customer_orders/monthly_order_history';

/** Opens a report of the first customer in the list of customers. */
async function chooseReport(page: Page, name: string) {
  // Needs the list of customers to be open already. Call openReport instead when starting from the
  // dashboard.
  const options = page.getByRole('button', { name: /: options$/ });
  await options.first().click();
  await page.getByRole('button', { name }).click();
}
async function openReport(page: Page, name: string) {
  await page.getByRole('button', { name: 'Customers' }).first().click();
  await chooseReport(page, name);
}
/**
 * Gives the last address the app opened, decoded into readable text. While nothing has been
 * opened, String keeps decodeURIComponent from failing, so a poll can simply try again.
 */
const message = async (page: Page) => decodeURIComponent(String(await lastInPhoneLog(page, 'open')));

test('a bill is sent as a message and as a file, is paid, and shows the same amounts after a reload', async ({ page, service, signIn }) => {
  service.db.run("UPDATE dairy SET sms_header = 'Namaste', sms_footer = 'Sundar Doodh'");
  // Reads the balance anew at each call, so the value before the payment can be compared with the
  // one after it.
  const due = () => service.db.get<{ due: number }>('SELECT due FROM balance WHERE customer_id = 41')?.due ?? 0;
  const before = due();
  await signIn(owner);
  await openReport(page, 'Sales Summary Report');
  await expect(page.getByRole('combobox', { name: 'Select Customer' })).toContainText(firstCustomer);
  await expect(page.getByText(`₹ ${before.toFixed(2)}`)).toBeVisible();
  // innerText puts a line break between the label and the amount. The comparison below removes it,
  // since toHaveText reads the text without one.
  const pastDue = await page.getByText('Past Due').locator('..').innerText();

  const send = async (way: string) => {
    await page.getByRole('button', { name: `Invoice: ${firstCustomer}` }).click();
    await page.getByRole('menuitem', { name: way, exact: true }).click();
  };
  await send('SMS');
  // The footer of the dairy follows the total after an empty line. The header set above must open
  // the message, as the next check shows.
  await expect.poll(() => message(page)).toContain(`Total Due: ₹ ${before}\n\nSundar Doodh`);
  expect(await message(page)).toMatch(/^sms:\+919000200001\?body=Namaste\n\ninvoice details:\n\n Customer: Ramesh/);
  await send('PDF Whatsapp');
  await expect.poll(() => lastInPhoneLog(page, 'whatsapp')).toMatchObject({ app: 'com.whatsapp.w4b', number: '919000200001' });
  expect(await lastInPhoneLog(page, 'download')).toMatchObject({ name: expect.stringMatching(/^monthlyReport-\d+\.pdf$/), to: 'shared' });

  await page.getByRole('button', { name: `Receive Cash: ${firstCustomer}` }).click();
  const form = page.getByRole('dialog', { name: 'Receive Payment' });
  // The form proposes the whole debt, and the test pays only a part of it.
  await expect(form.getByLabel('Amount')).toHaveValue(String(before));
  await form.getByLabel('Amount').fill('200.5');
  await form.getByRole('button', { name: 'Receive Payment' }).click();
  await expect(form).toBeHidden();
  // Checked twice, right after the payment and after a change of the date has reloaded the report.
  // With 1000 due before, both must show 799.50, while the past due stays as it was.
  const figures = async () => {
    await expect(page.getByText('Total Due').locator('..')).toContainText(`₹ ${(before - 200.5).toFixed(2)}`);
    await expect(page.getByText('Past Due').locator('..')).toHaveText(pastDue.replace('\n', ''));
  };
  await figures();
  await page.getByRole('button', { name: 'Date', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Today' }).click();
  await figures();
  expect(due()).toBe(before - 200.5);
});

test('the filter applies at once, can step through the customers, and a failure leads back', async ({ page, service, signIn }) => {
  await signIn(owner);
  await openReport(page, 'Sales Summary Report');
  const customer = page.getByRole('combobox', { name: 'Select Customer' });
  const next = page.getByRole('button', { name: 'Next', exact: true });
  await next.click();
  await expect(customer).toContainText('Sanjay Patil');
  await expect(page.getByRole('button', { name: 'Invoice: Sanjay Patil' })).toBeVisible();

  // Id 80 is the last of this owner's customers, whose ids begin at 41. Stepping on from here must
  // show a message and keep the customer.
  const last = service.db.get<{ name: string }>('SELECT name FROM customer WHERE id = 80')?.name ?? '';
  await customer.click();
  await page.getByRole('dialog').getByPlaceholder('Search...').fill(last);
  await page.getByRole('dialog').getByRole('button', { name: last }).last().click();
  await next.click();
  await expect(page.getByText('Last customer in the list')).toBeVisible();
  await expect(customer).toContainText(last);

  await customer.click();
  await page.getByRole('button', { name: 'All customers' }).click();
  // With all customers selected there is no next one, so the button goes.
  await expect(next).toHaveCount(0);
  await expect(page.getByRole('button', { name: /^Invoice: / }).nth(1)).toBeVisible();
  await page.getByRole('button', { name: 'MORE FILTER' }).click();
  await expect(customer).toHaveCount(0);

  // The new date makes the report load again. When that fails, the app must return to the list of
  // customers and not leave an empty report.
  service.fail(monthly, { status: 500 });
  await page.getByRole('button', { name: 'Date', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Last Month' }).click();
  await expect(page.getByRole('tab', { name: 'Active Customers' })).toBeVisible();

  // While the account of a customer loads, a payment must not go to that of another one.
  service.fail(monthly, { held: true });
  await page.getByRole('button', { name: 'Sanjay Patil: options' }).click();
  await page.getByRole('button', { name: /^Sales Summary Report/ }).click();
  // The name changes at once, but the button for payments must wait until the account is loaded,
  // which happens when the hold is lifted.
  await expect(customer).toContainText('Sanjay Patil');
  await expect(page.getByRole('button', { name: /^Receive Cash: / })).toHaveCount(0);
  service.fail(monthly);
  await expect(page.getByRole('button', { name: 'Receive Cash: Sanjay Patil' })).toBeVisible();
});

test('the selected customers get their bills by SMS, and the selection stays after a refusal', async ({ page, service, signIn }) => {
  await signIn(owner);
  await openReport(page, 'Sales Detail Report');
  await page.getByRole('button', { name: 'Invoice', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Send by Web SMS' }).click();
  const sheet = page.getByRole('dialog', { name: /^Invoice: \d\d \w+, \d+ - / });
  await sheet.getByPlaceholder('Search customer').fill('patil');
  const all = sheet.getByRole('checkbox', { name: /^Select All/ });
  // Select All takes only the customers that match the search, here one. Clearing the search keeps
  // that choice, and the next tick makes it two.
  await all.click();
  await expect(all).toHaveAccessibleName('Select All (1)');
  await sheet.getByPlaceholder('Search customer').fill('');
  await sheet.getByRole('checkbox', { name: `#1 ${firstCustomer}` }).click();
  await sheet.getByRole('button', { name: 'Send Invoice' }).click();
  await closeMessage(page, 'Insufficient SMS balance');
  // Gives the dairy a balance and an expiry date far ahead, without touching the page. The sheet
  // is still open, so the second try uses the same selection.
  service.db.run("UPDATE dairy SET sms_balance = 50, sms_expires_on = '2099-01-01'");
  await expect(all).toHaveAccessibleName('Select All (2)');
  await sheet.getByRole('button', { name: 'Send Invoice' }).click();
  await expect(page.getByText('SMS will be sent soon')).toBeVisible();
  await expect(sheet).toBeHidden();
  // One SMS for each selected customer, and none from the refused first try.
  expect(service.db.all('SELECT 1 FROM sms WHERE dairy_id = 2 AND is_web_sms_invoice')).toHaveLength(2);
});

test('the detail history of a customer can be corrected, summed up and shared', async ({ page, service, signIn }) => {
  await signIn(owner);
  await openReport(page, 'Sales Detail Report');
  const line = page.getByRole('row').filter({ hasText: firstCustomer });
  await line.getByRole('button').click();
  await page.getByRole('menuitem', { name: 'Edit' }).click();
  const form = page.getByRole('dialog', { name: 'Edit Delivery Record' });
  await form.getByLabel('Quantity').fill('2');
  await form.getByLabel('Rate').fill('45.5');
  await form.getByRole('button', { name: 'Update' }).click();
  // 2 × 45.5 = 91. The summary by product must show the same amount after the correction.
  await expect(line).toContainText('91');

  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Sold products details' }).click();
  await expect(page.getByRole('dialog', { name: 'Sold products details' })).toContainText('₹ 91');
  await back(page);
  await page.getByRole('button', { name: 'Invoice', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Other' }).click();
  await expect
    .poll(() => lastInPhoneLog(page, 'share'))
    .toMatchObject({ text: 'Invoice', fileName: expect.stringMatching(/-detail-report\.pdf$/) });

  // A refusal with status 200 must show its messages and not be saved as a file. Lifting it lets
  // the same download go through.
  service.fail('/public/download_order_report', { status: 200, body: { error: true, message: ['Too many', 'Try later'] } });
  await page.getByRole('button', { name: 'Download', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Download (Excel)' }).click();
  await closeMessage(page, 'Too many, Try later');
  service.fail('/public/download_order_report');
  await page.getByRole('button', { name: 'Download', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Download (Excel)' }).click();
  // The file carries the month in India, which can differ from that of the computer running the
  // test. At 20:00 UTC on 31 January, it is already 1 February there.
  const month = new Date().toLocaleString('en', { month: 'long', timeZone: 'Asia/Kolkata' });
  await expect
    .poll(() => lastInPhoneLog(page, 'download'))
    .toMatchObject({ name: expect.stringMatching(new RegExp(`^${firstCustomer}-${month}-detail-report-on-.+\\.xlsx$`)) });

  await back(page);
  // The correction changed the debt, so it is read only now. The list behind the report must show
  // the new amount without being reloaded by hand.
  const due = service.db.get<{ due: number }>('SELECT due FROM balance WHERE customer_id = 41')?.due;
  await expect(page.getByText(`₹ ${due}`, { exact: true })).toBeVisible();
});

test('a payment from the detail history is for its customer, even if the customers load late', async ({ page, service, signIn }) => {
  const customers = '/api/v1/customers/active_customers';
  // The hold starts before signing in, so the list of customers is missing on the whole way to the
  // payment form.
  service.fail(customers, { held: true });
  await signIn(owner);
  await page.getByRole('button', { name: /^Sale \/ Delivery/ }).click();
  await page.getByRole('radio', { name: 'Morning' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: new RegExp(`^${firstCustomer}, .*options$`) }).click();
  await page.getByRole('menuitem', { name: 'Detail Report' }).click();
  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Receive Cash' }).click();
  const form = page.getByRole('dialog', { name: 'Receive Payment' });
  // The amount is entered while the form can't name the customer yet. When the list arrives, it
  // must fill in the name and keep the amount.
  await form.getByLabel('Amount').fill('33');
  service.fail(customers);
  await expect(form).toContainText(firstCustomer);
  await form.getByRole('button', { name: 'Receive Payment' }).click();
  await closeMessage(page, 'Received Rs. 33');
  // The unusual amount picks out this payment. Exactly one row must exist, for the customer whose
  // history was open.
  expect(service.db.all('SELECT customer_id FROM payment WHERE amount = 33')).toEqual([{ customer_id: 41 }]);
});

test('sales by product have the right totals, for one product and day by day', async ({ page, service, signIn }) => {
  await signIn();
  await page.getByRole('button', { name: 'Sales Report' }).click();
  await page.getByRole('button', { name: 'Product Wise' }).click();
  // Adds up this month's deliveries of dairy 1 in the database. The condition narrows the sum, and
  // the default of true leaves it whole. SQLite's total gives 0.0 and not null when no row
  // matches, so toFixed still works.
  const sold = (condition = 'true') =>
    service.db
      .get<{ total: number }>(
        `SELECT total(amount) AS total FROM delivery JOIN customer ON customer.id = customer_id
         WHERE dairy_id = 1 AND strftime('%Y-%m', date) = strftime('%Y-%m', 'now', '+330 minutes') AND ${condition}`,
      )
      ?.total.toFixed(2);
  await expect(page.getByText(`₹ ${sold()}`)).toBeVisible();
  await page.getByRole('combobox', { name: 'Product' }).click();
  await page.getByRole('radio', { name: 'Buffalo Milk (L)' }).click();
  await expect(page.getByText(`₹ ${sold('product_id = 2')}`)).toBeVisible();
  await expect(page.getByText('Cow Milk', { exact: true })).toHaveCount(0);

  await page.getByRole('combobox', { name: 'Select Delivery Person' }).click();
  await page.getByRole('button', { name: 'Suresh Jadhav' }).click();
  await expect(page.getByText(`₹ ${sold('product_id = 2 AND delivered_by = 2')}`)).toBeVisible();
  await page.getByRole('checkbox', { name: 'Detail History' }).click();
  // The expected sum is for the delivery person alone: the choice of a product doesn't apply to
  // the history day by day.
  await expect(page.getByText('Total Price').locator('..')).toContainText(`₹ ${sold('delivered_by = 2')}`);
  // A PDF begins with these characters, so an error page opened in its place would not pass.
  expect(await fileOpenedBy(page, () => page.getByRole('button', { name: 'Download' }).click())).toMatch(/^%PDF/);
});

test('a charge is added to the history of charges and deleted', async ({ page, service, signIn }) => {
  const today = () => service.db.get<{ day: string }>("SELECT date('now', '+330 minutes') AS day")?.day;
  // Written before signing in, so that the report opens with one charge and the total can be seen
  // to grow.
  service.db.insert('delivery_charge', { customer_id: 1, date: today(), amount: 10.1 });
  await signIn();
  await page.getByRole('button', { name: 'Sales Report' }).click();
  await page.getByRole('button', { name: 'Delivery Charges' }).click();
  await expect(page.getByText('Total : ₹ 10.1')).toBeVisible();
  await page.getByRole('button', { name: 'Add More Charge' }).click();
  const form = page.getByRole('dialog', { name: 'Add Delivery Charge' });
  await form.getByRole('combobox', { name: 'Select Customer' }).click();
  await page.getByRole('button', { name: 'Sanjay Patil' }).click();
  await form.getByLabel('Enter Amount').fill('20.2');
  await form.getByRole('radio', { name: 'One time' }).click();
  await form.getByRole('button', { name: 'Save' }).click();
  // In floating point, 10.1 + 20.2 gives 30.299999999999997, so the total has to be rounded to
  // show as 30.3.
  await expect(page.getByText('Total : ₹ 30.3')).toBeVisible();

  await page.getByRole('button', { name: /^Delete: Ramesh Kumar Sharma/ }).click();
  await page.getByRole('button', { name: 'Yes, Delete' }).click();
  await expect(page.getByText('Total : ₹ 20.2')).toBeVisible();
});

test('the leave report shows who was on leave and who was not served', async ({ page, service, signIn }) => {
  const { day } = service.db.get<{ day: string }>("SELECT date('now', '+330 minutes', '-1 day') AS day") ?? { day: '' };
  // Without other leaves, the two customers differ in one thing: both have no delivery yesterday,
  // but only customer 2 has a leave. That is what tells "On Leave" from "Not Delivered".
  service.db.run('DELETE FROM customer_leave');
  service.db.insert('customer_leave', { customer_id: 2, date: day, created_at: day });
  service.db.run('DELETE FROM delivery WHERE customer_id IN (1, 2) AND date = ?', day);
  await signIn();
  await page.getByRole('button', { name: 'Sales Report' }).click();
  await page.getByRole('button', { name: 'Leave Report' }).click();
  await page.getByRole('button', { name: 'Date', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Yesterday' }).click();
  // Climbs two levels from the name to the element that also holds the status.
  const row = (name: string) => page.getByText(name).locator('../..');
  await expect(row('1. Ramesh Kumar Sharma')).toContainText('Not Delivered');
  await expect(row('2. Sanjay Patil')).toContainText('On Leave');

  // Weeks of leave take several pages.
  service.db.run('DELETE FROM delivery WHERE customer_id = 2');
  // The numbers 0 to 24 are added to the first day of last month, which gives leaves from the 1st
  // to the 25th. OR IGNORE passes over a day that already has one, as yesterday may fall in last
  // month.
  service.db.run(
    `INSERT OR IGNORE INTO customer_leave (customer_id, date, created_at)
     SELECT 2, date('now', '+330 minutes', 'start of month', '-1 month', value || ' days'), '' FROM json_each(?)`,
    JSON.stringify([...Array(25).keys()]),
  );
  await page.getByRole('combobox', { name: 'Select Customer' }).click();
  await page.getByRole('button', { name: 'Sanjay Patil' }).click();
  await page.getByRole('button', { name: 'Date', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Last Month' }).click();
  await page.getByText(/^01 \w{3}$/).hover();
  // Further days load while scrolling, so the wheel is turned until the 25th appears. The short
  // timeout keeps the turns close together.
  await expect(async () => {
    await page.mouse.wheel(0, 1000);
    await expect(page.getByText(/^25 \w{3}$/)).toBeVisible({ timeout: 300 });
  }).toPass();
});

test('a delivery person only sees reports that the owner allows, and only of their own customers', async ({ page, service, signIn }) => {
  await signIn('9000000012');
  // Without the right to see a list, there is no "Try again", since it can't help.
  await page.getByRole('button', { name: 'Payments Report' }).click();
  const refusal = page.getByText('Unauthorized access!');
  await expect(refusal).toHaveCount(2);
  await expect(page.getByRole('button', { name: 'Try again' })).toHaveCount(0);
  // The refusal must not cover the tiles of the dashboard.
  await back(page);
  await expect(refusal).toHaveCount(0);
  await openReport(page, 'Sales Summary Report');
  await closeMessage(page, 'Unauthorized access!');
  await expect(page.getByRole('tab', { name: 'Active Customers' })).toBeVisible();
  // The right is granted while the delivery person is signed in. The next attempt must succeed
  // without a new login.
  service.db.run(`UPDATE user SET permissions = '["can_see_delivery_report"]' WHERE mobile_no = '9000000012'`);
  // The refusal led back to the list of customers, so the report is chosen from there directly.
  await chooseReport(page, 'Sales Summary Report');
  await expect(page.getByRole('button', { name: `Invoice: ${firstCustomer}` })).toBeVisible();
  await expect(page.getByRole('combobox', { name: 'Select Delivery Person' })).toHaveCount(0);
  await page.getByRole('button', { name: 'Next', exact: true }).click();
  // The next customer is not one of theirs, so the report must come back empty and not show that
  // customer's sales.
  await expect(page.getByText('Record not found')).toBeVisible();
});

test('the older menu downloads a month on a single page, and keeps its dates', async ({ page, signIn }) => {
  await signIn(owner);
  await page.getByRole('button', { name: 'Sales Report' }).click();
  await page.getByRole('button', { name: 'Single Page Report' }).click();
  const sheet = page.getByRole('dialog', { name: 'Single Page Report' });
  await sheet.getByRole('combobox', { name: 'From Date' }).click();
  const calendar = page.getByRole('dialog', { name: 'From Date' });
  // The exact match keeps 12 or 20 from being chosen.
  await calendar.getByText('2', { exact: true }).first().click();
  await expect(calendar).toBeHidden();
  await back(page);
  await expect(sheet).toBeHidden();
  await page.getByRole('button', { name: 'Single Page Report' }).click();
  // Closing the sheet must not reset the date: the 2nd is still set when it opens again, and the
  // download starts from there.
  await expect(sheet.getByRole('combobox', { name: 'From Date' })).toContainText(/^02 /);
  await sheet.getByRole('button', { name: 'Download (Excel)' }).click();
  await expect
    .poll(() => lastInPhoneLog(page, 'download'))
    .toMatchObject({ name: expect.stringMatching(/^Single-page-report-download-on-.+\.xlsx$/) });
});
