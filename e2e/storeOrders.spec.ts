/*
 * Drives the store screens in a browser as an owner or a delivery person, then compares what the
 * screens show with rows in the service's database. Tests sign in, walk to a list through the
 * small navigation helpers, and act on buttons found by their accessible names. The `service`
 * fixture prepares or reads rows directly and holds back responses, while `page.route` replaces or
 * drops single ones. Steps build on the ones before them: a filter, an opened order or a changed
 * status stays in effect for the lines that follow.
 */
import type { Page } from '@playwright/test';
import { back, closeMessage, expect, lastInPhoneLog, loseResponse, test } from './service.ts';

/**
 * Used both as the list's own path and, with an id added, as the path of one delivery, so a test
 * can delay either without touching the other.
 */
const DELIVERIES = '/api/v2/estore/estore_onetime_order_deliveries';

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
/**
 * A string must match the whole accessible name, so 'Declined' doesn't also hit a longer label. A
 * pattern is for buttons whose name goes on with changing text, such as the present status.
 * Playwright refuses to click if several buttons match.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: typeof name === 'string' }).click();

async function openOrders(page: Page) {
  await press(page, 'E-Store');
  await press(page, 'Orders');
}
async function openDeliveries(page: Page) {
  await press(page, /^Sale \/ Delivery/);
  await page.getByRole('tab', { name: 'E-Store' }).click();
  await press(page, 'START DELIVERY');
}

test('the owner assigns an order, confirms it and declines it again', async ({ page, service, signIn }) => {
  await signIn();
  await openOrders(page);
  // A locator is looked up again at each use, so this one also covers the rows that appear after
  // sorting, filtering or going back.
  const rows = page.getByRole('button', { name: /, #\d+$/ });
  // The wheel scrolls whatever lies under the mouse, so the pointer has to be over the list first.
  await rows.first().hover();
  await page.mouse.wheel(0, 1500);
  await press(page, 'Search...');
  await page.getByRole('radio', { name: 'Oldest First' }).click();
  await press(page, 'Apply Filter');
  // After scrolling, the new rows still start at the top.
  await expect(page.getByRole('button', { name: /, #1001$/ })).toBeInViewport();
  // The filter button is named after the filter in force: 'Search...' at first, 'asc' after
  // sorting, and 'asc, pending' once a status is added.
  await press(page, 'asc');
  await page.getByRole('radio', { name: 'pending' }).click();
  await press(page, 'Apply Filter');
  await expect(page.getByText('asc, pending')).toBeVisible();
  // An array demands exactly four rows, each matching the pattern. A fifth row, or one with
  // another status, fails.
  await expect(rows).toHaveText(Array(4).fill(/Pending to confirm/));

  await press(page, /^Pallavi Wagh/);
  await press(page, /^Order Assign To Delivery Boy/);
  // A response that confirms nothing counts as a failure.
  await page.route('**/estore_onetime_orders/*', (route) => route.fulfill({ json: {} }), { times: 1 });
  // The interception above answers one request, with `{}` and status 200. This attempt gets that
  // answer, and the second one below reaches the service.
  await press(page, 'Suresh Jadhav');
  await closeMessage(page, 'No internet connection');
  await press(page, /^Order Assign To Delivery Boy/);
  // No delivery area covers this address yet.
  await expect(page.getByText('Not belongs to delivery location')).toBeVisible();
  await press(page, 'Suresh Jadhav');
  await closeMessage(page, 'Record updated');
  await expect(page.getByText('NOT ASSIGNED')).toHaveCount(0);

  // Matched by the start of its name, because the rest changes with the status and is what the
  // assertions below look at.
  const status = page.getByRole('button', { name: /^Order Status Update/ });
  const change = async (wanted: string) => {
    await status.click();
    await press(page, wanted);
  };
  await change('confirmed');
  await closeMessage(page, 'Record updated');
  await expect(status).toContainText('Confirmed');
  // Declining takes more than the choice itself: a question follows, and 'Yes' without a reason is
  // refused while the question stays open for a second try.
  await change('declined');
  await press(page, 'Yes');
  await closeMessage(page, 'Please enter message');
  await page.getByRole('textbox', { name: 'Why do you want to decline' }).fill('No milk until Monday');
  await press(page, 'Yes');
  await closeMessage(page, 'Record updated');
  await expect(status).toContainText('Declined');

  await press(page, /^Estore Order Status History/);
  await press(page, 'No milk until Monday');
  await closeMessage(page, 'No milk until Monday');
  await expect(page.getByText('Order_placed')).toBeVisible();
  // Confirming and declining are the two status changes made above. The count is exact, so a
  // change recorded twice would fail here.
  await expect(page.getByText('(Ramesh Pawar)')).toHaveCount(2);

  // The first step back leaves the history for the order, the second leaves the order for the
  // filtered list.
  await back(page);
  await back(page);
  // The order that was changed last comes first, even if the filter no longer matches it.
  const top = async (name: RegExp) => (await page.getByRole('button', { name }).boundingBox())?.y ?? 0;
  // `boundingBox` is a single reading, so the comparison is polled until the list has settled.
  // While neither row has a box, 0 < 0 is false and polling goes on.
  await expect.poll(async () => (await top(/^Pallavi Wagh/)) < (await top(/^Anita D'Souza/))).toBe(true);
  await back(page);
  await expect(rows.first()).toContainText('Pallavi Wagh');
  // The row is found by its declined status and must still name delivery person 2, so declining
  // hasn't undone the assignment.
  expect(
    service.db.get("SELECT delivery_boy_id FROM estore_placed_order WHERE customer_name = 'Pallavi Wagh' AND delivery_status = 'declined'"),
  ).toEqual({
    delivery_boy_id: 2,
  });
});

test('a delivery person delivers orders, receives the money or cancels a delivery', async ({ page, service, signIn }) => {
  // Empties the permission list before the sign-in, so delivering, taking money and cancelling
  // have to work without any extra permission.
  service.db.run("UPDATE user SET permissions = '[]' WHERE id = 2");
  await signIn('9000000011');
  await openDeliveries(page);
  const rows = page.getByText('Ready to Delivery').filter({ hasNotText: 'Search' });
  await expect(page.getByRole('button', { name: /^Details: / })).toHaveCount(3);
  // Unencoded, the "&" would end the `q` parameter and the "#" would start a fragment. They have
  // to arrive as %26 and %23, which leaves `&mode=l` as a separate parameter.
  await press(page, 'Map: #1022');
  // The address contains "&" and "#", and has no position on the map.
  expect(await lastInPhoneLog(page, 'open')).toBe(
    `google.navigation:q=${encodeURIComponent('Shop 4 & 5, #12, Main Market, Gandhi Nagar, Nashik')}&mode=l`,
  );

  await press(page, 'Details: #1022');
  await expect(page.getByText('The shop opens at 8')).toBeVisible();
  // With the empty permission list set above, the order offers no way to call the customer.
  await expect(page.getByRole('button', { name: 'Call' })).toHaveCount(0);
  await press(page, 'Receive Payment');
  await press(page, 'Done Delivery');
  await closeMessage(page, 'Please choose how the order was paid');
  await page.getByRole('radio', { name: 'UPI' }).click();
  await expect(page.getByRole('img', { name: 'UPI: QR' })).toBeVisible();
  // Switching the choice must take the QR code away again, and the mode chosen last is the one
  // stored, as the 'cash' in the final query shows.
  await page.getByRole('radio', { name: 'Cash' }).click();
  await expect(page.getByRole('img', { name: 'UPI: QR' })).toHaveCount(0);
  await press(page, 'Done Delivery');
  await closeMessage(page, 'Record updated');
  await expect(page.getByText('Product Delivered')).toBeVisible();

  await press(page, 'Details: #1021');
  await press(page, 'Cancel Delivery');
  await page.getByRole('textbox', { name: 'Why do you want to decline' }).fill('Nobody opened');
  await press(page, 'Yes');
  await closeMessage(page, 'Record updated');
  // A cancelled delivery is final on this screen: neither payment nor another cancellation is
  // offered.
  await expect(page.getByRole('button', { name: /Receive Payment|Cancel Delivery/ })).toHaveCount(0);
  await back(page);
  await expect(page.getByText('Delivery is Cancelled')).toBeVisible();

  // This order was paid online, so there is no money to receive, and it can't be cancelled.
  await press(page, 'Details: #1020');
  await expect(page.getByRole('button', { name: 'Cancel Delivery' })).toHaveCount(0);
  await press(page, 'Continue');
  await expect(page.getByText('Payment received online.')).toBeVisible();
  await press(page, 'Done Delivery');
  await closeMessage(page, 'Record updated');
  // The three listed orders are finished by now. The filter button carries the same words, as the
  // next test shows by pressing it under that name.
  await expect(rows).toHaveCount(1);
  await back(page);
  await expect(page.getByText('Pending Delivery')).toBeVisible();
  // A payment mode is recorded just for order 1022, where money changed hands. The order paid
  // online and the cancelled one keep null.
  expect(
    service.db.all("SELECT delivery_status, delivered_payment_mode FROM estore_order WHERE order_no IN ('1020', '1021', '1022')"),
  ).toEqual([
    { delivery_status: 'delivered', delivered_payment_mode: null },
    { delivery_status: 'declined', delivered_payment_mode: null },
    { delivery_status: 'delivered', delivered_payment_mode: 'cash' },
  ]);
});

test('with slow and lost responses, old rows stay while new ones load, earlier screens are up to date, and a retry counts once', async ({
  page,
  service,
  signIn,
}) => {
  await signIn();
  await openDeliveries(page);
  // The first load has to be complete before responses are held, or there would be no old rows to
  // keep on the screen.
  await expect(page.getByRole('button', { name: /^Details: / })).not.toHaveCount(0);
  service.fail(DELIVERIES, { held: true });
  await press(page, 'Ready to Delivery');
  await page.getByRole('radio', { name: 'Declined' }).click();
  await press(page, 'Apply Filter');
  // The filtered response is still held here, so these rows are the earlier ones. The next call,
  // without `held`, lets the response through.
  await expect(page.getByText('Details').first()).toBeVisible();
  service.fail(DELIVERIES);
  await expect(page.getByText('Delivery is Cancelled')).toHaveCount(1);
  await press(page, 'Declined');
  await press(page, 'Reset');

  // Goes as far as choosing cash but stops before 'Done Delivery', so that the caller can first
  // disturb the request for exactly this order. `call` is the path that request will use.
  const payFor = async (orderNo: string) => {
    await press(page, `Details: #${orderNo}`);
    await press(page, 'Receive Payment');
    await page.getByRole('radio', { name: 'Cash' }).click();
    const { id } = service.db.get<{ id: number }>('SELECT id FROM estore_order WHERE order_no = ?', orderNo) ?? { id: 0 };
    return { id, call: `${DELIVERIES}/${id}` };
  };
  const slow = await payFor('1021');
  service.fail(slow.call, { held: true });
  await press(page, 'Done Delivery');
  // Leaves the payment screen while its request is still pending. The order screen shows the old
  // state until the response is released, and must then update by itself.
  await back(page);
  await expect(page.getByRole('button', { name: 'Receive Payment' })).toBeVisible();
  service.fail(slow.call);
  // On this screen and in the list below.
  await expect(page.getByText('Product Delivered')).toHaveCount(2);
  await expect(page.getByRole('button', { name: 'Receive Payment' })).toHaveCount(0);
  await back(page);

  const lost = await payFor('1022');
  // The interception applies once: the first attempt ends in an error message, and the second goes
  // through undisturbed.
  await page.route(`**${lost.call}`, loseResponse, { times: 1 });
  await press(page, 'Done Delivery');
  await closeMessage(page, 'No internet connection');
  await press(page, 'Done Delivery');
  await closeMessage(page, 'Record updated');
  await expect(page.getByRole('heading', { name: 'Delivery List' })).toBeVisible();
  // Both attempts together may leave a single 'delivered' entry in the history, so the retry must
  // not be recorded as another delivery.
  expect(service.db.all("SELECT 1 FROM estore_order_status WHERE order_id = ? AND status = 'delivered'", lost.id)).toHaveLength(1);
});

test('new orders that arrive while the owner scrolls leave no gap in the list', async ({ page, service, signIn }) => {
  await signIn();
  await openOrders(page);
  // The first page must be on the screen before the new rows are inserted, or it would already
  // contain them.
  await expect(page.getByRole('button', { name: /, #\d+$/ }).first()).toBeVisible();
  // New orders push the last rows of the first page to the second one.
  const { id } = service.db.get<{ id: number }>("SELECT id FROM estore_order WHERE order_no = '1027'") ?? { id: 0 };
  for (const order_no of ['1028', '1029', '1030']) {
    // Copies order 1027 under a new number. The undefined `id` overrides the copied one, so the
    // database assigns its own.
    const order = { ...service.db.get<object>('SELECT * FROM estore_order WHERE id = ?', id), id: undefined, order_no };
    const order_id = service.db.insert('estore_order', order);
    service.db.insert('estore_order_product', { order_id, product_id: 1, quantity: 1, price: 56 });
  }
  // Returns the distance from the top of the viewport, not the size of the row.
  const heightOf = async (orderNo: number) => (await page.getByRole('button', { name: `, #${orderNo}` }).boundingBox())?.y ?? 0;
  await page.mouse.move(200, 500);
  // Scrolls on in small steps until order 1007 is in view. The short timeout ends a round quickly,
  // where the default one would wait for seconds before the next turn of the wheel.
  await expect(async () => {
    await page.mouse.wheel(0, 300);
    await expect(page.getByRole('button', { name: ', #1007' })).toBeInViewport({ timeout: 200 });
  }).toPass();
  // With twenty rows to a page, the first page was 1027 to 1008 and is now 1030 to 1011. A second
  // page still starting at 1007 would lose 1010 to 1008, so the neighbours 1011 and 1010 are the
  // pair to measure.
  expect((await heightOf(1010)) - (await heightOf(1011))).toBeLessThan(200);
});

test('the message at the top of the store can be removed', async ({ page, service, signIn }) => {
  await signIn();
  await press(page, 'Settings');
  await press(page, 'E-Store Settings');
  const message = page.getByRole('textbox', { name: 'Top Message' });
  // Waits for the stored message to load, since a late response could overwrite what is typed
  // next.
  await expect(message).toHaveValue('Fresh milk before 7 every morning');
  await message.fill('');
  await press(page, 'Update');
  await expect(page.getByText('Estore setting update')).toBeVisible();
  await expect(heading(page, 'My Account')).toBeVisible();
  expect(service.db.get('SELECT estore_top_message AS message FROM dairy WHERE id = 1')).toEqual({ message: '' });
});
