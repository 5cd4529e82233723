import { first, type Journey, lastDay } from './steps.ts';

/** The side on which the dairy buys. */
export const milkJourneys: Record<string, Journey> = {
  purchases: ['buying side', /^Purchase Details/],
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

  'buying form': ['buying side', /^Buy Products/, 'Evening'],
  'milk bought': ['buying form', 'Select Seller Name', '(#3) Radha Bai', { Quantity: '2' }, 'Submit & Next'],
  'second can of milk': ['milk bought', 'Select Seller Name', '(#3) Radha Bai', { Quantity: '4' }, 'Submit', 'Yes, Submit'],
  'milk of another day': ['buying form', 'Purchase Date', lastDay],
  'receipts for the queue': ['buying form', 'Send Receipt', 'SMS (WEB)', 'Select'],

  'seller paid': ['buying side', /^Sellers/, first(/Pay$/), { Amount: '50' }, 'Submit'],
  'payments of sellers': ['buying side', /^Payments Record/],
};
