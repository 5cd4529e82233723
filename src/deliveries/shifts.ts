export const MORNING = 'm';
const EVENING = 'e';
export type ShiftCode = typeof MORNING | typeof EVENING;

/** The two rounds of a day. */
export const SHIFTS = [
  { name: 'morning', code: MORNING },
  { name: 'evening', code: EVENING },
] as const;
