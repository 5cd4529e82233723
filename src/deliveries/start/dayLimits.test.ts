/*
 * Checks both ends of the selectable dates for a mid-month day and a month's last day.
 */
import { calenderDFormat } from '../../core/Lib/dates';
import { dayLimits } from './dayLimits';

test('a round can be chosen half a year back and a month ahead', () => {
  const cases = { '2026-12-17': '2026-06-01 2027-01-16', '2027-08-31': '2027-03-01 2027-09-30' };
  for (const [today, expected] of Object.entries(cases)) {
    // Without a zone this is read as local noon, well away from a change of day.
    const { min, max } = dayLimits(new Date(`${today}T12:00:00`));
    expect([today, `${calenderDFormat(min)} ${calenderDFormat(max)}`]).toEqual([today, expected]);
  }
});
