/*
 * Tests two ways to write to customers: the SMS that the dairy pays for, and a free message sent
 * through the phone's own apps or as a notification. The first group covers credit, payment,
 * settings, format and log, and starts from the settings screen. The second shares a setup that
 * leaves a filled form with two customers, from which each test picks a channel. What reaches the
 * outside is read from the phone's log, from service.outbox or from the database.
 */
import type { Page, Route } from '@playwright/test';
import { back, button, closeMessage, expect, phoneLog, test } from './service.ts';

/**
 * The settings are loaded and saved under this same path. An answer that is set once the screen
 * has loaded therefore hits the next save.
 */
const setting = '/api/v1/sms_settings';

test.describe("the dairy's own SMS", () => {
  // Waits for the credit, so that the steps after it work on loaded settings. The number also
  // identifies the account's state at that point.
  const open = async (page: Page, remaining: number) => {
    await button(page, 'SMS Settings').click();
    await expect(page.getByText(`Remaining SMS (${remaining})`)).toBeVisible();
  };
  const onDelivery = (page: Page) => page.getByRole('switch', { name: 'Send SMS on delivery' });

  test('an SMS pack adds credit only once it is paid', async ({ page, signIn }) => {
    await signIn();
    await open(page, 320);
    // The order matters, since both rounds use the same account: the cancelled payment must leave
    // 320, and the paid one then makes 320 + 500 = 820.
    for (const { end, title, remaining } of [
      { end: 'Cancel payment', title: 'Failed', remaining: 320 },
      { end: 'Pay', title: 'Successful', remaining: 820 },
    ]) {
      await button(page, 'Buy SMS').click();
      const pack = page.getByRole('group', { name: '500 SMS' });
      await expect(pack).toContainText('Total Price: RS. 177');
      await pack.getByRole('button', { name: 'BUY NOW' }).click();
      await expect(page.getByRole('dialog', { name: 'Online payment' })).toContainText('₹ 177');
      await button(page, end).click();
      await page.getByRole('alertdialog', { name: title }).getByRole('button', { name: 'Ok' }).click();
      await expect(page.getByText(`Remaining SMS (${remaining})`)).toBeVisible();
    }
  });

  test('the settings load when the user returns, if that failed while another screen was open', async ({ page, signIn }) => {
    await signIn();
    // Holds the request until the notification covers the settings screen, and breaks it off just
    // then. The failure thus happens while the user is looking at something else.
    const failBehindNotification = async (route: Route) => {
      await page.evaluate((message) => window.phone.emit('opened', message), { id: 'm1', title: 'Ghee offer', body: 'Ten per cent off' });
      await expect(page.getByText('Ten per cent off')).toBeVisible();
      await route.abort('connectionfailed');
    };
    // Limited to one request, so the load that follows the return reaches the service.
    await page.route(`**${setting}`, failBehindNotification, { times: 1 });
    await button(page, 'SMS Settings').click();
    await page.getByRole('dialog').filter({ hasText: 'Ghee offer' }).getByRole('button', { name: 'Close' }).click();
    await back(page);
    await expect(page.getByText('Remaining SMS (320)')).toBeVisible();
  });

  test('a pending payment shows neither as successful nor as failed', async ({ page, service, signIn }) => {
    await signIn();
    await open(page, 320);
    await button(page, 'Buy SMS').click();
    // The payment itself goes through, but the check of its outcome fails. The app can't know the
    // result, so it must neither claim success nor invite a second payment.
    service.fail('/api/v1/vivedozad/verify_payment_status', { status: 502 });
    await button(page, 'BUY NOW').first().click();
    await button(page, 'Pay').click();
    const unclear = page.getByRole('alertdialog', { name: 'Pending' });
    await expect(unclear).toContainText('open this screen again before you pay a second time');
    await unclear.getByRole('button', { name: 'Ok' }).click();

    await button(page, 'Buy SMS').click();
    // Here the check answers, but with an outcome that is still open. The reason given by the
    // service has to appear in the dialog, unlike in the case above, where there is none.
    service.fail('/api/v1/vivedozad/verify_payment_status', { status: 200, body: { status: 'pending', errors: ['The bank is slow'] } });
    await button(page, 'BUY NOW').first().click();
    await button(page, 'Pay').click();
    const outcome = page.getByRole('alertdialog', { name: 'Pending' });
    await expect(outcome).toContainText('The bank is slow');
    // The dialog is about the screen below it, and closes with it.
    await expect(page.getByRole('dialog', { name: 'SMS Prices' })).toBeHidden();
    await back(page);
    await expect(outcome).toBeHidden();
    await back(page);
    await expect(page.getByRole('heading', { name: 'Dashboard' })).toBeVisible();
  });

  test('SMS packs that failed to load can be reloaded', async ({ page, service, signIn }) => {
    await signIn();
    // Keeps the packs loading, so that the sheet can be seen open before there is any result.
    service.fail('/api/v1/sms_plans', { held: true });
    await open(page, 320);
    await button(page, 'Buy SMS').click();
    const packs = page.getByRole('dialog', { name: 'SMS Prices' });
    await expect(packs).toBeVisible();
    // Replaces the hold with an error. The load then fails while the sheet is open, which closes
    // it.
    service.fail('/api/v1/sms_plans', { status: 500 });
    await expect(packs).toBeHidden();
    await button(page, 'Buy SMS').click();
    // Automatic retries don't close the sheet.
    await page.waitForResponse(/sms_plans/);
    // Gives the app time to react to the response. Without the pause, the check below could pass
    // before a wrong closing had happened.
    await page.waitForTimeout(300);
    await expect(packs).toBeVisible();
    // Lifted before the button is pressed, so this load succeeds and the packs appear in the sheet
    // that stayed open.
    service.fail('/api/v1/sms_plans');
    await button(page, 'Try again').click();
    await expect(button(page, 'BUY NOW').first()).toBeVisible();
  });

  test('the switch shows the saved value, and a successful change closes the error before it', async ({ page, service, signIn }) => {
    await signIn();
    await open(page, 320);
    await expect(onDelivery(page)).toBeChecked();
    // The refusal comes with status 200 and is marked in the body, so the app must read the body
    // before it treats the change as saved.
    service.fail(setting, { status: 200, body: { error: true, errors: ['Not now'] } });
    await onDelivery(page).click();
    await expect(page.getByRole('alert')).toContainText('Not now');
    // The switch has to show what is stored, not what was tapped: the change was refused, so it is
    // still on.
    await expect(onDelivery(page)).toBeChecked();
    service.fail(setting);
    await onDelivery(page).click();
    await expect(onDelivery(page)).not.toBeChecked();
    // Nobody has closed the alert about the refused change. The successful one has to take it
    // away.
    await expect(page.getByRole('alert')).toBeHidden();
  });

  test('without a plan the switch offers the packs and stays off', async ({ page, signIn }) => {
    // This account has no credit, unlike the default one with 320.
    await signIn('9000000002');
    await open(page, 0);
    await onDelivery(page).click();
    await expect(page.getByRole('dialog', { name: 'SMS Prices' })).toBeVisible();
    await back(page);
    // The tap opened the packs instead of changing the setting, so after going back the switch
    // must not look turned on.
    await expect(onDelivery(page)).not.toBeChecked();
  });

  test('only the selected customers get messages about deliveries', async ({ page, service, signIn }) => {
    await signIn();
    await open(page, 320);
    const row = button(page, 'Send delivery SMS to customers');
    await expect(row).toContainText('(34)');
    await row.click();
    const sheet = page.getByRole('dialog', { name: 'Customer List' });
    // With the search in place, "Select All" works on the customers found. In the end two are
    // selected: one through "Select All" under this search, the other by its own box after the
    // search is cleared.
    await sheet.getByPlaceholder('Search By Customer Name').fill('sharma');
    const all = sheet.getByRole('checkbox', { name: 'Select All' });
    await all.click();
    await sheet.getByRole('checkbox', { name: 'Ramesh Kumar Sharma' }).click();
    // Since no customer is selected any more, "Select All" selects again.
    await all.click();
    await sheet.getByPlaceholder('Search By Customer Name').fill('');
    await sheet.getByRole('checkbox', { name: 'Sanjay Patil' }).click();
    await expect(sheet).toHaveAccessibleName('Customer List (Selected: 2)');
    await button(page, 'Save And Continue').click();
    await expect(page.getByText('Records updated')).toBeVisible();
    // The row showed 34 before. Now it counts the saved selection without a reload by the user.
    await expect(row).toContainText('(2)');
    // Limited to one dairy, because the table also holds customers of others. Sorting by position
    // gives the comparison below a fixed order.
    const chosen = service.db.all('SELECT name FROM customer WHERE dairy_id = 1 AND sms_on_delivery ORDER BY position');
    expect(chosen).toEqual([{ name: 'Ramesh Kumar Sharma' }, { name: 'Sanjay Patil' }]);
  });

  test('the owner can set how every SMS begins and ends', async ({ page, service, signIn }) => {
    await signIn();
    await open(page, 320);
    await button(page, 'Set SMS format').click();
    const header = page.getByRole('textbox', { name: 'SMS header' });
    // An empty header is refused, so the field has to be filled before anything is saved.
    await header.fill('');
    await button(page, 'Save').click();
    await expect(page.getByText('Required')).toBeVisible();
    // Longer input is cut, not refused: of 170 characters, the first 160 stay.
    await header.fill('a'.repeat(170));
    await expect(header).toHaveValue('a'.repeat(160));
    await header.fill('Fresh Milk');
    await page.getByRole('checkbox', { name: 'Show customer name' }).click();
    const preview = page.getByRole('group', { name: 'Preview' });
    // The parts run together because the check reads the text content, which has no breaks between
    // elements.
    await expect(preview).toContainText('Fresh Milk CUSTOMER_NAMESYSTEM GENERATED MESSAGEDue/Advance: ₹ ₹ ₹ ₹Thank you');

    service.fail(setting, { status: 200, body: { error: true, errors: ['Too rude'] } });
    await button(page, 'Save').click();
    await closeMessage(page, 'Too rude');
    service.fail(setting);
    // Pressed again without new input: the refusal must have left the form open with its values.
    await button(page, 'Save').click();
    await expect(page.getByText('Records updated')).toBeVisible();
    // Opening the form again shows that header and checkbox were stored, and not just kept in the
    // closed form.
    await button(page, 'Set SMS format').click();
    await expect(header).toHaveValue('Fresh Milk');
    await expect(page.getByRole('checkbox', { name: 'Show customer name' })).toBeChecked();
  });

  test('a failed SMS is found in the log and sent again', async ({ page, service, signIn }) => {
    // Writes a row of the log directly, as if sent this many days ago; a day has 86,400,000
    // milliseconds. The outcome is spread last and adds the status. Each row counts as two SMS,
    // which the totals below rely on.
    const log = (customer_id: number, daysAgo: number, outcome: object) =>
      service.db.insert('sms', {
        dairy_id: 1,
        customer_id,
        message: '2 liter Cow Milk',
        sms_count: 2,
        created_at: new Date(Date.now() - daysAgo * 86_400_000).toISOString(),
        ...outcome,
      });
    // Removes the rows already there, so that the totals come from the three below and from what
    // the test sends.
    service.db.run('DELETE FROM sms');
    log(1, 0, { status: 'failed', status_remark: 'Out of reach' });
    log(2, 0, { status: 'sent' });
    log(3, 1, { status: 'sent' });
    await signIn();
    await open(page, 320);
    await button(page, 'Sent SMS History').click();
    // Of the three rows with 2 each, the failed one uses no credit and the one from yesterday is
    // not in the list, which leaves 2.
    await expect(page.getByText('Total sms used 2')).toBeVisible();
    const choose = async (status: string) => {
      await page.getByRole('combobox', { name: 'Select Status' }).click();
      await page.getByRole('radio', { name: status }).click();
    };
    await choose('Failed');
    // A failed SMS is listed but not charged, so the total drops to 0 while the row itself is
    // still there to open.
    await expect(page.getByText('Total sms used 0')).toBeVisible();
    await expect(button(page, 'Sanjay Patil')).toBeHidden();
    await button(page, 'Ramesh Kumar Sharma').click();
    const sheet = page.getByRole('dialog', { name: '#1 Ramesh Kumar Sharma' });
    await expect(sheet).toContainText('Status: Failed (Out of reach)');
    await sheet.getByRole('button', { name: 'Resend' }).click();
    await expect(page.getByText('SMS will be sent soon')).toBeVisible();
    await choose('All');
    // The message that was sent again now counts as well: 2 + 2 = 4.
    await expect(page.getByText('Total sms used 4')).toBeVisible();

    await page.getByRole('combobox', { name: 'Select Customer' }).click();
    await page.getByPlaceholder('Search...').fill('abdul rah');
    await button(page, 'Abdul Rahman').click();
    // The rows of today belong to the first two customers of the log, so for this one nothing is
    // found, although the status is back on "All".
    await expect(page.getByText('Record not found')).toBeVisible();
  });
});

test.describe('a free message', () => {
  // The characters &, % and # have a meaning in an address. Unless they are encoded, the message
  // would be cut or garbled on its way to another app.
  const text = 'Milk comes late & costs 5% less #1';
  // A click so soon on the same spot as "Submit" would count as its second click, so use the keyboard.
  const send = (page: Page) => button(page, 'SEND MESSAGE').press('Enter');

  test.beforeEach(async ({ page, signIn }) => {
    await signIn();
    await button(page, 'Send Message').click();
    // Sending the empty form first checks both required fields, the text and the customers. Two
    // messages are expected, one for each.
    await send(page);
    await expect(page.getByText('Required')).toHaveCount(2);
    await page.getByRole('textbox', { name: 'Type your message' }).fill(text);
    await page.getByRole('combobox', { name: 'Select Customers' }).click();
    for (const name of ['Abdul Rahman', 'Sanjay Patil']) await page.getByRole('checkbox', { name }).click();
    await button(page, 'Submit').click();
    // The starting point of the tests below: the selection has been taken over and the form is
    // ready to send.
    await expect(page.getByText('2 Customers Selected')).toBeVisible();
  });

  test('goes to all customers at once in the SMS app, with all its characters', async ({ page }) => {
    await send(page);
    // Polled, because the app may open the link a moment after the key press. The exact comparison
    // also proves that one link was opened for both numbers, not one for each.
    await expect
      .poll(() => phoneLog(page, 'open', 'whatsapp'))
      .toEqual([{ what: 'open', with: `sms:9000100002,9000100003?body=${encodeURIComponent(text)}` }]);
    await expect(page.getByText('2 Customers Selected')).toBeVisible();
  });

  test('goes to one customer after the other by WhatsApp', async ({ page }) => {
    await page.getByRole('radio', { name: 'WhatsApp', exact: true }).click();
    // The counter tells how many customers are left. It goes from 2 to 1 to 0 and so drops by one
    // for each double click.
    for (const left of [1, 0]) {
      // A double click skips no customer.
      await button(page, 'SEND MESSAGE').dblclick();
      await expect(page.getByText(`${left} of 2`)).toBeVisible();
    }
    await button(page, 'SEND MESSAGE').click();
    // With nobody left, another press is refused. Just one message appears where the empty form
    // had two, so one of the two fields is still filled.
    await expect(page.getByText('Required')).toHaveCount(1);
    // toMatchObject also compares the length of a list, so two double clicks must have opened
    // exactly two chats, in this order.
    expect(await phoneLog(page, 'open', 'whatsapp')).toMatchObject([
      { with: { number: '919000100002', text } },
      { with: { number: '919000100003', text } },
    ]);
  });

  test('is not sent without the app that it needs', async ({ page }) => {
    await page.evaluate(() => {
      // The other WhatsApp app is installed, so the check has to be for the one selected and not
      // for either of them.
      window.phone.installed = ['com.whatsapp'];
    });
    await page.getByRole('radio', { name: 'WhatsApp Business' }).click();
    await send(page);
    await expect(page.getByText('WhatsApp Business App Not Installed')).toBeVisible();
    // The failed attempt must not use up a customer: both are still to be done.
    await expect(page.getByText('2 of 2')).toBeVisible();
  });

  test('is reported as sent once the service has accepted it', async ({ page, service }) => {
    const path = '/api/v1/push_notifications/send_custom_message_to_customers';
    await page.getByRole('radio', { name: 'Notification' }).click();
    // Refused with status 200, so only the body tells that nothing was sent.
    service.fail(path, { status: 200, body: { success: false, error: 'Nobody uses the app' } });
    await send(page);
    await closeMessage(page, 'Nobody uses the app');
    service.fail(path);
    await send(page);
    await expect(page.getByText('Message be sent soon!')).toBeVisible();
    // The outbox holds one message per customer. The refused attempt has added none, or there
    // would be more than these two.
    expect(service.outbox).toEqual(['9000100002', '9000100003'].map((mobileNo) => ({ mobileNo, text })));
  });
});
