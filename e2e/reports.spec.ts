/*
 * Takes the owner through the sales, invoice, delivery and requirements reports, and checks the
 * figures on the page against the service's database, the downloaded file or the phone's log. Each
 * test signs in by itself, because some must change data or break a path before the app first
 * loads. A failure set with service.fail() lasts until the same path is passed alone. Several
 * tests hold or break a request on purpose, to see that the app recovers and doesn't show figures
 * that belong to an earlier filter or load.
 */
import type { Locator } from '@playwright/test';
import { back, closeMessage, expect, fileOpenedBy, lastInPhoneLog, test } from './service.ts';

test('the owner can correct and delete a line in the report of the month', async ({ page, service, signIn }) => {
  await signIn();
  await page.getByRole('button', { name: 'Sales Report' }).click();
  await page.getByRole('button', { name: 'Details' }).click();
  // A locator is looked up anew at each use. It means the first row of this customer at that
  // moment, so it still finds the line after the edit.
  const wrong = page.getByRole('row').filter({ hasText: 'Ramesh Kumar Sharma' }).first();
  await expect(wrong).toContainText('Cow Milk');
  const due = () => service.db.get<{ due: number }>('SELECT due FROM balance WHERE customer_id = 1')?.due ?? 0;
  const before = due();

  await wrong.getByRole('button').click();
  await page.getByRole('menuitem', { name: 'Edit' }).click();
  const form = page.getByRole('dialog', { name: 'Edit Delivery Record' });
  // A decimal comma is refused, not read as 1.5 or 15.
  await form.getByLabel('Quantity').fill('1,5');
  await form.getByRole('button', { name: 'Update' }).click();
  await expect(form.getByText('Must be a number')).toBeVisible();
  // 0.25 * 10.1 is 2.525, but the computer holds it slightly below that, and a plain toFixed(2)
  // would give 2.52. The dialog, the row and the balance must agree on 2.53.
  await form.getByLabel('Quantity').fill('0.25');
  await form.getByLabel('Rate').fill('10.1');
  await expect(form.getByText('₹ 2.53/-')).toBeVisible();

  // A refusal keeps the typed values.
  const { id } = service.db.get<{ id: number }>('SELECT id FROM delivery WHERE customer_id = 1 ORDER BY date DESC') ?? { id: 0 };
  const path = `/api/v1/buyer_customer_orders/update_order_product/${id}`;
  service.fail(path, { status: 200, body: { error: true, message: ['The month is closed', 'Ask the owner'] } });
  await form.getByRole('button', { name: 'Update' }).click();
  await closeMessage(page, 'The month is closed, Ask the owner');
  service.fail(path);
  await form.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('Record updated')).toBeVisible();
  await expect(form).toBeHidden();
  await expect(wrong).toContainText('2.53');
  // The old amount of 56 is taken off the balance and 2.53 is added, so the customer owes 53.47
  // less than before.
  expect(due() - before).toBeCloseTo(2.53 - 56);

  await wrong.getByRole('button').click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('button', { name: 'Yes, Delete' }).click();
  await expect(page.getByText('Record deleted')).toBeVisible();
  // Measured from the start again: once the line is deleted, the whole 56 is gone and nothing of
  // the 2.53 remains.
  expect(due() - before).toBeCloseTo(-56);
  expect(service.db.get('SELECT 1 FROM delivery WHERE id = ?', id)).toBeUndefined();
});

test('a report can be filtered, summed up and downloaded', async ({ page, service, signIn }) => {
  await signIn();
  await page.getByRole('button', { name: 'Sales Report' }).click();
  await page.getByRole('button', { name: 'Details' }).click();
  await page.getByRole('button', { name: /^01 / }).click();
  const sheet = page.getByRole('dialog', { name: 'Filters' });
  await sheet.getByRole('button', { name: 'Date' }).click();
  await page.getByRole('menuitem', { name: 'Last Month' }).click();
  await sheet.getByRole('radio', { name: 'Evening' }).click();
  // Tapping the selected shift again selects both.
  await sheet.getByRole('radio', { name: 'Morning' }).click();
  await sheet.getByRole('radio', { name: 'Morning' }).click();
  await expect(sheet.getByRole('radio', { name: 'Both' })).toBeChecked();
  await sheet.getByRole('combobox', { name: 'Select Delivery Person' }).click();
  await page.getByRole('button', { name: 'Suresh Jadhav' }).click();
  await expect(sheet.getByRole('switch', { name: 'Show Only Delivered By Suresh Jadhav' })).not.toBeChecked();
  await sheet.getByRole('button', { name: 'Apply Filter' }).click();
  await expect(page.getByRole('button', { name: /, Suresh Jadhav$/ })).toContainText('2');

  // Works out last month in the database. 'now' is UTC, so 5 hours 30 minutes are added first;
  // then the start of the month minus one day falls in the month before. At 20:00 UTC on 31 March
  // it is already 1 April locally, and the result is March. Without the shift it would be
  // February.
  const { total } = service.db.get<{ total: number }>(
    `SELECT sum(amount) AS total FROM delivery WHERE delivered_by = 2
     AND strftime('%Y-%m', date) = strftime('%Y-%m', 'now', '+330 minutes', 'start of month', '-1 day')`,
  ) ?? { total: 0 };
  await page.getByRole('button', { name: 'Total Price' }).click();
  const totals = page.getByRole('dialog', { name: 'Sold products details' });
  await expect(totals.getByText(`₹ ${total}`, { exact: true })).toBeVisible();
  await totals.getByRole('button', { name: 'Close' }).click();

  // Puts the page's timers under the test's control, so that the waits below can be skipped. It
  // comes after the filter steps, which run on the normal clock.
  await page.clock.install();
  await page.getByRole('button', { name: 'Download', exact: true }).last().click();
  await page.getByRole('menuitem', { name: 'Download Date Wise(Excel)' }).click();
  await page.clock.runFor(300);
  await page.getByRole('alert').getByRole('button', { name: 'Download' }).click();
  await expect(page.getByLabel('Pending: 1')).toBeVisible();
  // While the file is being made, it can't be opened.
  await expect(page.getByRole('button', { name: /Please wait/ })).toBeDisabled();

  // The screen notices by itself when the file is ready.
  service.db.run("UPDATE download_file SET created_at = '2020-01-01T00:00:00Z'");
  // The file must exist before the page's clock jumps ahead, or the page would look too early and
  // still find it pending. This poll runs in the test and doesn't depend on that clock.
  await expect.poll(() => service.db.get('SELECT 1 FROM download_file WHERE file IS NOT NULL')).toBeTruthy();
  // Fires the timers that fall due within 20 seconds without waiting that long.
  await page.clock.runFor(20_000);
  await expect(page.getByLabel('Completed: 1')).toBeVisible();
  const download = page.getByRole('button', { name: /v2_sales_datewise_detail_report_excel/ });
  expect(await fileOpenedBy(page, () => download.click())).toMatch(/^PK/);
});

test('a report loads its next page even if the user has left it during that load', async ({ page, signIn }) => {
  await signIn();
  const nextPage = /summary_sales_report.*page=2/;
  // A handler that neither continues nor answers leaves the request hanging, so the next page
  // stays in loading until the user has left.
  await page.route(nextPage, () => undefined);
  await page.getByRole('button', { name: 'Sales Report' }).click();
  await page.getByRole('button', { name: 'Summary' }).click();
  const invoices = page.getByRole('button', { name: /^Invoice: / });
  // Listening starts before the scroll that causes the request. Awaiting it below makes sure that
  // the load has begun before the details are opened.
  const more = page.waitForRequest(nextPage);
  // The wheel acts on whatever is under the mouse, so the pointer has to be over the list first.
  await invoices.first().hover();
  await page.mouse.wheel(0, 9000);
  await more;
  // The details of a customer come from the same request, which cancels the one for the next page.
  await invoices.last().click();
  await page.getByRole('button', { name: /^1\. / }).click();
  await expect(page.getByRole('row').nth(1)).toBeVisible();
  // Must be lifted before going back, or the new attempt to load the page would hang as well.
  await page.unroute(nextPage);
  await back(page);
  await back(page);
  // The next page loads by itself.
  await invoices.last().hover();
  // One scroll may come before the list is ready to load more, so scrolling is repeated until the
  // customer from the next page appears. The short timeout keeps each attempt brief.
  await expect(async () => {
    await page.mouse.wheel(0, 9000);
    await expect(page.getByRole('button', { name: 'Invoice: Amitava Sen' })).toBeVisible({ timeout: 300 });
  }).toPass();
});

test('the choices of a filter can be reloaded', async ({ page, service, signIn }) => {
  const choices = '/api/v2/filters/v2sales_report_filters';
  // Set before signing in, so the first request for the choices already fails, whenever the app
  // makes it.
  service.fail(choices, { status: 500 });
  await signIn();
  await page.getByRole('button', { name: 'Sales Report' }).click();
  await page.getByRole('button', { name: 'Summary' }).click();
  await closeMessage(page, '500');
  service.fail(choices);
  // The report opens even without the choices. They are loaded again from within the filter, and
  // the customer picked there must leave a single invoice.
  await page.getByRole('button', { name: /^01 / }).click();
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByRole('combobox', { name: 'Select Customer' }).click();
  await page.getByRole('button', { name: 'Sanjay Patil', exact: true }).click();
  await page.getByRole('button', { name: 'Apply Filter' }).click();
  await expect(page.getByRole('button', { name: /^Invoice: / })).toHaveCount(1);
});

test('if a total fails to load, the app says so and does not show an old one', async ({ page, service, signIn }) => {
  await signIn();
  // Takes one total through failure and recovery. The path is broken before the total is opened,
  // the figure must stay hidden while the message shows, and after the retry it must appear. The
  // window is closed at the end so that the caller can go on.
  const tryAgain = async (path: string, open: () => Promise<void>, figure: Locator) => {
    service.fail(path, { status: 500, body: {} });
    await open();
    await expect(page.getByText('This could not be loaded.')).toBeVisible();
    await expect(figure).toBeHidden();
    service.fail(path);
    await page.getByRole('alert').getByRole('button').click();
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect(figure).toBeVisible();
    await page.getByRole('button', { name: 'Close' }).last().click();
  };
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();

  await press('Sales Report');
  await press('Details');
  // Opened once while the service works, so that the app has an old total it could wrongly show
  // when the same request fails below.
  await press('Total Price');
  const sold = page.getByRole('dialog', { name: 'Sold products details' });
  await sold.getByRole('button', { name: 'Close' }).click();
  const totals = '/api/v2/buyer_customer_orders/order_detail_total_and_summarize_product';
  await tryAgain(totals, () => press('Total Price'), sold.getByText(/^₹/).first());
  await back(page);
  await back(page);
  await page.getByRole('button', { name: /^Invoice/ }).click();
  await tryAgain('/api/v2/invoices/invoices_total', () => press('Total'), page.getByText('Total Remaining Amount'));
  await back(page);
  await page.getByRole('button', { name: /^Sale \/ Delivery/ }).click();
  await press('CONTINUE');
  // This report is reached through a menu, so opening it takes two presses, passed to tryAgain as
  // one step.
  const openReport = async () => {
    await press('More');
    await press('View Report');
  };
  await tryAgain('/api/v1/buyer_customer_orders/delivered_products_sum', openReport, page.getByRole('row').first());
});

test('the products that a round needs can be viewed, printed and shared', async ({ page, service, signIn }) => {
  // Another delivery person with one customer, who gets 1.5 litres every evening.
  const { db } = service;
  const kiran = db.insert('user', { dairy_id: 1, role: 'delivery_boy', name: 'kiran more', mobile_no: '9000000099', password: 'x' });
  // The earlier assignment goes first, so that the new person is the only one to deliver to this
  // customer. All this happens before the sign-in, so the app loads it from the start.
  db.run('DELETE FROM customer_delivery_person WHERE customer_id = 1');
  db.insert('customer_delivery_person', { customer_id: 1, user_id: kiran });
  db.run("UPDATE schedule SET shift = 'evening', quantity = 1.5 WHERE customer_id = 1");

  await signIn();
  await page.getByRole('button', { name: 'Sales Requirements' }).click();
  await expect(page.getByText('Cow Milk', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: /, Morning$/ }).click();
  await page.getByRole('radio', { name: 'Evening' }).click();
  // The filter was not applied, so the figures and the title are still those of the morning.
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('heading', { name: /, Morning$/ })).toBeVisible();
  // Evening isn't chosen again here: the sheet still has it selected from before, and applying the
  // filter is what makes it count.
  await page.getByRole('button', { name: /, Morning$/ }).click();
  await page.getByRole('button', { name: 'Apply Filter' }).click();
  await expect(page.getByRole('heading', { name: /, Evening$/ })).toBeVisible();

  await page.getByRole('button', { name: 'kiran more' }).click();
  // Only the needs of this person's one customer may be left: 1.5 litres of cow milk and no
  // buffalo milk.
  await expect(page.getByText('1.5 L')).toBeVisible();
  await expect(page.getByText('Buffalo Milk')).toHaveCount(0);
  // The other delivery persons can still be selected.
  await expect(page.getByRole('button', { name: 'Suresh Jadhav' })).toBeVisible();

  await page.getByRole('button', { name: 'Download' }).last().click();
  const sheet = page.getByRole('dialog', { name: "kiran more's Download Choice" });
  await sheet.getByRole('button', { name: 'Thermal Printer (58MM)' }).click();
  // The phone is not paired with a printer yet.
  await page.getByRole('dialog', { name: 'Choose a Device' }).getByRole('button', { name: 'Thermal printer' }).click();
  await expect(page.getByText('Print is done.')).toBeVisible();
  await sheet.getByRole('button', { name: 'Share' }).click();
  // Sharing may finish some time after the tap, so the log is polled. The print below needs a
  // single look, since its message has already been seen.
  await expect.poll(() => lastInPhoneLog(page, 'share')).toMatchObject({ text: 'Report', fileName: 'Pre-Deliver-Report.pdf' });
  // The pattern allows any number of spaces between the name and the quantity, so it doesn't
  // depend on the width of the receipt.
  expect(await lastInPhoneLog(page, 'printed')).toMatchObject({ text: expect.stringMatching(/Cow Milk +1\.5 liter\n/) });

  // One tap shows all delivery persons again.
  await sheet.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'All Products Sales Forecast' }).click();
  // The shift has to follow the year directly. With a delivery person selected, the name would
  // stand between them, as in "kiran more, Evening". The shift itself stays as it was applied.
  await expect(page.getByRole('heading', { name: /2\d{3}, Evening$/ })).toBeVisible();
  await expect(page.getByText('Buffalo Milk')).toBeVisible();

  // This delivery person needs no products in the morning.
  await page.getByRole('button', { name: 'kiran more' }).click();
  await expect(page.getByText('1.5 L')).toBeVisible();
  await page.getByRole('button', { name: /kiran more, Evening$/ }).click();
  await page.getByRole('radio', { name: 'Morning' }).click();
  await page.getByRole('button', { name: 'Apply Filter' }).click();
  // Even with nothing to deliver, the person stays selectable. The exact name tells this button
  // from the one for the filter, which has the name and the shift in it.
  await expect(page.getByRole('button', { name: 'kiran more', exact: true })).toBeVisible();
  await expect(page.getByText('Record Not Found')).toBeVisible();
});

test('the products for a round load by themselves after a failure, and never show for another round', async ({ page, service, signIn }) => {
  const needed = '/api/v1/buyer_customer_orders/sales_requirements';
  await signIn();
  service.fail(needed, { status: 500 });
  await page.getByRole('button', { name: 'Sales Requirements' }).click();
  await expect(page.getByText('This could not be loaded.')).toBeVisible();
  // No button is pressed after this, so the product can only appear if the app asks again by
  // itself.
  service.fail(needed);
  const product = page.getByText('Cow Milk', { exact: true });
  await expect(product).toBeVisible();

  // Holding the answer keeps the app between two rounds long enough to look at it. The heading
  // already names the new person, so products of the previous round must not be shown under it.
  service.fail(needed, { held: true });
  await page.getByRole('button', { name: 'Suresh Jadhav' }).click();
  await expect(page.getByRole('heading', { name: /, Suresh Jadhav, Morning$/ })).toBeVisible();
  await expect(product).toHaveCount(0);
  service.fail(needed);
  await expect(product).toBeVisible();
});
