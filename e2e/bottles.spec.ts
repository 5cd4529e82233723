/*
 * Follows empty bottles on their way back from customers: one customer at a time, many at once,
 * and in the reports. Every test starts from the same three deliveries, and the expected counts
 * are worked out from these. Refused, failed and lost answers are forced along the way, to see
 * that the app keeps what was typed, shows no stale balance and records nothing twice. The numbers
 * in a row are compared as one run of digits, because the text of its cells is joined without
 * spaces.
 */
import type { Page } from '@playwright/test';
import { answerDuplicate, back, button, closeMessage, expect, loseResponse, test, waitForStorage } from './service.ts';

/**
 * Saving and deleting a return both use this path, and the lists, balances and bulk entries lie
 * below it.
 */
const path = '/api/v1/bottle_managements';
/**
 * Adding 330 minutes before cutting off the time gives the date in India, whatever the zone of the
 * machine. At 20:00 UTC on the 14th it is 01:30 on the 15th there, so 0 gives the 15th and 1 the
 * 14th.
 */
const dayAgo = (days: number) => new Date(Date.now() - days * 86_400_000 + 330 * 60_000).toISOString().slice(0, 10);

/** Abdul has 5 bottles, 2 of them from today. Jignesh has 1. */
test.beforeEach(async ({ page, service, signIn }) => {
  // Both tables are emptied, as the balance is what was delivered less what came back.
  const { db } = service;
  for (const table of ['bottle', 'delivery']) db.run(`DELETE FROM ${table}`);
  const bring = (customer_id: number, daysAgo: number, quantity: number) =>
    db.insert('delivery', { customer_id, product_id: 3, date: dayAgo(daysAgo), shift: 'morning', quantity, rate: 60 });
  bring(3, 1, 3);
  bring(3, 0, 2);
  bring(6, 1, 1);
  await signIn('9000000011');
  await button(page, 'Bottle Management').click();
  // The list has to be there before a test goes on, since the tests open forms and reports from
  // it.
  await expect(button(page, 'Abdul Rahman')).toBeVisible();
});

/**
 * The digits are the opening balance, the bottles delivered, those returned and those left: 0541
 * means 0 + 5 − 4 = 1.
 */
const counts = (page: Page) => page.getByRole('row', { name: /^Cow Milk Bottle/ });

test('a customer returns bottles, and a wrong entry is deleted in the report', async ({ page, service }) => {
  await expect(counts(page)).toHaveText(['Cow Milk Bottle0505', 'Cow Milk Bottle0101']);
  await button(page, /^Receive Bottle: /)
    .first()
    .click();
  const sheet = page.getByRole('dialog', { name: 'Return Empty Bottles' });
  await expect(sheet).toContainText('Balance Bottle: 5');
  await expect(sheet.getByRole('combobox', { name: 'Select Customer' })).toContainText('Abdul Rahman');
  const qty = sheet.getByRole('textbox');
  // Bottles are counted in whole numbers, so a fraction is refused before anything is sent.
  await qty.fill('1.5');
  await button(page, 'Save').click();
  await expect(page.getByText('Must be a number')).toBeVisible();
  await qty.fill('4');
  // The refusal comes with status 200, so the app must go by the body. The sheet stays open with
  // its 4, and the next "Save" sends it again.
  service.fail(path, { status: 200, body: { error: true, errors: ['Not now', 'Sorry'] } });
  await button(page, 'Save').click();
  await closeMessage(page, 'Not now, Sorry');
  service.fail(path);
  await button(page, 'Save').click();
  await expect(page.getByText('Bottle Received')).toBeVisible();
  await expect(counts(page)).toHaveText(['Cow Milk Bottle0541', 'Cow Milk Bottle0101']);

  await button(page, 'Abdul Rahman').click();
  const day = page.getByRole('row', { name: /Abdul Rahman/ });
  // The report shows today alone: 2 delivered and 4 returned. The 3 from yesterday are not in it.
  await expect(day).toContainText('Cow Milk Bottle24');
  const remove = async () => {
    await day.getByRole('button').click();
    await button(page, 'Yes, Delete').click();
  };
  // This time the refusal meets the deletion, and the entry must still be in the report
  // afterwards.
  service.fail(path, { status: 200, body: { error: true, errors: ['The month is closed'] } });
  await remove();
  // The sheet has just closed, so messages are at the bottom again.
  const lower = (page.viewportSize()?.height ?? 0) / 2;
  // The position is polled because the message may still be on its way there.
  await expect.poll(async () => (await page.getByRole('alert').boundingBox())?.y).toBeGreaterThan(lower);
  await closeMessage(page, 'The month is closed');
  await expect(day).toContainText('Cow Milk Bottle24');
  service.fail(path);
  await remove();
  await expect(page.getByText('Record deleted')).toBeVisible();
  // The day keeps its row for the delivery, but with the return gone there is nothing left to
  // delete.
  await expect(day.getByRole('button')).toHaveCount(0);
  await back(page);
  await expect(counts(page).first()).toHaveText('Cow Milk Bottle0505');
});

test('the form for bottles can reload products that failed to load at the start', async ({ page, service }) => {
  const products = '/api/v1/milkman_products';
  // The failure is set up before the reload, so the app starts without its products.
  service.fail(products, { status: 500 });
  await waitForStorage(page);
  await page.reload();
  await closeMessage(page, 'Request failed');
  await button(page, 'Bottle Management').click();
  await button(page, /^Receive Bottle: /)
    .first()
    .click();
  const sheet = page.getByRole('dialog', { name: 'Return Empty Bottles' });
  // Opening the sheet tries the products again. This second failure has a message of its own, and
  // the sheet then offers another try.
  await closeMessage(page, 'Request failed');
  service.fail(products);
  await sheet.getByRole('button', { name: 'Try again' }).click();
  await expect(sheet).toContainText('Balance Bottle: 5');

  // If a customer's balance fails to load, that of the previous one must not show.
  service.fail(`${path}/balance_bottle`, { status: 500 });
  await sheet.getByRole('combobox', { name: 'Select Customer' }).click();
  // The list of customers lies over the sheet, so it is the last of the open dialogs.
  await page.getByRole('dialog').last().getByRole('button', { name: 'Jignesh Patel' }).click();
  await closeMessage(page, 'Request failed');
  await expect(sheet).not.toContainText('Balance Bottle: 5');
});

test('bottles of many customers are received at once, including unchanged fields and those that a search hides', async ({ page }) => {
  // The answer is changed on its way to the page: a quantity of 5 arrives as "5.0" in quotes. The
  // app must turn it into a number before it compares or subtracts.
  await page.route(`**${path}/customers_return_bottles_list*`, async (route) => {
    const response = await route.fetch();
    // The service may send the numbers as strings.
    await route.fulfill({ response, body: (await response.text()).replace(/(?<=_qty":)\d+/g, '"$&.0"') });
  });
  await button(page, 'More >>').click();
  await page.getByRole('menuitem', { name: 'Receive Bottles' }).click();
  const abdul = page.getByRole('textbox', { name: 'Abdul Rahman: Cow Milk Bottle' });
  // The suggestion leaves out the bottles delivered today: 5 − 2 = 3.
  await expect(abdul).toHaveValue('3');
  await abdul.fill('9');
  await expect(page.getByText('Max 5 quantity chosen')).toBeVisible();
  // The user can go on typing.
  await expect(abdul).toBeFocused();
  // The 9 was cut down to the 5 that the customer has, so one less is 4.
  await button(page, 'Abdul Rahman: Cow Milk Bottle: -1').click();
  await expect(abdul).toHaveValue('4');
  await page.getByPlaceholder('Search by Name').last().fill('abdul');
  await expect(page.getByRole('textbox', { name: 'Jignesh Patel: Cow Milk Bottle' })).toBeHidden();
  await button(page, 'Save').click();
  // The search hides one customer whose field is still filled in. The app asks first, so that
  // nobody's bottles are received unseen.
  await expect(page.getByText('Also receive the bottles of all other customers (1)?')).toBeVisible();
  await button(page, 'Yes').click();
  await expect(page.getByText('Records updated')).toBeVisible();
  // The first customer gave back 4 of 5, the other the suggested 1 of 1, although that field was
  // hidden and untouched.
  await expect(counts(page)).toHaveText(['Cow Milk Bottle0541', 'Cow Milk Bottle0110']);
  // A click so soon on the same spot as "Save" would count as its second click.
  await button(page, 'Report').press('Enter');
  // Delivered were 3 + 2 + 1 = 6 and returned 4 + 1 = 5, which leaves 1.
  await expect(page.getByRole('dialog', { name: 'Calculation' }).getByRole('row').last()).toHaveText('Cow Milk Bottle6501');
});

test('bottles of many customers are recorded once if the response is lost, and the same numbers later are a new entry', async ({
  page,
  service,
}) => {
  // The test takes back 2 bottles three times. The 5 delivered would not allow 6, but with an
  // opening balance of 9 there are 14.
  service.db.insert('bottle', { customer_id: 3, product_id: 3, date: '', opening: 9 });
  const taken = () => service.db.all("SELECT customer_id, total(taken) AS taken FROM bottle WHERE date <> '' GROUP BY customer_id");
  const open = async () => {
    await button(page, 'More >>').click();
    await page.getByRole('menuitem', { name: 'Receive Bottles' }).click();
  };
  const abdul = page.getByRole('textbox', { name: 'Abdul Rahman: Cow Milk Bottle' });
  const call = `**${path}/bulk_create`;
  const lose = () => page.route(call, loseResponse);
  await open();
  await abdul.fill('2');
  await lose();
  await button(page, 'Save').click();
  await closeMessage(page, 'No internet connection');
  // The real answer must get through again before the second try.
  await page.unroute(call);
  await button(page, 'Save').click();
  await expect(page.getByText('Records updated')).toBeVisible();
  // The service had recorded the first try. The second is known to be the same entry, so it stays
  // at 2 and not 4.
  expect(taken()).toEqual([
    { customer_id: 3, taken: 2 },
    { customer_id: 6, taken: 1 },
  ]);

  await open();
  await abdul.fill('2');
  await lose();
  await button(page, 'Save').click();
  await closeMessage(page, 'No internet connection');
  await page.unroute(call);
  // Leaving the form ends the entry, so the app cannot tell whether the same numbers are a repeat
  // or meant anew. It has to ask.
  await back(page);
  await open();
  await abdul.fill('2');
  await button(page, 'Save').click();
  await answerDuplicate(page, 'Yes');
  await expect(button(page, 'Save')).toHaveCount(0);
  // 2 from before, 2 from the save whose answer was lost and 2 from the one confirmed with "Yes"
  // make 6.
  expect(taken()[0]).toEqual({ customer_id: 3, taken: 6 });
});

test('the report follows its dates and has the right total', async ({ page }) => {
  await button(page, 'More >>').click();
  await page.getByRole('menuitem', { name: 'Detail Report' }).click();
  const rows = page.getByRole('row', { name: /Cow Milk Bottle/ });
  // Today one customer had a delivery; yesterday there were two.
  await expect(rows).toHaveCount(1);
  await expect(page.getByRole('combobox', { name: 'Select Delivery Person' })).toHaveCount(0);
  await button(page, 'Date').click();
  await page.getByRole('menuitem', { name: 'Yesterday' }).click();
  await expect(rows).toHaveCount(2);
  await button(page, 'Report').last().click();
  // Yesterday's deliveries are 3 + 1 = 4, and nothing was returned.
  await expect(page.getByRole('dialog', { name: 'Calculation' }).getByRole('row').last()).toHaveText('Cow Milk Bottle40');
});
