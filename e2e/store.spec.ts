/*
 * Runs the E-Store screens from the owner's side: subscription requests, delivery areas, customers
 * and the dashboard's counts. Tests sign in, reach a part through `openStore` and work in dialogs
 * that `sheet` finds by name. Approving, declining and deleting go through `confirmWithNumber`.
 * `service.fail` makes a path answer with an error or hold its response, and a call with the path
 * alone lifts that again. Where the screen can't prove what was stored, `service.db` is read
 * directly.
 */
import type { Page } from '@playwright/test';
import { back, closeMessage, confirmWithNumber, expect, loseResponse, test } from './service.ts';

const AREAS = '/api/v2/estore/estore_delivery_locations';
const REQUESTS = '/api/v2/estore/estore_subscription_requests';

/**
 * Call it on the main dashboard, after signing in. Waiting for the heading makes sure that `part`
 * is looked for on the store's own dashboard. Without `part` it stays there.
 */
async function openStore(page: Page, part?: string) {
  await page.getByRole('button', { name: 'E-Store', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'E-Store Dashboard' })).toBeVisible();
  if (part) await page.getByRole('button', { name: part, exact: true }).click();
}
const sheet = (page: Page, name: string) => page.getByRole('dialog', { name });

test('an approved request becomes a customer on the morning round', async ({ page, signIn }) => {
  await signIn();
  await openStore(page);
  await page.getByRole('button', { name: 'Imtiaz Sayyed, Buffalo Milk' }).click();
  const details = sheet(page, 'Subscription Details');
  await expect(details).toContainText('1 L');
  await details.getByRole('button', { name: 'Approve' }).click();
  await confirmWithNumber(sheet(page, 'Active?'));
  await expect(page.getByText('Subscription Status Changed')).toBeVisible();

  const card = page.getByRole('button', { name: 'Imtiaz Sayyed, Buffalo Milk' });
  await expect(card).toContainText('Active');
  await card.click();
  await details.getByRole('button', { name: 'Profile' }).click();
  await expect(page.getByRole('heading', { name: 'Profile' })).toBeVisible();
  await expect(page.getByText('Imtiaz Sayyed').filter({ visible: true })).toBeVisible();
  // The request is still open below.
  await back(page);
  await expect(details).toBeVisible();
  // The first step closes the details, the second leaves the E-Store for the main dashboard.
  await back(page);
  await back(page);
  await page.getByRole('button', { name: /^Sale \/ Delivery/ }).click();
  await page.getByRole('radio', { name: 'Morning' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByPlaceholder(/Search/).fill('Imtiaz');
  await expect(page.getByRole('group', { name: 'Imtiaz Sayyed' })).toContainText('Buffalo Milk: 1 litre');
});

test('a declined request stays in the list and can still be approved, and a refusal says why', async ({ page, service, signIn }) => {
  await signIn();
  await openStore(page, 'Subscriptions');
  const card = page.getByRole('button', { name: 'Deepa Nair, Buffalo Milk' });
  const details = sheet(page, 'Subscription Details');
  await card.click();
  await details.getByRole('button', { name: 'Decline' }).click();
  await confirmWithNumber(sheet(page, 'Declined?'));
  await expect(card).toContainText('Declined');

  await card.click();
  await expect(details.getByRole('button', { name: 'Decline' })).toBeDisabled();
  // The product is deleted behind the app's back, so the service refuses the approval and the app
  // has to show its reason.
  service.db.run('UPDATE product SET deleted_at = ? WHERE id = 2', '2027-01-01');
  await details.getByRole('button', { name: 'Approve' }).click();
  await confirmWithNumber(sheet(page, 'Active?'));
  await closeMessage(page, 'no longer sold');

  // Without a reason from the service, only the app's own message shows.
  service.fail(`${REQUESTS}/2`, { status: 500 });
  await details.getByRole('button', { name: 'Approve' }).click();
  await confirmWithNumber(sheet(page, 'Active?'));
  await expect(page.getByRole('alert')).toContainText('500');
  await expect(details.getByRole('button', { name: 'Approve' })).toBeEnabled();
  service.fail(`${REQUESTS}/2`);

  // The response is lost, but the request is approved, so it can't be decided again.
  service.db.run('UPDATE product SET deleted_at = NULL WHERE id = 2');
  // Without `times`, the route stays in place, so the response to the approval never arrives. The
  // 'ACTIVE' below can't come from it, and the app has to get the new status another way.
  await page.route(`**${REQUESTS}/2`, loseResponse);
  await details.getByRole('button', { name: 'Approve' }).click();
  await confirmWithNumber(sheet(page, 'Active?'));
  await expect(details).toContainText('ACTIVE');
  await expect(details.getByRole('button', { name: 'Profile' })).toBeEnabled();
});

test('requests can be filtered, and the bar shows the filter', async ({ page, signIn }) => {
  await signIn();
  await openStore(page, 'Subscriptions');
  await page.getByRole('button', { name: 'Search...' }).click();
  const filters = sheet(page, 'Filters');
  // The three choices set the date, the direction and the status. Together they make up the bar's
  // name below, and its number counts them.
  for (const choice of ['Delivery Start Date', 'Oldest First', 'Pending']) await filters.getByRole('radio', { name: choice }).click();
  await filters.getByRole('button', { name: 'Apply Filter' }).click();
  const bar = page.getByRole('button', { name: 'start_date, asc, pending' });
  await expect(bar).toContainText('3');
  // Gives the distance from the top, or 0 for a card that has no box. A smaller value means higher
  // up, so Neha's earlier start date has to come before Vikram's. The poll allows for cards that
  // are still being sorted.
  const heightOf = async (name: string) => (await page.getByRole('button', { name }).boundingBox())?.y ?? 0;
  await expect.poll(async () => (await heightOf('Neha Kale, Cow Milk')) < (await heightOf('Vikram Rathod, Cow Milk'))).toBe(true);
  await expect(page.getByRole('button', { name: 'Pallavi Wagh, Cow Milk' })).toHaveCount(0);
  await bar.click();
  await filters.getByRole('button', { name: 'Reset' }).click();
  await expect(page.getByRole('button', { name: 'Pallavi Wagh, Cow Milk' })).toBeVisible();
});

test('an area can be drawn by finger, changed and deleted', async ({ page, service, signIn }) => {
  // Set before the map opens, so the test doesn't depend on tiles from the internet.
  await page.route(/openstreetmap/, (route) => route.abort());
  await signIn();
  await openStore(page, 'Locations');
  await page.getByRole('button', { name: 'To create delivery location' }).click();
  await page.getByRole('textbox', { name: 'Enter Location' }).fill('FC Road, Pune');
  await page.getByRole('button', { name: 'Search' }).click();
  const map = page.locator('.leaflet-container');
  // The map moves there. Below its tiles, a grid shows the coordinates.
  await expect(map.getByText(/^18\.5\d+, 73\.8/).first()).toBeVisible();

  const save = page.getByRole('button', { name: 'Save' });
  const alert = page.getByRole('alertdialog');
  // A second tap on the same spot adds no corner.
  for (let i = 0; i < 2; i++) await map.click({ position: { x: 100, y: 200 } });
  // A space alone counts as no name. The name is checked before the corners, as both are wrong
  // here.
  await page.getByRole('textbox', { name: 'Enter Location Name' }).fill(' ');
  await save.click();
  await expect(page.getByText('Please enter location name')).toBeVisible();
  await page.getByRole('button', { name: 'Okay' }).click();
  await page.getByRole('textbox', { name: 'Enter Location Name' }).fill('Deccan');
  // An area needs three corners and the two taps made one, so 3 - 1 = 2 are missing.
  await save.click();
  await expect(page.getByText('Create 2 more point on Map')).toBeVisible();
  await page.getByRole('button', { name: 'Okay' }).click();
  await expect(alert).toHaveCount(0);

  // After the first corner, dragging draws.
  await page.mouse.move(300, 300);
  await page.mouse.down();
  await page.mouse.move(320, 420, { steps: 4 });
  await page.mouse.move(150, 450, { steps: 4 });
  await page.mouse.up();
  await page.getByRole('button', { name: 'Undo' }).click();
  await save.click();
  await expect(page.getByText('Delivery location created')).toBeVisible();
  const [drawn] = service.db.all<{ coordinates: string }>("SELECT coordinates FROM estore_area WHERE area_name = 'Deccan'");
  const corners = JSON.parse(drawn?.coordinates ?? '[]') as [number, number][];
  // This fits the tapped corner plus one for each of the 2 x 4 drag steps, less the one that Undo
  // takes back: 1 + 8 - 1 = 8.
  expect(corners).toHaveLength(8);
  // Latitude comes first, and rounding down compares whole degrees: 18.5 gives 18 and 73.8 gives
  // 73.
  expect(corners[0]?.map(Math.floor)).toEqual([18, 73]);

  await page.getByRole('button', { name: 'Deccan: Edit' }).click();
  await expect(page.getByRole('textbox', { name: 'Enter Location Name' })).toHaveValue('Deccan');
  await page.getByRole('textbox', { name: 'Enter Location Name' }).fill('Deccan Gymkhana');
  await save.click();
  await expect(page.getByText('Delivery location updated')).toBeVisible();
  // The new area has id 4, after the three of the demo data. Saving only a new name must leave its
  // corners as they were.
  expect(service.db.get('SELECT coordinates FROM estore_area WHERE id = 4')).toEqual(drawn);
  await page.getByRole('button', { name: 'Deccan Gymkhana: Delete' }).click();
  await confirmWithNumber(sheet(page, 'Warning'));
  await expect(page.getByText('Location Deleted')).toBeVisible();
  await expect(page.getByText('Deccan Gymkhana')).toHaveCount(0);
});

test('an area keeps its products if they fail to load', async ({ page, service, signIn }) => {
  const products = () => service.db.all('SELECT product_id AS id FROM estore_area_product WHERE area_id = 1');
  const card = (count: number) => page.getByRole('button', { name: `Product (${count})` });
  await signIn();
  await openStore(page, 'Locations');
  // Another area's list is loaded first, so its products are at hand when those of area 1 fail.
  // They must not be saved in their place.
  await card(4).click();
  const list = sheet(page, 'Product List');
  await expect(list.getByRole('checkbox', { name: 'Curd', checked: true })).toBeVisible();
  await list.getByRole('button', { name: 'Close' }).click();

  service.fail(`${AREAS}/1/estore_delivery_location_milkman_products`, { status: 500 });
  await card(7).click();
  await expect(list.getByRole('button', { name: 'Try again' })).toBeVisible();
  await expect(list.getByRole('button', { name: 'Save' })).toBeDisabled();
  service.fail(`${AREAS}/1/estore_delivery_location_milkman_products`);
  await list.getByRole('button', { name: 'Try again' }).click();
  await list.getByPlaceholder('Search by Name').fill('butter');
  // `checked: false` finds the box only while it is unticked, so Butter isn't in the area yet. The
  // products that the search hides are saved too: 7 + 1 = 8.
  await list.getByRole('checkbox', { name: 'Butter', checked: false }).click();
  await list.getByRole('button', { name: 'Save' }).click();
  await expect(card(8)).toBeVisible();
  expect(products()).toHaveLength(8);

  // "Select All" includes products that the search hides. An empty selection can be saved too.
  await card(8).click();
  await expect(list.getByPlaceholder('Search by Name')).toHaveValue('butter');
  // The first click selects everything, the second clears everything. If hidden products were
  // skipped, some rows would be left below.
  await list.getByRole('checkbox', { name: 'Select All' }).click();
  await list.getByRole('checkbox', { name: 'Select All' }).click();
  await list.getByRole('button', { name: 'Save' }).click();
  // One of the two is this area, the other had no products from the start.
  await expect(card(0)).toHaveCount(2);
  expect(products()).toEqual([]);
});

test('products that load late for one area do not show for another', async ({ page, service, signIn }) => {
  const path = `${AREAS}/1/estore_delivery_location_milkman_products`;
  await signIn();
  await openStore(page, 'Locations');
  const list = sheet(page, 'Product List');
  // The service keeps this response back until `fail` is called with the path alone. Meanwhile the
  // second area is opened, so the answers come in the reverse order.
  service.fail(path, { held: true });
  await page.getByRole('button', { name: 'Product (7)' }).click();
  await list.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Product (4)' }).click();
  await expect(list.getByRole('checkbox', { name: 'Curd', checked: true })).toBeVisible();
  // The wait has to start before the response is released, or it could be missed.
  const late = page.waitForResponse(`**${path}`);
  service.fail(path);
  await late;
  // Nothing should change on the screen, so there is nothing to wait for. The pause gives a wrong
  // update time to show.
  await page.waitForTimeout(300);
  // Only the first area has paneer.
  await expect(list.getByRole('checkbox', { name: 'Paneer', checked: false })).toBeVisible();
});

test('an area has its own delivery persons and payment methods', async ({ page, service, signIn }) => {
  await signIn();
  await openStore(page, 'Locations');
  await page.getByRole('button', { name: 'Delivery Person (0)' }).click();
  const persons = sheet(page, 'Delivery Persons List');
  await persons.getByRole('checkbox', { name: 'Suresh Jadhav' }).click();
  await persons.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('button', { name: 'Delivery Person (1)' })).toHaveCount(3);

  await page.getByRole('button', { name: 'Onetime Order Payment Mode' }).last().click();
  const modes = sheet(page, 'Select Payment Method');
  await modes.getByRole('checkbox', { name: 'Online Payment' }).click();
  // The last area on the page has id 3. The dialog has to stay open with its choice after the
  // failure, since Save is pressed again without another tick.
  service.fail(`${AREAS}/3/update_onetime_order_payment_mode`, { status: 500 });
  await modes.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Try again later!');
  service.fail(`${AREAS}/3/update_onetime_order_payment_mode`);
  await modes.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('button', { name: 'Onetime Order Payment Mode' }).last()).toContainText('Online Payment');
});

test('a customer of the store can be called and found on the map', async ({ page, signIn }) => {
  await signIn();
  await openStore(page, 'Customers');
  await page.getByRole('button', { name: 'Search...' }).click();
  await page.getByRole('checkbox', { name: 'Subscribed Only' }).click();
  await page.getByRole('button', { name: 'Apply Filter' }).click();
  await expect(page.getByRole('button', { name: 'Ramesh Kumar Sharma' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Deepa Nair' })).toHaveCount(0);
  await page.getByRole('button', { name: 'Subscribed Only' }).click();
  await page.getByRole('button', { name: 'Reset' }).click();

  await page.getByRole('button', { name: 'Deepa Nair' }).click();
  await page.getByRole('button', { name: 'Mobile Number' }).click();
  await page.getByRole('button', { name: 'Addresses (1)' }).click();
  await page.getByRole('button', { name: /^Shop 4 & 5/ }).click();
  const opened = await page.evaluate(() => window.phone.log.map((entry) => JSON.stringify(entry)));
  expect(opened.join()).toContain('tel:9000700002');
  // The address is one value in a link, so its special characters have to be encoded: '&' becomes
  // %26, ',' becomes %2C and '#' becomes %23. A plain '&' or '#' would cut it off there.
  expect(opened.join()).toContain('Shop%204%20%26%205%2C%20%2312');
});

test('a dairy without the store sees its benefits', async ({ page, signIn }) => {
  const calls: string[] = [];
  // Listening starts before signing in, so a store request from the main dashboard would count as
  // well.
  page.on('request', (request) => request.url().includes('/estore/') && calls.push(request.url()));
  await signIn('9000000002');
  await openStore(page);
  await expect(page.getByText('Benefits of Our E-Store Feature')).toBeVisible();
  expect(calls).toEqual([]);
});

test('counts that fail to load do not show as 0', async ({ page, service, signIn }) => {
  // The failure is set before signing in, so the first load of the counts already meets it.
  service.fail('/api/v2/estore/estore_dashboard', { status: 500 });
  await signIn();
  await openStore(page);
  await expect(page.getByText('This could not be loaded.')).toBeVisible();
  await expect(page.getByText('0', { exact: true })).toHaveCount(0);
  service.fail('/api/v2/estore/estore_dashboard');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('button', { name: 'Recent Orders: View All' })).toBeVisible();
  await expect(page.getByText('4', { exact: true }).first()).toBeVisible();
});

test('a late response does not close another request', async ({ page, service, signIn }) => {
  await signIn();
  await openStore(page, 'Subscriptions');
  const details = sheet(page, 'Subscription Details');
  await page.getByRole('button', { name: 'Rohan Bhosale, Cow Milk Bottle' }).click();
  // Held only after the details are open, so it is the decline that waits. The sheet has the same
  // name for both requests, so the checks look for the customer's name to tell which one is open.
  service.fail(`${REQUESTS}/4`, { held: true });
  await details.getByRole('button', { name: 'Decline' }).click();
  await confirmWithNumber(sheet(page, 'Declined?'));
  await details.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Vikram Rathod, Cow Milk' }).click();
  await expect(details).toContainText('Vikram Rathod');
  // This releases the decline while the other request is open. Waiting for the message makes sure
  // that the app has handled it before the last check.
  service.fail(`${REQUESTS}/4`);
  await expect(page.getByText('Subscription Status Changed')).toBeVisible();
  await expect(details).toContainText('Vikram Rathod');
});
