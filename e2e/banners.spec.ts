/*
 * Plays through uploading, paying for, editing and deleting banners in the browser, and checks
 * both the screen and the stored row. Each test sets the page's clock before it signs in, because
 * the default period, and with it the price, follows from the current day. The list is polled for
 * its statuses, since it changes some time after a payment or a deletion. One account starts with
 * two banners, the other with none, so the new banner has the id 3 in both tests.
 */
import type { Page } from '@playwright/test';
import { button, closeMessage, expect, openFromMenu, test } from './service.ts';

/** Sorted, since a list that reuses its rows has them in any order. */
const statuses = (page: Page) => expect.poll(async () => (await page.getByText(/^(free|paid|pending|failed)$/).allTextContents()).sort());
/**
 * The picture is built in memory, so the upload needs no file on disk.
 */
const picture = {
  name: 'ghee.png',
  mimeType: 'image/png',
  buffer: Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAIAAAB7QOjdAAAADElEQVR4nGNgYGAAAAAEAAH2FzhVAAAAAElFTkSuQmCC', 'base64'),
};

/**
 * No month is turned here, so the date must be on show as soon as the picker opens.
 */
async function pickDate(page: Page, field: string, date: string) {
  await page.getByRole('combobox', { name: field }).click();
  await button(page, date).click();
}

test('the price of a banner depends on its days, and it is paid at once', async ({ page, service, signIn }) => {
  // From 14 January to 12 February are 30 days. Less the 12 free ones, 18 days at ₹ 10 plus 18 %
  // make 212.4.
  await page.clock.install({ time: new Date('2027-01-14T09:30:00+05:30') });
  await signIn();
  await openFromMenu(page, 'Banners');
  await statuses(page).toEqual(['failed', 'paid']);

  await button(page, 'Upload Banner').click();
  const form = page.getByRole('dialog', { name: 'Upload Banner' });
  await expect(form).toContainText('12 Feb, 2027');
  await expect(form).toContainText('Total Payable: ₹ 212.4');
  // 30 January to 12 February are 14 days, of which 2 are not free: 2 × 11.8 = 23.6.
  await pickDate(page, 'Start Date', '30 Jan, 2027');
  await expect(form).toContainText('Total Payable: ₹ 23.6');
  await form.getByLabel('Video link').fill('ghee');
  await button(page, 'Submit').click();
  await expect(form.getByText('Please enter valid video url.')).toBeVisible();
  await form.getByLabel('Video link').fill('https://example.com/ghee');
  // The wait has to begin before the click, or the event could pass unnoticed. It is awaited only
  // after the click that causes it.
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Upload Banner Picture').click();
  await (await chooser).setFiles(picture);
  await expect(form.getByText('Upload Banner Picture')).toHaveCount(0);

  // After a failed payment, the banner is in the list, but no free days are used up.
  await button(page, 'Submit').click();
  await expect(page.getByRole('dialog', { name: 'Online payment' })).toContainText('₹ 23.6');
  await button(page, 'Cancel payment').click();
  await closeMessage(page, 'failed: ');
  await statuses(page).toEqual(['failed', 'failed', 'paid']);
  // SQLite has no booleans, so the comparison comes back as 1.
  expect(service.db.get('SELECT start_date, end_date, payable, picture <> ? AS has_picture FROM cust_app_banner WHERE id = 3', '')).toEqual(
    {
      start_date: '2027-01-30',
      end_date: '2027-02-12',
      payable: 23.6,
      has_picture: 1,
    },
  );

  await button(page, 'Upload Banner').click();
  await expect(form).toContainText('Remaining free days are 12');
  await button(page, 'Submit').click();
  await button(page, 'Pay').click();
  await closeMessage(page, 'Banner is uploaded and scheduled to show on the customer app');
  await statuses(page).toEqual(['failed', 'failed', 'paid', 'paid']);
  // The paid banner has used up the free days. The default period is now charged in full: 30 ×
  // 11.8 = 354.
  await button(page, 'Upload Banner').click();
  await expect(form).toContainText('The Banner charges is only ₹ 10/day + GST');
  await expect(form).toContainText('Total Payable: ₹ 354');
});

test('free days cost nothing, and a banner can be changed and deleted', async ({ page, service, signIn }) => {
  await page.clock.install({ time: new Date('2027-01-14T09:30:00+05:30') });
  await signIn('9000000002');
  await openFromMenu(page, 'Banners');
  await expect(page.getByText('Banner not uploaded.')).toBeVisible();
  await button(page, 'Upload Banner').click();
  await pickDate(page, 'End Date', '10 Feb, 2027');
  // 31 January to 10 February are 11 days, which the free days cover. The banner is therefore
  // listed as free, and no payment is asked for.
  await pickDate(page, 'Start Date', '31 Jan, 2027');
  await expect(page.getByText('Total Payable: ₹ 0')).toBeVisible();
  await button(page, 'Submit').click();
  await closeMessage(page, 'Banner is uploaded and scheduled to show on the customer app');
  await statuses(page).toEqual(['free']);

  await button(page, /: Edit$/).click();
  // The period is fixed once the banner is uploaded, so the form for changes has its end date
  // locked and shows no price.
  const form = page.getByRole('dialog', { name: 'Edit Banner Picture' });
  await expect(form.getByRole('combobox', { name: 'End Date' })).toBeDisabled();
  await expect(form.getByText('Total Payable')).toHaveCount(0);
  await form.getByLabel('Description').fill('Ghee for the feast');
  await button(page, 'Update').click();
  await closeMessage(page, 'Banner image is updated.');
  expect(service.db.get('SELECT description FROM cust_app_banner WHERE id = 3')).toEqual({ description: 'Ghee for the feast' });

  const remove = async () => {
    await button(page, /: Delete$/).click();
    await button(page, 'Yes, Delete').click();
  };
  // A refusal can also come with status 200. The app has to look at the body, join the errors with
  // commas and leave the banner in the list.
  service.fail('/api/v2/cust_app_banners/3', { status: 200, body: { success: false, errors: ['It is on show', 'until Sunday'] } });
  await remove();
  await closeMessage(page, 'It is on show, until Sunday');
  await statuses(page).toHaveLength(1);
  // Without a reply to give, the call lifts the refusal, and the same steps now go through.
  service.fail('/api/v2/cust_app_banners/3');
  await remove();
  await expect(page.getByText('Record deleted')).toBeVisible();
  await expect(page.getByText('Banner not uploaded.')).toBeVisible();
});
