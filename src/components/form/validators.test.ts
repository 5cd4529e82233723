/*
 * Runs each rule over values it must accept and values it must refuse, where `undefined` means
 * accepted and a text is the error. The empty string is among the accepted values of every rule
 * but `required`, since optional fields may stay empty.
 */
import {
  currencyNumber,
  currencyWithSignNumber,
  email,
  integerNumber,
  maxLength,
  maxValue,
  minLength,
  minValue,
  mobileNumber,
  notZero,
  numberOnly,
  phoneNumber,
  required,
  validateUrl,
} from './validators';

const rules = {
  required,
  phoneNumber,
  mobileNumber,
  currencyNumber,
  currencyWithSignNumber,
  integerNumber,
  notZero,
  numberOnly,
  email,
  validateUrl,
};
const bounds = { min2: minLength(2), max3: maxLength(3), from10: minValue(10), to100: maxValue(100) };

// Each row holds a rule, its good values and its bad ones. The type of a value matters: `min2`
// accepts the number 5 because only texts and arrays have a length to check, and `from10` accepts
// the number 0 as not filled in but refuses the text "0". It also accepts "ten", as a comparison
// with NaN is false.
test.each<[keyof typeof rules | keyof typeof bounds, unknown[], unknown[]]>([
  ['required', ['a', '  ', 0, true], ['', undefined, null, false]],
  ['phoneNumber', ['', '0', '9876543210', 9876543210], ['0876543210', '987654321', '98765432101', '9876 54321', '00']],
  ['mobileNumber', ['', '0876543210', '9876543210'], ['0', '98765432']],
  ['currencyNumber', ['', '12', '12.345', 0], ['.5', '-1', '12.', '1,5']],
  ['currencyWithSignNumber', ['', '-12.50', '3'], ['1.234', '+1', '.5']],
  ['notZero', ['', '-5', '0.01'], ['0', '0.00', '-0']],
  ['integerNumber', ['', '007'], ['1.5', '-1', ' 1']],
  ['numberOnly', ['', '15', '1.5', '.5'], ['15.', '-1', '.']],
  ['email', ['', 'a.b-c_d@milk.co.in', 'A@B.IN'], ['a@b', 'a b@c.in', 'a@b.museum', 'a@b.c', 'a@b.in\n']],
  ['validateUrl', ['', 'milk.in/a?b=1', 'https://www.milk.co.in', 'WWW.MILK.IN'], ['milk', 'ftp://milk.in', 'milk.museum', 'milk.in/a b']],
  ['min2', ['', 'ab', 5], ['a']],
  ['max3', ['', 'abc', 12345], ['abcd']],
  ['from10', ['', '10', 0, 'ten'], ['9.99', '0', 5, '-20']],
  ['to100', ['', '100', 'many'], ['100.01', 101]],
])('the rule %s accepts %j and refuses %j', (name, good, bad) => {
  const rule = { ...rules, ...bounds }[name];
  // Keeps the values that were judged wrongly, so a failure lists them instead of just saying that
  // one exists.
  expect(good.filter((value) => rule(value) !== undefined)).toEqual([]);
  expect(bad.filter((value) => rule(value) === undefined)).toEqual([]);
});

test('an error names the limit', () => {
  expect(minLength(6)('abc')).toBe('Must be 6 characters or more');
  expect(maxValue(100)('101')).toBe('Must be less than or equal 100');
});
