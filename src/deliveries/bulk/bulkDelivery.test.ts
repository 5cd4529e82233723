/*
 * Checks the rules of bulk entry without rendering anything: which days are locked, how typing
 * fills them, which quantities are accepted and how the dates are limited.
 */
import { calenderDFormat } from '../../core/Lib/dates';
import { dayError, daysOf, earliestStart, lockFilled, startOn, typeInto } from './bulkDelivery';

/**
 * The time makes the text parse as local midnight. A date alone would be read as UTC and fall on
 * the previous day in zones west of it.
 */
const day = (text: string) => new Date(`${text}T00:00`);
const written = (date: Date) => calenderDFormat(date);

test('only days that have a delivery are locked', () => {
  const month = { startDate: day('2027-02-01'), endDate: day('2027-02-04') };
  // A delivered zero locks its day too, and "0.0" is shown as "0". Of two deliveries on 2 February
  // the first counts, so 1.5 stays and 9 is ignored. A null quantity leaves the day open.
  const delivered = [
    { order_date: '2027-02-01', quantity: '0.0' },
    { order_date: '2027-02-02', quantity: 1.5 },
    { order_date: '2027-02-02', quantity: 9 },
    { order_date: '2027-02-03', quantity: null },
  ];
  const rows = daysOf(month, delivered);
  const short = (list: typeof rows) => list.map(({ displayDate, quantity, canEdit }) => [displayDate.slice(-2), quantity, canEdit]);
  expect(short(rows)).toEqual([
    ['01', '0', false],
    ['02', '1.5', false],
    ['03', undefined, true],
    ['04', undefined, true],
  ]);
  // Manual mode fills one day, automatic mode every open day.
  expect(short(typeInto(rows, 2, '2', false)).map(([, quantity]) => quantity)).toEqual(['0', '1.5', '2', undefined]);
  // Typing into the fourth day also fills the third, while the two locked days keep 0 and 1.5.
  const filled = typeInto(rows, 3, '2', true);
  expect(short(filled).map(([, quantity]) => quantity)).toEqual(['0', '1.5', '2', '2']);
  // A blank counts as no quantity, so the third day stays open.
  expect(lockFilled(typeInto(filled, 2, ' ', false)).map(({ canEdit }) => canEdit)).toEqual([false, false, true, false]);
});

/**
 * An empty quantity is good, since a day may be left out. Bottles only come in whole numbers.
 */
const quantities: [quantity: string | undefined, unit: string, isGood: boolean][] = [
  [undefined, 'liter', true],
  ['', 'liter', true],
  ['0', 'liter', true],
  ['.5', 'liter', true],
  ['5.', 'liter', false],
  ['1,5', 'liter', false],
  ['-1', 'liter', false],
  ['2', 'bottle', true],
  ['2.5', 'bottle', false],
];
test.each(quantities)('a quantity of %j in %s is good: %s', (quantity, unit, isGood) => {
  expect(dayError(quantity, unit) === undefined).toBe(isGood);
});

/**
 * An end before the start or in a later month moves to the last day of the start's month.
 */
const ends: [start: string, end: string, becomes: string][] = [
  ['2027-03-10', '2027-03-31', '2027-03-31'],
  ['2027-03-10', '2027-03-05', '2027-03-31'],
  ['2027-03-10', '2027-04-15', '2027-03-31'],
  ['2027-03-10', '2027-03-10', '2027-03-10'],
];
test.each(ends)('with the start on %s, an end on %s becomes %s', (start, end, becomes) => {
  expect(written(startOn({ endDate: day(end) }, day(start)).endDate)).toBe(becomes);
});

test.each([
  ['2027-08-15', '2027-02-01'],
  // 31 February runs over into March.
  ['2027-08-31', '2027-03-01'],
])('on %s, the first day for entries is %s', (today, first) => {
  expect(written(earliestStart(day(today)))).toBe(first);
});
