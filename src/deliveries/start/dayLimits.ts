import { firstAndLastDateOfMonth, getFutureDateFromDate, getPastMonth } from '../../core/Lib/dates';

/** The days that can be chosen for a round: back to the first of the month half a year ago, and 30 days ahead. */
export const dayLimits = (today: Date) => ({
  min: firstAndLastDateOfMonth(getPastMonth(6, today)).firstDay,
  max: getFutureDateFromDate(today, 30),
});
