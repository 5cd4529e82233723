import type { TextKey } from '../core/i18n';

export const MORNING = 'm';
const EVENING = 'e';
export type ShiftCode = typeof MORNING | typeof EVENING;

/** The two rounds of a day. */
export const SHIFTS: { name: 'morning' | 'evening'; code: ShiftCode; title: TextKey }[] = [
  { name: 'morning', code: MORNING, title: 'btn.morning' },
  { name: 'evening', code: EVENING, title: 'btn.evening' },
];
