/*
 * Drives the product screens of the app in a browser: the product form, the stock switches, the
 * cut-off schedule and the product categories. Each test starts signed in on the loaded product
 * list, acts through visible roles and labels, and waits for the text that a step should produce
 * before taking the next one. Where the outcome depends on the service, a test sets a refusal with
 * `service.fail(path, reply)`, which holds until `service.fail(path)` clears it, or intercepts
 * requests with `page.route`. Stored values are read straight from `service.db`, after the page
 * has confirmed the change.
 */
import { closeMessage, confirmWithNumber, expect, loseResponse, test } from './service.ts';

test.beforeEach(async ({ page, signIn }) => {
  await signIn();
  await page.getByRole('button', { name: 'My Products' }).click();
  // Waiting for the first product makes sure that the list has loaded before a test starts to
  // click in it.
  await expect(page.getByText('#1 Cow Milk')).toBeVisible();
});

test('a product can be created, moved and deleted', async ({ page }) => {
  await page.getByRole('button', { name: 'Add Product' }).click();
  // One letter is too short and the rates are still empty, so saving has to give a message at the
  // field, a "Required" and the general one.
  await page.getByLabel('Product Name').fill('R');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Must be 2 characters or more')).toBeVisible();
  await expect(page.getByText('Required')).toBeVisible();
  await expect(page.getByText('Please fix marked red error field')).toBeVisible();

  await page.getByLabel('Product Name').fill('Rose Lassi');
  // The sales rate of 50 includes the tax, so the rate without 18% GST is 50 / 1.18 = 42.37. It is
  // also above the MRP of 45, which brings up the warning before anything is saved. A rate of 40
  // is below 45, so the warning has to go again.
  await page.getByLabel('Enter Sales Rate').fill('50');
  await page.getByLabel('Enter MRP').fill('45');
  await page.getByLabel('GST (%)').fill('18');
  await expect(page.getByText('₹ 42.37')).toBeVisible();
  await expect(page.getByText('MRP should be more than the sales rate')).toBeVisible();
  await page.getByLabel('Enter Sales Rate').fill('40');
  await expect(page.getByText('MRP should be more than the sales rate')).toBeHidden();

  await page.getByLabel('Unit').click();
  await page.getByRole('button', { name: 'Per Bottle' }).click();
  await page.getByRole('checkbox', { name: 'Do you collect an empty bottle?' }).click();
  await page.getByLabel('Select Product Category').click();
  await page.getByRole('button', { name: 'Drinks' }).click();
  await page.getByRole('button', { name: 'Save' }).click();

  await expect(page.getByText('Product added')).toBeVisible();
  await page.getByPlaceholder('Search by Name').fill('rose');
  // The number before the name is the position of the product in the list. The new product has 9,
  // and the change of sequence below turns it into 2.
  await expect(page.getByText('#9 Rose Lassi')).toBeVisible();
  await expect(page.getByText('₹ 40 / bottle')).toBeVisible();

  // Names match by substring unless `exact` is set, and a product has further buttons that begin
  // with its name, such as the one for its photo.
  await page.getByRole('button', { name: 'Rose Lassi', exact: true }).click();
  await page.getByRole('button', { name: 'Change Sequence' }).click();
  await page.getByRole('combobox', { name: 'Change Sequence' }).click();
  await page.getByRole('radio', { name: 'Position-2' }).click();
  await page.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('#2 Rose Lassi')).toBeVisible();

  await page.getByRole('button', { name: 'Rose Lassi', exact: true }).click();
  await page.getByRole('button', { name: 'Delete' }).click();
  const dialog = page.getByRole('dialog', { name: 'Delete Product?' });
  // A wrong number must leave the dialog open and the product in place, since `confirmWithNumber`
  // goes on to answer this same dialog.
  await dialog.getByRole('textbox').fill('1');
  await dialog.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Please enter correct value').first()).toBeVisible();
  await confirmWithNumber(dialog);
  await expect(page.getByText('Product deleted')).toBeVisible();
  await expect(page.getByText('Rose Lassi')).toHaveCount(0);
});

test('the stock switch changes one product, and only stays as it was if the service refuses', async ({ page, service }) => {
  const paneer = page.getByRole('switch', { name: 'Paneer' });
  await expect(paneer).not.toBeChecked();
  await paneer.click();
  await expect(paneer).toBeChecked();

  // The refusal comes with status 200, so the page has to look at `error` in the body to notice
  // it. Both entries of `errors` end up in one message, joined by a comma.
  service.fail('/api/v1/milkman_products/1/update_product', { status: 200, body: { error: true, errors: ['Not now', 'Sorry'] } });
  const milk = page.getByRole('switch', { name: 'Cow Milk:' });
  await milk.click();
  await closeMessage(page, 'Error : Not now, Sorry');
  await expect(milk).toBeChecked();

  // On a short phone, an error must not cover the switch that it is about, since the user may press it again.
  await page.setViewportSize({ width: 360, height: 740 });
  const curd = page.getByRole('switch', { name: 'Curd' });
  service.fail('/api/v1/milkman_products/4/update_product', { status: 200, body: { error: true, errors: ['Not yet'] } });
  await curd.click();
  await expect(page.getByRole('alert')).toContainText('Not yet');
  // This clears the refusal while the message is still on the screen, so that the second press can
  // succeed.
  service.fail('/api/v1/milkman_products/4/update_product');
  // A `click` of Playwright would first scroll the switch out from under the message.
  const isHit = (control: Element) => {
    // The function runs inside the browser, so it can use its argument and the globals of the
    // page, but nothing from this test. Both the rectangle and `elementFromPoint` count from the
    // corner of the viewport, so no scroll offset is needed.
    const { x, y, width, height } = control.getBoundingClientRect();
    // The topmost element at the centre has to be the switch itself. With x = 300 and width = 40
    // the point is at 320; a message lying over it would be returned instead.
    return document.elementFromPoint(x + width / 2, y + height / 2) === control;
  };
  // Polling gives the layout time to settle after the message has appeared.
  await expect.poll(() => curd.evaluate(isHit)).toBe(true);
  await curd.click();
  await expect(curd).not.toBeChecked();

  // If the response is lost, the switch still shows what the service has changed.
  service.fail('/api/v1/milkman_products/1/update_product');
  // The earlier refusal for product 1 has to be cleared before this, or the service would change
  // nothing and the switch would rightly stay on.
  await page.route('**/update_product', loseResponse);
  await milk.click();
  await expect(page.getByRole('alert')).toContainText('It may have been saved anyway');
  await expect(milk).not.toBeChecked();

  // A new price shows even if the list fails to reload.
  await page.unroute('**/update_product');
  // The pattern ends at the list itself, so it does not catch `/1/update_product`. The update
  // succeeds while the reload of the list fails, and the price of 57.5 has to come from the
  // update.
  await page.route('**/api/v1/milkman_products', (route) => route.abort('connectionfailed'));
  await page.getByRole('button', { name: 'Cow Milk', exact: true }).click();
  await page.getByRole('button', { name: 'Edit' }).click();
  await page.getByLabel('Enter Sales Rate').fill('57.5');
  await page.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('₹ 57.5 / litre')).toBeVisible();
});

test('a cut-off has a day and a time, or neither', async ({ page, service }) => {
  await page.getByRole('button', { name: 'Cow Milk: photo' }).click();
  await page.getByRole('checkbox', { name: 'Schedule the cut-off time' }).click();
  // The form has two pairs of day and time. `first()` takes the one that is stored in the `m_`
  // columns checked at the end.
  const morningTime = page.getByRole('combobox', { name: 'Till Time' }).first();
  await morningTime.click();
  await expect(page.getByText('Please select day first')).toBeVisible();

  await page.getByRole('combobox', { name: 'Select Day' }).first().click();
  await page.getByRole('radio', { name: '1 Day Before' }).click();
  // Choosing a day fills in a time as well, so the pair is complete at once. Only the format is
  // checked, as the test does not rely on a particular default.
  await expect(morningTime).toHaveText(/^\d\d:\d\d [AP]M/);
  await morningTime.click();
  await page.getByLabel('Hour', { exact: true }).fill('7');
  await page.getByLabel('Minute', { exact: true }).fill('05');
  await page.getByRole('radio', { name: 'PM' }).click();
  await page.getByRole('button', { name: 'Okay' }).click();
  await expect(morningTime).toContainText('07:05 PM');

  await page.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('Record updated')).toBeVisible();
  // "Record updated" has been awaited, so the row is already written. Day 1 stands for "1 Day
  // Before", and the pair that nobody touched keeps -1 and no time.
  const stored = service.db.get('SELECT m_cut_off_day, m_cut_off_time, e_cut_off_day, e_cut_off_time FROM product WHERE id = 1');
  expect(stored).toEqual({ m_cut_off_day: 1, m_cut_off_time: '07:05 PM', e_cut_off_day: -1, e_cut_off_time: '' });
});

test('categories can be added and deleted, and a refused deletion is not reported as done', async ({ page, service }) => {
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Menu' }).last().click();
  await page.getByRole('button', { name: 'Product Category' }).click();
  await page.getByRole('button', { name: 'Add Product Category' }).click();
  const form = page.getByRole('dialog', { name: 'Product Category' });
  await form.getByLabel('Name').fill('Sweets');
  await expect(form.getByRole('checkbox')).toBeChecked();
  await form.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Product Category Created')).toBeVisible();

  // Used twice: the refused deletion has to leave the page in a state from which the same steps
  // work again.
  const remove = async () => {
    await page.getByRole('button', { name: 'Sweets' }).click();
    await page.getByRole('button', { name: 'Delete' }).click();
    await confirmWithNumber(page.getByRole('dialog', { name: 'Delete Product Category?' }));
  };
  // The path of the refusal needs the id that the database gave to the new category. The fallback
  // of 0 satisfies the type; a refusal set for it would not meet the request, and the wait for the
  // alert would fail.
  const { id } = service.db.get<{ id: number }>("SELECT id FROM product_category WHERE name = 'Sweets'") ?? { id: 0 };
  service.fail(`/api/v1/product_categories/${id}`, { status: 200, body: { error: true, errors: ['Still in use'] } });
  await remove();
  await expect(page.getByRole('alert')).toContainText('Still in use');
  // This check has to follow the alert. Before the answer has arrived, the count would be zero in
  // any case and prove nothing.
  await expect(page.getByText('Product deleted')).toHaveCount(0);
  await expect(page.getByText('Sweets')).toBeVisible();

  service.fail(`/api/v1/product_categories/${id}`);
  await remove();
  await expect(page.getByText('Product deleted')).toBeVisible();
  await expect(page.getByText('Sweets')).toHaveCount(0);
});
