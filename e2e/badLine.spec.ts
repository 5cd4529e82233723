import type { Locator, Page } from '@playwright/test';
import { back, expect, recordOnceMore, test } from './service.ts';

// A day on a connection that breaks every few minutes, played at speed: the books hold what was meant, and nobody is told otherwise.

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const card = (page: Page, name: string) => page.getByRole('group', { name });
const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name, exact: true });

/** One call in four gets no answer: every other change has arrived all the same. The others are slow at times. */
async function badLine(page: Page) {
  const line = { isBad: true };
  let random = 1;
  let lost = 0;
  await page.route('**/api/**', async (route) => {
    random = (random * 1103515245 + 12345) % 2 ** 31;
    if (line.isBad && random / 2 ** 31 < 0.25) {
      if (route.request().method() !== 'GET' && lost++ % 2 === 0) await route.fetch();
      return route.abort('connectionfailed');
    }
    if (line.isBad) await new Promise((late) => setTimeout(late, random % 400));
    return route.continue();
  });
  return line;
}

const question = (page: Page) => page.getByRole('dialog', { name: 'Duplicate Entry!' });
const messages = (page: Page) => page.getByRole('alert').or(page.getByRole('status'));

/** Until nothing more is said. */
async function putAway(page: Page) {
  const close = page.getByRole('alert').getByRole('button');
  await expect(async () => {
    if (await close.count()) await close.first().click({ timeout: 500 });
    await page.waitForTimeout(500);
    expect(await messages(page).count()).toBe(0);
  }).toPass();
}

/** Does one step and reads what the app says to it. Who is asked whether the same is meant once more says no. */
async function saidTo(page: Page, step: () => Promise<unknown>) {
  await putAway(page);
  await step();
  await expect(messages(page).or(question(page)).first()).toBeVisible();
  if (await question(page).isVisible()) {
    await recordOnceMore(page, 'No');
    await expect(messages(page).first()).toBeVisible();
  }
  // What follows at once is read too.
  await page.waitForTimeout(600);
  return (await messages(page).allInnerTexts()).join('\n');
}

/** Presses until the app says that it is done. */
async function untilTold(page: Page, press: () => Promise<unknown>, done: RegExp) {
  for (let tries = 0; tries < 12; tries++) {
    const said = await saidTo(page, press);
    if (done.test(said)) return;
    expect(said, String(done)).toMatch(/No internet connection/);
  }
  throw new Error(`never told: ${done}`);
}

/** Presses until what it leads to is there: on a bad line it may have to be asked for again, and a message may lie over it. */
async function untilThere(page: Page, press: Locator, there: Locator) {
  await expect(async () => {
    if (await there.isVisible()) return;
    // What did not load is told over a button that cards leave at the foot.
    await putAway(page);
    const again = button(page, 'Try again');
    await ((await again.isVisible()) ? again : press).click({ timeout: 2000 });
    await expect(there).toBeVisible({ timeout: 2000 });
    // What did not load under the wait dialog closes again.
    await expect(page.locator('[role=dialog][aria-busy=true]')).toHaveCount(0);
    await page.waitForTimeout(200);
    expect(await there.isVisible()).toBe(true);
  }).toPass();
}

test('a day on a bad line leaves in the books what was meant', async ({ page, service, signIn }) => {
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
  const line = await badLine(page);

  for (const [i, { name }] of people.entries()) {
    const deliver = card(page, name).getByRole('button', { name: /^Deliver/ });
    // Whoever was told of a gap looks at the card, which loads anew by itself.
    for (let tries = 0; tries < 12 && (await deliver.isVisible()); tries++) {
      await saidTo(page, () => deliver.click());
    }
    await putAway(page);
    await card(page, name).getByRole('button', { name: 'Receive Cash' }).click();
    await field(page, 'Amount').fill(String(100 + i));
    await untilTold(page, () => button(page, 'Receive Payment').click(), new RegExp(`Received Rs. ${100 + i}`));
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
  expect(db.all('SELECT customer_id AS id, quantity FROM delivery ORDER BY customer_id')).toEqual(
    people.map(({ id }) => ({ id, quantity: 2 })),
  );
  expect(db.all('SELECT customer_id AS id, amount FROM payment ORDER BY amount')).toEqual(
    people.map(({ id }, i) => ({ id, amount: 100 + i })),
  );

  line.isBad = false;
  // Also where the list could not load again behind a payment, its cards soon say what is owed.
  for (const { id, name } of people) {
    const { due } = db.get<{ due: number }>('SELECT due FROM balance WHERE customer_id = ?', id) ?? { due: 0 };
    await expect(card(page, name)).toContainText(`₹ ${due}`);
  }

  // Who gives up the form fills it in anew: it is still the same expense.
  await back(page);
  await back(page);
  await button(page, 'Expense Manager').click();
  line.isBad = true;
  for (const amount of [71, 72]) {
    const fillIn = async () => {
      await untilThere(page, button(page, 'Add Expenses'), field(page, 'Amount'));
      await field(page, 'Amount').fill(String(amount));
      await untilThere(page, page.getByRole('combobox', { name: 'Category' }), button(page, 'Ice'));
      await button(page, 'Ice').click();
    };
    await fillIn();
    const save = () => button(page, 'Save').click();
    if (!(await saidTo(page, save)).includes('Expense Created')) {
      await back(page);
      await expect(field(page, 'Amount')).toHaveCount(0);
      await fillIn();
      await untilTold(page, save, /Expense Created/);
    }
  }
  expect(db.all('SELECT amount FROM expense ORDER BY amount')).toEqual([71, 72].map((amount) => ({ amount })));

  line.isBad = false;
  await back(page);
  await button(page, /^Milk Collection/).click();
  await button(page, /^Buy Products/).click();
  await expect(page.getByText(/^Total: 11$/)).toBeVisible();
  await page.getByRole('radio', { name: 'Evening' }).click();
  line.isBad = true;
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
    if (!bought.test(await saidTo(page, buy))) await untilTold(page, () => button(page, 'Submit & Next').click(), bought);
  }
  await putAway(page);
  const cans = db.all<{ id: number; quantity: number }>('SELECT seller_id AS id, quantity FROM milk_purchase ORDER BY id');
  expect(cans.map(({ id, quantity }) => [id, quantity])).toEqual([
    [1, 12],
    [2, 10],
    [3, 2],
  ]);
});
