import type { GestureResponderEvent } from 'react-native';
import { dispatch } from './store';
import { forgetLastTap, isStrayTap, noteButton, noteMove, tapWatch } from './taps';

const at = (time: number, x = 100) => ({ nativeEvent: { pageX: x, pageY: 500, timestamp: time } }) as GestureResponderEvent;

/** Whether a tap at that time does nothing. */
function isStray(time: number, x?: number) {
  tapWatch.onStartShouldSetResponderCapture(at(time, x));
  return isStrayTap(at(time, x));
}
/** What happens "now" is past for the taps of each test. */
const now = jest.spyOn(performance, 'now');
let start = 0;
beforeEach(() => {
  start += 100_000;
  now.mockReturnValue(start);
});

test('of many quick taps on one spot the first counts, however long they go on', () => {
  expect([0, 300, 1000, 1700, 2500].map((time) => isStray(start + time))).toEqual([false, true, true, true, false]);
});

test('who goes on at a calm pace works down a list whose rows move up, until a tap comes too soon', () => {
  const taps = [0, 600, 1200, 1800, 2400, 2700, 3300, 3900, 4500];
  expect(taps.map((time) => isStray(start + time))).toEqual([false, true, true, false, false, true, true, true, false]);
});

test('taps on the wait dialog are no work', () => {
  isStray(start);
  dispatch({ type: 'START_LOADER' });
  for (const time of [600, 1200, 1800, 2400]) isStray(start + time);
  dispatch({ type: 'STOP_LOADER' });
  expect(isStray(start + 3000)).toBe(true);
});

test('the next customer, at another spot, is served at once, and so is who has scrolled or typed', () => {
  expect(isStray(start)).toBe(false);
  expect(isStray(start + 100, 200)).toBe(false);
  forgetLastTap();
  expect(isStray(start + 200, 200)).toBe(false);
});

test('a finger that was under way hits nothing new', () => {
  isStray(start - 5000);
  noteButton();
  expect(isStray(start + 100)).toBe(true);
  isStray(start + 2000);
  now.mockReturnValue(start + 4000);
  noteButton();
  expect(isStray(start + 4100, 200)).toBe(false);
  noteMove();
  expect(isStray(start + 4300, 300)).toBe(true);
  expect(isStray(start + 4500, 200)).toBe(false);
});

test('keyboards and screen readers have no place and are never ignored', () => {
  isStray(start);
  expect(isStray(start + 100)).toBe(true);
  expect(isStrayTap({ nativeEvent: {} } as GestureResponderEvent)).toBe(false);
});
