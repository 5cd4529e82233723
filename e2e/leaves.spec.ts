/*
 * Drives the customer leave screens in a browser and compares what they show with the rows of
 * customer_leave. Before a test the table is emptied and a user signs in, so a test starts without
 * leaves and adds what it needs. The steps go through the page, while service.db reads or changes
 * the rows directly, so a wrong write can't hide behind a right message. Failures come in two
 * ways: page.route disturbs a request in the browser, and service.fail sets an answer for a path
 * until it is called with the path alone.
 */
import { dayFrom, pickDay } from './days.ts';
import { back, closeMessage, expect, loseResponse, test } from './service.ts';

/**
 * Computed once, as the module loads. Both ends of a leave count, so a leave from today to later
 * makes three rows, and one from today to tomorrow makes two.
 */
const [today, tomorrow, later] = [dayFrom(0), dayFrom(1), dayFrom(2)];

test.beforeEach(async ({ service, signIn }) => {
  // Emptied before the sign-in, so that the app can't load leaves that are gone a moment later.
  service.db.run('DELETE FROM customer_leave');
  await signIn();
});

test('a leave is added, shows on its days, and can be deleted for a day or cancelled for a period', async ({ page, service }) => {
  await page.getByRole('button', { name: 'Manage Leave(s)' }).click();
  await expect(page.getByText(`No customers are on leave on ${today.short}`)).toBeVisible();
  await page.getByRole('button', { name: 'Add Leave' }).click();
  await page.getByRole('button', { name: 'Add Leave', exact: true }).first().click();
  const form = page.getByRole('dialog', { name: "Add Customer's Leave(s)" });
  // Saving the untouched form checks that a leave needs a customer before anything is sent.
  await form.getByRole('button', { name: 'Save' }).click();
  await expect(form.getByText('Required')).toBeVisible();
  await form.getByRole('combobox', { name: 'Select Customer' }).click();
  await page.getByRole('searchbox').fill('PATIL');
  await page.getByRole('button', { name: 'Sanjay Patil' }).click();
  // The start is left as the form offers it. That it is today follows from the three rows expected
  // below.
  await pickDay(page, 'To Date', later);
  await form.getByLabel('Remark').fill('Wedding');
  await form.getByRole('button', { name: 'Save' }).click();
  // The message has to come first: the check of the rows below reads the database a single time
  // and would not wait for the save.
  await expect(page.getByText('Added')).toBeVisible();
  await expect(form).toHaveCount(0);
  // A function rather than a value, because the rows are read again after the deletion and after
  // the cancellation. The order matters, since toEqual compares the lists position by position.
  const days = () => service.db.all<{ date: string }>('SELECT date FROM customer_leave ORDER BY date').map(({ date }) => date);
  expect(days()).toEqual([today.key, tomorrow.key, later.key]);

  await back(page);
  await expect(page.getByText('Wedding')).toBeVisible();
  await expect(page.getByRole('button', { name: today.long })).toHaveAccessibleDescription('Leave(s): 1');
  await page.getByRole('button', { name: 'Sanjay Patil: Delete' }).click();
  await page.getByRole('button', { name: 'Yes, Delete' }).click();
  await expect(page.getByText('Record deleted')).toBeVisible();
  await expect(page.getByText(`No customers are on leave on ${today.short}`)).toBeVisible();
  // Deleting from the list of a day takes away that day alone: of the three rows, the two later
  // ones stay.
  expect(days()).toEqual([tomorrow.key, later.key]);

  await page.getByRole('button', { name: 'Add Leave' }).click();
  await page.getByRole('button', { name: 'Cancel Leave(s)' }).click();
  const cancel = page.getByRole('dialog', { name: "Cancel Customer's Leave(s)" });
  await cancel.getByRole('button', { name: 'Cancel Leave(s)' }).click();
  await expect(page.getByText('Please Select Customer')).toBeVisible();
  await cancel.getByRole('combobox', { name: 'Select Customer' }).click();
  await page.getByRole('button', { name: 'Sanjay Patil' }).click();
  // The period covers two days, but the row for today is already deleted. So the message counts 1,
  // not 2, and the last day remains.
  await pickDay(page, 'To Date', tomorrow);
  await cancel.getByRole('button', { name: 'Cancel Leave(s)' }).click();
  await expect(page.getByText('Days of leave cancelled: 1')).toBeVisible();
  expect(days()).toEqual([later.key]);
});

test('entering a leave again after a lost response does not ask about a duplicate', async ({ page, service }) => {
  await page.getByRole('button', { name: 'Manage Leave(s)' }).click();
  const form = page.getByRole('dialog', { name: "Add Customer's Leave(s)" });
  // Runs twice, so it starts with last(), which works whether one or several buttons have this
  // name at that moment. The click on the first one then opens the form.
  const save = async () => {
    await page.getByRole('button', { name: 'Add Leave', exact: true }).last().click();
    await page.getByRole('button', { name: 'Add Leave', exact: true }).first().click();
    await form.getByRole('combobox', { name: 'Select Customer' }).click();
    await page.getByRole('button', { name: 'Sanjay Patil', exact: true }).click();
    await pickDay(page, 'To Date', today);
    await form.getByRole('button', { name: 'Save' }).click();
  };
  const path = /customers\/2\/buyer_customer_holidays$/;
  // The service still receives and carries out the request, but the app learns nothing of it and
  // reports a lost connection.
  await page.route(path, loseResponse);
  await save();
  await closeMessage(page, 'No internet connection');
  // From here on responses arrive again. Without this the second attempt would fail like the
  // first.
  await page.unroute(path);
  await back(page);
  await back(page);
  // Registered before save(), because a request sent before the wait began would be missed.
  const sent = page.waitForRequest(path);
  await save();
  const { start_date, end_date } = (await sent).postDataJSON().buyer_customer_holiday;
  // For a single day the two dates are equal. The comparison needs the body of the request, as the
  // rows no longer show the period.
  expect(end_date).toBe(start_date);
  await expect(page.getByText('Added')).toBeVisible();
  await expect(form).toHaveCount(0);
  // Two requests for the same day have left one row, and the user was not asked anything in
  // between.
  expect(service.db.all('SELECT customer_id, date FROM customer_leave')).toEqual([{ customer_id: 2, date: today.key }]);
});

test('the calendar stays visible after scrolling back up, even if the selected day has no leaves', async ({ page, service }) => {
  // Gives each customer a leave today, which makes the list long enough to scroll the calendar out
  // of view.
  service.db.run('INSERT INTO customer_leave (customer_id, date, created_at) SELECT id, ?, ? FROM customer', today.key, today.key);
  await page.getByRole('button', { name: 'Manage Leave(s)' }).click();
  const day = page.getByRole('button', { name: today.long });
  await expect(day).toHaveAccessibleDescription(/Leave/);
  // The wheel acts on whatever lies under the mouse, so the mouse has to be over the page's
  // content first.
  await page.mouse.move(200, 700);
  await page.mouse.wheel(0, 1500);
  await expect(day).not.toBeInViewport();
  // 600 up after 1500 down: the calendar has to be back in view without a scroll over the full
  // distance.
  await page.mouse.wheel(0, -600);
  await expect(day).toBeInViewport();
  // Changed behind the app's back. The next load finds no leaves, so the long list collapses while
  // the page is scrolled.
  service.db.run('DELETE FROM customer_leave');
  const sent = page.waitForRequest(/buyer_customer_holidays\?/);
  await day.click();
  // The day in the address proves that the click has asked the service again, which is what brings
  // the empty list.
  expect((await sent).url()).toContain(today.key);
  await expect(page.getByText(`No customers are on leave on ${today.short}`)).toBeVisible();
  await expect(day).toBeInViewport();
});

test('a leave can be added for at most 20 customers at once, and a refusal keeps the input', async ({ page, service }) => {
  await page.getByRole('button', { name: 'Manage Leave(s)' }).click();
  await page.getByRole('button', { name: 'Add Leave' }).click();
  await page.getByRole('button', { name: "Add Bulk Customer's Leave" }).click();
  const form = page.getByRole('dialog', { name: "Add Bulk Customer's Leave" });
  const choice = form.getByRole('combobox', { name: 'Select Customers' });
  await choice.click();
  const list = page.getByRole('dialog', { name: 'Select Customers' });
  const tick = async (count: number) => {
    // The locator is evaluated anew in each round. A ticked box no longer matches, so first() is
    // then the next unticked one; going through them by index would skip boxes.
    for (let i = 0; i < count; i++) await list.getByRole('checkbox', { checked: false }).first().click();
  };
  // Customers that a search hides stay ticked.
  await list.getByRole('searchbox').fill('PATIL');
  await tick(1);
  await list.getByRole('searchbox').fill('');
  // The one ticked under the search is still counted although the search has changed: 1 + 20 = 21,
  // one above the limit.
  await tick(20);
  await list.getByRole('button', { name: 'CONTINUE (21)' }).click();
  await expect(page.getByText('You can only select a maximum of 20 customers.')).toBeVisible();
  await page.getByRole('button', { name: 'Okay' }).click();
  // Unticking one brings the selection down to 20, the largest number that is accepted.
  await list.getByRole('checkbox', { checked: true }).first().click();
  await list.getByRole('button', { name: 'CONTINUE (20)' }).click();
  await expect(choice).toContainText('Customer Selected');

  const path = '/api/v1/customers/buyer_customer_holidays/bulk_create_holidays';
  // A refusal inside a response with status 200, so the app has to look at success and not just at
  // the status. The two messages are shown joined by a comma.
  service.fail(path, { status: 200, body: { success: false, messages: ['Not now', 'Sorry'] } });
  await form.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('alert')).toContainText('Not now, Sorry');
  // Saving again without filling in anything shows that the form has kept its input: the 20 rows
  // below come from the earlier selection.
  service.fail(path);
  await form.getByRole('button', { name: 'Save' }).click();
  await expect(form).toHaveCount(0);
  expect(service.db.get('SELECT count(*) AS count FROM customer_leave')).toEqual({ count: 20 });
});

test('the form has the customer and day from which it was opened, and a day that failed to load can be reloaded', async ({
  page,
  service,
}) => {
  await page.getByRole('button', { name: 'Customers' }).first().click();
  await page.getByRole('button', { name: 'Abdul Rahman', exact: true }).click();
  await page.getByRole('button', { name: 'Add Leave' }).click();
  const form = page.getByRole('dialog', { name: "Add Customer's Leave(s)" });
  await expect(form.getByRole('combobox', { name: 'Select Customer' })).toContainText('Abdul Rahman');
  await form.getByRole('button', { name: 'Close' }).click();
  await expect(form).toHaveCount(0);

  const path = '/api/v1/customers/buyer_customer_holidays';
  // Set before the day is chosen, so that the load for that day is the one that fails.
  service.fail(path, { status: 500 });
  // On the last day of a month, tomorrow lies outside the month shown, so the button of the next
  // month is pressed instead. The date expected below is then the first of that month.
  const next = page.getByRole('button', { name: today.month === tomorrow.month ? tomorrow.long : tomorrow.month });
  await next.click();
  // The form was closed above and is open again after this click, now with the chosen day as its
  // start.
  await expect(form.getByRole('combobox', { name: 'From Date' })).toContainText(tomorrow.long);
  await form.getByRole('button', { name: 'Close' }).click();
  service.fail(path);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText(`No customers are on leave on ${tomorrow.short}`)).toBeVisible();
});
