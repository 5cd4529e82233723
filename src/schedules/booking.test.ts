/*
 * Checks the pure helpers for advance bookings: which days a pattern yields, how bookings are
 * grouped into cards and products, and which form entries count as booked.
 */
import { type Booking, type BookingStatus, bookedProducts, bookingDays, byProduct, type DatePattern, groupBookings } from './booking';

/**
 * The time part makes the text parse as local time. A bare date would be read as UTC, and
 * `getDate()` could then give the day before.
 */
const local = (text: string) => new Date(`${text}T00:00:00`);

/**
 * The end date counts only if a step lands on it: every second day from 1 to 6 gives 1, 3, 5. A
 * start after the end gives no days.
 */
const ranges: [pattern: DatePattern, start: string, end: string, days: number[]][] = [
  ['daily', '2028-02-28', '2028-03-01', [28, 29, 1]],
  ['alternate_days', '2027-03-01', '2027-03-06', [1, 3, 5]],
  ['every_trd_day', '2027-03-01', '2027-03-07', [1, 4, 7]],
  ['every_trd_day', '2027-03-01', '2027-03-01', [1]],
  ['daily', '2027-03-02', '2027-03-01', []],
];
test.each(ranges)('a %s booking from %s to %s has the expected days', (pattern, start, end, expected) => {
  // `picked` is filled on purpose, to show that patterns other than `custom` ignore it.
  const days = bookingDays({ pattern, startDate: local(start), endDate: local(end), picked: ['2027-03-12'] });
  expect(days.map((day) => new Date(day).getDate())).toEqual(expected);
});

test('picked days keep the order in which they were picked', () => {
  const picked = ['2027-03-12', '2027-03-05'];
  expect(bookingDays({ pattern: 'custom', startDate: local('2027-03-01'), endDate: local('2027-03-01'), picked })).toEqual(picked);
});

test('bookings are grouped by customer, shift and day, and then by product, in the order of the product ids', () => {
  const booking = (id: number, milkman_buyer_customer_id: number, shift: string, product_id: number) =>
    ({ id, milkman_buyer_customer_id, shift, product_id, order_date: '2027-03-01', status: 'approved' as BookingStatus }) as Booking;
  const bookings = [booking(1, 7, 'm', 12), booking(2, 3, 'm', 5), booking(3, 7, 'm', 5), booking(4, 7, 'e', 5), booking(5, 7, 'm', 12)];
  const ids = (groups: Booking[][]) => groups.map((group) => group.map(({ id }) => id));
  // Booking 4 has the same customer and day as 1, but another shift, so it forms its own group.
  expect(ids(groupBookings(bookings))).toEqual([[1, 3, 5], [2], [4]]);
  expect(ids(byProduct(groupBookings(bookings)[0] ?? []))).toEqual([[3], [1, 5]]);
});

test('a product is booked only with a quantity and a rate, either of which may be 0', () => {
  // Integer-like keys are enumerated in ascending order, so 2 comes before 5 in the result. The
  // text "0" is truthy and passes the filter, while a quantity of only spaces does not.
  const entries = {
    12: { quantity: '2', rate: '' },
    5: { quantity: '0', rate: '48.50' },
    7: { quantity: ' ', rate: '10' },
    2: { quantity: '1', rate: '5' },
  };
  expect(bookedProducts(entries).map(({ milkman_product_id }) => milkman_product_id)).toEqual(['2', '5']);
});
