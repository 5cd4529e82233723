/**
 * Returns the milliseconds until the counter of a joint delivery takes its next step, or undefined if it stops. The service responds for
 * all customers at once, so the counter only shows that time passes. It slows down, and waits for the response before it reaches the end.
 */
export function nextStep(count: number, total: number): number | undefined {
  const part = total <= 3 ? 0.5 : total <= 9 ? 0.75 : 0.9;
  if (total <= 1 || count >= total * part) return undefined;
  const isPast = (share: number) => count > Math.round(total * share);
  if (isPast(0.75) && !isPast(0.9)) return 900;
  return isPast(0.5) && !isPast(0.75) ? 600 : 300;
}

const twoDigits = (number: number) => String(number).padStart(2, '0');

/** Starts at 00:00 again after an hour. */
export const clockText = (seconds: number) => `${twoDigits(Math.floor((seconds % 3600) / 60))}:${twoDigits(seconds % 60)}`;
