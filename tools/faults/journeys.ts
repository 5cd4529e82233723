/*
 * Joins the tables of journeys into one and works out the full path of each. An entry holds only
 * its own steps after the name of what it continues, so `pathTo` follows these names back to an
 * initial state of the phone and puts the steps in running order. tools/faults.ts takes the keys
 * as the list of what to run, matches the words of its command line against them and prints them
 * in its report. The tables share one set of names: an entry can continue one from another table,
 * and if two have the same key, the one spread later replaces the other without an error.
 */
import { accountJourneys } from './accountJourneys.ts';
import { billingJourneys } from './billingJourneys.ts';
import { customerJourneys } from './customerJourneys.ts';
import { deliveryJourneys } from './deliveryJourneys.ts';
import { expenseJourneys } from './expenseJourneys.ts';
import { milkJourneys } from './milkJourneys.ts';
import { reportJourneys } from './reportJourneys.ts';
import { staffJourneys } from './staffJourneys.ts';
import { codeFor, deliveryPerson, type Journey, open, owner, password, type Step, toMilkSide, typeCode, typeNumber } from './steps.ts';
import { storeJourneys } from './storeJourneys.ts';

/** The tasks of users in the app. Every screen has at least one. */
export const journeys: Record<string, Journey> = {
  'sign-in page': ['signed out', open],
  'sign in': ['sign-in page', { 'Mobile Number': owner, Password: password }, 'Login'],
  'forgotten password': ['sign-in page', 'Forgot your password?', { 'Mobile Number': deliveryPerson }, 'Send OTP'],
  'new password': ['forgotten password', typeCode(deliveryPerson), { 'New Password': password }, 'Update Password'],
  'dairy location': ['sign-in page', 'Signup!', 'Select Dairy Location', { 'Enter Location': 'Pune' }, 'Search', 'Select this location'],
  registration: [
    'sign-in page',
    'Signup!',
    { Name: 'Asha', 'Dairy Name': 'Asha Milk', 'Mobile Number': '9123456789', Password: 'fresh milk' },
    'Signup!',
  ],
  'code sent again': ['registration', 'Resend OTP'],
  'registration verified': ['code sent again', (page, service) => page.keyboard.type(codeFor(service, '9123456789')), 'Verify'],

  dashboard: ['signed in', open],
  "today's sales": ['dashboard', /^Sales\(Today\)/],
  'customised dashboard': ['dashboard', 'Customize', 'ACTIVE', 'Yes'],
  'milk collection': ['dashboard', toMilkSide],
  language: ['dashboard', 'Menu', 'Change Language', 'English', 'SAVE'],
  'sign out': ['dashboard', 'Menu', 'Logout from current device'],
  'sign out everywhere': ['dashboard', 'Menu', 'Logout from all devices'],
  notifications: ['dashboard', /^Notifications/],
  'notifications of the app': ['notifications', /^App/],
  'older notifications': [
    'notifications of the app',
    (page) => page.getByText('New rules for SMS').hover(),
    (page) => page.mouse.wheel(0, 4000),
  ],
  'notifications deleted': ['notifications', (page) => page.getByRole('button', { name: /^Leave/ }).click({ delay: 600 }), 'Yes, Delete'],

  products: ['dashboard', 'My Products'],
  'new product': [
    'products',
    'Add Product',
    'Select Product Category',
    'Fresh',
    { 'Product Name': 'Rose Lassi', 'Enter Sales Rate': '50' },
    'SAVE',
  ],
  'product changed': ['products', 'Curd: photo', { 'Enter Sales Rate': '46' }, 'UPDATE'],
  'product out of stock': ['products', 'Cow Milk: In Stock'],
  'product moved': ['products', 'Butter', 'Change Sequence', 'Change Sequence', 'Position-2', 'Update'],
  'product deleted': ['products', 'Lassi', 'Delete', typeNumber, 'Yes'],
  categories: ['dashboard', 'Menu', 'Product Category'],
  'new category': ['categories', 'Add Product Category', { Name: 'Sweets' }, 'Save'],
  'category changed': ['categories', 'Fresh', 'Edit', { Name: 'Fresh things' }, 'Save'],
  'category moved': ['categories', 'Milk', 'Change Sequence', 'Change Sequence', 'Position-2', 'Update'],
  'category deleted': ['categories', 'Drinks', 'Delete', typeNumber, 'Yes'],

  'SMS settings': ['dashboard', 'SMS Settings'],
  'SMS bought': ['SMS settings', 'Buy SMS', 'BUY NOW', 'Pay'],
  'SMS switched off': ['SMS settings', 'Send SMS on delivery'],
  'recipients of delivery SMS': ['SMS settings', 'Send delivery SMS to customers', 'Sanjay Patil', 'Save And Continue'],
  'SMS format changed': ['SMS settings', 'Set SMS format', { 'SMS header': 'Fresh Milk' }, 'Save'],
  'sent SMS': ['SMS settings', 'Sent SMS History'],
  'failed SMS': ['sent SMS', 'Select Status', 'Failed'],
  'SMS sent again': [
    'failed SMS',
    (page) =>
      page
        .getByText(/^Nandini Vihar Dairy/)
        .first()
        .click(),
    'Resend',
  ],
  'message to customers': ['dashboard', 'Send Message'],
  'notification to customers': [
    'message to customers',
    { 'Type your message': 'No milk on Sunday' },
    'Select Customers',
    'Sanjay Patil',
    'Submit',
    'Notification',
    'SEND MESSAGE',
  ],

  ...accountJourneys,
  ...billingJourneys,
  ...customerJourneys,
  ...deliveryJourneys,
  ...expenseJourneys,
  ...milkJourneys,
  ...reportJourneys,
  ...staffJourneys,
  ...storeJourneys,
};

/** All steps of a journey, including those of the journeys before it. The first item is the phone's initial state. */
export function pathTo(name: string): [start: string, ...steps: Step[]] {
  // A name without an entry ends the search, as 'signed out' and 'signed in' do. A misspelt name
  // ends it in the same way: it is returned as if it were an initial state, and no error is thrown
  // here.
  const journey = journeys[name];
  if (!journey) return [name];
  // The first item is a link and not a step, so it is taken off here; otherwise the names of
  // earlier journeys would end up among the steps.
  const [from, ...steps] = journey;
  // Earlier steps come first. For 'new password' this goes back through 'forgotten password' and
  // 'sign-in page' to 'signed out', and gives: 'signed out', `open`, 'Forgot your password?', the
  // mobile number, 'Send OTP', the typed code, the new password, 'Update Password'. The initial
  // state stays at index 0, where tools/faults.ts compares it with 'signed out'. Entries must not
  // lead back to themselves, or this would call itself until the stack overflows.
  return [...pathTo(from), ...steps];
}
