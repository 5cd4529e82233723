/*
 * Enters a whole month of deliveries for one customer on a single page, from the choice of
 * customer and product to the rows in the database. Two days are recorded beforehand, to show that
 * they are locked and keep their old price. The quantities are then filled in by hand,
 * automatically and by hand again. The save is refused once, loses its answer once and then
 * succeeds, and each day must be there no more than once.
 */
import { closeMessage, expect, loseResponse, test } from './service.ts';

test('the deliveries of last month are entered at once for one customer', async ({ page, service, signIn }) => {
  const { db } = service;
  // The first two days are recorded already. The customer has a special price.
  const lastMonth = "strftime('%Y-%m', 'now', '+330 minutes', 'start of month', '-1 day')";
  // The modifiers apply from left to right: to India's time, back to the first of the month, then
  // one day back. On any day in March this gives February.
  db.run(`DELETE FROM delivery WHERE customer_id = 1 AND strftime('%Y-%m', date) = ${lastMonth}`);
  for (const day of ['01', '02'])
    db.run(
      `INSERT INTO delivery (customer_id, product_id, date, shift, quantity, rate) VALUES (1, 1, ${lastMonth} || '-${day}', 'morning', 1, 56)`,
    );
  // The two recorded days keep their 56, while new ones must take the 50.
  db.insert('special_rate', { customer_id: 1, product_id: 1, rate_type: 'fr', value: 50 });
  const booked = () =>
    db.all<{ day: number; quantity: number; rate: number }>(
      `SELECT CAST(strftime('%d', date) AS INTEGER) AS day, quantity, rate FROM delivery
       WHERE customer_id = 1 AND strftime('%Y-%m', date) = ${lastMonth} ORDER BY date`,
    );

  await signIn();
  await page
    .getByRole('button', { name: /Delivery/ })
    .first()
    .click();
  await page.getByRole('tab', { name: 'Bulk Entries' }).click();
  await page.getByRole('button', { name: 'CONTINUE' }).click();

  // Nothing can be saved before a customer and a product are selected.
  await page.getByRole('button', { name: 'SAVE' }).click();
  await closeMessage(page, 'Please select customer, product and other required details');
  const sheet = page.getByRole('dialog', { name: 'Filters' });
  await sheet.getByRole('button', { name: 'Submit' }).click();
  // These are the customer and the product.
  await expect(sheet.getByText('Required')).toHaveCount(2);
  await sheet.getByRole('button', { name: 'Date' }).click();
  await page.getByRole('menuitem', { name: 'Last Month' }).click();
  await sheet.getByRole('combobox', { name: 'Select Customer' }).click();
  await page.getByRole('button', { name: 'Ramesh Kumar Sharma' }).click();
  await sheet.getByRole('combobox', { name: 'Select Product' }).click();
  // The match is exact, as there is also a "Cow Milk Bottle".
  const milk = page.getByRole('dialog', { name: 'Select Product' }).getByRole('button', { name: 'Cow Milk', exact: true });
  await expect(milk).toContainText('₹ 50');
  await milk.click();
  await sheet.getByRole('button', { name: 'Submit' }).click();

  // Each field is named by its day in two digits, followed by a space.
  const day = (number: string) => page.getByRole('textbox', { name: new RegExp(`^${number} `) });
  await expect(day('01')).toHaveValue('1');
  await expect(day('01')).not.toBeEditable();
  await day('05').fill('3');
  await page.keyboard.press('Enter');
  await expect(day('06')).toBeFocused();
  // Filling in by hand moves on to the next day but copies nothing to it.
  await expect(day('06')).toHaveValue('');

  await page.getByRole('button', { name: 'QTY (MANUAL)' }).click();
  await page.getByRole('button', { name: 'Auto Fill' }).click();
  // An unfinished number is copied too, so the error appears at many days at once.
  await day('10').fill('2.');
  await page.getByRole('button', { name: 'SAVE' }).click();
  await expect(page.getByText('Must be a number').first()).toBeVisible();
  await day('10').fill('2.5');
  // Automatic filling also replaces the 3 typed by hand, but not a recorded day.
  await expect(day('05')).toHaveValue('2.5');
  await expect(day('01')).toHaveValue('1');

  // One day is changed by hand. A refusal keeps all values.
  await page.getByRole('button', { name: 'QTY (AUTO)' }).click();
  await page.getByRole('button', { name: 'Manual Fill' }).click();
  // Back in manual mode, the change stays with this day. An empty day is not recorded.
  await day('07').fill('');
  const path = '/api/v1/buyer_customer_orders/create_bulk_deliveries';
  service.fail(path, { status: 200, body: { message: ['The month is closed'] } });
  await page.getByRole('button', { name: 'SAVE' }).click();
  await closeMessage(page, 'The month is closed');
  // The refused save has added nothing to the two days from the start.
  expect(booked()).toHaveLength(2);
  service.fail(path);
  await page.route(`**${path}`, loseResponse);
  await page.getByRole('button', { name: 'SAVE' }).click();
  await closeMessage(page, 'No internet connection');
  // The service has recorded it anyway.
  await expect(day('05')).not.toBeEditable();
  await page.unroute(`**${path}`);
  // Saving again must not record the locked days a second time.
  await page.getByRole('button', { name: 'SAVE' }).click();
  await expect(page.getByText('Records updated')).toBeVisible();
  await expect(day('05')).not.toBeEditable();
  await expect(day('07')).toBeEditable();

  const rows = booked();
  expect(rows.slice(0, 3)).toEqual([
    { day: 1, quantity: 1, rate: 56 },
    { day: 2, quantity: 1, rate: 56 },
    { day: 3, quantity: 2.5, rate: 50 },
  ]);
  expect(rows.map((row) => row.day)).not.toContain(7);
  // Even a February of 28 days has 27 rows without the 7th.
  expect(rows.length).toBeGreaterThan(26);
});
