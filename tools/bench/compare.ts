import { setTimeout } from 'node:timers/promises';
import type { Browser, Page } from '@playwright/test';
import { signIn } from '../../e2e/service.ts';
import config from '../../playwright.config.ts';
import { listen, type Service } from '../../service/service.ts';

const ROUNDS = 5;
const TIME_OUT = 120_000;

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

interface Measured<What extends string> {
  measure: () => Promise<Record<What, number>>;
}

type Line<What> = [what: What, name: string, wanted?: number];

/** Measures once. Fails after two minutes, since the functions that run in the page would wait forever for a missing text. */
const measureOnce = <What extends string>({ measure }: Measured<What>) =>
  Promise.race([
    measure(),
    setTimeout(TIME_OUT, undefined, { ref: false }).then(() => {
      throw new Error('The measurement did not end');
    }),
  ]);

/** Prints how long each step takes with much data, and how many times as long as with little. */
export async function compare<What extends string>(title: string, little: Measured<What>, much: Measured<What>, lines: Line<What>[]) {
  // Both take turns, so that other load on the machine affects them equally.
  const rounds: { little: Record<What, number>; much: Record<What, number> }[] = [];
  for (let round = 0; round < ROUNDS; round++) rounds.push({ little: await measureOnce(little), much: await measureOnce(much) });
  console.log(`\n${title}`);
  for (const [what, name, wanted] of lines) {
    const time = median(rounds.map((round) => round.much[what]));
    const ratio = median(rounds.map((round) => round.much[what] / round.little[what]));
    console.log(`${name.padEnd(28)}${time.toFixed(0).padStart(6)} ms  ${ratio.toFixed(2)} times${wanted ? ` (wanted: ${wanted})` : ''}`);
  }
}

/** Prints how many rows a single change has rendered. It should be one, however long the list is. */
export const printDrawn = (name: string, count: number) => console.log(`${name.padEnd(28)}${String(count).padStart(6)}     (wanted: 1)`);

/** Runs in the page. Measures the milliseconds from the next key or press until a text shows. */
function watch(text: string) {
  window.drawn = new Promise((done) => {
    let hasBegun = false;
    const begin = ({ timeStamp }: Event) => {
      if (hasBegun) return;
      hasBegun = true;
      const look = () => (document.body.textContent.includes(text) ? done(performance.now() - timeStamp) : requestAnimationFrame(look));
      look();
    };
    for (const event of ['keydown', 'pointerdown']) document.addEventListener(event, begin, { once: true, capture: true });
  });
}

/** Returns the milliseconds from the first key or press of a step until a text shows. */
export async function timeUntil(page: Page, text: string, step: () => Promise<void>) {
  await page.evaluate(watch, text);
  await step();
  return page.evaluate(() => window.drawn);
}

/** Opens the app as an owner, with the processor slowed down four times. `rowProps` are two props that only rows have. */
export async function slowPhone(browser: Browser, service: Service, rowProps?: [string, string]) {
  const { url, close } = await listen(service);
  const context = await browser.newContext({ ...config.use, baseURL: url });
  const page = await context.newPage();
  if (rowProps) await page.addInitScript(countRows, rowProps);
  await signIn(page, '9000000001');
  const tools = await context.newCDPSession(page);
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return {
    page,
    /** Returns how many rows a change renders. */
    async countDrawn(change: () => Promise<void>) {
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

declare global {
  interface Window {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: object;
    rowsDrawn: number;
    /** Milliseconds from a key or press until its effect shows. */
    drawn: Promise<number>;
  }
}

interface Fiber {
  memoizedProps?: Record<string, unknown>;
  flags: number;
  child: Fiber | null;
  sibling: Fiber | null;
  alternate: Fiber | null;
}

/** Runs in the page before the app. Counts rendered rows, by the hook for React's developer tools. */
function countRows([record, handler]: [string, string]) {
  const hasDrawn = 1;
  function visit(fiber: Fiber) {
    const { [record]: row, [handler]: press } = fiber.memoizedProps ?? {};
    if (row && press && fiber.flags & hasDrawn) window.rowsDrawn++;
    // The children are the same as before, so nothing below has rendered.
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
