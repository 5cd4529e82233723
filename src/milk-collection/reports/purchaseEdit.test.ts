import { buyTypeOf, literRate, rateInChart, shownRate, totalOf } from './purchaseEdit';

test.each([
  [{ fat: null, snf: null }, 'fix_rate'],
  [{ fat: 4.5, snf: null }, 'fat_only'],
  [{ fat: 0, snf: null }, 'fat_only'],
  [{ fat: 4.5, snf: 8.5 }, 'fat_snf'],
  [{ fat: null, snf: 0 }, 'fat_snf'],
])('%j was bought by %s', (milk, buyType) => {
  expect(buyTypeOf(milk)).toBe(buyType);
});

test.each([
  [45.5, 6.5, '700'],
  [45.6, 6.5, '701.54'],
  // A binary tail: 719.9999999999999
  [46.8, 6.5, '720'],
  [45.5033, 6.5, '700'],
  [45.4968, 6.5, '700'],
  [0, 6.5, '0'],
  [46.8, 0, ''],
])('₹ %d a litre with %d %% of fat is %s a kilogram of fat', (rate, fat, shown) => {
  expect(shownRate({ rate, fat, snf: null })).toBe(shown);
});

test.each([
  ['fat_only', '720', '6.5', '10', 46.8, '468.00'],
  ['fat_only', '701.54', '6.5', '10', 45.6, '456.00'],
  // Half a paisa goes up in a rate that is rounded, and by its exact value in a total.
  ['fat_only', '100.5', '1', '1', 1.01, '1.01'],
  ['fix_rate', '1.005', '', '1', '1.005', '1.00'],
  ['fat_snf', '36.80', '4.2', '12.5', '36.80', '460.00'],
  ['fix_rate', '', '', '2', '', '0.00'],
  ['fat_only', '720', '', '', 0, '0.00'],
] as const)('%s at %s with fat %s: %s litres', (buyType, rate, fat, quantity, perLiter, total) => {
  const found = literRate(buyType, rate, fat);
  expect([found, totalOf(quantity, found)]).toEqual([perLiter, total]);
});

test('a chart answers for the very milk that was typed', () => {
  const chart = [
    { fat: '4.5', snf: '8.5', rate: '38.20' },
    { fat: '4.6', snf: '8.5', rate: '' },
    { fat: '4.5', snf: '8.5', rate: '99' },
  ];
  const rates = [
    ['4.5', '8.5'],
    ['4.50', '8.5'],
    ['4.51', '8.5'],
    ['4.6', '8.5'],
    ['', '8.5'],
    ['', ''],
  ].map(([fat = '', snf = '']) => rateInChart(chart, fat, snf));
  expect(rates).toEqual(['38.20', '38.20', '', '', '', '']);
});
