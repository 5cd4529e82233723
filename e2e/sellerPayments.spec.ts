/*
 * Plays through payments between the dairy and its milk sellers in the browser and compares the
 * screens with the payment and balance tables. The small helpers at the top either locate form
 * fields or read the database afresh at each call, so a test can take values before an action and
 * compare them afterwards. The tests cover a payment whose answer is lost, a receipt sent without
 * SMS credit, and the report with its filter and deletion. The payment form is opened by position
 * in the seller list, so the list must have loaded first.
 */
import type { Page } from '@playwright/test';
import type { Service } from '../service/service.ts';
import { dayFrom, pickDay } from './days.ts';
import { answerDuplicate, back, button, closeMessage, expect, loseResponse, phoneLog, test } from './service.ts';

const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const picked = (page: Page, name: string) => page.getByRole('combobox', { name });
/**
 * A seller without a balance row counts as owing and being owed nothing, so the result is 0 and
 * never undefined.
 */
const due = ({ db }: Service, id: number) => db.get<{ due: number }>('SELECT due FROM seller_balance WHERE seller_id = ?', id)?.due ?? 0;
/**
 * Sorted by falling id, so the row read is the newest payment of any seller.
 */
const last = ({ db }: Service) =>
  db.get<Record<string, unknown>>('SELECT seller_id, pay_type, date, bill_date, amount, notes FROM seller_payment ORDER BY id DESC');
const count = ({ db }: Service) => db.get<{ count: number }>('SELECT count(*) AS count FROM seller_payment')?.count ?? 0;
/**
 * The single star stands for the seller id, so the route catches payments to whichever seller is
 * open.
 */
const PAY = '**/seller_customers/*/seller_payments';

async function openSellers(page: Page) {
  await page.getByRole('button', { name: /^Milk Collection/ }).click();
  await button(page, /^Sellers/).click();
  // Waits until the list is there, because pay() picks its button by position.
  await expect(page.getByText(/Bhau Gaikwad/)).toBeVisible();
}
/** Opens the payment form of the seller at this position in the list. */
const pay = (page: Page, place: number) =>
  page
    .getByRole('button', { name: /^Pay: / })
    .nth(place - 1)
    .click();

test('a payment is recorded once, the next form keeps its dates, and a seller can also pay money back', async ({
  page,
  service,
  signIn,
}) => {
  await signIn();
  await openSellers(page);
  // Taken before anything is sent, as the later checks are relative: one row more, and a balance
  // lower by the amount.
  const [owed, before] = [due(service, 1), count(service)];
  await pay(page, 1);
  const form = page.getByRole('dialog', { name: 'Pay/Receive Payment' });
  await expect(form.getByText(`₹ ${owed}`, { exact: true })).toBeVisible();
  await button(page, 'Submit').click();
  await expect(form.getByText('Required')).toBeVisible();
  // Three decimals are refused as soon as they are typed; 250.5 is accepted.
  await field(page, 'Amount').fill('12.345');
  await expect(form.getByText('Must be a number')).toBeVisible();
  await field(page, 'Amount').fill('250.5');
  const [today, tomorrow] = [dayFrom(0), dayFrom(1)];
  // The bill date differs from the payment date, which would show if the two were swapped when
  // stored.
  await pickDay(page, 'Bill Date', tomorrow);

  await page.route(PAY, loseResponse);
  await button(page, 'Submit').click();
  await closeMessage(page, 'No internet connection');
  // The service may have recorded the payment, so this form sends nothing more. The next form recognises the payment.
  await expect(button(page, 'Submit')).toBeDisabled();
  await button(page, 'Cancel').click();
  await page.unroute(PAY);
  await pay(page, 1);
  await field(page, 'Amount').fill('250.5');
  // Same seller and amount as the lost try, and a double click on top.
  await button(page, 'Submit').dblclick();
  await answerDuplicate(page, 'No');
  await expect(page.getByText('Payment Done')).toBeVisible();
  // One row for all tries: the first was recorded although its answer was lost, and the double
  // click answered with 'No' added nothing.
  expect(count(service)).toBe(before + 1);
  expect(last(service)).toEqual({ seller_id: 1, pay_type: 'pay', date: today.key, bill_date: tomorrow.key, amount: 250.5, notes: '' });
  // Paying lowers what is due. With 1000 due, the list would have to show 749.50, with two
  // decimals.
  await expect(page.getByText(`₹ ${(owed - 250.5).toFixed(2)}`)).toBeVisible();

  // Another seller's form still offers the bill date chosen for the first one.
  await pay(page, 2);
  await expect(picked(page, 'Bill Date')).toContainText(tomorrow.long);
  await page.getByRole('radio', { name: 'Receive cash from Seller' }).click();
  // Money received has no bill date: the field disappears, and null is stored even though a date
  // was remembered.
  await expect(picked(page, 'Bill Date')).toHaveCount(0);
  await field(page, 'Amount').fill('100');
  await field(page, 'Remark').fill('For feed');
  await button(page, 'Submit').click();
  await expect(form).toBeHidden();
  expect(last(service)).toEqual({ seller_id: 2, pay_type: 'receive', date: today.key, bill_date: null, amount: 100, notes: 'For feed' });
});

test('without SMS credit, the user can look at SMS packs, return to the form, and send the receipt another way', async ({
  page,
  service,
  signIn,
}) => {
  // With no credit, choosing SMS (WEB) is refused and the choice falls back to SMS (SIM).
  service.db.run('UPDATE dairy SET sms_balance = 0');
  await signIn();
  await openSellers(page);
  await pay(page, 1);
  await field(page, 'Amount').fill('10');
  const box = page.getByRole('checkbox', { name: /^Send Receipt/ });
  await box.click();
  const chooser = page.getByRole('dialog', { name: 'Send By' });
  await chooser.getByRole('radio', { name: 'SMS (WEB)' }).click();
  await chooser.getByRole('button', { name: 'Select' }).click();
  await expect(chooser.getByText('Insufficient SMS Balance')).toBeVisible();
  await expect(chooser.getByRole('radio', { name: 'SMS (SIM)' })).toBeChecked();
  await button(page, 'BUY NOW').click();
  await expect(page.getByRole('heading', { name: 'SMS Settings' })).toBeVisible();
  await expect(chooser).toBeHidden();
  // It takes two steps back to get from the SMS settings to the chooser, which opens again over
  // the form with the amount still typed in.
  await back(page);
  await back(page);

  await chooser.getByRole('button', { name: 'Select' }).click();
  await expect(page.getByRole('checkbox', { name: 'Send Receipt (SMS (SIM))' })).toBeChecked();
  await expect(field(page, 'Amount')).toHaveValue('10');
  await button(page, 'Submit').click();
  await expect(page.getByText('Payment Done')).toBeVisible();
  // The whole log is compared, so the receipt must open exactly once. The text in the link is
  // encoded, hence %20 for each space in the pattern.
  expect(await phoneLog(page, 'open')).toEqual([
    { what: 'open', with: expect.stringMatching(/^sms:\+919000900001\?body=.*paid%20you%20Rs\.%2010/) },
  ]);
});

test('the report separates paid from received money, and a payment can be deleted', async ({ page, service, signIn }) => {
  const today = dayFrom(0).key;
  // The first eight characters keep year, month and the dash: a key such as 2025-03-17 becomes
  // 2025-03-, which sorts before every day of that month. So all payments from the start of the
  // month are cleared.
  service.db.run('DELETE FROM seller_payment WHERE date >= ?', today.slice(0, 8));
  const payment = { seller_id: 1, date: today, notes: 'Half now' };
  service.db.insert('seller_payment', { ...payment, id: 9000, pay_type: 'pay', bill_date: today, amount: 123.4 });
  // This purchase has the same id as the payment.
  const milk = { seller_product_id: 1, shift: 'morning', buy_type: 'fix_rate', quantity: 1, rate: 40, amount: 40 };
  // The report mixes rows from two tables, so an id alone doesn't identify a row.
  service.db.insert('milk_purchase', { ...milk, id: 9000, seller_id: 1, date: today });
  // The later properties win over the spread ones, so this payment has an empty note instead of
  // 'Half now'.
  service.db.insert('seller_payment', { ...payment, pay_type: 'receive', amount: 55, notes: '' });
  await signIn();
  await page.getByRole('button', { name: /^Milk Collection/ }).click();
  await button(page, /^Payments Record/).click();
  const rows = page.getByRole('row');
  const paid = rows.filter({ hasText: '123.4' });
  // Received money stands in the fourth cell and paid money in the fifth, with a dash in the other
  // one. The received row also has an empty sixth cell, as it has no bill date.
  await expect(paid.getByRole('cell')).toHaveText(['Bhau Gaikwad', /\d\d \w{3}/, 'Paid', '-', '123.4', /\d\d \w{3}/, /./]);
  await expect(rows.filter({ hasText: 'Received' }).getByRole('cell')).toHaveText(['Bhau Gaikwad', /\d\d/, 'Received', '55', '-', '', /./]);
  await expect(page.getByText('Note: Half now')).toBeVisible();
  // Purchases are listed here but offer no button, so only payments can be deleted from the
  // report.
  await expect(rows.filter({ hasText: 'Cow Milk' }).first().getByRole('button')).toHaveCount(0);

  // The button shows the period, which begins on the first of the month, and opens the filter.
  await button(page, /^01 \w{3}, \d{4}, /).click();
  await picked(page, 'Filter by').click();
  await button(page, 'Paid to Seller').click();
  await button(page, 'Apply Filter').click();
  await expect(rows.filter({ hasText: 'Received' })).toHaveCount(0);
  const total = page.getByText('123.4/-');
  await expect(total).toBeVisible();
  await paid.getByRole('button', { name: /Delete/ }).click();
  await button(page, 'Yes, Delete').click();
  await expect(page.getByText('Record deleted')).toBeVisible();
  await expect(paid).toHaveCount(0);
  // The totals stay until the report loads again.
  await expect(total).toBeVisible();
});
