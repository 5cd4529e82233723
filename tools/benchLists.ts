// Long lists with many customers against few, with the processor slowed four times.
import type { Browser, Page } from '@playwright/test';
import { confirmWithNumber, signIn } from '../e2e/service.ts';
import config from '../playwright.config.ts';
import { createService, listen } from '../service/service.ts';

const ROUNDS = 5;

interface ListToMeasure {
  name: string;
  many: number;
  few: number;
  /** Goes as far as the button that opens the list. */
  approach: (page: Page) => Promise<void>;
  /** That button. */
  open: RegExp;
  /** Part of the address that the rows come from. */
  path: string;
  /** What only a row is given. */
  props: [string, string];
  /** Goes as far as the press that changes one row, and gives that press. */
  changeOne: (page: Page) => Promise<() => Promise<void>>;
}

const lists: ListToMeasure[] = [
  {
    name: 'Customers',
    many: 5000,
    few: 50,
    // The app loads them once by itself.
    approach: async (page) => void (await page.waitForFunction(hasAnswer, '/active_customers')),
    open: /^Customers/,
    path: '/active_customers',
    props: ['customer', 'onOptions'],
    async changeOne(page) {
      await page
        .getByRole('button', { name: /: options$/ })
        .first()
        .click();
      await page.getByRole('button', { name: 'Invite customer' }).click();
      await page.getByRole('button', { name: 'Regenerate token' }).click();
      return async () => {
        await confirmWithNumber(page.getByRole('dialog', { name: 'Regenerate token' }));
        await page.getByText('New Token Generated').waitFor();
      };
    },
  },
  {
    name: 'Delivery list',
    many: 1000,
    few: 50,
    async approach(page) {
      await page.getByRole('button', { name: /^Sale \/ Delivery/ }).click();
      await page.getByRole('radio', { name: 'Evening' }).click();
    },
    open: /^Continue/i,
    path: '/product_deliveries',
    props: ['row', 'onSelect'],
    changeOne: async (page) => async () => {
      await page.getByRole('button', { name: 'Deliver', exact: true }).first().click();
      await page.getByText('Delivered', { exact: true }).waitFor();
    },
  },
];

declare global {
  interface Window {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: object;
    rowsDrawn: number;
    listChanged: Promise<number>;
  }
}

interface Fiber {
  memoizedProps?: Record<string, unknown>;
  flags: number;
  child: Fiber | null;
  sibling: Fiber | null;
  alternate: Fiber | null;
}

/** Runs in the page before the app: counts the rows that React draws, as its developer tools would. */
export function countRows([record, handler]: [string, string]) {
  const hasDrawn = 1;
  function visit(fiber: Fiber) {
    const { [record]: row, [handler]: press } = fiber.memoizedProps ?? {};
    if (row && press && fiber.flags & hasDrawn) window.rowsDrawn++;
    // The same children as before: nothing below has been touched.
    if (fiber.alternate && fiber.alternate.child === fiber.child) return;
    for (let child = fiber.child; child; child = child.sibling) visit(child);
  }
  window.rowsDrawn = 0;
  window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_: number, root: { current: Fiber }) => visit(root.current),
    onCommitFiberUnmount: () => undefined,
  };
}

/** Runs in the page too. */
const hasAnswer = (path: string) => performance.getEntriesByType('resource').some(({ name }) => name.includes(path));

/** Milliseconds from the last byte of the rows to the first of them on the screen. */
function untilFirstRow(path: string) {
  return new Promise<number>((done) => {
    const look = () => {
      const answers = performance.getEntriesByType('resource').filter(({ name }) => name.includes(path));
      const answer = answers.at(-1) as PerformanceResourceTiming | undefined;
      if (answer && document.querySelector('[aria-label$=": options"]')) done(performance.now() - answer.responseEnd);
      else requestAnimationFrame(look);
    };
    look();
  });
}

/** The longest of 60 frames, in each of which the list moves on by a row. */
function longestFrame() {
  return new Promise<number>((done) => {
    let list = document.querySelector('[aria-label$=": options"]')?.parentElement;
    while (list && getComputedStyle(list).overflowY !== 'auto') list = list.parentElement;
    let longest = 0;
    let last = performance.now();
    let frames = 0;
    const move = () => {
      const now = performance.now();
      if (frames > 0) longest = Math.max(longest, now - last);
      last = now;
      if (frames++ === 60 || !list) return done(longest);
      list.scrollTop += 90;
      requestAnimationFrame(move);
    };
    requestAnimationFrame(move);
  });
}

/** From a letter to the list that it leaves; the list of customers waits half a second for the next one. */
async function typedLetter(page: Page) {
  await page.getByPlaceholder('Search...').focus();
  await page.evaluate(() => {
    const names = () => [...document.querySelectorAll('[aria-label$=": options"]')].map((one) => one.ariaLabel).join();
    const before = names();
    window.listChanged = new Promise((done) => {
      const begin = ({ timeStamp }: Event) => {
        const look = () => (names() === before ? requestAnimationFrame(look) : done(performance.now() - timeStamp));
        look();
      };
      document.addEventListener('input', begin, { once: true, capture: true });
    });
  });
  await page.keyboard.press('k');
  return page.evaluate(() => window.listChanged);
}

type Times = { firstRow: number; frame: number; letter: number };

/** A browser and a service with so many customers. */
async function begin(browser: Browser, { approach, open, path, props, changeOne }: ListToMeasure, customers: number) {
  const service = createService({ customers });
  const { url, close } = await listen(service);
  const context = await browser.newContext({ ...config.use, baseURL: url });
  const page = await context.newPage();
  await page.addInitScript(countRows, props);
  await signIn(page, '9000000001');
  const tools = await context.newCDPSession(page);
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return {
    async measure(): Promise<Times> {
      await page.reload();
      await page.getByText('Customize', { exact: true }).waitFor();
      await page.waitForTimeout(1000);
      await approach(page);
      await page.evaluate(() => performance.clearResourceTimings());
      await page.getByRole('button', { name: open }).first().click();
      const firstRow = await page.evaluate(untilFirstRow, path);
      await page.waitForTimeout(500);
      const frame = await page.evaluate(longestFrame);
      await page.waitForTimeout(1000);
      return { firstRow, frame, letter: await typedLetter(page) };
    },
    async countDrawn() {
      await page.getByPlaceholder('Search...').fill('');
      await page.waitForTimeout(2000);
      const change = await changeOne(page);
      await page.evaluate(() => {
        window.rowsDrawn = 0;
      });
      await change();
      return page.evaluate(() => window.rowsDrawn);
    },
    async end() {
      await context.close();
      close();
      service.close();
    },
  };
}

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

export async function benchLists(browser: Browser) {
  for (const list of lists) {
    const few = await begin(browser, list, list.few);
    const many = await begin(browser, list, list.many);
    // In turns: what else the machine does meanwhile falls on both.
    const rounds: { few: Times; many: Times }[] = [];
    for (let round = 0; round < ROUNDS; round++) rounds.push({ few: await few.measure(), many: await many.measure() });
    const rows = [
      ['First row after the answer', 'firstRow', ' (wanted: 1.5)'],
      ['Longest frame of a scroll', 'frame', ''],
      ['List after a typed letter', 'letter', ''],
    ] as const;
    console.log(`\n${list.name}: ${list.many} customers against ${list.few}`);
    for (const [name, what, wanted] of rows) {
      const time = median(rounds.map((round) => round.many[what]));
      const ratio = median(rounds.map((round) => round.many[what] / round.few[what]));
      console.log(`${name.padEnd(28)}${time.toFixed(0).padStart(6)} ms  ${ratio.toFixed(2)} times${wanted}`);
    }
    console.log(`${'Rows drawn for one change'.padEnd(28)}${String(await many.countDrawn()).padStart(6)}     (wanted: 1)`);
    await few.end();
    await many.end();
  }
}
