import { apiDelete, apiGet, apiPatch, apiPost } from '../core/server/apiClient';
import { type ActionResult, blockingCall, callFor, isAny, isList, isRecord } from '../core/server/serverCalls';
import type { Booking, BookingStatus } from './booking';
import type { Shift } from './schedule';

const V1 = '/api/v1/customers';
const bookingsOf = (customerId: number) => `${V1}/${customerId}/buyer_customer_order_bookings`;

/** Loads the bookings of one day, optionally only those with a status, and the number of bookings on each day that has any. */
export async function getOrderBookingsAction(
  date: Date | string,
  filter?: BookingStatus,
  isBGCall?: boolean,
): Promise<ActionResult<{ bookings: Booking[]; bookingCount: Record<string, number> }>> {
  const shape = { bookings: isList<Booking>, booking_count: isRecord<Record<string, number>> };
  const result = await callFor(isBGCall)(apiGet(`${V1}/buyer_customer_order_bookings`, { date, filter }), shape);
  return result.success ? { success: true, bookings: result.data.bookings, bookingCount: result.data.booking_count } : result;
}

/** The fields have the service's names. Quantity and rate are sent as typed. */
type BookedProduct = { milkman_product_id: string; quantity: string; rate: string };
type NewBooking = { customerId: number; dates: (Date | string)[]; shift: Shift; customerItems: BookedProduct[] };

/** Creates one booking for each day and product. */
export const addOrderBookingAction = ({ customerId, dates, shift, customerItems }: NewBooking): Promise<ActionResult> =>
  blockingCall(
    apiPost(`${bookingsOf(customerId)}/bulk_create`, {
      buyer_customer_order_booking: { order_dates: dates, shift, order_products: customerItems },
    }),
  );

type BookingIds = { customerId: number; orderId: number };

/** "oba" approves, "obr" rejects. */
export const updateOrderBookingAction = ({ customerId, orderId, status }: BookingIds & { status: 'oba' | 'obr' }): Promise<ActionResult> =>
  blockingCall(apiPatch(`${bookingsOf(customerId)}/${orderId}`, { status }), {}, { between: '\n\n' });

export const delOrderBookingAction = ({ customerId, orderId }: BookingIds): Promise<ActionResult> =>
  blockingCall(apiDelete(`${bookingsOf(customerId)}/${orderId}`));

/** Both dates are included. */
export async function cancelMultipleBooking({
  customerId,
  startDate,
  endDate,
}: {
  customerId: number;
  startDate: Date;
  endDate: Date;
}): Promise<ActionResult> {
  const call = apiDelete(`${bookingsOf(customerId)}/bulk_destroy`, { start_date: startDate, end_date: endDate });
  const result = await blockingCall(call, { message: isAny<string | undefined> });
  return result.success ? { success: true, message: result.data.message } : result;
}
