/*
 * Pins down the date and quantity rules that the schedule form relies on, by running the plain
 * functions of the schedule module without a screen or a server. Tables of cases cover the listing
 * of delivery days, the default start date and the quantity check. The other tests follow a draft
 * from the stored record, through a change of its start date, to the value that is sent back.
 */
import { comingDays, draftOf, newDraft, quantityRules, type Schedule, sentDay, withStart } from './schedule';

/**
 * Without a zone, a text with a time is read as local time. The bare '2027-03-01' would mean
 * midnight UTC, which is still 28 February west of Greenwich.
 */
const day = (text: string) => new Date(`${text}T00:00:00`);

// The end day itself is not listed: 1 to 5 March is 4 days, so ceil(4 / 2) = 2 dates, 1 and 3
// March. A gap of 7 days gives ceil(7 / 3) = 3 dates for every third day, and equal dates still
// give one.
test.each([
  ['alternate_days', '2027-03-01', '2027-03-08', '01 Mar, 03 Mar, 05 Mar, 07 Mar'],
  ['alternate_days', '2027-03-01', '2027-03-05', '01 Mar, 03 Mar'],
  ['alternate_days', '2028-02-28', '2028-03-03', '28 Feb, 01 Mar'],
  ['every_trd_day', '2027-03-01', '2027-03-08', '01 Mar, 04 Mar, 07 Mar'],
  ['every_trd_day', '2027-03-01', '2027-03-01', '01 Mar'],
  ['daily', '2027-03-01', '2027-03-08', ''],
] as const)('the next delivery days for %s from %s to %s are %s', (repeat, start, end, expected) => {
  // An empty list joins to '', which is what the daily row expects.
  expect(comingDays(repeat, day(start), day(end)).join(', ')).toBe(expected);
});

// The limit counts deliveries, not days, so every third day reaches 364 * 3 = 1092 days past the
// start.
test('without an end date, 365 delivery days are listed', () => {
  expect(comingDays('every_trd_day', day('2027-03-01'))).toHaveLength(365);
});

// The day has to be set to 1 together with the month: 31 March minus one month would be 31
// February, which rolls over into March. In January the month index becomes -1, which is December
// of the year before.
test.each([
  ['2027-03-31', '2027-02-01'],
  ['2027-01-05', '2026-12-01'],
])('a schedule made on %s starts on %s', (today, start) => {
  expect(newDraft(day(today)).start_date).toEqual(day(start));
});

test('the end date changes only if the start date moves past it', () => {
  const draft = { ...newDraft(day('2027-03-05')), hasEnd: true, end_date: day('2027-03-10') };
  // The end date of 10 March lies before the new start, so it becomes 15 March. A missing one must
  // stay missing and not turn into the start date.
  expect(withStart(draft, day('2027-03-15')).end_date).toEqual(day('2027-03-15'));
  expect(withStart(draft, day('2027-03-09')).end_date).toEqual(day('2027-03-10'));
  expect(withStart({ ...draft, end_date: undefined }, day('2027-03-15')).end_date).toBeUndefined();
});

// An untouched date goes back as the very string of the record, while a new one stays a Date.
test('only a changed date is sent with a time', () => {
  expect(sentDay(day('2027-03-31'), '2027-03-31')).toBe('2027-03-31');
  expect(sentDay(day('2027-04-01'), '2027-03-31')).toEqual(day('2027-04-01'));
  expect(sentDay(day('2027-04-01'), null)).toEqual(day('2027-04-01'));
});

test.each([
  ['liter', '.5', true],
  ['liter', '2.', false],
  ['liter', '1,5', false],
  ['liter', '', false],
  ['bottle', '2', true],
  ['bottle', '2.5', false],
])('%s: a quantity of "%s" is valid: %s', (unit, typed, isGood) => {
  // A rule returns undefined for a good value, so a quantity is valid if no rule returns anything.
  expect(quantityRules(unit).every((rule) => rule(typed) === undefined)).toBe(isGood);
});

test('the form starts with the values of the record', () => {
  // Day 0 is a real weekday and must not be dropped as an empty value.
  const recurring_types = [0, 6].map((day_of_week) => ({ id: day_of_week, recurring_type: 'week_days' as const, day_of_week }));
  const schedule = { product_id: 3, quantity: '3.0', start_date: '2027-03-01', end_date: '2027-03-31', recurring_types } as Schedule;
  expect(draftOf(schedule)).toMatchObject({
    product: { id: 3 },
    quantity: '3',
    start_date: day('2027-03-01'),
    hasEnd: true,
    end_date: day('2027-03-31'),
    recurring_type: 'week_days',
    custom_days: [0, 6],
  });
  // An empty start date falls back to the default of a new draft.
  expect(draftOf({ ...schedule, start_date: '' }).start_date).toEqual(newDraft(new Date()).start_date);
  for (const end_date of [undefined, null, ''])
    expect(draftOf({ ...schedule, end_date })).toMatchObject({ hasEnd: false, end_date: undefined });
});
