import { test as base, expect, type Page } from '@playwright/test';
import { createService, listen, type Service } from '../service/service.ts';

interface Running extends Service {
  url: string;
}

interface Tools {
  /** Signs in through the screen; without a number, as the owner with the newer screens. */
  signIn: (mobileNo?: string) => Promise<void>;
}

/** Every worker has a service, and so a database, of its own; each test begins with fresh demo dairies. */
export const test = base.extend<Tools & { fresh: undefined }, { service: Running }>({
  service: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the fixtures from this pattern
    async ({}, use) => {
      const service = createService();
      const { url, close } = await listen(service);
      await use({ ...service, url });
      close();
      service.close();
    },
    { scope: 'worker' },
  ],
  fresh: [
    async ({ service }, use) => {
      service.reset();
      await use(undefined);
    },
    { auto: true },
  ],
  baseURL: ({ service }, use) => use(service.url),
  signIn: async ({ page }, use) => use((mobileNo = '9000000001') => signIn(page, mobileNo)),
});

export async function signIn(page: Page, mobileNo: string) {
  // The language has been chosen before.
  await page.addInitScript(() => localStorage.setItem('@isFirstTimeLangModel', 'true'));
  await page.goto('/');
  await page.getByRole('textbox', { name: 'Mobile Number' }).fill(mobileNo);
  await page.getByRole('textbox', { name: 'Password' }).fill('dairy-demo');
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page.getByText('Customize', { exact: true })).toBeVisible();
}

export { expect };
