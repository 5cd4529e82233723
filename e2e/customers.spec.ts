/*
 * Drives the customer list, the customer profile and the windows opened from them, and checks the
 * outcome on the page and often in the service's database. openList and openProfile wait for
 * loaded content, so that later steps act on real rows. Windows can lie on top of one another,
 * which is why several locators take the last Back button. service.fail holds or fails the
 * requests to a path, and the same call without a failure restores the path and lets a held
 * request go on. Expected counts and numbers build on demo data with 40 active customers.
 */
import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { back, closeMessage, confirmWithNumber, expect, lastInPhoneLog, test } from './service.ts';

/**
 * More than one button can match this name, hence first(). Waiting for customer #1 makes sure that
 * the rows are there before a test counts or presses them.
 */
const openList = async (page: Page) => {
  await page.getByRole('button', { name: 'Customers' }).first().click();
  await expect(page.getByText('#1 Ramesh Kumar Sharma')).toBeVisible();
};
/**
 * The name must be exact, because the options button of the same row also starts with the
 * customer's name.
 */
const openProfile = async (page: Page, name = 'Ramesh Kumar Sharma') => {
  await openList(page);
  await page.getByRole('button', { name, exact: true }).click();
  await expect(page.getByText('Due Amount')).toBeVisible();
};
/**
 * Each row has one such button, so their count is the number of customers shown.
 */
const rows = (page: Page) => page.getByRole('button', { name: /: options$/ });

test('the list can be searched and filtered, and a payment starts with the due amount', async ({ page, service, signIn }) => {
  await signIn();
  await openList(page);
  // The space in front must not keep the search from finding the number.
  await page.getByPlaceholder('Search...').fill(' 9000100002');
  await expect(rows(page)).toHaveCount(1);
  await page.getByRole('button', { name: 'Receive Cash' }).click();
  // Read before the payment changes the balance, since the dialog has to start with this amount.
  const due = service.db.get<{ due: number }>('SELECT due FROM balance WHERE customer_id = 2')?.due;
  await expect(page.getByRole('dialog').getByLabel('Amount')).toHaveValue(String(due));
  await page.getByRole('dialog').getByRole('button', { name: 'Receive Payment' }).click();
  await closeMessage(page, `${due}`);
  // The search still applies after a row has changed.
  await expect(rows(page)).toHaveCount(1);
  // The search would otherwise narrow the filtered list as well.
  await page.getByPlaceholder('Search...').fill('');

  const filters = page.getByRole('button', { name: 'Filters' });
  await filters.click();
  await page.getByRole('combobox', { name: 'Select Delivery Person' }).click();
  await page.getByRole('button', { name: 'Suresh Jadhav' }).click();
  await page.getByRole('radio', { name: 'Advance Paid' }).click();
  // Set up before the press, so that the response cannot be missed. The number of customers in it
  // is the count that the tab must show.
  const response = page.waitForResponse(/payment_status=advance/);
  await page.getByRole('button', { name: 'Apply Filter' }).click();
  // Two filters are in use: the delivery person and the payment status.
  await expect(filters).toContainText('2');
  const { customers } = await (await response).json();
  const active = page.getByRole('tab', { name: 'Active Customers' });
  await expect(active).toContainText(`(${customers.length})`);
  // Whoever has paid in advance owes nothing, so no row may carry this label.
  await expect(page.getByText('Due', { exact: true })).toHaveCount(0);
  await expect(page.getByText('Advance', { exact: true }).first()).toBeVisible();

  await filters.click();
  await page.getByRole('button', { name: 'Reset' }).click();
  await expect(active).toContainText('(40)');
  await expect(filters).not.toContainText('2');
});

test('a customer is deleted and restored', async ({ page, service, signIn }) => {
  await signIn();
  await openList(page);
  // Acts on the first row, which is customer #1 in both calls and so fits the path below.
  const remove = async () => {
    await rows(page).first().click();
    await page.getByRole('button', { name: 'Delete Customer' }).click();
    await page.getByRole('button', { name: 'Yes, Delete' }).click();
  };
  const path = '/api/v1/milkman/customers/1/delete';
  // The refusal has status 200, so the error flag in the body decides. The app joins the messages
  // with a comma.
  service.fail(path, { status: 200, body: { error: true, message: ['Not now', 'Sorry'] } });
  await remove();
  await closeMessage(page, 'Not now, Sorry');
  await back(page);
  await expect(page.getByText('#1 Ramesh Kumar Sharma')).toBeVisible();
  // Without this, the second attempt would be refused as well.
  service.fail(path);
  await remove();
  await closeMessage(page, 'Customer deleted');
  await expect(page.getByText('Ramesh Kumar Sharma')).toHaveCount(0);

  await page.getByRole('tab', { name: 'Deleted Customers' }).click();
  await expect(page.getByRole('tab', { name: 'Deleted Customers' })).toContainText('(1)');
  await page.getByRole('button', { name: 'Restore' }).click();
  await page.getByRole('button', { name: 'Yes, Restore' }).click();
  await expect(page.getByText('Customer restored')).toBeVisible();
  // The restored customer was the only deleted one, so this list is empty again and the active one
  // is back at 40.
  await expect(page.getByText('Record not found')).toBeVisible();
  await page.getByRole('tab', { name: 'Active Customers' }).click();
  await expect(page.getByRole('tab', { name: 'Active Customers' })).toContainText('(40)');
});

test('adding a customer leads from the profile to the billing details and the products', async ({ page, service, signIn }) => {
  await signIn('9000000011');
  await openList(page);
  // This filter would hide the new customer, so the app removes it.
  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('radio', { name: 'Advance Paid' }).click();
  await page.getByRole('button', { name: 'Apply Filter' }).click();
  await expect(page.getByText('#1 Ramesh Kumar Sharma')).toBeHidden();
  await page.getByRole('button', { name: 'Add a Customer' }).click();
  // This account is not offered the bulk import, unlike the default one, which another test uses
  // for it.
  await expect(page.getByRole('button', { name: 'Add Bulk Customers' })).toHaveCount(0);
  // The press above opens a dial, after which more than one button has this name.
  const add = page.getByRole('button', { name: 'Add a Customer' }).first();
  await add.click();
  const save = page.getByRole('button', { name: 'Save And Continue' });
  await expect(save).toBeVisible();
  // The dial below the form is still open, but this press closes the form.
  await back(page);
  await expect(save).toHaveCount(0);
  await add.click();
  await save.click();
  // One each for the name, the address and the mobile number.
  await expect(page.getByText('Required')).toHaveCount(3);
  await page.getByRole('textbox', { name: 'Name' }).fill('Kamla Bai');
  await page.getByRole('textbox', { name: 'Address' }).fill('12, Hill Road');
  await page.getByRole('checkbox', { name: "I don't have a mobile number" }).click();
  // Ten zeros take the place of a number, so the required field counts as filled.
  await expect(page.getByRole('textbox', { name: 'Mobile Number' })).toHaveValue('0000000000');
  // Gives the customer the one delivery person that the query below counts.
  await page.getByRole('checkbox', { name: 'Assign me for delivery' }).click();
  await save.click();
  await closeMessage(page, 'Customer added');

  await expect(page.getByText('Customer Billing Details')).toBeVisible();
  // The phone's back button leads to the previous step, which has loaded the customer.
  await back(page);
  await expect(page.getByRole('textbox', { name: 'Name' })).toHaveValue('Kamla Bai');
  // The box is not stored as such in what the user typed: the app ticks it again for a customer
  // whose number is ten zeros.
  await expect(page.getByRole('checkbox', { name: "I don't have a mobile number" })).toBeChecked();
  // The customer exists by now, so the same button must update it and not add a second one.
  await save.click();
  await closeMessage(page, 'Customer updated');

  await page.getByRole('combobox', { name: 'Select an Account Type' }).click();
  await page.getByRole('button', { name: 'Prepaid' }).click();
  await page.getByRole('checkbox', { name: 'Do you want to stop delivery' }).click();
  // With negative limits the order is easy to mistake. −2000 is less than −1000, so a falling
  // balance would reach the pause before the warning, and the form refuses the pair.
  await page.getByRole('textbox', { name: 'Warning Limit' }).fill('-2000');
  await page.getByRole('textbox', { name: 'Pause Limit' }).fill('-1000');
  await save.click();
  await expect(page.getByText('Warning limit amount(-2000) should be greater than Pause limit amount(-1000)')).toBeVisible();
  // −2000 is greater than −3000, so the pair is valid. The message disappears on input, before the
  // next save.
  await page.getByRole('textbox', { name: 'Pause Limit' }).fill('-3000');
  await expect(page.getByText('Warning limit amount')).toHaveCount(0);
  await save.click();
  await expect(page.getByText('Set Products to Customer for Delivery')).toBeVisible();

  // The pause limit is stored as min_balance. The join gives one row for each delivery person, so
  // count(user_id) proves the assignment.
  const stored = service.db.get(
    `SELECT name, account_type, min_balance, warning_min_balance, count(user_id) AS persons
     FROM customer JOIN customer_delivery_person ON customer_id = id WHERE name = 'Kamla Bai'`,
  );
  expect(stored).toEqual({ name: 'Kamla Bai', account_type: 'prepaid', min_balance: -3000, warning_min_balance: -2000, persons: 1 });
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByPlaceholder('Search...').fill('kamla');
  // The number follows the 40 customers of the demo data.
  await expect(page.getByText('#41 Kamla Bai')).toBeVisible();
});

test('the profile can be changed, and billing details can only be saved once they have loaded', async ({ page, service, signIn }) => {
  await signIn();
  await openList(page);
  const save = page.getByRole('button', { name: 'Save And Continue' });
  const accountType = page.getByRole('combobox', { name: 'Select an Account Type' });
  // A form that opens at once requests the same customer, which cancels the request of the profile below it.
  service.fail('/api/v2/customers/1', { held: true });
  await page.getByRole('button', { name: 'Ramesh Kumar Sharma', exact: true }).click();
  await page.getByRole('button', { name: 'Customer Billing Details' }).click();
  // Before the customer has loaded, the form does not hold the stored values, and saving would
  // send something else in their place.
  await expect(save).toBeDisabled();
  // Lets the held request go on, after which the form can fill in the account type.
  service.fail('/api/v2/customers/1');
  await expect(accountType).toContainText('Postpaid');
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.getByText('Due Amount')).toBeVisible();

  await page.getByRole('button', { name: 'Customer Profile' }).click();
  const name = page.getByRole('textbox', { name: 'Name' });
  await expect(name).toHaveValue('Ramesh Kumar Sharma');
  await name.fill('Ramesh Sharma');
  await save.click();
  await expect(page.getByText('Show Profile')).toBeVisible();
  await expect(page.getByText('Ramesh Sharma', { exact: true })).toBeVisible();

  // This time the profile has already loaded the customer. The form must still wait for its own
  // request and not offer older data for saving.
  service.fail('/api/v2/customers/1', { held: true });
  await page.getByRole('button', { name: 'Customer Billing Details' }).click();
  await expect(save).toBeDisabled();
  service.fail('/api/v2/customers/1');
  await expect(accountType).toContainText('Postpaid');
  await expect(save).toBeEnabled();

  // The first press leaves the form and the second leaves the profile.
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'Back', exact: true }).last().click();
  // The list must show the new name without being opened afresh.
  await expect(page.getByText('#1 Ramesh Sharma')).toBeVisible();
});

test('a product gets a special rate', async ({ page, signIn }) => {
  await signIn();
  await openProfile(page);
  await page.getByRole('button', { name: 'New Rate of Products' }).click();
  await page.getByRole('button', { name: 'Set special rate of products' }).click();
  // A locator is looked up again at each use, so this one also finds the form when it opens for
  // editing.
  const form = page.getByRole('dialog', { name: 'Set special rate of products' });
  await form.getByRole('button', { name: 'Save' }).click();
  await expect(form.getByText('Required')).toBeVisible();
  await form.getByRole('combobox', { name: 'Product Name' }).click();
  await page.getByRole('button', { name: 'Cow Milk', exact: true }).click();
  // The usual rate is 56, and 56 − 0.5 = 55.50.
  await form.getByRole('button', { name: ': -0.5' }).click();
  await expect(form.getByText('₹ 55.50')).toBeVisible();
  await form.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Special rate added');
  // The mark is VR for a rate set as a difference and FR, further below, for a fixed one.
  await expect(page.getByText('(New Rate, VR)')).toBeVisible();

  await page.getByRole('button', { name: 'Cow Milk: Edit' }).click();
  await form.getByRole('radio', { name: 'Fixed Rate' }).click();
  await form.getByRole('textbox', { name: 'New Rate of Product' }).fill('50');
  await form.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('(New Rate, FR)')).toBeVisible();
  await expect(page.getByText('₹ 50', { exact: true })).toBeVisible();

  await page.getByRole('button', { name: 'Cow Milk: Delete' }).click();
  await page.getByRole('button', { name: 'Yes, Delete' }).click();
  await expect(page.getByText('Special rate deleted')).toBeVisible();
  await expect(page.getByText('(New Rate, FR)')).toHaveCount(0);
});

test('the product list stays open when reloads fail', async ({ page, signIn }) => {
  await signIn();
  // Opening the products once gives the app a list that it can still show when reloads fail.
  await page.getByRole('button', { name: 'My Products' }).click();
  await expect(page.getByRole('button', { name: 'Cow Milk: photo' })).toBeVisible();
  await back(page);
  await openProfile(page);
  // From here on, each request for the products ends as a connection failure.
  await page.route('**/api/v1/milkman_products', (route) => route.abort('connectionfailed'));
  await page.getByRole('button', { name: 'New Rate of Products' }).click();
  await closeMessage(page, 'No internet connection');
  await page.getByRole('button', { name: 'Set special rate of products' }).click();
  // Set up before the press that starts the reload, so that its failure cannot be missed.
  const failing = page.waitForEvent('requestfailed');
  await page.getByRole('combobox', { name: 'Product Name' }).click();
  await failing;
  // Wait for the retries, which would have closed the sheet.
  await page.waitForTimeout(500);
  // If the sheet has closed, the short timeout makes the test fail here at once instead of after a
  // long wait.
  await page.getByRole('button', { name: 'Cow Milk', exact: true }).click({ timeout: 1000 });
  await expect(page.getByRole('combobox', { name: 'Product Name' })).toContainText('Cow Milk');
});

test('delivery is charged by the month, by the litre, or not at all', async ({ page, service, signIn }) => {
  // Undefined means that the customer has no recurring charge.
  const scheme = () => service.db.get('SELECT amount, mid_of_month, end_of_month FROM recurring_charge WHERE customer_id = 1');
  await signIn();
  await openProfile(page);
  // Found anew at each use, so it serves every time that open is called.
  const form = page.getByRole('dialog', { name: 'Add Delivery Charge' });
  const open = () => page.getByRole('button', { name: 'Add Delivery Charge' }).click();
  await open();
  await expect(form.getByRole('radio', { name: 'One Time Only' })).toBeChecked();
  await form.getByRole('radio', { name: 'Recurring' }).click();
  // On a short phone, the form scrolls, but its buttons stay.
  await page.setViewportSize({ width: 360, height: 480 });
  // A ratio of 1 demands that the whole button is on the screen.
  await expect(form.getByRole('button', { name: 'Save' })).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 412, height: 915 });
  await form.getByLabel('Enter Amount').fill('120');
  await form.getByRole('button', { name: 'Save' }).click();
  // An amount alone is not enough, since a recurring charge also needs a period.
  await closeMessage(page, 'Please choose recurring period');
  await form.getByRole('checkbox', { name: 'End of each month' }).click();
  await form.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Scheduled Delivery Charge');
  // The database holds the two checkboxes as 0 and 1.
  expect(scheme()).toEqual({ amount: 120, mid_of_month: 0, end_of_month: 1 });

  await open();
  // Opened again, the form starts with the stored charge.
  await expect(form.getByLabel('Enter Amount')).toHaveValue('120');
  await form.getByRole('radio', { name: 'No Charges' }).click();
  await form.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Scheduled Delivery Charge');
  await expect(form).toHaveCount(0);
  // "No Charges" removes the row instead of storing an amount of 0.
  expect(scheme()).toBeUndefined();

  // A one-time charge is due at once, so the next payment starts with it.
  const { due } = service.db.get<{ due: number }>('SELECT due FROM balance WHERE customer_id = 1') ?? { due: 0 };
  await open();
  await form.getByRole('radio', { name: 'One Time Only' }).click();
  await form.getByLabel('Enter Amount').fill('12.5');
  await form.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('button', { name: 'Receive Cash' }).click();
  // The dialog must not start from the balance that was loaded before the charge. With 100 due
  // earlier, for instance, it would have to show 112.5.
  await expect(page.getByRole('textbox', { name: 'Amount' })).toHaveValue(String(due + 12.5));
  await page.getByRole('button', { name: 'Cancel' }).click();

  await page.getByRole('button', { name: 'Set Per Unit Delivery Charge' }).click();
  // Without exact, a field for "Cow Milk Bottle" would match as well.
  await page.getByRole('textbox', { name: 'Delivery Charge: Cow Milk', exact: true }).fill('2.5');
  // The search hides this field, but its value is saved.
  await page.getByPlaceholder('Search...').last().fill('PANEER');
  // One field is left, so the 2.5 is out of sight when the form is saved.
  await expect(page.getByRole('textbox', { name: /^Delivery Charge/ })).toHaveCount(1);
  await page.getByRole('button', { name: 'SAVE' }).click();
  await expect(page.getByText('Records updated')).toBeVisible();
  // Products whose field was left blank get no row.
  expect(service.db.all('SELECT product_id, amount FROM unit_charge WHERE customer_id = 1')).toEqual([{ product_id: 1, amount: 2.5 }]);
});

test('bottles, delivery persons, groups and the position in the list are set from the profile', async ({ page, service, signIn }) => {
  await signIn();
  await openProfile(page);
  await page.getByRole('button', { name: 'Opening Balance Bottle' }).click();
  await page.getByRole('textbox', { name: 'Cow Milk Bottle' }).fill('12');
  await page.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Records updated');
  await page.getByRole('button', { name: 'Opening Balance Bottle' }).click();
  await expect(page.getByRole('textbox', { name: 'Cow Milk Bottle' })).toHaveValue('12');
  // An opening balance can be entered once. After that it is shown but locked.
  await expect(page.getByRole('textbox', { name: 'Cow Milk Bottle' })).not.toBeEditable();
  await page.getByRole('button', { name: 'Back' }).last().click();

  await page.getByRole('button', { name: 'Delivery Person' }).click();
  // This person is already assigned, so the press removes the tick, and saving leaves the customer
  // with nobody.
  await page.getByRole('checkbox', { name: 'Suresh Jadhav' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Delivery person assigned');
  expect(service.db.all('SELECT 1 FROM customer_delivery_person WHERE customer_id = 1')).toEqual([]);

  await page.getByRole('button', { name: 'Groups' }).click();
  await page.getByRole('checkbox', { name: 'Market Shops' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await closeMessage(page, 'Record updated');
  // The customer was in one group before. Saving must add the new one and keep the old one.
  expect(service.db.all('SELECT 1 FROM sales_group_customer WHERE customer_id = 1')).toHaveLength(2);

  await page.getByRole('button', { name: 'Change Sequence' }).click();
  await page.getByRole('combobox', { name: 'Change Sequence' }).click();
  // Without exact, a name such as Position-30 would match too.
  await page.getByRole('radio', { name: 'Position-3', exact: true }).click();
  await page.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByRole('button', { name: 'Back', exact: true }).last().click();
  // The customer was #1 before the move.
  await expect(page.getByText('#3 Ramesh Kumar Sharma')).toBeVisible();
});

test('a slow response closes no window that the user has opened since', async ({ page, service, signIn }) => {
  const customer = '/api/v2/customers/1';
  await signIn();
  await openList(page);
  await page.getByRole('button', { name: 'Ramesh Kumar Sharma: options' }).click();
  await page.getByRole('button', { name: 'Change Sequence' }).click();
  // Holding this request keeps the update from finishing, so that the user can leave its window
  // first.
  service.fail(customer, { held: true });
  await page.getByRole('button', { name: 'Update' }).click();
  await back(page);
  await page.getByRole('button', { name: 'Sanjay Patil: options' }).click();
  const options = page.getByRole('dialog', { name: 'Sanjay Patil' });
  await expect(options).toBeVisible();
  // Set up before the request is let go, so that the reload of the list cannot be missed.
  const reload = page.waitForResponse(/active_customers/);
  // The first customer's update now finishes while the options of another customer are open.
  service.fail(customer);
  await reload;
  // A late response could close the window shortly after the reload. Without this pause, the check
  // could pass before that happens.
  await page.waitForTimeout(300);
  await expect(options).toBeVisible();
  await back(page);

  // The same danger with a request that fails: its error arrives after the user has left its
  // window and opened another.
  const persons = `${customer}/delivery_boys`;
  await page.getByRole('button', { name: 'Ramesh Kumar Sharma', exact: true }).click();
  await expect(page.getByText('Due Amount')).toBeVisible();
  service.fail(persons, { held: true });
  await page.getByRole('button', { name: 'Delivery Person' }).click();
  await back(page);
  await page.getByRole('button', { name: 'Groups' }).click();
  const groups = page.getByRole('dialog', { name: 'Groups' });
  await expect(groups.getByRole('checkbox', { name: 'Market Shops' })).toBeVisible();
  // The held request now ends with status 500. The user may be told, but the groups must stay
  // open.
  service.fail(persons, { status: 500 });
  await closeMessage(page, 'Request failed');
  await expect(groups).toBeVisible();
});

test('a customer is invited with a new token', async ({ page, service, signIn }) => {
  await page.addInitScript(() => {
    // Tells the simulated phone which apps it has. It must be in place before signIn, as the
    // script runs only on pages loaded later.
    window.phoneSetup = { installed: ['com.whatsapp'] };
  });
  // Sharing copies the token to the clipboard, which the browser allows only with this permission.
  await page.context().grantPermissions(['clipboard-write']);
  await signIn();
  await openList(page);
  await page.getByRole('button', { name: 'Ramesh Kumar Sharma: options' }).click();
  await page.getByRole('button', { name: 'Invite customer' }).click();
  await page.getByRole('button', { name: 'Regenerate token' }).click();
  const question = page.getByRole('dialog', { name: 'Regenerate token' });
  await confirmWithNumber(question);
  await expect(page.getByText('New Token Generated')).toBeVisible();

  // The new token has closed the window, so the way to the invitation starts from the list again.
  await page.getByRole('button', { name: 'Ramesh Kumar Sharma: options' }).click();
  await page.getByRole('button', { name: 'Invite customer' }).click();
  await page.getByRole('button', { name: 'Share' }).click();
  await expect(page.getByText('Token Copied')).toBeVisible();
  // Read after the new token was made, so an invitation that still holds the earlier one fails the
  // comparison.
  const token = service.db.get<{ token: string }>('SELECT token FROM customer WHERE id = 1')?.token;
  // The number carries the country code 91 but no plus sign.
  expect(await lastInPhoneLog(page, 'whatsapp')).toMatchObject({
    app: 'com.whatsapp',
    number: '919000100001',
    text: expect.stringContaining(`enter the token *${token}*`),
  });
});

test('the customers are saved as an Excel file', async ({ page, signIn }) => {
  await signIn();
  await openList(page);
  await page.getByRole('button', { name: 'Add a Customer' }).click();
  await page.getByRole('button', { name: 'Download Customer List' }).click();
  // The press on "Export" starts the download, so the wait has to be set up first.
  const saving = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Export' }).click();
  const file = await saving;
  // The middle of the name varies, so only its start and its extension are fixed.
  expect(file.suggestedFilename()).toMatch(/^Export-customers-on-.+\.xlsx$/);
  // An Excel file is a zip archive.
  expect(
    readFileSync(await file.path())
      .subarray(0, 2)
      .toString(),
  ).toBe('PK');
  await expect(page.getByRole('dialog', { name: 'Export Customers' })).toBeVisible();
});

test('if the phone reports only on request that contacts are blocked, the app says how to allow them', async ({ page, signIn }) => {
  await signIn();
  await openList(page);
  await page.getByRole('button', { name: 'Add a Customer' }).click();
  await page.getByRole('button', { name: 'Add a Customer' }).last().click();
  await page.getByRole('button', { name: 'Press here to autofill' }).click();
  await page.evaluate(() => {
    // Changed when the dialog is already open, so the app learns of it only by asking the phone,
    // which the next press makes it do.
    window.phone.permissions.contacts = 'blocked';
  });
  await page.getByRole('button', { name: 'Okay' }).click();
  await expect(page.getByRole('dialog')).toContainText('give contact read permission from Setting');
});

test('several contacts are added as customers at once', async ({ page, service, signIn }) => {
  await page.addInitScript(() => {
    // The contacts are not in alphabetical order. One number has a country code, one has only a
    // space, and one is too short.
    window.phoneSetup = {
      contacts: [
        { id: 'a', name: 'Zubin Irani', phones: ['+91 98200 11001'] },
        { id: 'b', name: 'Anu Nair', phones: ['98200 11002'] },
        { id: 'c', name: 'Short Number', phones: ['12345'] },
      ],
    };
  });
  await signIn();
  await openList(page);
  await page.getByRole('button', { name: 'Add a Customer' }).click();
  await page.getByRole('button', { name: 'Add Bulk Customers' }).first().click();
  await page.getByRole('button', { name: 'Allow Contact' }).click();
  // The press is refused, so this contact does not count in "Continue (2)" below.
  await page.getByRole('checkbox', { name: 'Short Number' }).click();
  await closeMessage(page, 'Invalid phone number, must be 10 digits');
  await page.getByRole('checkbox', { name: 'Zubin Irani' }).click();
  await page.getByRole('checkbox', { name: 'Anu Nair' }).click();
  await page.getByRole('button', { name: 'Continue (2)' }).click();
  // The product chosen here is the starting value for both customers.
  await page.getByRole('combobox', { name: 'Select Product' }).click();
  await page.getByRole('button', { name: 'Cow Milk', exact: true }).click();
  await page.getByRole('button', { name: 'Continue', exact: true }).click();

  // Anu comes first. Choosing another product clears the quantity.
  await page.getByRole('combobox', { name: 'Product Name' }).first().click();
  await page.getByRole('button', { name: 'Cow Milk Bottle' }).click();
  // The cleared quantity must stop the whole save, although the second customer's entry is
  // complete.
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Please fix marked red error field')).toBeVisible();
  await page.getByRole('textbox', { name: 'Quantity' }).first().fill('2');
  // last() is the second customer, who keeps the first product and its quantity of 1. The first
  // customer stays with daily delivery.
  await page.getByRole('combobox', { name: 'Repeat' }).last().click();
  await page.getByRole('button', { name: 'Week Day' }).click();
  // Wednesday is ticked before Monday, but the days are stored in the order of the week: Monday is
  // 1 and Wednesday is 3, which gives "13".
  await page.getByRole('checkbox', { name: 'Wed' }).click();
  await page.getByRole('checkbox', { name: 'Mon' }).click();
  await page.getByRole('button', { name: 'Save' }).click();

  await expect(page.getByText('Customers added: 2')).toBeVisible();
  // 40 customers and the 2 new ones.
  await expect(page.getByRole('tab', { name: 'Active Customers' })).toContainText('(42)');
  // Sorted by id, so the rows also show that the customers were added in alphabetical order and
  // not in that of the phone.
  const schedules = service.db.all(
    `SELECT name, product_id, quantity, recurring_type, week_days FROM schedule JOIN customer ON customer.id = customer_id
     WHERE name IN ('Anu Nair', 'Zubin Irani') ORDER BY customer.id`,
  );
  expect(schedules).toEqual([
    { name: 'Anu Nair', product_id: 3, quantity: 2, recurring_type: 'daily', week_days: '' },
    { name: 'Zubin Irani', product_id: 1, quantity: 1, recurring_type: 'week_days', week_days: '13' },
  ]);
});
