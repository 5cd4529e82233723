/*
 * Steps through the counter as a screen would, adding up the delays until `nextStep` returns
 * undefined, and checks the clock's format.
 */
import { clockText, nextStep } from './deliveryProgress';

test('the counter slows down and stops before the end', () => {
  // Total: [last count, milliseconds]. For 10, counts 0 to 5 wait 300 each and 6 to 8 wait 600,
  // which gives 3600.
  const halts = {
    1: [0, 0],
    2: [1, 300],
    3: [2, 600],
    4: [3, 900],
    8: [6, 2100],
    9: [7, 2400],
    10: [9, 3600],
    20: [18, 8100],
    100: [90, 42_900],
  };
  for (const [total, expected] of Object.entries(halts)) {
    let count = 0;
    let time = 0;
    for (let step = nextStep(count, Number(total)); step; step = nextStep(count, Number(total))) {
      time += step;
      count++;
    }
    expect([total, count, time]).toEqual([total, ...expected]);
  }
});

test('the clock shows only minutes and seconds', () => {
  expect([0, 59, 60, 3599, 3600].map(clockText)).toEqual(['00:00', '00:59', '01:00', '59:59', '00:00']);
});
