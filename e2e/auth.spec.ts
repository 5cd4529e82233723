/*
 * These tests cover what happens before the dashboard: choosing a language, signing in, resetting
 * a password and registering with a place on the map and a code. They act on the page as a user
 * would, read codes from the service's outbox, and hold answers back to test what a late one does.
 * An answer is held with `service.fail` and `held`, and a second call with the path alone lets it
 * go. The registering tests share a fixed position and start on the open sign-up form.
 */
import type { Page } from '@playwright/test';
import { back, button, closeMessage, expect, loseResponse, open, swipe, test } from './service.ts';

/**
 * `exact` keeps "Password" from matching "New Password", and "Name" from matching "Dairy Name".
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const dialog = (page: Page) => page.getByRole('dialog');

/**
 * Does not wait for the outcome, so the caller can expect either an error or the dashboard. It may
 * also run over the values of a refused attempt, because `fill` replaces them.
 */
async function login(page: Page, mobileNo: string, password: string) {
  await field(page, 'Mobile Number').fill(mobileNo);
  await field(page, 'Password').fill(password);
  await button(page, 'Login').click();
}

const dashboard = (page: Page) => page.getByRole('heading', { name: 'Dashboard', exact: true });

// Applies to the whole file: the pages get touch events, as on a phone.
test.use({ hasTouch: true });

test('a new phone asks for the language only once', async ({ page }) => {
  await page.goto('/');
  await expect(dialog(page)).toContainText('Choose your language');
  // On a computer without fonts for these letters, the app loads its own. Empty boxes would all be equally wide.
  const widths = () => page.getByText(/^[અਅఅକ]$/).evaluateAll((letters) => letters.map((letter) => letter.getBoundingClientRect().width));
  // Fonts arrive some time after the page, so the widths are measured until they differ. Four
  // equal boxes would leave one value in the set, and two different widths are enough to pass.
  await expect.poll(async () => new Set(await widths()).size).toBeGreaterThan(1);
  await page.getByRole('radio', { name: 'हिंदी' }).click();
  // Pulling the sheet down closes it without a change, but keeps the selection.
  await expect(async () => {
    // Drags 290 pixels straight down. If the sheet is still there after a second, the whole step
    // is tried again.
    await swipe(page, { x: 200, y: 210 }, { x: 200, y: 500 });
    await expect(dialog(page)).toBeHidden({ timeout: 1000 });
  }).toPass();
  // "Help" is still in English, so choosing Hindi without saving has changed nothing yet.
  await button(page, 'Help').click();
  await button(page, 'Change Language').click();
  // Hindi is not chosen again here. That the page turns Hindi shows that the sheet kept the
  // selection.
  await button(page, 'SAVE').click();
  await expect(button(page, 'लॉगिन करें')).toBeVisible();

  // The app stores the language a moment later.
  await page.waitForFunction(() => localStorage.getItem('qmv27062024'));
  await page.reload();
  await expect(button(page, 'लॉगिन करें')).toBeVisible();
  await expect(dialog(page)).toBeHidden();
});

test('signing in shows errors below the fields, and a refusal keeps the typed values', async ({ page }) => {
  await open(page);
  await field(page, 'Mobile Number').fill('12');
  // While the user types for the first time, an unfinished number must not count as an error.
  // Errors may show only after a press.
  await expect(page.getByRole('alert')).toHaveCount(0);
  await field(page, 'Mobile Number').fill('');
  await button(page, 'Login').click();
  await expect(page.getByText('Required')).toHaveCount(2);
  // The first has nine digits, the second has ten but starts with 0, and the third has ten
  // characters, one of them a dot. Nothing is pressed in between, so after a refused attempt the
  // check must follow the typing.
  for (const wrong of ['900000000', '0900000001', '90000000.1']) {
    await field(page, 'Mobile Number').fill(wrong);
    await expect(page.getByText('Invalid phone number, must be 10 digits')).toBeVisible();
  }

  await login(page, '9000000001', 'wrong');
  await expect(page.getByRole('alert')).toContainText('Error : Wrong mobile number or password');
  await expect(field(page, 'Mobile Number')).toHaveValue('9000000001');
  await expect(field(page, 'Password')).toHaveValue('wrong');

  // Signing in with the keyboard's Enter key closes the error too.
  await field(page, 'Password').fill('dairy-demo');
  await field(page, 'Password').press('Enter');
  await expect(dashboard(page)).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('a forgotten password can be reset with a code', async ({ page, service }) => {
  await open(page);
  await button(page, 'Forgot your password?').click();
  await dialog(page).getByRole('textbox').fill('9000000009');
  await button(page, 'Send OTP').click();
  // The dialog stays open, and the reason shows above it.
  await expect(page.getByText('There is no account with this number')).toBeInViewport();
  await dialog(page).getByRole('textbox').fill('9000000001');
  await button(page, 'Send OTP').click();

  // Both fields are wrong, but the short password is reported first. Once it is long enough, the
  // service gets to refuse the code.
  await field(page, 'Enter OTP').fill('00000');
  await field(page, 'New Password').fill('short');
  await button(page, 'Update Password').click();
  await expect(page.getByText('Must be 6 characters or more')).toBeVisible();
  await field(page, 'New Password').fill('better milk');
  await button(page, 'Update Password').click();
  await expect(page.getByText('The code is wrong or has expired')).toBeVisible();
  // The code sent earlier must still work after a wrong one was tried.
  await field(page, 'Enter OTP').fill(lastCode(service));
  await button(page, 'Update Password').click();

  await expect(page.getByText('Your password has been changed successfully.')).toBeVisible();
  await login(page, '9000000001', 'better milk');
  await expect(dashboard(page)).toBeVisible();
});

/**
 * Takes the first five digits in a row from the newest message, wherever they stand in the text.
 * Without a message or such digits it returns an empty string, which then fails as a code.
 */
const lastCode = ({ outbox }: { outbox: { text: string }[] }) => outbox.at(-1)?.text.match(/\d{5}/)?.[0] ?? '';

test.describe('registering', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 19.99, longitude: 73.78 } });

  test.beforeEach(async ({ page }) => {
    // The tests do not need map pictures from the internet. This must be set before the page
    // opens, or early requests would get through.
    await page.route(/openstreetmap/, (route) => route.abort());
    await open(page);
    await button(page, 'Signup!').click();
  });

  // Leaves the location out, so that a test can choose it on the map or do without.
  async function fillForm(page: Page) {
    await field(page, 'Name').fill('Asha');
    await field(page, 'Dairy Name').fill('Asha Milk');
    await field(page, 'Mobile Number').fill('9123456789');
    await field(page, 'Password').fill('fresh milk');
  }

  test('the user chooses the location on the map, and the code creates the account', async ({ page, service }) => {
    await fillForm(page);
    const place = page.getByRole('combobox', { name: 'Select Dairy Location' });
    await place.click();
    const map = page.locator('.leaflet-container');
    await expect(map).toBeVisible();
    // The low window stands for a phone with its keyboard open.
    await page.setViewportSize({ width: 412, height: 500 });
    await field(page, 'Enter Location').fill('Pune');
    service.fail('/v1/geocode', { held: true });
    await button(page, 'Search').click();
    // Meanwhile the keyboard closes, which makes the map taller.
    const { height = 0 } = (await map.boundingBox()) ?? {};
    await page.setViewportSize({ width: 412, height: 915 });
    await expect.poll(async () => (await map.boundingBox())?.height).toBeGreaterThan(height);
    // Released only after the map has grown, so the app must centre the place it found in the new
    // size and not in the old one.
    service.fail('/v1/geocode');
    // The map takes a second to move there. Then drag it to the left, so that the pin is further east.
    await page.waitForTimeout(1200);
    // Puts the pointer in the middle of the map, where the drag starts. The move is split into
    // five steps, so the map sees a drag and not a single jump.
    await map.hover();
    await page.mouse.down();
    await page.mouse.move(100, 450, { steps: 5 });
    await page.mouse.up();
    await button(page, 'Select this location').click();
    await expect(place).toContainText('FC Road, Pune');
    await expect(dialog(page)).toBeHidden();

    await button(page, 'Signup!').click();
    await expect(dialog(page)).toContainText('Please Wait');
    await button(page, 'Verify').click();
    await expect(page.getByText('Please Enter OTP')).toBeInViewport();
    // The focus must move on by itself after each digit, so after "1234" it is in the empty fifth
    // cell.
    await field(page, 'Enter OTP 1').click();
    await page.keyboard.type('1234');
    // In an empty cell, Backspace only moves back. The next press deletes.
    await page.keyboard.press('Backspace');
    await expect(field(page, 'Enter OTP 4')).toHaveValue('4');
    // Seven presses empty four cells: one deletes the 4, then each of the other three cells takes
    // one to move back and one to delete.
    for (const _ of '1234567') await page.keyboard.press('Backspace');
    // The phone fills in the whole code after the user has typed its first digit.
    await page.keyboard.type(lastCode(service).slice(0, 1));
    // The whole code goes into the second cell, but must be spread from the first. For 12345,
    // continuing from the second would give 11234.
    await field(page, 'Enter OTP 2').fill(lastCode(service));

    // The account is created, but the response is lost. Another press signs in to it.
    await page.route('**/api/v1/auth', loseResponse, { times: 1 });
    await button(page, 'Verify').click();
    await closeMessage(page, 'No internet connection');
    await button(page, 'Verify').click();

    await expect(dashboard(page)).toBeVisible();
    const dairy = service.db.get<{ latitude: number; longitude: number }>(
      'SELECT latitude, longitude FROM dairy WHERE name = ?',
      'Asha Milk',
    );
    // The latitude may differ by less than 0.05, which leaves room for the drag not being level.
    // The longitude must lie beyond that of the place found, so the drag did count.
    expect(dairy?.latitude).toBeCloseTo(18.52, 1);
    expect(dairy?.longitude).toBeGreaterThan(73.8567);
  });

  test('a late search result does not move the map once the user has dragged it', async ({ page, service }) => {
    const place = page.getByRole('combobox', { name: 'Select Dairy Location' });
    await place.click();
    const map = page.locator('.leaflet-container');
    // Waits until the map has reached the phone's own position. Otherwise that move could come
    // after the drag and be taken for the search's.
    await expect(map.getByText(/^19\.9\d+, 73\.7/).first()).toBeVisible();
    service.fail('/v1/geocode', { held: true });
    await field(page, 'Enter Location').fill('Pune');
    await button(page, 'Search').click();
    await map.hover();
    await page.mouse.down();
    await page.mouse.move(150, 450, { steps: 5 });
    await page.mouse.up();
    // Starts listening before the answer is released. Afterwards it could already have passed, and
    // the wait would never end.
    const found = page.waitForResponse(/geocode/);
    service.fail('/v1/geocode');
    await found;
    // Long enough for the map to move there.
    await page.waitForTimeout(1200);
    await button(page, 'Select this location').click();
    // Nashik is where the map started. Pune here would mean that the late result had moved it.
    await expect(place).toContainText('Nashik');
  });

  test('a late response about the location does not close the code dialog', async ({ page, service }) => {
    let answers = 0;
    page.on('response', (response) => {
      if (response.url().includes('revgeocode')) answers++;
    });
    await fillForm(page);
    // Held before the map opens, so that requests for the place's name wait from the start and are
    // still open when the code dialog appears.
    service.fail('/v1/revgeocode', { held: true });
    await page.getByRole('combobox', { name: 'Select Dairy Location' }).click();
    await button(page, 'Select this location').click();
    await button(page, 'Back').last().click();
    await button(page, 'Signup!').click();
    await expect(page.getByText('Verify OTP')).toBeVisible();
    service.fail('/v1/revgeocode');
    // The map has requested the name of the place, and the form its address.
    await expect.poll(() => answers).toBe(2);
    await expect(page.getByRole('combobox', { name: 'Select Dairy Location' })).toContainText('Nashik');
    await expect(page.getByText('Verify OTP')).toBeVisible();
  });

  test('the code can be sent again three times, after a minute each', async ({ page, service }) => {
    await fillForm(page);
    // Installed before the press that starts the countdown, so that the countdown runs on the
    // clock the test controls.
    await page.clock.install();
    await button(page, 'Signup!').click();
    await expect(dialog(page)).toBeVisible();
    for (const round of [1, 2, 3]) {
      // Until the response has arrived, the old button is still there.
      await expect(page.getByText(/Please Wait \d+ Seconds/)).toBeVisible();
      // Fills the cells with an old code, so that the check below can show that a new one empties
      // them.
      await page.keyboard.type('12345');
      await page.clock.runFor(61_000);
      await button(page, 'Resend OTP').click();
      // The first code counts too, so round 1 ends with two messages and round 3 with four.
      await expect.poll(() => service.outbox.length).toBe(round + 1);
      await expect(field(page, 'Enter OTP 1')).toHaveValue('');
    }
    await expect(page.getByText('Please contact us at')).toBeVisible();
    // Only the back button closes the dialog. The form keeps its values.
    await back(page);
    await expect(dialog(page)).toBeHidden();
    await expect(field(page, 'Name')).toHaveValue('Asha');
  });
});

// Stands outside the group above, so the browser has no permission for the position. The group's
// preparation does not run either, and its steps are repeated here.
test('without a position, the map says why and starts in Mumbai', async ({ page }) => {
  await page.route(/openstreetmap/, (route) => route.abort());
  await open(page);
  await button(page, 'Signup!').click();
  await page.getByRole('combobox', { name: 'Select Dairy Location' }).click();
  await expect(page.getByText('Location permission not granted')).toBeVisible();
  await button(page, 'Cancel').click();
  await button(page, 'Select this location').click();
  await expect(page.getByRole('combobox', { name: 'Select Dairy Location' })).toContainText('Linking Road, Mumbai');
});
