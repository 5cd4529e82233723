import { color } from '../core/theme';
import { esoreOnetimeOrderStatusJson, orderStatusObj, subsStatusObj } from './estoreStatus';
import { deliveryButtons, type FilterButtons, orderButtons, requestButtons } from './storeFilter';

test('a status that the app does not know looks like one that wants a look', () => {
  const strange = { icon: 'calendar-alert', color: undefined, borderColor: color.danger, textStyle: { color: color.danger } };
  expect(orderStatusObj({ deliveryStatus: 'lost' })).toEqual(strange);
  expect(subsStatusObj('Active')).toEqual(strange);
  expect(esoreOnetimeOrderStatusJson('pending')).toMatchObject({ text: 'Unknown', textColor: color.rejected });
});

test('every status that a list can be limited to has a look of its own', () => {
  const statuses = (buttons: FilterButtons[]) => Object.keys(buttons.at(-1)?.names ?? {});
  for (const status of statuses(orderButtons)) expect(orderStatusObj({ deliveryStatus: status }).icon).not.toBe('calendar-alert');
  for (const status of statuses(requestButtons)) expect(subsStatusObj(status).icon).not.toBe('calendar-alert');
  for (const status of statuses(deliveryButtons)) expect(esoreOnetimeOrderStatusJson(status).text).not.toBe('Unknown');
});

test('refunded money has a red ring around the colour of what is settled', () => {
  const { borderColor, color: tint } = orderStatusObj({ deliveryStatus: 'pg_payment_refunded' });
  expect([borderColor, tint]).toEqual([color.danger, color.estoreDone]);
});
