/*
 * Checks how the app reacts when the service answers 503 or 410. A 503 leads to a maintenance
 * screen with ways to reach support, whether it comes at sign-in or later. A 410 brings a notice
 * about a new version, which must not pile up. The tests set the 503 for a single path through
 * service.fail, and the 410 for the whole API through page.route.
 */
import { back, expect, open, test, waitForStorage } from './service.ts';

test('the user can reach support during maintenance', async ({ page, signIn, service }) => {
  await signIn();
  service.fail('/api/v1/push_notifications/unread_notification_count', { status: 503 });
  await page.getByRole('button', { name: /^Notifications/ }).click();
  await expect(page.getByRole('heading', { name: 'Under Maintenance' })).toBeVisible();

  await page.evaluate(() => {
    // With no app installed, the button has to report that instead of failing silently.
    window.phone.installed = [];
  });
  await page.getByRole('button', { name: 'WhatsApp' }).click();
  await expect(page.getByRole('alert')).toContainText('Application not installed');
  await page.getByRole('button', { name: 'Help! Call Us' }).click();
  expect(await page.evaluate(() => window.phone.log.at(-1))).toEqual({ what: 'open', with: 'tel:+919000000000' });

  // Otherwise, the screen below would reload and lead here again.
  service.fail('/api/v1/push_notifications/unread_notification_count');
  await back(page);
  await expect(page.getByRole('heading', { name: 'Notifications' })).toBeVisible();
});

test('maintenance also shows at sign-in and on the buying side', async ({ page, signIn, service }) => {
  const title = page.getByRole('heading', { name: 'Under Maintenance' });
  service.fail('/api/v1/auth/sign_in', { status: 503 });
  await open(page);
  await page.getByRole('textbox', { name: 'Mobile Number' }).fill('9000000001');
  await page.getByRole('textbox', { name: 'Password' }).fill('dairy-demo');
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(title).toBeVisible();
  await back(page);
  // Leaving the maintenance screen leads back to the sign-in form, which still has the number.
  await expect(page.getByRole('textbox', { name: 'Mobile Number' })).toHaveValue('9000000001');

  service.fail('/api/v1/auth/sign_in');
  await signIn();
  await page.getByRole('button', { name: /^Milk Collection/ }).click();
  service.fail('/api/v1/push_notifications/unread_notification_count', { status: 503 });
  await page.getByRole('button', { name: /^Notifications/ }).click();
  await expect(title).toBeVisible();
});

test('an outdated app shows one notice, however many requests report it', async ({ page, signIn }) => {
  await signIn();
  // The reload starts the app from what it has stored, so the session must have been written by
  // then.
  await waitForStorage(page);
  // Set after the sign-in, which needs real answers. The reload then makes the app send its first
  // requests against the 410.
  await page.route('**/api/**', (route) => route.fulfill({ status: 410, json: {} }));
  await page.reload();
  const notice = page.getByText('New Version');
  await expect(notice.first()).toBeVisible();
  // A late response could still add a second notice, so the count is taken once the network is
  // quiet. Above, first() avoids an error if several are already there.
  await page.waitForLoadState('networkidle');
  await expect(notice).toHaveCount(1);
});
