import { back, expect, keptOnPhone, open, test } from './service.ts';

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

  // Else the screen below would ask again, and lead here once more.
  service.fail('/api/v1/push_notifications/unread_notification_count');
  await back(page);
  await expect(page.getByRole('heading', { name: 'Notifications' })).toBeVisible();
});

test('it is told on the way in and on the buying side too', async ({ page, signIn, service }) => {
  const title = page.getByRole('heading', { name: 'Under Maintenance' });
  service.fail('/api/v1/auth/sign_in', { status: 503 });
  await open(page);
  await page.getByRole('textbox', { name: 'Mobile Number' }).fill('9000000001');
  await page.getByRole('textbox', { name: 'Password' }).fill('dairy-demo');
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(title).toBeVisible();
  await back(page);
  await expect(page.getByRole('textbox', { name: 'Mobile Number' })).toHaveValue('9000000001');

  service.fail('/api/v1/auth/sign_in');
  await signIn();
  await page.getByRole('button', { name: /^Milk Collection/ }).click();
  service.fail('/api/v1/push_notifications/unread_notification_count', { status: 503 });
  await page.getByRole('button', { name: /^Notifications/ }).click();
  await expect(title).toBeVisible();
});

test('an app that is too old is told so once, however many calls learn it', async ({ page, signIn }) => {
  await signIn();
  await keptOnPhone(page);
  await page.route('**/api/**', (route) => route.fulfill({ status: 410, json: {} }));
  await page.reload();
  const notice = page.getByText('New Version');
  await expect(notice.first()).toBeVisible();
  await page.waitForLoadState('networkidle');
  await expect(notice).toHaveCount(1);
});
