import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { createService, listen, type Service } from '../service/service.ts';

interface Running extends Service {
  url: string;
}

interface Tools {
  /** Signs in through the screen; without a number, as the owner with the newer screens. */
  signIn: (mobileNo?: string) => Promise<void>;
}

/** Every worker has a service, and so a database, of its own; each test begins with fresh demo dairies. */
export const test = base.extend<Tools & { fresh: undefined }, { service: Running }>({
  service: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the fixtures from this pattern
    async ({}, use) => {
      const service = createService();
      const { url, close } = await listen(service);
      await use({ ...service, url });
      close();
      service.close();
    },
    { scope: 'worker' },
  ],
  fresh: [
    async ({ service }, use) => {
      service.reset();
      await use(undefined);
    },
    { auto: true },
  ],
  baseURL: ({ service }, use) => use(service.url),
  page: async ({ page }, use) => {
    await readsBetweenClicks(page);
    await use(page);
  },
  signIn: async ({ page }, use) => use((mobileNo = '9000000001') => signIn(page, mobileNo)),
});

/**
 * Two clicks of a test follow each other faster than any finger and would count as one. As after a finger that has scrolled,
 * each is meant; only the second of a `dblclick` is not.
 */
export const readsBetweenClicks = (page: Page) =>
  page.addInitScript(() => {
    const scrolled = ({ detail, target }: MouseEvent) => detail === 1 && target?.dispatchEvent(new Event('touchcancel', { bubbles: true }));
    window.addEventListener('mousedown', scrolled, { capture: true });
  });

/** Opens the app on a phone where the language has been chosen before. */
export async function open(page: Page) {
  await readsBetweenClicks(page);
  await page.addInitScript(() => localStorage.setItem('@isFirstTimeLangModel', 'true'));
  await page.goto('/');
}

export async function signIn(page: Page, mobileNo: string) {
  await open(page);
  await page.getByRole('textbox', { name: 'Mobile Number' }).fill(mobileNo);
  await page.getByRole('textbox', { name: 'Password' }).fill('dairy-demo');
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page.getByText('Customize', { exact: true })).toBeVisible();
}

/** Before a restart: the phone writes down a moment later who is signed in, with all their tiles. */
export const keptOnPhone = (page: Page) => page.waitForFunction(() => (localStorage.getItem('qmv27062024')?.length ?? 0) > 5000);

/** Some of its entries are tiles of the dashboard too. */
export async function openFromMenu(page: Page, entry: string) {
  await page.getByRole('button', { name: 'Menu' }).last().click();
  await page.getByRole('navigation', { name: 'Menu' }).getByRole('button', { name: entry, exact: true }).click();
}

/** The phone's back button, which does nothing under the wait dialog. */
export async function back(page: Page) {
  await expect(page.locator('[role=dialog][aria-busy=true]')).toHaveCount(0);
  await page.keyboard.press('Escape');
}

type Point = { x: number; y: number };

/** A finger that goes from one point to another; the test needs `hasTouch`. */
export async function swipe(page: Page, from: Point, to: Point) {
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', from);
  for (const part of [0.2, 0.5, 1]) await touch('touchMove', { x: from.x + part * (to.x - from.x), y: from.y + part * (to.y - from.y) });
  await touch('touchEnd');
}

/** Reads the message at the foot and puts it away, since it lies over the buttons there. */
export const told = (page: Page, message: string) => page.getByRole('alert').filter({ hasText: message }).getByRole('button').click();

/** The file that a step opens in a tab of its own. */
export async function fileOpenedBy(page: Page, step: () => Promise<unknown>) {
  const addresses = () =>
    page.evaluate(() =>
      window.phone.log.flatMap((entry) => (entry.what === 'open' && /^http/.test(`${entry.with}`) ? `${entry.with}` : [])),
    );
  const before = (await addresses()).length;
  await step();
  await expect.poll(async () => (await addresses()).length).toBe(before + 1);
  const file = await page.request.get((await addresses())[before] ?? '');
  return (await file.body()).toString('latin1');
}

/** What got no answer had arrived, and is sent again: whether it is meant once more. */
export const recordOnceMore = (page: Page, answer: 'Yes' | 'No') =>
  page.getByRole('dialog', { name: 'Duplicate Entry!' }).getByRole('button', { name: answer }).click();

/** Types the number that a dangerous step shows, and confirms it. */
export async function confirmWithNumber(dialog: Locator) {
  await dialog.getByRole('textbox').fill(/\d{3}/.exec(await dialog.innerText())?.[0] ?? '');
  await dialog.getByRole('button', { name: 'Yes' }).click();
}

export { expect };
