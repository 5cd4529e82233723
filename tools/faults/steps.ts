import type { Page } from '@playwright/test';
import type { Service } from '../../service/service.ts';

/** A step of the user: the name of a button to press, texts to type by the names of their fields, or any other action. */
export type Step = string | RegExp | Record<string, string> | ((page: Page, service: Service) => unknown);

/**
 * Begins with the name of another journey, or with "signed in" or "signed out". The steps follow, and the last one sends the requests.
 * A journey must not delete anything that others need.
 */
export type Journey = [from: string, ...steps: [Step, ...Step[]]];

export const owner = '9000000001';
export const olderOwner = '9000000002';
export const deliveryPerson = '9000000011';
export const password = 'dairy-demo';

/** Opens the app and waits for its first screen, and a moment longer for its requests. */
export async function open(page: Page) {
  await page.goto('/');
  await home(page).waitFor();
  await page.waitForTimeout(120);
}
export const home = (page: Page) =>
  page.getByRole('heading', { name: 'Dashboard', exact: true }).or(page.getByText('Welcome Back!')).first();

/** Confirms a dangerous step with the number that the dialog shows. */
export async function typeNumber(page: Page) {
  const question = page.getByRole('dialog').last();
  await question.getByRole('textbox').fill(/\d{3}/.exec(await question.innerText())?.[0] ?? '');
}
/** The dialog closes before the request, but keeps the reason. As a function, this step isn't checked for lost texts. */
export const typeReason = (reason: string) => (page: Page) => page.getByRole('dialog').last().getByRole('textbox').fill(reason);
/** Switches to the milk-collection side, unless the app is already there. */
export async function toMilkSide(page: Page) {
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
/** Opens the choice of a channel. The app remembers the last one, so the box may have to be unticked first. */
export async function askForChannel(page: Page) {
  const box = page.getByRole('checkbox', { name: /^Send Receipt/ });
  if (await box.isChecked()) await box.click();
  await box.click();
}
/** Presses the first of several buttons with this name. */
export const first = (name: string | RegExp) => (page: Page) => page.getByRole('button', { name }).first().click();
const openDays = (page: Page) =>
  page
    .getByRole('dialog')
    .last()
    .getByRole('button', { name: /^\d\d \w{3}, \d{4}$/, disabled: false });
/** Picks the last day of the month in the open calendar, since it is never in the past. */
export const lastDay = (page: Page) => openDays(page).last().click();
/** Picks the first day in the open calendar that can be picked. */
export const firstDay = (page: Page) => openDays(page).first().click();
/** For a question that the app asks only once. On later walks, this step does nothing. */
export const once = (name: string | RegExp) => (page: Page) =>
  page
    .getByRole('button', { name })
    .click({ timeout: 3000 })
    .catch(() => undefined);
export const codeFor = (service: Service, number: string) =>
  service.outbox.findLast(({ mobileNo, text }) => mobileNo === number && /\d{5}/.test(text))?.text.match(/\d{5}/)?.[0] ?? '';

export const typeCode = (number: string) => (page: Page, service: Service) => page.getByLabel('Enter OTP').fill(codeFor(service, number));
/** Drags a row to the place of another. */
export const drag = (name: string, to: string) => async (page: Page) => {
  await page.getByText(name, { exact: true }).hover();
  await page.mouse.down();
  // Once picked up, the row is drawn a second time under the finger.
  await page.getByText(name, { exact: true }).nth(1).waitFor();
  await page.getByText(to, { exact: true }).hover({ force: true });
  await page.mouse.up();
};
