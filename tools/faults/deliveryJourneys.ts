import { first, type Journey, search } from './steps.ts';

/** The delivery round, and returned bottles. */
export const deliveryJourneys: Record<string, Journey> = {
  'start of the round': ['dashboard', /^Sale \/ Delivery/],
  'group for the round': ['start of the round', 'Groups'],
  'person for the round': ['start of the round', 'Make entries for the delivery person?'],
  'evening round': ['start of the round', 'Evening', 'CONTINUE'],
  'delivered to one': ['evening round', search('Imran Shaikh'), /^Deliver: /],
  'delivery message sent': ['delivered to one', 'Send By', 'WhatsApp', 'Imran Shaikh', 'Send Message'],
  'delivery corrected': ['delivered to one', /^Edit: /, { 'Cow Milk: Qty': '3' }, 'Deliver'],
  'delivery cancelled': ['evening round', search('Jasleen Sidhu'), /^Deliver: /, /^Cancel Delivery: /, 'Yes'],
  'other quantity delivered': ['evening round', search('Ramesh Kumar'), /^Change Quantity: /, { 'Cow Milk: Qty': '1.5' }, 'Deliver'],
  'leave of the day': ['evening round', search('Nitin Joshi'), /^Nitin Joshi, .*options$/, 'On Leave'],
  'leave of the day cancelled': ['leave of the day', /^Nitin Joshi, .*options$/, 'Cancel Leave', 'Yes'],
  'delivered to all': ['evening round', /^Select All/, first(/^Deliver$/)],
  'report of the round': ['evening round', 'More', 'View Report'],

  'empty bottles': ['dashboard', 'Bottle Management'],
  'bottles of one': ['empty bottles', first(/^Receive Bottle: /), { 'Return Empty Bottles': '1' }, 'Save'],
  'bottles of all': ['empty bottles', 'More >>', (page) => page.getByRole('menuitem', { name: 'Receive Bottles' }).click(), 'Save'],
  'bottles day by day': ['bottles of one', 'More >>', (page) => page.getByRole('menuitem', { name: 'Detail Report' }).click()],
  'sums of bottles': ['bottles day by day', 'Report'],
  'returned bottles deleted': ['bottles day by day', first(/: Delete$/), 'Yes, Delete'],
};
