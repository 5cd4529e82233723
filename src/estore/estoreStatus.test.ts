import { color } from '../core/theme';
import { esoreOnetimeOrderStatusJson, estoreFilters, orderStatusObj, subsStatusObj } from './estoreStatus';

test('a status that the app does not know looks like one that wants a look', () => {
  const strange = { icon: 'calendar-alert', color: undefined, borderColor: color.danger, textStyle: { color: color.danger } };
  expect(orderStatusObj({ deliveryStatus: 'lost' })).toEqual(strange);
  expect(subsStatusObj('Active')).toEqual(strange);
  expect(esoreOnetimeOrderStatusJson('pending')).toMatchObject({ text: 'Unknown', textColor: color.rejected });
});

test('every status that a list can be limited to has a look of its own', () => {
  const { orders, deliveries, subscriptions } = estoreFilters;
  for (const { id } of orders.deliveryStatusBtns) expect(orderStatusObj({ deliveryStatus: id }).icon).not.toBe('calendar-alert');
  for (const { id } of subscriptions.subscriptionStatusBtns) expect(subsStatusObj(id).icon).not.toBe('calendar-alert');
  for (const { id } of deliveries.deliveryStatusBtns) expect(esoreOnetimeOrderStatusJson(id).text).not.toBe('Unknown');
});

test('refunded money has a red ring around the colour of what is settled', () => {
  const { borderColor, color: tint } = orderStatusObj({ deliveryStatus: 'pg_payment_refunded' });
  expect([borderColor, tint]).toEqual([color.danger, color.estoreDone]);
});
