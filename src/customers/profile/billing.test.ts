/*
 * Checks that `warningLimitError` refuses a warning limit equal to or below the pause limit, and
 * lets empty or non-numeric input pass, because comparisons with NaN are false.
 */
import { warningLimitError } from './billing';

test.each([
  // warning limit, pause limit, whether that is wrong
  ['-1000', '-2000', false],
  ['-2000', '-2000', true],
  ['-3000', '-2000', true],
  ['-500', '-1000', false],
  ['100', '20', false],
  ['-1000', '', false],
  ['', '-2000', false],
  ['abc', '-2000', false],
])('a warning limit of "%s" with a pause limit of "%s" is wrong: %s', (warning, pause, isWrong) => {
  expect(Boolean(warningLimitError(warning, pause))).toBe(isWrong);
});
