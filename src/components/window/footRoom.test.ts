/*
 * Checks which height above the foot `lowestPlace` gives a message.
 */
import { lowestPlace } from './footRoom';

const foot = { from: 0, to: 120 };
const tryAgain = { from: 200, to: 250 };

test.each([
  ['nothing', 60, [], 0],
  ['the buttons at the foot', 60, [foot], 120],
  ['a button above them, with room between', 60, [tryAgain, foot], 120],
  ['and without', 90, [tryAgain, foot], 250],
  ['a window in the middle, with room below', 90, [tryAgain], 0],
])('a message lies on none of what is needed next: %s', (_, height, kept, place) => {
  // The spans come unsorted: 60 fits from 120 to 180, below 200, while 90 must go above 250.
  expect(lowestPlace(height, kept)).toBe(place);
});
