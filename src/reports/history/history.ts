import { monthOf } from '../../components/form/quickDates';
import { sumOf } from '../../core/Lib/numbers';
import type { ReportParams } from '../../core/routes';
import type { MonthlyOrderRow } from '../../core/slices/orderMonthlyHistory';

/** The filter of the older reports. Both dates are included. An id of null means that the user has chosen "all". */
export type HistoryFilter = {
  startDate: Date;
  endDate: Date;
  customerId?: number | null;
  deliveryBoyId?: number | null;
};

/** If the report is opened for a day, it starts with the whole month of that day. Otherwise, it starts with today. */
export function initialFilter({ customerId, endDate }: ReportParams = {}, today = new Date()): HistoryFilter {
  const days = endDate ? monthOf(endDate) : { startDate: today, endDate: today };
  return { ...days, customerId: customerId || undefined };
}

/** Returns the row after the one with this id, or the first row if the id is not in the list, as for a deleted customer. */
export function nextOf<Row extends { id: number }>(rows: readonly Row[], id: number): Row | undefined {
  return rows[rows.findIndex((row) => row.id === id) + 1];
}

/** Returns the amount that a customer owed before the report's dates. Below 0, it is an advance. */
export const pastDue = ({ due, products, delivery_charge, paid_bw_dates }: MonthlyOrderRow) =>
  sumOf([due, paid_bw_dates, -delivery_charge, ...products.map((line) => -line.total_product_price)], Number);
