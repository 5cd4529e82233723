// The list of customers with 5,000 of them against 50, with the processor slowed four times.
import type { Browser, Page } from '@playwright/test';
import { confirmWithNumber, signIn } from '../e2e/service.ts';
import config from '../playwright.config.ts';
import { createService, listen } from '../service/service.ts';

const FEW = 50;
const MANY = 5000;
const ROUNDS = 5;

declare global {
  interface Window {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: object;
    rowsDrawn: number;
    /**
     * Filled by `typedLetter` before the key press and awaited after it, in separate calls into
     * the page.
     */
    listChanged: Promise<number>;
  }
}

/**
 * The few fields of React's internal tree nodes that `countRows` reads. `alternate` is the node's
 * counterpart from the previous render, or null if it has just been mounted.
 */
interface Fiber {
  memoizedProps?: { customer?: object; onOptions?: unknown };
  flags: number;
  child: Fiber | null;
  sibling: Fiber | null;
  alternate: Fiber | null;
}

/** Runs in the page before the app: counts the rows that React draws, as its developer tools would. */
function countRows() {
  // The bit that React sets in `flags` when a component has rendered. Other bits may be set as
  // well, hence the test with `&`: flags of 5 count, flags of 4 don't.
  const hasDrawn = 1;
  function visit(fiber: Fiber) {
    const { customer, onOptions } = fiber.memoizedProps ?? {};
    // Requires both props, since other components may have one of them. Counting comes before the
    // check of the children, so a row that rendered but kept its children still counts.
    if (customer && onOptions && fiber.flags & hasDrawn) window.rowsDrawn++;
    // The same children as before: nothing below has been touched.
    if (fiber.alternate && fiber.alternate.child === fiber.child) return;
    for (let child = fiber.child; child; child = child.sibling) visit(child);
  }
  window.rowsDrawn = 0;
  // React looks for this hook while it loads and calls `onCommitFiberRoot` after each commit, when
  // `root.current` is already the new tree. Installed any later, it would be missed and the count
  // would stay at 0.
  window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot: (_: number, root: { current: Fiber }) => visit(root.current),
    onCommitFiberUnmount: () => undefined,
  };
}

/** Milliseconds from the last byte of the customers to their first row on the screen. */
function untilFirstRow() {
  return new Promise<number>((done) => {
    const look = () => {
      const answers = performance.getEntriesByType('resource').filter(({ name }) => name.includes('/active_customers'));
      // Undefined as long as no response has arrived; the check below then tries again in the next
      // frame.
      const answer = answers.at(-1) as PerformanceResourceTiming | undefined;
      // The first answer is that of the load in the background.
      if (answers.length > 1 && answer && document.querySelector('[aria-label$=": options"]')) done(performance.now() - answer.responseEnd);
      else requestAnimationFrame(look);
    };
    look();
  });
}

/** The longest of 60 frames, in each of which the list moves on by a row. */
function longestFrame() {
  return new Promise<number>((done) => {
    let list = document.querySelector('[aria-label$=": options"]')?.parentElement;
    // Climbs from the first row to the nearest ancestor that scrolls. If there is none, `list`
    // ends up empty and the result is 0.
    while (list && getComputedStyle(list).overflowY !== 'auto') list = list.parentElement;
    let longest = 0;
    let last = performance.now();
    let frames = 0;
    const move = () => {
      const now = performance.now();
      // The first frame has no predecessor to measure from, so it only sets `last`. The 61 calls
      // give 60 intervals and 60 scrolls of 90 pixels, 5,400 in all.
      if (frames > 0) longest = Math.max(longest, now - last);
      last = now;
      if (frames++ === 60 || !list) return done(longest);
      list.scrollTop += 90;
      requestAnimationFrame(move);
    };
    requestAnimationFrame(move);
  });
}

/** From a letter to the list that it leaves; the app waits half a second for the next one. */
async function typedLetter(page: Page) {
  await page.getByPlaceholder('Search...').focus();
  await page.evaluate(() => {
    // Joins the labels of the rows in the document into one string, so any change in which rows
    // are there, or in their order, counts as the filtered list.
    const names = () => [...document.querySelectorAll('[aria-label$=": options"]')].map((one) => one.ariaLabel).join();
    const before = names();
    window.listChanged = new Promise((done) => {
      const begin = ({ timeStamp }: Event) => {
        const look = () => (names() === before ? requestAnimationFrame(look) : done(performance.now() - timeStamp));
        look();
      };
      // Has to be registered before the key press below. It listens for `input`, so the time
      // starts when the field's text changes, not at the keydown.
      document.addEventListener('input', begin, { once: true, capture: true });
    });
  });
  await page.keyboard.press('k');
  return page.evaluate(() => window.listChanged);
}

async function drawnByOneChange(page: Page) {
  await page
    .getByRole('button', { name: /: options$/ })
    .first()
    .click();
  await page.getByRole('button', { name: 'Invite customer' }).click();
  await page.getByRole('button', { name: 'Regenerate token' }).click();
  const question = page.getByRole('dialog', { name: 'Regenerate token' });
  // Reset only once the dialog is open, so that rendering the options and dialogs isn't counted,
  // just what the confirmation causes.
  await page.evaluate(() => {
    window.rowsDrawn = 0;
  });
  await confirmWithNumber(question);
  // Without this wait, the count could be read before the change has reached the list.
  await page.getByText('New Token Generated').waitFor();
  return page.evaluate(() => window.rowsDrawn);
}

async function measure(browser: Browser, customers: number) {
  const service = createService({ customers });
  const { url, close } = await listen(service);
  const context = await browser.newContext({ ...config.use, baseURL: url });
  const page = await context.newPage();
  // Has to precede signing in, which loads the app. The script runs again at every reload, so the
  // hook is also there in each round.
  await page.addInitScript(countRows);
  await signIn(page, '9000000001');
  const tools = await context.newCDPSession(page);
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  const times = { firstRow: [] as number[], frame: [] as number[], letter: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    await page.evaluate(() => performance.clearResourceTimings());
    await page.reload();
    await page.getByText('Customize', { exact: true }).waitFor();
    // Gives the background load of the customers time to finish, so that it doesn't compete with
    // opening the list.
    await page.waitForTimeout(1000);
    await page.getByRole('button', { name: 'Customers' }).first().click();
    times.firstRow.push(await page.evaluate(untilFirstRow));
    await page.waitForTimeout(500);
    times.frame.push(await page.evaluate(longestFrame));
    await page.waitForTimeout(1000);
    times.letter.push(await typedLetter(page));
  }
  // The last round left a "k" in the search. Emptying it brings back the whole list, and the pause
  // covers the delay of the search and the rendering, so neither adds to the count.
  await page.getByPlaceholder('Search...').fill('');
  await page.waitForTimeout(2000);
  const drawn = await drawnByOneChange(page);
  await context.close();
  close();
  service.close();
  return { times, drawn };
}

/**
 * Sorts a copy, so the caller's order stays. Five values give index 2, the middle one; four also
 * give index 2, the upper of the middle two; none give 0.
 */
export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

export async function benchCustomers(browser: Browser) {
  // The small dairy is measured and closed before the large one opens, so the two never run side
  // by side.
  const few = await measure(browser, FEW);
  const many = await measure(browser, MANY);
  const lines = [
    ['First row after the answer', 'firstRow', ' (wanted: 1.5)'],
    ['Longest frame of a scroll', 'frame', ''],
    ['List after a typed letter', 'letter', ''],
  ] as const;
  console.log(`\nCustomers: ${MANY} against ${FEW}`);
  for (const [name, what, wanted] of lines) {
    // Here the medians are divided, not the single rounds: 300 ms against 200 ms prints as 1.50
    // times.
    const [one, other] = [median(many.times[what]), median(few.times[what])];
    console.log(`${name.padEnd(28)}${one.toFixed(0).padStart(6)} ms  ${(one / other).toFixed(2)} times${wanted}`);
  }
  // Uses the large dairy alone, where needless rendering of other rows would show most clearly.
  console.log(`${'Rows drawn for one change'.padEnd(28)}${String(many.drawn).padStart(6)}     (wanted: 1)`);
}
