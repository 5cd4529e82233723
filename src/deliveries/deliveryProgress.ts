/**
 * The counter of a joint delivery shows time going by, since the service answers for all customers at once. It slows down and halts
 * short of the end, which only the answer brings. Gives the milliseconds to its next step, or nothing where it halts.
 */
export function nextStep(count: number, total: number): number | undefined {
  const part = total <= 3 ? 0.5 : total <= 9 ? 0.75 : 0.9;
  if (total <= 1 || count >= total * part) return undefined;
  const isPast = (share: number) => count > Math.round(total * share);
  if (isPast(0.75) && !isPast(0.9)) return 900;
  return isPast(0.5) && !isPast(0.75) ? 600 : 300;
}

const twoDigits = (number: number) => String(number).padStart(2, '0');

/** After an hour it begins anew. */
export const clockText = (seconds: number) => `${twoDigits(Math.floor((seconds % 3600) / 60))}:${twoDigits(seconds % 60)}`;
