// Buying milk from one of many sellers against one of few, with the processor slowed four times.
import type { Browser } from '@playwright/test';
import { signIn } from '../e2e/service.ts';
import config from '../playwright.config.ts';
import { createService, listen } from '../service/service.ts';
import { median } from './benchLists.ts';

/**
 * Each round reloads both pages and times four steps once per dairy, so a step ends up with five
 * values for each size.
 */
const ROUNDS = 5;
const [FEW, MANY] = [50, 1000];

declare global {
  interface Window {
    /**
     * Kept on the window because one `page.evaluate` call creates the promise and a later one
     * awaits it.
     */
    drawn: Promise<number>;
  }
}

/** Runs in the page: notes the milliseconds from the next key or press until a text shows. */
function watch(text: string) {
  // Assigned, not returned: `page.evaluate` waits for a returned promise, and this one can't
  // resolve before the key press that follows.
  window.drawn = new Promise((done) => {
    // `once` removes a listener only after its own kind of event. The pointerdown listener left
    // over from timing Enter still fires at a later click, and this flag makes it do nothing.
    let hasBegun = false;
    const begin = ({ timeStamp }: Event) => {
      if (hasBegun) return;
      hasBegun = true;
      // The first look happens during the event itself, so a text that is already on the page
      // would give a time near zero. `timeStamp` has the same clock as `performance.now()`, so a
      // delay before the handler runs is included.
      const look = () => (document.body.textContent.includes(text) ? done(performance.now() - timeStamp) : requestAnimationFrame(look));
      look();
    };
    for (const event of ['keydown', 'pointerdown']) document.addEventListener(event, begin, { once: true, capture: true });
  });
}

/** Runs in the page too: from the last byte of the last answer until everybody is counted. */
function untilCounted(text: string) {
  return new Promise<number>((done) => {
    const look = () => {
      if (!document.body.textContent.includes(text)) return requestAnimationFrame(look);
      const answers = performance.getEntriesByType('resource').filter(({ name }) => name.includes('/milk_collection/'));
      // Entries are ordered by their start, so the largest `responseEnd` is taken instead of the
      // last entry's.
      done(performance.now() - Math.max(...answers.map((answer) => (answer as PerformanceResourceTiming).responseEnd)));
    };
    look();
  });
}

/** A browser and a service with so many sellers, whose milk all has a fixed price. */
async function begin(browser: Browser, sellers: number) {
  const service = createService();
  const { db } = service;
  // Must run before the inserts, or it would switch off the new sellers too.
  db.run('UPDATE seller SET active = 0');
  // 50 sellers get the codes 101 to 150, and 1000 get 101 to 1100.
  for (let code = 101; code <= 100 + sellers; code++) {
    const seller_id = db.insert('seller', { dairy_id: 1, code, name: `Seller No. ${code}`, position: code });
    db.insert('seller_product', { seller_id, product_id: 1, buy_type: 'fix_rate', fix_rate: 36 });
  }
  const { url, close } = await listen(service);
  const context = await browser.newContext({ ...config.use, baseURL: url });
  const page = await context.newPage();
  await signIn(page, '9000000001');
  await page.getByRole('button', { name: /^Milk Collection/ }).click();
  const tools = await context.newCDPSession(page);
  // Comes after signing in, so only the measured steps and the reloads before them are slowed.
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const last = 100 + sellers;
  return {
    async measure() {
      await page.reload();
      await page.getByRole('button', { name: /^Buy Products/ }).click();
      const opened = await page.evaluate(untilCounted, `Total: ${sellers}`);
      await page.waitForTimeout(500);
      const drawn = async (text: string, act: () => Promise<void>) => {
        await page.evaluate(watch, text);
        await act();
        return page.evaluate(() => window.drawn);
      };
      // `fill` sets the value without key events, so the Enter below is the first keydown that
      // `watch` sees.
      await page.getByRole('textbox', { name: 'Code Number' }).fill(String(last));
      const found = await drawn(`#${last} Seller`, () => page.keyboard.press('Enter'));
      // Goes to whichever field has the focus after Enter. A quantity of 7 at the fixed rate of 36
      // makes 252.00.
      const priced = await drawn('₹ 252.00', () => page.keyboard.press('7'));
      const listed = await drawn('(#101) Seller', () => page.getByRole('combobox', { name: 'Select Seller Name' }).click());
      return { opened, found, priced, listed };
    },
    async end() {
      // The page goes first, so it sends no more requests when the server and the service close.
      await context.close();
      close();
      service.close();
    },
  };
}

export async function benchBuying(browser: Browser) {
  const few = await begin(browser, FEW);
  const many = await begin(browser, MANY);
  type Times = Awaited<ReturnType<typeof few.measure>>;
  // In turns: what else the machine does meanwhile falls on both.
  const rounds: { few: Times; many: Times }[] = [];
  for (let round = 0; round < ROUNDS; round++) rounds.push({ few: await few.measure(), many: await many.measure() });
  console.log(`\nBuying milk: ${MANY} sellers against ${FEW}`);
  for (const [name, what] of [
    ['Form after the last answer', 'opened'],
    ['Seller of a typed code', 'found'],
    ['Price after a typed figure', 'priced'],
    ['List of the sellers', 'listed'],
  ] as const) {
    const time = median(rounds.map((round) => round.many[what]));
    // Divides within each round before taking the median, so a slow spell that hits both sizes in
    // one round largely cancels out. Ratios of 1.9, 2, 2, 2.1 and 6 print as 2.00.
    const ratio = median(rounds.map((round) => round.many[what] / round.few[what]));
    console.log(`${name.padEnd(28)}${time.toFixed(0).padStart(6)} ms  ${ratio.toFixed(2)} times`);
  }
  await few.end();
  await many.end();
}
