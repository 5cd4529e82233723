import type { TextKey } from '../core/i18n';

export const MORNING = 'm';
const EVENING = 'e';
export type ShiftCode = typeof MORNING | typeof EVENING;

/** The two rounds of a day. */
export const SHIFTS: { code: ShiftCode; title: TextKey }[] = [
  { code: MORNING, title: 'btn.morning' },
  { code: EVENING, title: 'btn.evening' },
];
