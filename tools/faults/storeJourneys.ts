/*
 * The chains here start from screens of other tables: "dashboard", "start of the round" and
 * "account page". Entries that change an order or a delivery in opposite ways pick different ones:
 * "store order confirmed" opens Pallavi Wagh's order and "store order declined" that of Anita
 * D'Souza, just as delivery #1022 is completed and #1021 cancelled. Keep them apart, since the
 * recordings share one service. Dialogs that ask for a number get `typeNumber`, which reads it
 * from the dialog at that moment, so no number is fixed here.
 */
import { first, type Journey, typeNumber, typeReason } from './steps.ts';

/** The online store. */
export const storeJourneys: Record<string, Journey> = {
  'online store': ['dashboard', 'E-Store'],
  'subscription requests': ['online store', 'Subscriptions'],
  'pending requests': ['subscription requests', 'Search...', 'Pending', 'Apply Filter'],
  'request approved': ['subscription requests', /^Deepa Nair/, 'Approve', typeNumber, 'Yes'],
  'request declined': ['subscription requests', /^Rohan Bhosale/, 'Decline', typeNumber, 'Yes'],
  'delivery areas': ['online store', 'Locations'],
  'products of an area': ['delivery areas', 'Product (7)'],
  'products of an area saved': ['products of an area', 'Select All', 'Save'],
  'persons of an area': ['delivery areas', 'Delivery Person (0)'],
  'persons of an area saved': ['persons of an area', 'Select All', 'Save'],
  'payment in an area': ['delivery areas', first('Onetime Order Payment Mode'), 'Online Payment', 'Save'],
  'area found on the map': ['delivery areas', 'To create delivery location', { 'Enter Location': 'Pune' }, 'Search'],
  'area drawn': [
    'delivery areas',
    'To create delivery location',
    async (page) => {
      // A map has neither a button name nor a text box for the corners, so this step has to be a
      // function.
      const map = page.locator('.leaflet-container');
      // Three points that don't lie on one line, the fewest that enclose an area. They are clicked
      // in this order, one after the other.
      for (const position of [
        { x: 100, y: 200 },
        { x: 300, y: 220 },
        { x: 200, y: 400 },
      ]) {
        // The position counts from the map's top left corner, so the map must be more than 300
        // pixels wide and 400 high for all three clicks to land on it.
        await map.click({ position });
        // `take` waits for the app only after the whole function, so without this pause the next
        // corner would follow at once. The three pauses add 300 ms.
        await page.waitForTimeout(100);
      }
    },
    { 'Enter Location Name': 'Market' },
    'Save',
  ],
  'area changed': ['delivery areas', 'College Road: Edit', { 'Enter Location Name': 'College Road West' }, 'Save'],
  'area deleted': ['delivery areas', 'Panchavati: Delete', typeNumber, 'Yes'],
  'store customers': ['online store', 'Customers'],
  'addresses of a buyer': ['store customers', 'Deepa Nair', /^Addresses/],

  'store orders': ['dashboard', 'E-Store', 'Orders'],
  'store orders filtered': ['store orders', 'Search...', 'confirmed', 'Apply Filter'],
  'store order': ['store orders', /^Pallavi Wagh/],
  'store order confirmed': ['store order', /^Order Status Update/, 'confirmed'],
  'store order declined': ['store orders', /^Anita D'Souza/, /^Order Status Update/, 'declined', typeReason('No milk until Monday'), 'Yes'],
  'persons for a store order': ['store order', /^Order Assign To Delivery Boy/],
  'store order assigned': ['persons for a store order', 'Suresh Jadhav'],
  'history of a store order': ['store order', /^Estore Order Status History/],

  'start of the store round': ['start of the round', 'E-Store'],
  'store deliveries': ['start of the store round', 'START DELIVERY'],
  'store deliveries filtered': ['store deliveries', 'Ready to Delivery', 'Delivered', 'Apply Filter'],
  'store delivery': ['store deliveries', 'Details: #1022'],
  'store delivery cancelled': ['store deliveries', 'Details: #1021', 'Cancel Delivery', typeReason('Nobody opened'), 'Yes'],
  'payment methods at the door': ['store delivery', 'Receive Payment'],
  'store order delivered': ['payment methods at the door', 'Cash', 'Done Delivery'],

  'store message': ['account page', 'E-Store Settings'],
  'store message changed': ['store message', { 'Top Message': 'No milk on Sunday' }, 'Update'],
};
