/*
 * Fixes what the app treats as empty, and that validators run in order until one returns an error.
 */
import { customFieldLevelValidation, isEmpty } from './values';

test('blanks, empty collections and booleans count as empty, numbers and dates never do', () => {
  const empty = [undefined, null, '', '   ', [], {}, new Map(), new Set(), true, false];
  // `NaN` is still a number, an object with an undefined value still has a key, and a date has no
  // keys of its own, so `isEmpty` must test for it separately.
  const full = [0, Number.NaN, ' a ', [0], { key: undefined }, new Map([[1, 1]]), new Set([0]), new Date()];
  expect(empty.filter((value) => !isEmpty(value))).toEqual([]);
  expect(full.filter(isEmpty)).toEqual([]);
});

test('the first validator that fails gives the error', () => {
  const short = (text: string) => (text.length < 3 ? 'too short' : undefined);
  const noDigit = (text: string) => (/\d/.test(text) ? undefined : 'needs a digit');
  expect(customFieldLevelValidation('ab', [short, noDigit])).toBe('too short');
  expect(customFieldLevelValidation('abc', [short, noDigit])).toBe('needs a digit');
  expect(customFieldLevelValidation('abc1', [short, noDigit])).toBeUndefined();
  expect(customFieldLevelValidation('', [])).toBeUndefined();
});
