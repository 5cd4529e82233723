import { back, expect, test } from './service.ts';

test('while the service is worked on, support can be reached', async ({ page, signIn, service }) => {
  await signIn();
  service.fail('/api/v1/push_notifications/unread_notification_count', { status: 503 });
  await page.getByRole('button', { name: /^Notifications/ }).click();
  await expect(page.getByRole('heading', { name: 'Under Maintenance' })).toBeVisible();

  await page.evaluate(() => {
    window.phone.installed = [];
  });
  await page.getByRole('button', { name: 'WhatsApp' }).click();
  await expect(page.getByRole('alert')).toContainText('Application not installed');
  await page.getByRole('button', { name: 'Help! Call Us' }).click();
  expect(await page.evaluate(() => window.phone.log.at(-1))).toEqual({ what: 'open', with: 'tel:+919000000000' });

  await back(page);
  await expect(page.getByRole('heading', { name: 'Notifications' })).toBeVisible();
});
