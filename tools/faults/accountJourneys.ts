/*
 * A table of tasks around the owner's account, the help pages, support tickets and banners,
 * written as data. The first item of an entry names the journey it continues, and the other items
 * are the steps added to it; `pathTo` in journeys.ts joins such chains into one list. Steps that
 * need a one-time code are functions, because they look the code up in the running service with
 * `codeFor` when their turn comes.
 */
import { back, codeFor, firstDay, type Journey, lastDay, owner, password, typeNumber } from './steps.ts';

/**
 * Typed into the form by one journey and used by the next to look up the code, so both must mean
 * the same number.
 */
const newNumber = '9111111111';

/**
 * The keys are also the links between entries, so renaming one means changing each entry that
 * starts with it. 'account closed' goes through 'code to close the account', 'account' and
 * 'dashboard' before its own two steps.
 */
export const accountJourneys: Record<string, Journey> = {
  account: ['dashboard', 'Menu', 'Settings'],
  'profile changed': ['account', 'Profile', { Name: 'Ramesh B. Pawar' }, 'Update'],
  'code for a new number': [
    'account',
    'Change Mobile Number',
    { 'New Mobile Number': newNumber, 'Enter your existing password': password },
    'Send OTP',
  ],
  'code for a new number sent again': ['code for a new number', 'Resend OTP'],
  'number changed': [
    'code for a new number',
    (page, service) => page.getByLabel('Enter New Mobile Number OTP').fill(codeFor(service, newNumber)),
    'Update',
  ],
  'customer app settings': ['account', 'Customer App Settings'],
  'customer app settings changed': ['customer app settings', 'Shift', 'Evening', 'Update'],
  'notifications switched off': ['account', 'App Notification', 'Send App Notification on each Delivery/Sell', 'Update'],
  'code to close the account': ['account', 'Delete Account', typeNumber, 'Yes'],
  'account closed': ['code to close the account', (page, service) => page.keyboard.type(codeFor(service, owner)), 'Delete Account'],

  contact: ['dashboard', 'Menu', 'Contact Us'],
  'message to the support team': ['contact', { Message: 'How do I print two invoices on one page?' }, 'Submit'],
  referrals: ['dashboard', 'Menu', 'Refer & Earn'],
  rewards: ['referrals', (page) => page.getByText('Available Cash Points').click()],
  'older rewards': ['rewards', (page) => page.getByText('Reward 2', { exact: true }).hover(), (page) => page.mouse.wheel(0, 5000)],

  tickets: ['dashboard', 'Menu', 'Customer App Help Desk'],
  ticket: ['tickets', 'Wrong amount in my last invoice'],
  'ticket answered': ['ticket', { Message: 'It is corrected.' }, 'Submit'],
  'back among the tickets': ['ticket', back],
  'ticket closed': ['ticket', 'Close this Ticket', 'OK'],

  banners: ['dashboard', 'Menu', 'Banners'],
  'free banner': ['banners', 'Upload Banner', 'Start Date', lastDay, 'End Date', firstDay, 'Submit'],
  // In another dairy, since it takes all free days.
  'banner paid for': ['older owner', 'Menu', 'Banners', 'Upload Banner', 'Submit', 'Pay'],
  'banner changed': ['banners', /: Edit$/, { Description: 'Ghee for the feast' }, 'Update'],
  'banner deleted': ['banners', /: Delete$/, 'Yes, Delete'],
};
