/*
 * Lets nine loads fail in a row on a fake clock, and measures how long each waits for its retry.
 */
import { scheduleRetry } from './losses';

test('however long the connection is away, a missing list loads at most half a minute after it is back', () => {
  jest.useFakeTimers();
  const pauses = Array.from({ length: 9 }, () => {
    const failedAt = performance.now();
    scheduleRetry();
    jest.advanceTimersToNextTimer();
    return Math.round((performance.now() - failedAt) / 1000);
  });
  // Each pause is 1.5 times the last: 3, 4.5, 6.75 and so on, until 34.2 is cut to 30.
  expect(pauses).toEqual([3, 5, 7, 10, 15, 23, 30, 30, 30]);
  jest.useRealTimers();
});
