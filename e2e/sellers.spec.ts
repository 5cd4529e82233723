/*
 * Tests the buying side of the dairy: its sellers, the purchases made from them, the dashboard and
 * the menu. Before each test the user is signed in and taken to the milk collection screen, and
 * from there a test opens the list of sellers or stays on the dashboard. Expected figures are
 * mostly computed from the database while the test runs, and changes made on the page are looked
 * up there as well. Failures are staged in two ways: a page route loses an answer on its way to
 * the browser, while service.fail makes the service itself answer with an error until it is called
 * again without one.
 */
import type { Page } from '@playwright/test';
import { back, button, expect, loseResponse, test, waitForStorage } from './service.ts';

/**
 * Serves as the path for service.fail and, with ** in front to cover the host, as the pattern for
 * page routes.
 */
const SELLERS = '/api/v1/milk_collection/seller_customers';
/**
 * Labels such as 'FAT Only' repeat under each milk, so a checkbox has to be looked up within the
 * group of its product.
 */
const product = (page: Page, name: string) => page.getByRole('group', { name, exact: true });

test.beforeEach(async ({ page, signIn }) => {
  await signIn();
  await page.getByRole('button', { name: /^Milk Collection/ }).click();
});

/**
 * Returns only when the first seller shows, so the tests don't act on a list that is still
 * loading.
 */
const openSellers = async (page: Page) => {
  await button(page, 'Sellers').click();
  await expect(page.getByText('(1) #1 Bhau Gaikwad')).toBeVisible();
};

test('sellers can be added one after the other, and a refusal keeps the typed values', async ({ page, service }) => {
  await openSellers(page);
  await button(page, 'Add Seller').click();
  await page.getByLabel('Enter Seller Name').fill('A');
  await button(page, 'Save').click();
  await expect(page.getByText('Must be 2 characters or more')).toBeVisible();
  await expect(page.getByText('Required')).toBeVisible();

  await page.getByLabel('Enter Seller Name').fill('Asha Patil');
  await page.getByRole('checkbox', { name: "I don't have a mobile number" }).click();
  await page.getByLabel('Code Number').fill('3');
  // The name and number now pass, so the form gets as far as asking for a product.
  await button(page, 'Save').click();
  await expect(page.getByText('Please select atleast one product')).toBeVisible();
  await button(page, 'Okay').click();

  const cowMilk = product(page, 'Cow Milk');
  await cowMilk.getByRole('checkbox', { name: 'FAT Only' }).click();
  // The ways of buying one product exclude each other: ticking Fix Rate unticks FAT Only.
  await cowMilk.getByRole('checkbox', { name: 'Fix Rate' }).click();
  await expect(cowMilk.getByRole('checkbox', { name: 'FAT Only' })).not.toBeChecked();
  // The rate field has the same name as the checkbox, and only the role tells them apart.
  await cowMilk.getByRole('textbox', { name: 'Fix Rate' }).fill('36.5');
  await button(page, 'Save & Add Next').click();
  await expect(page.getByRole('alertdialog', { name: 'Error!' })).toContainText('Code 3 belongs to Radha Bai');
  await button(page, 'Ok').click();

  // Only the code is changed after the refusal. That the name and the rate of 36.5 are stored
  // below proves that the form kept them. An empty code is allowed for a new seller and gets a
  // number, here 13.
  await page.getByLabel('Code Number').fill('');
  await button(page, 'Save & Add Next').click();
  await expect(page.getByText('Seller Added')).toBeVisible();
  // After 'Save & Add Next' the form is empty and the cursor is back in the name, ready for the
  // next seller.
  await expect(page.getByLabel('Enter Seller Name')).toBeFocused();
  await expect(page.getByLabel('Enter Seller Name')).toHaveValue('');
  await expect(cowMilk.getByRole('checkbox', { name: 'Fix Rate' })).not.toBeChecked();
  expect(
    service.db.get("SELECT code, buy_type, fix_rate FROM seller JOIN seller_product ON seller_id = seller.id WHERE name = 'Asha Patil'"),
  ).toEqual({
    code: 13,
    buy_type: 'fix_rate',
    fix_rate: 36.5,
  });

  await page.getByLabel('Enter Seller Name').fill('Second Seller');
  // The number is typed with country code and spaces, but the list shows just its ten digits.
  await page.getByLabel('Enter Mobile Number').fill('+91 98765 43210');
  await cowMilk.getByRole('checkbox', { name: 'FAT and SNF' }).click();
  await button(page, 'Save').click();
  // Capitals find 'Second Seller' too. In the result, the number in brackets is the position in
  // the list and the one after # is the code.
  await page.getByPlaceholder('Search...').fill('SECOND');
  await expect(page.getByText('(14) #14 Second Seller')).toBeVisible();
  await expect(page.getByText('9876543210')).toBeVisible();
});

test('a seller is added exactly once if the response is lost', async ({ page, service }) => {
  await openSellers(page);
  await button(page, 'Add Seller').click();
  await page.getByLabel('Enter Seller Name').fill('Asha Patil');
  await page.getByLabel('Enter Mobile Number').fill('9876543210');
  await product(page, 'Buffalo Milk').getByRole('checkbox', { name: 'FAT Only' }).click();
  // The service adds the seller, but the page never learns of it. The second Save sends the same
  // form again and must end in success without adding another row.
  await page.route(`**${SELLERS}`, loseResponse);
  await button(page, 'Save').click();
  await expect(page.getByText('No internet connection')).toBeVisible();
  await page.unroute(`**${SELLERS}`);
  await button(page, 'Save').click();
  await page.getByPlaceholder('Search...').fill('13');
  await expect(page.getByText('#13 Asha Patil')).toBeVisible();
  expect(service.db.all("SELECT 1 FROM seller WHERE name = 'Asha Patil'")).toHaveLength(1);
});

test('a seller can be changed, deactivated, moved and deleted', async ({ page, service }) => {
  await openSellers(page);
  // Finds the seller by name, which stays the same while code and position change during the test.
  const options = async (option: string) => {
    await button(page, 'Kisan Thorat: options').click();
    await button(page, option).click();
  };
  await options('Edit');
  // Unlike for a new seller, the code can't be left empty when changing one.
  await page.getByLabel('Code Number').fill('');
  await page.getByLabel('Enter Address').fill('By the well');
  await button(page, 'Update').click();
  await expect(page.getByText('Required')).toBeVisible();
  await page.getByLabel('Code Number').fill('200');
  // This click takes buffalo milk away, and the next one adds cow milk, so the query below must
  // find product 1 alone.
  await product(page, 'Buffalo Milk').getByRole('checkbox', { name: 'FAT Only' }).click();
  await product(page, 'Cow Milk').getByRole('checkbox', { name: 'FAT and SNF' }).click();
  await button(page, 'Update').click();
  await expect(page.getByText('(2) #200 Kisan Thorat')).toBeVisible();
  await expect(page.getByText('By the well')).toBeVisible();
  // A product that is taken away keeps its row and gets a deletion time, so the query has to leave
  // such rows out.
  const bought = 'SELECT product_id, buy_type FROM seller_product WHERE seller_id = 2 AND deleted_at IS NULL';
  expect(service.db.all(bought)).toEqual([{ product_id: 1, buy_type: 'fat_snf' }]);

  const toggle = page.getByRole('switch', { name: 'Kisan Thorat' });
  // Narrows the list to this seller, so the counts of the buy button below are about this card
  // alone.
  await page.getByPlaceholder('Search...').fill('200');
  await expect(button(page, /^Buy Product: /)).toHaveCount(1);
  await toggle.click();
  await expect(toggle).not.toBeChecked();
  await expect(button(page, /^Buy Product: /)).toHaveCount(0);
  // The status is 200, so the page has to notice the error in the body. It joins the messages with
  // a comma, and the switch must stay off.
  service.fail(`${SELLERS}/2`, { status: 200, body: { error: true, message: ['Not now', 'Sorry'] } });
  await toggle.click();
  await expect(page.getByRole('alert')).toContainText('Error : Not now, Sorry');
  await expect(toggle).not.toBeChecked();
  // Without a second argument the call ends the staged failure.
  service.fail(`${SELLERS}/2`);

  await options('Change Sequence');
  await page.getByRole('combobox', { name: 'Change Sequence' }).click();
  // Without exact, 'Position-1' would also match 'Position-10'.
  await page.getByRole('radio', { name: 'Position-1', exact: true }).click();
  await button(page, 'Update').click();
  // Only the position has changed, from 2 to 1; the code is still 200.
  await expect(page.getByText('(1) #200 Kisan Thorat')).toBeVisible();

  await options('Delete');
  await button(page, 'Yes, Delete').click();
  await expect(page.getByText('Seller deleted')).toBeVisible();
  await expect(page.getByText('Kisan Thorat')).toHaveCount(0);
  // The search still holds the code of the deleted seller. Once it is cleared, the list shows that
  // the remaining sellers have moved up to position 1.
  await page.getByPlaceholder('Search...').fill('');
  await expect(page.getByText('(1) #1 Bhau Gaikwad')).toBeVisible();
});

test('the dashboard shows the purchases of the selected product and days', async ({ page, service }) => {
  const choose = async (label: string, choice: string) => {
    await page.getByRole('combobox', { name: label }).click();
    await page.getByRole('radio', { name: choice, exact: true }).click();
  };
  // Adds up one product and shift on the latest day that has a purchase of any kind. total() gives
  // 0 where sum() would give null, so a shift without purchases still yields a number to look for.
  const bought = (productId: number, shift: string) =>
    service.db.get<{ liters: number }>(
      `SELECT total(quantity) AS liters FROM purchase_record WHERE dairy_id = 1 AND product_id = ? AND shift = ? AND date = (SELECT max(date) FROM milk_purchase)`,
      productId,
      shift,
    )?.liters;
  // Exact, because '5 L' would otherwise be found within '15 L' as well.
  await expect(page.getByText(`${bought(1, 'morning')} L`, { exact: true })).toBeVisible();
  await choose('By Product', 'Buffalo Milk');
  await expect(page.getByText(`${bought(2, 'morning')} L`, { exact: true })).toBeVisible();
  await choose('Product Analysis', 'Last 7 Days');
  const bars = page.getByRole('button', { name: /: [\d.]+ liter$/ });
  await expect(bars).toHaveCount(7);
  // The last bar is the latest day, so it must agree with the same query as the card.
  await bars.last().click();
  await expect(page.getByText(`: ${bought(2, 'morning')} liter`)).toBeVisible();

  // If the data for a selection fails to load, the old data stays, with the old selection.
  const analysis = '/api/v1/milk_collection/milk_collections/analysis';
  service.fail(analysis, { status: 500 });
  await choose('By Product', 'Cow Milk');
  await expect(page.getByRole('alert').first()).toBeVisible();
  await expect(page.getByRole('combobox', { name: 'By Product' })).toContainText('Buffalo Milk');
  await expect(bars).toHaveCount(7);
  service.fail(analysis);
  await choose('Product Analysis', 'Last 10 Days');
  await expect(bars).toHaveCount(10);

  // If the products fail to load, the dashboard must not say that there are none.
  service.fail('/api/v1/milkman_products', { status: 500 });
  await waitForStorage(page);
  // Starts the app afresh, so it has to ask for the products again and meets the failure.
  await page.goto('/');
  await expect(page.getByText('This could not be loaded')).toBeVisible();
  await expect(page.getByText('Product not added')).toHaveCount(0);
  service.fail('/api/v1/milkman_products');
  await button(page, 'Try again').click();
  await expect(page.getByText(`${bought(1, 'morning')} L`, { exact: true })).toBeVisible();
});

test('a new purchase shows on the card of the seller and on the dashboard', async ({ page, service }) => {
  // Formatted with two decimals, as on the card, so the text can be compared directly.
  const owed = () => service.db.get<{ due: number }>('SELECT due FROM seller_balance WHERE seller_id = 3')?.due.toFixed(2);
  // Takes the latest day with a purchase, which need not be the current date. There is one row for
  // each shift that has purchases, and none for the others.
  const today = () =>
    service.db.all<{ liters: number }>(
      `SELECT total(quantity) AS liters FROM purchase_record
       WHERE dairy_id = 1 AND product_id = 1 AND date = (SELECT max(date) FROM milk_purchase) GROUP BY shift ORDER BY shift`,
    );
  await openSellers(page);
  await page.getByPlaceholder('Search...').fill('Radha');
  const before = owed();
  await expect(page.getByText(`₹ ${before}`)).toBeVisible();
  await button(page, /^Buy Product: /).click();
  await page.getByRole('radio', { name: 'Evening' }).click();
  await page.getByRole('textbox', { name: 'Quantity' }).fill('7.25');
  await button(page, 'Submit').click();
  await expect(page.getByText('Milk Collection Added')).toBeVisible();
  await back(page);
  // Makes sure that the amount has really changed. Otherwise the next check would pass on a card
  // that still shows the old one.
  expect(owed()).not.toBe(before);
  await expect(page.getByText(`₹ ${owed()}`)).toBeVisible();
  await back(page);
  // Read after the purchase, so the evening figure includes the 7.25 litres just added.
  for (const { liters } of today()) await expect(page.getByText(`${liters} L`, { exact: true })).toBeVisible();
});

test('the menu leads back to a purchase that was started from the card of a seller', async ({ page }) => {
  await openSellers(page);
  await page.getByPlaceholder('Search...').fill('Radha');
  await button(page, /^Buy Product: /).click();
  const quantity = page.getByRole('textbox', { name: 'Quantity' });
  await quantity.fill('7.25');
  // Until everything has loaded, the wait dialog covers the edge.
  await expect(page.getByText(/^Total: 11$/)).toBeVisible();
  // Drags from the left edge to the right to pull the menu open. The ten steps give the page a
  // series of moves instead of a single jump.
  await page.mouse.move(2, 400);
  await page.mouse.down();
  await page.mouse.move(300, 400, { steps: 10 });
  await page.mouse.up();
  // Must return to the purchase already begun and not open an empty one: quantity and seller are
  // still filled in below.
  await page.getByRole('navigation', { name: 'Menu' }).getByRole('button', { name: 'Buy Products' }).click();
  await expect(page.getByRole('navigation', { name: 'Menu' })).toBeHidden();
  await expect(quantity).toHaveValue('7.25');
  await expect(page.getByRole('combobox', { name: 'Select Seller Name' })).toContainText('Radha Bai');
});

test('the menu leads to the screens of the buying side', async ({ page }) => {
  const menu = page.getByRole('navigation', { name: 'Menu' });
  await button(page, 'Menu').click();
  await expect(menu).toContainText('Nandini Vihar Dairy9000000001');
  await expect(menu.getByRole('button')).toHaveCount(20);
  await back(page);
  // Maps the menu entry to the heading of its screen, as the two can differ: Settings leads to 'My
  // Account'.
  const screens = { Sellers: 'Sellers List', 'Rate Chart': 'Rate Chart', 'My Products': 'My Products', Settings: 'My Account' };
  for (const [entry, title] of Object.entries(screens)) {
    await button(page, 'Menu').click();
    await menu.getByRole('button', { name: entry, exact: true }).click();
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
    // Returns to the screen with the Menu button, which the next round needs.
    await back(page);
  }
});
