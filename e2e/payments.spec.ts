/*
 * Checks that money is recorded once and shown correctly, whatever happens to the connection, the
 * clock or the app. Many tests read the balance or the number of payments first, act through the
 * page, and compare with the database afterwards, so they don't depend on the amounts in the
 * sample data. A lost response means that the service has recorded the payment while the app
 * doesn't know it. The tests tell apart a retry of the same entry, a repeated entry that the app
 * asks about, and a second payment that is wanted. Receipts, reports and the older list follow.
 */
import type { Page } from '@playwright/test';
import type { Service } from '../service/service.ts';
import { answerDuplicate, back, button, closeMessage, expect, loseResponse, phoneLog, test, waitForStorage } from './service.ts';

const field = (page: Page, name: string) => page.getByRole('textbox', { name });
/**
 * Reads the stored balance, which the tests compare with the one on the page. A customer without a
 * balance counts as owing 0.
 */
const due = ({ db }: Service, id = 1) => db.get<{ due: number }>('SELECT due FROM balance WHERE customer_id = ?', id)?.due ?? 0;
/**
 * Covers payments dated today or later, so earlier ones in the sample data don't count. Those
 * dated in the past need a query of their own. Sorted by id, the last one is the newest.
 */
const payments = ({ db }: Service, customerId = 1) =>
  db.all<{ amount: number; mode: string; date: string; detail: string }>(
    'SELECT amount, mode, date, detail FROM payment WHERE customer_id = ? AND date >= ? ORDER BY id',
    customerId,
    today(0),
  );
/** The date this many days ago in India, the time zone of these tests. */
const today = (ago: number) => new Date(Date.now() + 5.5 * 3_600_000 - ago * 86_400_000).toISOString().slice(0, 10);

/** Opens the payment form for the first customer in the list. */
async function receiveFromFirst(page: Page) {
  await button(page, 'Customers').first().click();
  // The list has such a button for each customer. In the default account the first belongs to
  // customer 1, which is also the default of due() and payments().
  await button(page, /^Receive Cash/)
    .first()
    .click();
  await expect(page.getByRole('dialog', { name: 'Receive Payment' })).toBeVisible();
}

test('a payment is recorded once in spite of double taps, a lost response and a reopened form', async ({ page, service, signIn }) => {
  await signIn();
  // Read before anything is paid, since the checks below compare with the state at the start.
  const owed = due(service);
  const before = payments(service).length;
  await receiveFromFirst(page);
  await expect(field(page, 'Amount')).toHaveValue(String(owed));
  // Three decimals are refused, so no amount below a hundredth reaches the balance.
  await field(page, 'Amount').fill('100.305');
  await button(page, 'Receive Payment').click();
  await expect(page.getByText('Must be a number')).toBeVisible();
  await field(page, 'Amount').fill('100.3');

  const call = '**/api/v1/customers/*/payments';
  // Applies to payments of whichever customer, so the second customer's payment further down loses
  // its response too.
  await page.route(call, loseResponse);
  await button(page, 'Receive Payment').click();
  await closeMessage(page, 'No internet connection');
  await expect(field(page, 'Amount')).toHaveValue('100.3');
  // The service has recorded the payment even though the app reports a lost connection. From here
  // on, another row would be a double payment.
  expect(payments(service)).toHaveLength(before + 1);
  await button(page, 'Cancel').click();
  // The response for the next customer is lost too.
  await button(page, /^Receive Cash/)
    .nth(1)
    .click();
  await field(page, 'Amount').fill('20');
  await button(page, 'Receive Payment').click();
  await closeMessage(page, 'No internet connection');
  await button(page, 'Cancel').click();

  await page.unroute(call);
  // The list shows the right due even if it fails to reload.
  await page.route('**/active_customers*', (route) => route.abort('connectionfailed'));
  await button(page, /^Receive Cash/)
    .first()
    .click();
  // The same amount as before, written with one more digit. It has to be recognised as the same
  // payment by its value, not its spelling.
  await field(page, 'Amount').fill('100.30');
  // The second click must not send another payment or answer the question that the first one
  // brings up.
  await button(page, 'Receive Payment').dblclick();
  // "No" means that it is the payment from before. The app then reports it as received, and the
  // number of rows stays at before + 1.
  await answerDuplicate(page, 'No');
  await expect(page.getByText('Received Rs. 100.30')).toBeVisible();
  expect(payments(service)).toHaveLength(before + 1);
  // Rounded, because subtraction of decimals leaves tiny remainders: 0.3 - 0.1 gives
  // 0.19999999999999998.
  const left = Number((owed - 100.3).toFixed(2));
  expect(due(service)).toBe(left);
  await expect(page.getByText(`₹ ${left.toFixed(2)}`)).toBeVisible();
});

test('a form that was left open overnight has the new date', async ({ page, signIn }) => {
  // Five minutes before midnight in India.
  await page.clock.install({ time: new Date('2027-01-10T18:25:00Z') });
  await signIn();
  await button(page, 'Customers').first().click();
  await button(page, /^Receive Cash/)
    .first()
    .click();
  const date = page.getByRole('combobox', { name: 'Receive Date' });
  await expect(date).toContainText('10 Jan');
  // Moves on to 00:05 on 11 January and fires the timers that are due on the way, as the form must
  // change its date without a touch.
  await page.clock.runFor(10 * 60_000);
  await expect(date).toContainText('11 Jan');
});

test('a payment without a response is recorded once if the user tries again after midnight', async ({ page, service, signIn }) => {
  // Five minutes before the month ends in India: then both dates of a payment change.
  const [year = 0, month = 0] = today(0).split('-').map(Number);
  await page.clock.install({ time: new Date(Date.UTC(year, month, 0, 18, 25)) });
  await signIn();
  const before = payments(service).length;
  await receiveFromFirst(page);
  const call = '**/api/v1/customers/*/payments';
  await page.route(call, loseResponse);
  await button(page, 'Receive Payment').click();
  await closeMessage(page, 'No internet connection');
  await page.unroute(call);
  // Now it is 00:05 on the first of the next month, and the form that is still open would offer
  // another date than the one already sent.
  await page.clock.runFor(10 * 60_000);
  // The entry is untouched since the failed attempt, so this is a retry. It goes through without a
  // question and must not become a second payment under the new date.
  await button(page, 'Receive Payment').click();
  await expect(page.getByText(/^Received Rs/)).toBeVisible();
  // The page's clock doesn't change the date in the test itself. The payment, dated at the end of
  // this month, is therefore still within what payments() counts.
  expect(payments(service)).toHaveLength(before + 1);
});

test('after a payment without a response, the app asks before it records the same one again, even if it was restarted', async ({
  page,
  service,
  signIn,
}) => {
  await signIn();
  // The reload below starts the app from its storage, so the session has to be saved there first.
  await waitForStorage(page);
  const before = payments(service).length;
  await receiveFromFirst(page);
  const call = '**/api/v1/customers/*/payments';
  await page.route(call, loseResponse);
  await field(page, 'Amount').fill('100');
  await button(page, 'Receive Payment').click();
  await closeMessage(page, 'No internet connection');
  await page.unroute(call);
  // Discards what the app held in memory. If it still asks about a duplicate afterwards, it must
  // have stored the payment without a response.
  await page.reload();
  await receiveFromFirst(page);
  await field(page, 'Amount').fill('100');
  await button(page, 'Receive Payment').click();
  // The form is a new one after the restart, so the app can't tell a retry from a second payment
  // and leaves that to the user.
  await answerDuplicate(page, 'No');
  await expect(page.getByText('Received Rs. 100')).toBeVisible();
  expect(payments(service)).toHaveLength(before + 1);
});

test('after a payment without a response, a second one of the same amount on the same day can be recorded', async ({
  page,
  service,
  signIn,
}) => {
  await signIn();
  const before = payments(service).length;
  // Empties the field first, so that the amount is entered anew although it is the same. An
  // untouched form would count as a retry, as in the test around midnight, and would be recorded
  // once.
  const pay = async () => {
    await field(page, 'Amount').fill('');
    await field(page, 'Amount').fill('100');
    await button(page, 'Receive Payment').click();
  };
  await receiveFromFirst(page);
  const call = '**/api/v1/customers/*/payments';
  await page.route(call, loseResponse);
  await pay();
  await closeMessage(page, 'No internet connection');
  await page.unroute(call);
  // This works even from the same form, whose time the first payment has already used.
  await pay();
  // "Yes" confirms a second payment, so two rows are added here, where "No" leaves it at one.
  await answerDuplicate(page, 'Yes');
  await expect(page.getByText('Received Rs. 100')).toBeVisible();
  expect(payments(service)).toHaveLength(before + 2);
});

test("a customer's profile shows the right due, even if a payment gets no response or the profile fails to reload", async ({
  page,
  service,
  signIn,
}) => {
  await signIn();
  const owed = due(service);
  await button(page, 'Customers').first().click();
  await button(page, 'Ramesh Kumar Sharma').click();
  // The profile was opened from the list, so last() takes the button of the profile and not one of
  // the list's.
  await button(page, /^Receive Cash/)
    .last()
    .click();
  await field(page, 'Amount').fill('36');
  const call = '**/api/v1/customers/*/payments';
  await page.route(call, loseResponse);
  await button(page, 'Receive Payment').click();
  await closeMessage(page, 'No internet connection');
  await expect(field(page, 'Amount')).toHaveValue('36');
  await button(page, 'Cancel').click();
  // The app was told nothing about the payment, so the lower due shows that it has found out by
  // itself what the service recorded.
  await expect(page.getByText(`₹ ${owed - 36}`).last()).toBeVisible();

  await page.unroute(call);
  const profile = '**/api/v2/customers/*';
  // This time the payment gets its response, but the profile can't be loaded again after it.
  await page.route(profile, (route) => route.abort('connectionfailed'));
  await button(page, /^Receive Cash/)
    .last()
    .click();
  await field(page, 'Amount').fill('10');
  await button(page, 'Receive Payment').click();
  const error = page.getByText('No internet connection');
  // Error and success show together: the payment was received, while the reload of the profile was
  // not possible.
  await expect(error).toBeVisible();
  await expect(page.getByText('Received Rs. 10')).toBeVisible();
  // Both payments are taken off, 36 + 10 = 46, although the profile on the page could not be
  // refreshed.
  await expect(page.getByText(`₹ ${owed - 46}`).last()).toBeVisible();
  await page.unroute(profile);
  // Nobody closes the error. It has to disappear once the profile can be loaded again.
  await expect(error).toHaveCount(0);
});

test('the payment form keeps its customer, and the list shows the right due after a payment is deleted elsewhere', async ({
  page,
  service,
  signIn,
}) => {
  await signIn();
  const owed = due(service);
  await button(page, 'Customers').first().click();
  // The form is opened right after typing, when the search may not have been applied yet. The list
  // below the form can then change while it is open.
  await page.getByRole('searchbox').fill('ramesh kumar');
  await button(page, /^Receive Cash/)
    .first()
    .click();
  const form = page.getByRole('dialog', { name: 'Receive Payment' });
  await field(page, 'Amount').fill('36');
  // The search has been applied by now.
  await expect(button(page, 'Sanjay Patil')).toHaveCount(0);
  // The list has been filtered under the open form by now, and the form must still belong to the
  // customer it was opened for.
  await expect(form.getByText('Ramesh Kumar Sharma')).toBeVisible();
  await button(page, 'Receive Payment').click();
  await closeMessage(page, 'Received Rs. 36');

  // The due of the first customer, since others may owe the same amount.
  const shown = (amount: number) => expect(page.getByText(/^₹ /).filter({ visible: true }).first()).toHaveText(`₹ ${amount}`);
  // Leaves no doubt that the payment has arrived in the list, before its deletion is expected to
  // undo that.
  await shown(owed - 36);
  await button(page, 'Ramesh Kumar Sharma: options').click();
  await button(page, 'Payments Report').last().click();
  await button(page, 'Ramesh Kumar Sharma: Delete').first().click();
  await button(page, 'Yes, Delete').click();
  // Waits for the deletion to reach the balance. Going back earlier could show the right due for
  // the wrong reason.
  await expect.poll(() => due(service)).toBe(owed);
  // Even if the list fails to reload.
  service.fail('/api/v1/customers/active_customers', { breakOff: true });
  await back(page);
  // The list can't be loaded again, so the deletion on the other screen must have corrected the
  // due that it already had.
  await shown(owed);
});

test('the receipt is sent as selected, and the next payment remembers the selection', async ({ page, service, signIn }) => {
  // Without credit, the receipt by the dairy's own SMS has to be refused when it is selected.
  service.db.run('UPDATE dairy SET sms_balance = 0');
  await signIn();
  await page.evaluate(() => {
    // Of the two WhatsApp apps, one is installed. The other can then be used to check the refusal.
    window.phone.installed = ['com.whatsapp'];
  });
  await receiveFromFirst(page);
  const tick = page.getByRole('checkbox', { name: /Send Receipt/ });
  await tick.click();
  const chooser = page.getByRole('dialog', { name: 'Send By' });
  const choose = async (name: string) => {
    await chooser.getByRole('radio', { name, exact: true }).click();
    await chooser.getByRole('button', { name: 'Select' }).click();
  };
  await expect(chooser.getByRole('radio', { name: 'SMS (SIM)' })).toBeChecked();
  await choose('SMS (WEB)');
  await expect(chooser.getByText('Insufficient SMS Balance')).toBeVisible();
  await choose('WhatsApp Business');
  await closeMessage(page, 'Application not installed');
  // The warning belonged to the earlier choice, so it has to go when another one is made, even if
  // that fails too.
  await expect(chooser.getByText('Insufficient SMS Balance')).toBeHidden();
  await chooser.getByRole('button', { name: 'Cancel' }).click();
  // Cancelling leaves no way to send the receipt, so the box must not stay ticked.
  await expect(tick).not.toBeChecked();

  await tick.click();
  await choose('WhatsApp');
  await expect(page.getByRole('checkbox', { name: 'Send Receipt (WhatsApp)' })).toBeChecked();
  // A negative amount is money paid back to the customer. The receipt then speaks of paying back
  // 50, without the sign.
  await field(page, 'Amount').fill('-50');
  await button(page, 'Receive Payment').click();
  await expect(page.getByText('Received Rs. -50')).toBeVisible();
  expect(payments(service).at(-1)).toMatchObject({ amount: -50, mode: 'ca', date: today(0) });
  // The list has a single entry, so the choices that were refused have opened nothing. The address
  // is matched in parts because the rest of the text isn't of interest here.
  expect(await phoneLog(page, 'whatsapp', 'open', 'share')).toEqual([
    { what: 'open', with: expect.stringMatching(/^whatsapp:.*paid%20you%20back%20Rs\.%2050%20.*phone=\+919000100001$/) },
  ]);

  await button(page, /^Receive Cash/)
    .first()
    .click();
  // The new form has the box ticked without another choice, since the last selection was kept.
  await expect(tick).toBeChecked();
  await tick.click();
  await expect(page.getByRole('checkbox', { name: 'Send Receipt', exact: true })).not.toBeChecked();
});

test('without the right to change the date, a payment is recorded for today, whatever was picked before', async ({
  page,
  service,
  signIn,
}) => {
  await signIn('9000000002');
  await receiveFromFirst(page);
  // The first customer in the list of this account, which the query below needs because the
  // defaults belong to the other account.
  const customer = 41;
  const dialog = page.getByRole('dialog', { name: 'Receive Payment' });
  await expect(dialog.getByText('*NOTE: If the payment is received for the invoice of the month')).toBeVisible();
  await dialog.getByRole('combobox', { name: 'Receive Date' }).click();
  const [year = 0, month = 0] = today(0).split('-').map(Number);
  // The month is 1 to 12, while Date counts from 0, so month - 2 is the one before. In January
  // this gives -1, which Date turns into December of the previous year.
  const monthBefore = new Date(year, month - 2).toLocaleDateString('en-GB', { month: 'long', year: 'numeric' });
  await button(page, monthBefore).click();
  // The 15th exists in every month, so the test doesn't depend on the length of the month.
  await page.getByRole('button', { name: /^15 / }).click();
  await field(page, 'Amount').fill('20');
  await button(page, 'Receive Payment').click();
  await closeMessage(page, 'Received Rs. 20');
  // Looks for the amount instead of the date, since payments() would leave out one dated last
  // month.
  const taken = () =>
    service.db.all<{ date: string }>('SELECT date FROM payment WHERE customer_id = ? AND amount = 20 ORDER BY id', customer);
  expect(taken()).toEqual([{ date: expect.stringMatching(/-15$/) }]);

  await back(page);
  // The same browser is used for the next user, so whatever the app remembers of the picked date
  // is still there.
  await button(page, 'Menu').last().click();
  await button(page, 'Logout from current device').click();
  await field(page, 'Mobile Number').fill('9000000012');
  await field(page, 'Password').fill('dairy-demo');
  await button(page, 'Login').click();
  await receiveFromFirst(page);
  await dialog.getByRole('combobox', { name: 'Receive Date' }).click();
  // This user may not choose a date, so the field explains that instead of opening a calendar.
  await expect(page.getByText('Can not be changed')).toBeVisible();
  await field(page, 'Amount').fill('20');
  await button(page, 'Receive Payment').click();
  await closeMessage(page, 'Received Rs. 20');
  // The date picked by the user before must not carry over, neither in the form nor in what is
  // sent.
  expect(taken().at(-1)).toEqual({ date: today(0) });
});

/**
 * The same test runs against two accounts whose screens differ. The customer is the one whose
 * receipt comes first in the list, which the checks of balance and payments rely on.
 */
const accounts = [
  { generation: 'newer', owner: '9000000001', customer: 2 },
  { generation: 'older', owner: '9000000002', customer: 42 },
] as const;

for (const { generation, owner, customer } of accounts)
  test(`uploaded receipts can be rejected, or approved once, in the ${generation} account`, async ({ page, service, signIn }) => {
    await signIn(owner);
    await button(page, 'Payments Report').click();
    if (generation === 'newer') await button(page, 'Payment Receipt').click();
    else {
      await page.getByRole('tab', { name: 'Receipt Details' }).click();
      await button(page, 'Ok').click();
      // While the note is still closing, Playwright would scroll to reach a button, which moves the tabs.
      await expect(page.getByRole('alertdialog')).toHaveCount(0);
    }
    // Three receipts wait for a decision. The counts further down start from here: 3, then 2 after
    // the approval and 1 after the rejection.
    await expect(button(page, /^Approve: /)).toHaveCount(3);
    const owed = due(service, customer);
    const receipt = service.db.get<{ id: number }>('SELECT id FROM payment_receipt WHERE customer_id = ?', customer)?.id;

    // The payment is recorded, but the receipt fails to reload. Another press reloads it and records no second payment.
    service.fail(`/api/v1/payment_receipts/${receipt}`, { status: 500 });
    await button(page, /^Approve: /)
      .first()
      .click();
    await page.getByRole('combobox', { name: 'Amount' }).click();
    // The amount comes from the uploaded receipt, and approving it must not record a different
    // one.
    await expect(page.getByText('Can not be changed')).toBeVisible();
    await expect(field(page, 'Remark')).toHaveValue('Paid by UPI');
    await button(page, 'Receive Payment').click();
    await expect(page.getByRole('dialog', { name: 'Receive Payment' })).toBeHidden();
    // The form has closed because the payment was received, but the receipt still looks open, as
    // its reload failed. That is the moment when a user would approve it again.
    await expect(button(page, /^Approve: /)).toHaveCount(3);
    service.fail(`/api/v1/payment_receipts/${receipt}`);
    await button(page, /^Approve: /)
      .first()
      .click();
    // This press opens no form. It loads the receipt again, which turns out to be approved
    // already.
    await expect(page.getByText('Approved', { exact: true })).toBeVisible();
    await expect(button(page, /^Approve: /)).toHaveCount(2);
    // Compares the whole list, so a second payment from the repeated press would show up here.
    expect(payments(service, customer)).toEqual([{ amount: 560, mode: 'onl', date: today(0), detail: 'Paid by UPI' }]);
    // The balance falls by one payment of 560. It is rounded because the difference of decimals
    // may not be exact.
    expect(due(service, customer)).toBe(Number((owed - 560).toFixed(2)));

    await button(page, /^Reject: /)
      .first()
      .click();
    await button(page, 'Yes, Reject').click();
    await expect(page.getByText('The receipt has been rejected')).toBeVisible();
    await expect(page.getByText('Rejected', { exact: true })).toBeVisible();
    await expect(button(page, /^Approve: /)).toHaveCount(1);
  });

test('a payment can be received for an invoice, viewed, corrected, found and deleted', async ({ page, service, signIn }) => {
  // With no payments left, the totals in the heading come from this test alone and start at 0.
  service.db.run('DELETE FROM payment');
  await signIn();
  await button(page, 'Payments Report').click();
  await button(page, 'Received Payments').click();
  await expect(page.getByText('Record not found')).toBeVisible();
  // The heading contains the total, so each call also waits until the list has caught up with the
  // last change.
  const title = (total: number) => expect(page.getByRole('heading', { name: `Received Payments(₹ ${total})` })).toBeVisible();
  await title(0);

  await button(page, 'Receive Cash').click();
  const form = page.getByRole('dialog', { name: 'Receive Payment' });
  await form.getByRole('combobox', { name: 'Select an Invoice' }).click();
  // The invoices depend on the customer, so the form has to ask for the customer first.
  await expect(page.getByText('Please select the customer before choosing the invoice.')).toBeVisible();
  await button(page, 'Cancel').last().click();
  await form.getByRole('combobox', { name: 'Select Customer' }).click();
  await button(page, 'Ramesh Kumar Sharma').click();
  await form.getByRole('combobox', { name: 'Select an Invoice' }).click();
  // The earliest invoice of the customer, read from the database so that the number and amount
  // needn't be written into the test.
  const invoice = service.db.get<{ number: number; amount_to_pay: number }>(
    'SELECT number, amount_to_pay FROM invoice_account WHERE customer_id = 1 ORDER BY start_date LIMIT 1',
  );
  await page.getByRole('button', { name: `#${invoice?.number}` }).click();
  // Choosing the invoice fills in what is left to pay on it.
  await expect(field(page, 'Amount')).toHaveValue(String(invoice?.amount_to_pay));
  await button(page, 'Receive Payment').click();
  await closeMessage(page, `Received Rs. ${invoice?.amount_to_pay}`);
  // If the payment didn't show here, users would enter it again.
  await title(Number(invoice?.amount_to_pay));

  const filter = page.getByRole('button', { name: /\d{4}-\d/ });
  // Changes the payment mode of the filter and applies it, which loads the list again for that
  // mode.
  const find = async (mode: string) => {
    await filter.click();
    await page.getByRole('radio', { name: mode }).click();
    await button(page, 'Apply Filter').click();
  };
  await page.getByRole('button', { name: /^Ramesh Kumar Sharma, ₹/ }).click();
  const statement = page.getByRole('dialog', { name: 'Payment Statement' });
  await expect(statement.getByText(`Invoice Ref: #${invoice?.number}`)).toBeVisible();
  // The payment equals the amount of the invoice, so there is nothing left for the statement to
  // show.
  await expect(statement.getByText('Remaining Amount')).toBeHidden();
  await button(page, 'Close').click();

  await button(page, 'Ramesh Kumar Sharma: Edit').click();
  await field(page, 'Amount').fill('80.5');
  await page.getByRole('combobox', { name: 'Payment Mode' }).click();
  await page.getByRole('radio', { name: 'Cheque' }).click();
  await button(page, 'Update').click();
  await expect(page.getByText('₹ 80.5', { exact: true })).toBeVisible();
  await title(80.5);
  // The same single row with new values: the correction has changed the payment and not added
  // another.
  expect(payments(service)).toEqual([{ amount: 80.5, mode: 'chq', date: today(0), detail: '' }]);
  // The payment was made in cash and then changed to a cheque, so it must no longer be found here
  // but under the other mode.
  await find('Cash');
  await expect(page.getByText('Record not found')).toBeVisible();
  await find('Cheque');
  await title(80.5);

  await button(page, 'Ramesh Kumar Sharma: Delete').click();
  // The question repeats the corrected amount, not the one first received.
  await expect(page.getByText('Rs. 80.5, Are you sure you want to delete?')).toBeVisible();
  await button(page, 'Yes, Delete').click();
  await expect(page.getByText('Record not found')).toBeVisible();
  await title(0);
  expect(payments(service)).toEqual([]);

  await button(page, 'Download').last().click();
  await page.getByRole('menuitem', { name: 'Download (Excel)' }).click();
  await expect(page.getByText('File download request has been submitted.')).toBeVisible();
});

test('the payments in the older list of a customer can be searched by remark, corrected, deleted and downloaded', async ({
  page,
  service,
  signIn,
}) => {
  service.db.run('DELETE FROM payment');
  // Inserts a payment directly, dated today, so that payments() includes it later on.
  const add = (customer_id: number, amount: number, detail: string) =>
    service.db.insert('payment', { customer_id, amount, detail, date: today(0), mode: 'ca', received_by: 3 });
  for (const [amount, detail] of [
    [100.1, 'Milk'],
    [0.2, 'milk and curd'],
    // With these rows, the first two are on the second page.
    ...Array.from({ length: 25 }, () => [1, 'Curd'] as const),
    [50, ''],
  ] as const)
    add(41, amount, detail);
  // Belongs to someone else and is large enough to stand out, should it slip into one of the
  // totals.
  add(42, 999, 'Of another customer');
  await signIn('9000000002');
  await button(page, 'Customers').first().click();
  await page
    .getByRole('button', { name: /: options$/ })
    .first()
    .click();
  await button(page, 'Payments Report').last().click();
  // While the sheet is still closing, Playwright would scroll to reach the button, which moves the tabs.
  await expect(page.getByRole('dialog')).toHaveCount(0);

  const total = (amount: number) => expect(page.getByText(`₹ ${amount}`, { exact: true })).toBeVisible();
  // The sum of 28 rows: 100.1 + 0.2 + 25 × 1 + 50 = 175.3. It includes the second page, so a total
  // over the first page alone would be lower.
  await total(175.3);
  await field(page, 'Search by Remark').fill('MILK');
  // The search ignores upper and lower case and reaches both matching rows on the second page:
  // 100.1 + 0.2.
  await total(100.3);
  // The name of a row ends with its amount, which is what identifies it here.
  await page.getByRole('button', { name: /: 0.2$/ }).click();
  await page.getByRole('menuitem', { name: 'Edit' }).click();
  await field(page, 'Amount').fill('0.3');
  await button(page, 'Update').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The search still applies, and the total includes the change.
  await total(100.4);
  await field(page, 'Search by Remark').fill('');
  // Without the search, the whole list counts again, with 0.3 in place of 0.2.
  await total(175.4);

  const remove = async () => {
    await page.getByRole('button', { name: /: 50$/ }).click();
    await page.getByRole('menuitem', { name: 'Delete' }).click();
    await button(page, 'Yes, Delete').click();
  };
  // After a lost response, all pages reload. Until the last one has loaded, a search must not show old rows that don't match.
  const lastPage = /payment_histories.*page=2/;
  // A handler that does nothing leaves the request unanswered, so the last page stays on its way
  // until the route is removed.
  await page.route(lastPage, () => undefined);
  // The deletion is broken off once, before it reaches the service, so the row still exists. The
  // next attempt passes through.
  await page.route(/payments\/\d+\/destroy/, (route) => route.abort('connectionfailed'), { times: 1 });
  // Registered before the deletion, because its failure is what sets off the reload of the pages.
  const update = page.waitForRequest(lastPage);
  await remove();
  await update;
  // Typed while the reload is incomplete. The rows with 1 have another remark, so none of them may
  // appear among the results.
  await field(page, 'Search by Remark').fill('MILK');
  await expect(page.getByRole('button', { name: /: 1$/ })).toHaveCount(0);
  await page.unroute(lastPage);
  await field(page, 'Search by Remark').fill('');
  // The same row can be deleted now, which also proves that it was still there: 175.4 - 50 =
  // 125.4.
  await remove();
  await total(125.4);

  await button(page, 'Receive Cash').click();
  await field(page, 'Amount').fill('10');
  await button(page, 'Receive Payment').click();
  await expect(page.getByRole('button', { name: /: 10$/ })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Leaves out the 25 rows with 1, so that the rest can be compared in the order of entry: the
  // untouched one, the corrected one and the new one. The deleted 50 is missing.
  expect(payments(service, 41).flatMap(({ amount }) => (amount === 1 ? [] : [amount]))).toEqual([100.1, 0.3, 10]);

  await button(page, 'Download').click();
  // Polled, since the file has to be prepared before the phone opens it. A single entry is
  // expected, so one press opens one document.
  await expect
    .poll(() => phoneLog(page, 'whatsapp', 'open', 'share'))
    .toEqual([{ what: 'open', with: expect.stringMatching(/\/files\/.*\.pdf$/) }]);
});
