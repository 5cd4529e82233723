import dayjs from 'dayjs';
import timezone from 'dayjs/plugin/timezone.js';
import utc from 'dayjs/plugin/utc.js';

dayjs.extend(utc);
dayjs.extend(timezone);

/** The dairies' time zone, which may differ from that of the machine. */
const timeZone = process.env.TIME_ZONE ?? 'Asia/Kolkata';

/**
 * Whether a value is a date-time with "Z" or an offset. Any other text, such as "2027-01-31" or "31 Jan, 2027", is already a day
 * in the dairies' time zone.
 */
const isMoment = (value: Date | string) => value instanceof Date || /\d:\d\d.*(Z|[+-]\d\d:?\d\d)/.test(value);

const local = (value: Date | string) => (isMoment(value) ? dayjs(value).tz(timeZone) : dayjs(value));

/** Returns the day in the dairies' time zone, as the tables store it, such as "2027-01-31". */
export const dayOf = (moment: Date | string) => local(moment).format('YYYY-MM-DD');

/**
 * Returns the start of a day as the UTC date-time that the tables store. Comparing with it can use an index, unlike `day_of` for
 * each row.
 */
export const startOf = (day: string, later = 0) => dayjs.tz(day, timeZone).add(later, 'day').toISOString();

/** Every day from `from` to `to`, both included. Empty if `to` comes first. */
export const allDays = (from: string, to: string) =>
  Array.from({ length: dayjs(to).diff(from, 'day') + 1 }, (_, i) => dayjs(from).add(i, 'day').format('YYYY-MM-DD'));

/** Formats a day for files and messages. */
export const dayText = (day: string) => dayjs(day).format('DD MMM, YYYY');

/** Formats a period, or a single day. */
export const daysText = ({ from, to }: { from: string; to: string }) => (from === to ? dayText(from) : `${dayText(from)} – ${dayText(to)}`);

export const shiftText = (shift: string) => (shift === 'morning' ? 'Morning' : 'Evening');

/** Formats a date and time. */
export const timeText = (moment: Date | string) => local(moment).format('DD MMM, YYYY, hh:mm A');

/** Whether a value has no time of day: a text without one, or the phone's midnight. */
export const isDateOnly = (value: Date | string) => !isMoment(value) || local(value).isSame(local(value).startOf('day'));
