/*
 * Drives the dues list from the Sales Report menu: generating it, waiting for it, searching it,
 * and following one due to a reminder or a payment. The tests act on the page but also reach into
 * the service, where they make requests fail and move the creation time in the due_list table
 * back. Expected names and amounts come from the stored report, so they follow the data. Both
 * tests begin with openDues, which needs a signed-in user for whom no report exists yet.
 */
import type { Page } from '@playwright/test';
import { dayFrom } from './days.ts';
import { back, closeMessage, expect, lastInPhoneLog, test } from './service.ts';

const calls = '/api/v1/due_list_reports';

async function openDues(page: Page) {
  await page.getByRole('button', { name: 'Sales Report' }).click();
  await page.getByRole('button', { name: 'Dues List' }).click();
  await expect(page.getByText('The report is not generated')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Dues List ( ₹ 0.00 )' })).toBeVisible();
}

test('the dues list is generated, can be searched, and leads to a reminder', async ({ page, service, signIn }) => {
  await signIn('9000000002');
  await openDues(page);
  const generate = page.getByRole('button', { name: 'Generate Report' });
  // The refusal comes with status 200, so only the body tells that it failed. Both errors must
  // appear in one message, joined by a comma.
  service.fail(calls, { status: 200, body: { success: false, errors: ['Try tomorrow', 'Sorry'] } });
  await generate.click();
  await closeMessage(page, 'Try tomorrow, Sorry');
  // Without a response to give, the call ends the failure set for this path, and the next click
  // gets through.
  service.fail(calls);
  // The clock must be replaced before the click, so that the timers started while waiting can be
  // run forward with runFor.
  await page.clock.install();
  await generate.click();
  const waiting = page.getByRole('progressbar', { name: /^We are preparing/ });
  await expect(waiting).toBeVisible();

  // The report is not ready yet when the app asks again.
  let asked = 0;
  page.on('request', (request) => {
    if (request.method() === 'GET' && request.url().includes(calls)) asked++;
  });
  // These 10.5 seconds of page time hold exactly one more request.
  await page.clock.runFor(10_500);
  await expect.poll(() => asked).toBe(1);
  await expect(waiting).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Dues List', exact: true })).toBeVisible();
  // A request without a response ends the waiting.
  service.fail(calls, { breakOff: true });
  // A request counts as soon as it is sent, so the one that breaks off here raises the count to 2.
  await page.clock.runFor(10_500);
  await expect(waiting).toBeHidden();
  service.fail(calls);
  // 04:00 UTC is 09:30 in India, which is 5 hours 30 minutes ahead. That is the time expected in
  // the text below.
  service.db.run("UPDATE due_list SET created_at = '2020-01-01T04:00:00Z'");
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Report generated at 01 Jan, 2020, 09:30 AM')).toBeVisible();
  await page.clock.runFor(30_000);
  // One request while waiting, one broken off and one for "Try again" make 3. The 30 seconds
  // before this line would reveal an app that keeps asking after the report has arrived.
  expect(asked).toBe(3);

  const [list] = service.db.all<{ data: string }>('SELECT data FROM due_list');
  const dues = JSON.parse(list?.data ?? '[]') as { name: string; mobile_no: string; due: number }[];
  // Dues of 120 and 80.5, for example, give "200.50".
  const total = dues.reduce((sum, { due }) => sum + due, 0).toFixed(2);
  await expect(page.getByRole('heading', { name: `Dues List ( ₹ ${total} )` })).toBeVisible();
  const [first, second] = dues;
  // The search also accepts a mobile number, and the spaces around it must not matter.
  await page.getByPlaceholder('Search by Name').fill(` ${second?.mobile_no} `);
  await page.clock.runFor(400);
  const cards = page.getByRole('button').filter({ hasText: '₹' });
  await expect(cards).toHaveCount(1);
  // Capital letters show that the search ignores case.
  await page.getByPlaceholder('Search by Name').fill(first?.name.toUpperCase() ?? '');
  await page.clock.runFor(400);
  await cards.first().click();

  const options = page.getByRole('dialog', { name: first?.name });
  await page.clock.runFor(1000);
  await options.getByRole('button', { name: 'Notify By SMS' }).click();
  // The text in the link is percent-encoded, so it is decoded before it is compared.
  const message = async () => decodeURIComponent(String(await lastInPhoneLog(page, 'open')));
  await expect.poll(message).toContain(`sms:+91${first?.mobile_no}?body=Dear ${first?.name}, Rs. ${first?.due} is due`);
});

test('a due leads to the month of the last delivery and back, and the list can be downloaded', async ({ page, service, signIn }) => {
  await signIn('9000000002');
  await openDues(page);
  await page.getByRole('button', { name: 'Generate Report' }).click();
  await expect(page.getByRole('progressbar', { name: /^We are preparing/ })).toBeVisible();
  service.db.run("UPDATE due_list SET created_at = '2020-01-01T00:00:00Z'");
  await page.getByRole('combobox', { name: 'To Date' }).click();
  const dialog = page.getByRole('dialog', { name: 'To Date' });
  await dialog.getByRole('radio').first().click();
  await expect(page.getByText('The report is not generated')).toBeVisible();
  await page.getByRole('combobox', { name: 'To Date' }).click();
  // A negative index counts from the end, so this is the last date but one. Going back to it
  // brings up the report generated above, without running through the waiting time.
  await dialog.getByRole('radio').nth(-2).click();
  await page.getByRole('button').filter({ hasText: '₹' }).first().click();
  await page.getByRole('button', { name: 'Summary Report' }).click();
  const [list] = service.db.all<{ data: string }>('SELECT data FROM due_list');
  const [first] = JSON.parse(list?.data ?? '[]') as { name: string; due: number }[];
  await expect(page.getByRole('button', { name: `Invoice: ${first?.name}` })).toBeVisible();
  // The summary starts on the first day of a month.
  await expect(page.getByRole('combobox', { name: 'From Date' })).toContainText('01 ');
  await expect(page.getByText('Total Due').locator('..')).toContainText(`₹ ${first?.due.toFixed(2)}`);

  // The report itself doesn't change, but customers get no reminder for what they have paid since.
  await page.getByRole('button', { name: `Receive Cash: ${first?.name}` }).click();
  await page.getByRole('button', { name: 'Receive Payment', exact: true }).click();
  await expect(page.getByText('Received Rs.')).toBeVisible();
  await back(page);
  const options = page.getByRole('dialog', { name: first?.name });
  await expect(options.getByText('₹ 0', { exact: true })).toBeVisible();
  await expect(options.getByRole('button', { name: 'Notify By SMS' })).toHaveCount(0);
  // If the payment is deleted, the due is back.
  await options.getByRole('button', { name: 'Payments Report' }).click();
  const today = page.getByRole('row').filter({ hasText: dayFrom(0).short });
  // The colon and the end anchor keep other amounts out: a due of 120 matches ": 120", but neither
  // ": 1200" nor ": 5120".
  const payment = today.getByRole('button', { name: new RegExp(`: ${first?.due}$`) });
  await payment.click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('button', { name: 'Yes, Delete' }).click();
  await expect(payment).toHaveCount(0);
  await back(page);
  await expect(options.getByText(`₹ ${first?.due}`, { exact: true })).toBeVisible();
  await expect(options.getByRole('button', { name: 'Notify By SMS' })).toBeVisible();
  await options.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Download' }).last().click();
  await page.getByRole('alert').getByRole('button', { name: 'Download' }).click();
  await expect(page.getByText('due_list_report_file')).toBeVisible();
});
