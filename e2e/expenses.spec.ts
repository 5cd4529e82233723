/*
 * Covers expenses from entry to approval, filtering, paging and deletion, together with their
 * categories. Most steps go through the page, while the database is used to add many rows at once
 * and to check what was really stored. Several tests break the connection on purpose, either by
 * failing a path in the service or by intercepting the request in the browser, and then check that
 * nothing is recorded twice or shown wrongly. The tests share small helpers: openExpenses leads to
 * the overview, fillIn prepares an expense without saving it, and row finds an expense by category
 * and amount.
 */
import type { Page } from '@playwright/test';
import { dayFrom, pickDay } from './days.ts';
import { back, button, closeMessage, expect, loseResponse, signIn, test } from './service.ts';

/**
 * The amount goes into the label as JavaScript prints it, so 1234.5 gives "₹ 1234.5" without a
 * trailing zero.
 */
const row = (page: Page, category: string, amount: number) => button(page, `${category}, ₹ ${amount}`);
/** The amount below this title on the overview. */
const figure = async (page: Page, name: 'Income' | 'Expense') =>
  (await page.getByText(name, { exact: true }).locator('..').innerText()).match(/₹ (-?[\d.]+)/)?.[1];

/**
 * Waiting for a Petrol row makes sure that the list has loaded. This relies on the test data
 * having such an expense.
 */
async function openExpenses(page: Page) {
  await button(page, 'Expense Manager').click();
  await expect(button(page, /^Petrol/).first()).toBeVisible();
}

/** Fills in the form. By default it has today's date, the current user, and cash. */
async function fillIn(page: Page, amount: string, category: string) {
  await button(page, 'Add Expenses').click();
  // The default payment mode tells that the form has its details. Filling it in earlier would race
  // with their arrival.
  await expect(page.getByRole('combobox', { name: 'Payment Mode' })).toHaveText(/cash/);
  await page.getByRole('textbox', { name: 'Amount' }).fill(amount);
  await page.getByRole('combobox', { name: 'Category' }).click();
  await button(page, category).click();
}

test('an expense of a delivery person lowers the earnings once the owner approves it', async ({ page, browser, baseURL }) => {
  await signIn(page, '9000000011');
  await openExpenses(page);
  await expect(page.getByText('Expense', { exact: true })).toBeVisible();
  // A delivery person sees what was spent, but not what the business earns.
  await expect(page.getByText('Income', { exact: true })).toHaveCount(0);
  await fillIn(page, '1234.5', 'Repairs');
  await page.getByRole('combobox', { name: 'Expense By' }).click();
  await expect(button(page, 'Suresh Jadhav')).toBeVisible();
  await expect(button(page, 'Ramesh Pawar')).toHaveCount(0);
  await button(page, 'Suresh Jadhav').click();
  await button(page, 'Save').click();
  await closeMessage(page, 'Expense Created');
  await expect(row(page, 'Repairs', 1234.5)).toBeVisible();
  await expect(button(page, /^Approve: /)).toHaveCount(0);

  // A page made directly from the browser has its own cookies and storage, so both users can stay
  // signed in side by side. The test has to close it itself.
  const owner = await browser.newPage({ baseURL });
  await signIn(owner, '9000000001');
  await openExpenses(owner);
  await owner.getByRole('radio', { name: 'MONTHLY' }).click();
  // Until then, the amounts of the week may show.
  await owner.waitForResponse(/income_expense_sum_report/);
  await expect.poll(() => figure(owner, 'Income')).not.toBe('0');
  // The figure has to be read before the approval, because the check below is relative to it.
  const before = Number(await figure(owner, 'Income'));
  await button(owner, /^Approve: /)
    .first()
    .click();
  await button(owner, 'Yes').click();
  await closeMessage(owner, 'Record updated');
  // The figure under "Income" is what remains after approved expenses. If it was 5000, it must
  // become 3765.5. This also proves that the first button belonged to the expense created above.
  const earned = before - 1234.5;
  await expect.poll(() => figure(owner, 'Income')).toBe(String(earned));
  await back(owner);
  await button(owner, /^Earnings/).click();
  await expect(button(owner, /^Earnings/)).toContainText(`₹ ${earned}`);
  await owner.close();

  // The delivery person's screen still shows the expense as pending.
  await row(page, 'Repairs', 1234.5).click();
  await button(page, 'Edit').click();
  await button(page, 'Save').click();
  // The Edit button is still there because the page holds old data, so it is the service that has
  // to refuse the change.
  await closeMessage(page, 'Only a pending expense can be changed');
  await back(page);
  // Opened again after the refusal, the expense shows its new status and can no longer be edited.
  await row(page, 'Repairs', 1234.5).click();
  await expect(page.getByRole('dialog').getByText('Approved')).toBeVisible();
  await expect(button(page, 'Edit')).toHaveCount(0);
});

test('the list shows the total of the filtered expenses, and updates after changes', async ({ page, signIn, service }) => {
  await signIn();
  await openExpenses(page);
  await button(page, 'Show All').click();
  const today = dayFrom(0).long;
  await expect(page.getByText('All Expenses ( ₹ 240 )')).toBeVisible();

  const filter = page.getByRole('dialog', { name: 'Filters' });
  // The filter button is labelled with its current values, at first only the range from today to
  // today.
  await button(page, `${today}-${today}`).click();
  await pickDay(page, 'From Date', dayFrom(0));
  await filter.getByRole('combobox', { name: 'Select Category' }).click();
  await button(page, 'Ice').click();
  await filter.getByRole('radio', { name: 'Cash' }).click();
  await filter.getByRole('radio', { name: 'Pending' }).click();
  // A second click on the chosen status clears it again. The label below therefore ends with
  // "cash", and the count is 3: dates, category and payment mode.
  await filter.getByRole('radio', { name: 'Pending' }).click();
  await filter.getByRole('button', { name: 'Apply Filter' }).click();
  await expect(page.getByText('All Expenses ( ₹ 60 )')).toBeVisible();
  await expect(button(page, `${today}-${today}, Ice, cash`)).toContainText('3');
  await expect(button(page, /^Petrol/)).toHaveCount(0);
  await button(page, 'Download  (Excel)').click();
  await expect(page.getByRole('alert')).toContainText('File download request has been submitted');
  // The highest id belongs to the request just made.
  expect(service.db.get('SELECT req_type FROM download_file ORDER BY id DESC')).toEqual({ req_type: 'expense_report_excel' });

  await row(page, 'Ice', 60).click();
  await button(page, 'Edit').click();
  const amount = page.getByRole('textbox', { name: 'Amount' });
  // The form is reset once the expense has loaded.
  await expect(amount).toHaveValue('60');
  await amount.fill('75.5');
  await page.getByRole('combobox', { name: 'Status' }).click();
  // The expense still counts in the total after it is rejected, because the filter has no status
  // set.
  await button(page, 'Rejected').click();
  await button(page, 'Save').click();
  await expect(page.getByText('All Expenses ( ₹ 75.5 )')).toBeVisible();
  await row(page, 'Ice', 75.5).click();
  await button(page, 'Delete').click();
  await button(page, 'Yes, Delete').click();
  await expect(page.getByText('Record deleted')).toBeVisible();
  // With nothing left to list, the title drops its amount instead of showing zero.
  await expect(page.getByText('Record not found')).toBeVisible();
  await expect(page.getByText('All Expenses', { exact: true })).toBeVisible();

  await button(page, `${today}-${today}, Ice, cash`).click();
  await filter.getByRole('button', { name: 'Reset' }).click();
  await expect(filter.getByRole('radio', { name: 'Cash' })).not.toBeChecked();
  // The full total was 240 and the deleted expense had 60 of it at that time, so 180 remains.
  // Resetting applies at once, while the dialog stays open.
  await expect(page.getByText('All Expenses ( ₹ 180 )')).toBeVisible();
  await expect(filter).toBeVisible();
});

test('a long list shows every expense exactly once, even after some were deleted', async ({ page, signIn, service }) => {
  const date = dayFrom(0).key;
  const expense = { dairy_id: 1, expense_category_id: 1, payment_mode: 'cash', status: 'approved', date };
  // The amount is added as milliseconds, so each expense has its own creation time and a higher
  // amount is newer. The list can then be expected to run from 470 down to 401.
  const created = (amount: number) => new Date(Date.now() + amount).toISOString();
  for (let amount = 401; amount <= 470; amount++) service.db.insert('expense', { ...expense, amount, created_at: created(amount) });
  await signIn();
  await openExpenses(page);
  await button(page, 'Show All').click();
  const remove = async (amount: number) => {
    await row(page, 'Petrol', amount).click();
    await button(page, 'Delete').click();
    await button(page, 'Yes, Delete').click();
    await closeMessage(page, 'Record deleted');
    // The pointer must rest on the list, or the mouse wheel in scrollTo would not scroll it.
    await page.mouse.move(200, 400);
  };
  const seen = new Set<number>();
  // Scrolls down in steps until the amount shows up, and notes every amount passed on the way.
  // Each failed attempt has already turned the wheel, so the next one looks further down.
  const scrollTo = (amount: number) =>
    expect(async () => {
      // All labels are read in one call, so the list can't change between two of them.
      const names = await button(page, /^Petrol, ₹ 4/).evaluateAll((rows) => rows.map((one) => one.ariaLabel ?? ''));
      // A row that was found may have been reused for another expense since.
      const amounts = names.map((name) => Number(name.slice(-3))).filter((one) => one > 400);
      // A set drops repeated values, so a difference in size means that an expense is shown twice.
      expect(new Set(amounts).size).toBe(amounts.length);
      for (const one of amounts) seen.add(one);
      await page.mouse.wheel(0, 200);
      expect(amounts).toContain(amount);
    }).toPass({ timeout: 20_000, intervals: [50] });
  // Deleting the newest expense moves the others up by one in the service. A second page counted
  // from the old positions would then miss one expense, which the final check would notice.
  await remove(470);
  // On the second page.
  await scrollTo(440);
  await remove(440);
  // The list reloads when the user returns. It keeps its position even if a page fails, and loads more rows at the end.
  let isCutOff = true;
  // The delay leaves time in which the list could lose its position. The flag is read for each
  // request, so later pages get through once it is changed, without removing the route.
  await page.route(/expenses\?/, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 500));
    await (isCutOff && route.request().url().includes('page=2') ? route.abort() : route.continue());
  });
  await button(page, 'Add Expenses').click();
  await expect(page.getByRole('combobox', { name: 'Payment Mode' })).toHaveText(/cash/);
  await back(page);
  await expect(page.getByText('No internet connection')).toBeVisible();
  // 439 follows the deleted 440, so it shows that the user is back at the same place.
  await expect(row(page, 'Petrol', 439)).toBeInViewport();
  isCutOff = false;
  await page.mouse.move(200, 400);
  await scrollTo(401);
  // 470 was deleted before the scrolling began, while 440 was seen before it was deleted. That
  // leaves 401 to 469, which are 69 amounts. Sorting them as text works because all have three
  // digits.
  expect([...seen].sort()).toEqual(Array.from({ length: 69 }, (_, index) => 401 + index));
});

test('a category can be added from the expense form, and its expenses move to "Other" when it is deleted', async ({ page, signIn }) => {
  await signIn();
  await openExpenses(page);
  await fillIn(page, '40', 'Add New Category');
  const form = page.getByRole('dialog', { name: 'Add a Category' });
  // One character more than allowed.
  await form.getByRole('textbox', { name: 'Category Name' }).fill('x'.repeat(51));
  await form.getByRole('button', { name: 'Save' }).click();
  await expect(form.getByText('Must be 50 characters or less')).toBeVisible();
  await form.getByRole('textbox', { name: 'Category Name' }).fill('Tea');
  // The first response is lost, and the list of categories fails to load.
  const path = '**/api/v1/expense_categories';
  let tries = 0;
  await page.route(path, async (route) => {
    if (route.request().method() !== 'POST') return route.abort();
    // The request is carried out by the service before its response is dropped, so the category
    // already exists when the user tries again.
    const response = await route.fetch();
    await (++tries === 1 ? route.abort() : route.fulfill({ response }));
  });
  await form.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Please check the list.');
  // Saving again must succeed with the category that exists by now, not end in an error about a
  // duplicate.
  await form.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Expense Category Created')).toBeVisible();
  await expect(form).toBeHidden();

  await button(page, 'Save').click();
  await expect(page.getByText('Required')).toBeVisible();
  await page.getByRole('combobox', { name: 'Category' }).click();
  const last = page.getByRole('dialog').getByRole('button', { name: /^(Tea|Other)$/ });
  // An array demands exactly these entries in this order, so a second "Tea" would fail, and so
  // would one listed after "Other".
  await expect(last).toHaveText([/Tea/, /Other/]);
  // Once the list has loaded, the category still shows only once.
  await page.unroute(path);
  // The app asks for the list again by itself. Only after this response could the loaded category
  // appear beside the one added by hand.
  await page.waitForResponse(path);
  await expect(last).toHaveText([/Tea/, /Other/]);
  await button(page, 'Tea').click();
  await expect(page.getByText('Required')).toBeHidden();
  await button(page, 'Save').click();
  await expect(row(page, 'Tea', 40)).toBeVisible();

  await back(page);
  await button(page, 'Menu').last().click();
  await button(page, 'Expense Category').click();
  await button(page, 'Other').click();
  await button(page, 'Delete').click();
  // "Other" takes in the expenses of deleted categories, so it can't be deleted itself.
  await expect(page.getByText('This category cannot edit or delete.')).toBeVisible();
  await button(page, 'Okay').click();
  await back(page);

  await button(page, 'Tea').click();
  await button(page, 'Edit').click();
  const edit = page.getByRole('dialog', { name: 'Edit Category' });
  await edit.getByRole('textbox', { name: 'Category Name' }).fill('Tea and snacks');
  await edit.getByRole('switch').click();
  await edit.getByRole('button', { name: 'Update' }).click();
  await closeMessage(page, 'Expense Category Update');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, 'Tea and snacks').click();
  // The "Yes" comes from the switch turned on above.
  await expect(page.getByRole('dialog').getByText('Yes')).toBeVisible();
  await button(page, 'Delete').click();
  await button(page, 'Yes, Delete').click();
  await closeMessage(page, 'Record deleted');
  await expect(button(page, 'Tea and snacks')).toHaveCount(0);
  await back(page);
  await openExpenses(page);
  await expect(row(page, 'Other', 40)).toBeVisible();
});

test('an expense without a response is recorded once, a refused one stays in the form, and an approval without a response shows', async ({
  page,
  signIn,
  service,
}) => {
  const path = '/api/v1/expenses';
  await signIn();
  await openExpenses(page);
  await fillIn(page, '77', 'Ice');
  // Here each error gets its own line in the message.
  service.fail(path, { status: 200, body: { success: false, errors: ['The month is closed', 'Ask the office'] } });
  await button(page, 'Save').click();
  await closeMessage(page, 'The month is closed\nAsk the office');
  // A response that confirms nothing.
  service.fail(path, { status: 200, body: { expense: null } });
  await button(page, 'Save').click();
  await closeMessage(page, 'Error create expense');
  service.fail(path);

  await page.route(`**${path}`, loseResponse);
  await button(page, 'Save').click();
  await closeMessage(page, 'Please check the list.');
  await page.unroute(`**${path}`);
  // The form still holds the expense whose response was lost. Sending it again must lead to the
  // same record, which the count in the database confirms.
  await button(page, 'Save').click();
  await expect(row(page, 'Ice', 77)).toBeVisible();
  expect(service.db.all('SELECT id FROM expense WHERE amount = 77')).toHaveLength(1);

  const pending = await button(page, /^Approve: /).count();
  await page.route('**/update_status', loseResponse);
  await button(page, /^Approve: /)
    .first()
    .click();
  await button(page, 'Yes').click();
  await closeMessage(page, 'Please check the list.');
  // The approval did reach the service, so the list must show one pending expense less although
  // the user saw an error.
  await expect(button(page, /^Approve: /)).toHaveCount(pending - 1);
});

test('totals that fail to load show no amounts, and a form that fails to load can be opened again at once', async ({
  page,
  signIn,
  service,
}) => {
  const sums = '/api/v1/expenses/income_expense_sum_report';
  const form = '/api/v1/expenses/form_detail';
  await signIn();
  service.fail(sums, { status: 500 });
  await openExpenses(page);
  // One placeholder stands for the income and one for the expenses. A zero would look like a real
  // amount.
  await expect(page.getByText('…', { exact: true })).toHaveCount(2);
  // Another failed attempt must leave the placeholders in place.
  await page.waitForResponse(`**${sums}?*`);
  await expect(page.getByText('…', { exact: true })).toHaveCount(2);
  await expect(page.getByText('₹ 0', { exact: true })).toHaveCount(0);
  service.fail(sums);
  // The totals recover without any action by the user.
  await expect.poll(() => figure(page, 'Expense')).toMatch(/^[1-9]/);

  service.fail(form, { status: 500 });
  await button(page, 'Add Expenses').click();
  await expect(page.getByRole('alert')).toBeVisible();
  service.fail(form);
  await button(page, 'Add Expenses').click();
  await expect(page.getByRole('combobox', { name: 'Payment Mode' })).toHaveText(/cash/);
});

test('an expense form left open overnight keeps the date that the user has seen', async ({ page, service, signIn }) => {
  // Only the page's clock is changed, and this has to happen before the app loads. The service
  // keeps the real date.
  await page.clock.install({ time: new Date('2027-01-10T21:00:00+05:30') });
  await signIn();
  await openExpenses(page);
  await fillIn(page, '77', 'Ice');
  await page.clock.setFixedTime(new Date('2027-01-11T06:00:00+05:30'));
  // Stands for the user coming back to the app in the morning, when it might refresh what it
  // shows.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await button(page, 'Save').click();
  // The service gives the date when the form opens.
  await expect.poll(() => service.db.get('SELECT date FROM expense WHERE amount = 77')).toEqual({ date: dayFrom(0).key });
});
