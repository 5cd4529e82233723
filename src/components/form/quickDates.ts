import { dateWithoutTime, firstAndLastDateOfMonth, getFutureDateFromDate } from '../../core/Lib/dates';

export type QuickDate = 'today' | 'yesterday' | 'thisMonth' | 'lastMonth' | 'allDates';
/** Presets start each day at midnight, picked days may have a time. An empty range means all dates. */
export type DateRange = { startDate?: Date; endDate?: Date };

/** Returns the first and last day of the month. */
export function monthOf(day: Date | string = new Date()) {
  const { firstDay, lastDay } = firstAndLastDateOfMonth(day);
  return { startDate: firstDay, endDate: lastDay };
}

export function quickDateRange(choice: QuickDate, today = new Date()): DateRange {
  const day = (date: Date) => ({ startDate: dateWithoutTime(date), endDate: dateWithoutTime(date) });
  switch (choice) {
    case 'today':
      return day(today);
    case 'yesterday':
      return day(getFutureDateFromDate(today, -1));
    case 'thisMonth':
      return monthOf(today);
    case 'lastMonth':
      return monthOf(new Date(today.getFullYear(), today.getMonth() - 1));
    case 'allDates':
      return {};
  }
}
