import dayjs from 'dayjs';
import type { Choice } from '../components/window/PickerDialog';
import { dateHFormat, firstAndLastDateOfMonth } from '../core/Lib/dates';

/** What a report on the sellers is limited to. Another record loads the report anew, also one with equal values. */
export type ReportFilter = {
  startDate: Date;
  endDate: Date;
  /** "None" has no id. */
  seller?: Choice<number | null>;
  /** Which entries count, such as those of the morning; without it, all of them. */
  filterBy?: Choice<string>;
};

/** The same for the calls to the service. */
export type ReportWishes = {
  startDate: Date;
  endDate: Date;
  /** None stands for all of them. */
  sellerId?: number | null;
  /** Such as "shift-morning", "product-7" or "paid"; without it, all entries. */
  selectedFilter?: string;
};

export const reportWishes = ({ startDate, endDate, seller, filterBy }: ReportFilter): ReportWishes => ({
  startDate,
  endDate,
  sellerId: seller?.id,
  selectedFilter: filterBy?.id,
});

/** As the service reads them. */
export const queryOf = ({ startDate, endDate, sellerId, selectedFilter = '' }: ReportWishes) => ({
  start_date: startDate,
  end_date: endDate,
  seller_id: sellerId ?? undefined,
  filter: selectedFilter,
});

/** Each date counts. */
export const countFilters = ({ seller, filterBy }: ReportFilter) => 2 + (seller?.id ? 1 : 0) + (filterBy ? 1 : 0);

export const describeFilter = ({ startDate, endDate, seller, filterBy }: ReportFilter) =>
  [dateHFormat(startDate), dateHFormat(endDate), seller?.id && seller.name, filterBy?.name].filter(Boolean).join(', ');

/** A report on the month of that day. */
export function monthOf(day: Date) {
  const { firstDay, lastDay } = firstAndLastDateOfMonth(day);
  return { startDate: firstDay, endDate: lastDay };
}

/** How far the calendar for the end lets go. */
export const lastEnd = (start: Date, years: number) => dayjs(start).add(years, 'year').toDate();

/** An end that is too far from a new start comes nearer, to the last day of those years. */
export function nearerEnd(start: Date, end: Date, years: number): Date {
  const limit = dayjs(start).add(years, 'year');
  return dayjs(end).isBefore(limit, 'day') ? end : limit.subtract(1, 'day').toDate();
}

export const REPORT_YEARS = 2;

/** The end of a report follows a new start. */
export const withStart = (startDate: Date, endDate: Date) => ({
  startDate,
  endDate: dayjs(endDate).isBefore(startDate, 'day') ? startDate : nearerEnd(startDate, endDate, REPORT_YEARS),
});
