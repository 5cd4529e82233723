import { setTimeout as wait } from 'node:timers/promises';
import type { BrowserContext, Page, Request, Route } from '@playwright/test';
import { allowQuickClicks } from '../../e2e/service.ts';
import type { Service } from '../../service/service.ts';
import { home, type Step } from './steps.ts';

declare global {
  interface Window {
    /** All messages that the app has shown. */
    messages?: string[];
  }
}

/** Replaces the app's own timeouts, which would take too long here. */
export const APP_TIMEOUT = 2500;
/** While nothing has failed, a step may take this long, since the machine may be busy. */
export const STEP_TIMEOUT = 30_000;

/** Runs in the page before the app. Fills the phone's storage, shortens timeouts and countdowns, and records every message. */
function prepare({ storage, timeout }: { storage: Record<string, string>; timeout: number }) {
  if (window !== top) return;
  localStorage.clear();
  Object.assign(localStorage, storage);
  const { setTimeout, setInterval } = window;
  const shortTimeout = (run: TimerHandler, ms = 0, ...rest: unknown[]) => setTimeout(run, ms > 20_000 ? timeout : ms, ...rest);
  function fastCountdown(run: () => void, ms = 0) {
    if (ms !== 1000) return setInterval(run, ms);
    const { now } = performance;
    let seconds = 0;
    return setInterval(() => {
      seconds++;
      // Some countdowns read the clock.
      performance.now = () => now.call(performance) + 1000 * seconds;
      run();
      performance.now = now;
    }, 5);
  }
  Object.assign(window, { setTimeout: shortTimeout, setInterval: fastCountdown });
  // A notice is a box with one button and nothing to fill in.
  const notice = ':is([role=dialog], [role=alertdialog]):has(button):not(:has(input, textarea, button ~ button))';
  const messages: string[] = [];
  window.messages = messages;
  new MutationObserver(() => {
    for (const { textContent } of document.querySelectorAll(`[role=alert], [role=status], ${notice}`))
      if (textContent && !messages.includes(textContent)) messages.push(textContent);
  }).observe(document, { subtree: true, childList: true, characterData: true });
}

const roles = ['button', 'tab', 'checkbox', 'radio', 'combobox', 'switch', 'link', 'menuitem'] as const;
/** Finds the last control with this name, whatever it is. */
const control = (page: Page, name: string | RegExp) =>
  roles
    .map((role) => page.getByRole(role, { name, exact: true }))
    .reduce((all, one) => all.or(one))
    .last();

/** The method and path of a request, without ids. */
function endpointOf(request: Request) {
  const path = new URL(request.url()).pathname.replace(/^(\/files)\/.*/, '$1/:id').replace(/\/\d+(?=\/|$)/g, '/:id');
  return `${request.method()} ${path}`;
}

/** Waits until the browser is idle. On a busy machine, a request may come late, and would count as part of the next step. */
const waitForIdleBrowser = (page: Page) =>
  page.evaluate(() => new Promise((done) => requestIdleCallback(done, { timeout: 1000 }))).catch(() => undefined);

interface Options {
  context: BrowserContext;
  storage: Record<string, string>;
  service: Service;
  /** Responds to each request. After `stopWaiting`, steps no longer wait for the response. */
  respond: (route: Route, endpoint: string, stopWaiting: () => void) => unknown;
  /** A step is done after this many milliseconds without a request. */
  idleTime?: number;
}

/** Opens a page for a run through a journey. `take` takes a step and waits for its requests. */
export async function startRun({ context, storage, service, respond, idleTime = 100 }: Options) {
  const page = await context.newPage();
  const crashes: string[] = [];
  const running = new Set<Request>();
  let last = 0;
  const end = (request: Request) => {
    running.delete(request);
    last = Date.now();
  };
  const isOfApp = (request: Request) => ['fetch', 'xhr'].includes(request.resourceType());
  page.on('pageerror', (error) => crashes.push(...firstLine(error)));
  page.on('request', (request) => {
    if (isOfApp(request) || request.resourceType() === 'script') running.add(request);
  });
  page.on('requestfinished', end);
  page.on('requestfailed', end);
  await allowQuickClicks(page);
  await page.addInitScript(prepare, { storage, timeout: APP_TIMEOUT });
  await page.route('**', (route, request) =>
    isOfApp(request) ? respond(route, endpointOf(request), () => end(request)) : route.fallback(),
  );

  async function take(step: Step) {
    if (typeof step === 'function') await step(page, service);
    else if (typeof step === 'string' || step instanceof RegExp) await control(page, step).click();
    else for (const [name, text] of Object.entries(step)) await page.getByRole('textbox', { name, exact: true }).last().fill(text);
    last = Date.now();
    do {
      await wait(40);
      await waitForIdleBrowser(page);
    } while (running.size > 0 || Date.now() - last < idleTime);
  }
  return { page, crashes, take };
}

/** The first line of an error message, without the browser's details. */
export const firstLine = ({ message }: Error) => message.split('\n').slice(0, 1);

export const messages = (page: Page) => page.evaluate(() => window.messages ?? []);

/** Waits for a condition in the page. Returns false if it doesn't become true in time. */
export const becomesTrue = <Value>(page: Page, condition: (value: Value) => boolean, value: Value) =>
  page.waitForFunction(condition as never, value, { timeout: APP_TIMEOUT + 1000 }).then(
    () => true,
    () => false,
  );

export const becomesIdle = (page: Page) =>
  becomesTrue(
    page,
    () =>
      [...document.querySelectorAll('[aria-busy=true], [role=progressbar]:not([aria-valuenow])')].every((one) => !one.checkVisibility()),
    undefined,
  );

/** Closes an error message, since it may cover the next button. It may also close by itself at the same moment. */
async function closeMessage(page: Page) {
  const close = page.getByRole('alert').getByRole('button');
  if (await close.isVisible()) await close.click({ timeout: 1000 }).catch(() => undefined);
}

/** Returns to the first screen with the back button alone, or with "Retry" if a screen has crashed. */
export async function goHome(page: Page) {
  const isThere = () =>
    home(page)
      // Pressed again too early, the back button would ask whether to leave the app.
      .click({ trial: true, timeout: 1200 })
      .then(
        () => true,
        () => false,
      );
  for (let i = 0; i < 7; i++) {
    await closeMessage(page);
    if (await isThere()) return true;
    const retry = page.getByRole('button', { name: 'Retry', exact: true });
    await ((await retry.isVisible()) ? retry.click() : page.keyboard.press('Escape'));
  }
  return false;
}

/** Returns what is wrong with a page that is blank or shows a crash. */
export async function brokenPage(page: Page) {
  const text = await page.locator('body').innerText();
  if (text.trim().length < 10) return 'the page is blank';
  const crash = /Something went wrong!\s*(.*)/.exec(text);
  return crash && `the screen crashed: ${crash[1]}`;
}
