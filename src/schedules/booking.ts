import type { TextKey } from '../core/i18n';
import { dateRanges } from '../core/Lib/dates';
import { roundNumber } from '../core/Lib/numbers';

export type BookingStatus = 'pending' | 'approved' | 'rejected';

/** One product that a customer has ordered in advance for a day and shift. */
export type Booking = {
  id: number;
  milkman_buyer_customer_id: number;
  customer_name: string;
  order_date: string;
  /** "m" or "e", in lower or upper case. */
  shift: string;
  product_id: number;
  product_name: string;
  unit: string;
  quantity: number;
  rate: number;
  status: BookingStatus;
  /** Ordered in the customer app. The dairy can reject such a booking, but not delete it. */
  booked_by_buyer_customer: boolean;
  /** Formatted by the service. */
  created_at: string;
};

export const totalOf = ({ rate, quantity }: Booking) => roundNumber(rate * quantity);

/** Groups bookings by customer, day and shift, with a card for each group. Keeps the service's order. */
export function groupBookings(bookings: readonly Booking[]): Booking[][] {
  const groups = new Map<string, Booking[]>();
  for (const booking of bookings) {
    const key = `${booking.milkman_buyer_customer_id} ${booking.shift} ${booking.order_date}`;
    groups.set(key, [...(groups.get(key) ?? []), booking]);
  }
  return [...groups.values()];
}

/** Groups the bookings of a card by product, in the order of the product ids. */
export function byProduct(bookings: readonly Booking[]): Booking[][] {
  const ids = [...new Set(bookings.map(({ product_id }) => product_id))].sort((a, b) => a - b);
  return ids.map((id) => bookings.filter(({ product_id }) => product_id === id));
}

/** Which days of a range are booked. With `custom`, the user picks the days one by one. */
export type DatePattern = 'daily' | 'alternate_days' | 'every_trd_day' | 'custom';
export const datePatterns: { value: DatePattern; title: TextKey }[] = [
  { value: 'daily', title: 'schedule.daily' },
  { value: 'alternate_days', title: 'schedule.alternate_days' },
  { value: 'every_trd_day', title: 'schedule.every_trd_day' },
  { value: 'custom', title: 'schedule.custom' },
];
const steps = { daily: 1, alternate_days: 2, every_trd_day: 3 };

type Days = { pattern: DatePattern; startDate: Date; endDate: Date; picked: string[] };

export const bookingDays = ({ pattern, startDate, endDate, picked }: Days): (Date | string)[] =>
  pattern === 'custom' ? picked : dateRanges(startDate, endDate, steps[pattern]);

/** The form's values for a product, as typed. */
export type Entry = { quantity: string; rate: string };

/** Returns the products that have both a quantity and a rate. */
export const bookedProducts = (entries: Record<number, Entry>) =>
  Object.entries(entries)
    .filter(([, { quantity, rate }]) => quantity.trim() && rate.trim())
    .map(([milkman_product_id, entry]) => ({ milkman_product_id, ...entry }));
