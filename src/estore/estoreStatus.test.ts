/*
 * Checks that the status looks and the filters of the store agree, and how unknown statuses are
 * drawn.
 */
import { color } from '../core/theme';
import { esoreOnetimeOrderStatusJson, orderStatusObj, subsStatusObj } from './estoreStatus';
import { deliveryButtons, type FilterButtons, orderButtons, requestButtons } from './storeFilter';

test('an unknown status looks like a problem', () => {
  // The icon's colour is undefined here, though ring and text are red, because the fallback clears
  // it.
  const strange = { icon: 'calendar-alert', color: undefined, borderColor: color.danger, textStyle: { color: color.danger } };
  expect(orderStatusObj({ deliveryStatus: 'lost' })).toEqual(strange);
  // Keys are case-sensitive, so 'Active' is unknown while 'active' is not.
  expect(subsStatusObj('Active')).toEqual(strange);
  // The delivery side has no look for 'pending'; its fallback is the declined look with another
  // text.
  expect(esoreOnetimeOrderStatusJson('pending')).toMatchObject({ text: 'Unknown', textColor: color.rejected });
});

test('every status in the filters is known', () => {
  // Reads the last button group, so the statuses must stay last in each list.
  const statuses = (buttons: FilterButtons[]) => Object.keys(buttons.at(-1)?.names ?? {});
  for (const status of statuses(orderButtons)) expect(orderStatusObj({ deliveryStatus: status }).icon).not.toBe('calendar-alert');
  for (const status of statuses(requestButtons)) expect(subsStatusObj(status).icon).not.toBe('calendar-alert');
  for (const status of statuses(deliveryButtons)) expect(esoreOnetimeOrderStatusJson(status).text).not.toBe('Unknown');
});

test('a refunded payment has the colour of delivered orders, with a red ring', () => {
  const { borderColor, color: tint } = orderStatusObj({ deliveryStatus: 'pg_payment_refunded' });
  expect([borderColor, tint]).toEqual([color.danger, color.estoreDone]);
});
