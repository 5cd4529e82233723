/*
 * Checks the dates of the next monthly charges around the 15th, month ends, leap years and the
 * turn of the year, then the form values derived from a stored scheme.
 */
import { type ChargeScheme, getEndOfMonthDate, getMidOfMonthDate, schemeFields } from './deliveryCharge';

test.each([
  // today, next charge in the middle, next one at the end of a month
  ['2026-04-14', '15 Apr, 2026', '30 Apr, 2026'],
  ['2026-04-15', '15 May, 2026', '30 Apr, 2026'],
  ['2026-04-30', '15 May, 2026', '31 May, 2026'],
  ['2026-01-31', '15 Feb, 2026', '28 Feb, 2026'],
  ['2028-01-31', '15 Feb, 2028', '29 Feb, 2028'],
  ['2026-02-28', '15 Mar, 2026', '31 Mar, 2026'],
  ['2026-12-31', '15 Jan, 2027', '31 Jan, 2027'],
])('on %s the next charges are due on %s and %s', (today, middle, end) => {
  // Without a zone this is local time, and late in the evening, so a mix-up with UTC would show as
  // a wrong day in zones behind it.
  const date = new Date(`${today}T23:30:00`);
  expect([getMidOfMonthDate(date), getEndOfMonthDate(date)]).toEqual([middle, end]);
});

const monthly = { amount: 200, mid_of_month: false, end_of_month: true };
// A charge of 0 per delivery counts as set, and a per-delivery charge wins over a recurring one.
test.each<[string, ChargeScheme, object]>([
  ['none', {}, { chargeType: 'oneTimeOnly', amount: '' }],
  ['0 with each delivery', { perDeliveryCharge: 0, recurring: null }, { chargeType: 'perDelivery', amount: '0' }],
  ['both', { perDeliveryCharge: 5, recurring: monthly }, { chargeType: 'perDelivery', amount: '5' }],
  [
    'monthly',
    { perDeliveryCharge: null, recurring: monthly },
    { chargeType: 'recurring', amount: '200', midOfMonth: false, endOfMonth: true },
  ],
])("the form opens with the customer's current scheme: %s", (_, scheme, fields) => {
  expect(schemeFields(scheme)).toEqual(fields);
});
