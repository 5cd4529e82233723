import dayjs from 'dayjs';
import { Refusal } from './refusal.ts';
import { allDays, dayOf } from './time.ts';

/** Checks of what a request brings. Each names the field in its refusal; an absent value stays undefined: "leave it as it is". */

export type Body = Record<string, unknown>;

/** The JSON record of a request, or the record under one of its keys. */
export async function readBody(request: { text: () => Promise<string> }, key?: string): Promise<Body> {
  let body: unknown;
  try {
    // A record with a "toString" of its own could not be read as a text.
    body = JSON.parse((await request.text()) || '{}', (name, value) => (name in Object.prototype ? undefined : value));
  } catch {
    throw new Refusal('The request is not readable');
  }
  if (key) body = (body as Body | null)?.[key];
  if (typeof body !== 'object' || body === null || Array.isArray(body)) throw new Refusal('The request is not readable');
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

/** Amounts come as typed texts; null and the empty text mean "none". Blanks would count as 0, so only figures are a number. */
export function amount(value: unknown, name: string, { min = 0, decimals = 2 } = {}): number | null | undefined {
  if (value === undefined) return undefined;
  if (value === null || value === '') return null;
  const number = typeof value === 'number' || (typeof value === 'string' && isNumeral(value)) ? Number(value) : Number.NaN;
  if (!Number.isFinite(number) || Math.abs(number) > 1e9) throw new Refusal(`${name} must be a number`);
  if (number < min) throw new Refusal(`${name} must be ${min} or more`);
  return Number(number.toFixed(decimals));
}

/** An amount that may not be left out. */
export function neededAmount(value: unknown, name: string, options?: Parameters<typeof amount>[2]): number {
  const number = amount(value, name, options);
  if (typeof number !== 'number') throw new Refusal(`${name} is required`);
  return number;
}

/** JavaScript reads 31 February as 3 March: then another month stands there than was written. */
function isOnCalendar(text: string) {
  const [written = ''] = text.split(/T\d| \d+:/);
  const read = dayjs(written);
  return written.startsWith(read.format('YYYY-MM-')) || written.includes(read.format('MMM'));
}

/** Days come as date-times, mostly the phone's midnight in UTC, or as texts such as "2027-01-31". */
export function day(value: unknown, name: string): string {
  const found = dayOf(String(value));
  // No dairy has others, and what counts days or months would never end.
  const isNear = /^2[01]\d\d-\d\d-\d\d$/.test(found);
  if (!isNear || !isOnCalendar(String(value))) throw new Refusal(`${name} is not readable`);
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
  if (!choices.includes(value as Choice)) throw new Refusal(`${name} is unknown`);
  return value as Choice;
}

export function mobileNo(value: unknown): string {
  if (!/^[1-9]\d{9}$/.test(String(value))) throw new Refusal('Mobile number must have 10 digits');
  return String(value);
}

/** A list of records under one of the request's keys. */
export function records(value: unknown): Body[] {
  if (!Array.isArray(value) || !value.every((record) => typeof record === 'object' && record !== null))
    throw new Refusal('The list is not readable');
  return value;
}

/** An id may come as a text. 0 is nobody's. */
export function idOf(value: unknown): number {
  const id = typeof value === 'string' || typeof value === 'number' ? Number(value) : 0;
  return Number.isSafeInteger(id) ? id : 0;
}

export function ids(value: unknown): number[] {
  if (!Array.isArray(value) || !value.every(Number.isSafeInteger)) throw new Refusal('The list is not readable');
  return value;
}
