/*
 * Checks the date helpers in three time zones, and then some of them at fixed moments. Each group
 * sets its zone on the real process before its tests run, and the zone from the start is put back
 * at the end. `at` freezes the clock for helpers that read the present, and real timers return
 * after each test. Most expected dates are built from local parts, so the same values hold in each
 * zone.
 */
import { runInThisContext } from 'node:vm';
import {
  alternateDays,
  calenderDFormat,
  dateDFormat,
  dateDMFormat,
  dateHFormat,
  dateMYFormat,
  dateRanges,
  dateTimeFormat,
  dateWithoutTime,
  everyTrdDays,
  fileNameDateFormat,
  firstAndLastDateOfMonth,
  getDiffOfDates,
  getFutureDateFromDate,
  getLastMonName,
  getPastDate,
  getPastMonth,
  getTime,
  isDayTime,
  monthFormat,
  timeAgo,
} from './dates';

// Jest gives tests a copy of `process`, but only the real one can change the time zone.
const setZone = (zone = '') => runInThisContext(zone ? `process.env.TZ = '${zone}'` : 'delete process.env.TZ');
/**
 * May be undefined, in which case `setZone` deletes the variable instead of setting it.
 */
const homeZone = process.env.TZ;
afterAll(() => setZone(homeZone));

/**
 * A text without an offset is read as local time, so the zone has to be set before this is called.
 */
const at = (time: string) => jest.useFakeTimers({ now: new Date(time) });
afterEach(() => jest.useRealTimers());

// One zone east of UTC, one west of it with daylight saving time, and one where the clock change skips midnight.
describe.each([
  ['Asia/Kolkata', -330],
  ['America/New_York', 300],
  ['Africa/Cairo', -120],
])('in %s', (zone, minutesBehind) => {
  beforeAll(() => setZone(zone));

  test('dates are shown in local time', () => {
    // Proves that the zone change took effect. Otherwise the group could pass in the home zone
    // without testing its own.
    expect(new Date(2024, 0, 1).getTimezoneOffset()).toBe(minutesBehind);
    const shown = [dateHFormat, dateDMFormat, dateDFormat, dateMYFormat, monthFormat, calenderDFormat, dateTimeFormat];
    expect(shown.map((format) => format('2024-03-05'))).toEqual([
      '05 Mar, 2024',
      '05 Mar',
      '05',
      'Mar 2024',
      'March',
      '2024-03-05',
      '05 Mar, 2024, 12:00 AM',
    ]);
    expect(getTime(new Date(2024, 2, 5, 14, 7))).toBe('02:07 PM');
    // The last number is hundredths of a second, rounded down: 437 ms gives 43.
    expect(fileNameDateFormat(new Date(2024, 2, 5, 14, 7, 9, 437))).toBe('05-Mar-2024-02-07-09-43-PM');
    expect(dateWithoutTime('2024-03-05T23:59:00')).toEqual(new Date(2024, 2, 5));
  });

  test('lists of days miss no day when the clocks change', () => {
    const days = (from: string, to: string, step: number) => dateRanges(from, to, step).map((day) => dateDMFormat(day));
    expect(days('2024-03-05', '2024-03-05', 1)).toEqual(['05 Mar']);
    expect(days('2024-03-05', '2024-03-04', 1)).toEqual([]);
    // A step of 0 would never reach the end, so the list is empty instead of the loop running on.
    expect(days('2024-03-05', '2024-03-06', 0)).toEqual([]);
    expect(days('2024-03-01', '2024-03-10', 3)).toEqual(['01 Mar', '04 Mar', '07 Mar', '10 Mar']);
    expect(days('2024-03-01', '2024-03-09', 3)).toEqual(['01 Mar', '04 Mar', '07 Mar']);
    // An invalid start compares as false with the end, so the loop adds nothing.
    expect(days('nonsense', '2024-03-09', 1)).toEqual([]);
    // This includes both clock changes of the year.
    const year = dateRanges('2024-01-01', '2024-12-31', 1);
    expect(year).toHaveLength(366);
    // Together with the length, this shows that no day is listed twice, as could happen when a day
    // has 25 hours.
    expect(new Set(year.map(calenderDFormat))).toHaveProperty('size', 366);

    expect(alternateDays('2024-01-30', 3)).toEqual(['30 Jan', '01 Feb', '03 Feb']);
    expect(everyTrdDays('2024-02-27', 3)).toEqual(['27 Feb', '01 Mar', '04 Mar']);
  });

  test('adding days or months keeps the time of day', () => {
    const picked = new Date(2024, 2, 9, 8, 30);
    expect(getFutureDateFromDate(picked, 2)).toEqual(new Date(2024, 2, 11, 8, 30));
    // The picked date must stay as it was, since the result is a new object.
    expect(picked).toEqual(new Date(2024, 2, 9, 8, 30));

    at('2025-03-31T08:30:00');
    expect(getPastDate(31)).toEqual(new Date(2025, 1, 28, 8, 30));
    // February has no 31st.
    expect(getPastMonth(1)).toEqual(new Date(2025, 2, 3, 8, 30));
    // Here the day is cut to 28 February, while `getPastMonth` runs over into March and would name
    // the wrong month.
    expect(getLastMonName()).toBe('February');
    expect(firstAndLastDateOfMonth('2024-02-10')).toEqual({ firstDay: new Date(2024, 1, 1), lastDay: new Date(2024, 1, 29) });
  });
});

test('a time with an offset is shown in local time', () => {
  setZone('Asia/Kolkata');
  expect(dateTimeFormat('2024-03-04T18:45:00.000Z')).toBe('05 Mar, 2024, 12:15 AM');
  expect(dateTimeFormat('2024-03-05T00:15:00+05:30')).toBe('05 Mar, 2024, 12:15 AM');
  // 36 hours are 1.5 days: the difference is not rounded.
  expect(getDiffOfDates(new Date('2024-03-05T00:00:00Z'), new Date('2024-03-06T12:00:00Z'))).toBe(1.5);
});

test('a missing date means now, and an invalid one is shown as such', () => {
  at('2024-03-05T10:00:00');
  expect(dateHFormat()).toBe('05 Mar, 2024');
  // Unlike undefined, an empty string and null do not mean now.
  for (const date of ['', null, 'nonsense']) {
    for (const format of [dateHFormat, fileNameDateFormat, timeAgo]) expect(format(date)).toBe('Invalid Date');
  }
});

test('the morning shift lasts from 5 am to 3 pm', () => {
  const isMorning = (time: string) => {
    at(`2024-03-05T${time}`);
    return isDayTime();
  };
  expect(['04:59:59', '05:00:00', '14:59:59', '15:00:00'].map(isMorning)).toEqual([false, true, true, false]);
});

test('the distance to a date is described in words', () => {
  at('2024-03-05T10:00:00');
  expect(timeAgo('2024-03-02T10:00:00')).toBe('3 days ago');
  expect(timeAgo('2024-03-04T10:00:00')).toBe('a day ago');
  expect(timeAgo('2024-03-05T12:00:00')).toBe('in 2 hours');
});
