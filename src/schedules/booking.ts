import { roundNumber } from '../core/Lib/numbers';

export type BookingStatus = 'pending' | 'approved' | 'rejected';

/** One product for one customer, day and shift, ordered ahead. */
export type Booking = {
  id: number;
  milkman_buyer_customer_id: number;
  customer_name: string;
  order_date: string;
  /** "m" or "e", in small letters or capitals. */
  shift: string;
  product_id: number;
  product_name: string;
  unit: string;
  quantity: number;
  rate: number;
  status: BookingStatus;
  /** Placed in the customer app: the dairy rejects it rather than deleting it. */
  booked_by_buyer_customer: boolean;
  /** As the service writes it. */
  created_at: string;
};

export const totalOf = ({ rate, quantity }: Booking) => roundNumber(rate * quantity);

/** A card shows what one customer gets on one day and shift. Cards and their bookings keep the service's order. */
export function groupBookings(bookings: readonly Booking[]): Booking[][] {
  const groups = new Map<string, Booking[]>();
  for (const booking of bookings) {
    const key = `${booking.milkman_buyer_customer_id} ${booking.shift} ${booking.order_date}`;
    groups.set(key, [...(groups.get(key) ?? []), booking]);
  }
  return [...groups.values()];
}

/** Inside a card those of one product stand together, in the order of the products' ids. */
export function byProduct(bookings: readonly Booking[]): Booking[][] {
  const ids = [...new Set(bookings.map(({ product_id }) => product_id))].sort((a, b) => a - b);
  return ids.map((id) => bookings.filter(({ product_id }) => product_id === id));
}
