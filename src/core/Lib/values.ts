/** The app's one test for "nothing there". A number or a date always is something, true and false never are. */
export function isEmpty(value: unknown): boolean {
  if (typeof value === 'number' || value instanceof Date) return false;
  if (typeof value === 'string') return value.trim() === '';
  if (Array.isArray(value)) return value.length === 0;
  if (value instanceof Map || value instanceof Set) return value.size === 0;
  return typeof value !== 'object' || value === null || Object.keys(value).length === 0;
}

/** The same with one more, or without it if it was there. */
export const toggled = <Item>(all: readonly Item[], one: Item) => (all.includes(one) ? all.filter((item) => item !== one) : [...all, one]);

/** Gives the text of what is wrong with a value, or nothing. */
export type Validator<Value> = (value: Value) => string | undefined;

/** The first error counts. */
export function customFieldLevelValidation<Value>(value: Value, validators: Validator<Value>[]) {
  for (const validate of validators) {
    const error = validate(value);
    if (error) return error;
  }
}

/** The service's words begin with small letters. One that is missing must not take the whole list along. */
export const capital = (text?: string | null) => (text ? text.charAt(0).toUpperCase() + text.slice(1).toLowerCase() : '');

/** "payment_gateway" as "Payment Gateway", in English whatever the language. */
export const startCase = (text?: string | null) =>
  (text ?? '').replace(/(^|_)(.)/g, (_, gap, letter) => (gap ? ' ' : '') + letter.toUpperCase());
