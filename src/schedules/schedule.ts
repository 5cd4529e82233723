import type { TextKey } from '../core/i18n';

export type Shift = 'morning' | 'evening';
export type RecurringType = 'daily' | 'alternate_days' | 'every_trd_day' | 'week_days';

export const shifts: { value: Shift; title: TextKey }[] = [
  { value: 'morning', title: 'label.morning' },
  { value: 'evening', title: 'label.evening' },
];

/** How often something is delivered; "trd" is the service's spelling of third. */
export const repeats: { value: RecurringType; title: TextKey }[] = [
  { value: 'daily', title: 'schedule.daily' },
  { value: 'alternate_days', title: 'schedule.alternate_days' },
  { value: 'every_trd_day', title: 'schedule.every_trd_day' },
  { value: 'week_days', title: 'schedule.week_days' },
];
