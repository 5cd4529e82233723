import dayjs from 'dayjs';
import { Refusal } from './refusal.ts';
import { allDays, dayOf } from './time.ts';

/**
 * Checks for the values of a request. Their errors name the field. Undefined means that the field is missing, which leaves the
 * stored value unchanged.
 */

export type Body = Record<string, unknown>;

/** Returns the JSON object of a request, or the object under one of its keys. */
export async function readBody(request: { text: () => Promise<string> }, key?: string): Promise<Body> {
  let body: unknown;
  try {
    // Drop keys such as "toString": an object that overrides it can't be converted to a string.
    body = JSON.parse((await request.text()) || '{}', (name, value) => (name in Object.prototype ? undefined : value));
  } catch {
    throw new Refusal('The request is not valid');
  }
  if (key) body = (body as Body | null)?.[key];
  if (typeof body !== 'object' || body === null || Array.isArray(body)) throw new Refusal('The request is not valid');
  return body as Body;
}

/** Checks a value unless the request left it out. */
export const ifGiven = <Value>(value: unknown, check: (value: unknown) => Value) => (value === undefined ? undefined : check(value));

export function text(value: unknown, name: string, { min = 0, max = 500 } = {}): string {
  const given = typeof value === 'string' || typeof value === 'number' ? String(value).trim() : '';
  if (given.length < min) throw new Refusal(min === 1 ? `${name} is required` : `${name} must have ${min} characters or more`);
  if (given.length > max) throw new Refusal(`${name} is too long`);
  return given;
}

const isNumeral = (text: string) => /^\s*[-+]?(\d+\.?\d*|\.\d+)\s*$/.test(text);

/** Amounts are sent as the user typed them; null and "" mean "none". `isNumeral` excludes blanks, which `Number` would turn into 0. */
export function amount(value: unknown, name: string, { min = 0, decimals = 2 } = {}): number | null | undefined {
  if (value === undefined) return undefined;
  if (value === null || value === '') return null;
  const number = typeof value === 'number' || (typeof value === 'string' && isNumeral(value)) ? Number(value) : Number.NaN;
  if (!Number.isFinite(number) || Math.abs(number) > 1e9) throw new Refusal(`${name} must be a number`);
  if (number < min) throw new Refusal(`${name} must be ${min} or more`);
  return Number(number.toFixed(decimals));
}

/** Like `amount`, but refuses a missing or empty value. */
export function requiredAmount(value: unknown, name: string, options?: Parameters<typeof amount>[2]): number {
  const number = amount(value, name, options);
  if (typeof number !== 'number') throw new Refusal(`${name} is required`);
  return number;
}

/** JavaScript parses 31 February as 3 March, so this compares the month with the written one. */
function isOnCalendar(text: string) {
  const [written = ''] = text.split(/T\d| \d+:/);
  const read = dayjs(written);
  return written.startsWith(read.format('YYYY-MM-')) || written.includes(read.format('MMM'));
}

/** Days come as date-times, mostly the phone's midnight in UTC, or as texts such as "2027-01-31". */
export function day(value: unknown, name: string): string {
  const found = dayOf(String(value));
  // Other years must be typing errors, and loops over their days or months would hardly ever end.
  const isNear = /^2[01]\d\d-\d\d-\d\d$/.test(found);
  if (!isNear || !isOnCalendar(String(value))) throw new Refusal(`${name} is not valid`);
  return found;
}

/** Every day from the start to the end date, both included. */
export function daysOfRange({ start_date, end_date }: Body): string[] {
  const [first, last] = [day(start_date, 'Start date'), day(end_date, 'End date')];
  if (last < first) throw new Refusal('End date must not be before the start date');
  return allDays(first, last);
}

/** Flags of a query arrive as texts. */
export const flag = (value: unknown) => value === true || value === 'true';

export function oneOf<Choice extends string>(value: unknown, choices: readonly Choice[], name: string): Choice {
  if (!choices.includes(value as Choice)) throw new Refusal(`${name} is not valid`);
  return value as Choice;
}

export function mobileNo(value: unknown): string {
  if (!/^[1-9]\d{9}$/.test(String(value))) throw new Refusal('Mobile number must have 10 digits');
  return String(value);
}

/** Checks that a value is a list of objects. */
export function records(value: unknown): Body[] {
  if (!Array.isArray(value) || !value.every((record) => typeof record === 'object' && record !== null))
    throw new Refusal('The list is not valid');
  return value;
}

/** Ids may be sent as text. Returns 0, which no record has, if it is not an id. */
export function idOf(value: unknown): number {
  const id = typeof value === 'string' || typeof value === 'number' ? Number(value) : 0;
  return Number.isSafeInteger(id) ? id : 0;
}

export function ids(value: unknown): number[] {
  if (!Array.isArray(value) || !value.every(Number.isSafeInteger)) throw new Refusal('The list is not valid');
  return value;
}
