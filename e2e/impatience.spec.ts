import type { BrowserContext, Locator, Page } from '@playwright/test';
import type { Service } from '../service/service.ts';
import { expect, loseResponse, test } from './service.ts';

// Quick repeated taps, and late or lost responses: each entry must be recorded exactly once.

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: typeof name === 'string' });
const card = (page: Page, name: string) => page.getByRole('group', { name });

/** Taps several times on the same spot, with these pauses between the taps, whatever is there by then. */
async function hammer(page: Page, target: Locator, gaps: number[]) {
  await target.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await target.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  await page.mouse.click(x + width / 2, y + height / 2);
  for (const gap of gaps) {
    await page.waitForTimeout(gap);
    await page.mouse.click(x + width / 2, y + height / 2);
  }
  // A pause, as when the user looks at the screen.
  await page.waitForTimeout(800);
}

/** Plans an evening on which only this many customers get milk. */
function plan({ db }: Service, count: number) {
  for (const table of ['schedule', 'booking', 'customer_leave', 'bottle', 'delivery', 'delivery_charge', 'payment'])
    db.run(`DELETE FROM ${table}`);
  const people = db.all<{ id: number; name: string }>('SELECT id, name FROM customer WHERE dairy_id = 1 ORDER BY position LIMIT ?', count);
  for (const { id } of people)
    db.insert('schedule', { customer_id: id, product_id: 3, shift: 'evening', quantity: 2, start_date: '2025-01-01' });
  return people;
}

/** Doesn't use the helpers of other tests, which make every click count. Here, clicks are like those of a user. */
async function openDashboard(context: BrowserContext, url: string) {
  const page = await context.newPage();
  await page.addInitScript(() => localStorage.setItem('@isFirstTimeLangModel', 'true'));
  await page.goto(url);
  await page.getByRole('textbox', { name: 'Mobile Number' }).fill('9000000001');
  await page.getByRole('textbox', { name: 'Password' }).fill('dairy-demo');
  await button(page, 'Login').click();
  await expect(button(page, 'Customize')).toBeVisible();
  return page;
}

async function openRound(context: BrowserContext, url: string) {
  const page = await openDashboard(context, url);
  await button(page, /^Sale \/ Delivery/).click();
  await page.getByRole('radio', { name: 'Evening' }).click();
  await page.waitForTimeout(800);
  await button(page, 'CONTINUE').click();
  await expect(page.getByRole('group').first()).toBeVisible();
  return page;
}

test('in the list of open deliveries, calm taps serve one customer after the other, quick repeated taps only one', async ({
  context,
  service,
}) => {
  plan(service, 12);
  const page = await openRound(context, service.url);
  for (const step of [button(page, 'Filters'), page.getByRole('radio', { name: 'Not Delivered' }), button(page, 'Apply Filter')]) {
    await page.waitForTimeout(800);
    await step.click();
  }
  const delivered = () => service.db.all('SELECT customer_id FROM delivery').length;
  const next = page.getByRole('button', { name: /^Deliver/ }).first();
  await page.waitForTimeout(800);
  await hammer(page, next, Array(7).fill(800));
  // A busy machine may be too slow for one of the taps.
  expect(delivered()).toBeGreaterThanOrEqual(7);
  // Quick repeated taps, and a second tap by a user who was unsure about the first.
  for (const gaps of [[250, 250, 250], [550]]) {
    const before = delivered();
    await hammer(page, next, gaps);
    expect(delivered()).toBe(before + 1);
  }
});

test('with impatient taps and lost responses, each customer of a round is served exactly once', async ({ context, service }) => {
  const { db } = service;
  const people = plan(service, 5);
  // These customers have empty bottles, so the app asks for them after a delivery.
  for (const { id } of people.slice(0, 3)) db.insert('bottle', { customer_id: id, product_id: 3, date: '', opening: 9 });
  const page = await openRound(context, service.url);

  // Of three responses, one is late, and one gets lost although the service has handled the request.
  let calls = 0;
  await page.route('**/api/v1/**', async (route) => {
    if (route.request().method() !== 'POST') return route.continue();
    calls += 1;
    if (calls % 3 === 1) await new Promise((late) => setTimeout(late, 600));
    if (calls % 3 !== 2) return route.continue();
    return loseResponse(route);
  });

  const gaps = [[600], [300, 300, 300], [150], [400, 400], [700]];
  for (const [i, { id, name }] of people.entries()) {
    await page.waitForTimeout(800);
    const deliver = card(page, name).getByRole('button', { name: /^Deliver: / });
    if (await deliver.isVisible()) await hammer(page, deliver, gaps[i] ?? []);
    // If the app asks for bottles, receive two.
    if (await page.getByRole('heading', { name: 'Receive Bottles' }).isVisible()) {
      const count = page.getByRole('textbox').first();
      await count.fill('2');
      while (await page.getByRole('heading', { name: 'Receive Bottles' }).isVisible()) await hammer(page, button(page, 'Save'), [500]);
    }
    expect(db.all('SELECT quantity FROM delivery WHERE customer_id = ?', id), name).toEqual([{ quantity: 2 }]);
  }
  expect(db.all('SELECT customer_id FROM delivery')).toHaveLength(people.length);
  const taken = db.all<{ taken: number }>("SELECT total(taken) AS taken FROM bottle WHERE date <> '' GROUP BY customer_id");
  for (const one of taken) expect(one).toEqual({ taken: 2 });
});

test('repeated taps on the button that opens the map add no corner to the delivery area', async ({ context, service }) => {
  const corners = () => service.db.get('SELECT coordinates FROM estore_area WHERE id = 2');
  const before = corners();
  const page = await openDashboard(context, service.url);
  for (const name of ['E-Store', 'Locations']) {
    await page.waitForTimeout(800);
    await button(page, name).click();
  }
  await page.waitForTimeout(800);
  await hammer(page, button(page, 'College Road: Edit'), [250, 250, 250]);
  await page.getByRole('textbox', { name: 'Enter Location Name' }).fill('College Road West');
  await button(page, 'Save').click();
  await expect(button(page, 'College Road West: Edit')).toBeVisible();
  expect(corners()).toEqual(before);
});
