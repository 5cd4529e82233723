/*
 * These tests drive a signed-in user through the settings, support, referral and policy pages.
 * They check the result on the page, in the service's database and outbox, and in the log of what
 * the app asked the phone to do. `service.fail` with options sets the answer for a path, and with
 * the path alone it ends that, so the order of these calls decides what the app gets. One test
 * changes the owner's password and another deletes the account, yet others need the same number
 * and password, so the tests rely on fresh data.
 */
import type { Page } from '@playwright/test';
import { back, button, closeMessage, confirmWithNumber, expect, lastInPhoneLog, openFromMenu, test } from './service.ts';

/**
 * A locator is looked up again at each use, so it can be made before its sheet opens and still
 * serves after the sheet has closed and opened again.
 */
const sheet = (page: Page, name: string) => page.getByRole('dialog', { name });

test.describe('My Account', () => {
  test('the owner changes their profile and password', async ({ page, service, signIn }) => {
    await signIn();
    await openFromMenu(page, 'Settings');
    await button(page, 'Profile').click();
    const form = sheet(page, 'Update Profile');
    // All three values are too short: 1 character of 2, 5 of 6 and 1 of 10. One press must
    // therefore show three errors at once. `exact` is needed because "Name" would also match
    // "Dairy Name".
    await form.getByLabel('Name', { exact: true }).fill('R');
    await form.getByLabel('New Password', { exact: true }).fill('12345');
    await form.getByLabel('Another Mobile Number').fill('0');
    await button(page, 'Update').click();
    await expect(page.getByText('Please fix marked red error field')).toBeVisible();
    for (const error of ['Must be 2 characters or more', 'Must be 6 characters or more', 'Must be 10 characters or more'])
      await expect(form.getByText(error)).toBeVisible();

    // The refused form is still open, and `fill` replaces what a field holds, so nothing has to be
    // cleared first.
    await form.getByLabel('Name', { exact: true }).fill('Ramesh B. Pawar');
    await form.getByLabel('Dairy Name').fill('Nandini Farm');
    await form.getByLabel('New Password', { exact: true }).fill('fresh milk');
    await form.getByLabel('Another Mobile Number').fill('+91 98200 11001');
    await button(page, 'Update').click();
    await expect(page.getByText('Settings Updated')).toBeVisible();
    // The line still ends with the number used for signing in. The other number from the form must
    // not replace it.
    await expect(page.getByText('Ramesh B. Pawar, 9000000001')).toBeVisible();
    await expect(page.getByText('Nandini Farm')).toBeVisible();
    // Asks the service directly, without the page, so a refused attempt leaves the app and its
    // messages alone.
    const signInWith = (password: string) =>
      service.request('/api/v1/auth/sign_in', { method: 'POST', body: JSON.stringify({ mobile_no: '9000000001', password }) });
    // The old password must stop working as well as the new one start. With both statuses in one
    // comparison, a failure shows the two together.
    expect([(await signInWith('dairy-demo')).status, (await signInWith('fresh milk')).status]).toEqual([401, 200]);
  });

  test('a delivery person can only change their own profile', async ({ page, service, signIn }) => {
    // Only the owner can change the dairy's name. If it is empty, delivery persons must still be able to save.
    service.db.run("UPDATE dairy SET name = ''");
    // The name was emptied before this, so the app already gets the empty one when it loads its
    // data.
    await signIn('9000000011');
    await openFromMenu(page, 'Settings');
    await button(page, 'Profile').click();
    const form = sheet(page, 'Update Profile');
    await expect(form.getByLabel('Dairy Name')).not.toBeEditable();
    await expect(form.getByLabel('Another Mobile Number')).toHaveCount(0);
    await form.getByLabel('Name', { exact: true }).fill('Suresh J.');
    await button(page, 'Update').click();
    await expect(page.getByText('Suresh J., 9000000011')).toBeVisible();
    // An absent button also has a count of 0 while a page is still loading. The check for the new
    // name comes first, so the settings are surely on the screen by now.
    for (const entry of ['Billing', 'Customer App Settings', 'App Notification', 'SMS Settings'])
      await expect(button(page, entry)).toHaveCount(0);
  });

  test('a new mobile number needs a code, which can be sent again twice', async ({ page, service, signIn }) => {
    // Replaces the page's timers before the app starts any, so that `runFor` can push its
    // countdown forward. Otherwise the test would spend a real minute on each wait.
    await page.clock.install();
    await signIn();
    await openFromMenu(page, 'Settings');
    await button(page, 'Change Mobile Number').click();
    const form = sheet(page, 'Change Mobile Number');
    await form.getByLabel('New Mobile Number').fill('9111111111');
    await form.getByLabel('Enter your existing password', { exact: true }).fill('wrong one');
    await button(page, 'Send OTP').click();
    await closeMessage(page, 'Wrong password');
    await form.getByLabel('Enter your existing password', { exact: true }).fill('dairy-demo');
    await button(page, 'Send OTP').click();

    // Reads the outbox anew on each call, so the list grows with each code sent to the new number.
    // The code is the first five characters of the text.
    const codes = () => service.outbox.filter(({ mobileNo }) => mobileNo === '9111111111').map(({ text }) => text.slice(0, 5));
    // Round 1 finds one code and asks for the second, and round 2 finds two and asks for the
    // third. That the first round finds just one also shows that the wrong password sent none.
    for (const sent of [1, 2]) {
      await expect(form.getByText(/^Please Wait \d+ Seconds$/)).toBeVisible();
      // This count is taken once and not retried, so the wait text above has to be seen first.
      expect(codes()).toHaveLength(sent);
      await page.clock.runFor(61_000);
      await button(page, 'Resend OTP').click();
    }
    await expect(form.getByText(/^Please contact us at/)).toBeVisible();

    // An older code must fail once newer ones are sent. If the first and the third happen to be
    // equal, the older one would be right, so another value takes its place.
    await form.getByLabel('Enter New Mobile Number OTP').fill(codes()[0] === codes()[2] ? '00000' : (codes()[0] ?? ''));
    await button(page, 'Update').click();
    await closeMessage(page, 'The code is wrong or has expired');
    await form.getByLabel('Enter New Mobile Number OTP').fill(codes()[2] ?? '');
    await button(page, 'Update').click();
    await expect(page.getByText('Changed Mobile Number')).toBeVisible();
    await expect(page.getByText('Ramesh Pawar, 9111111111')).toBeVisible();
  });

  test("the settings of the customers' app can be changed, and close if they fail to load", async ({ page, service, signIn }) => {
    await signIn();
    const path = '/api/v1/customer_app_settings';
    await openFromMenu(page, 'Settings');
    const form = sheet(page, 'Customer App Settings');
    // Set before the sheet opens, so that its first request already fails.
    service.fail(path, { status: 500 });
    await button(page, 'Customer App Settings').click();
    await closeMessage(page, 'status 500');
    await expect(form).toHaveCount(0);
    // The service has no settings before the dairy saves some.
    service.fail(path, { status: 200, body: { setting: null } });
    await button(page, 'Customer App Settings').click();
    await expect(form.getByRole('checkbox', { name: 'Auto approves' })).not.toBeChecked();
    await back(page);
    // From here on the service itself answers again. The row checked below can only be saved that
    // way.
    service.fail(path);

    await button(page, 'Customer App Settings').click();
    await form.getByRole('checkbox', { name: 'Auto approves' }).click();
    await form.getByRole('combobox', { name: 'Shift' }).click();
    await page.getByRole('radio', { name: 'Evening' }).click();
    // Hour 1, minute 5 and PM must become "01:05 PM", with both numbers padded to two digits.
    await form.getByRole('combobox', { name: 'Till Time' }).click();
    await page.getByLabel('Hour', { exact: true }).fill('1');
    await page.getByLabel('Minute', { exact: true }).fill('5');
    await page.getByRole('radio', { name: 'PM' }).click();
    await button(page, 'Okay').click();
    await button(page, 'Update').click();
    await expect(page.getByText('Record updated')).toBeVisible();
    // The list must have exactly one row. The test never touches the support number or the
    // vacation day, so "prim" and 1 are what is saved when the user leaves them alone.
    expect(service.db.all('SELECT * FROM customer_app_setting')).toEqual([
      {
        id: 1,
        auto_approve_order_booking: 1,
        accept_order_in_shift: 'evening',
        support_number: 'prim',
        vacation_for_day: 1,
        vacation_for_time: '01:05 PM',
      },
    ]);
    // Opens the form again to show that the saved text is read back into the same time.
    await button(page, 'Customer App Settings').click();
    await expect(form.getByRole('combobox', { name: 'Till Time' })).toContainText('01:05 PM');
    await back(page);

    await button(page, 'App Notification').click();
    // The box must start checked, because one click has to leave it unchecked.
    await page.getByRole('checkbox', { name: 'Send App Notification' }).click();
    await button(page, 'Update').click();
    await expect(page.getByText('Settings Updated')).toBeVisible();
    await button(page, 'App Notification').click();
    await expect(page.getByRole('checkbox', { name: 'Send App Notification' })).not.toBeChecked();
  });

  test('deleting an account takes a number and a code, and nobody can sign in to it again', async ({ page, service, signIn }) => {
    await signIn();
    await openFromMenu(page, 'Settings');
    await button(page, 'Delete Account').click();
    await confirmWithNumber(sheet(page, 'Delete Account'));
    const form = sheet(page, 'Enter OTP');
    await expect(form).toContainText('you will not be able to log in again');
    // Goes to whatever has the focus, so the sheet must put it into the code field by itself.
    // Three digits are not a whole code and must be refused.
    await page.keyboard.type('123');
    // The settings entry pressed earlier has the same name. `last()` takes the button that comes
    // last in the document, which is the one in the sheet.
    await button(page, 'Delete Account').last().click();
    await closeMessage(page, 'The code is wrong or has expired');

    // A second attempt gets a new code.
    await form.getByRole('button', { name: 'Close' }).click();
    // The next press has no `last()`, and Playwright refuses to click when several elements match,
    // so the sheet must be gone first.
    await expect(form).toHaveCount(0);
    await button(page, 'Delete Account').click();
    await confirmWithNumber(sheet(page, 'Delete Account'));
    // Typing on the keyboard does not wait for any element. Without this check, digits could get
    // lost before the sheet is there.
    await expect(form).toBeVisible();
    await page.keyboard.type(service.outbox.at(-1)?.text.slice(0, 5) ?? '');
    // If the service does not confirm the deletion, the app must not report it.
    service.fail('/api/v1/users/close_user_account', { status: 200, body: {} });
    await button(page, 'Delete Account').last().click();
    await closeMessage(page, 'No internet connection');
    service.fail('/api/v1/users/close_user_account');
    // The code is not typed again. The form must have kept it through the error, and the service
    // must still accept it.
    await button(page, 'Delete Account').last().click();
    await closeMessage(page, 'User Deleted Successfully!!');
    // The number and password that worked at the start must now get the same refusal as a wrong
    // password.
    await page.getByRole('textbox', { name: 'Mobile Number' }).fill('9000000001');
    await page.getByRole('textbox', { name: 'Password' }).fill('dairy-demo');
    await button(page, 'Login').click();
    await expect(page.getByRole('alert')).toContainText('Wrong mobile number or password');
  });
});

test('the owner asks for support by WhatsApp and by message', async ({ page, service, signIn }) => {
  await signIn();
  await openFromMenu(page, 'Contact Us');
  await expect(page.getByLabel('Name')).not.toBeEditable();
  await button(page, 'WhatsApp').click();
  // Decoding makes the address readable and shows its line breaks. It leaves a plus sign as it is,
  // so a space encoded as "+" would fail here.
  expect(decodeURIComponent(String(await lastInPhoneLog(page, 'open')))).toBe(
    'whatsapp://send?text=Hello Quelmora\nMy Name and mobile number is Ramesh Pawar, 9000000001\n&phone=+919000000000',
  );

  // This message has 17 characters, 3 too few, and the address has no dot after the @. Both errors
  // must show after one press.
  await page.getByLabel('Message').fill('Too short to help');
  await page.getByLabel('Email').fill('ramesh@dairy');
  await button(page, 'Submit').click();
  await expect(page.getByText('Must be 20 characters or more')).toBeVisible();
  await expect(page.getByText('Invalid email')).toBeVisible();
  // The email may be left empty, although a malformed one is refused.
  await page.getByLabel('Email').fill('');
  await page.getByLabel('Message').fill('How do I print two invoices on one page?');
  await button(page, 'Submit').click();
  await expect(page.getByRole('alert')).toContainText('Thank you');
  await expect(page.getByText('Customize', { exact: true })).toBeVisible();
  // A single row shows that the refused attempt saved nothing. Name and number come from the
  // account, since the user typed neither.
  expect(service.db.all('SELECT name, mobile_no, message FROM contact_message')).toEqual([
    { name: 'Ramesh Pawar', mobile_no: '9000000001', message: 'How do I print two invoices on one page?' },
  ]);
});

test('a delivery person can call the dairy owner or the app support', async ({ page, signIn }) => {
  await signIn('9000000011');
  await openFromMenu(page, 'Contact Us');
  await button(page, 'Call').click();
  // The choice stays open after the first call, so the second entry can be pressed without "Call".
  // The owner's number gets +91 in front of its ten digits.
  await button(page, 'Dairy owner Support').click();
  expect(await lastInPhoneLog(page, 'open')).toBe('tel:+919000000001');
  await button(page, 'Application Support').click();
  expect(await lastInPhoneLog(page, 'open')).toBe('tel:+919000000000');
});

// All referrals get the same friend and time, so just the reward's number tells them apart. A list
// that identified its rows by friend and day would mix them up.
test('the owner invites friends, and sees each reward', async ({ page, service, signIn }) => {
  // A friend may bring several rewards on one day, also on different pages.
  service.db.run("UPDATE referral SET referral_name = 'Rajesh Gupta', created_at = '2027-01-01T06:00:00.000Z'");
  await signIn();
  const path = '/api/v2/refer_and_earns';
  service.fail(path, { status: 500 });
  await openFromMenu(page, 'Refer & Earn');
  const again = page.getByText('Try again');
  await expect(again).toBeVisible();
  // The service has to answer again before "Try again" is pressed, or the page would get the same
  // error.
  service.fail(path);
  await again.click();
  await page.getByText('NANDIN', { exact: true }).click();
  expect(await lastInPhoneLog(page, 'copy')).toBe('NANDIN');
  await button(page, 'SHARE APP').click();
  // The picture is checked by its type and by the characters with which a JPEG file starts in
  // Base64, not by its full content.
  const invitation = { text: expect.stringContaining('NANDIN'), file: expect.stringMatching(/^data:image\/jpeg;base64,\/9j\//) };
  expect(await lastInPhoneLog(page, 'whatsapp')).toEqual({ ...invitation, app: 'com.whatsapp.w4b', number: '' });

  await page.getByText('Available Cash Points').click();
  // Without `exact`, "Reward 2" would also match "Reward 20" to "Reward 24".
  await page.getByText('Reward 2', { exact: true }).click();
  await expect(sheet(page, 'Reward Details')).toContainText('Rajesh Gupta');
  await back(page);
  // The wheel scrolls what lies under the pointer, so the pointer must be over the list first.
  await page.getByText('Reward 2', { exact: true }).hover();
  await page.mouse.wheel(0, 5000);
  await expect(page.getByText('Reward 24', { exact: true })).toBeVisible();
});

test('an owner without rewards can send an invitation, even on a phone without WhatsApp', async ({ page, signIn }) => {
  await page.context().grantPermissions(['clipboard-write']);
  // Runs before the app's own scripts whenever a page loads, so it must be added before signing
  // in. The empty list means that no other app is installed.
  await page.addInitScript(() => {
    window.phoneSetup = { installed: [] };
  });
  await signIn('9000000002');
  await openFromMenu(page, 'Refer & Earn');
  await expect(page.getByText('SUNDAR', { exact: true })).toBeVisible();
  await page.getByText('Available Cash Points').click();
  await expect(page.getByText(/You haven't referred your friends yet/)).toBeVisible();
  await button(page, 'SHARE').click();
  // The app must try the share sheet first. The copy checked below is what it does when there is
  // none.
  expect(await lastInPhoneLog(page, 'share')).toEqual({ text: expect.stringContaining('SUNDAR'), fileName: 'file' });
  // This browser has no share sheet.
  await expect(page.getByText('Copied')).toBeVisible();
  expect(await lastInPhoneLog(page, 'copy')).toContain('SUNDAR');
});

test('the policies are in tabs, and the address of the web version can be copied', async ({ page, signIn }) => {
  await page.context().grantPermissions(['clipboard-write']);
  await signIn();
  await openFromMenu(page, 'Legal Policies');
  for (const [title, text] of [
    ['Privacy Policy', 'What is kept'],
    ['Terms & Conditions', 'free of charge'],
    ['Refund and Cancellation Policy', 'nothing to refund'],
  ] as const) {
    // The text is inside an iframe, where locators of the page itself do not look. It must be in
    // the viewport, because Playwright also calls an element visible when it is scrolled out of
    // sight.
    await page.getByRole('tab', { name: title }).click();
    await expect(page.getByRole('tabpanel').frameLocator('iframe').getByText(text)).toBeInViewport();
  }
  await back(page);
  await openFromMenu(page, 'Computer Login');
  await button(page, '1. Go to https://quelmora.example').click();
  await expect(page.getByText('Copied')).toBeVisible();
  // What is copied must be the bare address, without the "1. Go to" of the button.
  expect(await lastInPhoneLog(page, 'copy')).toBe('https://quelmora.example');
});
