/*
 * Drives the milk purchase form in a browser and compares what it shows with the rows that the
 * service stores. Most tests sign in, call openForm, type figures through keys and read the result
 * with bought, which finds them because openForm selects the evening shift. Typing goes to
 * whatever has the focus, so each figure depends on where the form has moved after the last Enter.
 * Database reads do not retry, so a test first waits for a sign on the page that the purchase is
 * done. Slow, lost and refused responses come from routing CREATE or from service.fail.
 */
import type { Page } from '@playwright/test';
import type { Service } from '../service/service.ts';
import { answerDuplicate, back, button, closeMessage, expect, loseResponse, phoneLog, test } from './service.ts';

/**
 * Only seller_id has a type. The other columns are unknown, which is enough to compare rows but
 * not to calculate with a value.
 */
interface Bought {
  seller_id: number;
  [field: string]: unknown;
}

/** The purchases of this test, since the demo data has none in the evening. */
const bought = ({ db }: Service) =>
  db.all<Bought>(
    `SELECT seller_id, fat, snf, quantity, rate, amount, milk_type, shift FROM milk_purchase
     JOIN seller ON seller.id = seller_id WHERE dairy_id = 1 AND shift = 'evening' AND date = ? ORDER BY milk_purchase.id`,
    today(),
  );
/** Today's date in India, the time zone of these tests. */
const today = (later = 0) => new Date(Date.now() + 5.5 * 3_600_000 + later * 86_400_000).toISOString().slice(0, 10);

/**
 * Playwright applies exact to string names only, so a pattern such as /^Quantity/ still matches a
 * label that goes on after that word.
 */
const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name, exact: true });
const seller = (page: Page) => page.getByRole('combobox', { name: 'Select Seller Name' });
/**
 * The anchors demand that the whole text is an amount, as in "₹ 478.75/-".
 */
const total = (page: Page) => page.getByText(/^₹ [\d.]+\/-$/);
/**
 * A single * stands for one path segment, so this covers a purchase from any seller, but not the
 * attendance list.
 */
const CREATE = '**/seller_customers/*/milk_collections';
/** The space that the keyboard leaves on a small phone. */
const besideKeyboard = { width: 360, height: 460 };

/**
 * Ends with the sellers loaded, the evening chosen and the focus in the code field, where keys can
 * start. It fits only a dairy with 11 sellers, since it waits for that total.
 */
async function openForm(page: Page) {
  await page.getByRole('button', { name: /^Milk Collection/ }).click();
  await button(page, /^Buy Products/).click();
  await expect(page.getByText(/^Total: 11$/)).toBeVisible();
  await page.getByRole('radio', { name: 'Evening' }).click();
  await field(page, 'Code Number').focus();
}

/** Types numbers as on a keypad, each followed by Enter. */
async function keys(page: Page, ...figures: string[]) {
  // An empty figure types nothing and presses Enter alone.
  for (const figure of figures) {
    await page.keyboard.type(figure);
    await page.keyboard.press('Enter');
  }
}

test('milk is bought from a queue of sellers with the keypad alone', async ({ page, service, signIn }) => {
  await signIn();
  await openForm(page);
  await page.setViewportSize(besideKeyboard);
  // Code, fat and SNF. The last Enter leaves the focus in the quantity field.
  await keys(page, '1', '4.2', '8.5');
  // No Enter yet, so that the total can be checked before the purchase is sent: 12.5 × 38.3 =
  // 478.75.
  await page.keyboard.type('12.5');
  await expect(total(page)).toHaveText('₹ 478.75/-');
  await expect(total(page)).toBeInViewport({ ratio: 1 });
  await page.keyboard.press('Enter');
  await expect(page.getByText('Present: 1')).toBeVisible();

  // The code field has the focus again. The next sellers are paid by fat alone and at a fixed price.
  await expect(field(page, 'Code Number')).toBeFocused();
  // This seller is not asked for the SNF, so the third figure is the quantity: 10 × 50.7 = 507.
  await keys(page, '2', '6.5', '10');
  await expect(page.getByText('Present: 2')).toBeVisible();
  // Leading zeros do not matter, so 003 is seller #3. With a fixed price, the quantity follows the
  // code directly: 2 × 36 = 72.
  await keys(page, '003', '2');
  await expect(page.getByText('Present: 3')).toBeVisible();
  // A measurement that was not asked for is stored as null, not as 0.
  expect(bought(service)).toEqual([
    { seller_id: 1, fat: 4.2, snf: 8.5, quantity: 12.5, rate: 38.3, amount: 478.75, milk_type: 'cow', shift: 'evening' },
    { seller_id: 2, fat: 6.5, snf: null, quantity: 10, rate: 50.7, amount: 507, milk_type: null, shift: 'evening' },
    { seller_id: 3, fat: null, snf: null, quantity: 2, rate: 36, amount: 72, milk_type: null, shift: 'evening' },
  ]);

  // Sellers follow in the order of the list. "Skip" leaves out those who have not come.
  await button(page, 'Skip').click();
  await expect(seller(page)).toContainText('#4 Vitthal More');
  // This passes over #4, so the next figures belong to #5. They start with the fat, as the seller
  // is already selected.
  await button(page, 'Skip').click();
  await keys(page, '4.2', '8.5', '1');
  await expect(seller(page)).toContainText('#6 Parvati Kale');
  await expect(page.getByText('Milk Collection Added')).toBeVisible();
  // The rows are sorted by id, so the last one is the newest.
  expect(bought(service).at(-1)).toMatchObject({ seller_id: 5, amount: 38.3 });
});

test('if the user is faster than the lookups, the purchase still has the seller and price that the form shows', async ({
  page,
  service,
  signIn,
}) => {
  await signIn();
  await openForm(page);
  await page.setViewportSize(besideKeyboard);
  // A fat of 45 is above the limit of 15, but Enter still moves on. The total must fit on the
  // small screen even with the error message.
  await keys(page, '1', '45', '8.5');
  await page.keyboard.type('10');
  await expect(total(page)).toBeInViewport({ ratio: 1 });
  await expect(page.getByText('Must be less than or equal 15')).toBeVisible();
  await field(page, 'FAT(%)').fill('4.2');
  await field(page, /^Quantity/).focus();
  // 10 × 38.3 = 383.00, now that the fat is valid.
  await expect(total(page)).toHaveText('₹ 383.00/-');
  await field(page, 'FAT(%)').focus();
  // Typing replaces the 4.2 in the field. The press on the button follows without a wait for the
  // new rate, so an amount of 383 instead of 10 × 39.5 = 395 would mean that the old rate was
  // sent.
  await page.keyboard.type('4.5');
  await button(page, 'Submit & Next').click();
  await expect(seller(page)).toContainText('#2');
  // toMatchObject ignores further columns, but arrays must have the same length, so this also
  // proves that there is just one purchase.
  expect(bought(service)).toMatchObject([{ seller_id: 1, fat: 4.5, rate: 39.5, amount: 395 }]);

  // The user types another code and submits at once. The quantity for #2 must not count for #3.
  await field(page, /^Quantity/).focus();
  await page.keyboard.type('5');
  await field(page, 'Code Number').focus();
  // No Enter follows, so the form has not yet looked up this code when the button is pressed.
  await page.keyboard.type('3');
  await button(page, 'Submit').click();
  await expect(seller(page)).toContainText('#3 Radha Bai');
  await expect(page.getByText('Please fix marked red error field')).toBeVisible();
  // Seller #3 has a fixed price, so the quantity is the one thing to fill in. If the 5 had been
  // kept, the purchase would have gone through.
  await expect(page.getByText('Required')).toHaveCount(1);
  await expect(field(page, /^Quantity/)).toBeFocused();
  await field(page, 'Code Number').focus();
  // No seller has this code. The form must drop #3 and the price instead of keeping a seller that
  // the code no longer names.
  await keys(page, '99');
  await expect(seller(page)).not.toContainText('#3');
  await expect(total(page)).toHaveText('₹ 0.00/-');
  expect(bought(service)).toHaveLength(1);

  // The form keeps the SNF of the last purchase. Pressing Enter twice leads to that field, not past it.
  await keys(page, '7', '4.2', '8.5', '1');
  await expect(page.getByText('Present: 2')).toBeVisible();
  await field(page, 'FAT(%)').fill('4.3');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await expect(field(page, 'SNF(%)')).toBeFocused();
  await expect(field(page, 'SNF(%)')).toHaveValue('8.5');
});

test('input during a request belongs to the next purchase, and never only a part of it', async ({ page, service, signIn }) => {
  await signIn();
  await openForm(page);
  // Holds one function for each waiting request, and calling it lets that request go on.
  const waiting: (() => void)[] = [];
  await page.route(CREATE, async (route) => {
    await new Promise<void>((answer) => waiting.push(answer));
    await route.continue();
  });
  async function answer() {
    // The form must send a purchase only after the answer to the one before. Two requests waiting
    // together would make the length 2 and fail this poll.
    await expect.poll(() => waiting.length).toBe(1);
    waiting.pop()?.();
  }
  await keys(page, '1', '4.2', '8.5', '10');
  // One digit of "11" is typed before the response and one after it. The second "1" must not select seller #1 again.
  await page.keyboard.type('1');
  await answer();
  await expect(page.getByText('Present: 1')).toBeVisible();
  // Completes the code to 11 and confirms it.
  await keys(page, '1');
  await expect(seller(page)).toContainText('#11');

  // A whole purchase, and the code for the next one. Enter in an empty field does nothing.
  await field(page, 'Code Number').focus();
  // In order: code 3 with quantity 2, Enter alone, code 8 with quantity 1.5, and code 2. Sellers
  // #3 and #8 have fixed prices, so neither needs a fat value.
  await keys(page, '3', '2', '', '8', '1.5', '2');
  // The first call frees the purchase from #3. The second waits until the form has sent the one
  // from #8.
  await answer();
  await answer();
  await expect(page.getByText('Present: 3')).toBeVisible();
  await expect(seller(page)).toContainText('#2');
  await expect(field(page, 'FAT(%)')).toBeFocused();
  // The 2 has been used as a code. If it were typed into the form once more, it would stand here
  // as the fat.
  await expect(field(page, 'FAT(%)')).toHaveValue('');
  // For #8, 1.5 × 35 = 52.5. A lost or doubled digit would show as a wrong quantity or seller.
  expect(bought(service)).toMatchObject([
    { seller_id: 1, quantity: 10 },
    { seller_id: 3, quantity: 2 },
    { seller_id: 8, quantity: 1.5, amount: 52.5 },
  ]);
});

test('after a lost or refused response, the form keeps the purchase without any later input, and it is recorded once', async ({
  page,
  service,
  signIn,
}) => {
  await signIn();
  const { promise: answered, resolve: answer } = Promise.withResolvers<void>();
  // Long before the request, since a busy browser lets one through that follows at once.
  await page.route(CREATE, async (route) => {
    // After answer has been called, this promise stays resolved, so a later request would not be
    // held.
    await answered;
    return loseResponse(route);
  });
  await openForm(page);
  await keys(page, '3', '2');
  // These figures are typed while the purchase is under way. As it fails, they must be dropped and
  // must not replace the quantity of 2.
  await keys(page, '55', '66');
  // The reload after a lost response does not block the user.
  service.fail('/api/v1/milk_collection/milk_collections/attendance_list', { held: true });
  answer();
  await closeMessage(page, 'No internet connection');
  await expect(field(page, /^Quantity/)).toHaveValue('2');
  await expect(seller(page)).toContainText('#3');

  // From here on, the app gets the real responses again.
  await page.unroute(CREATE);
  // If the quantity is typed again, this may be another purchase, so the app asks.
  await field(page, /^Quantity/).fill('');
  await field(page, /^Quantity/).fill('2');
  await button(page, 'Submit & Next').click();
  // "No" adds nothing and moves on to #4. The single row below shows that the first request was
  // recorded although its response was lost.
  await answerDuplicate(page, 'No');
  await expect(seller(page)).toContainText('#4');
  expect(bought(service)).toMatchObject([{ seller_id: 3, quantity: 2 }]);

  // The refusal has status 200, so the app must look at the error flag in the body and not at the
  // status alone.
  service.fail('/api/v1/milk_collection/seller_customers/4/milk_collections', {
    status: 200,
    body: { error: true, message: ['Closed', 'Today'] },
  });
  await keys(page, '4.2', '8.5', '1');
  await closeMessage(page, 'Closed');
  await expect(field(page, 'FAT(%)')).toHaveValue('4.2');
});

test('a second purchase from the same seller is recorded after a question', async ({ page, service, signIn }) => {
  await signIn();
  // Read at each request, so the test can switch between normal and lost responses without another
  // route.
  let isLosing = false;
  let calls = 0;
  await page.route(CREATE, async (route) => {
    calls += 1;
    if (!isLosing) return route.continue();
    return loseResponse(route);
  });
  await openForm(page);
  await keys(page, '3', '2');
  await expect(page.getByText('Present: 1')).toBeVisible();
  const question = page.getByRole('alertdialog', { name: 'Duplicate Entry!' });
  await keys(page, '3');
  await page.keyboard.type('4');
  // Repeated presses before the question appears submit the purchase once.
  await button(page, 'Submit & Next').evaluate((submit: HTMLElement) => {
    // Runs in the browser and presses the button every 20 ms until the question is on the page.
    const pressing = setInterval(() => (document.querySelector('[role=alertdialog]') ? clearInterval(pressing) : submit.click()), 20);
  });
  await expect(question).toBeVisible();
  // One request for the first purchase and one for all the repeated presses.
  expect(calls).toBe(2);
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(question).toBeHidden();
  // Going back as soon as possible closes the question, not the form.
  const answered = page.waitForResponse(CREATE);
  await button(page, 'Submit & Next').click();
  // The wait was set up before the press, so a quick response cannot be missed.
  await answered;
  await back(page);
  await expect(question).toBeHidden();
  await expect(field(page, /^Quantity/)).toHaveValue('4');
  await button(page, 'Submit & Next').click();
  await expect(question).toBeVisible();
  isLosing = true;
  await question.getByRole('button', { name: 'Yes, Submit' }).click();
  await closeMessage(page, 'No internet connection');
  isLosing = false;
  // The service has recorded it, and the form has kept it. Another question would lead to a third purchase.
  await button(page, 'Submit & Next').click();
  await expect(seller(page)).toContainText('#4');
  // This counts sellers, not purchases, so it stays at 1 after the second purchase from #3.
  await expect(page.getByText('Present: 1')).toBeVisible();
  expect(bought(service)).toMatchObject([
    { seller_id: 3, quantity: 2 },
    { seller_id: 3, quantity: 4 },
  ]);
});

test('each seller gets their own receipt, on the phone and on paper', async ({ page, signIn }) => {
  await page.addInitScript(() => {
    // An init script runs before the page's own scripts, but only on pages loaded after this call,
    // so it has to come before signIn.
    window.phoneSetup = { bonded: [{ id: 'AA:BB', name: 'Counter' }], usbPrinters: [{ device_name: 'Till', vendor_id: 7, product_id: 9 }] };
  });
  await signIn();
  await openForm(page);
  const printBox = page.getByRole('checkbox', { name: 'Print Receipt' });

  // The printer was switched off after it was found.
  await printBox.click();
  await expect(button(page, 'Counter')).toBeVisible();
  // Takes the printer from the simulated phone while the app still lists it, so connecting fails.
  await page.evaluate(() => window.phone.bonded.pop());
  await button(page, 'Counter').click();
  await page.getByRole('alertdialog', { name: 'Failed to Connect' }).getByRole('button').click();
  await page.getByRole('radio', { name: 'USB' }).click();
  await button(page, 'Till').click();
  await expect(printBox).toBeChecked();

  const sendBox = page.getByRole('checkbox', { name: 'Send Receipt' });
  await sendBox.click();
  await page.getByRole('radio', { name: 'WhatsApp', exact: true }).click();
  await button(page, 'Select').click();
  await expect(sendBox).toBeChecked();

  await field(page, 'Code Number').focus();
  await keys(page, '3');
  await page.keyboard.type('2');
  await button(page, 'Submit & Next').click();
  await expect(seller(page)).toContainText('#4');
  // The link holds the name in URL encoding, with %20 for the space, and ends with the number of
  // the same seller, although the form has moved on to #4.
  expect(await phoneLog(page, 'open')).toEqual([{ what: 'open', with: expect.stringMatching(/Radha%20Bai.*phone=\+919000900003$/) }]);
  // Printing may finish after the form has moved on, so the log is polled.
  await expect
    .poll(() => phoneLog(page, 'printed'))
    .toEqual([{ what: 'printed', with: { vendor: 7, product: 9, text: expect.stringContaining('#3 Radha Bai') } }]);

  await sendBox.click();
  await printBox.click();
  await expect(sendBox).not.toBeChecked();
  await expect(printBox).not.toBeChecked();
  await field(page, 'FAT(%)').focus();
  await keys(page, '4.2', '8.5', '1');
  await expect(page.getByText('Present: 2')).toBeVisible();
  // Still one of each after a purchase with both boxes off.
  expect([(await phoneLog(page, 'open')).length, (await phoneLog(page, 'printed')).length]).toEqual([1, 1]);
});

test('absent sellers can be chosen from a list, and the queue can be limited to them', async ({ page, service, signIn }) => {
  await signIn();
  await openForm(page);
  await keys(page, '3', '2');
  await expect(page.getByText('Present: 1')).toBeVisible();
  await page.getByRole('checkbox', { name: 'Absent Sellers Only' }).click();
  await field(page, 'Code Number').focus();
  // Seller #3 is present already, so under this limit the code selects nobody and the field shows
  // its placeholder.
  await keys(page, '3');
  await expect(seller(page)).toHaveText('Select Seller Name');
  await button(page, 'Absent: 10').click();
  const missing = page.getByRole('dialog', { name: 'Absent Sellers' });
  await expect(missing.getByText('(#3) Radha Bai')).toHaveCount(0);
  await missing.getByRole('searchbox').fill('12');
  // The names of the rows begin with "(#", which keeps other buttons of the dialog out of the
  // count.
  await expect(missing.getByRole('button', { name: /^\(#/ })).toHaveCount(0);
  await missing.getByRole('searchbox').fill('wagh');
  await missing.getByRole('button', { name: '(#8) Anjana Wagh' }).click();
  // Seller #8 has a fixed price, so the quantity comes next: 1.5 × 35 = 52.5.
  await expect(field(page, /^Quantity/)).toBeFocused();
  await keys(page, '1.5');
  await expect(page.getByText('Absent: 9')).toBeVisible();
  expect(bought(service).at(-1)).toMatchObject({ seller_id: 8, amount: 52.5 });

  // An unknown number must not show as 0.
  await back(page);
  service.fail('/api/v1/milk_collection/milk_collections/attendance_list', { status: 500 });
  await button(page, /^Buy Products/).click();
  await expect(page.getByText('Present: …')).toBeVisible();
  await expect(button(page, 'Absent: …')).toBeDisabled();
  // The list loads by itself later.
  service.fail('/api/v1/milk_collection/milk_collections/attendance_list');
  await expect(button(page, /^Absent: \d+$/)).toBeEnabled();
});

test('a form left open overnight buys the milk of the new morning', async ({ page, service, signIn }) => {
  // With the offset spelled out, this is evening in India wherever the test runs.
  await page.clock.install({ time: new Date(`${today()}T19:00:00+05:30`) });
  await signIn();
  // openForm would choose the evening itself, but here the form has to find the shift from the
  // clock.
  await page.getByRole('button', { name: /^Milk Collection/ }).click();
  await button(page, /^Buy Products/).click();
  await expect(page.getByRole('radio', { name: 'Evening' })).toBeChecked();
  await page.clock.setFixedTime(new Date(`${today(1)}T06:00:00+05:30`));
  // Stands for the user's return to the app, which makes the form look at the time again.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(page.getByRole('radio', { name: 'Morning' })).toBeChecked();
  await expect(page.getByText('Absent: 11')).toBeVisible();
  await keys(page, '3', '2');
  await expect(page.getByText('Absent: 10')).toBeVisible();
  // bought covers today's evening, so the newest row is read directly. The clock is moved in the
  // browser alone, so tomorrow's date must come from the form.
  const last = service.db.get('SELECT date, shift FROM milk_purchase ORDER BY id DESC');
  expect(last).toEqual({ date: today(1), shift: 'morning' });
});

test('a dairy without sellers can add the first one and buy from them', async ({ page, service, signIn }) => {
  // Sellers with a deletion date no longer count. openForm cannot be used after this, because it
  // waits for 11 of them.
  service.db.run("UPDATE seller SET deleted_at = '2020-01-01' WHERE dairy_id = 1");
  await signIn();
  await page.getByRole('button', { name: /^Milk Collection/ }).click();
  await button(page, /^Buy Products/).click();
  await page.getByRole('radio', { name: 'Evening' }).click();
  await seller(page).click();
  await button(page, 'Add Seller').click();
  await field(page, 'Enter Seller Name').fill('Asha Rane');
  await field(page, 'Enter Mobile Number').fill('9123456789');
  const milk = page.getByRole('group', { name: 'Cow Milk', exact: true });
  await milk.getByRole('checkbox', { name: 'Fix Rate' }).click();
  await milk.getByRole('textbox', { name: 'Fix Rate' }).fill('40');
  await button(page, 'Save').click();

  // Without exact, "Total: 11" would match too.
  await expect(page.getByText('Total: 1', { exact: true })).toBeVisible();
  await seller(page).click();
  // Deleted sellers use up no numbers, so the new one is #1. At the fixed rate, 3 × 40 = 120.
  await button(page, '(#1) Asha Rane').click();
  await field(page, 'Quantity').fill('3');
  await expect(total(page)).toHaveText('₹ 120.00/-');
});
