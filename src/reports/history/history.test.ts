/*
 * Checks the step to the next row, the first filter of a report and the dates up to which dues can
 * be listed.
 */
import { tillDates } from '../dues/dues';
import { initialFilter, nextOf } from './history';

test.each([
  ['the one after', 7, 3],
  ['missing after the last one', 5, undefined],
  ['the first one if the id is not in the list', 99, 7],
])('the next row is %s', (_, id, next) => {
  // Past the end the row is undefined, hence the optional chaining.
  expect(nextOf([{ id: 7 }, { id: 3 }, { id: 5 }], id)?.id).toBe(next);
});

/**
 * Without a zone, the text is read as local time, like the dates built from numbers below.
 */
const at = (day: string) => new Date(`${day}T09:30:00`);

test('a report starts with the month of the given day, or with today', () => {
  const today = at('2027-03-31');
  expect(initialFilter({ customerId: 3, endDate: at('2024-02-29') }, today)).toEqual({
    startDate: new Date(2024, 1, 1),
    endDate: new Date(2024, 1, 29),
    customerId: 3,
  });
  // toEqual ignores undefined properties, so the empty customer id may come back as undefined.
  expect(initialFilter({ customerId: '', endDate: '' }, today)).toEqual({ startDate: today, endDate: today });
});

test.each([
  ['2027-03-15', ['2027-03-15', '2027-02-28', '2027-01-31']],
  ['2027-03-16', ['2027-03-15', '2027-03-16', '2027-02-28', '2027-01-31']],
  ['2028-03-31', ['2028-03-15', '2028-03-31', '2028-02-29', '2028-01-31']],
  ['2027-01-01', ['2027-01-01', '2026-12-31', '2026-11-30']],
])('on %s, dues can be listed up to %j', (today, days) => {
  const { all, first } = tillDates(at(today));
  expect(all).toEqual(days.map(at));
  // The second date from the end is the last month end before today.
  expect(first).toEqual(at(days.at(-2) ?? ''));
});
