/*
 * Checks `totalPrice` against a table of dates, free days and prices, including free days that
 * cover everything, an end before the start, and rounding.
 */
import { totalPrice } from './banner';

// The second row, traced: 14 January to 12 February is 30 days, 12 are free, 18 * 10 = 180, and 18
// % more makes 212.4.
test.each([
  // from, to, free days left, price of a day, GST, total
  ['2027-01-14T09:30', '2027-02-12T09:30', 0, 10, 18, 354],
  ['2027-01-14T09:30', '2027-02-12T09:30', 12, 10, 18, 212.4],
  ['2027-01-14T09:30', '2027-02-12T09:30', 30, 10, 18, 0],
  // The time of day doesn't matter.
  ['2027-01-14T23:59', '2027-01-15T00:00', 0, 10, 18, 23.6],
  ['2027-01-14T00:00', '2027-01-14T23:59', 0, 10, 18, 11.8],
  ['2027-01-14T00:00', '2027-01-10T00:00', 0, 10, 18, 0],
  ['2027-01-14T00:00', '2027-01-20T00:00', 0, 10, 18, 82.6],
  ['2027-01-14T00:00', '2027-01-16T00:00', 0, 1.1, 18, 3.894],
])('a banner from %s to %s with %d free days at %d a day + %d %% costs %d', (from, to, free, per_day_price, gst, total) => {
  const terms = { banner_days: { total_free_days: 12, remaining_free_banner_days: free }, banner_plan: { per_day_price, gst } };
  expect(totalPrice(new Date(from), new Date(to), terms)).toBe(total);
});
