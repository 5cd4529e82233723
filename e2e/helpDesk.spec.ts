/*
 * Follows a customer's ticket from new to answered to closed, and checks that a refused answer is
 * not lost. Before each test, the ticket gets a very long message, then the user signs in and
 * opens the help desk. The tests share the database rows of the service and find tickets through
 * the tab that is open.
 */
import type { Page } from '@playwright/test';
import { back, button, expect, openFromMenu, test } from './service.ts';

const tickets = (page: Page) => page.getByRole('tabpanel').getByRole('button');

test.beforeEach(async ({ page, service, signIn }) => {
  // 24 characters repeated 80 times make 1920, far more than fits on the screen.
  service.db.update('support_ticket', 6, { message: 'It used to come at six. '.repeat(80) });
  await signIn();
  await openFromMenu(page, 'Customer App Help Desk');
});

test('a customer gets an answer, and the ticket is closed', async ({ page }) => {
  // The list must hold exactly these two tickets in this order. The number at the end is 0 for the
  // unanswered one and turns to 1 after the answer below.
  await expect(tickets(page)).toHaveText([/^Milk came late.*0/, /^Wrong amount.*1/]);
  await tickets(page).first().click();
  await button(page, 'Submit').click();
  await expect(page.getByText('Required')).toBeVisible();
  const message = page.getByLabel('Message');
  await message.fill('x'.repeat(260));
  // Text beyond 250 characters is cut off, so 10 of the 260 are dropped.
  await expect(message).toHaveValue('x'.repeat(250));
  await message.fill('Tomorrow at six, I promise.');
  await button(page, 'Submit').click();
  await expect(page.getByText('Tomorrow at six, I promise.')).toBeVisible();
  await expect(message).toHaveValue('');

  // An answered ticket is no longer new.
  await back(page);
  await expect(tickets(page)).toHaveText([/^Wrong amount/]);
  await page.getByRole('tab', { name: 'Open' }).click();
  const answered = tickets(page).filter({ hasText: 'Milk came late' });
  await expect(answered).toHaveText(/1.*Open/);

  await answered.click();
  const close = button(page, 'Close this Ticket');
  // Cancelling must leave the ticket open, so the same button can be pressed again.
  await close.click();
  await button(page, 'Cancel').click();
  await close.click();
  await button(page, 'OK').click();
  await expect(page.getByText('The ticket is closed')).toBeVisible();
  await page.getByRole('tab', { name: 'Closed' }).click();
  await answered.click();
  await expect(page.getByText('Tomorrow at six, I promise.')).toBeVisible();
  await expect(close).toHaveCount(0);

  // Going back leads to the same tab, which also stays when the phone is turned.
  await back(page);
  await expect(answered).toBeInViewport();
  await page.setViewportSize({ width: 915, height: 412 });
  await page.waitForTimeout(300);
  await expect(answered).toBeInViewport();
  await expect(page.getByRole('tab', { name: 'Closed' })).toHaveAttribute('aria-selected', 'true');
});

test('a refused message stays in the field', async ({ page, service }) => {
  await tickets(page).first().click();
  const path = '/api/v1/ridaruduze/support_tickets/6/support_ticket_comments';
  // The button below can be reached, however long the customer's message is.
  await button(page, 'Close this Ticket').click();
  await button(page, 'Cancel').click();
  // The status is 200, so the refusal shows only in the body. Its messages are joined with a
  // comma.
  service.fail(path, { status: 200, body: { error: true, messages: ['No links', 'please'] } });
  await page.getByLabel('Message').fill('See example.com');
  await button(page, 'Submit').click();
  await expect(page.getByText('No links, please')).toBeVisible();
  await expect(page.getByLabel('Message')).toHaveValue('See example.com');
});
