/*
 * Each entry names the journey it continues, then the steps it adds, so the table forms chains:
 * "purchase corrected" runs through "single purchases" and "purchases" back to "milk collection",
 * which is defined outside this table. The links are plain strings, so a renamed key must also
 * change wherever another entry starts from it. `take` in run.ts clicks the last control that
 * matches a string or pattern, fills text boxes from an object, and calls a function with the
 * page. When a journey is recorded, only its own steps reach the service, while the requests of
 * earlier ones are answered from their recordings.
 */
import type { Page } from '@playwright/test';
import { first, type Journey, lastDay } from './steps.ts';

/** Chooses how a product is priced, in the form for sellers. */
const buy = (product: string, type: string) => (page: Page) =>
  page.getByRole('group', { name: product, exact: true }).getByRole('checkbox', { name: type }).click();

/**
 * Fills the calculator between "Calculate Kg FAT Rate" and "Save And Continue". The journey lists
 * the function itself, without calling it, and `take` calls it with the page once the calculator's
 * button has been pressed. If 52 is the rate for milk with 6.5 percent fat, a whole kilogram of
 * fat comes to 52 / 0.065 = 800, the same figure that "price of fat" types directly. Changing one
 * of the two inputs breaks that match.
 */
async function workOut(page: Page) {
  // The label is a string, so its brackets and percent sign are matched literally. It must lead to
  // a single field, since `fill` throws if several match.
  await page.getByLabel('FAT(%)').fill('6.5');
  // Both fields belong to one step, so `take` waits for the app to fall idle only after this
  // second one is filled.
  await page.getByLabel('FAT(rate)').fill('52');
}

/** The milk-collection side. */
export const milkJourneys: Record<string, Journey> = {
  purchases: ['milk collection', /^Purchase Details/],
  'purchases of last month': ['purchases', /^\d\d [A-Z][a-z]{2}, 20/, 'Date', 'Last Month', 'Apply Filter'],
  'quantities bought': ['purchases', /^Total/, 'Quantity Detail'],
  'purchases as a file': ['purchases', 'Download', 'Download'],
  'purchases of one seller printed': ['purchases', 'More: Radha Bai', /A4/],
  'purchases of one seller sent': ['purchases', 'More: Radha Bai', 'WhatsApp'],
  'seller paid from the purchases': ['purchases', 'Pay: Kisan Thorat', { Amount: '100' }, 'Submit'],
  'single purchases': ['purchases', (page) => page.getByRole('tab', { name: 'Details' }).click()],
  'more purchases': [
    'purchases of last month',
    (page) => page.getByRole('tab', { name: 'Details' }).click(),
    (page) => page.getByText('Product: Cow Milk').first().hover(),
    (page) => page.mouse.wheel(0, 9000),
  ],
  'single purchases as a sheet': ['single purchases', 'Download', /Excel/],
  'purchase corrected': ['single purchases', first('More: Namdev Jadhav'), 'Edit', { Quantity: '3' }, 'Update'],
  'receipt of a purchase': ['single purchases', first('More: Radha Bai'), 'Send Receipt', 'Select'],
  'purchase deleted': ['single purchases', first('More: Hirabai Aher'), 'Delete', 'Yes, Delete'],
  'purchases on one page': ['purchases', (page) => page.getByRole('tab', { name: 'Single Page Report' }).click(), 'Download'],

  'buying form': ['milk collection', /^Buy Products/, 'Evening'],
  'milk bought': ['buying form', 'Select Seller Name', '(#3) Radha Bai', { Quantity: '2' }, 'Submit & Next'],
  'second purchase': ['milk bought', 'Select Seller Name', '(#3) Radha Bai', { Quantity: '4' }, 'Submit', 'Yes, Submit'],
  'milk of another day': ['buying form', 'Purchase Date', lastDay],
  'receipts for the queue': ['buying form', 'Send Receipt', 'SMS (WEB)', 'Select'],

  'seller paid': ['milk collection', /^Sellers/, first(/^Pay: /), { Amount: '50' }, 'Submit'],
  'payments of sellers': ['milk collection', /^Payments Record/],
  'payments of sellers last month': ['payments of sellers', /^\d\d [A-Z][a-z]{2}, 20/, 'Date', 'Last Month', 'Apply Filter'],
  'payment to a seller deleted': ['payments of sellers last month', first(/: Delete$/), 'Yes, Delete'],

  'purchases of a week': ['milk collection', 'Product Analysis', 'Last 7 Days'],
  sellers: ['milk collection', 'Sellers'],
  'new seller': [
    'sellers',
    'Add Seller',
    { 'Enter Seller Name': 'Asha Patil', 'Enter Mobile Number': '9123456789' },
    buy('Cow Milk', 'FAT Only'),
    'Save',
  ],
  'several new sellers': [
    'sellers',
    'Add Seller',
    { 'Enter Seller Name': 'Manda Rane', 'Enter Mobile Number': '9123456780' },
    buy('Cow Milk', 'FAT Only'),
    'Save & Add Next',
  ],
  'seller changed': ['sellers', 'Kisan Thorat: options', 'Edit', { 'Enter Address': 'By the well' }, 'Update'],
  'seller deactivated': ['sellers', /^Radha Bai: Active/],
  'seller moved': ['sellers', 'Radha Bai: options', 'Change Sequence', 'Change Sequence', 'Position-1', 'Update'],
  'seller deleted': ['sellers', 'Vitthal More: options', 'Delete', 'Yes, Delete'],

  'milk rates': ['milk collection', 'Rate Chart'],
  'price of fat': ['milk rates', 'Rate by FAT Only', { 'FAT Rate(per KG)': '800' }, 'Save'],
  // The calculator passes its result to the form and closes, even if that can't be saved.
  'price of fat from one milk': ['milk rates', 'Rate by FAT Only', 'Calculate Kg FAT Rate', workOut, 'Save And Continue'],
  'chart by steps': ['milk rates', 'SNF and FAT Rate (Auto)', 'Cow SNF Chart', 'Update'],
  'sheet for a chart': ['milk rates', 'SNF and FAT Rate (Auto)', 'Cow SNF Chart', /^Rate Chart Format/, 'Download sample excel file'],
  'chart reset': ['milk rates', 'SNF and FAT Rate (Auto)', 'Buffalo SNF Chart', /^Rate Chart Format/, 'Reset Chart'],
  'chart by hand': ['milk rates', 'SNF and FAT Rate', 'Cow SNF Chart', { 'Rate 3.0': '33' }, 'Update'],
};
