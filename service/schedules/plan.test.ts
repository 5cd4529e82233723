/*
 * Checks which delivery lines the planning SQL yields for chosen days. Before each test the tables
 * that steer the plan are emptied; the test then inserts a few rows straight into the database and
 * reads the outcome through `linesOn`. Customers, products and usual prices come from what `start`
 * provides, so the expected rates depend on it. The case lists vary one thing at a time, while the
 * two single tests combine several.
 */
import { start } from '../testService.ts';
import { plan } from './plan.ts';

const { db } = start();

/**
 * Adds whole days in UTC, where each has 86,400,000 ms, so no clock change can skip or repeat a
 * date. `daysFrom('2028-02-27', 3)` gives the 27th, 28th and 29th.
 */
const daysFrom = (first: string, count: number) =>
  Array.from({ length: count }, (_, i) => new Date(Date.parse(first) + i * 86_400_000).toISOString().slice(0, 10));

interface Line {
  customer_id: number;
  date: string;
  quantity: number;
  [column: string]: unknown;
}
/**
 * Binds the days as ?1 and dairy 1 as ?2. Shifts sort as text, so evening comes before morning.
 */
const linesOn = (days: string[]) =>
  db.all<Line>(`SELECT * FROM (${plan}) AS line ORDER BY customer_id, date, shift, product_id`, JSON.stringify(days), 1);

/**
 * Without `recurring_type` and `end_date`, the column defaults make this a daily schedule with no
 * end.
 */
const order = { customer_id: 1, product_id: 1, shift: 'morning', quantity: 1, start_date: '2027-01-01' };
/**
 * Approved by the column's default. Its rate of 50 differs from the 56 of an unbooked line, which
 * shows which one was applied.
 */
const booking = { customer_id: 1, product_id: 1, shift: 'morning', quantity: 3, rate: 50, date: '2027-03-01', created_at: '2027-02-01' };

beforeEach(() => {
  for (const table of ['schedule', 'customer_leave', 'booking', 'special_rate']) db.run(`DELETE FROM ${table}`);
});

/**
 * Each case overrides fields of `order` and lists the days of the month due in the seven days from
 * `from`. The every-third-day case starts 1,461 days before 2028-02-29, which is 3 × 487, so the
 * 29th is due.
 */
const repeats: [name: string, schedule: object, from: string, due: string][] = [
  ['every day, over a month with 30 days', {}, '2027-04-28', '28 29 30 01 02 03 04'],
  ['every second day, over a month with 31', { recurring_type: 'alternate_days', start_date: '2027-01-28' }, '2027-01-28', '28 30 01 03'],
  ['every second day, over a leap day', { recurring_type: 'alternate_days', start_date: '2028-02-01' }, '2028-02-27', '27 29 02 04'],
  ['every second day, without a leap day', { recurring_type: 'alternate_days', start_date: '2027-02-01' }, '2027-02-27', '27 01 03 05'],
  ['every third day, years after its start', { recurring_type: 'every_trd_day', start_date: '2024-02-29' }, '2028-02-27', '29 03'],
  ['on Sunday, Monday and Saturday', { recurring_type: 'week_days', week_days: '016' }, '2028-02-26', '26 27 28'],
  ['not before its start', { start_date: '2028-02-29' }, '2028-02-27', '29 01 02 03 04'],
  ['until its last day, which counts', { end_date: '2028-02-29' }, '2028-02-27', '27 28 29'],
  ['on one day only', { start_date: '2028-02-29', end_date: '2028-02-29' }, '2028-02-27', '29'],
];
test.each(repeats)('a schedule delivers %s', (_, schedule, from, due) => {
  db.insert('schedule', { ...order, ...schedule });
  expect(linesOn(daysFrom(from, 7)).map(({ date }) => date.slice(-2))).toEqual(due.split(' '));
});

/**
 * The start date is the first day without a delivery, the resume date the first day with one
 * again. In the first case 26 and 27 February drop out and the 28th stays.
 */
const pauses: [name: string, pauses: [string, string | null][], due: string][] = [
  ['a pause, until its resume date', [['2027-02-26', '2027-02-28']], '28 01 02'],
  ['a pause over the month end', [['2027-02-28', '2027-03-02']], '26 27 02'],
  ['a pause without an end', [['2027-02-27', null]], '26'],
  [
    'two pauses, one after the other',
    [
      ['2027-02-26', '2027-02-27'],
      ['2027-03-01', '2027-03-02'],
    ],
    '27 28 02',
  ],
];
test.each(pauses)('nothing is delivered during %s', (_, given, due) => {
  const schedule_id = db.insert('schedule', order);
  for (const [start_date, resume_date] of given) db.insert('schedule_pause', { schedule_id, start_date, resume_date });
  expect(linesOn(daysFrom('2027-02-26', 5)).map(({ date }) => date.slice(-2))).toEqual(due.split(' '));
});

test('one line for each product and shift: schedules add up, and a pause only stops its own', () => {
  db.insert('schedule', { ...order, quantity: 0.1 });
  db.insert('schedule', { ...order, quantity: 0.2 });
  const paused = db.insert('schedule', { ...order, quantity: 5 });
  // With no resume date the pause stays open, so the 5 are missing from the morning sum. Without
  // the query's rounding, 0.1 + 0.2 would give 0.30000000000000004.
  db.insert('schedule_pause', { schedule_id: paused, start_date: '2027-03-01' });
  db.insert('schedule', { ...order, shift: 'evening', quantity: 2 });
  db.insert('schedule', { ...order, product_id: 2, quantity: 4 });
  db.insert('special_rate', { customer_id: 1, product_id: 2, rate_type: 'vr', value: -2 });
  expect(linesOn(['2027-03-01']).map(({ product_id, shift, quantity, rate }) => [product_id, shift, quantity, rate])).toEqual([
    [1, 'evening', 2, 56],
    [1, 'morning', 0.3, 56],
    [2, 'morning', 4, 70],
  ]);
});

/**
 * When bookings add up, 3 + 1 makes 4, and the row inserted last has the highest id, so its rate
 * of 40 applies. A booked 0 isn't null, so it replaces the scheduled 2 instead of falling back to
 * it, and the row is then dropped.
 */
const bookings: [name: string, booked: object[], line: object | undefined][] = [
  ['are not needed for a scheduled delivery', [], { quantity: 2, rate: 56, scheduled: 2, booking_id: null }],
  ['replace the schedule', [{}], { quantity: 3, rate: 50, scheduled: 2 }],
  ['add up, at the latest rate', [{ rate: 60 }, { quantity: 1, rate: 40 }], { quantity: 4, rate: 40 }],
  ['count only if approved', [{ status: 'pending' }, { status: 'rejected' }], { quantity: 2, rate: 56 }],
  ['of another day change nothing', [{ date: '2027-03-02' }], { quantity: 2 }],
  ['with a quantity of 0 cancel the delivery', [{ quantity: 0 }], undefined],
];
test.each(bookings)('bookings %s', (_, booked, line) => {
  db.insert('schedule', { ...order, quantity: 2 });
  for (const one of booked) db.insert('booking', { ...booking, ...one });
  const [found, ...others] = linesOn(['2027-03-01']);
  expect(others).toEqual([]);
  if (line) expect(found).toMatchObject(line);
  else expect(found).toBeUndefined();
});

test('a leave marks scheduled and booked products; a booking counts without a schedule and during a pause', () => {
  const schedule_id = db.insert('schedule', order);
  db.insert('schedule_pause', { schedule_id, start_date: '2027-03-01' });
  for (const customer_id of [1, 2, 3]) db.insert('booking', { ...booking, customer_id });
  db.insert('schedule', { ...order, customer_id: 4 });
  for (const customer_id of [3, 4]) db.insert('customer_leave', { customer_id, date: '2027-03-01', created_at: '2027-02-01' });
  // `scheduled` is 0 for customers 1 to 3: the first one's schedule is paused, the other two have
  // only a booking.
  const marks = linesOn(['2027-03-01']).map(({ customer_id, scheduled, on_leave }) => [customer_id, scheduled, on_leave]);
  expect(marks).toEqual([
    [1, 0, 0],
    [2, 0, 0],
    [3, 0, 1],
    [4, 1, 1],
  ]);
});
