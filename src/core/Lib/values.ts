/** Whether a value counts as missing everywhere in the app. Numbers and dates never do; booleans always do. */
export function isEmpty(value: unknown): boolean {
  if (typeof value === 'number' || value instanceof Date) return false;
  if (typeof value === 'string') return value.trim() === '';
  if (Array.isArray(value)) return value.length === 0;
  if (value instanceof Map || value instanceof Set) return value.size === 0;
  return typeof value !== 'object' || value === null || Object.keys(value).length === 0;
}

/** Returns the list with the item added, or removed if it was there. */
export const toggled = <Item>(all: readonly Item[], one: Item) => (all.includes(one) ? all.filter((item) => item !== one) : [...all, one]);

/** Returns an error message for an invalid value. */
export type Validator<Value> = (value: Value) => string | undefined;

/** Returns the first error. */
export function customFieldLevelValidation<Value>(value: Value, validators: Validator<Value>[]) {
  for (const validate of validators) {
    const error = validate(value);
    if (error) return error;
  }
}

/** Capitalises a word from the service. A missing word gives an empty text, so that no list crashes. */
export const capital = (text?: string | null) => (text ? text.charAt(0).toUpperCase() + text.slice(1).toLowerCase() : '');

/** Turns "payment_gateway" into "Payment Gateway". It is not translated. */
export const startCase = (text?: string | null) =>
  (text ?? '').replace(/(^|_)(.)/g, (_, gap, letter) => (gap ? ' ' : '') + letter.toUpperCase());
