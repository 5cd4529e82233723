/*
 * Checks the counts, lists and push messages around the bell on the dashboard. Reading a tab
 * lowers its own count and the bell's, while deleting its notifications takes a long press and a
 * confirmation. Push messages come from a simulated phone in the page: tests emit its events, read
 * its log and set it up through window.phoneSetup before the app starts. Unread marks are checked
 * on the page or, where the page has already been left, in the database.
 */
import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { dayOf } from '../service/time.ts';
import { back, expect, open, test, waitForStorage } from './service.ts';

/**
 * The digit makes this match a button that already shows a count, so a click on it also waits for
 * that.
 */
const bell = (page: Page) => page.getByRole('button', { name: /^Notifications \d/ });
/**
 * Matches the beginning only, since a count may follow the name and changes during a test.
 */
const tab = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
const message = { id: 'm1', title: 'Ghee offer', body: 'Ten jars for the price of nine' };

test('reading a tab resets its count, and lowers that of the bell', async ({ page, signIn }) => {
  await signIn();
  await expect(bell(page)).toHaveText('8');
  await bell(page).click();
  await tab(page, 'App').click();
  await expect(page.getByText('New rules for SMS')).toBeVisible();

  // The service sends 20 notifications at a time: the oldest comes with the second page.
  await page.getByText('New rules for SMS').hover();
  const oldest = page.getByText(dayjs(dayOf(new Date())).subtract(56, 'day').format('DD MMM, YYYY'));
  // A single scroll isn't enough, because the end of the list moves when the next page arrives. So
  // it scrolls again until the oldest date is in view, with a short wait of 200 ms per attempt.
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(oldest).toBeInViewport({ timeout: 200 });
  }).toPass();

  await back(page);
  await expect(tab(page, 'App')).toContainText('0');
  await expect(tab(page, 'Orders')).toContainText('1');
  await back(page);
  // Only the one tab was read, so the bell falls from 8 to 7, and the unread notification under
  // "Orders" still counts.
  await expect(bell(page)).toHaveText('7');
});

test('notifications stay unread if the user goes back before they have loaded', async ({ page, signIn, service }) => {
  await signIn();
  await bell(page).click();
  // Holds the list back, so that the user can leave the tab before it has loaded.
  service.fail('/api/v1/push_notifications', { held: true });
  const request = page.waitForRequest(/push_notifications\?/);
  await tab(page, 'App').click();
  // Going back before the request was sent would test nothing, so this waits until it is under
  // way.
  await request;
  await back(page);
  // Registered before the hold is lifted, since the response may come at once.
  const late = page.waitForResponse(/push_notifications\?/);
  service.fail('/api/v1/push_notifications');
  await late;
  // A late response could still lead the app to mark the tab as read. The pause gives that time to
  // reach the database before it is checked.
  await page.waitForTimeout(500);
  expect(service.db.all("SELECT id FROM notification WHERE user_id = 1 AND tab = 'a' AND NOT read")).not.toEqual([]);
});

test('a notification leads to the screen that it is about', async ({ page, signIn }) => {
  await signIn();
  await bell(page).click();
  await tab(page, 'Leave').click();
  await page.getByRole('button', { name: 'Manage Leave(s)' }).click();
  await expect(page.getByRole('heading', { name: 'Customer Leaves' })).toBeVisible();
  // The back button only works once the leaves have loaded.
  await expect(page.getByRole('button', { name: /: Delete$/ }).first()).toBeVisible();
  await back(page);
  await back(page);
  await tab(page, 'Subscriptions').click();
  await expect(page.getByText('New subscription request')).toBeVisible();
  await back(page);
  await tab(page, 'Estore').click();
  await page.getByRole('button', { name: 'Goto Estore' }).click();
  await expect(page.getByRole('heading', { name: 'E-Store Dashboard' })).toBeVisible();
});

for (const [generation, owner] of Object.entries({ newer: '9000000001', older: '9000000002' }))
  test(`the notification of an uploaded receipt leads to it even days later, in the ${generation} account`, async ({ page, signIn }) => {
    await signIn(owner);
    await bell(page).click();
    await tab(page, 'Payment Receipt').click();
    await page.getByRole('button', { name: 'Receipt Details' }).click();
    // In this account a note comes first, which has to be closed before the receipt can be seen.
    if (generation === 'older') await page.getByRole('button', { name: 'Ok' }).click();
    await expect(page.getByText('Amount: ₹ 1200', { exact: true })).toBeVisible();
  });

test('a long press deletes the notifications of a tab after a confirmation', async ({ page, signIn, service }) => {
  await signIn('9000000011');
  await bell(page).click();
  await expect(tab(page, 'Payment Receipt')).toContainText('1');
  await expect(tab(page, 'Delivery Person')).toBeHidden();

  // Keeps the button pressed for 600 ms, which the app takes as a long press. A plain click, as at
  // the end of this test, opens the tab instead.
  await tab(page, 'Orders').click({ delay: 600 });
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(tab(page, 'Orders')).toContainText('1');

  // The last part of the path stands for the tab. The deletion fails, so the count must stay at 1
  // and the error must show.
  service.fail('/api/v1/push_notifications/o', { status: 500 });
  await tab(page, 'Orders').click({ delay: 600 });
  await page.getByRole('button', { name: 'Yes, Delete' }).click();
  await expect(page.getByRole('alert')).toContainText('500');
  await expect(tab(page, 'Orders')).toContainText('1');

  service.fail('/api/v1/push_notifications/o');
  await tab(page, 'Orders').click({ delay: 600 });
  await page.getByRole('button', { name: 'Yes, Delete' }).click();
  await expect(page.getByText('Record deleted')).toBeVisible();
  await expect(tab(page, 'Orders')).toContainText('0');
  await tab(page, 'Orders').click();
  await expect(page.getByText('No Notifications Yet!')).toBeVisible();
});

test('a push message raises the count, and a tapped one is shown in full', async ({ page, signIn }) => {
  await signIn();
  await expect(bell(page)).toHaveText('8');
  // The message is passed as an argument because the function runs in the browser, where the
  // variables of the test don't exist.
  await page.evaluate((pushed) => window.phone.emit('push', pushed), message);
  await expect(bell(page)).toHaveText('9');
  // The phone has to show a notification too, since the count alone is easily missed.
  expect(await page.evaluate(() => window.phone.log.some(({ what }) => what === 'notification'))).toBe(true);

  // A message that the app itself has shown opens without its own title.
  for (const { id, title } of [
    { id: 'm1', title: 'Message' },
    { id: 'm2', title: 'Ghee offer' },
  ]) {
    // The first id is that of the message pushed above, the second is new to the app. That decides
    // between the general title and the message's own.
    await page.evaluate((pushed) => window.phone.emit('opened', pushed), { ...message, id });
    await expect(page.getByRole('dialog')).toContainText(title);
  }
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(tab(page, 'App')).toBeVisible();
});

test('a push message that starts the app shows at once', async ({ page, signIn }) => {
  await signIn();
  await waitForStorage(page);
  // Runs before the page's own scripts on the next load, so the message is already there when the
  // app starts.
  await page.addInitScript((openedWith) => {
    window.phoneSetup = { openedWith };
  }, message);
  await page.goto('/');
  await expect(page.getByRole('dialog')).toContainText(message.body);
});

test('the app asks again if notifications are denied, and leads to the settings if they are blocked', async ({ page }) => {
  await page.addInitScript(() => {
    window.phoneSetup = { permissions: { notifications: 'denied' } };
  });
  await open(page);
  await expect(page.getByRole('dialog', { name: 'Enable Notifications!' })).toBeVisible();
  await page.evaluate(() => {
    // Changed after the first question, so that "Allow" meets a refusal that the app can't undo by
    // asking. It then has to offer the settings.
    window.phone.permissions.notifications = 'blocked';
  });
  await page.getByRole('button', { name: 'Allow' }).click();
  await page.getByRole('button', { name: 'Setting' }).click();
  expect(await page.evaluate(() => window.phone.log.at(-1)?.what)).toBe('settings');
});
