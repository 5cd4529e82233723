import { availableParallelism } from 'node:os';
import type { Browser, BrowserContext } from '@playwright/test';
import { signIn, waitForStorage } from '../../e2e/service.ts';
import config from '../../playwright.config.ts';
import { queue } from '../../service/threads.ts';

export interface Phone {
  context: BrowserContext;
  /** The phone's storage for each state from which a journey can begin. */
  storages: Record<string, Record<string, string>>;
}

async function newPhone(browser: Browser, baseURL: string): Promise<Phone> {
  const place = { permissions: ['geolocation'], geolocation: { latitude: 19.99, longitude: 73.78 } };
  const context = await browser.newContext({ ...config.use, ...place, baseURL });
  const page = await context.newPage();
  await signIn(page, '9000000001');
  await waitForStorage(page);
  const storage = await page.evaluate(() => ({ ...localStorage }));
  await page.close();
  return { context, storages: { 'signed in': storage, 'signed out': { '@isFirstTimeLangModel': 'true' } } };
}

export type WithPhone = <Result>(run: (phone: Phone) => Promise<Result>) => Promise<Result>;

/** Returns a function that lends a phone to each run. There are as many phones as the machine has processors; further runs wait. */
export async function phonePool(browser: Browser, url: string): Promise<WithPhone> {
  const phones = await Promise.all(Array.from({ length: availableParallelism() }, () => newPhone(browser, url)));
  const enqueue = queue(phones.length);
  return (run) =>
    enqueue(async () => {
      const phone = phones.pop() as Phone;
      try {
        return await run(phone);
      } finally {
        phones.push(phone);
      }
    });
}
