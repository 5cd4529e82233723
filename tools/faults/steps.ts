import type { Page } from '@playwright/test';
import type { Service } from '../../service/service.ts';

/** The name of what is pressed, what is typed by the name of its field, or anything else that a person does. */
export type Step = string | RegExp | Record<string, string> | ((page: Page, service: Service) => unknown);

/**
 * Where it begins, then its steps; the last one is what calls the service. It begins with another journey, or on a phone
 * whose user is signed in or out. What one journey deletes no other uses.
 */
export type Journey = [from: string, ...steps: [Step, ...Step[]]];

export const owner = '9000000001';
export const olderOwner = '9000000002';
export const deliveryPerson = '9000000011';
export const password = 'dairy-demo';

/** The app is there once its first screen is; its calls follow. */
export async function open(page: Page) {
  await page.goto('/');
  await home(page).waitFor();
  await page.waitForTimeout(120);
}
export const home = (page: Page) =>
  page.getByRole('heading', { name: 'Dashboard', exact: true }).or(page.getByText('Welcome Back!')).first();

/** A dangerous step wants the number that it shows. */
export async function typeNumber(page: Page) {
  const question = page.getByRole('dialog').last();
  await question.getByRole('textbox').fill(/\d{3}/.exec(await question.innerText())?.[0] ?? '');
}
/** A dialog closes before the call, and has the reason again when it opens next: it isn't lost. */
export const typeReason = (reason: string) => (page: Page) => page.getByRole('dialog').last().getByRole('textbox').fill(reason);
/** Whoever comes back to a dashboard there is on that side already. */
export async function toBuyingSide(page: Page) {
  const way = page.getByRole('button', { name: /^Milk Collection/ });
  await way
    .or(page.getByText('Buy Product Dashboard', { exact: true }))
    .first()
    .waitFor();
  if (await way.isVisible()) await way.click();
}
export const back = (page: Page) => page.keyboard.press('Escape');
export const choose = (name: string) => (page: Page) => page.getByRole('menuitem', { name, exact: true }).click();
export const search = (text: string) => (page: Page) => page.getByPlaceholder('Search...').fill(text);
/** A channel that was chosen before is kept, and has to be forgotten first. */
export async function askForChannel(page: Page) {
  const box = page.getByRole('checkbox', { name: /^Send Receipt/ });
  if (await box.isChecked()) await box.click();
  await box.click();
}
/** Of several rows with such a button. */
export const first = (name: string | RegExp) => (page: Page) => page.getByRole('button', { name }).first().click();
/** Of the month that the open calendar shows: it is never over. */
export const lastDay = (page: Page) =>
  page
    .getByRole('dialog')
    .last()
    .getByRole('button', { name: /^\d\d \w{3}, \d{4}$/, disabled: false })
    .last()
    .click();
/** For what the app asks only once: when the journey is walked again it goes on without. */
export const once = (name: string | RegExp) => (page: Page) =>
  page
    .getByRole('button', { name })
    .click({ timeout: 3000 })
    .catch(() => undefined);
export const codeFor = (service: Service, number: string) =>
  service.outbox.findLast(({ mobileNo, text }) => mobileNo === number && /\d{5}/.test(text))?.text.match(/\d{5}/)?.[0] ?? '';

export const typeCode = (number: string) => (page: Page, service: Service) => page.getByLabel('Enter OTP').fill(codeFor(service, number));
/** Drags a row to the place of another. */
export const carry = (name: string, to: string) => async (page: Page) => {
  await page.getByText(name, { exact: true }).hover();
  await page.mouse.down();
  // Once picked up, the row is drawn a second time under the finger.
  await page.getByText(name, { exact: true }).nth(1).waitFor();
  await page.getByText(to, { exact: true }).hover({ force: true });
  await page.mouse.up();
};
