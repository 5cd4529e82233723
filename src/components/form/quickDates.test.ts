/*
 * Checks the presets against a fixed current day, at the edges of months and years and in a leap
 * year.
 */
import { type QuickDate, quickDateRange } from './quickDates';

test.each<[QuickDate, string, string, string]>([
  ['today', '2024-03-15T18:30', '2024-03-15', '2024-03-15'],
  ['yesterday', '2025-01-01T00:00', '2024-12-31', '2024-12-31'],
  ['thisMonth', '2024-03-15T18:30', '2024-03-01', '2024-03-31'],
  ['lastMonth', '2024-03-31T18:30', '2024-02-01', '2024-02-29'],
  ['lastMonth', '2025-01-01T00:00', '2024-12-01', '2024-12-31'],
])('the preset %s, chosen on %s, is from %s to %s', (choice, today, start, end) => {
  // With a time but no zone, the text is read as local time; a bare date would mean midnight UTC.
  const midnight = (day: string) => new Date(`${day}T00:00`);
  expect(quickDateRange(choice, new Date(today))).toEqual({ startDate: midnight(start), endDate: midnight(end) });
});

test('all dates have no bounds', () => expect(quickDateRange('allDates')).toEqual({}));
