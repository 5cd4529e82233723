/*
 * Checks how report dates are kept in range and how a filter is counted, described and converted
 * for requests. Dates are compared by their formatted day, so the time of day plays no part.
 */
import { calenderDFormat } from '../core/Lib/dates';
import { countFilters, datesFrom, describeFilter, limitEnd, reportCriteria } from './reportFilter';

/**
 * With a time but no zone, the text is read as local time. A date alone would be read as UTC,
 * which is still the previous day in zones west of it.
 */
const day = (text: string) => new Date(`${text}T00:00`);

// Two years end on the day before the anniversary, so a start on 2023-03-10 allows 2025-03-09 at
// the latest. For 29 February, two years later is 2022-02-28, and a day less gives 2022-02-27.
test.each([
  ['before the start', '2025-03-10', '2025-03-05', '2025-03-10'],
  ['on the start', '2025-03-10', '2025-03-10', '2025-03-10'],
  ['a day less than two years later', '2023-03-10', '2025-03-09', '2025-03-09'],
  ['two years later', '2023-03-10', '2025-03-10', '2025-03-09'],
  ['long after', '2020-02-29', '2025-03-10', '2022-02-27'],
])('an end date %s is moved into the valid range', (_, start, end, expected) => {
  const range = datesFrom(day(start), day(end));
  expect([range.startDate, range.endDate].map(calenderDFormat)).toEqual([start, expected]);
});

test.each([
  ['2024-01-01', '2025-01-31', '2024-12-31'],
  ['2024-02-15', '2025-01-31', '2025-01-31'],
  // An end before the start is not changed.
  ['2025-02-15', '2025-01-31', '2025-01-31'],
])('limited to a year from %s, the end %s becomes %s', (start, end, expected) => {
  // limitEnd checks only the upper limit. Moving an end that is before the start is the task of
  // datesFrom.
  expect(calenderDFormat(limitEnd(day(start), day(end), 1))).toBe(expected);
});

// The seller object exists here, so the functions have to check its id, not just its presence.
// Only the two dates remain.
test('"None" as the seller counts as no filter', () => {
  const dates = { startDate: day('2025-03-01'), endDate: day('2025-03-10') };
  const none = { ...dates, seller: { id: null, name: 'None' } };
  expect([countFilters(none), describeFilter(none)]).toEqual([2, '01 Mar, 2025, 10 Mar, 2025']);

  const all = { ...dates, seller: { id: 7, name: 'Radha Bai' }, filterBy: { id: 'shift-evening', name: 'Evening' } };
  expect([countFilters(all), describeFilter(all)]).toEqual([4, '01 Mar, 2025, 10 Mar, 2025, Radha Bai, Evening']);
  expect(reportCriteria(all)).toMatchObject({ sellerId: 7, selectedFilter: 'shift-evening' });
});
