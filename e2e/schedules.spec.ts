/*
 * Drives the subscription screens of a customer in a real browser and checks the result twice: in
 * what the page shows and, for the first test, in the row of the schedule table. Two tests empty
 * the schedules of one customer, sign in and reach the list through the same helper. The third
 * arrives at the same screen as the last step of adding a customer. The steps within a test build
 * on each other: a schedule made early on is the one later edited, paused and deleted, so they
 * can't be reordered. Failed requests are staged with page routes, which are taken off again
 * before the next step that has to succeed.
 */
import type { Page } from '@playwright/test';
import { dayFrom, pickDay } from './days.ts';
import { back, closeMessage, confirmWithNumber, expect, loseResponse, test } from './service.ts';

/**
 * Has to start on the screen that follows signing in. The customer is matched exactly, so a longer
 * button name that merely contains the name is not taken.
 */
async function openSchedules(page: Page, customer: string) {
  await page.getByRole('button', { name: 'Customers' }).first().click();
  await page.getByRole('button', { name: customer, exact: true }).click();
  await page.getByText('Scheduled Product Delivery (Subscriptions)').click();
}

test('a schedule can be created, changed, paused, resumed and deleted', async ({ page, service, signIn }) => {
  // With no schedules left, the list shows its text for an empty list, and the query further down
  // can find no row but the one this test creates.
  service.db.run('DELETE FROM schedule WHERE customer_id = 1');
  await signIn();
  await openSchedules(page, 'Ramesh Kumar Sharma');
  await expect(page.getByText('Please set a product for delivery.')).toBeVisible();
  await page.getByRole('button', { name: 'Add delivery product' }).first().click();

  const form = page.getByRole('dialog', { name: 'Set Products to Customer for Delivery' });
  // Saving the untouched form must name exactly two missing values. The shift is not one of them:
  // it is never picked before the first save, yet 'morning' is stored.
  await form.getByRole('button', { name: 'Save' }).click();
  await expect(form.getByText('Required')).toHaveCount(2);
  await form.getByRole('combobox', { name: 'Product Name' }).click();
  // Products that are out of stock can be selected too.
  await expect(page.getByRole('button', { name: 'Paneer' })).toBeVisible();
  await page.getByRole('button', { name: 'Cow Milk Bottle' }).click();
  // The fraction is refused as soon as it is typed, without another click on Save.
  await form.getByLabel('Quantity').fill('2.5');
  await expect(form.getByText('Must be a number')).toBeVisible();
  await form.getByLabel('Quantity').fill('2');
  await form.getByRole('combobox', { name: 'Repeat' }).click();
  await page.getByRole('button', { name: 'Week Day' }).click();
  // Wednesday is clicked before Monday on purpose: the stored value is '13', so the days are kept
  // in the order of the week (Monday 1, Wednesday 3) and not in the order of the clicks.
  for (const name of ['Wed', 'Mon']) await form.getByRole('checkbox', { name }).click();
  await form.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Product scheduled for delivery');
  // A function and not a value, so that each call reads the row again, after the edit as well.
  const stored = () => service.db.get('SELECT product_id, quantity, shift, week_days, end_date FROM schedule WHERE customer_id = 1');
  expect(stored()).toEqual({ product_id: 3, quantity: 2, shift: 'morning', week_days: '13', end_date: null });

  const menu = page.getByRole('button', { name: 'Cow Milk Bottle: More' });
  // Without exact, 'Pause Subscription' would also match 'Cancel Pause Subscription' wherever the
  // menu has that entry, since a plain name matches any part of the label.
  const choose = async (step: string) => {
    await menu.click();
    await page.getByRole('menuitem', { name: step, exact: true }).click();
  };
  await choose('Edit');
  // Proves that the form is filled from the stored days '13' when it opens for a change.
  await expect(form.getByRole('checkbox', { name: 'Mon' })).toBeChecked();
  await form.getByRole('combobox', { name: 'Shift' }).click();
  await page.getByRole('button', { name: 'Evening' }).click();
  await form.getByRole('combobox', { name: 'Repeat' }).click();
  await page.getByRole('button', { name: 'Alternate Days' }).click();
  await form.getByRole('checkbox', { name: 'Do you want to stop the delivery' }).click();
  await pickDay(page, 'End Date', dayFrom(0));
  await form.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Schedule updated');
  // The quantity was not touched and has to survive the edit. Moving from week days to alternate
  // days empties the days to '', not null. The end date may be any text here, because the line
  // below checks the day itself.
  expect(stored()).toMatchObject({ quantity: 2, shift: 'evening', week_days: '', end_date: expect.any(String) });
  await expect(page.getByText(`End Date: ${dayFrom(0).long}`)).toBeVisible();

  await choose('Pause Subscription');
  const pause = page.getByRole('dialog', { name: 'Pause Subscription' });
  await pause.getByRole('button', { name: 'Save' }).click();
  await expect(pause.getByText('Required')).toBeVisible();
  await pickDay(page, 'Start Date', dayFrom(1));
  await pickDay(page, 'Resume Date', dayFrom(2));
  // The pause has to last at least a day, so the resume date moves on.
  await pickDay(page, 'Start Date', dayFrom(2));
  const path = /\/pause_product_subscriptions$/;
  // The request is stopped in the browser, so nothing is recorded. The dialog must stay open with
  // its dates, because the second Save sends them without picking them again.
  await page.route(path, (route) => route.abort());
  await pause.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'No internet connection');
  await page.unroute(path);
  await pause.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Subscription paused');
  // Day 3 was never picked. The start moved from day 1 to day 2 and so reached the resume date,
  // day 2, which the form then moved to day 3.
  await expect(page.getByText(`Note: pause date: ${dayFrom(2).long} and resume date: ${dayFrom(3).long}`)).toBeVisible();

  await choose('Resume Subscription');
  // The pause has not begun yet, and its resume date can already be changed, here from day 3 to
  // day 4.
  await pickDay(page, 'Resume Date', dayFrom(4));
  await page.getByRole('dialog', { name: 'Resume Subscription!' }).getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Resume date saved');
  await expect(page.getByText(`and resume date: ${dayFrom(4).long}`)).toBeVisible();

  await choose('Cancel Pause Subscription');
  // Cancelling a pause and deleting a schedule both ask in a dialog of this name, so the locator
  // is used for both.
  const question = page.getByRole('dialog', { name: 'Warning' });
  // This pause would begin only the day after tomorrow, so the question comes without the sentence
  // about resuming from today.
  await expect(question.getByText('Subscription will be resumed from Today')).toHaveCount(0);
  await confirmWithNumber(question);
  await closeMessage(page, 'Pause cancelled');
  await expect(page.getByText('pause date')).toHaveCount(0);

  await choose('Delete');
  await confirmWithNumber(question);
  await closeMessage(page, 'Schedule deleted');
  await expect(page.getByText('Please set a product for delivery.')).toBeVisible();
});

test('a schedule or a pause shows in the list even if the response was lost', async ({ page, service, signIn }) => {
  service.db.run('DELETE FROM schedule WHERE customer_id = 1');
  await signIn();
  await openSchedules(page, 'Ramesh Kumar Sharma');
  // Runs a save whose request is sent but whose answer is lost, and closes the resulting message.
  // Reads on the same path go through. The route is removed at the end, so a later save on this
  // path works again.
  const lose = async (path: RegExp, save: () => Promise<void>) => {
    await page.route(path, async (route) => {
      if (route.request().method() === 'GET') return route.continue();
      return loseResponse(route);
    });
    await save();
    await closeMessage(page, 'No internet connection');
    await page.unroute(path);
  };
  await page.getByRole('button', { name: 'Add delivery product' }).first().click();
  const form = page.getByRole('dialog', { name: 'Set Products to Customer for Delivery' });
  await form.getByRole('combobox', { name: 'Product Name' }).click();
  await page.getByRole('button', { name: 'Curd' }).click();
  await form.getByLabel('Quantity').fill('2');
  const save = () => form.getByRole('button', { name: 'Save' }).click();
  // The list is loaded with a query string, while the save goes to the bare path. That lets the
  // test break either one alone.
  const reload = /\/customer_delivery_preferences\?/;
  // Has to be in place before the save, because the list is loaded again while lose() is still
  // running.
  await page.route(reload, (route) => route.abort());
  await lose(/\/customer_delivery_preferences$/, save);
  // The reload has failed too, so the list doesn't ask for a first product: the user would add it twice.
  await expect(page.getByText('Please set a product for delivery.')).toHaveCount(0);
  await page.unroute(reload);
  // The form is still open with Curd selected. A different quantity makes the two recorded
  // schedules distinguishable in the list.
  await form.getByLabel('Quantity').fill('3');
  await save();
  await closeMessage(page, 'Product scheduled for delivery');
  // Both schedules are recorded. Since both show, the user can delete the wrong one.
  await expect(page.getByText('2 PKT')).toBeVisible();
  await expect(page.getByText('3 PKT')).toBeVisible();

  await page.getByRole('button', { name: 'Curd: More' }).first().click();
  await page.getByRole('menuitem', { name: 'Pause Subscription' }).click();
  await pickDay(page, 'Start Date', dayFrom(1));
  const pause = page.getByRole('dialog', { name: 'Pause Subscription' });
  await lose(/\/pause_product_subscriptions$/, () => pause.getByRole('button', { name: 'Save' }).click());
  // The pause form stays open after the lost answer. Going back uncovers the list, whose note
  // shows that the pause was recorded. No resume date was picked, hence the 'No' in it.
  await back(page);
  const note = page.getByText(`Note: pause date: ${dayFrom(1).long} and resume date: No`);
  await expect(note).toBeVisible();

  // If only the reload after a save fails, the form closes, and the screen stays.
  await page.route(reload, (route) => route.abort());
  await page.getByRole('button', { name: 'Curd: More' }).first().click();
  await page.getByRole('menuitem', { name: 'Resume Subscription' }).click();
  await pickDay(page, 'Resume Date', dayFrom(3));
  await page.getByRole('dialog', { name: 'Resume Subscription!' }).getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'No internet connection');
  await expect(page.getByRole('dialog', { name: 'Resume Subscription!' })).toBeHidden();
  // The note still reads 'resume date: No' although day 3 was just saved, because the list on the
  // screen is the one loaded before.
  await expect(note).toBeVisible();

  // Once the list shows that the pause is over, there is nothing left to save, and the form closes.
  await page.unroute(reload);
  await page.getByRole('button', { name: 'Curd: More' }).first().click();
  await page.getByRole('menuitem', { name: 'Resume Subscription' }).click();
  const resume = page.getByRole('dialog', { name: 'Resume Subscription!' });
  // The pause starts tomorrow, so resuming today leaves nothing of it.
  await pickDay(page, 'Resume Date', dayFrom(0));
  await lose(/\/resume$/, () => resume.getByRole('button', { name: 'Save' }).click());
  await expect(resume).toBeHidden();
  await expect(page.getByText('pause date')).toHaveCount(0);
});

// Walks through the steps in order: details, billing, products. Nothing is deleted beforehand,
// since the new customer starts without schedules.
test('as the last step for a new customer, the products can be skipped after a warning, and lead on to the customer', async ({
  page,
  signIn,
}) => {
  await signIn();
  await page.getByRole('button', { name: 'Customers' }).first().click();
  await page.getByRole('button', { name: 'Add a Customer' }).click();
  await page.getByRole('button', { name: 'Add a Customer' }).first().click();
  await page.getByRole('textbox', { name: 'Name' }).fill('Kamla Bai');
  await page.getByRole('textbox', { name: 'Address' }).fill('12, Hill Road');
  await page.getByRole('textbox', { name: 'Mobile Number' }).fill('9812345678');
  await page.getByRole('button', { name: 'Save And Continue' }).click();
  await closeMessage(page, 'Customer added');
  await page.getByRole('button', { name: 'SKIP' }).click();
  await expect(page.getByText('Please set a product for delivery.')).toBeVisible();

  await back(page);
  await expect(page.getByText('Customer Billing Details')).toBeVisible();
  // A second click on the same spot would count as part of the first.
  await page.getByRole('button', { name: 'SKIP' }).press('Enter');
  await expect(page.getByText('Please set a product for delivery.')).toBeVisible();
  // On the billing step SKIP moves on at once. On this step it warns first, and Close returns to
  // the products.
  await page.getByRole('button', { name: 'SKIP' }).press('Enter');
  await expect(page.getByText('the customer will not appear on the delivery list')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();

  await page.getByRole('button', { name: 'Add delivery product' }).last().click();
  await page.getByRole('combobox', { name: 'Product Name' }).click();
  await page.getByRole('button', { name: 'Curd' }).click();
  await page.getByLabel('Quantity').fill('1');
  await page.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Product scheduled for delivery');
  // Once a product is saved, the way on is CONTINUE, with no warning.
  await page.getByRole('button', { name: 'CONTINUE' }).click();
  await expect(page.getByText('Customer Profile').first()).toBeVisible();
  // Going back from the profile leads to the customer list, not into the finished steps. The
  // search there ignores case: 'kamla' finds 'Kamla Bai'.
  await back(page);
  await page.getByPlaceholder('Search...').fill('kamla');
  await expect(page.getByText('#41 Kamla Bai')).toBeVisible();
  // This is the same list as at the start, so going back leads to the dashboard.
  await back(page);
  await expect(page.getByText('Customize', { exact: true })).toBeVisible();
});
