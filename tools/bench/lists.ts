// Compares lists of many customers with lists of few.
import type { Browser, Page } from '@playwright/test';
import { confirmWithNumber } from '../../e2e/service.ts';
import { createService } from '../../service/service.ts';
import { compare, printDrawn, slowPhone } from './compare.ts';

interface ListToMeasure {
  name: string;
  many: number;
  few: number;
  /** Goes to the screen with the button that opens the list. */
  approach: (page: Page) => Promise<void>;
  /** The name of that button. */
  open: RegExp;
  /** Part of the address from which the rows load. */
  path: string;
  /** Two props that only rows have. */
  rowProps: [string, string];
  /** Prepares a change of one row. Returns the function that makes it. */
  changeOne: (page: Page) => Promise<() => Promise<void>>;
}

const lists: ListToMeasure[] = [
  {
    name: 'Customers',
    many: 5000,
    few: 50,
    // The app loads the customers by itself when it starts.
    approach: async (page) => void (await page.waitForFunction(hasResponse, '/active_customers')),
    open: /^Customers/,
    path: '/active_customers',
    rowProps: ['customer', 'onOptions'],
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
    rowProps: ['row', 'onSelect'],
    changeOne: async (page) => async () => {
      await page
        .getByRole('button', { name: /^Deliver: / })
        .first()
        .click();
      await page.getByText('Delivered', { exact: true }).waitFor();
    },
  },
];

/** Runs in the page, as do the next two functions. */
const hasResponse = (path: string) => performance.getEntriesByType('resource').some(({ name }) => name.includes(path));

/** Returns the milliseconds from the end of the response until the first row shows. */
function untilFirstRow(path: string) {
  return new Promise<number>((done) => {
    const look = () => {
      const responses = performance.getEntriesByType('resource').filter(({ name }) => name.includes(path));
      const response = responses.at(-1) as PerformanceResourceTiming | undefined;
      if (response && document.querySelector('[aria-label$=": options"]')) done(performance.now() - response.responseEnd);
      else requestAnimationFrame(look);
    };
    look();
  });
}

/** Scrolls the list by a row in each of 60 frames, and returns the longest frame time. */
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

/** Returns the milliseconds from a typed letter until the list is filtered. The list of customers first waits half a second for more. */
async function typedLetter(page: Page) {
  await page.getByPlaceholder('Search...').focus();
  await page.evaluate(() => {
    const names = () => [...document.querySelectorAll('[aria-label$=": options"]')].map((one) => one.ariaLabel).join();
    const before = names();
    window.drawn = new Promise((done) => {
      const begin = ({ timeStamp }: Event) => {
        const look = () => (names() === before ? requestAnimationFrame(look) : done(performance.now() - timeStamp));
        look();
      };
      document.addEventListener('input', begin, { once: true, capture: true });
    });
  });
  await page.keyboard.press('k');
  return page.evaluate(() => window.drawn);
}

/** Opens a dairy with this many customers. */
async function openDairy(browser: Browser, { approach, open, path, rowProps, changeOne }: ListToMeasure, customers: number) {
  const { page, countDrawn, end } = await slowPhone(browser, createService({ customers }), rowProps);
  return {
    async measure() {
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
      return countDrawn(await changeOne(page));
    },
    end,
  };
}

export async function benchLists(browser: Browser) {
  for (const list of lists) {
    const few = await openDairy(browser, list, list.few);
    const many = await openDairy(browser, list, list.many);
    await compare(`${list.name}: ${list.many} customers against ${list.few}`, few, many, [
      ['firstRow', 'First row after the response', 1.5],
      ['frame', 'Longest frame of a scroll'],
      ['letter', 'List after a typed letter'],
    ]);
    printDrawn('Rows drawn for one change', await many.countDrawn());
    await few.end();
    await many.end();
  }
}
