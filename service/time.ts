import dayjs from 'dayjs';
import timezone from 'dayjs/plugin/timezone.js';
import utc from 'dayjs/plugin/utc.js';

dayjs.extend(utc);
dayjs.extend(timezone);

/** Where the dairies are, wherever this runs. */
const timeZone = process.env.TIME_ZONE ?? 'Asia/Kolkata';

/** A date-time with "Z" or an offset. Other texts, such as "2027-01-31" or "31 Jan, 2027", name a day of the dairies already. */
const isMoment = (value: Date | string) => value instanceof Date || /\d:\d\d.*(Z|[+-]\d\d:?\d\d)/.test(value);

const local = (value: Date | string) => (isMoment(value) ? dayjs(value).tz(timeZone) : dayjs(value));

/** The day on the dairies' calendar, such as "2027-01-31": what the tables keep. */
export const dayOf = (moment: Date | string) => local(moment).format('YYYY-MM-DD');

/** The first moment of a day, as the tables keep moments: unlike `day_of` of each row, an index finds it. */
export const startOf = (day: string, later = 0) => dayjs.tz(day, timeZone).add(later, 'day').toISOString();

/** Every day from one to the other, both included; none when they are the wrong way round. */
export const allDays = (from: string, to: string) =>
  Array.from({ length: dayjs(to).diff(from, 'day') + 1 }, (_, i) => dayjs(from).add(i, 'day').format('YYYY-MM-DD'));

/** A day as people read it, in files and messages. */
export const dayText = (day: string) => dayjs(day).format('DD MMM, YYYY');

/** The days from the first to the last one. */
export const daysText = ({ from, to }: { from: string; to: string }) => (from === to ? dayText(from) : `${dayText(from)} – ${dayText(to)}`);

export const shiftText = (shift: string) => (shift === 'morning' ? 'Morning' : 'Evening');

/** A moment as people read it. */
export const timeText = (moment: Date | string) => local(moment).format('DD MMM, YYYY, hh:mm A');

/** Whether a value tells no more than a day: a text without a time, or the phone's midnight. */
export const isDayAlone = (value: Date | string) => !isMoment(value) || local(value).isSame(local(value).startOf('day'));
