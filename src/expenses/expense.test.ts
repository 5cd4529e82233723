/*
 * Checks the bounds and order of the periods under a fixed clock, and how empty fields reach the
 * form.
 */
import { expenseValues, getMonths, getWeeks, getYears, type Period } from './expense';

/**
 * A moment without a zone is read as local time, so the expectations hold in any time zone.
 */
const at = (moment: string) => jest.useFakeTimers({ now: new Date(moment) });
afterEach(() => jest.useRealTimers());

/**
 * The first 24 characters end with the seconds and leave out the zone.
 */
const days = ({ startDate, endDate }: Period) => [startDate.toString().slice(0, 24), endDate.toString().slice(0, 24)];

test.each([
  ['a Sunday evening', '2027-01-10T23:30:00', 'Mon Jan 04 2027 00:00:00', 'Sun Jan 10 2027 23:59:59'],
  ['a Monday', '2027-01-11T00:00:00', 'Mon Jan 11 2027 00:00:00', 'Sun Jan 17 2027 23:59:59'],
  ['the turn of a year', '2027-01-01T12:00:00', 'Mon Dec 28 2026 00:00:00', 'Sun Jan 03 2027 23:59:59'],
])('the week of %s runs from Monday to Sunday', (_, now, start, end) => {
  at(now);
  expect(days(getWeeks()[0])).toEqual([start, end]);
});

test('periods start with the current one and go back without gaps', () => {
  at('2027-01-31T12:00:00');
  for (const [periods, count, first, last] of [
    [getWeeks(), 20, '25 Jan, 2027 - 31 Jan, 2027', '14 Sep, 2026 - 20 Sep, 2026'],
    [getMonths(), 12, 'Jan 2027', 'Feb 2026'],
    [getYears(), 12, '2027', '2016'],
  ] as const) {
    expect([periods.length, periods[0].label, periods.at(-1)?.label]).toEqual([count, first, last]);
    // The oldest period has no predecessor to compare with, so it is left out. A period ends at
    // 23:59:59.999, 1 ms before the next one starts.
    for (const [i, { startDate }] of periods.slice(0, -1).entries())
      expect(startDate.getTime() - (periods[i + 1]?.endDate.getTime() ?? 0)).toBe(1);
  }
});

test('fields that the service leaves empty are empty in the form', () => {
  const draft = { date: '2027-01-05', amount: null, remark: null, expense_by_id: null, expense_category_name: null };
  expect(expenseValues(draft)).toMatchObject({ amount: '', remark: '', expenseById: null, expenseCategoryName: '' });
  // An amount of 0 is a value, not an empty field.
  expect(expenseValues({ amount: 0 }).amount).toBe('0');
});
