/*
 * Checks bookings from both sides: those that a customer has sent in, which the dairy approves or
 * rejects, and those that the dairy enters, prices and cancels itself. Every test starts signed in
 * with an empty booking table and adds its own rows before it opens the booking page. Dates are
 * counted from the current day, so the tests do not depend on when they run. What the page shows
 * is compared with the rows in the database, and failed loads are forced to see what stays on the
 * screen.
 */
import { dayFrom, pickDay } from './days.ts';
import { closeMessage, expect, test } from './service.ts';

/**
 * Each day carries the forms that are needed of it: the key is what the database stores, the
 * others are texts on the page.
 */
const [today, tomorrow, later] = [dayFrom(0), dayFrom(1), dayFrom(2)];
/**
 * Product 4 is the curd. Its 2 × 45 give the ₹ 90 that the details show.
 */
const booking = {
  customer_id: 3,
  product_id: 4,
  date: today.key,
  shift: 'morning',
  quantity: 2,
  rate: 45,
  created_at: '2027-01-01T10:00:00Z',
};

// The table is emptied before the sign-in, so the app never sees bookings from the seed data.
test.beforeEach(async ({ service, signIn }) => {
  service.db.run('DELETE FROM booking');
  await signIn();
});

test('a customer’s booking can be approved and rejected, but only the dairy’s own can be deleted', async ({ page, service }) => {
  service.db.insert('booking', { ...booking, status: 'pending', by_customer: true });
  // This row names neither a status nor a customer as its source, so the table's defaults apply.
  // It counts as approved and as the dairy's own.
  service.db.insert('booking', { ...booking, product_id: 1, quantity: 1.5 });
  await page.getByRole('button', { name: 'Product Booking' }).click();
  // Each time the menu is opened, this also checks who may delete: the curd was booked by the
  // customer and has no "Delete", while the milk has one.
  const choose = async (product: string, step: string) => {
    await page.getByRole('button', { name: `${product}: More` }).click();
    await expect(page.getByRole('menuitem', { name: 'Delete' })).toHaveCount(product === 'Curd' ? 0 : 1);
    await page.getByRole('menuitem', { name: step }).click();
  };
  await choose('Curd', 'More');
  await expect(page.getByRole('dialog', { name: 'More Details' })).toContainText('₹ 90');
  await page.getByRole('button', { name: 'Close' }).click();

  await choose('Curd', 'Approve');
  await page.getByRole('button', { name: 'Yes Change' }).click();
  await closeMessage(page, 'Record updated');
  // One is the curd just approved, the other the milk, which was approved from the start.
  await expect(page.getByText('Approved')).toHaveCount(2);
  // An approval is not final: the same booking can still be rejected.
  await choose('Curd', 'Reject');
  await page.getByRole('button', { name: 'Yes Change' }).click();
  await closeMessage(page, 'Record updated');

  // The automatic retry loads the same status.
  await page.route('**/buyer_customer_order_bookings?*', (route) => route.abort('connectionfailed'), { times: 1 });
  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('menuitem', { name: 'Rejected' }).click();
  await expect(page.getByText('Cow Milk')).toHaveCount(0);
  // The status filter only applies to that one load.
  await page.getByRole('button', { name: 'Today' }).click();
  await choose('Cow Milk', 'Delete');
  await page.getByRole('button', { name: 'Yes, Delete' }).click();
  await closeMessage(page, 'Record deleted');
  // Deleting the milk must leave the customer's booking alone, with the status it was given last.
  expect(service.db.all('SELECT product_id, status FROM booking')).toEqual([{ product_id: 4, status: 'rejected' }]);
});

test('products are booked at the customer’s own prices, for a period or for single days, and cancelled', async ({ page, service }) => {
  // The curd costs 45 in general and 40 for this customer, so the rate on the form tells whose
  // prices are loaded.
  service.db.insert('special_rate', { customer_id: 2, product_id: 4, rate_type: 'fr', value: 40 });
  service.db.run('DELETE FROM schedule WHERE customer_id = 2');
  // The schedule is for the evening alone and began long ago, so its quantity may show for that
  // shift but not for the morning.
  service.db.insert('schedule', { customer_id: 2, product_id: 1, shift: 'evening', quantity: 1.5, start_date: '2026-01-01' });
  await page.getByRole('button', { name: 'Product Booking' }).click();
  await expect(page.getByText(`Order booking not found for ${today.short}`)).toBeVisible();
  // The match is exact because the menus of single bookings have names that end in "More" too.
  const dial = page.getByRole('button', { name: 'More', exact: true });
  await dial.click();
  await page.getByRole('button', { name: 'Add Booking' }).click();

  const save = page.getByRole('button', { name: 'SAVE' });
  const quantity = page.getByLabel('Curd: Quantity');
  const rate = page.getByLabel('Curd: Rate');
  // No customer is selected yet, so this is the general price.
  await expect(rate).toHaveValue('45');
  // The missing value is further up.
  await quantity.fill('1');
  await save.click();
  await expect(page.getByText('Please fix marked red error field')).toBeVisible();
  await expect(page.getByText('Required')).toBeInViewport();
  await page.getByRole('combobox', { name: 'Select Customer' }).click();
  // The wait starts before the choice of the customer, which sends the request. Started later, it
  // could miss it.
  const sent = page.waitForRequest(/customer_scheduled_products_for_date_shift/);
  await page.getByRole('button', { name: 'Sanjay Patil' }).click();
  expect((await sent).url()).toContain(new Date().toISOString().slice(0, 10));
  await expect(rate).toHaveValue('40');
  await expect(page.getByText('Pre Scheduled Qty')).toHaveCount(0);
  // Without this click the booking would be for the morning, like the one for single days further
  // down.
  await page.getByRole('checkbox', { name: 'Evening' }).click();
  await expect(page.getByText('Pre Scheduled Qty: 1.5 litre')).toBeVisible();
  await save.click();
  // The 1 typed at first no longer counts after the change of customer and shift, so no product
  // has a quantity.
  await expect(page.getByText('Error: Please select a product')).toBeVisible();

  // A decimal comma is refused, not read as 2.5.
  await quantity.fill('2,5');
  await save.click();
  await expect(page.getByText('Must be a number')).toBeVisible();
  await quantity.fill('2.5');
  await pickDay(page, 'End Date', later);
  // Another period empties the quantity, so it has to be typed again before saving.
  await expect(quantity).toHaveValue('');
  await quantity.fill('3');
  await page.getByRole('combobox', { name: 'Repeat' }).click();
  // From today to the day after tomorrow, every other day gives two dates, and tomorrow is left
  // out.
  await page.getByRole('radio', { name: 'Alternate Days' }).click();
  await save.click();
  await expect(page.getByText('Added')).toBeVisible();
  const stored = () => service.db.all('SELECT date, shift, quantity, rate, status FROM booking ORDER BY date');
  // What the dairy books itself is approved at once, at the customer's own price.
  const line = { shift: 'evening', quantity: 3, rate: 40, status: 'approved' };
  expect(stored()).toEqual([
    { date: today.key, ...line },
    { date: later.key, ...line },
  ]);
  // The list has reloaded, and the dial is still open.
  await expect(page.getByText('Curd')).toBeVisible();

  await page.getByRole('button', { name: 'Add Booking' }).click();
  await page.getByRole('combobox', { name: 'Select Customer' }).click();
  await page.getByRole('button', { name: 'Sanjay Patil' }).click();
  await quantity.fill('1');
  await page.getByRole('combobox', { name: 'Repeat' }).click();
  await page.getByRole('radio', { name: 'Choose days' }).click();
  await save.click();
  await expect(page.getByText('Error: Please select a date')).toBeVisible();
  // The calendar opens at the current month. On the last day of a month, tomorrow is on the next
  // page.
  if (tomorrow.month !== today.month) await page.getByRole('button', { name: tomorrow.month }).click();
  await page.getByRole('button', { name: tomorrow.long }).click();
  await save.click();
  // The form closes once the booking is saved, so the table is not read too early.
  await expect(save).toHaveCount(0);
  // The later fields replace those of the line: a single booking of 1 for the morning, still at
  // the rate of 40.
  expect(stored()).toContainEqual({ ...line, date: tomorrow.key, shift: 'morning', quantity: 1 });

  await page.getByRole('button', { name: 'Cancel Booking' }).click();
  const cancel = page.getByRole('dialog', { name: 'Cancel Booking' });
  await cancel.getByRole('combobox', { name: 'Select Customer' }).click();
  await page.getByRole('button', { name: 'Sanjay Patil' }).click();
  // The range ends tomorrow. It takes in today's evening and tomorrow's morning, so 2 are
  // cancelled and the one for the day after stays.
  await pickDay(page, 'To Date', tomorrow);
  await cancel.getByRole('button', { name: 'Cancel Booking(s)' }).click();
  await expect(page.getByText('Bookings cancelled: 2')).toBeVisible();
  expect(stored()).toHaveLength(1);
});

test('products that fail to load for a booking show neither as empty nor as those of another customer', async ({ page, service }) => {
  const products = '/api/v1/customers/buyer_customers_products';
  service.db.run('DELETE FROM schedule WHERE customer_id IN (2, 3)');
  service.db.insert('schedule', { customer_id: 2, product_id: 1, shift: 'morning', quantity: 1.5, start_date: '2026-01-01' });
  await page.getByRole('button', { name: 'Product Booking' }).click();
  await page.getByRole('button', { name: 'More', exact: true }).click();
  // The load fails as the form opens. The form must say so and offer another try, since an empty
  // list would look like a dairy without products.
  service.fail(products, { status: 500 });
  await page.getByRole('button', { name: 'Add Booking' }).click();
  await closeMessage(page, 'Request failed');
  service.fail(products);
  await page.getByRole('button', { name: 'Try again' }).click();

  const choose = async (customer: string) => {
    await page.getByRole('combobox', { name: 'Select Customer' }).click();
    await page.getByRole('button', { name: customer }).click();
  };
  await choose('Sanjay Patil');
  await expect(page.getByText('Pre Scheduled Qty: 1.5 litre')).toBeVisible();
  // The failure is tied to the address of customer 3, so customer 2 has loaded normally before it.
  service.fail('/api/v2/customers/3/customer_delivery_preferences/customer_scheduled_products_for_date_shift', { status: 500 });
  await choose('Abdul Rahman');
  await closeMessage(page, 'Request failed');
  // The 1.5 litres belong to customer 2 and must be gone although nothing came to replace them.
  await expect(page.getByText('Pre Scheduled Qty')).toHaveCount(0);
});
