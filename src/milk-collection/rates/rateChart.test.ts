/*
 * Checks the chart calculations with small charts that can be verified by hand, and with the
 * largest chart that the limits allow. The expected rates are compared as text, so the two
 * decimals are part of the result.
 */
import { kgFatRate, preparePerKgRateChartData, preparePerPointRateChartData, withRatesOf } from './rateChart';

const step = (fromValue: string, toValue: string, rate: string) => ({ fromValue, toValue, rate });
/** Returns the rates of a chart by FAT, each line sorted by SNF. */
const linesOf = (chart: { fat: string; rate: string }[]) =>
  Object.fromEntries(
    [...new Set(chart.map(({ fat }) => fat))].map((fat) => [
      fat,
      chart
        .filter((row) => row.fat === fat)
        .map(({ rate }) => rate)
        .join(' '),
    ]),
  );

// The first fat and the first SNF add nothing. From 3.2 to 3.3 the fat enters the second step, so
// 31.00 grows by 0.6 to 31.60, not by 0.5.
test('per point, each tenth adds the amount of the step that it belongs to', () => {
  const fats = [step('3.0', '3.2', '0.5'), step('3.3', '3.4', '0.6')];
  const snfs = [step('8', '8.1', '0.2'), step('8.2', '8.3', '0.3')];
  expect(linesOf(preparePerPointRateChartData(fats, snfs, '30'))).toEqual({
    '3.0': '30.00 30.20 30.50 30.80',
    '3.1': '30.50 30.70 31.00 31.30',
    '3.2': '31.00 31.20 31.50 31.80',
    '3.3': '31.60 31.80 32.10 32.40',
    '3.4': '32.20 32.40 32.70 33.00',
  });
  // Without SNF values there are no pairs, so the chart is empty even though there are fats.
  expect(preparePerPointRateChartData(fats, [], '30')).toEqual([]);
});

test('per kilogram, fat and SNF each have a price, and half a paisa is rounded up', () => {
  // For fat 3.0 and SNF 8.0: 600 / 100 * 3 = 18 and 400 / 100 * 8 = 32, together 50.00.
  expect(linesOf(preparePerKgRateChartData([step('3', '3.1', '600')], [step('8', '8.1', '400')]))).toEqual({
    '3.0': '50.00 50.40',
    '3.1': '50.60 51.00',
  });
  // Index 5 is the sixth SNF value, 4.5, of the first fat. The sum is 10.80 + 4.545 = 15.345.
  expect(preparePerKgRateChartData([step('2.7', '2.8', '400')], [step('4', '4.5', '101')])[5]).toEqual({
    fat: '2.7',
    snf: '4.5',
    rate: '15.35',
  });
});

test('the largest chart has each pair of values once, without floating-point errors', () => {
  const chart = preparePerPointRateChartData([step('2', '15', '0.1')], [step('4', '12', '0.1')], '20');
  // Fat from 2 to 15 has 131 values and SNF from 4 to 12 has 81, and 131 * 81 = 10,611. The last
  // rate is 20 + 130 * 0.1 + 80 * 0.1 = 41.00.
  expect(chart).toHaveLength(10_611);
  expect(new Set(chart.map(({ fat, snf }) => `${fat} ${snf}`)).size).toBe(10_611);
  expect(chart.at(-1)).toEqual({ fat: '15.0', snf: '12.0', rate: '41.00' });
});

// A fat of zero or an empty one divides by zero, and "." is not a number. An empty price would
// count as 0 and give "0.00", so the function has to check for it separately.
test.each([
  ['6.5', '42.25', '650.00'],
  ['6.5', '6', '92.31'],
  ['0', '42', ''],
  ['', '42', ''],
  ['6.5', '', ''],
  ['.', '42', ''],
])('milk with %s %% fat at %s gives a price of "%s" per kilogram of fat', (fat, rate, result) => {
  expect(kgFatRate(fat, rate)).toBe(result);
});

test('typed rates only change the rates of their own rows', () => {
  const chart = [
    { id: 1, fat: '3.5', snf: '8.0', rate: '30.00' },
    { id: 2, fat: '3.5', snf: '8.1', rate: '31.00' },
    { id: 3, fat: '3.6', snf: '8.0', rate: '32.00' },
  ];
  const typed = [
    { fat: '3.5', snf: '8.0', rate: '33' },
    { fat: '3.6', snf: '8.0', rate: '' },
  ];
  // The second row has no typed counterpart and stays the same. An emptied rate replaces the old
  // one, and the ids survive because the typed rows have none.
  expect(withRatesOf(chart, typed)).toEqual([{ ...chart[0], rate: '33' }, chart[1], { ...chart[2], rate: '' }]);
});
