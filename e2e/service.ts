import { test as base, expect, type Locator, type Page, type Route } from '@playwright/test';
import { createService, listen, type Service } from '../service/service.ts';

interface Running extends Service {
  url: string;
}

interface Tools {
  /** Signs in on the login screen, by default as the owner with the newer account. */
  signIn: (mobileNo?: string) => Promise<void>;
}

/** Every worker has its own service and database. Each test starts with fresh demo data. */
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
    await allowQuickClicks(page);
    await use(page);
  },
  signIn: async ({ page }, use) => use((mobileNo = '9000000001') => signIn(page, mobileNo)),
});

/**
 * Tests click faster than any user, so the app would count two clicks as one. This makes each click count, as after scrolling. Only the
 * second click of a `dblclick` doesn't.
 */
export const allowQuickClicks = (page: Page) =>
  page.addInitScript(() => {
    const scrolled = ({ detail, target }: MouseEvent) => detail === 1 && target?.dispatchEvent(new Event('touchcancel', { bubbles: true }));
    window.addEventListener('mousedown', scrolled, { capture: true });
  });

/** Opens the app on a phone where the user has already chosen a language. */
export async function open(page: Page) {
  await allowQuickClicks(page);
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

/** Waits until the session and the dashboard are stored on the phone. Call it before a reload. */
export const waitForStorage = (page: Page) => page.waitForFunction(() => (localStorage.getItem('qmv27062024')?.length ?? 0) > 5000);

/** Opens a screen from the menu, since some of its entries are also tiles on the dashboard. */
export async function openFromMenu(page: Page, entry: string) {
  await page.getByRole('button', { name: 'Menu' }).last().click();
  await page.getByRole('navigation', { name: 'Menu' }).getByRole('button', { name: entry, exact: true }).click();
}

/** Presses the phone's back button, which only works once the wait dialog has closed. */
export async function back(page: Page) {
  await expect(page.locator('[role=dialog][aria-busy=true]')).toHaveCount(0);
  await page.keyboard.press('Escape');
}

/** Finds a button by its exact name. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

/** For `page.route(path, loseResponse)`: the service handles the request, but its response does not reach the app. */
export async function loseResponse(route: Route) {
  await route.fetch();
  await route.abort('connectionfailed');
}

type Point = { x: number; y: number };

/** Swipes from one point to another. The test needs `hasTouch`. */
export async function swipe(page: Page, from: Point, to: Point) {
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', from);
  for (const part of [0.2, 0.5, 1]) await touch('touchMove', { x: from.x + part * (to.x - from.x), y: from.y + part * (to.y - from.y) });
  await touch('touchEnd');
}

/** Waits for a message with this text and closes it, since it may cover buttons. */
export const closeMessage = (page: Page, message: string) =>
  page.getByRole('alert').filter({ hasText: message }).getByRole('button').click();

/** Returns entries of the phone's log, such as 'open' for a URL that the app has opened, or 'share' for a file that it has shared. */
export const phoneLog = (page: Page, ...kinds: string[]) =>
  page.evaluate((wanted) => window.phone.log.filter(({ what }) => wanted.includes(what)), kinds);

/** The data of the last entry of this kind in the phone's log. */
export const lastInPhoneLog = async (page: Page, kind: string) => (await phoneLog(page, kind)).at(-1)?.with;

/** Returns the content of the file that a step opens in a new tab. */
export async function fileOpenedBy(page: Page, step: () => Promise<unknown>) {
  const urls = async () => (await phoneLog(page, 'open')).map((entry) => `${entry.with}`).filter((url) => /^http/.test(url));
  const before = (await urls()).length;
  await step();
  await expect.poll(async () => (await urls()).length).toBe(before + 1);
  const file = await page.request.get((await urls())[before] ?? '');
  return (await file.body()).toString('latin1');
}

/** Answers the question whether to record an entry a second time. It comes if the first response was lost. */
export const answerDuplicate = (page: Page, answer: 'Yes' | 'No') =>
  page.getByRole('dialog', { name: 'Duplicate Entry!' }).getByRole('button', { name: answer }).click();

/** Confirms a dangerous step by typing the number that its dialog shows. */
export async function confirmWithNumber(dialog: Locator) {
  await dialog.getByRole('textbox').fill(/\d{3}/.exec(await dialog.innerText())?.[0] ?? '');
  await dialog.getByRole('button', { name: 'Yes' }).click();
}

export { expect };
