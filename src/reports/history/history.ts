import { firstAndLastDateOfMonth } from '../../core/Lib/dates';
import { roundNumber } from '../../core/Lib/numbers';
import type { ReportParams } from '../../core/routes';
import type { MonthlyOrderRow } from '../../core/slices/orderMonthlyHistory';

/** What the older reports are limited to. Both days count; null stands for everybody, once that was chosen. */
export type HistoryFilter = {
  startDate: Date;
  endDate: Date;
  customerId?: number | null;
  deliveryBoyId?: number | null;
};

export function monthOf(day: Date | string = new Date()) {
  const { firstDay, lastDay } = firstAndLastDateOfMonth(day);
  return { startDate: firstDay, endDate: lastDay };
}

/** A report opened for a day shows the whole month of it, else today. */
export function firstFilter({ customerId, endDate }: ReportParams = {}, today = new Date()): HistoryFilter {
  const days = endDate ? monthOf(endDate) : { startDate: today, endDate: today };
  return { ...days, customerId: customerId || undefined };
}

/** Whoever follows in the list; nobody after the last. Somebody who is not in it, such as a deleted customer, leads to the first. */
export function nextOf<Row extends { id: number }>(rows: readonly Row[], id: number): Row | undefined {
  return rows[rows.findIndex((row) => row.id === id) + 1];
}

/** What a customer owed before the days of the report; below 0 it was paid ahead. */
export function pastDue({ due, products, delivery_charge, paid_bw_dates }: MonthlyOrderRow) {
  const sold = products.reduce((sum, line) => sum + line.total_product_price, delivery_charge);
  return roundNumber(due - sold + paid_bw_dates);
}
