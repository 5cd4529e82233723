import type { Page } from '@playwright/test';
import type { Service } from '../../service/service.ts';

/** The name of what is pressed, what is typed by the name of its field, or anything else that a person does. */
export type Step = string | RegExp | Record<string, string> | ((page: Page, service: Service) => unknown);

/**
 * Where it begins, then its steps; the last one is what calls the service. It begins with another journey, or on a phone
 * whose user is signed in or out. What one journey deletes no other uses.
 */
type Journey = [from: string, ...steps: [Step, ...Step[]]];

const owner = '9000000001';
const olderOwner = '9000000002';
const deliveryPerson = '9000000011';
const password = 'dairy-demo';

/** The app is there once its first screen is; its calls follow. */
async function open(page: Page) {
  await page.goto('/');
  await home(page).waitFor();
  await page.waitForTimeout(120);
}
export const home = (page: Page) =>
  page.getByRole('heading', { name: 'Dashboard', exact: true }).or(page.getByText('Welcome Back!')).first();

/** A dangerous step wants the number that it shows. */
async function typeNumber(page: Page) {
  const question = page.getByRole('dialog').last();
  await question.getByRole('textbox').fill(/\d{3}/.exec(await question.innerText())?.[0] ?? '');
}
const back = (page: Page) => page.keyboard.press('Escape');
const choose = (name: string) => (page: Page) => page.getByRole('menuitem', { name, exact: true }).click();
const search = (text: string) => (page: Page) => page.getByPlaceholder('Search...').fill(text);
/** A channel that was chosen before is kept, and has to be forgotten first. */
async function askForChannel(page: Page) {
  const box = page.getByRole('checkbox', { name: /^Send Receipt/ });
  if (await box.isChecked()) await box.click();
  await box.click();
}
/** Of several rows with such a button. */
const first = (name: string | RegExp) => (page: Page) => page.getByRole('button', { name }).first().click();
/** Of the month that the open calendar shows: it is never over. */
const lastDay = (page: Page) =>
  page
    .getByRole('dialog')
    .last()
    .getByRole('button', { name: /^\d\d \w{3}, \d{4}$/, disabled: false })
    .last()
    .click();
/** The app asks no second time. */
const allowOnce = (page: Page) =>
  page
    .getByRole('button', { name: 'Allow Contact' })
    .click({ timeout: 1500 })
    .catch(() => undefined);
const codeFor = (service: Service, number: string) =>
  service.outbox.findLast(({ mobileNo, text }) => mobileNo === number && /\d{5}/.test(text))?.text.match(/\d{5}/)?.[0] ?? '';

const typeCode = (number: string) => (page: Page, service: Service) => page.getByLabel('Enter OTP').fill(codeFor(service, number));
/** Drags a row to the place of another. */
const carry = (name: string, to: string) => async (page: Page) => {
  await page.getByText(name, { exact: true }).hover();
  await page.mouse.down();
  await page.waitForTimeout(450);
  await page.getByText(to, { exact: true }).hover({ force: true });
  await page.mouse.up();
};

/** Every screen has its line here. */
export const journeys: Record<string, Journey> = {
  'sign-in page': ['signed out', open],
  'sign in': ['sign-in page', { 'Mobile Number': owner, Password: password }, 'Login'],
  'forgotten password': ['sign-in page', 'Forgot your password?', { 'Mobile Number': deliveryPerson }, 'Send OTP'],
  'new password': ['forgotten password', typeCode(deliveryPerson), { 'New Password': password }, 'Update Password'],
  'place of a dairy': ['sign-in page', 'Signup!', 'Select Dairy Location', { 'Enter Location': 'Pune' }, 'Search', 'Select this location'],
  registration: [
    'sign-in page',
    'Signup!',
    { Name: 'Asha', 'Dairy Name': 'Asha Milk', 'Mobile Number': '9123456789', Password: 'fresh milk' },
    'Signup!',
  ],
  'another code': ['registration', 'Resend OTP'],
  'code of a registration': ['another code', (page, service) => page.keyboard.type(codeFor(service, '9123456789')), 'Verify'],

  dashboard: ['signed in', open],
  "today's money": ['dashboard', /^Sales\(Today\)/],
  'customised dashboard': ['dashboard', 'Customize', 'ACTIVE', 'Yes'],
  'buying side': ['dashboard', /^Milk Collection/],
  language: ['dashboard', 'Menu', 'Change Language', 'English', 'SAVE'],
  'sign out': ['dashboard', 'Menu', 'Logout from current device'],
  'sign out everywhere': ['dashboard', 'Menu', 'Logout from all devices'],
  notifications: ['dashboard', /^Notifications/],
  notices: ['notifications', /^App/],
  'older notices': ['notices', (page) => page.getByText('New rules for SMS').hover(), (page) => page.mouse.wheel(0, 4000)],
  'notices deleted': ['notifications', (page) => page.getByRole('button', { name: /^Leave/ }).click({ delay: 600 }), 'Yes, Delete'],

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

  customers: ['dashboard', 'Customers'],
  'customers filtered': ['customers', 'Filters', 'Select Delivery Person', 'Suresh Jadhav', 'Apply Filter'],
  'customer deleted': ['customers', 'Subrata Ghosh: options', 'Delete Customer', 'Yes, Delete'],
  'deleted customers': ['customer deleted', 'Deleted Customers'],
  'customer restored': ['deleted customers', 'Restore', 'Yes, Restore'],
  'customers as a file': ['customers', 'Add a Customer', 'Download Customer List', 'Export'],
  'sheet for customers': ['customers', 'Add a Customer', 'Upload Customer List', 'Download'],
  'contacts as customers': [
    'customers',
    'Add a Customer',
    'Add Bulk Customers',
    allowOnce,
    'Asha Patil',
    'Continue (1)',
    'Select Product',
    'Cow Milk',
    'Continue',
    'Save',
  ],
  'new customer': [
    'dashboard',
    'Menu',
    'Add Customer',
    { Name: 'Kamla Bai', 'Mobile Number': '9811111111', Address: '12, Hill Road' },
    'Save And Continue',
  ],
  'terms of a new customer': ['new customer', { 'Past Due Balance': '150' }, 'Save And Continue'],
  'schedule of a new customer': ['terms of a new customer', 'Add delivery product', 'Product Name', 'Curd', { Quantity: '2' }, 'Save'],

  'customer profile': ['customers', 'Ramesh Kumar Sharma'],
  'customer changed': ['customer profile', 'Customer Profile', { Address: '2, Hill Road' }, 'Save And Continue'],
  'terms changed': ['customer profile', 'Customer Billing Details', 'Select an Account Type', 'Prepaid', 'Save And Continue'],
  'delivery persons': ['customer profile', 'Delivery Person', 'Suresh Jadhav', 'Save'],
  groups: ['customer profile', 'Groups', 'Market Shops', 'Save'],
  'special rates': ['customer profile', 'New Rate of Products (Special Rate).'],
  'new rate': ['special rates', 'Set special rate of products', 'Product Name', 'Cow Milk', 'Save'],
  'rate changed': ['new rate', 'Cow Milk: Edit', 'Fixed Rate', { 'New Rate of Product': '50' }, 'Save'],
  'rate deleted': ['rate changed', 'Cow Milk: Delete', 'Yes, Delete'],
  'opening bottles': ['customer profile', 'Opening Balance Bottle', { 'Cow Milk Bottle': '12' }, 'Save'],
  'customer moved': ['customer profile', 'Change Sequence', 'Change Sequence', 'Position-3', 'Update'],
  'charge per litre': ['customer profile', 'Set Per Unit Delivery Charge', { 'Delivery Charge: Cow Milk': '2.5' }, 'SAVE'],
  'charge once': ['customer profile', 'Add Delivery Charge', { 'Enter Amount': '20' }, 'Save'],
  'charge each delivery': ['customer profile', 'Add Delivery Charge', 'Per Delivery', { 'Enter Amount': '2' }, 'Save'],
  'charge each month': ['customer profile', 'Add Delivery Charge', 'Recurring', { 'Enter Amount': '90' }, 'End of each month', 'Save'],
  'new token': ['customer profile', 'Invite customer', 'Regenerate token', typeNumber, 'Yes'],

  schedules: ['customer profile', 'Scheduled Product Delivery (Subscriptions)'],
  'new schedule': ['schedules', '+ Add more delivery products', 'Product Name', 'Curd', { Quantity: '2' }, 'Save'],
  'schedule changed': ['new schedule', 'Curd: More', choose('Edit'), { Quantity: '3' }, 'Save'],
  'schedule paused': ['new schedule', 'Curd: More', choose('Pause Subscription'), 'Start Date', lastDay, 'Save'],
  'schedule resumed': ['schedule paused', 'Curd: More', choose('Resume Subscription'), 'Resume Date', lastDay, 'Save'],
  'pause cancelled': ['schedule paused', 'Curd: More', choose('Cancel Pause Subscription'), typeNumber, 'Yes'],
  'schedule deleted': ['schedule changed', 'Curd: More', choose('Delete'), typeNumber, 'Yes'],

  leaves: ['dashboard', 'Manage Leave(s)'],
  'leave of one': ['leaves', 'Add Leave', first('Add Leave'), 'Select Customer', 'Sanjay Patil', { Remark: 'Wedding' }, 'Save'],
  'leave of many': [
    'leaves',
    'Add Leave',
    "Add Bulk Customer's Leave",
    'Select Customers',
    'Abdul Rahman',
    'Harpreet Gill',
    'CONTINUE (2)',
    { Remark: 'Festival' },
    'Save',
  ],
  'leave deleted': ['leaves', 'Murugan Narayanan: Delete', 'Yes, Delete'],
  'leaves taken back': ['leaves', 'Add Leave', 'Cancel Leave(s)', 'Select Customer', 'Sanjay Patil', 'Cancel Leave(s)'],

  bookings: ['dashboard', 'Product Booking'],
  'booking form': ['bookings', 'More', 'Add Booking', 'Select Customer', 'Sanjay Patil'],
  'new booking': ['booking form', { 'Curd: Quantity': '2' }, 'SAVE'],
  'booking rejected': ['bookings', 'Cow Milk Bottle: More', choose('Reject'), 'Yes Change'],
  'booking deleted': ['booking rejected', 'Cow Milk Bottle: More', choose('Delete'), 'Yes, Delete'],
  'bookings taken back': ['bookings', 'More', 'Cancel Booking', 'Select Customer', 'Murugan Narayanan', 'Cancel Booking(s)'],

  staff: ['dashboard', 'Delivery Person'],
  'new person': [
    'staff',
    'Add Delivery Person',
    { 'Enter Delivery Person Name': 'Vikram', 'Enter Mobile Number': '9811111112', 'Enter Password': password },
    'Save And Continue',
  ],
  'code of a new person': ['new person', typeCode('9811111112'), 'Verify OTP'],
  'person changed': ['staff', 'Suresh Jadhav', 'Edit', 'Save'],
  'new number': ['code of a new person', 'Vikram', 'Change Mobile Number', { 'New Mobile Number': '9811111113' }, 'Send OTP'],
  'code of a new number': ['new number', typeCode('9811111113'), { Password: password }, 'Send OTP'],
  'person deleted': ['code of a new number', 'Vikram', 'Delete', 'Yes, Delete'],
  rights: ['staff', 'Suresh Jadhav', 'Permissions'],
  'rights changed': ['rights', 'Can delete product', 'Save'],
  'customers of a person': ['staff', 'Suresh Jadhav', 'Assigned Customers'],
  'customers of nobody': ['customers of a person', 'Filters', 'Unassigned only', 'Apply Filter'],
  'customers given to a person': ['customers of a person', 'Sanjay Patil', 'Save'],

  'all groups': ['dashboard', 'Groups'],
  'groups filtered': ['all groups', 'Search...', 'Select Delivery Person', 'Suresh Jadhav', 'Apply Filter'],
  'new group': ['all groups', 'Add group', { 'Group Name': 'Evening Round', Description: 'Both sides of the river' }, 'Save'],
  'group deleted': ['new group', 'Evening Round', 'Delete Group', typeNumber, 'Yes'],
  group: ['all groups', 'Morning Round'],
  'who is in the group': ['group', /^Customers/, 'Refresh'],
  'group changed': ['group', /^Edit/, { Description: 'From five on' }, 'Update'],
  'persons of the group': ['group', 'Assign Delivery Persons'],
  'persons of the group changed': ['persons of the group', 'Save'],
  'customers of the group': ['group', 'Assign Customers'],
  'customers of the group changed': ['customers of the group', 'Sanjay Patil', 'Save'],
  'order of the group': ['group', 'Change Sequence'],
  'order of the group changed': ['order of the group', carry('Harpreet Gill', 'Sunita Gupta')],

  'payment taken': ['customers', 'Receive Cash', { Amount: '50' }, 'Receive Payment'],
  'payment with an SMS': ['customers', 'Receive Cash', askForChannel, 'SMS (WEB)', 'Select', { Amount: '50' }, 'Receive Payment'],
  'payment for an invoice': ['customers', 'Receive Cash', 'Select an Invoice'],
  'received payments': ['payment taken', back, 'Payments Report', 'Received Payments'],
  'payments filtered': ['received payments', /\d{4}-\d/, 'Cash', 'Apply Filter'],
  'statement of a payment': ['received payments', /, ₹ 50$/],
  'payment corrected': ['received payments', /: Edit$/, { Amount: '60' }, 'Update'],
  'payment deleted': ['received payments', /: Delete$/, 'Yes, Delete'],
  'payments as a file': ['received payments', 'Download', 'Download (PDF)'],
  'uploaded receipts': ['dashboard', 'Payments Report', 'Payment Receipt'],
  'receipt approved': ['uploaded receipts', 'Approve', 'Receive Payment'],
  'receipt rejected': ['uploaded receipts', 'Reject', 'Yes, Reject'],

  invoices: ['dashboard', 'Invoice'],
  'invoices filtered': ['invoices', /^\d\d [A-Z][a-z]{2}, 20/, 'Unpaid', 'Apply Filter'],
  'older invoices': ['invoices', (page) => page.getByRole('button', { name: /^2\. / }).hover(), (page) => page.mouse.wheel(0, 9000)],
  'invoices added up': ['invoices', 'Total'],
  'invoices as a file': ['invoices', 'Download', 'Short Format (PDF)'],
  'invoices to send': ['invoices', 'Send Invoices', 'SMS (Web)'],
  'invoices sent by the service': ['invoices to send', /^Select All/, 'Send Invoices'],
  'invoice sent as a text': ['invoices', 'Send Invoices', 'SMS (SIM)', /^Select All/, 'Send Invoice'],
  invoice: ['invoices', /^1\. /],
  'invoice paid': ['invoice', 'More', 'Receive Cash', { Amount: '10' }, 'Receive Payment'],
  'invoice shared': ['invoice', 'Share Invoice', 'Others'],
  'invoice as a sheet': ['invoice', 'Share Invoice', 'Download', 'Excel'],
  'invoice on a small printer': ['invoice', 'Share Invoice', 'Print', 'Thermal (58MM)', /^Thermal printer/],

  'sales by product': ['dashboard', 'Sales Report', 'Product Wise'],
  'sales by product and day': ['sales by product', 'Detail History'],
  'sales by product as a file': ['sales by product', 'Download'],
  'history of charges': ['dashboard', 'Sales Report', 'Delivery Charges'],
  'charge added to the history': [
    'history of charges',
    'Add More Charge',
    (page) => page.getByRole('dialog').getByRole('combobox', { name: 'Select Customer' }).click(),
    'Sanjay Patil',
    { 'Enter Amount': '20' },
    'Save',
  ],
  'charge taken back': ['charge added to the history', first(/^Delete: /), 'Yes, Delete'],
  'days without milk': ['dashboard', 'Sales Report', 'Leave Report'],

  'older owner': ['sign-in page', { 'Mobile Number': olderOwner, Password: password }, 'Login'],
  'older reports': ['older owner', 'Sales Report'],
  'month on a page': ['older reports', 'Single Page Report', 'Download'],
  'month of each customer': ['older reports', 'Summary'],
  'month of the next customer': ['month of one customer', 'Next'],
  'month of one customer': ['older owner', 'Customers', first(/: options$/), 'Sales Summary Report'],
  'bill by message': ['month of one customer', first(/^Invoice: /), choose('SMS')],
  'bill as a file': ['month of one customer', first(/^Invoice: /), choose('PDF Whatsapp')],
  'bill paid': ['month of one customer', first(/^Receive Cash: /), { Amount: '50' }, 'Receive Payment'],
  'bills by SMS': ['month of each customer', 'Invoice', choose('Send by Web SMS'), '#2 Sanjay Patil', 'Send Invoice'],
  'bills printed': ['month of each customer', 'Download', choose('Print')],
  'older details': ['older reports', 'Details'],
  'older line corrected': ['older details', first(/^More: /), choose('Edit'), { Quantity: '2' }, 'Update'],
  'older line deleted': ['older details', first(/^More: /), choose('Delete'), 'Yes, Delete'],
  'older details added up': ['older details', 'More', choose('Sold products details')],
  'older details as a sheet': ['older details', 'Download', choose('Download (Excel)')],
  'older bills prepared': ['older details', 'Download', choose('Download Invoices')],
  dues: ['older reports', 'Dues List'],
  'dues made': ['dues', 'Generate Report'],
  'dues as a file': ['dues', 'Download'],
  'reminder of a due': [
    'dues made',
    (_, service) => service.db.run("UPDATE due_list SET created_at = '2020-01-01T00:00:00Z'"),
    back,
    'Dues List',
    first(/₹/),
    'Notify By SMS',
  ],

  'account page': ['dashboard', 'Settings'],
  'billing settings': ['account page', 'Billing', { 'UPI ID': 'nandini@upi' }, 'Update'],
  'invoice settings': ['account page', 'Invoice'],
  'invoice settings changed': ['invoice settings', { 'GST Number': '27ABCDE1234F1Z5' }, 'Update'],

  'SMS settings': ['dashboard', 'SMS Settings'],
  'SMS bought': ['SMS settings', 'Buy SMS', 'BUY NOW', 'Pay'],
  'SMS switched off': ['SMS settings', 'Send SMS on delivery'],
  'SMS for others': ['SMS settings', 'Send delivery SMS to customers', 'Sanjay Patil', 'Save And Continue'],
  'SMS begun anew': ['SMS settings', 'Set SMS format', { 'SMS header': 'Fresh Milk' }, 'Save'],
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
  'free message': ['dashboard', 'Send Message'],
  'free notification': [
    'free message',
    { 'Type your message': 'No milk on Sunday' },
    'Select Customers',
    'Sanjay Patil',
    'Submit',
    'Notification',
    'SEND MESSAGE',
  ],

  'start of the round': ['dashboard', /^Sale \/ Delivery/],
  'group for the round': ['start of the round', 'Groups'],
  'person for the round': ['start of the round', 'Make entries for the delivery person?'],
  'evening round': ['start of the round', 'Evening', 'CONTINUE'],
  'delivered to one': ['evening round', search('Imran Shaikh'), 'Deliver'],
  'told of a delivery': ['delivered to one', 'Send By', 'WhatsApp', 'Imran Shaikh', 'Send Message'],
  'delivery corrected': ['delivered to one', 'Edit', { 'Cow Milk: Qty': '3' }, 'Deliver'],
  'delivery taken back': ['evening round', search('Jasleen Sidhu'), 'Deliver', 'Cancel Delivery', 'Yes'],
  'other quantity delivered': ['evening round', search('Ramesh Kumar'), 'Change Quantity', { 'Cow Milk: Qty': '1.5' }, 'Deliver'],
  'leave of the day': ['evening round', search('Nitin Joshi'), 'Nitin Joshi: options', choose('On Leave')],
  'leave of the day cancelled': ['leave of the day', 'Nitin Joshi: options', choose('Cancel Leave'), 'Yes'],
  'delivered to all': ['evening round', /^Select All/, first(/^Deliver$/)],
  'report of the round': ['evening round', 'More', 'View Report'],

  'empty bottles': ['dashboard', 'Bottle Management'],
  'bottles of one': ['empty bottles', first('Receive Bottle'), { 'Return Empty Bottles': '1' }, 'Save'],
  'bottles of all': ['empty bottles', 'More >>', (page) => page.getByRole('menuitem', { name: 'Receive Bottles' }).click(), 'Save'],
  'bottles day by day': ['bottles of one', 'More >>', (page) => page.getByRole('menuitem', { name: 'Detail Report' }).click()],
  'sums of bottles': ['bottles day by day', 'Report'],
  'bottles taken out': ['bottles day by day', first(/: Delete$/), 'Yes, Delete'],

  'sales reports': ['dashboard', 'Sales Report'],
  'sales summary': ['sales reports', 'Summary'],
  'summary as a file': ['sales summary', 'Download'],
  'sales in detail': ['sales reports', 'Details'],
  'sales of last month': ['sales in detail', /^\d\d [A-Z][a-z]{2}, 20/, 'Date', 'Last Month', 'Apply Filter'],
  'more sales': ['sales of last month', (page) => page.getByText('Cow Milk').first().hover(), (page) => page.mouse.wheel(0, 9000)],
  'sales added up': ['sales in detail', 'Total Price'],
  'sales as a file': ['sales in detail', 'Download', 'Download Date Wise(PDF)'],
  'sale corrected': ['sales in detail', /^More: Sanjay Patil/, 'Edit', { Quantity: '2' }, 'Update'],
  'sale deleted': ['sales in detail', /^More: Abdul Rahman/, 'Delete', 'Yes, Delete'],
  downloads: ['dashboard', 'Downloads'],
  'sales requirements': ['dashboard', 'Sales Requirements'],
  'requirement of one person': ['sales requirements', 'Suresh Jadhav'],
  'requirement of an evening': ['sales requirements', /, Morning$/, 'Evening', 'Apply Filter'],
  'requirement as a file': ['sales requirements', 'Download', 'Download'],
  'requirement shared': ['sales requirements', 'Download', 'Share'],
  'bulk entry': ['dashboard', /Delivery$/, 'Bulk Entries', 'CONTINUE'],
  'month of a customer': [
    'bulk entry',
    'Select customer, product and dates',
    'Select Customer',
    'Vaishali Deshmukh',
    'Select Product',
    'Curd',
    'Submit',
  ],
  'month entered': ['month of a customer', (page) => page.getByRole('textbox').nth(1).fill('2'), 'SAVE'],
};

/** All steps up to a journey, the state of the phone first. */
export function pathTo(name: string): [start: string, ...steps: Step[]] {
  const journey = journeys[name];
  if (!journey) return [name];
  const [from, ...steps] = journey;
  return [...pathTo(from), ...steps];
}
