import type { Journey } from './steps.ts';

/** The online store. */
export const storeJourneys: Record<string, Journey> = {
  'store orders': ['dashboard', 'E-Store', 'Orders'],
  'store orders filtered': ['store orders', 'Search...', 'confirmed', 'Apply Filter'],
  'store order': ['store orders', /^Pallavi Wagh/],
  'store order taken on': ['store order', /^Order Status Update/, 'confirmed'],
  'store order declined': [
    'store orders',
    /^Anita D'Souza/,
    /^Order Status Update/,
    'declined',
    { 'Why do you want to decline': 'No milk until Monday' },
    'Yes',
  ],
  'persons for a store order': ['store order', /^Order Assign To Delivery Boy/],
  'store order assigned': ['persons for a store order', 'Suresh Jadhav'],
  'history of a store order': ['store order', /^Estore Order Status History/],

  'start of the store round': ['start of the round', 'E-Store'],
  'store deliveries': ['start of the store round', 'START DELIVERY'],
  'store deliveries filtered': ['store deliveries', 'Ready to Delivery', 'Delivered', 'Apply Filter'],
  'store delivery': ['store deliveries', 'Details: #1022'],
  'store delivery given up': [
    'store deliveries',
    'Details: #1021',
    'Cancel Delivery',
    { 'Why do you want to decline': 'Nobody opened' },
    'Yes',
  ],
  'ways to pay at the door': ['store delivery', 'Receive Payment'],
  'store order brought': ['ways to pay at the door', 'Cash', 'Done Delivery'],

  'store message': ['account page', 'E-Store Settings'],
  'store message changed': ['store message', { 'Top Message': 'No milk on Sunday' }, 'Update'],
};
