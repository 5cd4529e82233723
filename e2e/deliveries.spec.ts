/*
 * Takes delivery rounds through the browser and compares what the cards show with the rows in the
 * database. `openRound` goes from the dashboard through the choice of shift to the list, `card`
 * finds a customer in it and `press` a button of that card. Before each test, the customers are
 * set to owe 100 and three of them get a plan of two litres, so at a rate of 56 a delivery as
 * planned brings a card to 212. Two steps back from a round lead to the choice screen and then to
 * the dashboard.
 */
import type { Page } from '@playwright/test';
import { dayFrom, pickDay } from './days.ts';
import { back, closeMessage, expect, loseResponse, phoneLog, test } from './service.ts';

const ORDERS = '/api/v1/buyer_customer_orders';

/** Tonight's plan has two litres of cow milk for three customers, each of whom owes 100. */
test.beforeEach(({ service: { db } }) => {
  for (const table of ['schedule', 'booking', 'customer_leave', 'bottle', 'delivery', 'delivery_charge', 'payment'])
    db.run(`DELETE FROM ${table}`);
  db.run('UPDATE customer SET opening_balance = 100');
  for (const customer_id of [1, 2, 3])
    db.insert('schedule', { customer_id, product_id: 1, shift: 'evening', quantity: 2, start_date: '2025-01-01' });
});

/**
 * Starts on the dashboard and leaves two screens above it. The shift is chosen because the plan is
 * for the evening, and the wait for the first customer keeps callers from acting before the list
 * has loaded.
 */
async function openRound(page: Page) {
  await page.getByRole('button', { name: /^Sale \/ Delivery/ }).click();
  await page.getByRole('radio', { name: 'Evening' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('Ramesh Kumar Sharma')).toBeVisible();
}
const card = (page: Page, name: string) => page.getByRole('group', { name });
/**
 * The colon keeps the titles apart, as names match by substring: `Deliver: X` is no part of
 * `Cancel Delivery: X`.
 */
const press = (page: Page, name: string, title: string) =>
  card(page, name)
    .getByRole('button', { name: `${title}: ${name}` })
    .click();

test('a delivery can be made, corrected and cancelled', async ({ page, service, signIn }) => {
  await signIn();
  await page.getByRole('button', { name: /^Sale \/ Delivery/ }).click();
  await page.getByRole('radio', { name: 'Evening' }).click();
  // `openRound` does not choose a message channel, which has to happen before Continue, so this
  // test goes through the screen itself.
  await page.getByRole('radio', { name: 'WhatsApp', exact: true }).click();
  await page.getByRole('button', { name: 'Continue' }).click();

  const ramesh = card(page, 'Ramesh Kumar Sharma');
  await expect(ramesh).toContainText('Cow Milk: 2 litre');
  await press(page, 'Ramesh Kumar Sharma', 'Deliver');
  await expect(ramesh).toContainText('₹ 212');
  await expect(ramesh.getByRole('button', { name: /^Deliver: / })).toHaveCount(0);
  // The message can reach the phone some time after the card has changed, hence the polling. A
  // list of one item also demands that exactly one message was sent.
  await expect
    .poll(() => phoneLog(page, 'whatsapp'))
    .toMatchObject([{ with: { number: '919000100001', text: expect.stringContaining('Cow Milk: 2') } }]);

  await press(page, 'Ramesh Kumar Sharma', 'Edit');
  const entry = page.getByRole('dialog', { name: 'Select Product' });
  await expect(entry.getByLabel('Cow Milk: Qty', { exact: true })).toHaveValue('2');
  await entry.getByText('Reset').click();
  await entry.getByRole('button', { name: 'Deliver' }).click();
  await expect(page.getByText('Please enter quantity')).toBeVisible();
  await entry.getByLabel('Curd: Qty').fill('1.5');
  await entry.getByLabel('Curd: Rate').fill('40');
  await expect(entry.getByText('60.00')).toBeVisible();
  // Products that a search hides are delivered too.
  await entry.getByPlaceholder('Search by product name...').fill('ghee');
  await entry.getByRole('button', { name: 'Deliver' }).click();
  await expect(ramesh).toContainText('Curd: 1.5 packet');
  // 1.5 packets at 40 make 60 on top of the 100 owed. The 112 for the milk is gone, so the
  // correction replaced the delivery and did not add to it.
  await expect(ramesh).toContainText('₹ 160');
  expect(await phoneLog(page, 'whatsapp')).toHaveLength(1);

  await press(page, 'Ramesh Kumar Sharma', 'Cancel Delivery');
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(ramesh).toContainText('₹ 100');
  await expect(ramesh).toContainText('Cow Milk: 2 litre');
  expect(service.db.all('SELECT 1 FROM delivery')).toEqual([]);
});

test('a delivery without a response is not recorded twice, and the dashboard is up to date', async ({ page, service, signIn }) => {
  await signIn();
  // The guide shows until the dairy has a delivery, so its absence at the end proves that the
  // dashboard has loaded new data.
  const guide = page.getByRole('heading', { name: 'Setup your dairy' });
  await expect(guide).toBeVisible();
  await openRound(page);
  // The request still reaches the service and only its answer is lost, so the app can't know from
  // the error whether the delivery exists.
  await page.route(`**${ORDERS}`, loseResponse);
  const ramesh = card(page, 'Ramesh Kumar Sharma');
  await press(page, 'Ramesh Kumar Sharma', 'Deliver');
  await closeMessage(page, 'No internet connection');
  // The list shows that the service has recorded the delivery.
  await expect(ramesh).toContainText('₹ 212');
  await expect(ramesh.getByRole('button', { name: /^Deliver: / })).toHaveCount(0);
  const entry = page.getByRole('dialog', { name: 'Select Product' });
  await press(page, 'Sanjay Patil', 'Change Quantity');
  await entry.getByLabel('Cow Milk: Qty', { exact: true }).fill('3');
  await entry.getByRole('button', { name: 'Deliver' }).click();
  await closeMessage(page, 'No internet connection');
  await page.unroute(`**${ORDERS}`);
  // The new quantities replace those that the service has recorded.
  await entry.getByLabel('Cow Milk: Qty', { exact: true }).fill('0');
  await entry.getByLabel('Curd: Qty').fill('1');
  await entry.getByRole('button', { name: 'Deliver' }).click();
  await expect(card(page, 'Sanjay Patil')).toContainText('Curd: 1 packet');
  // The lost request had recorded three litres. The second try has to leave one packet of curd in
  // their place, and the filter passes over products set to 0.
  expect(service.db.all('SELECT customer_id, product_id, quantity FROM delivery WHERE quantity > 0')).toEqual([
    { customer_id: 1, product_id: 1, quantity: 2 },
    { customer_id: 2, product_id: 4, quantity: 1 },
  ]);

  await back(page);
  await back(page);
  await expect(guide).toBeHidden();
  const sales = page.getByRole('button', { name: /^Sales\(Today\)/ });
  await sales.click();
  // 112 for the first customer and 45 for the packet of curd make 157. Had the three litres
  // stayed, 168 would come on top.
  await expect(sales).toContainText('Even.₹ 157');
});

test('if delivered customers disappear from the list, a double tap does not deliver to the next one', async ({ page, service, signIn }) => {
  await signIn();
  await openRound(page);
  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('radio', { name: 'Not Delivered' }).click();
  await page.getByRole('button', { name: 'Apply Filter' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const deliver = card(page, 'Ramesh Kumar Sharma').getByRole('button', { name: /^Deliver: / });
  // Measured before the click, because the button is gone afterwards and the next customer's card
  // can move to this spot.
  const { x, y, width, height } = (await deliver.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  await deliver.click();
  await expect(card(page, 'Ramesh Kumar Sharma')).toHaveCount(0);
  // The second tap of a double tap. A `click` would count separately.
  await page.mouse.move(x + width / 2, y + height / 2);
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await page.waitForTimeout(500);
  expect(service.db.all('SELECT customer_id FROM delivery')).toEqual([{ customer_id: 1 }]);
  // A separate tap later on must work, so the guard against double taps may not last.
  await press(page, 'Sanjay Patil', 'Deliver');
  await expect(card(page, 'Sanjay Patil')).toHaveCount(0);
});

test('a round that starts in an app left open overnight has the new date', async ({ page, signIn }) => {
  await signIn();
  await page.getByRole('button', { name: /^Sale \/ Delivery/ }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByRole('heading', { name: /^Morn / })).toBeVisible();
  // This moment is still 3 March, 23:30, in UTC, so the heading is right only if the date is taken
  // in Indian time.
  await page.clock.setFixedTime(new Date('2031-03-04T05:00:00+05:30'));
  // Changing the clock fires no event. The test sends the one that a browser sends when the app
  // comes back to the front, so that the app can notice the new day.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await back(page);
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByRole('heading', { name: 'Morn 04 Mar, 2031' })).toBeVisible();
});

test('many customers are served at once and get their messages one by one', async ({ page, service, signIn }) => {
  const all = `${ORDERS}/delivery_to_all`;
  await signIn();
  await openRound(page);
  await page.getByRole('checkbox', { name: 'Sanjay Patil' }).click();
  await expect(page.getByText('Select All (1)')).toBeVisible();
  // With one customer ticked, this adds the other two instead of clearing the selection. Taking
  // one out again leaves two for the joint delivery.
  await page.getByRole('checkbox', { name: /^Select All/ }).click();
  await expect(page.getByText('Select All (3)')).toBeVisible();
  await card(page, 'Sanjay Patil').getByRole('checkbox').click();

  const deliver = page.getByRole('button', { name: 'Deliver', exact: true }).first();
  // This error comes with status 200, so the app has to look at `error` in the body. The selection
  // has to survive, as the next press delivers without choosing again.
  service.fail(all, { status: 200, body: { error: true, message: ['Not now'] } });
  await deliver.click();
  await closeMessage(page, 'Not now');
  // Held back, the run stays at the first of two customers, long enough to try to leave it.
  service.fail(all, { held: true });
  await deliver.click();
  const dialog = page.getByRole('dialog', { name: 'Deliveries Processing' });
  await expect(dialog).toContainText('1/2');
  await back(page);
  await page.getByRole('button', { name: 'Cancel', exact: true }).click();
  await expect(dialog).toBeVisible();
  // This time the warning is left open, to see that it disappears by itself when the run ends.
  await back(page);
  const warning = page.getByRole('dialog', { name: 'Warning' });
  await expect(warning).toBeVisible();
  service.fail(all);
  await expect(dialog).toContainText('2/2');
  await expect(warning).toHaveCount(0);

  await page.getByRole('button', { name: 'WhatsApp Business' }).click();
  const messages = page.getByRole('dialog', { name: 'Send Delivery Message', exact: true });
  await messages.getByRole('checkbox', { name: /^Select All/ }).click();
  await expect(messages).toContainText('2 of 2');
  await messages.getByRole('button', { name: 'Send Message' }).click();
  await expect(messages).toContainText('1 of 2');
  expect(await phoneLog(page, 'whatsapp')).toMatchObject([{ with: { app: 'com.whatsapp.w4b', number: '919000100001' } }]);
  // A slow response doesn't open WhatsApp once the user has closed the sheet.
  const text = '/api/v2/buyer_customer_orders/order_delivery_message_for_whatsapp';
  service.fail(text, { held: true });
  await messages.getByRole('button', { name: 'Send Message' }).click();
  await back(page);
  await expect(messages).toBeHidden();
  // The wait has to begin before the response is released, or a quick answer would be missed. The
  // pause after it gives the app time to open WhatsApp wrongly, which no event would announce.
  const response = page.waitForResponse(`**${text}?*`);
  service.fail(text);
  await response;
  await page.waitForTimeout(300);
  expect(await phoneLog(page, 'whatsapp')).toHaveLength(1);
  await expect(card(page, 'Abdul Rahman')).toContainText('₹ 212');
  await expect(card(page, 'Sanjay Patil')).toContainText('₹ 100');
  // The box keeps its tick, so the first press only removes it.
  const selectAll = page.getByRole('checkbox', { name: /^Select All/ });
  await selectAll.click();
  await expect(selectAll).not.toBeChecked();

  await page.getByRole('button', { name: 'More' }).click();
  await page.getByRole('button', { name: 'View Report' }).click();
  // The cells run together as 6, 4, 2 and 224: three plans of two litres, four litres delivered,
  // two left, and four times 56.
  await expect(page.getByRole('row').nth(1)).toHaveText(/Cow Milk \(L\)642224/);
  // The dial stays open below the report.
  await back(page);
  await expect(page.getByRole('button', { name: 'View Report' })).toBeVisible();
  await back(page);
  await expect(page.getByRole('button', { name: 'View Report' })).toHaveCount(0);
});

test('actions from a customer card update the card', async ({ page, service, signIn }) => {
  await signIn();
  await openRound(page);
  const ramesh = card(page, 'Ramesh Kumar Sharma');
  const choose = async (entry: string) => {
    await ramesh.getByRole('button', { name: /options$/ }).click();
    await page.getByRole('menuitem', { name: entry, exact: true }).click();
  };
  await choose('On Leave');
  await expect(ramesh).toContainText('On Leave');
  await expect(ramesh.getByRole('button', { name: /^Deliver: / })).toHaveCount(0);
  await choose('Cancel Leave');
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(ramesh).toContainText('Cow Milk: 2 litre');

  await press(page, 'Ramesh Kumar Sharma', 'Receive Cash');
  const form = page.getByRole('dialog').last();
  await form.getByRole('textbox', { name: /Amount/ }).fill('40.5');
  await form.getByRole('button', { name: 'Receive' }).click();
  await expect(ramesh).toContainText('₹ 59.5');

  // The selection for a joint delivery stays.
  await page.getByRole('checkbox', { name: 'Sanjay Patil' }).click();
  await choose('Manage Leave(s)');
  const leave = page.getByRole('dialog', { name: "Add Customer's Leave(s)" });
  // The leave starts tomorrow, so tonight's delivery has to stay possible, as the Deliver button
  // shows further down.
  await pickDay(page, 'From Date', dayFrom(1));
  await leave.getByRole('button', { name: 'Save' }).click();
  await expect(leave).toHaveCount(0);
  await back(page);
  await expect(ramesh.getByRole('button', { name: /^Deliver: / })).toBeVisible();
  await expect(page.getByRole('checkbox', { name: 'Sanjay Patil' })).toBeChecked();

  await choose('Edit Customer');
  await expect(page.getByRole('button', { name: 'Customer Billing Details' })).toBeVisible();
  // The name changes in the database while the edit screen is open, so the new one can show only
  // if the list loads again on return. `ramesh` would find nothing then, as it looks for the old
  // name.
  service.db.update('customer', 1, { name: 'Ramesh the Elder' });
  await back(page);
  await expect(page.getByText('Ramesh the Elder')).toBeVisible();
});

test('after a delivery of bottles, the form for returning empty ones opens', async ({ page, service, signIn }) => {
  service.db.insert('schedule', { customer_id: 2, product_id: 3, shift: 'evening', quantity: 3, start_date: '2025-01-01' });
  service.db.insert('bottle', { customer_id: 2, product_id: 3, date: '', opening: 4 });
  await signIn();
  await openRound(page);
  await press(page, 'Sanjay Patil', 'Deliver');
  await expect(page.getByRole('heading', { name: 'Receive Bottles' })).toBeVisible();
  await expect(page.getByText('Sanjay Patil').last()).toBeVisible();
  await back(page);
  await expect(card(page, 'Sanjay Patil').getByRole('button', { name: 'Edit' })).toBeVisible();
});

test('at most 100 customers can be selected, and only those that a search finds', async ({ page, service, signIn }) => {
  const { db } = service;
  // Counts n from 1 to 120 and makes a customer of each number. With the three planned before, 123
  // are on the round, more than the limit of 100. Names and tokens carry the number, so they
  // differ.
  db.run(
    `WITH RECURSIVE number (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM number WHERE n < 120)
     INSERT INTO customer (dairy_id, name, mobile_no, position, token, created_on)
     SELECT 1, 'Guest ' || n, '9700000000', 100 + n, 'guest' || n, '2025-01-01' FROM number`,
  );
  db.run(
    `INSERT INTO schedule (customer_id, product_id, shift, quantity, start_date)
     SELECT id, 1, 'evening', 1, '2025-01-01' FROM customer WHERE name LIKE 'Guest%'`,
  );
  await signIn();
  await openRound(page);
  const selectAll = page.getByRole('checkbox', { name: /^Select All/ });
  await selectAll.click();
  await closeMessage(page, 'Maximum 100 Customers Selected');
  await expect(selectAll).toHaveText(/\(100\)/);
  // The hundred chosen before stay selected while the search narrows the list, so even a single
  // further tick is refused.
  await page.getByPlaceholder('Search...').fill('guest 120');
  await page.getByRole('checkbox', { name: 'Guest 120' }).click();
  await closeMessage(page, 'Maximum 100 Customer can select');
  // The first press takes the old selection away, the second selects what the search finds: one
  // customer, not a hundred.
  await selectAll.click();
  await selectAll.click();
  await expect(selectAll).toHaveText(/\(1\)/);
});

test('a delivery person delivers in their own name, at the rates of the dairy, if they have the right', async ({
  page,
  service,
  signIn,
}) => {
  const { db } = service;
  const { id } = db.get<{ id: number }>("SELECT id FROM user WHERE mobile_no = '9000000011'") ?? { id: 0 };
  // Replaces the whole list of rights. Called without keys, it stores `[]` and takes all of them
  // away.
  const allow = (...keys: string[]) => db.update('user', id, { permissions: JSON.stringify(keys) });
  allow();
  await signIn('9000000011');
  await page.getByRole('button', { name: /^Sale \/ Delivery/ }).click();
  await expect(page.getByText('Choose a Delivery Group')).toBeVisible();
  await expect(page.getByText('Make entries for the delivery person?')).toHaveCount(0);
  await page.getByRole('radio', { name: 'Evening' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await press(page, 'Ramesh Kumar Sharma', 'Deliver');
  await closeMessage(page, 'Unauthorized access!');

  // The user stays signed in, so the new right has to count without a new sign-in.
  allow('can_add_delivery');
  await press(page, 'Ramesh Kumar Sharma', 'Change Quantity');
  const entry = page.getByRole('dialog', { name: 'Select Product' });
  await expect(entry.getByLabel('Cow Milk: Rate', { exact: true })).not.toBeEditable();
  await entry.getByLabel('Cow Milk: Qty', { exact: true }).fill('3');
  await entry.getByRole('button', { name: 'Deliver' }).click();
  await expect(card(page, 'Ramesh Kumar Sharma')).toContainText('Cow Milk: 3 litre');
  // A single row shows that the refused attempt left nothing behind. Its rate of 56 is the
  // dairy's, and both user columns hold the person who is signed in.
  expect(db.all('SELECT delivered_by, recorded_by, rate FROM delivery')).toEqual([{ delivered_by: id, recorded_by: id, rate: 56 }]);
});

test('a delivery person who may not see mobile numbers picks the recipient of a message in WhatsApp', async ({ page, service, signIn }) => {
  // The list holds the right to deliver and nothing else: the delivery goes through, but the
  // number is withheld from this user.
  service.db.run(`UPDATE user SET permissions = '["can_add_delivery"]' WHERE mobile_no = '9000000011'`);
  await signIn('9000000011');
  await page.getByRole('button', { name: /^Sale \/ Delivery/ }).click();
  await page.getByRole('radio', { name: 'Evening' }).click();
  await page.getByRole('radio', { name: 'WhatsApp', exact: true }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await press(page, 'Ramesh Kumar Sharma', 'Deliver');
  await expect
    .poll(() => phoneLog(page, 'whatsapp'))
    .toMatchObject([{ with: { number: '', text: expect.stringContaining('Cow Milk: 2') } }]);
});
