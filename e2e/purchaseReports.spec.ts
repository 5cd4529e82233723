/*
 * Tests the report of purchases from sellers: filtering, correcting and deleting purchases,
 * paying, loading further pages, and sending the report to files, a printer or a chat. Each test
 * opens the report through `openReport`, and data that a test adds or changes for its first view
 * has to be in the database before that call. Expected totals and rates are computed from the same
 * database by SQL, so they follow the seeded data. Failed or slow requests are staged with
 * `page.route`, refusals by the service with `service.fail`.
 */
import type { Locator, Page } from '@playwright/test';
import type { Service } from '../service/service.ts';
import { dayFrom } from './days.ts';
import { back, closeMessage, expect, fileOpenedBy, lastInPhoneLog, test } from './service.ts';

/** Opens the report of purchases on the buying side. */
async function openReport(page: Page, signIn: () => Promise<void>) {
  // An init script takes effect on the page loads that follow it, so it has to be registered
  // before `signIn`. The setup has one bonded printer and WhatsApp but not WhatsApp Business,
  // which the test of printing and sending relies on.
  await page.addInitScript(() => {
    window.phoneSetup = { bonded: [{ id: '00:11', name: 'Printer' }], installed: ['com.whatsapp'] };
  });
  await signIn();
  await page.getByRole('button', { name: /^Milk Collection/ }).click();
  await page.getByRole('button', { name: /^Purchase Details/ }).click();
  await expect(page.getByText('(1) Bhau Gaikwad')).toBeVisible();
}

/** The SQL for all purchases of the dairy in the last month. */
const boughtLastMonth = `FROM purchase_record WHERE dairy_id = 1
  AND strftime('%Y-%m', date) = strftime('%Y-%m', 'now', '+330 minutes', 'start of month', '-1 day')`;

test('one filter applies to sellers and single purchases, and the totals match the database', async ({ page, service, signIn }) => {
  await openReport(page, signIn);
  const today = dayFrom(0).long;
  // The bar is found by its own label, which starts out with today as both ends of the range. Once
  // the filter is applied the label changes and this locator no longer matches, so a new one is
  // used there.
  const bar = page.getByRole('button', { name: `${today}, ${today}` });
  await expect(bar).toContainText('2');

  await bar.click();
  const sheet = page.getByRole('dialog', { name: 'Filters' });
  await sheet.getByRole('button', { name: 'Date' }).click();
  await page.getByRole('menuitem', { name: 'Last Month' }).click();
  await sheet.getByRole('combobox', { name: 'Filter by' }).click();
  await page.getByRole('button', { name: 'Buffalo Milk' }).click();
  await sheet.getByRole('combobox', { name: 'Select Seller Name' }).click();
  // Inactive sellers are not in the list.
  await expect(page.getByRole('button', { name: 'Tukaram Bhoir' })).toHaveCount(0);
  await page.getByRole('button', { name: 'None' }).click();
  await expect(sheet.getByRole('combobox', { name: 'Select Seller Name' })).toContainText('None');
  await sheet.getByRole('button', { name: 'Apply Filter' }).click();
  await expect(page.getByRole('button', { name: /, Buffalo Milk$/ })).toContainText('3');

  // The month is taken from a clock 330 minutes ahead of UTC. At 19:00 UTC on 31 March it is 00:30
  // on 1 April there; the start of that month less one day is 31 March, so March counts as last
  // month. `printf` fixes the decimals as the page shows them: two for the amount, one for the
  // quantity.
  const sum = service.db.get<{ amount: string; quantity: string }>(
    `SELECT printf('%.2f', sum(amount)) AS amount, printf('%.1f', sum(quantity)) AS quantity
     ${boughtLastMonth} AND product_name = 'Buffalo Milk'`,
  );
  // The amount is part of the name by which the button is found, so finding it already checks the
  // sum.
  const total = page.getByRole('button', { name: `Total: ₹ ${sum?.amount}` });
  await expect(total).toContainText(`Qty: ${sum?.quantity}`);
  await expect(page.getByRole('tabpanel').getByText('Cow Milk')).toHaveCount(0);

  await total.click();
  await page.getByRole('button', { name: 'Quantity Detail' }).click();
  // This dialog shows the quantity without a trailing zero, so "12.0" has to become 12 before the
  // comparison.
  await expect(page.getByRole('dialog', { name: 'Quantity Detail' })).toContainText(`Buffalo Milk : ${Number(sum?.quantity)} L`);
  await back(page);

  // The filter is not set again here. The same total on this tab shows that both tabs share it.
  await page.getByRole('tab', { name: 'Details' }).click();
  const details = page.getByRole('tabpanel');
  await expect(details.getByText('Product: Buffalo Milk').first()).toBeVisible();
  await expect(details.getByRole('button', { name: `Total: ₹ ${sum?.amount}` })).toBeVisible();
});

test('a wrong purchase can be corrected with the current rate charts, or deleted', async ({ page, service, signIn }) => {
  await openReport(page, signIn);
  await page.getByRole('tab', { name: 'Details' }).click();
  const menu = page.getByRole('button', { name: 'More: Bhau Gaikwad' });
  await menu.click();
  await page.getByRole('button', { name: 'Edit' }).click();
  const form = page.getByRole('dialog', { name: 'Edit Delivery Record' });
  // The rate is looked up by fat and SNF, so emptying the fat empties the rate too. That is why
  // "Required" is expected twice below.
  await form.getByLabel('FAT(%)').fill('');
  await expect(form.getByLabel('Rate')).toHaveValue('');
  await form.getByRole('button', { name: 'Update' }).click();
  await expect(form.getByText('Required')).toHaveCount(2);
  await closeMessage(page, 'Please fix marked red error field');

  await form.getByLabel('FAT(%)').fill('5');
  await form.getByLabel('SNF(%)').fill('9');
  // `json_each` turns the chart into one row per entry, and fat and SNF are compared as text,
  // hence '5.0' and not 5. The animal selects the column `cow_chart` or `buffalo_chart`; a column
  // name cannot be a bound parameter, so it is put into the SQL itself.
  const rateOf = (animal: string) =>
    service.db.get<{ rate: string }>(
      `SELECT value ->> 'rate' AS rate FROM milk_rate, json_each(${animal}_chart) WHERE milk_rate.id = 1 AND value ->> 'fat' = '5.0' AND value ->> 'snf' = '9.0'`,
    )?.rate ?? '';
  await expect(form.getByLabel('Rate')).toHaveValue(rateOf('cow'));
  // Fat and SNF stay at 5 and 9, so the new rate comes from the change of chart alone.
  await form.getByRole('radio', { name: 'Buffalo SNF Chart' }).click();
  await expect(form.getByLabel('Rate')).toHaveValue(rateOf('buffalo'));
  await form.getByLabel('Quantity').fill('2.5');
  // With a rate of 40.30, for example, this gives 2.5 × 40.30 = 100.75. The same text is later
  // compared with the form, the list and the database.
  const amount = (2.5 * Number(rateOf('buffalo'))).toFixed(2);
  await expect(form.getByText(`₹ ${amount}/-`)).toBeVisible();

  // A refusal keeps the typed values.
  const purchase = service.db.get<{ id: number }>('SELECT max(id) AS id FROM milk_purchase WHERE seller_id = 1');
  // The path holds the id of the purchase, so the refusal is limited to this one record.
  const path = `/api/v1/milk_collection/seller_customers/1/milk_collections/${purchase?.id}`;
  // Here the reasons are in `message`, not in `errors` as for products, and the status is again
  // 200.
  service.fail(path, { status: 200, body: { error: true, message: ['This bill is closed'] } });
  await form.getByRole('button', { name: 'Update' }).click();
  await closeMessage(page, 'This bill is closed');
  // Nothing is typed again before the second attempt, so the stored values checked below prove
  // that the form kept them.
  service.fail(path);
  await form.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('Record updated')).toBeVisible();
  await expect(form).toBeHidden();
  await expect(page.getByText(`₹ ${amount} /-`)).toBeVisible();
  // The date has to stay as it was, while the chosen chart is stored as the `milk_type`.
  expect(
    service.db.get("SELECT date, fat, snf, milk_type, printf('%.2f', amount) AS amount FROM milk_purchase WHERE id = ?", purchase?.id),
  ).toEqual({
    date: dayFrom(0).key,
    fat: 5,
    snf: 9,
    milk_type: 'buffalo',
    amount,
  });
  // A function, because the sum is needed twice: after the correction and again after the
  // deletion. It covers today, as the report does by default.
  const total = () =>
    service.db.get<{ sum: string }>(
      "SELECT printf('%.2f', sum(amount)) AS sum FROM purchase_record WHERE dairy_id = 1 AND date = ?",
      dayFrom(0).key,
    )?.sum;
  await expect(page.getByRole('button', { name: `Total: ₹ ${total()}` })).toBeVisible();

  await menu.click();
  await page.getByRole('button', { name: 'Delete' }).click();
  // The question has the date, since sellers bring the same milk every day.
  await expect(page.getByText(`Bhau Gaikwad, Cow Milk\n${dayFrom(0).short}, morning, ₹ ${Number(amount)}`)).toBeVisible();
  await page.getByRole('button', { name: 'Yes, Delete' }).click();
  // The vanished button shows that the deletion is complete, so the database can be checked right
  // after it.
  await expect(menu).toHaveCount(0);
  expect(service.db.get('SELECT 1 FROM milk_purchase WHERE id = ?', purchase?.id)).toBeUndefined();
  await expect(page.getByRole('button', { name: `Total: ₹ ${total()}` })).toBeVisible();
});

test('a purchase with more digits than the form accepts can still be edited', async ({ page, service, signIn }) => {
  const { db } = service;
  const where = 'WHERE seller_id = 2 AND date = ?';
  // The amount fits the other values: 1234.567 × 44.01 = 54333.29 when rounded. The update has to
  // run before the report is opened, so that the page loads these digits.
  db.run(`UPDATE milk_purchase SET quantity = 1234.567, fat = 4.4, rate = 44.01, amount = 54333.29 ${where}`, dayFrom(0).key);
  await openReport(page, signIn);
  await page.getByRole('tab', { name: 'Details' }).click();
  await page.getByRole('button', { name: 'More: Kisan Thorat' }).click();
  await page.getByRole('button', { name: 'Edit' }).click();
  const form = page.getByRole('dialog', { name: 'Edit Delivery Record' });
  // The form shows 44.01 / 4.4 × 100 = 1000.227, rounded to 1000.23. Calculating back from the
  // rounded figure gives 44.01012, and with this quantity an amount of 54333.44, so an unchanged
  // rate must not be derived from it when saving.
  await expect(form.getByLabel('Rate')).toHaveValue('1000.23');
  // Only the note is changed. Quantity, rate and amount have to come out of the update exactly as
  // they were stored.
  await form.getByLabel('Note').fill('Weighed twice');
  await form.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('Record updated')).toBeVisible();
  expect(db.get(`SELECT quantity, rate, note, printf('%.2f', amount) AS amount FROM milk_purchase ${where}`, dayFrom(0).key)).toEqual({
    quantity: 1234.567,
    rate: 44.01,
    note: 'Weighed twice',
    amount: '54333.29',
  });
});

/** Adds more sellers than fit on one page of the report, each with a purchase of today. */
function addNeighbours({ db }: Service) {
  // Codes and positions start at 101, which puts the new sellers behind the existing ones. Those
  // take seven rows, so Neighbour 13 is in row 20 and Neighbour 20 in row 27.
  for (let i = 1; i <= 20; i++) {
    // The rows build on each other: the product of a seller needs the id of the seller, and the
    // purchase needs both ids.
    const seller_id = db.insert('seller', { dairy_id: 1, code: 100 + i, name: `Neighbour ${i}`, position: 100 + i });
    const seller_product_id = db.insert('seller_product', { seller_id, product_id: 1, buy_type: 'fix_rate' });
    // The amount is 5 × 36 = 180, which the payment test expects as the sum that is due.
    const purchase = { shift: 'morning', buy_type: 'fix_rate', quantity: 5, rate: 36, amount: 180 };
    db.insert('milk_purchase', { ...purchase, seller_id, seller_product_id, date: dayFrom(0).key });
  }
}

async function scrollTo(page: Page, row: Locator) {
  // Wheel events go to whatever is under the pointer, so the pointer first has to rest on a row of
  // the list.
  await page
    .getByText(/^\(\d+\) /)
    .first()
    .hover();
  // One turn of the wheel may not be enough, since the list grows as pages load. The short timeout
  // inside ends each look after 300 ms, so that `toPass` soon turns the wheel again. It scrolls
  // down, so the row must not be above the current position.
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    await expect(row).toBeInViewport({ timeout: 300 });
  }).toPass();
}

test('a page that failed to load can be reloaded at the end of the list', async ({ page, service, signIn }) => {
  addNeighbours(service);
  await openReport(page, signIn);
  // The pattern is kept in a variable because `unroute` needs the same one to lift the block.
  const next = /with_pagination.*page=2/;
  await page.route(next, (route) => route.abort('connectionfailed'));
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  await scrollTo(page, tryAgain);
  await closeMessage(page, 'No internet connection');
  await page.unroute(next);
  await tryAgain.click();
  // Row 27 is on the second page, so reaching it proves that the retry loaded that page and
  // continued the numbering.
  await scrollTo(page, page.getByText('(27) Neighbour 20'));
  await expect(tryAgain).toHaveCount(0);
});

test('a payment from the card of a seller shows on it at once, while more sellers load', async ({ page, service, signIn }) => {
  addNeighbours(service);
  await openReport(page, signIn);
  // The request for the second page waits on this promise until `letGo` is called. That keeps the
  // list in its loading state for the whole payment.
  const { promise: paid, resolve: letGo } = Promise.withResolvers<void>();
  await page.route(/with_pagination.*page=2/, async (route) => {
    await paid;
    await route.continue();
  });
  // This is row 20, the last one that can be reached while the second page is held back.
  const last = page.getByRole('button', { name: 'Pay: Neighbour 13', exact: true });
  await scrollTo(page, last);

  await last.click();
  const form = page.getByRole('dialog', { name: 'Pay/Receive Payment' });
  await expect(form.getByText('₹ 180', { exact: true })).toBeVisible();
  await form.getByLabel('Amount').fill('100.25');
  await form.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Payment Done')).toBeVisible();
  // Both amounts have to appear before `letGo`: 100.25 is paid and 180 - 100.25 = 79.75 remains.
  await expect(page.getByText('₹ 100.25', { exact: true })).toBeVisible();
  await expect(page.getByText('₹ 79.75', { exact: true })).toBeVisible();
  // The page requested before the payment now arrives, and its sellers still have to be added to
  // the list.
  letGo();
  await scrollTo(page, page.getByText('Neighbour 20'));
});

test('a payment shows on the card of a seller even if that card fails to reload', async ({ page, signIn }) => {
  await openReport(page, signIn);
  // After a payment, the card is requested again by the id of its seller. With that request
  // aborted, the new amount has to come from the payment itself. The block is set after the report
  // has opened, so the first load is not affected.
  await page.route(/with_pagination.*seller_id=3/, (route) => route.abort('connectionfailed'));
  await page.getByRole('button', { name: 'Pay: Radha Bai', exact: true }).click();
  const form = page.getByRole('dialog', { name: 'Pay/Receive Payment' });
  await form.getByLabel('Amount').fill('1.25');
  await form.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('₹ 1.25', { exact: true })).toBeVisible();
});

test('a card has a line for each product, even if two have the same name', async ({ page, service, signIn }) => {
  const { db } = service;
  // Products whose names end in "Milk" now share one name, so a card that grouped its lines by
  // name would merge them.
  db.run("UPDATE product SET product_name = 'Milk' WHERE dairy_id = 1 AND product_name LIKE '%Milk'");
  // Takes two products that seller 1 does not have yet. The comparison in ORDER BY gives 0 for
  // "Milk" and 1 for other names, so products with the shared name come first.
  const ofOthers = db.all<{ id: number }>(
    `SELECT id FROM product WHERE dairy_id = 1 AND id NOT IN (SELECT product_id FROM seller_product WHERE seller_id = 1) ORDER BY product_name <> 'Milk' LIMIT 2`,
  );
  const [second, other] = ofOthers.map(({ id }) =>
    db.insert('seller_product', { seller_id: 1, product_id: id, buy_type: 'fix_rate', fix_rate: 40 }),
  );
  const purchase = { seller_id: 1, date: dayFrom(0).key, shift: 'morning', buy_type: 'fix_rate', quantity: 2, rate: 40, amount: 80 };
  // Only the first of the two new products gets a purchase now. The other one is kept for the
  // change further down.
  db.insert('milk_purchase', { ...purchase, seller_product_id: second });
  await openReport(page, signIn);
  const lines = page.getByRole('table').first().getByRole('row');
  // The table has one row besides those of the products, so two products make three rows. Merged
  // by name, there would be two.
  await expect(lines).toHaveCount(3);

  // Before the owner returns, both change to another product.
  await page.getByRole('tab', { name: 'Details' }).click();
  // There is no condition on the date, so all purchases of this seller move to the one product.
  // When the tab is opened again, one product and the extra row remain, and the old lines must be
  // gone.
  db.run('UPDATE milk_purchase SET seller_product_id = ? WHERE seller_id = 1', other);
  await page.getByRole('tab', { name: 'Summary' }).click();
  await expect(lines).toHaveCount(2);
});

test('reports can be downloaded, printed and sent to a chat', async ({ page, signIn }) => {
  await openReport(page, signIn);
  const menu = page.getByRole('dialog', { name: 'Kisan Thorat' });
  // While a sheet is still closing, Playwright would scroll to reach a button, which moves the tabs.
  const closed = () => expect(page.getByRole('dialog')).toHaveCount(0);
  // The `exact` is needed because "WhatsApp" is also part of "WhatsApp Business". Waiting for the
  // menu to close lets the next call open it afresh.
  async function choose(way: string) {
    await page.getByRole('button', { name: 'More: Kisan Thorat' }).click();
    await menu.getByRole('button', { name: way, exact: true }).click();
    await closed();
  }
  await choose('WhatsApp');
  // The entry reaches the log some time after the click, hence the polling. The chat takes the
  // number with its country code but without a plus, while the SMS link further down has one.
  await expect.poll(() => lastInPhoneLog(page, 'whatsapp')).toMatchObject({ app: 'com.whatsapp', number: '919000900002' });
  await choose('WhatsApp Business');
  await closeMessage(page, 'WhatsApp Business App Not Installed');
  await choose('Thermal Printer (54MM)');
  // `[\s\S]*` also crosses line breaks, which a dot would not, so the name and the total may be on
  // different lines of the receipt.
  await expect
    .poll(() => lastInPhoneLog(page, 'printed'))
    .toMatchObject({ text: expect.stringMatching(/Kisan Thorat[\s\S]*Total +\d+\.\d\d/) });

  await page.getByRole('tab', { name: 'Details' }).click();
  await page.getByRole('button', { name: 'More: Radha Bai' }).click();
  await page.getByRole('button', { name: 'Send Receipt' }).click();
  await page.getByRole('button', { name: 'Select' }).click();
  await closed();
  // The text of the message is part of a link and therefore encoded, with %20 for the space in the
  // name.
  await expect.poll(() => lastInPhoneLog(page, 'open')).toMatch(/^sms:\+919000900003\?body=.*Radha%20Bai/);

  // The narrow paper only has room for the purchases of one seller.
  await page.getByRole('tabpanel').getByRole('button', { name: 'Download' }).click();
  const sheet = page.getByRole('dialog', { name: 'Download' });
  // No seller is selected, so this choice is refused and the sheet stays open for the Excel file,
  // which may cover all sellers.
  await sheet.getByRole('button', { name: 'Thermal Printer (54MM)' }).click();
  await closeMessage(page, 'Please select a seller');
  await sheet.getByRole('button', { name: /Excel/ }).click();
  await expect(page.getByText(/Purchase-detail-report-download-on-.*\.xlsx/)).toBeVisible();
  await closeMessage(page, 'File Downloaded');
  // The sheet stays open after a download as well, so it has to be closed before the tabs can be
  // used.
  await sheet.getByRole('button', { name: 'Close' }).click();
  await closed();

  await page.getByRole('tab', { name: 'Single Page Report' }).click();
  const download = page.getByRole('dialog', { name: 'Single Page Report' }).getByRole('button', { name: 'Download' });
  // The click is handed over as a function for the helper to run. A PDF file begins with the
  // signature %PDF, so this checks the content and not just a name.
  expect(await fileOpenedBy(page, () => download.click())).toMatch(/^%PDF/);
});
