/*
 * Drives the dairy app in a browser through listing, paying, sending, printing and configuring
 * invoices, and checks the result both on screen and in the service's database. Several tests
 * start from the same two invoices of last month, with 500 and 563.5 due, so the amounts they
 * expect follow from that data. It has to be stored before the list is opened. Failures are staged
 * in between, by making calls of the service fail, wait or lose their response, to show that the
 * app neither loses nor repeats what the user did.
 */
import type { Page } from '@playwright/test';
import qr from 'qrcode';
import type { Service } from '../service/service.ts';
import { back, button, closeMessage, expect, loseResponse, phoneLog, test } from './service.ts';

const sheet = (page: Page, name: string) => page.getByRole('dialog', { name });
/**
 * Matches buttons whose name starts with a number, a dot and a space, such as "1. ", so other
 * buttons on the screen are not counted as rows.
 */
const rows = (page: Page) => page.getByRole('button', { name: /^\d+\. / });

/** Creates an invoice of last month for each of two customers. The first has paid a part of it. */
function createInvoices({ db }: Service) {
  // Last month in India, the time zone of these tests.
  const now = new Date(Date.now() + 5.5 * 3_600_000);
  // The shifted clock is read with UTC getters, which gives the date in India. In January the
  // month becomes -1, which Date.UTC turns into December of the year before. The fixed day 5
  // exists in each month, so the date can't spill into another one.
  const date = new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - 1, 5)).toISOString().slice(0, 10);
  // Removes what was there before, so that each amount on screen can be computed from the rows
  // below. No invoice is inserted here: the tests find one per customer after storing only
  // deliveries and a payment.
  for (const table of ['delivery', 'delivery_charge', 'payment', 'invoice']) db.run(`DELETE FROM ${table}`);
  db.run('UPDATE customer SET opening_balance = 0');
  // 10 × 56.35 makes 563.5 for each customer. With the payment of 63.5 below, customer 1 still
  // owes 500 and customer 2 the full 563.5.
  for (const customer_id of [1, 2])
    db.insert('delivery', { customer_id, product_id: 1, date, shift: 'morning', quantity: 10, rate: 56.35 });
  db.insert('payment', { customer_id: 1, date, amount: 63.5, mode: 'ca' });
}

/**
 * Expects the data of createInvoices: the last step waits for exactly two rows, so callers can go
 * on with a fully loaded list.
 */
async function openInvoices(page: Page) {
  await button(page, 'Invoice').first().click();
  await expect(page.getByRole('heading', { name: 'Invoices' })).toBeVisible();
  // From the 10th on, the current month shows.
  await page.getByRole('button', { name: /20\d\d-/ }).click();
  await button(page, 'Date').click();
  await page.getByText('Last Month', { exact: true }).click();
  await button(page, 'Apply Filter').click();
  await expect(rows(page)).toHaveCount(2);
}

test('an invoice can be found and paid, and the payment shows everywhere', async ({ page, service, signIn }) => {
  createInvoices(service);
  await signIn();
  await openInvoices(page);
  await expect(page.getByText('₹ 500', { exact: true })).toBeVisible();

  await page.getByRole('button', { name: /20\d\d-/ }).click();
  // Only customer 1 has paid a part, so one row is left.
  await page.getByRole('radio', { name: 'Partial Paid' }).click();
  await button(page, 'Apply Filter').click();
  await expect(rows(page)).toHaveCount(1);

  await rows(page).click();
  await expect(page.getByText('Paid(-)')).toBeVisible();
  await expect(page.getByRole('row', { name: /Cow Milk 10 56.35 563.5/ })).toBeVisible();
  await button(page, 'More').click();
  await button(page, 'Receive Cash').click();
  // The form suggests the whole amount due, which payAll below relies on. Paying 450.25 instead
  // leaves 500 − 450.25 = 49.75.
  await expect(page.getByRole('textbox', { name: 'Amount' })).toHaveValue('500');
  await page.getByRole('textbox', { name: 'Amount' }).fill('450.25');
  await button(page, 'Receive Payment').click();
  await expect(page.getByText('₹ 49.75').last()).toBeVisible();

  // Only the number of names counts: one step back for each open screen. The names tell the reader
  // which screens are left.
  for (const _ of ['options', 'detail']) await back(page);
  await expect(rows(page)).toHaveCount(1);
  await expect(page.getByText('₹ 49.75')).toBeVisible();
  await button(page, 'Total').click();
  // Received so far: 63.5 + 450.25 = 513.75. Together with the 49.75 still due, this is the 563.5
  // of the one invoice that matches the filter.
  await expect(sheet(page, 'Total').getByText('₹ 513.75')).toBeVisible();
  await expect(sheet(page, 'Total').getByText('₹ 49.75')).toBeVisible();
  await sheet(page, 'Total').getByRole('button', { name: 'Close' }).click();

  // Pays all that is due on the invoice in this row, by leaving the suggested amount as it is. It
  // waits until the payment sheet has gone before going back, as the steps back would otherwise
  // start from the wrong screen.
  const payAll = async (row: number) => {
    await rows(page).nth(row).click();
    await button(page, 'More').click();
    await button(page, 'Receive Cash').click();
    await button(page, 'Receive Payment').click();
    await expect(sheet(page, 'Receive Payment')).toHaveCount(0);
    for (const _ of ['options', 'detail']) await back(page);
    await expect(page.getByRole('heading', { name: 'Invoices' })).toBeVisible();
  };
  // A paid invoice must not show as due, neither if the filter no longer matches it …
  await payAll(0);
  await expect(page.getByText('₹ 0', { exact: true })).toBeVisible();

  // … nor if the invoice fails to reload.
  await page.getByRole('button', { name: /20\d\d-/ }).click();
  // This choice is already set, and a second tap clears it. That is why the untouched invoice of
  // customer 2, with 563.5, shows again and can be paid as the second row.
  await page.getByRole('radio', { name: 'Partial Paid' }).click();
  await button(page, 'Apply Filter').click();
  await expect(page.getByText('₹ 563.5', { exact: true })).toBeVisible();
  // The id is looked up because the invoice was created during this test. Only calls for this one
  // invoice fail; the list itself still loads.
  const { id } = service.db.get<{ id: number }>('SELECT id FROM invoice WHERE customer_id = 2') ?? {};
  service.fail(`/api/v2/invoices/${id}`, { status: 500 });
  await payAll(1);
  // One for each customer: the first was paid before, the second just now despite the failed call.
  await expect(page.getByText('₹ 0', { exact: true })).toHaveCount(2);
});

test('a paid invoice leaves the list of unpaid ones, even if it fails to reload', async ({ page, service, signIn }) => {
  createInvoices(service);
  await signIn();
  await openInvoices(page);
  await page.getByRole('button', { name: /20\d\d-/ }).click();
  // Customer 1 has paid a part and so doesn't count as unpaid, which leaves the row of customer 2.
  await page.getByRole('radio', { name: 'Unpaid' }).click();
  await button(page, 'Apply Filter').click();
  await expect(rows(page)).toHaveCount(1);
  const { id } = service.db.get<{ id: number }>('SELECT id FROM invoice WHERE customer_id = 2') ?? {};
  service.fail(`/api/v2/invoices/${id}`, { breakOff: true });
  await rows(page).click();
  await button(page, 'More').click();
  await button(page, 'Receive Cash').click();
  await button(page, 'Receive Payment').click();
  await expect(sheet(page, 'Receive Payment')).toHaveCount(0);
  for (const _ of ['options', 'detail']) await back(page);
  await expect(page.getByText('Record not found')).toBeVisible();
});

test('while the invoices of one customer load, those of others cannot be pressed', async ({ page, service, signIn }) => {
  await signIn();
  await button(page, 'Invoice').first().click();
  await expect(rows(page).nth(1)).toBeVisible();
  await back(page);
  await button(page, 'Customers').first().click();
  await button(page, 'Sanjay Patil: options').click();
  // Holds the answer back, so the list stays in its loading state until the call without options
  // further down lets it go.
  service.fail('/api/v2/invoices', { held: true });
  await button(page, 'Invoice').last().click();
  await expect(page.getByRole('button', { name: /, Sanjay Patil$/ })).toBeVisible();
  await expect(page.getByLabel('Please wait')).toBeVisible();
  // The old rows are still there but covered. The short timeout makes the click give up soon, and
  // the text of the error proves that something lay over the row, not that the row was missing.
  await expect(rows(page).first().click({ timeout: 500 })).rejects.toThrow('intercepts pointer events');
  service.fail('/api/v2/invoices');
  await expect(rows(page)).toHaveCount(1);
  await rows(page).click();
  await expect(page.getByText('Sanjay Patil', { exact: true })).toBeVisible();
});

test('a slow load of invoices does not start again if the choices of the filter fail to load', async ({ page, service, signIn }) => {
  await signIn();
  const choices = '/api/v2/filters/invoice_filters';
  service.fail(choices, { status: 500 });
  service.fail('/api/v2/invoices', { held: true });
  // Starts to listen before the tap, since the request could otherwise be over before anyone waits
  // for it. Once it has been seen, the next wait can only be met by a new request, which is the
  // retry.
  const first = page.waitForRequest(`**${choices}`);
  await button(page, 'Invoice').first().click();
  await first;
  // The app retries by itself.
  await page.waitForRequest(`**${choices}`);
  service.fail('/api/v2/invoices');
  await expect(rows(page).nth(1)).toBeVisible();
});

test('going back from one customer’s invoices leads to the list as it was', async ({ page, service, signIn }) => {
  createInvoices(service);
  await signIn();
  await openInvoices(page);
  await rows(page).first().click();
  await button(page, 'More').click();
  await button(page, 'Receive Cash').click();
  // Opens the invoices of this customer alone on top of the payment form. The full list below must
  // keep its own two rows and not take over this narrower choice.
  await page.getByRole('combobox', { name: 'Select an Invoice' }).click();
  await expect(button(page, /^Invoice Ref/)).toHaveCount(1);
  for (const _ of ['invoices', 'payment', 'options', 'detail']) await back(page);
  await expect(rows(page)).toHaveCount(2);

  await rows(page).first().click();
  await button(page, 'More').click();
  await button(page, 'Summary Report').click();
  await button(page, /^Invoice: /).click();
  await expect(rows(page)).toHaveCount(1);
  for (const _ of ['invoices', 'report', 'options', 'detail']) await back(page);
  await expect(rows(page)).toHaveCount(2);
});

test('invoices are sent all at once by the service, or one by one from the phone', async ({ page, service, signIn }) => {
  createInvoices(service);
  // Credit for one SMS, while two invoices are going to be selected.
  service.db.run('UPDATE dairy SET sms_balance = 1');
  await signIn();
  await page.evaluate(() => {
    // Only the ordinary WhatsApp is there, so sending by WhatsApp Business has to fail later on.
    window.phone.installed = ['com.whatsapp'];
  });
  await openInvoices(page);
  const chooser = sheet(page, 'Send Invoices');
  // Picks a way of sending and then selects all invoices. Each call starts from the list, so the
  // chooser of the previous way has to be closed first.
  const choose = async (way: string) => {
    await button(page, 'Send Invoices').click();
    await sheet(page, 'Send By').getByRole('button', { name: way, exact: true }).click();
    await chooser.getByRole('checkbox', { name: /Select All/ }).click();
  };

  await choose('SMS (Web)');
  await chooser.getByRole('button', { name: 'Send Invoices' }).click();
  // There is not enough credit for both, so none is sent, and the selection stays.
  await page.getByRole('alert').getByRole('button', { name: 'SMS Settings' }).click();
  await expect(page.getByRole('heading', { name: 'SMS Settings' })).toBeVisible();
  await expect(chooser).toBeHidden();
  await back(page);
  await expect(chooser.getByRole('checkbox', { name: 'Select All (2)' })).toBeVisible();
  const sent = () =>
    service.db.all<{ message: string }>('SELECT message FROM sms WHERE is_web_sms_invoice AND message LIKE ?', '%to pay.%');
  expect(sent()).toEqual([]);
  service.db.run('UPDATE dairy SET sms_balance = 100');
  // The response is lost after the SMS were sent. A second tap doesn't send them again.
  await page.route('**/api/v2/web_sms_invoices', loseResponse, { times: 1 });
  await chooser.getByRole('button', { name: 'Send Invoices' }).click();
  await closeMessage(page, 'No internet connection');
  await chooser.getByRole('button', { name: 'Send Invoices' }).click();
  await expect(page.getByText('SMS will be sent soon')).toBeVisible();
  // Takes the link out of the first SMS, up to the next space. It is then fetched to show that it
  // leads to a real PDF.
  const [link = ''] = /http\S+/.exec(sent()[0]?.message ?? '') ?? [];
  const paper = await page.request.get(link);
  // Two SMS, one per invoice. Had the second tap sent them again, there would be four.
  expect([sent().length, paper.headers()['content-type']]).toEqual([2, 'application/pdf']);

  await choose('WhatsApp Business (Summary PDF)');
  await chooser.getByRole('button', { name: 'Send Invoice' }).click();
  await closeMessage(page, 'WhatsApp Business App Not Installed');
  // The failed attempt must not use up an invoice: both are still to be sent.
  await expect(chooser.getByText('2 of 2')).toBeVisible();
  await chooser.getByRole('button', { name: 'Close' }).click();

  await choose('WhatsApp (Summary PDF)');
  // A browser can open a chat, but not add a file to it.
  const saved = page.waitForEvent('download');
  // Each tap sends a single invoice, so the count goes from two to one to zero.
  for (const left of ['1 of 2', '0 of 2']) {
    await chooser.getByRole('button', { name: 'Send Invoice' }).click();
    await expect(chooser.getByText(left)).toBeVisible();
  }
  expect((await saved).suggestedFilename()).toMatch(/^Invoice \d+ .+\.pdf$/);
  const numbers = service.db.all<{ mobile_no: string }>('SELECT mobile_no FROM customer WHERE id IN (1, 2) ORDER BY id');
  // One chat per customer, in the order of their ids, each with 91 put before the stored number.
  expect(await phoneLog(page, 'whatsapp')).toEqual(
    numbers.map(({ mobile_no }) => ({
      what: 'whatsapp',
      with: expect.objectContaining({ app: 'com.whatsapp', number: `91${mobile_no}` }),
    })),
  );
});

test('an invoice follows the settings, and can be printed and downloaded', async ({ page, service, signIn }) => {
  createInvoices(service);
  // The camera sees the QR code for payments.
  const code = await qr.toDataURL('upi://pay?pa=nandini@upi', { width: 300 });
  // Replaces the camera before the app loads. The function runs in the browser and can't see
  // variables of the test, so the picture is handed over as an argument.
  await page.addInitScript((picture) => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 400, height: 400 });
    navigator.mediaDevices.getUserMedia = async () => {
      const image = Object.assign(new Image(), { src: picture });
      await image.decode();
      // Draws again and again because a canvas stream gives new frames only when something is
      // drawn. The 300 pixel code at offset 50 leaves a margin of 50 on each side of the 400 pixel
      // canvas.
      setInterval(() => canvas.getContext('2d')?.drawImage(image, 50, 50), 50);
      return canvas.captureStream(20);
    };
  }, code);
  await signIn();
  await button(page, 'Settings').click();
  await button(page, 'Invoice').click();
  await page.getByRole('checkbox', { name: 'Show your mobile number in invoice.' }).click();
  // Typed in small letters on purpose: the database and the receipt must have it in capitals.
  await page.getByRole('textbox', { name: 'GST Number' }).fill('27abcde1234f1z5');
  await page.getByRole('textbox', { name: /Add delivery report/ }).fill('धन्यवाद!');
  await button(page, 'Update').click();
  await expect(page.getByText('Settings Updated')).toBeVisible();
  await button(page, 'Upload QR Code').click();
  await expect(button(page, 'Remove QR Code')).toBeVisible();
  expect(service.db.get('SELECT gstin, show_mobile_no, qr_code FROM invoice_setting WHERE id = 1')).toEqual({
    gstin: '27ABCDE1234F1Z5',
    show_mobile_no: 0,
    qr_code: 'upi://pay?pa=nandini@upi',
  });

  await back(page);
  await back(page);
  await openInvoices(page);
  await rows(page).first().click();
  await button(page, 'Share Invoice').click();
  await button(page, 'SMS').click();
  await page.getByRole('radio', { name: 'Detailed' }).click();
  await page.getByRole('radio', { name: 'Print' }).click();
  await button(page, 'Thermal (58MM)').click();
  await button(page, /Thermal printer/).click();
  await expect(page.getByText('Print is done.')).toBeVisible();
  const [printed] = await phoneLog(page, 'printed');
  const receipt = printed?.with as { text: string };
  expect(receipt.text).toContain('GSTIN 27ABCDE1234F1Z5');
  expect(receipt.text).toMatch(/Amount to Pay +Rs 500\.00\n/);
  // The mobile number was switched off in the settings above, so it must not be printed.
  expect(receipt.text).not.toContain('9000000001');

  await button(page, 'A4 Size').click();
  // Printing goes on after the tap returns, so the log is asked repeatedly until the entry is
  // there.
  await expect.poll(() => phoneLog(page, 'print')).toHaveLength(1);
  await page.getByRole('radio', { name: 'Download' }).click();
  await button(page, 'Excel').click();
  await expect
    .poll(async () => (await phoneLog(page, 'download')).map((one) => (one.with as { name: string }).name))
    .toEqual([expect.stringMatching(/^Invoice \d+ .+-on-.+\.pdf$/), expect.stringMatching(/^Invoice \d+ .+-on-.+\.xlsx$/)]);
});

test('settings that failed to load cannot be overwritten', async ({ page, service, signIn }) => {
  // A known value in the database shows later whether the form got the real settings or an empty
  // one.
  service.db.run("UPDATE invoice_setting SET gstin = '27ABCDE1234F1Z5' WHERE id = 1");
  await signIn();
  const call = '**/api/v1/invoice_settings';
  // Answers successfully but without any settings. The app must treat this as a failed load, not
  // as settings that are all empty.
  await page.route(call, (route) => route.fulfill({ contentType: 'application/json', body: '{}' }));
  await button(page, 'Settings').click();
  await closeMessage(page, 'No internet connection');
  await button(page, 'App Notification').click();
  await expect(button(page, 'Update')).toBeDisabled();
  await back(page);
  await button(page, 'Billing').click();
  await closeMessage(page, 'No internet connection');
  await expect(button(page, 'Update')).toHaveCount(0);

  await page.unroute(call);
  await button(page, 'Try again').click();
  await expect(button(page, 'Update')).toBeEnabled();
  await back(page);
  await button(page, 'Invoice').click();
  const gstNumber = page.getByRole('textbox', { name: 'GST Number' });
  await expect(gstNumber).toHaveValue('27ABCDE1234F1Z5');

  // If a change is not saved, the form keeps it for another try.
  await gstNumber.fill('29AAAAA0000A1Z5');
  // Only saving fails, while loading still works. After the route is removed, Update is tapped
  // without typing again, so the stored number proves that the form kept it.
  await page.route(call, (route) => (route.request().method() === 'PUT' ? route.abort() : route.continue()));
  await button(page, 'Update').click();
  await closeMessage(page, 'No internet connection');
  await page.unroute(call);
  await button(page, 'Update').click();
  await expect(page.getByText('Settings Updated')).toBeVisible();
  expect(service.db.get('SELECT gstin FROM invoice_setting WHERE id = 1')).toEqual({ gstin: '29AAAAA0000A1Z5' });

  // Saved values stay even if they fail to reload.
  await back(page);
  await button(page, 'Billing').click();
  const upi = page.getByRole('textbox', { name: 'UPI' });
  await upi.fill('nandini@bank');
  // The other way round: saving works, but loading fails. The route stays until the end, so when
  // Billing is opened again, the value can't come from a fresh load.
  await page.route(call, (route) => (route.request().method() === 'GET' ? route.abort() : route.continue()));
  await button(page, 'Update').click();
  await expect(page.getByText('Settings Updated')).toBeVisible();
  await closeMessage(page, 'No internet connection');
  await back(page);
  await button(page, 'Billing').click();
  await expect(upi).toHaveValue('nandini@bank');
});
