/*
 * Puts the app through slow, refused and broken-off requests, scripts that fail to load, double
 * taps and keyboard use, and checks that the right screen, window or message is in front
 * afterwards. Trouble is made in two places: service.fail changes what the test service answers on
 * a path, while page.route steps in between the browser and the network. A path set to held stays
 * unanswered until service.fail is called again for it, so a test can act while the request is
 * pending. Rows that a test needs in the database are mostly written before signIn. The round
 * tests share openRound, lastRow and scrollToEnd.
 */
import type { Page } from '@playwright/test';
import { back, button, expect, test } from './service.ts';

// Slow and false responses, quick taps and missing code must do no harm on any screen.

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

// The answer to a save must not navigate if its form is already gone. Otherwise the late success
// would close whatever screen is open by then, here the dashboard.
test('if the user leaves a form while it saves, no other screen closes', async ({ page, service, signIn }) => {
  await signIn();
  await button(page, 'Menu').last().click();
  await button(page, 'Add Customer').click();
  for (const [name, text] of Object.entries({ Name: 'Kamla Bai', 'Mobile Number': '9811111111', Address: '12, Hill Road' }))
    await page.getByRole('textbox', { name }).fill(text);
  // The hold has to be in place before the save is tapped, or the answer could arrive before the
  // user leaves.
  service.fail('/api/v2/customers', { held: true });
  await button(page, 'Save And Continue').click();
  await back(page);
  await expect(heading(page, 'Dashboard')).toBeVisible();

  // Listening starts before the answer is released. If it started afterwards, the response could
  // slip through and the wait would run into its timeout.
  const answered = page.waitForResponse('**/api/v2/customers');
  service.fail('/api/v2/customers');
  await answered;
  // The closing drawer may still show a button with the same name.
  await page.getByRole('main').getByRole('button', { name: 'Customers', exact: true }).click();
  // The customer was created anyway.
  await page.getByPlaceholder('Search...').fill('Kamla');
  // 41 is the customer's place in this dairy's own list, which already has 40 customers.
  await expect(page.getByText('#41 Kamla Bai')).toBeVisible();
});

// The same deletion runs twice: first answered by a foreign page, then by the test service. A
// status of 200 is not enough for success, because the body is HTML instead of the answer the app
// expects.
test('the login page of a Wi-Fi network does not count as success, and the next success closes the error', async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Customers').click();
  // The route is added and removed with this same pattern, since unroute has to be given the
  // pattern that was registered.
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
  // The customer is still listed, because the intercepted request never reached the service.
  await expect(page.getByText('#1 Ramesh Kumar Sharma')).toBeVisible();

  await page.unroute(call);
  await remove();
  await expect(page.getByText('Customer deleted')).toBeVisible();
  // The error from the first try would contradict the success, so the success has to take it away.
  await expect(page.getByText('No internet connection')).toHaveCount(0);
});

// Each double tap sends its second tap to whatever has appeared under the finger after the first:
// a new screen, the screen below, or a question.
test('a double tap opens or closes only one screen, and answers no question', async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Customers').dblclick();
  await expect(heading(page, 'Customers')).toBeVisible();
  // The first check may pass before a second navigation has taken effect. After half a second, a
  // wrongly opened screen would be showing instead.
  await page.waitForTimeout(500);
  await expect(heading(page, 'Customers')).toBeVisible();
  await button(page, 'Ramesh Kumar Sharma').click();
  await button(page, 'Customer Profile').click();
  await button(page, 'Back').last().dblclick();
  // This button is on the customer's screen, one step below the profile. If both taps had counted
  // as going back, the list of customers would be showing.
  await expect(button(page, 'Customer Profile')).toBeVisible();
  await back(page);
  await back(page);
  await button(page, 'Customize').click();
  const active = button(page, 'ACTIVE');
  const { x = 0, y = 0, width = 0, height = 0 } = (await active.boundingBox()) ?? {};
  // Tapping by coordinates hits the same point twice, whatever lies there by then, so the second
  // tap can land on the question that the first one opened.
  await page.mouse.dblclick(x + width / 2, y + height / 2);
  // The question is still open, so the second tap neither confirmed nor dismissed it.
  await expect(button(page, 'Yes')).toBeVisible();
});

// Three steps back undo three levels: the Groups window, the customer's screen and the list of
// customers. The first must close the window only and leave the screen below it in place.
test("the browser's back button closes the window on top, then one screen after the other", async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Customers').click();
  await button(page, 'Ramesh Kumar Sharma').click();
  await button(page, 'Groups').click();
  await expect(page.getByRole('dialog', { name: 'Groups' })).toBeVisible();
  // goBack moves through the browser's history, so an open window needs an entry of its own there,
  // just like a screen.
  await page.goBack();
  await expect(page.getByRole('dialog', { name: 'Groups' })).toBeHidden();
  await expect(button(page, 'Customer Profile')).toBeVisible();
  await page.goBack();
  await expect(heading(page, 'Customers')).toBeVisible();
  await page.goBack();
  await expect(heading(page, 'Dashboard')).toBeVisible();
});

test('a message shows above the buttons in the footer', async ({ page, service, signIn }) => {
  await signIn();
  await button(page, 'My Products').click();
  await button(page, 'Cow Milk: photo').click();
  service.fail('/api/v1/milkman_products/1/update_product', { status: 422, body: { errors: ['Not now'] } });
  await button(page, 'UPDATE').click();
  await expect(page.getByRole('alert')).toContainText('Not now');
  const message = await page.getByRole('alert').boundingBox();
  const update = await button(page, 'UPDATE').boundingBox();
  // The lower edge of the message must lie above the upper edge of the button. A message at y =
  // 600 with a height of 50 ends at 650, so the button has to start below 650. Without a box for
  // the button, the limit is 0 and the check fails.
  expect((message?.y ?? 0) + (message?.height ?? 0)).toBeLessThan(update?.y ?? 0);
});

test('a form that fails to load closes, and its message does not cover the button that opens it', async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Expense Manager').click();
  // The screen must have loaded before the requests are cut off, so that the failure hits the form
  // and not the list behind it.
  await expect(button(page, 'Show All')).toBeVisible();
  await page.route('**/api/**', (route) => route.abort());
  await button(page, 'Add Expenses').click();
  await expect(page.getByRole('alert')).toContainText('No internet connection');
  await page.unroute('**/api/**');
  // Playwright only clicks a button that can receive the click. If the message lay over it, this
  // tap would wait until the test times out.
  await button(page, 'Add Expenses').click();
  await expect(button(page, 'Save')).toBeVisible();
});

// Two things go wrong at once: the API requests are aborted until the end of the test, and the
// script of the customer screen arrives four seconds late. The failed load may be over before the
// screen exists to report it.
test('a screen that opens late on a slow connection still reports that its data failed to load', async ({ page, signIn }) => {
  await signIn();
  await page.route('**/api/**', (route) => route.abort());
  await button(page, 'My Products').click();
  await expect(page.getByRole('alert')).toContainText('No internet connection');
  // Meanwhile, the app retries failed loads by itself, without showing errors.
  await page.route('**/CustomerList-*.js', (route) => new Promise((late) => setTimeout(late, 4000)).then(() => route.continue()));
  await back(page);
  await button(page, 'Customers').click();
  // No message may show yet: the one from My Products has gone, and the customer screen is still
  // waiting for its script.
  await expect(page.getByRole('alert')).toHaveCount(0);
  // This check retries until the late screen has opened and reported the failure itself.
  await expect(page.getByRole('alert')).toContainText('No internet connection');
});

test('a tap beside a window closes it, together with its load error', async ({ page, service, signIn }) => {
  await signIn('9000000002');
  await button(page, 'Customers').click();
  await page
    .getByRole('button', { name: /: options$/ })
    .first()
    .click();
  await button(page, 'Sales Detail Report').click();
  // Set only after the report has opened, and only for the summary, so that the error belongs to
  // the window and not to the report behind it.
  service.fail('/api/v2/buyer_customer_orders/order_detail_total_and_summarize_product', { status: 500 });
  await button(page, 'More').click();
  await page.getByRole('menuitem', { name: 'Sold products details' }).click();
  await expect(page.getByRole('alert')).toBeVisible();
  // The window ignores taps while it slides in.
  await expect(async () => {
    // Each round taps a fixed point outside the window and gives it one second to close. A tap
    // that came too early is simply repeated by toPass.
    await page.mouse.click(200, 250);
    await expect(page.getByRole('dialog')).toHaveCount(0, { timeout: 1000 });
  }).toPass();
  // The error has lost its subject once the window is closed, so it must not stay on the report.
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('a message does not cover an open speed dial', async ({ page, service, signIn }) => {
  await signIn();
  await button(page, 'Customers').click();
  await button(page, 'Add a Customer').click();
  await button(page, 'Upload Customer List').click();
  service.fail('/api/v1/customers/export_customer_upload_template', { breakOff: true });
  await button(page, 'Download').click();
  await expect(page.getByRole('alert')).toContainText('No internet connection');
  // The locator asks for the expanded state, so it stops matching as soon as the speed dial
  // closes, even if the button itself stays on the screen.
  const dial = page.getByRole('button', { name: 'Close', expanded: true });
  // This click needs the button to be uncovered, which is the actual check on where the message is
  // placed.
  await dial.click();
  await expect(dial).toBeHidden();
});

test("the phone's navigation bar covers no buttons in the footer of a screen or a sheet", async ({ page, signIn }) => {
  // The inset can only be set through the DevTools protocol, which ties this test to Chromium.
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom: 48, bottomMax: 48 } });
  await signIn();
  await button(page, 'Invoice').first().click();
  // The lowest y that a button may reach. With a screen height of 915, that is 915 - 48 = 867.
  const free = (page.viewportSize()?.height ?? 0) - 48;
  // Gives the lower edge of a button, or null if it is not displayed.
  const lowest = async (name: string) => {
    const box = await button(page, name).boundingBox();
    return box && box.y + box.height;
  };
  // The measurement below is taken once and does not retry, so the footer must be there first.
  await button(page, 'Total').waitFor();
  expect(await lowest('Total')).toBeLessThanOrEqual(free);
  await button(page, 'Total').click();
  // The sheet slides up first.
  await expect.poll(() => lowest('Close')).toBeLessThanOrEqual(free);
});

test('if a part of the app fails to load, the user can go back and try again', async ({ page, signIn }) => {
  await signIn();
  // The part after the hyphen varies with the build, so the pattern leaves it open.
  const drawer = '**/SaleMenu-*.js';
  await page.route(drawer, (route) => route.abort());
  await button(page, 'Menu').last().click();
  await expect(page.getByText('Something went wrong!')).toBeVisible();
  await back(page);
  await expect(heading(page, 'Dashboard')).toBeVisible();

  await page.unroute(drawer);
  // The same tap has to request the script again. If the app kept the failed load, the error would
  // come back although the network works.
  await button(page, 'Menu').last().click();
  await expect(button(page, 'Add Product')).toBeVisible();
});

/**
 * Goes from the dashboard to the evening round. The search field serves as the sign that the round
 * has opened, so callers can use its rows at once.
 */
async function openRound(page: Page) {
  await page.getByRole('button', { name: /^Sale \/ Delivery/ }).click();
  await page.getByRole('radio', { name: 'Evening' }).click();
  await button(page, 'CONTINUE').click();
  await page.getByPlaceholder('Search...').waitFor();
}
/**
 * The locator is looked up anew at each use. After scrolling, or after a row is removed, it stands
 * for a different customer.
 */
const lastRow = (page: Page) => page.getByRole('button', { name: /: options$/ }).last();
const scrollToEnd = (page: Page) =>
  page.evaluate(async () => {
    // Finds the long lists by their measurements: the content must be over 1000 pixels taller than
    // its box. A box of 700 with a content of 4000 is scrolled, one with a content of 1500 is not.
    // Setting scrollTop also works while a menu lies over the list.
    for (const part of document.querySelectorAll('*'))
      if (part.scrollHeight > part.clientHeight + 1000 && getComputedStyle(part).overflowY === 'auto') part.scrollTop = part.scrollHeight;
    // Gives the list time to draw the rows at its new position before the caller looks for them.
    await new Promise((drawn) => setTimeout(drawn, 300));
  });

test('an open menu keeps its customer while the list below scrolls, and the question has their name', async ({ page, signIn }) => {
  await signIn();
  await openRound(page);
  await page.getByRole('button', { name: /^Ramesh Kumar Sharma, .* options$/ }).click();
  const remove = page.getByRole('menuitem', { name: 'Delete Customer' });
  // The menu must be open before the list moves, since the test is about a row that scrolls away
  // beneath its own menu.
  await remove.waitFor();
  await scrollToEnd(page);
  await remove.click();
  // The s flag lets the dot match line breaks, so the name and the question mark may stand in
  // different lines of the dialog.
  await expect(page.getByRole('dialog').last()).toContainText(/Ramesh Kumar Sharma.*\?/s);
});

// Saving a leave takes the customer off the filtered list while another screen covers it. The list
// was scrolled to its end, so its old position may lie beyond the new last row, and it must not
// come back blank.
test('a list that gets shorter below another screen still shows when the user returns', async ({ page, signIn }) => {
  await signIn();
  await openRound(page);
  await button(page, 'Filters').click();
  await page.getByRole('radio', { name: 'Not Delivered' }).click();
  await button(page, 'Apply Filter').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await scrollToEnd(page);
  // The label is kept now, because lastRow will mean another customer once this one is gone.
  const name = (await lastRow(page).getAttribute('aria-label')) ?? '';
  await lastRow(page).click();
  await page.getByRole('menuitem', { name: 'Manage Leave(s)' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await back(page);
  await expect(lastRow(page)).toBeVisible();
  await expect(button(page, name)).toHaveCount(0);
});

test('a list that loses many rows below another screen while it reloads shows again on return', async ({ page, service, signIn }) => {
  const { db } = service;
  // Adds 30 groups, Round 10 to Round 39. Two digits throughout make the order of the text equal
  // to the order of the numbers, which the deletion below relies on.
  for (let i = 10; i < 40; i += 1) db.insert('sales_group', { dairy_id: 1, group_name: `Round ${i}` });
  await signIn();
  await button(page, 'Groups').click();
  const row = button(page, 'Round 35');
  // The wheel acts on what lies under the mouse, so the mouse has to be over the list first.
  await button(page, 'Round 10').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    await expect(button(page, 'Round 39')).toBeInViewport({ timeout: 200 });
  }).toPass();
  await row.click();
  await button(page, 'Assign Customers').click();
  // Changing the customers of a group makes the list of groups out of date, so it reloads when the
  // user returns.
  await page.getByRole('checkbox').first().click();
  await button(page, 'Save').click();
  await expect(page.getByRole('alert')).toBeVisible();
  await back(page);

  const groups = '/api/v2/mm_sales_groups';
  // Holds that reload, so that the user can open a group again while it is still pending.
  service.fail(groups, { held: true });
  await back(page);
  await row.click();
  // BETWEEN includes both ends, so ten groups go, 11 to 20. All of them are above Round 35, which
  // moves up by ten rows while the list is covered.
  db.run("DELETE FROM sales_group WHERE group_name BETWEEN 'Round 11' AND 'Round 20'");
  // The wait for the second page starts before the hold is lifted, and ends when that page has
  // arrived with the shorter list.
  const last = page.waitForResponse(/mm_sales_groups\?.*page=2/);
  service.fail(groups);
  await last;
  await back(page);
  await expect(row).toBeInViewport();
  await expect(button(page, 'Round 20')).toHaveCount(0);
});

test('with the keyboard, the focus stays in the open window, returns to where it was, and reaches every customer of the round', async ({
  page,
  service,
  signIn,
}) => {
  // Without a WHERE, this changes every schedule, so the evening round holds all scheduled
  // customers and is long enough for the walk by keyboard.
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
  // The window itself takes the focus when it opens. From there, three presses of Tab reach the
  // amount.
  await expect(page.getByRole('dialog', { name: 'Receive Payment' })).toBeFocused();
  await press('Tab', 'Tab', 'Tab');
  await expect(page.getByRole('textbox', { name: 'Amount' })).toBeFocused();
  await press('Escape');
  await expect(cash).toBeFocused();

  // The button disappears when it is pressed.
  await press('Tab', 'Tab');
  await expect(cards.first().getByRole('button', { name: /^Deliver/ })).toBeFocused();
  await press('Enter');
  await expect(cards.first().getByRole('button', { name: /^Cancel Delivery/ })).toBeVisible();
  // The focused button has gone, yet the next Tab must continue within the same card and not start
  // again at the top of the page.
  await press('Tab');
  await expect(cash).toBeFocused();

  const reached = new Set<string>();
  // Stops after 39 different customers, or after 250 presses if the focus gets stuck or skips
  // some.
  for (let step = 0; step < 250 && reached.size < 39; step++) {
    await press('Tab');
    // A label such as "A, B: options" gives "A". Other elements don't match, exec returns null,
    // and the name stays undefined.
    const [, name] = /^(.*), .*: options$/.exec(await focused()) ?? [];
    if (name) reached.add(name);
  }
  const names = service.db.all<{ name: string }>('SELECT name FROM customer WHERE dairy_id = 1 ORDER BY position').map(({ name }) => name);
  // A Set keeps the order of insertion, so this also proves that the focus follows the order of
  // the round. The first customer is left out because the walk starts on a button inside that
  // card.
  expect([...reached]).toEqual(names.slice(1));
});

test('the space bar and the arrow keys work for choices and menus', async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Sale / Delivery').press('Enter');
  const evening = page.getByRole('radio', { name: 'Evening' });
  // The arrow key only has to move the focus here. The choice itself is checked after the space
  // bar.
  await page.getByRole('radio', { name: 'Morning' }).press('ArrowRight');
  await expect(evening).toBeFocused();
  await evening.press('Space');
  await expect(evening).toBeChecked();
  await button(page, 'CONTINUE').press('Enter');
  await button(page, /options$/)
    .first()
    .press('Enter');
  await expect(page.getByRole('menu')).toBeFocused();
  // The focus is on the menu and not yet on an item, so the up arrow goes to the last one. The
  // down arrow then wraps round to the first.
  await page.keyboard.press('ArrowUp');
  await expect(page.getByRole('menuitem').last()).toBeFocused();
  await page.keyboard.press('ArrowDown');
  await expect(page.getByRole('menuitem').first()).toBeFocused();
});

test('the back arrow and a link within a text can be pressed with the keyboard', async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Customers').press('Enter');
  await button(page, 'Add a Customer').press('Enter');
  await button(page, 'Add Bulk Customers').first().press('Enter');
  await page.getByRole('link', { name: 'Privacy Policy' }).press('Enter');
  await expect(heading(page, 'Legal Policies')).toBeVisible();
  // Space and Enter are each tried on the back arrow, as a button has to react to both. The link
  // above is pressed with Enter, the key for links.
  await button(page, 'Back').last().press('Space');
  await expect(heading(page, 'Contact List')).toBeVisible();
  await button(page, 'Back').last().press('Enter');
  await expect(heading(page, 'Customers')).toBeVisible();
});

test('a list of several pages reloads after a change on another screen, and keeps its position', async ({ page, service, signIn }) => {
  for (let i = 10; i < 70; i += 1) service.db.insert('sales_group', { dairy_id: 1, group_name: `Round ${i}` });
  await signIn();
  await button(page, 'Groups').click();
  const last = button(page, 'Round 69');
  await page
    .getByRole('button', { name: /^Round/ })
    .first()
    .hover();
  // Rows further down are loaded while scrolling, so the last group appears only after several
  // turns of the wheel. The pause leaves time for the next page.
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
  // Counting starts before the user returns to the list, so that only the requests of the reload
  // are included, and none of them is missed.
  page.on('request', (request) => request.url().includes('mm_sales_groups?') && pages.push(request.url()));
  await back(page);
  // All four pages must be requested again. If only the first were, the list would be too short to
  // keep its position at the end.
  await expect.poll(() => pages.length).toBe(4);
  await expect(last).toBeInViewport({ ratio: 1 });
});

test('the next page does not move the rows in view, even if a row above them no longer matches the filter', async ({
  page,
  service,
  signIn,
}) => {
  // 50 receipts make the list longer than one page, and their numbered notes identify the rows
  // when positions are compared.
  for (let i = 0; i < 50; i += 1)
    service.db.insert('payment_receipt', { customer_id: 1, created_at: new Date().toISOString(), amount: 1, note: `No. ${i}` });
  await signIn();
  await button(page, 'Payments Report').click();
  await button(page, 'Payment Receipt').click();
  await page.getByRole('button', { name: /^\d\d \w{3}, \d{4}/ }).click();
  await page.getByRole('dialog').getByText('Under Review', { exact: true }).click();
  await button(page, 'Apply Filter').click();
  await page
    .getByRole('button', { name: /^Reject: / })
    .first()
    .click();
  await button(page, 'Yes, Reject').click();
  // The rejected receipt stays on the screen although the filter asks for those under review. A
  // second page must not make it vanish, as that would shift the rows below it.
  await expect(page.getByText('Rejected', { exact: true })).toBeVisible();

  // Notes the text and the rounded height of each receipt between y = 200 and y = 800, from top to
  // bottom. Rows near the edges are left out.
  const inView = () =>
    page.getByText(/^No\. /).evaluateAll((notes) =>
      notes
        .map((note) => ({ text: note.textContent, y: Math.round(note.getBoundingClientRect().top) }))
        .filter(({ y }) => y > 200 && y < 800)
        .sort((a, b) => a.y - b.y),
    );
  // Delays the second page by half a second, so that the positions can be noted after scrolling
  // but before it arrives.
  await page.route('**/payment_receipts?*page=2*', async (route) => {
    await page.waitForTimeout(500);
    await route.continue();
  });
  const nextPage = page.waitForResponse(/payment_receipts\?.*page=2/);
  await page.mouse.wheel(0, 2500);
  // 300 ms let the scrolling settle and still end before the 500 ms delay of the page. The same
  // pause after the response lets the new rows be drawn.
  await page.waitForTimeout(300);
  const before = await inView();
  await nextPage;
  await page.waitForTimeout(300);
  expect(await inView()).toEqual(before);
});
