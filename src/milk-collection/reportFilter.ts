import dayjs from 'dayjs';
import type { Choice } from '../components/window/PickerDialog';
import { dateHFormat } from '../core/Lib/dates';

/** The filter of a report on sellers. A new object reloads the report, even with equal values. */
export type ReportFilter = {
  startDate: Date;
  endDate: Date;
  /** The id is null for "None". */
  seller?: Choice<number | null>;
  /** The kind of entries, such as those of the morning. Undefined means all of them. */
  filterBy?: Choice<string>;
};

/** The filter with only the ids that requests need. */
export type SellerReportCriteria = {
  startDate: Date;
  endDate: Date;
  /** Null and undefined both mean all sellers. */
  sellerId?: number | null;
  /** For example "shift-morning", "product-7" or "paid". Undefined means all entries. */
  selectedFilter?: string;
};

export const reportCriteria = ({ startDate, endDate, seller, filterBy }: ReportFilter): SellerReportCriteria => ({
  startDate,
  endDate,
  sellerId: seller?.id,
  selectedFilter: filterBy?.id,
});

/** Converts the criteria to query parameters. */
export const queryOf = ({ startDate, endDate, sellerId, selectedFilter = '' }: SellerReportCriteria) => ({
  start_date: startDate,
  end_date: endDate,
  seller_id: sellerId ?? undefined,
  filter: selectedFilter,
});

/** Each of the two dates counts as a filter. */
export const countFilters = ({ seller, filterBy }: ReportFilter) => 2 + (seller?.id ? 1 : 0) + (filterBy ? 1 : 0);

export const describeFilter = ({ startDate, endDate, seller, filterBy }: ReportFilter) =>
  [dateHFormat(startDate), dateHFormat(endDate), seller?.id && seller.name, filterBy?.name].filter(Boolean).join(', ');

/** Returns the latest end date that the calendar offers. */
export const latestEnd = (start: Date, years: number) => dayjs(start).add(years, 'year').toDate();

/** Limits the end to the last day of the given number of years from the start. */
export function limitEnd(start: Date, end: Date, years: number): Date {
  const limit = dayjs(start).add(years, 'year');
  return dayjs(end).isBefore(limit, 'day') ? end : limit.subtract(1, 'day').toDate();
}

export const REPORT_YEARS = 2;

/** Returns the dates for a new start. An end that is too early or too late is moved. */
export const datesFrom = (startDate: Date, endDate: Date) => ({
  startDate,
  endDate: dayjs(endDate).isBefore(startDate, 'day') ? startDate : limitEnd(startDate, endDate, REPORT_YEARS),
});
