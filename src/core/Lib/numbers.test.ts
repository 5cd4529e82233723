/*
 * Pins down the edge cases of rounding, sums of money, ranges, the number to type and the clean-up
 * of phone numbers.
 */
import { addAmount, money, random3DigitNumber, range, roundNumber, subtractAmount, sumOf, tenDigits } from './numbers';

// 1.005 * 100 gives 100.49999999999999, which `toPrecision(15)` turns into 100.5, so it rounds to
// 1.01. For -0.001 the rounding gives -0, which `toBe` tells apart from 0.
test.each([
  [12.3456, 12.35],
  [0.125, 0.13],
  [-0.125, -0.12],
  [1.005, 1.01],
  [-0.001, 0],
  [10, 10],
])('%d is rounded to %d', (exact, rounded) => expect(roundNumber(exact)).toBe(rounded));

test('amounts of money are added without floating-point errors', () => {
  expect(subtractAmount(subtractAmount(0.3, 0.1), 0.2)).toBe(0);
  expect(addAmount('0.1', '0.2')).toBe(0.3);
  expect(sumOf(['0.1', '', '0.2', undefined], Number)).toBe(0.3);
  expect(money('12.50')).toBe('₹ 12.50');
});

test('a range includes both ends, without floating-point errors', () => {
  expect(range(1, 5, 1)).toEqual([1, 2, 3, 4, 5]);
  expect(range(0.5, 1, 0.1)).toEqual([0.5, 0.6, 0.7, 0.8, 0.9, 1]);
  expect(range(2, 1, 1)).toEqual([]);
});

test.each([
  [0, 100],
  [0.9999, 999],
])('with the random value %d, the number to type is %d', (chance, number) => {
  jest.spyOn(Math, 'random').mockReturnValueOnce(chance);
  expect(random3DigitNumber()).toBe(number);
});

// A leading 91 goes only if exactly ten digits follow: "91234567890" has nine after it, so it is
// just cut to ten.
test.each([
  ['9123456789', '9123456789'],
  ['91234567890', '9123456789'],
  ['+919123456789', '9123456789'],
  ['0091 98765 43210', '9876543210'],
  ['098765 43210', '9876543210'],
  ['+91 98765', '9198765'],
])('the phone number %s is reduced to %s', (typed, kept) => expect(tenDigits(typed)).toBe(kept));
