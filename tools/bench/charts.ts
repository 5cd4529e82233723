// Compares the largest rate chart with a small one.
import type { Browser } from '@playwright/test';
import { createService } from '../../service/service.ts';
import { compare, printDrawn, slowPhone, timeUntil } from './compare.ts';

/** A chart with this many values of FAT and SNF, beginning with the lowest possible ones. */
const chartOf = (fats: number, snfs: number) =>
  Array.from({ length: fats * snfs }, (_, i) => {
    const [fat, snf] = [Math.floor(i / snfs), i % snfs];
    return { fat: (2 + fat / 10).toFixed(1), snf: (4 + snf / 10).toFixed(1), rate: (20 + fat / 4 + snf / 10).toFixed(2) };
  });

/** Runs in the page. Scrolls the chart down and to the right for 60 frames, and returns the longest frame time. */
function longestFrame() {
  const parts = [...document.querySelectorAll('div')];
  const most = (sizeOf: (part: Element) => number) => parts.toSorted((a, b) => sizeOf(b) - sizeOf(a))[0];
  const scrolls = (part: Element, way: 'overflowX' | 'overflowY') => getComputedStyle(part)[way] === 'auto';
  const down = most((part) => (scrolls(part, 'overflowY') ? part.scrollHeight - part.clientHeight : 0));
  const across = most((part) => (scrolls(part, 'overflowX') ? part.scrollWidth - part.clientWidth : 0));
  return new Promise<number>((done) => {
    let [longest, last, frames] = [0, performance.now(), 0];
    const move = () => {
      const now = performance.now();
      if (frames > 0) longest = Math.max(longest, now - last);
      last = now;
      if (frames++ === 60 || !down || !across) return done(longest);
      down.scrollTop += 40;
      across.scrollLeft += 40;
      requestAnimationFrame(move);
    };
    requestAnimationFrame(move);
  });
}

/** Opens a dairy with this rate chart. */
async function openDairy(browser: Browser, chart: ReturnType<typeof chartOf>) {
  const service = createService();
  service.db.run('UPDATE milk_rate SET cow_chart = ?', JSON.stringify(chart));
  // In the chart for typing prices, only the rows have a prop named `row`.
  const { page, countDrawn, end } = await slowPhone(browser, service, ['row', 'row']);
  await page.getByRole('button', { name: /^Milk Collection/ }).click();
  await page.getByRole('button', { name: 'Rate Chart' }).click();
  const chartButton = async (way: string) => {
    const box = page.getByRole('checkbox', { name: way, exact: true });
    if (!(await box.isChecked())) await box.click();
    return page.getByRole('button', { name: 'Cow SNF Chart' });
  };
  return {
    async measure() {
      const button = await chartButton('SNF and FAT Rate (Auto)');
      // The first price of the chart.
      const opened = await timeUntil(page, '20.00', () => button.click());
      await page.waitForTimeout(500);
      const frame = await page.evaluate(longestFrame);
      await page.keyboard.press('Escape');
      await page.waitForTimeout(500);
      return { opened, frame };
    },
    async countDrawn() {
      await (await chartButton('SNF and FAT Rate')).click();
      const price = page.getByRole('textbox', { name: 'Rate 2.1' });
      await price.click();
      // The rows below the screen are rendered gradually.
      await page.waitForTimeout(4000);
      return countDrawn(() => price.press('5'));
    },
    end,
  };
}

export async function benchCharts(browser: Browser) {
  const small = await openDairy(browser, chartOf(26, 13));
  const large = await openDairy(browser, chartOf(131, 81));
  await compare('Rate chart: 10,611 prices against 338', small, large, [
    ['opened', 'Chart after the press'],
    ['frame', 'Longest frame of a scroll'],
  ]);
  printDrawn('Prices drawn for one change', await large.countDrawn());
  await small.end();
  await large.end();
}
