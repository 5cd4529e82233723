import type { Page } from '@playwright/test';
import { back, expect, test } from './service.ts';

// What slow answers, false answers, fast fingers and missing parts must not do, whatever the screen.

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a save that ends after its form was left moves no other screen', async ({ page, service, signIn }) => {
  await signIn();
  await button(page, 'Menu').last().click();
  await button(page, 'Add Customer').click();
  for (const [name, text] of Object.entries({ Name: 'Kamla Bai', 'Mobile Number': '9811111111', Address: '12, Hill Road' }))
    await page.getByRole('textbox', { name }).fill(text);
  service.fail('/api/v2/customers', { held: true });
  await button(page, 'Save And Continue').click();
  await back(page);
  await expect(heading(page, 'Dashboard')).toBeVisible();

  const answered = page.waitForResponse('**/api/v2/customers');
  service.fail('/api/v2/customers');
  await answered;
  // The drawer, which has one too, may still be sliding away.
  await page.getByRole('main').getByRole('button', { name: 'Customers', exact: true }).click();
  // It has been made all the same.
  await page.getByPlaceholder('Search...').fill('Kamla');
  await expect(page.getByText('#41 Kamla Bai')).toBeVisible();
});

test('a login page of the Wi-Fi is no answer: nothing counts as done, and the next step that goes well clears the error', async ({
  page,
  signIn,
}) => {
  await signIn();
  await button(page, 'Customers').click();
  const call = '**/api/v1/milkman/customers/*/delete';
  await page.route(call, (route) => route.fulfill({ status: 200, contentType: 'text/html', body: '<h1>Log in to this network</h1>' }));
  const remove = async () => {
    await button(page, 'Ramesh Kumar Sharma: options').click();
    await button(page, 'Delete Customer').click();
    await button(page, 'Yes, Delete').click();
  };
  await remove();
  await expect(page.getByRole('alert')).toContainText('No internet connection');
  await expect(page.getByText('Customer deleted')).toHaveCount(0);
  await back(page);
  await expect(page.getByText('#1 Ramesh Kumar Sharma')).toBeVisible();

  await page.unroute(call);
  await remove();
  await expect(page.getByText('Customer deleted')).toBeVisible();
  await expect(page.getByText('No internet connection')).toHaveCount(0);
});

test('a double tap opens or leaves one screen and answers no question', async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Customers').dblclick();
  await expect(heading(page, 'Customers')).toBeVisible();
  await page.waitForTimeout(500);
  await expect(heading(page, 'Customers')).toBeVisible();
  await button(page, 'Ramesh Kumar Sharma').click();
  await button(page, 'Customer Profile').click();
  await page.getByRole('link', { name: 'back' }).dblclick();
  await expect(button(page, 'Customer Profile')).toBeVisible();
  await back(page);
  await back(page);
  await button(page, 'Customize').click();
  const active = button(page, 'ACTIVE');
  const { x = 0, y = 0, width = 0, height = 0 } = (await active.boundingBox()) ?? {};
  await page.mouse.dblclick(x + width / 2, y + height / 2);
  await expect(button(page, 'Yes')).toBeVisible();
});

test("the browser's back button closes what lies on top, then one screen after the other", async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Customers').click();
  await button(page, 'Ramesh Kumar Sharma').click();
  await button(page, 'Groups').click();
  await expect(page.getByRole('dialog', { name: 'Groups' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog', { name: 'Groups' })).toBeHidden();
  await expect(button(page, 'Customer Profile')).toBeVisible();
  await page.goBack();
  await expect(heading(page, 'Customers')).toBeVisible();
  await page.goBack();
  await expect(heading(page, 'Dashboard')).toBeVisible();
});

test('a message stands above the buttons that stay at the foot', async ({ page, service, signIn }) => {
  await signIn();
  await button(page, 'My Products').click();
  await button(page, 'Cow Milk: photo').click();
  service.fail('/api/v1/milkman_products/1/update_product', { status: 422, body: { errors: ['Not now'] } });
  await button(page, 'UPDATE').click();
  await expect(page.getByRole('alert')).toContainText('Not now');
  const message = await page.getByRole('alert').boundingBox();
  const update = await button(page, 'UPDATE').boundingBox();
  expect((message?.y ?? 0) + (message?.height ?? 0)).toBeLessThan(update?.y ?? 0);
});

test('what did not load closes, and its message leaves the button that opens it free', async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Expense Manager').click();
  await expect(button(page, 'Show All')).toBeVisible();
  await page.route('**/api/**', (route) => route.abort());
  await button(page, 'Add Expenses').click();
  await expect(page.getByRole('alert')).toContainText('No internet connection');
  await page.unroute('**/api/**');
  await button(page, 'Add Expenses').click();
  await expect(button(page, 'Save')).toBeVisible();
});

test('a screen that comes late on a slow line does not close without a word', async ({ page, signIn }) => {
  await signIn();
  await page.route('**/api/**', (route) => route.abort());
  await button(page, 'My Products').click();
  await expect(page.getByRole('alert')).toContainText('No internet connection');
  // Meanwhile the app asks again by itself for what is missing, which it tells nobody.
  await page.route('**/CustomerList-*.js', (route) => new Promise((late) => setTimeout(late, 4000)).then(() => route.continue()));
  await back(page);
  await button(page, 'Customers').click();
  await expect(page.getByRole('alert')).toHaveCount(0);
  await expect(page.getByRole('alert')).toContainText('No internet connection');
});

test('who taps beside a window has left it, and with it what did not load there', async ({ page, service, signIn }) => {
  await signIn('9000000002');
  await button(page, 'Customers').click();
  await page
    .getByRole('button', { name: /: options$/ })
    .first()
    .click();
  await button(page, 'Sales Detail Report').click();
  service.fail('/api/v2/buyer_customer_orders/order_detail_total_and_summarize_product', { status: 500 });
  await button(page, 'More').click();
  await page.getByRole('menuitem', { name: 'Sold products details' }).click();
  await expect(page.getByRole('alert')).toBeVisible();
  // While it slides in it takes no press.
  await expect(async () => {
    await page.mouse.click(200, 250);
    await expect(page.getByRole('dialog')).toHaveCount(0, { timeout: 1000 });
  }).toPass();
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('a message leaves an unfolded dial free', async ({ page, service, signIn }) => {
  await signIn();
  await button(page, 'Customers').click();
  await button(page, 'Add a Customer').click();
  await button(page, 'Upload Customer List').click();
  service.fail('/api/v1/customers/export_customer_upload_template', { breakOff: true });
  await button(page, 'Download').click();
  await expect(page.getByRole('alert')).toContainText('No internet connection');
  const dial = page.getByRole('button', { name: 'Close', expanded: true });
  await dial.click();
  await expect(dial).toBeHidden();
});

test("the phone's navigation bar covers no button, neither at a screen's foot nor at that of a sheet", async ({ page, signIn }) => {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom: 48, bottomMax: 48 } });
  await signIn();
  await button(page, 'Invoice').first().click();
  const free = (page.viewportSize()?.height ?? 0) - 48;
  const lowest = async (name: string) => {
    const box = await button(page, name).boundingBox();
    return box && box.y + box.height;
  };
  await button(page, 'Total').waitFor();
  expect(await lowest('Total')).toBeLessThanOrEqual(free);
  await button(page, 'Total').click();
  // It slides up from below.
  await expect.poll(() => lowest('Close')).toBeLessThanOrEqual(free);
});

test('a part that cannot be loaded leaves a way back, and can be tried again', async ({ page, signIn }) => {
  await signIn();
  const drawer = '**/SaleMenu-*.js';
  await page.route(drawer, (route) => route.abort());
  await button(page, 'Menu').last().click();
  await expect(page.getByText('Something went wrong!')).toBeVisible();
  await back(page);
  await expect(heading(page, 'Dashboard')).toBeVisible();

  await page.unroute(drawer);
  await button(page, 'Menu').last().click();
  await expect(button(page, 'Add Product')).toBeVisible();
});

async function openRound(page: Page) {
  await page.getByRole('button', { name: /^Sale \/ Delivery/ }).click();
  await page.getByRole('radio', { name: 'Evening' }).click();
  await button(page, 'CONTINUE').click();
  await page.getByPlaceholder('Search...').waitFor();
}
const lastRow = (page: Page) => page.getByRole('button', { name: /: options$/ }).last();
const scrollToEnd = (page: Page) =>
  page.evaluate(async () => {
    for (const part of document.querySelectorAll('*'))
      if (part.scrollHeight > part.clientHeight + 1000 && getComputedStyle(part).overflowY === 'auto') part.scrollTop = part.scrollHeight;
    await new Promise((drawn) => setTimeout(drawn, 300));
  });

test('an open menu stays with its customer while the list under it moves, and the question names him', async ({ page, signIn }) => {
  await signIn();
  await openRound(page);
  await page.getByRole('button', { name: /^Ramesh Kumar Sharma, .* options$/ }).click();
  await scrollToEnd(page);
  await page.getByRole('dialog').getByRole('button', { name: 'Delete Customer' }).click();
  await expect(page.getByRole('dialog').last()).toContainText(/Ramesh Kumar Sharma.*\?/s);
});

test('a list that shrinks under another screen is there again on the way back', async ({ page, signIn }) => {
  await signIn();
  await openRound(page);
  await button(page, 'Filters').click();
  await page.getByRole('radio', { name: 'Not Delivered' }).click();
  await button(page, 'Apply Filter').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await scrollToEnd(page);
  const name = (await lastRow(page).getAttribute('aria-label')) ?? '';
  await lastRow(page).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Manage Leave(s)' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await back(page);
  await expect(lastRow(page)).toBeVisible();
  await expect(button(page, name)).toHaveCount(0);
});

test('without a mouse or finger: the keys stay in what is open, come back to where they were, and go down the whole round', async ({
  page,
  service,
  signIn,
}) => {
  service.db.run("UPDATE schedule SET product_id = 1, shift = 'evening', start_date = '2025-01-01'");
  await signIn();
  await openRound(page);
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  const focused = () => page.evaluate(() => document.activeElement?.getAttribute('aria-label') ?? '');
  const cards = page.getByRole('group');
  const cash = cards.first().getByRole('button', { name: /^Receive Cash/ });
  await expect(page).toHaveTitle(/^Even /);
  await cash.focus();
  await press('Enter');
  await expect(page.getByRole('dialog', { name: 'Receive Payment' })).toBeFocused();
  await press('Tab', 'Tab', 'Tab');
  await expect(page.getByRole('textbox', { name: 'Amount' })).toBeFocused();
  await press('Escape');
  await expect(cash).toBeFocused();

  // The button goes with its own press.
  await press('Tab', 'Tab');
  await expect(cards.first().getByRole('button', { name: /^Deliver/ })).toBeFocused();
  await press('Enter');
  await expect(cards.first().getByRole('button', { name: /^Cancel Delivery/ })).toBeVisible();
  await press('Tab');
  await expect(cash).toBeFocused();

  const reached = new Set<string>();
  for (let step = 0; step < 250 && reached.size < 39; step++) {
    await press('Tab');
    const [, name] = /^(.*), .*: options$/.exec(await focused()) ?? [];
    if (name) reached.add(name);
  }
  const names = service.db.all<{ name: string }>('SELECT name FROM customer WHERE dairy_id = 1 ORDER BY position').map(({ name }) => name);
  expect([...reached]).toEqual(names.slice(1));
});

test('a list of several pages loads anew behind a change elsewhere, and stays where the user was', async ({ page, service, signIn }) => {
  for (let i = 10; i < 70; i += 1) service.db.insert('sales_group', { dairy_id: 1, group_name: `Round ${i}` });
  await signIn();
  await button(page, 'Groups').click();
  const last = button(page, 'Round 69');
  await page
    .getByRole('button', { name: /^Round/ })
    .first()
    .hover();
  while (!(await last.isVisible())) {
    await page.mouse.wheel(0, 2000);
    await page.waitForTimeout(100);
  }
  await page.mouse.wheel(0, 2000);
  await expect(last).toBeInViewport({ ratio: 1 });
  await last.click();
  await button(page, 'Assign Customers').click();
  await page.getByRole('checkbox').first().click();
  await button(page, 'Save').click();
  await expect(page.getByRole('alert')).toBeVisible();
  await back(page);
  const pages: string[] = [];
  page.on('request', (request) => request.url().includes('mm_sales_groups?') && pages.push(request.url()));
  await back(page);
  await expect.poll(() => pages.length).toBe(4);
  await expect(last).toBeInViewport({ ratio: 1 });
});
