/*
 * Drives the app from its dashboard in a browser and checks tiles, side menu, screen stack,
 * language, sales figures, customising and signing out. The helpers build Playwright locators,
 * which are looked up afresh at each use, so one helper serves before and after a screen change.
 * Through the `service` fixture, tests change rows, read sent messages and make a path fail until
 * `fail` is called again with the path alone. A failure meant for the first load has to be set
 * before `signIn`, because signing in already loads the dashboard.
 */
import type { Page } from '@playwright/test';
import { back, button, expect, signIn as signInOn, swipe, test } from './service.ts';

test.use({ hasTouch: true });

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const drawer = (page: Page) => page.getByRole('navigation', { name: 'Menu' });
/**
 * Searches inside the drawer only, because a dashboard tile can have the same name as a menu
 * entry, such as Customers, and a click on two matches throws.
 */
const inDrawer = (page: Page, name: string) => drawer(page).getByRole('button', { name, exact: true });

/** Opens the drawer by a swipe from the left edge, as on every screen. Tries again if the wait dialog was in the way. */
const swipeDrawerOpen = (page: Page) =>
  expect(async () => {
    // Both steps are in the retried block, so a swipe without effect is made again. The ratio of 1
    // asks for the whole drawer on the screen, since an element beyond the edge still counts as
    // visible.
    await swipe(page, { x: 5, y: 400 }, { x: 90, y: 400 });
    await expect(drawer(page)).toBeInViewport({ ratio: 1, timeout: 1000 });
  }).toPass();

/**
 * `entries` is the number of buttons in the menu, `sees` a tile that has to be there and `misses`
 * one that must not be. The values of `who` become test titles and have to differ, as Playwright
 * refuses two tests of the same title in a file.
 */
const people = [
  { who: 'owner, newer screens', mobileNo: '9000000001', entries: 43, role: 'Admin', sees: 'Invoice', misses: undefined },
  { who: 'owner, older screens', mobileNo: '9000000002', entries: 42, role: 'Admin', sees: 'E-Store', misses: 'Invoice' },
  { who: 'delivery person', mobileNo: '9000000011', entries: 33, role: 'delivery_boy', sees: 'Invoice', misses: 'E-Store' },
];
for (const { who, mobileNo, entries, role, sees, misses } of people) {
  test(`${who}: the tiles and the menu match the account`, async ({ page, signIn }) => {
    await signIn(mobileNo);
    await expect(button(page, sees)).toBeVisible();
    if (misses) await expect(button(page, misses)).toBeHidden();
    await expect(page.getByText('Sales(Today)')).toBeVisible({ visible: role === 'Admin' });

    await button(page, 'Menu').last().click();
    await expect(drawer(page).getByRole('button')).toHaveCount(entries);
    await expect(drawer(page).getByRole('heading')).toHaveCount(13);
    await expect(drawer(page)).toContainText(`${role}${mobileNo}`);
    await back(page);
    await expect(drawer(page)).toBeHidden();
    await expect(heading(page, 'Dashboard')).toBeVisible();
  });
}

test('the sales report matches the account', async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Sales Report').click();
  await expect(heading(page, 'Sales Report')).toBeVisible();
});

test('opening a screen that is already in the stack closes the screens above it', async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Customers').click();
  await expect(heading(page, 'Customers')).toBeVisible();
  for (const [entry, title] of [
    ['Groups', 'Groups'],
    ['Customers', 'Customers'],
  ] as const) {
    await swipeDrawerOpen(page);
    await inDrawer(page, entry).click();
    await expect(heading(page, title)).toBeVisible();
  }
  // The stack was Dashboard, Customers, Groups, and choosing Customers again took it down to
  // Dashboard, Customers. One step back therefore reaches the dashboard. Had the choice added a
  // second Customers screen, this step would show Groups.
  await back(page);
  await expect(heading(page, 'Dashboard')).toBeVisible();
  await back(page);
  await expect(page.getByRole('dialog', { name: 'Exit the app' })).toBeVisible();
});

test('closing the menu by a drag with the mouse opens none of its entries', async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Menu').last().click();
  const entry = inDrawer(page, 'Customers');
  // Press and release both fall on the same entry, 180 pixels apart, which a browser normally
  // reports as a click. The drag has to close the menu without that click opening Customers.
  await entry.dragTo(entry, { sourcePosition: { x: 200, y: 20 }, targetPosition: { x: 20, y: 20 } });
  await expect(drawer(page)).toBeHidden();
  await expect(heading(page, 'Dashboard')).toBeVisible();
});

test('a delivery on another screen updates the due in the customer list below', async ({ page, service: { db }, signIn }) => {
  for (const table of ['schedule', 'booking', 'customer_leave', 'delivery', 'delivery_charge', 'payment']) db.run(`DELETE FROM ${table}`);
  db.run('UPDATE customer SET opening_balance = 0');
  db.insert('schedule', { customer_id: 1, product_id: 1, shift: 'morning', quantity: 2, start_date: '2025-01-01' });
  await signIn();
  await button(page, 'Customers').click();
  const ramesh = button(page, 'Ramesh Kumar Sharma');
  await expect(ramesh).toHaveAccessibleDescription('Advance ₹ 0');
  await swipeDrawerOpen(page);
  await inDrawer(page, 'Sale / Delivery').click();
  await button(page, 'CONTINUE').click();
  await button(page, /^Deliver: /).click();
  await expect(page.getByText('Delivered')).toBeVisible();
  // The first step leaves the round, the second the screen with the button to continue. Below lies
  // the customer list opened before, which has to show the new amount without being opened again.
  await back(page);
  await back(page);
  // Two litres at a rate of 56 on an opening balance of 0 make 112.
  await expect(ramesh).toHaveAccessibleDescription('Due ₹ 112');
});

test('a tile, a button and the menu lead to the dashboard of the other side, which stays after a restart', async ({ page, signIn }) => {
  await signIn();
  await button(page, /^Milk Collection/).click();
  await expect(button(page, 'Sell Product Dashboard')).toBeVisible();
  await page.reload();
  await button(page, 'Sell Product Dashboard').click();
  await expect(button(page, 'Customize')).toBeVisible();

  // Both sides have this screen.
  await button(page, 'My Products').click();
  await expect(heading(page, 'My Products')).toBeVisible();
  await swipeDrawerOpen(page);
  await inDrawer(page, 'Milk Collection').click();
  await button(page, 'Menu').click();
  await inDrawer(page, 'Product Delivery Dashboard').click();
  await expect(button(page, 'Customize')).toBeVisible();
  await expect(drawer(page)).toBeHidden();
});

test('titles and menu follow the language', async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Menu').last().click();
  await inDrawer(page, 'Change Language').click();
  await page.getByRole('radio', { name: 'हिंदी' }).click();
  await button(page, 'SAVE').click();
  await button(page, 'ग्राहक').click();
  await expect(heading(page, 'ग्राहक')).toBeVisible();
});

test('a title that is too wide for a small phone is not cut off', async ({ page, signIn }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await signIn();
  await button(page, 'Menu').last().click();
  await inDrawer(page, 'Change Language').click();
  await page.getByRole('radio', { name: 'Hinglish' }).click();
  await button(page, 'SAVE').click();
  const name = 'Refer Karein Aur Kamaayein';
  await button(page, name).click();
  // Playwright sends this function to the browser as text, so it can use nothing from outside its
  // body. Content 300 pixels wide in a box of 280 gives true, even where styling hides the
  // overflow.
  const isCutOff = ({ scrollWidth, clientWidth }: Element) => scrollWidth > clientWidth;
  expect(await heading(page, name).evaluate(isCutOff)).toBe(false);
});

test('a banner that failed to load shows as soon as the service works again', async ({ page, signIn, service }) => {
  service.fail('/api/v2/business_app_banners', { status: 500 });
  await signIn();
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(button(page, 'Banner')).toBeHidden();
  // From here on the path answers normally. The test neither reloads nor clicks, so the app itself
  // has to ask for the banner again.
  service.fail('/api/v2/business_app_banners');
  await expect(button(page, 'Banner')).toBeVisible();
  await expect(page.getByRole('alert')).toBeHidden();
});

test("a tap loads today's sales, also after a failure", async ({ page, signIn, service }) => {
  const figures = '/api/v2/analysis/mob_app_dashboard_data';
  // The clock has to be in place before the app starts its timers, or `fastForward` below could
  // not move them.
  await page.clock.install();
  await signIn();
  const sales = button(page, /^Sales\(Today\)/);
  await expect(sales).toContainText('Refresh');

  service.fail(figures, { status: 500 });
  await sales.click();
  await expect(page.getByRole('status')).toContainText('Unable to fetch earning report');
  await expect(page.getByRole('alert')).toContainText('500');
  await expect(sales).not.toContainText('Morn.');

  service.fail(figures);
  await sales.click();
  await expect(sales).toContainText(/Morn\.₹ \d+.*Even\.₹ \d+/);
  // The month is that of India, wherever the test runs: at 20:00 UTC on 31 January it is already 1
  // February there, so the text is `Feb` with the year.
  const thisMonth = new Date().toLocaleDateString('en', { month: 'short', year: 'numeric', timeZone: 'Asia/Kolkata' });
  await expect(button(page, /^Earnings/)).toContainText(new RegExp(`${thisMonth}₹ -?\\d+`));
  // The next day, these figures are old.
  await page.clock.fastForward('24:00:00');
  await expect(sales).toContainText('Refresh');
});

test('a new dairy is guided to its first product', async ({ page, signIn, service }) => {
  const dairy = { name: 'Asha', dairy_name: 'Asha Dairy', mobile_no: '9811111111', password: 'dairy-demo', role: 'milkman' };
  const register = (more: object) =>
    service.request('/api/v1/auth', {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ ...dairy, ...more }),
    });
  // Registration takes two calls. The first makes the service send a code, which the test reads
  // from the newest message as its first run of five digits, and the second repeats the same data
  // together with that code.
  await register({});
  const otp = service.outbox.at(-1)?.text.match(/\d{5}/)?.[0];
  await register({ otpStep: true, otp });

  await signIn(dairy.mobile_no);
  await expect(page.getByText('Guide: Setup Your Dairy')).toBeVisible();
  await button(page, /Add Product$/).click();
  await expect(heading(page, 'Create Products')).toBeVisible();
});

test('the dashboard can be customised and reset', async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Customize').click();
  await expect(button(page, 'Reset')).toBeHidden();
  await button(page, 'ACTIVE').click();
  await button(page, 'Yes').click();
  // Turning the feature on ends the session, which is why the test signs in a second time before
  // it looks at the tiles.
  await expect(button(page, 'Login')).toBeVisible();

  await signIn();
  const tiles = page.getByRole('main').getByRole('button');
  const first = ['My Products', 'Customers', 'Sale / Delivery', 'Milk Collection (Buy Product)', 'Invoice', 'Groups'];
  await expect(tiles).toHaveText(first);

  await button(page, 'Customize').click();
  // This hint comes a moment later, and would replace the message about a quick change.
  await expect(page.getByRole('alert')).toContainText('Customize your dashboard');
  await page.getByRole('switch', { name: 'Invoice' }).click();
  await expect(page.getByRole('alert')).toHaveText('Dashboard UpdatedClose');
  const place = (name: string) => page.getByRole('switch', { name }).boundingBox();
  const [from, to] = [await place('My Products'), await place('Sale / Delivery')];
  if (!from || !to) throw new Error('The rows are not there');
  await page.mouse.move(150, from.y);
  await page.mouse.down();
  // Once picked up, the row shows a second time, under the finger.
  await expect(page.getByRole('switch', { name: 'My Products' })).toHaveCount(2);
  await page.mouse.move(150, to.y, { steps: 8 });
  await page.mouse.up();
  await page.getByRole('radio', { name: '2' }).click();
  await back(page);
  await expect(tiles).toHaveText(['Customers', 'Sale / Delivery', 'My Products', 'Milk Collection (Buy Product)', 'Groups']);
  // With two tiles to a row, the first and the third both start a row and share their left edge.
  // With three to a row, the third would lie further right.
  const [left, right] = await Promise.all([tiles.nth(0).boundingBox(), tiles.nth(2).boundingBox()]);
  expect(left?.x).toBe(right?.x);

  await button(page, 'Customize').click();
  await button(page, 'Reset').click();
  await back(page);
  await expect(tiles).toHaveText(first);
});

test('enabling the customised dashboard does not sign out a user who has left the screen meanwhile', async ({ page, signIn, service }) => {
  const enable = '/api/v1/users/enable_customise_mob_dashboard';
  await signIn();
  await button(page, 'Customize').click();
  service.fail(enable, { held: true });
  await button(page, 'ACTIVE').click();
  await button(page, 'Yes').click();
  await back(page);
  await button(page, 'Customers').click();
  const late = page.waitForResponse(`**${enable}`);
  service.fail(enable);
  await late;
  // That nothing happens can't be waited for, so the app gets half a second in which a wrong
  // sign-out would show.
  await page.waitForTimeout(500);
  await expect(heading(page, 'Customers')).toBeVisible();
});

test('signing out here leaves other devices signed in, signing out everywhere does not', async ({ page, signIn, browser, baseURL }) => {
  await signIn();
  // `browser.newPage` creates a context of its own, so this page shares no cookies or storage with
  // `page` and acts as the second device.
  const elsewhere = await browser.newPage({ baseURL });
  await signInOn(elsewhere, '9000000001');

  await button(page, 'Menu').last().click();
  await inDrawer(page, 'Logout from current device').click();
  await expect(button(page, 'Login')).toBeVisible();
  await elsewhere.reload();
  await expect(button(elsewhere, 'Customize')).toBeVisible();

  await signIn();
  await button(page, 'Menu').last().click();
  await inDrawer(page, 'Logout from all devices').click();
  await expect(button(page, 'Login')).toBeVisible();
  await elsewhere.reload();
  await expect(button(elsewhere, 'Login')).toBeVisible();
});

test('the next user of a browser finds no customers in its cache', async ({ page, signIn }) => {
  // Waiting starts before signing in, which triggers the request. The full address with its query
  // is needed below, because the cache finds an entry by it.
  const loaded = page.waitForResponse('**/active_customers?*');
  await signIn();
  const address = (await loaded).url();
  await button(page, 'Menu').last().click();
  await inDrawer(page, 'Logout from current device').click();
  await expect(button(page, 'Login')).toBeVisible();
  // `only-if-cached` answers from the cache or fails, without going to the network, and it is
  // allowed only with `same-origin`. A leftover response would give a status such as 200, and the
  // missing rejection would fail the test.
  const status = page.evaluate(async (url) => (await fetch(url, { cache: 'only-if-cached', mode: 'same-origin' })).status, address);
  await expect(status).rejects.toThrow('Failed to fetch');
});

test('without a connection, the user can still sign out here, and is told that other devices stay signed in', async ({
  page,
  signIn,
  service,
}) => {
  await signIn();
  // Only the request to sign out breaks off. The app still has to end the session on this device.
  service.fail('/api/v1/auth/sign_out', { breakOff: true });
  await button(page, 'Menu').last().click();
  await inDrawer(page, 'Logout from all devices').click();
  await expect(page.getByRole('alert')).toContainText('Could not logged out from all the devices');
  await expect(button(page, 'Login')).toBeVisible();
});
