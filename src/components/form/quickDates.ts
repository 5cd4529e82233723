import { dateWithoutTime, firstAndLastDateOfMonth, getFutureDateFromDate } from '../../core/Lib/dates';

export type QuickDate = 'today' | 'yesterday' | 'thisMonth' | 'lastMonth' | 'allDates';
/** Each date is the start of its day. An empty range means all dates. */
export type DateRange = { startDate?: Date; endDate?: Date };

export function quickDateRange(choice: QuickDate, today = new Date()): DateRange {
  const day = (date: Date) => ({ startDate: dateWithoutTime(date), endDate: dateWithoutTime(date) });
  const month = (date: Date) => {
    const { firstDay, lastDay } = firstAndLastDateOfMonth(date);
    return { startDate: firstDay, endDate: lastDay };
  };
  switch (choice) {
    case 'today':
      return day(today);
    case 'yesterday':
      return day(getFutureDateFromDate(today, -1));
    case 'thisMonth':
      return month(today);
    case 'lastMonth':
      return month(new Date(today.getFullYear(), today.getMonth() - 1));
    case 'allDates':
      return {};
  }
}
