import { color } from '../core/theme';
import { deliveryLook, orderLook, requestLook } from './estoreStatus';
import { deliveryButtons, type FilterButtons, orderButtons, requestButtons } from './storeFilter';

test('an unknown status looks like a problem', () => {
  const strange = { icon: 'calendar-alert', color: undefined, borderColor: color.danger, textColor: color.danger };
  expect(orderLook('lost')).toEqual(strange);
  expect(requestLook('Active')).toEqual(strange);
  expect(deliveryLook('pending')).toEqual({ text: 'Unknown', textColor: color.rejected });
});

test('every status in the filters is known', () => {
  const statuses = (buttons: FilterButtons[]) => Object.keys(buttons.at(-1)?.names ?? {});
  for (const status of statuses(orderButtons)) expect(orderLook(status).icon).not.toBe('calendar-alert');
  for (const status of statuses(requestButtons)) expect(requestLook(status).icon).not.toBe('calendar-alert');
  for (const status of statuses(deliveryButtons)) expect(deliveryLook(status).text).not.toBe('Unknown');
});

test('a refunded payment has the colour of delivered orders, with a red ring', () => {
  const { borderColor, color: tint } = orderLook('pg_payment_refunded');
  expect([borderColor, tint]).toEqual([color.danger, color.estoreDone]);
});
