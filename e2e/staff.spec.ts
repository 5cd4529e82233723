/*
 * Drives the owner's screens for delivery persons in one page and, where rights or sessions
 * matter, the person's own app in a second one. Before each test the owner signs in and opens the
 * list, so the steps start from there. Codes come from the service's outbox, failures from
 * `service.fail` or a route. The two pages share nothing but the service, so what the owner
 * changes can reach the other phone only through it.
 */
import type { Browser, Page } from '@playwright/test';
import type { Service } from '../service/service.ts';
import { closeMessage, expect, loseResponse, signIn, test } from './service.ts';

/**
 * Takes the first five digits in a row from the newest message in the outbox, or an empty string
 * if there are none. Call it only once the app has reported that a code was sent, or it may find
 * an older one.
 */
const lastCode = (service: Service) => /\d{5}/.exec(service.outbox.at(-1)?.text ?? '')?.[0] ?? '';

/** Signs in on another phone, beside that of the owner. */
async function phoneOf(browser: Browser, baseURL: string | undefined, mobileNo: string) {
  // A page made from the browser has its own context, so its session and storage are apart from
  // the owner's. The `page` fixture doesn't prepare it, but `signIn` adds the same click handling.
  // The caller closes it.
  const page = await browser.newPage({ baseURL });
  await signIn(page, mobileNo);
  return page;
}

const openPersons = async (page: Page) => {
  await page.getByRole('button', { name: 'Delivery Person', exact: true }).click();
  await expect(page.getByText('9000000011')).toBeVisible();
};

test.beforeEach(async ({ page, signIn }) => {
  await signIn();
  await openPersons(page);
});

test('a delivery person is added with a code from their phone, and can do what the owner allows', async ({
  page,
  service,
  browser,
  baseURL,
}) => {
  await page.getByRole('button', { name: 'Add Delivery Person' }).click();
  const form = page.getByRole('dialog');
  // Little of the form shows above a phone's keyboard.
  await page.setViewportSize({ width: 360, height: 300 });
  await form.getByLabel('Enter Delivery Person Name').fill('vikram shinde');
  await form.getByLabel('Enter Mobile Number').fill('098765432');
  await form.getByLabel('Enter Password', { exact: true }).fill('12345');
  // Over a field, a tap on the cross would close the form.
  await expect(form.getByRole('button', { name: 'Close' })).not.toBeInViewport();
  await page.setViewportSize({ width: 412, height: 915 });
  await form.getByRole('button', { name: 'Save And Continue' }).click();
  await expect(form.getByText('Invalid phone number, must be 10 digits')).toBeVisible();
  await expect(form.getByText('Must be 6 characters or more')).toBeVisible();
  await form.getByLabel('Enter Mobile Number').fill('9876543210');
  // `signIn` types this password, so `phoneOf` can use the new account below.
  await form.getByLabel('Enter Password', { exact: true }).fill('dairy-demo');
  await form.getByRole('button', { name: 'Save And Continue' }).click();
  await expect(page.getByText('We sent an OTP on mobile number 9876543210')).toBeVisible();

  await form.getByLabel('Enter OTP').fill('00000');
  await form.getByRole('button', { name: 'Verify OTP' }).click();
  await closeMessage(page, 'The code is wrong or has expired');
  await form.getByLabel('Enter OTP').fill(lastCode(service));
  // Only the first request loses its response. The service has already handled the code by then,
  // so the second press sends the same code again and still has to end with the person added.
  await page.route('**/api/v1/auth', loseResponse, { times: 1 });
  await form.getByRole('button', { name: 'Verify OTP' }).click();
  await closeMessage(page, 'No internet connection');
  await form.getByRole('button', { name: 'Verify OTP' }).click();
  await expect(page.getByText('Delivery Boy Added')).toBeVisible();
  await expect(page.getByText('9876543210')).toBeVisible();

  const phone = await phoneOf(browser, baseURL, '9876543210');
  await phone.getByRole('button', { name: 'My Products' }).click();
  const milk = phone.getByRole('switch', { name: 'Cow Milk:' });
  await milk.click();
  await closeMessage(phone, 'Unauthorized access!');
  await expect(milk).toBeChecked();

  await page.getByRole('button', { name: 'vikram shinde', exact: true }).click();
  await page.getByRole('button', { name: 'Permissions' }).click();
  const right = page.getByRole('checkbox', { name: 'Can edit product' });
  // `isOn` is the state expected after the click, not a value to set. The click just toggles the
  // box, so the calls have to alternate: it starts unticked, `true` ticks it and `false` clears it
  // again.
  const setRight = async (isOn: boolean) => {
    await right.click();
    await expect(right).toBeChecked({ checked: isOn });
    await page.getByRole('button', { name: 'Save' }).click();
    await expect(page.getByText('Record updated')).toBeVisible();
  };
  await setRight(true);
  // The phone is neither reloaded nor signed in again, so the new right has to apply to a session
  // that is already running.
  await milk.click();
  await expect(milk).not.toBeChecked();
  await setRight(false);
  await milk.click();
  await closeMessage(phone, 'Unauthorized access!');
  await phone.close();
});

test('a delivery person can get another name and number, and can be deactivated and deleted', async ({
  page,
  service,
  browser,
  baseURL,
}) => {
  // This sign-in has to come before the number changes. The phone then stays unused until the
  // person is deactivated.
  const phone = await phoneOf(browser, baseURL, '9000000011');
  await page.getByRole('button', { name: 'Suresh Jadhav', exact: true }).click();
  await page.getByRole('button', { name: 'Change Mobile Number' }).click();
  const sheet = page.getByRole('dialog', { name: 'Change Mobile Number' });
  const send = sheet.getByRole('button', { name: 'Send OTP' });
  await sheet.getByLabel('New Mobile Number').fill('9000000001');
  await send.click();
  await closeMessage(page, 'This mobile number is already registered');
  const path = '/api/v1/delivery_boys/2/update_mobile_no';
  // The status is 200, so the app has to find the failure in the body's `errors`. Calling `fail`
  // with only the path ends it.
  service.fail(path, { status: 200, body: { errors: ['Try again tomorrow'] } });
  await send.click();
  await closeMessage(page, 'Try again tomorrow');
  service.fail(path);
  await sheet.getByLabel('New Mobile Number').fill('9876543210');
  await send.click();
  await closeMessage(page, 'OTP Sent!');
  // The number is locked once its code is on the way. The same button, still found as 'Send OTP',
  // now submits the code and the password.
  await expect(sheet.getByLabel('New Mobile Number')).not.toBeEditable();
  await sheet.getByLabel('Enter OTP').fill(lastCode(service));
  // The code is typed only once, so a wrong password must not use it up.
  await sheet.getByLabel('Password', { exact: true }).fill('not mine');
  await send.click();
  await closeMessage(page, 'Wrong password');
  await sheet.getByLabel('Password', { exact: true }).fill('dairy-demo');
  await send.click();
  await expect(page.getByText('9876543210')).toBeVisible();
  await expect(sheet).toBeHidden();

  await page.getByRole('button', { name: 'Suresh Jadhav', exact: true }).click();
  await page.getByRole('button', { name: 'Edit' }).click();
  const form = page.getByRole('dialog', { name: 'Delivery Person Info' });
  await form.getByLabel('Enter Delivery Person Name').fill('Suresh');
  await form.getByRole('checkbox', { name: 'Active' }).click();
  await form.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Inactive')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // This session began while the person was active. The next step on that phone has to end at the
  // login screen.
  await phone.getByRole('button', { name: 'My Products' }).click();
  await expect(phone.getByRole('button', { name: 'Login' })).toBeVisible();
  await phone.close();

  await page.getByRole('button', { name: 'Suresh', exact: true }).click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await page.getByRole('button', { name: 'Yes, Delete' }).click();
  await expect(page.getByText('Record deleted')).toBeVisible();
  await expect(page.getByText('You did not add any delivery person till now')).toBeVisible();
});

test('customers can be assigned and unassigned, including those that a search hides', async ({ page, service }) => {
  // Reads the database once, without waiting, so a message or a change on the page has to confirm
  // the save first. Customers from 6 on are left out.
  const assigned = () =>
    service.db
      .all<{ id: number }>('SELECT customer_id AS id FROM customer_delivery_person WHERE user_id = 2 AND customer_id < 6')
      .map(({ id }) => id);
  await page.getByRole('button', { name: 'Suresh Jadhav', exact: true }).click();
  await page.getByRole('button', { name: 'Assigned Customers' }).click();
  const customer = (name: string) => page.getByRole('checkbox', { name });
  const save = page.getByRole('button', { name: 'Save' });
  await expect(customer('Ramesh Kumar Sharma')).toBeChecked();
  await expect(customer('Ramesh Kumar Sharma')).toHaveAccessibleDescription(/Sai Residency.*Assigned to: Suresh Jadhav/);
  await customer('Sanjay Patil').click();
  await page.getByRole('searchbox').fill('nobody');
  await expect(page.getByText('Sorry, no matched customer found')).toBeVisible();
  await expect(save).toBeHidden();
  // The search ignores case. It hides Sanjay Patil, whose tick must still be saved with this one.
  await page.getByRole('searchbox').fill('MURUGAN');
  await customer('Murugan Narayanan').click();
  // Reads go through, but writes never reach the service, unlike with `loseResponse`. The ticks
  // have to survive this, since the second Save sends them without another click.
  await page.route('**/api/**', (route) => (route.request().method() === 'GET' ? route.continue() : route.abort()));
  await save.click();
  await closeMessage(page, 'No internet connection');
  await page.unroute('**/api/**');
  await expect(customer('Murugan Narayanan')).toBeChecked();
  await save.click();
  await closeMessage(page, 'Assigned customers updated');
  expect(assigned()).toEqual([1, 2, 3, 4, 5]);

  // The search would otherwise still hide Ramesh Kumar Sharma.
  await page.getByRole('searchbox').fill('');
  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('radio', { name: 'Assigned only', exact: true }).click();
  await page.getByRole('button', { name: 'Apply Filter' }).click();
  await expect(customer('Jignesh Patel')).toBeHidden();
  await customer('Ramesh Kumar Sharma').click();
  await save.click();
  const question = page.getByRole('dialog', { name: 'Unassign customers' });
  await question.getByRole('button', { name: 'No' }).click();
  await expect(question).toBeHidden();
  expect(assigned()).toContain(1);
  await save.click();
  await question.getByRole('button', { name: 'Yes' }).click();
  await expect(customer('Ramesh Kumar Sharma')).toBeHidden();
  expect(assigned()).toEqual([2, 3, 4, 5]);
  expect(service.db.all('SELECT 1 FROM sales_group_customer WHERE sales_group_id = 1 AND customer_id = 1')).toEqual([]);
});

test('permissions that failed to load cannot be saved', async ({ page, service }) => {
  const permissions = '/api/v1/delivery_boys/2/db_permissions';
  // Again the status is 200. The parts of `message` are joined with a comma into 'Not now, Sorry'.
  service.fail(permissions, { status: 200, body: { error: true, message: ['Not now', 'Sorry'] } });
  await page.getByRole('button', { name: 'Suresh Jadhav', exact: true }).click();
  await page.getByRole('button', { name: 'Permissions' }).click();
  await closeMessage(page, 'Not now, Sorry');
  // The boxes show nothing that was loaded, so saving them could overwrite the stored permissions.
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
  service.fail(permissions);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('checkbox', { name: 'Can add leave' })).toBeChecked();
  await expect(page.getByRole('button', { name: 'Save' })).toBeEnabled();
});
