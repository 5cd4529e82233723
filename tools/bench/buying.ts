// Compares buying milk with many sellers and with few.
import type { Browser } from '@playwright/test';
import { createService } from '../../service/service.ts';
import { compare, slowPhone, timeUntil } from './compare.ts';

const [FEW, MANY] = [50, 1000];

/** Runs in the page. Returns the milliseconds from the end of the last response until the number of sellers shows. */
function untilCounted(text: string) {
  return new Promise<number>((done) => {
    const look = () => {
      if (!document.body.textContent.includes(text)) return requestAnimationFrame(look);
      const responses = performance.getEntriesByType('resource').filter(({ name }) => name.includes('/milk_collection/'));
      done(performance.now() - Math.max(...responses.map((response) => (response as PerformanceResourceTiming).responseEnd)));
    };
    look();
  });
}

/** Opens a dairy with this many sellers, who all have a fixed price. */
async function openDairy(browser: Browser, sellers: number) {
  const service = createService();
  const { db } = service;
  // Sellers who have brought milk in this shift count as present, even if they are no longer active.
  db.run('DELETE FROM milk_purchase');
  db.run('UPDATE seller SET active = 0');
  for (let code = 101; code <= 100 + sellers; code++) {
    const seller_id = db.insert('seller', { dairy_id: 1, code, name: `Seller No. ${code}`, position: code });
    db.insert('seller_product', { seller_id, product_id: 1, buy_type: 'fix_rate', fix_rate: 36 });
  }
  const { page, end } = await slowPhone(browser, service);
  await page.getByRole('button', { name: /^Milk Collection/ }).click();
  const last = 100 + sellers;
  return {
    async measure() {
      await page.reload();
      await page.getByRole('button', { name: /^Buy Products/ }).click();
      const opened = await page.evaluate(untilCounted, `Total: ${sellers}`);
      await page.waitForTimeout(500);
      await page.getByRole('textbox', { name: 'Code Number' }).fill(String(last));
      const found = await timeUntil(page, `#${last} Seller`, () => page.keyboard.press('Enter'));
      const priced = await timeUntil(page, '₹ 252.00', () => page.keyboard.press('7'));
      const listed = await timeUntil(page, '(#101) Seller', () => page.getByRole('combobox', { name: 'Select Seller Name' }).click());
      return { opened, found, priced, listed };
    },
    end,
  };
}

export async function benchBuying(browser: Browser) {
  const few = await openDairy(browser, FEW);
  const many = await openDairy(browser, MANY);
  await compare(`Buying milk: ${MANY} sellers against ${FEW}`, few, many, [
    ['opened', 'Form after the last response'],
    ['found', 'Seller of a typed code'],
    ['priced', 'Price after a typed figure'],
    ['listed', 'List of the sellers'],
  ]);
  await few.end();
  await many.end();
}
