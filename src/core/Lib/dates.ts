import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';

dayjs.extend(relativeTime);

/**
 * A date from a picker or the service. A string without a time means local midnight, and undefined means now. Invalid dates are shown as
 * "Invalid Date". The names of months are always English.
 */
type DateLike = Date | string | number | null | undefined;

/** Some date fields start with this date. */
export const appStartedAt = new Date();

const inPattern = (pattern: string) => (date?: DateLike) => dayjs(date).format(pattern);

export const dateHFormat = inPattern('DD MMM, YYYY');
export const dateMYFormat = inPattern('MMM YYYY');
export const dateYFormat = inPattern('YYYY');
export const dateDMFormat = inPattern('DD MMM');
export const dateDFormat = inPattern('DD');
export const dateTimeFormat = inPattern('DD MMM, YYYY, hh:mm A');
export const getTime = inPattern('hh:mm A');
export const monthFormat = inPattern('MMMM');
/** Identifies a day, for example in a calendar. */
export const calenderDFormat = inPattern('YYYY-MM-DD');

export function fileNameDateFormat(date?: DateLike) {
  const time = dayjs(date);
  const hundredths = String(Math.floor(time.millisecond() / 10)).padStart(2, '0');
  return time.format(`DD-MMM-YYYY-hh-mm-ss-[${hundredths}]-A`);
}

export const getCurrentMonth = () => monthFormat();
export const getLastMonName = () => dayjs().subtract(1, 'month').format('MMMM');

/** In words: "3 days ago", "in 2 hours". */
export function timeAgo(date?: DateLike) {
  const time = dayjs(date);
  return time.isValid() ? time.fromNow() : time.format();
}

const DAY = 86_400_000;
export const getDiffOfDates = (from: Date, to: Date) => (to.getTime() - from.getTime()) / DAY;

export const getFutureDateFromDate = (date: Date, days: number) => dayjs(date).add(days, 'day').toDate();
export const getFutureDate = (days: number) => getFutureDateFromDate(new Date(), days);
export const getPastDate = (days: number) => getFutureDate(-days);

/** A day that doesn't exist runs over into the next month: one month before 31 March is 3 March. */
export function getPastMonth(months: number, from = new Date()) {
  const date = new Date(from);
  date.setMonth(date.getMonth() - months);
  return date;
}

export const readDate = (date: DateLike) => dayjs(date).toDate();
export const laterOf = (a: Date, b: Date) => (a < b ? b : a);

export const dateWithoutTime = (date: DateLike) => dayjs(date).startOf('day').toDate();

/** Returns a picked day with the time of `time`. */
export function atTimeOf(day: Date, time: Date) {
  const moment = new Date(time);
  moment.setFullYear(day.getFullYear(), day.getMonth(), day.getDate());
  return moment;
}

export const firstAndLastDateOfMonth = (date: DateLike) => ({
  firstDay: dayjs(date).startOf('month').toDate(),
  lastDay: dayjs(date).endOf('month').startOf('day').toDate(),
});

/** Whether it is time for the morning shift: from 5 am to 3 pm. */
export function isDayTime() {
  const hour = new Date().getHours();
  return hour >= 5 && hour < 15;
}

/** Every `step`th day from the start to the end, both at midnight. */
export function dateRanges(start: DateLike, end: DateLike, step: number) {
  const days: Date[] = [];
  if (!(step >= 1)) return days;
  const last = dateWithoutTime(end);
  for (let day = dateWithoutTime(start); day <= last; day = dateWithoutTime(getFutureDateFromDate(day, step))) days.push(day);
  return days;
}

const everyNthDay = (step: number) => (start: DateLike, count: number) =>
  Array.from({ length: count }, (_, i) =>
    dayjs(start)
      .add(i * step, 'day')
      .format('DD MMM'),
  );
export const alternateDays = everyNthDay(2);
export const everyTrdDays = everyNthDay(3);
