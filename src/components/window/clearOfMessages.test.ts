/*
 * Checks where `lowestPlace` puts a message among spans measured up from the bottom.
 */
import { lowestPlace } from './clearOfMessages';

const foot = { from: 0, to: 120 };
const tryAgain = { from: 200, to: 250 };

test.each([
  ['no buttons', 60, [], 0],
  ['a footer', 60, [foot], 120],
  ['a footer and a button, with enough space between them', 60, [tryAgain, foot], 120],
  ['a footer and a button, with too little space between them', 90, [tryAgain, foot], 250],
  ['a dialog in the middle, with enough space below', 90, [tryAgain], 0],
])('a message covers nothing on a screen with %s', (_, height, kept, place) => {
  // For height 90, 120 is too low, since 120 + 90 passes 200, so 250 is next.
  expect(lowestPlace(height, kept)).toBe(place);
});
