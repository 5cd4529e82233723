/*
 * Checks which taps `taps.ts` accepts and which it ignores, on a clock that the tests set by hand.
 * `isStray` sends a touch through the capture handler of the root view and then asks
 * `acceptPress`, while `at` sets the clock for functions that read `performance.now`. The module
 * keeps its last touch and last press from test to test, so `start` leaps ahead to make the older
 * ones too old to matter. Times in the tests count from `start`.
 */
import type { GestureResponderEvent } from 'react-native';
import { acceptPress, forgetLastTap, noteContentMoved, noteRowsMovedUp, touchHandlers } from './taps';

const touch = (time: number, x = 100) => ({ nativeEvent: { pageX: x, pageY: 500, timestamp: time } }) as GestureResponderEvent;
/**
 * As `appearedAt`, this makes the button infinitely old, so the 400 ms rule for new buttons
 * doesn't apply.
 */
const always = Number.NEGATIVE_INFINITY;

/** Each test starts later than everything that happened in the tests before. */
const now = jest.spyOn(performance, 'now');
let start = 0;
function startAnew() {
  start += 100_000;
  now.mockReturnValue(start);
}
beforeEach(startAnew);

/** Runs a function `time` ms after the start of the test. */
function at(time: number, run: () => void) {
  now.mockReturnValue(start + time);
  run();
}

/** Whether a tap is ignored, `time` ms after the start of the test. */
function isStray(time: number, { x, ...pressed }: { x?: number; appearedAt?: number; kind?: string } = {}) {
  // The touch must be recorded first, since `acceptPress` judges by the pause stored with it.
  // Ignored taps are recorded too, so the next pause counts from them.
  touchHandlers.onStartShouldSetResponderCapture(touch(start + time, x));
  return !acceptPress(touch(start + time, x), { kind: 'Deliver', appearedAt: always, ...pressed });
}

// The early and the late tap need separate runs, as the early one would shorten the pause before
// the late one. In the last row, the tap at 900 came less than 1000 after the one before, so the
// next needs a pause of 500: 1350 gives 450, 1450 gives 550.
test.each([
  // what happens before, a tap that is ignored, one that counts
  ['a second tap', () => isStray(0), 700, 800],
  ['one of many taps', () => [0, 600, 1200, 1800].map((time) => isStray(time)), 2150, 2250],
  ['a tap on moved content', () => at(0, noteContentMoved), 350, 450],
  ['a tap on the next row', () => [isStray(0), at(600, noteRowsMovedUp)], 850, 950],
  ['a second tap there', () => [isStray(0), at(100, noteRowsMovedUp)], 700, 800],
  ['a third tap there', () => [isStray(0), at(100, noteRowsMovedUp), isStray(900), at(1000, noteRowsMovedUp)], 1350, 1450],
])('%s counts only if it comes late enough', (_, happensBefore, early, late) => {
  happensBefore();
  expect(isStray(early)).toBe(true);
  startAnew();
  happensBefore();
  expect(isStray(late)).toBe(false);
});

test('quick taps on the same spot count as one press', () => {
  expect([0, 300, 1000, 1700, 2500].map((time) => isStray(time))).toEqual([false, true, true, true, false]);
});

test('slower taps on a button count again after two seconds', () => {
  // At 2400, the press at 0 is more than 2000 old, so a pause of 600 is enough: the limit has
  // dropped from 750 to 400.
  expect([0, 600, 1200, 1800, 2400].map((time) => isStray(time))).toEqual([false, true, true, true, false]);
});

test.each([
  // times of the taps, response time, taps that count
  ['calm taps count for one row after the other', [0, 800, 1400, 2100, 2700], 200, [0, 800, 1400, 2100, 2700]],
  ['quicker ones do so from the third tap on', [0, 600, 1200, 1800], 200, [0, 1200, 1800]],
  ['a second tap by an unsure user is ignored', [0, 550, 4000, 4700, 6000], 50, [0, 4000, 6000]],
  ['only the first of many quick taps counts', [0, 250, 500, 750, 1000], 50, [0]],
  ['a tap that is too quick to have seen the next row is ignored', [0, 600, 1200], 400, [0, 1200]],
])('when the next row moves up, %s', (_, taps, delay, counted) => {
  let movesAt = Number.POSITIVE_INFINITY;
  const counts = taps.filter((time) => {
    // A move that is due takes effect before the tap is judged. Only a tap that counted schedules
    // the next one.
    if (movesAt < time) {
      at(movesAt, noteRowsMovedUp);
      movesAt = Number.POSITIVE_INFINITY;
    }
    if (isStray(time)) return false;
    movesAt = time + delay;
    return true;
  });
  expect(counts).toEqual(counted);
});

test('a quick tap is ignored if another kind of button has moved up', () => {
  isStray(0);
  at(100, noteRowsMovedUp);
  expect(isStray(600, { kind: 'Edit' })).toBe(true);
});

test('a quick tap counts on another spot, and after scrolling or typing', () => {
  expect(isStray(0)).toBe(false);
  expect(isStray(100, { x: 200 })).toBe(false);
  forgetLastTap();
  expect(isStray(200, { x: 200 })).toBe(false);
});

test('a tap is ignored if the button has just appeared or moved there', () => {
  isStray(-5000);
  expect(isStray(0, { appearedAt: start - 100 })).toBe(true);
  isStray(2000);
  // The button is only 100 old, but that matters only on the same spot. Moved content, as for the
  // tap at 4300, stops a tap on any spot.
  expect(isStray(4100, { x: 200, appearedAt: start + 4000 })).toBe(false);
  at(4000, noteContentMoved);
  expect(isStray(4300, { x: 300 })).toBe(true);
  expect(isStray(4500, { x: 200 })).toBe(false);
});

test('presses by keyboard or screen reader are never ignored', () => {
  isStray(0);
  expect(isStray(100)).toBe(true);
  // Without `pageX` the stray check is skipped, though the last touch would fail it.
  expect(acceptPress({ nativeEvent: {} } as GestureResponderEvent, { appearedAt: always })).toBe(true);
});
