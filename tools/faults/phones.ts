import { availableParallelism } from 'node:os';
import type { Browser, BrowserContext } from '@playwright/test';
import { signIn, waitForStorage } from '../../e2e/service.ts';
import config from '../../playwright.config.ts';
import { queue } from '../../service/threads.ts';

export interface Phone {
  context: BrowserContext;
  memories: Record<string, Record<string, string>>;
}

async function newPhone(browser: Browser, baseURL: string): Promise<Phone> {
  const place = { permissions: ['geolocation'], geolocation: { latitude: 19.99, longitude: 73.78 } };
  const context = await browser.newContext({ ...config.use, ...place, baseURL });
  const page = await context.newPage();
  await signIn(page, '9000000001');
  await waitForStorage(page);
  const memory = await page.evaluate(() => ({ ...localStorage }));
  await page.close();
  return { context, memories: { 'signed in': memory, 'signed out': { '@isFirstTimeLangModel': 'true' } } };
}

export type WithPhone = <Result>(walk: (phone: Phone) => Promise<Result>) => Promise<Result>;

/** Runs as many walks in parallel as the machine has processors. Each has a phone to itself. */
export async function shareOfPhones(browser: Browser, url: string): Promise<WithPhone> {
  const phones = await Promise.all(Array.from({ length: availableParallelism() }, () => newPhone(browser, url)));
  const inTurn = queue(phones.length);
  return (walk) =>
    inTurn(async () => {
      const phone = phones.pop() as Phone;
      try {
        return await walk(phone);
      } finally {
        phones.push(phone);
      }
    });
}
