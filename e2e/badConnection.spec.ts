import type { Locator, Page } from '@playwright/test';
import { answerDuplicate, back, button, expect, test } from './service.ts';

// A day with a bad connection, played quickly: the database has exactly what the user entered, and the messages agree with it.

const card = (page: Page, name: string) => page.getByRole('group', { name });
const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name, exact: true });

/** One request in four gets no response, though half of these changes reach the service. The other requests may be slow. */
async function breakConnection(page: Page) {
  const connection = { isBad: true };
  let random = 1;
  let lost = 0;
  await page.route('**/api/**', async (route) => {
    random = (random * 1103515245 + 12345) % 2 ** 31;
    if (connection.isBad && random / 2 ** 31 < 0.25) {
      if (route.request().method() !== 'GET' && lost++ % 2 === 0) await route.fetch();
      return route.abort('connectionfailed');
    }
    if (connection.isBad) await new Promise((late) => setTimeout(late, random % 400));
    return route.continue();
  });
  return connection;
}

const question = (page: Page) => page.getByRole('dialog', { name: 'Duplicate Entry!' });
const messages = (page: Page) => page.getByRole('alert').or(page.getByRole('status'));

/** Closes messages until no more appear. */
async function closeMessages(page: Page) {
  const close = page.getByRole('alert').getByRole('button');
  await expect(async () => {
    if (await close.count()) await close.first().click({ timeout: 500 });
    await page.waitForTimeout(500);
    expect(await messages(page).count()).toBe(0);
  }).toPass();
}

/** Runs a step and returns the messages after it. If the app asks whether to record an entry a second time, answers no. */
async function messagesAfter(page: Page, step: () => Promise<unknown>) {
  await closeMessages(page);
  await step();
  await expect(messages(page).or(question(page)).first()).toBeVisible();
  if (await question(page).isVisible()) {
    await answerDuplicate(page, 'No');
    await expect(messages(page).first()).toBeVisible();
  }
  // More messages may follow at once.
  await page.waitForTimeout(600);
  return (await messages(page).allInnerTexts()).join('\n');
}

/** Repeats a press until the app reports success. */
async function pressUntilDone(page: Page, press: () => Promise<unknown>, done: RegExp) {
  for (let tries = 0; tries < 12; tries++) {
    const said = await messagesAfter(page, press);
    if (done.test(said)) return;
    expect(said, String(done)).toMatch(/No internet connection/);
  }
  throw new Error(`no such message: ${done}`);
}

/** Repeats a press until `there` is visible. It may fail to load, and a message may cover the button. */
async function pressUntilVisible(page: Page, press: Locator, there: Locator) {
  await expect(async () => {
    if (await there.isVisible()) return;
    // An error may cover the button at the bottom.
    await closeMessages(page);
    const again = button(page, 'Try again');
    await ((await again.isVisible()) ? again : press).click({ timeout: 2000 });
    await expect(there).toBeVisible({ timeout: 2000 });
    // If a form fails to load under the wait dialog, it closes again.
    await expect(page.locator('[role=dialog][aria-busy=true]')).toHaveCount(0);
    await page.waitForTimeout(200);
    expect(await there.isVisible()).toBe(true);
  }).toPass();
}

test('after a day with a bad connection, the database has exactly what the user entered', async ({ page, service, signIn }) => {
  test.setTimeout(120_000);
  const { db } = service;
  for (const table of [
    'schedule',
    'booking',
    'customer_leave',
    'bottle',
    'delivery',
    'delivery_charge',
    'payment',
    'expense',
    'milk_purchase',
  ])
    db.run(`DELETE FROM ${table}`);
  const people = db.all<{ id: number; name: string }>('SELECT id, name FROM customer WHERE dairy_id = 1 ORDER BY position LIMIT 4');
  for (const { id } of people)
    db.insert('schedule', { customer_id: id, product_id: 3, shift: 'evening', quantity: 2, start_date: '2025-01-01' });
  await signIn();
  await button(page, /^Sale \/ Delivery/).click();
  await page.getByRole('radio', { name: 'Evening' }).click();
  await button(page, 'CONTINUE').click();
  await expect(card(page, people[0]?.name ?? '')).toBeVisible();
  const connection = await breakConnection(page);

  for (const [i, { name }] of people.entries()) {
    const deliver = card(page, name).getByRole('button', { name: /^Deliver/ });
    // After an error, the card reloads by itself and shows whether the delivery was recorded.
    for (let tries = 0; tries < 12 && (await deliver.isVisible()); tries++) {
      await messagesAfter(page, () => deliver.click());
    }
    await closeMessages(page);
    await card(page, name).getByRole('button', { name: 'Receive Cash' }).click();
    await field(page, 'Amount').fill(String(100 + i));
    await pressUntilDone(page, () => button(page, 'Receive Payment').click(), new RegExp(`Received Rs. ${100 + i}`));
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
  expect(db.all('SELECT customer_id AS id, quantity FROM delivery ORDER BY customer_id')).toEqual(
    people.map(({ id }) => ({ id, quantity: 2 })),
  );
  expect(db.all('SELECT customer_id AS id, amount FROM payment ORDER BY amount')).toEqual(
    people.map(({ id }, i) => ({ id, amount: 100 + i })),
  );

  connection.isBad = false;
  // Even if the list failed to reload after a payment, its cards soon show the right due.
  for (const { id, name } of people) {
    const { due } = db.get<{ due: number }>('SELECT due FROM balance WHERE customer_id = ?', id) ?? { due: 0 };
    await expect(card(page, name)).toContainText(`₹ ${due}`);
  }

  // If the user closes the form and fills it in again, it is still the same expense.
  await back(page);
  await back(page);
  await button(page, 'Expense Manager').click();
  connection.isBad = true;
  for (const amount of [71, 72]) {
    const fillIn = async () => {
      await pressUntilVisible(page, button(page, 'Add Expenses'), field(page, 'Amount'));
      await field(page, 'Amount').fill(String(amount));
      await pressUntilVisible(page, page.getByRole('combobox', { name: 'Category' }), button(page, 'Ice'));
      await button(page, 'Ice').click();
    };
    await fillIn();
    const save = () => button(page, 'Save').click();
    if (!(await messagesAfter(page, save)).includes('Expense Created')) {
      await back(page);
      await expect(field(page, 'Amount')).toHaveCount(0);
      await fillIn();
      await pressUntilDone(page, save, /Expense Created/);
    }
  }
  expect(db.all('SELECT amount FROM expense ORDER BY amount')).toEqual([71, 72].map((amount) => ({ amount })));

  connection.isBad = false;
  await back(page);
  await button(page, /^Milk Collection/).click();
  await button(page, /^Buy Products/).click();
  await expect(page.getByText(/^Total: 11$/)).toBeVisible();
  await page.getByRole('radio', { name: 'Evening' }).click();
  connection.isBad = true;
  const queue = [
    ['3', '2'],
    ['2', '6.5', '10'],
    ['1', '4.2', '8.5', '12'],
  ];
  for (const figures of queue) {
    const buy = async () => {
      await field(page, 'Code Number').focus();
      for (const figure of figures) {
        await page.keyboard.type(figure);
        await page.keyboard.press('Enter');
      }
    };
    const bought = /Milk Collection Added|Next Seller Selected/;
    if (!bought.test(await messagesAfter(page, buy))) await pressUntilDone(page, () => button(page, 'Submit & Next').click(), bought);
  }
  await closeMessages(page);
  const purchases = db.all<{ id: number; quantity: number }>('SELECT seller_id AS id, quantity FROM milk_purchase ORDER BY id');
  expect(purchases.map(({ id, quantity }) => [id, quantity])).toEqual([
    [1, 12],
    [2, 10],
    [3, 2],
  ]);
});
