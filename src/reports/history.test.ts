/*
 * Pins nextOf on the rows 7, 3, 5, including an unknown id.
 */
import { nextOf } from './history';

test.each([
  ['the one after', 7, 3],
  ['nobody after the last', 5, undefined],
  ['the first for somebody who is not listed', 99, 7],
])('%s', (_, id, next) => {
  expect(nextOf([{ id: 7 }, { id: 3 }, { id: 5 }], id)?.id).toBe(next);
});
