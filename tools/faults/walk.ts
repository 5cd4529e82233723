import { setTimeout as wait } from 'node:timers/promises';
import type { BrowserContext, Page, Request, Route } from '@playwright/test';
import { readsBetweenClicks } from '../../e2e/service.ts';
import type { Service } from '../../service/service.ts';
import { home, type Step } from './steps.ts';

declare global {
  interface Window {
    said?: string[];
  }
}

/** In place of the app's own time-outs, which nobody here can wait for. */
export const TIME_OUT = 2500;
/** Where nothing has failed, a step that can't be taken yet waits for a busy machine only. */
export const PATIENCE = 30_000;

/** Runs in the page before the app: the phone's memory, quick time-outs and countdowns, and a note of every message. */
function prepare({ memory, timeOut }: { memory: Record<string, string>; timeOut: number }) {
  if (window !== top) return;
  localStorage.clear();
  Object.assign(localStorage, memory);
  const { setTimeout, setInterval } = window;
  const quick = (run: TimerHandler, ms = 0, ...rest: unknown[]) => setTimeout(run, ms > 20_000 ? timeOut : ms, ...rest);
  const quickly = (run: TimerHandler, ms = 0, ...rest: unknown[]) => setInterval(run, ms === 1000 ? 5 : ms, ...rest);
  Object.assign(window, { setTimeout: quick, setInterval: quickly });
  // A notice is a box with one button and nothing to fill in.
  const notice = ':is([role=dialog], [role=alertdialog]):has(button):not(:has(input, textarea, button ~ button))';
  const said: string[] = [];
  window.said = said;
  new MutationObserver(() => {
    for (const { textContent } of document.querySelectorAll(`[role=alert], [role=status], ${notice}`))
      if (textContent && !said.includes(textContent)) said.push(textContent);
  }).observe(document, { subtree: true, childList: true, characterData: true });
}

const roles = ['button', 'tab', 'checkbox', 'radio', 'combobox', 'switch', 'link', 'menuitem'] as const;
const named = (page: Page, name: string | RegExp) =>
  roles
    .map((role) => page.getByRole(role, { name, exact: true }))
    .reduce((all, one) => all.or(one))
    .last();

/** A call by its method and path, without the ids in it. */
function callOf(request: Request) {
  const path = new URL(request.url()).pathname.replace(/^(\/files)\/.*/, '$1/:id').replace(/\/\d+(?=\/|$)/g, '/:id');
  return `${request.method()} ${path}`;
}

/** On a busy machine a page comes to its next call late, which then would count as one of the next step. */
const hasRested = (page: Page) =>
  page.evaluate(() => new Promise((done) => requestIdleCallback(done, { timeout: 1000 }))).catch(() => undefined);

interface Options {
  context: BrowserContext;
  memory: Record<string, string>;
  service: Service;
  /** Answers each call; `letGo` says that the walk need not wait for it. */
  answer: (route: Route, call: string, letGo: () => void) => unknown;
  /** Milliseconds without a call after which a step counts as done. */
  quiet?: number;
}

/** A page with the app, and `take`, which takes a step and waits for its calls. */
export async function newWalk({ context, memory, service, answer, quiet = 100 }: Options) {
  const page = await context.newPage();
  const crashes: string[] = [];
  const running = new Set<Request>();
  let last = 0;
  const end = (request: Request) => {
    running.delete(request);
    last = Date.now();
  };
  const isCall = (request: Request) => ['fetch', 'xhr'].includes(request.resourceType());
  page.on('pageerror', (error) => crashes.push(...firstLine(error)));
  page.on('request', (request) => {
    if (isCall(request) || request.resourceType() === 'script') running.add(request);
  });
  page.on('requestfinished', end);
  page.on('requestfailed', end);
  await readsBetweenClicks(page);
  await page.addInitScript(prepare, { memory, timeOut: TIME_OUT });
  await page.route('**', (route, request) => (isCall(request) ? answer(route, callOf(request), () => end(request)) : route.fallback()));

  async function take(step: Step) {
    if (typeof step === 'function') await step(page, service);
    else if (typeof step === 'string' || step instanceof RegExp) await named(page, step).click();
    else for (const [name, text] of Object.entries(step)) await page.getByRole('textbox', { name, exact: true }).last().fill(text);
    last = Date.now();
    do {
      await wait(40);
      await hasRested(page);
    } while (running.size > 0 || Date.now() - last < quiet);
  }
  return { page, crashes, take };
}

/** What went wrong, without the browser's long story. */
export const firstLine = ({ message }: Error) => message.split('\n').slice(0, 1);

export const messages = (page: Page) => page.evaluate(() => window.said ?? []);

export const soon = <Value>(page: Page, condition: (value: Value) => boolean, value: Value) =>
  page.waitForFunction(condition as never, value, { timeout: TIME_OUT + 1000 }).then(
    () => true,
    () => false,
  );

export const becomesIdle = (page: Page) =>
  soon(
    page,
    () =>
      [...document.querySelectorAll('[aria-busy=true], [role=progressbar]:not([aria-valuenow])')].every((one) => !one.checkVisibility()),
    undefined,
  );

/** What went wrong may still be told above the header or the next step, and leave by itself at this moment. */
async function closeMessage(page: Page) {
  const close = page.getByRole('alert').getByRole('button');
  if (await close.isVisible()) await close.click({ timeout: 1000 }).catch(() => undefined);
}

/** By the back button alone, or by Retry where a screen has crashed. */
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

export async function brokenPage(page: Page) {
  const text = await page.locator('body').innerText();
  if (text.trim().length < 10) return 'the page is blank';
  const crash = /Something went wrong!\s*(.*)/.exec(text);
  return crash && `the screen crashed: ${crash[1]}`;
}
