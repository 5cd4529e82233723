import type { GestureResponderEvent } from 'react-native';
import { forgetLastTap, isMeant, noteMove, noteMoveUp, notePressLost, tapWatch } from './taps';

const at = (time: number, x = 100) => ({ nativeEvent: { pageX: x, pageY: 500, timestamp: time } }) as GestureResponderEvent;
const always = Number.NEGATIVE_INFINITY;

/** What happens "now" is past for the taps of each test. */
const now = jest.spyOn(performance, 'now');
let start = 0;
beforeEach(() => {
  start += 100_000;
  now.mockReturnValue(start);
});

/** Whether a tap does nothing, so long after the start. */
function isStray(time: number, { x, ...pressed }: { x?: number; appearedAt?: number; kind?: string } = {}) {
  tapWatch.onStartShouldSetResponderCapture(at(start + time, x));
  return !isMeant(at(start + time, x), { kind: 'Deliver', appearedAt: always, ...pressed });
}

test('of many quick taps on one spot the first counts, however long they go on', () => {
  expect([0, 300, 1000, 1700, 2500].map((time) => isStray(time))).toEqual([false, true, true, true, false]);
});

test('no button stays dead for a calm finger: it answers after a while, or at once where nothing has come of the press', () => {
  expect([0, 600, 1200, 1800, 2400].map((time) => isStray(time))).toEqual([false, true, true, true, false]);
  notePressLost();
  expect([2600, 3100].map((time) => isStray(time))).toEqual([true, false]);
});

test.each([
  // the taps, how long each answer takes, those that count
  ['a calm finger serves one row after the other', [0, 800, 1400, 2100, 2700], 200, [0, 800, 1400, 2100, 2700]],
  ['a quicker one does so from its third tap on', [0, 600, 1200, 1800], 200, [0, 1200, 1800]],
  ['who taps twice since he was unsure serves one', [0, 550, 4000, 4700, 6000], 50, [0, 4000, 6000]],
  ['a hammering one serves the first', [0, 250, 500, 750, 1000], 50, [0]],
  ['who was too quick to see the next row serves it a moment later', [0, 600, 1200], 400, [0, 1200]],
])('where rows move up, %s', (_, taps, delay, counted) => {
  let movesAt = Number.POSITIVE_INFINITY;
  const counts = taps.filter((time) => {
    if (movesAt < time) {
      now.mockReturnValue(start + movesAt);
      noteMoveUp();
      movesAt = Number.POSITIVE_INFINITY;
    }
    if (isStray(time)) return false;
    movesAt = time + delay;
    return true;
  });
  expect(counts).toEqual(counted);
});

test('what has moved up but is something else waits for a new look', () => {
  isStray(0);
  now.mockReturnValue(start + 100);
  noteMoveUp();
  expect(isStray(600, { kind: 'Edit' })).toBe(true);
});

test('the next customer, at another spot, is served at once, and so is who has scrolled or typed', () => {
  expect(isStray(0)).toBe(false);
  expect(isStray(100, { x: 200 })).toBe(false);
  forgetLastTap();
  expect(isStray(200, { x: 200 })).toBe(false);
});

test('a finger that was under way hits nothing new', () => {
  isStray(-5000);
  expect(isStray(0, { appearedAt: start - 100 })).toBe(true);
  isStray(2000);
  expect(isStray(4100, { x: 200, appearedAt: start + 4000 })).toBe(false);
  now.mockReturnValue(start + 4000);
  noteMove();
  expect(isStray(4300, { x: 300 })).toBe(true);
  expect(isStray(4500, { x: 200 })).toBe(false);
});

test('keyboards and screen readers have no place and are never ignored', () => {
  isStray(0);
  expect(isStray(100)).toBe(true);
  expect(isMeant({ nativeEvent: {} } as GestureResponderEvent, { appearedAt: always })).toBe(true);
});
