/*
 * Checks how the figures of a purchase lead to its buy type, to the rate shown in the form and to
 * the price after a correction.
 */
import type { MilkPurchase } from '../../core/slices/milkCollection/buyMilkDetailReport';
import { buyTypeOf, correctedPrice, shownRate } from './purchaseEdit';

// Zero counts as a figure and only null as missing. An SNF figure decides by itself, even without
// one for fat.
test.each([
  [{ fat: null, snf: null }, 'fix_rate'],
  [{ fat: 4.5, snf: null }, 'fat_only'],
  [{ fat: 0, snf: null }, 'fat_only'],
  [{ fat: 4.5, snf: 8.5 }, 'fat_snf'],
  [{ fat: null, snf: 0 }, 'fat_snf'],
])('%j was bought by %s', (milk, buyType) => {
  expect(buyTypeOf(milk)).toBe(buyType);
});

// 45.6 / 6.5 * 100 is 701.538, shown with two decimals. 45.5033 gives 700.05 and 45.4968 gives
// 699.95, both close enough to count as 700.
test.each([
  [45.5, 6.5, '700'],
  [45.6, 6.5, '701.54'],
  // A floating-point error: 719.9999999999999
  [46.8, 6.5, '720'],
  [45.5033, 6.5, '700'],
  [45.4968, 6.5, '700'],
  [0, 6.5, '0'],
  [46.8, 0, ''],
])('₹ %d a litre with %d %% of fat is %s a kilogram of fat', (rate, fat, shown) => {
  expect(shownRate({ rate, fat, snf: null })).toBe(shown);
});

// The stored total of 456.01 differs from 10 * 45.6, which proves that it is kept. With 7% of fat,
// 755 * 7 / 100 is 52.85 a litre.
test.each([
  // 49.075 is 755 per kilogram of fat, and 45.6 is about 701.54. Without a change, the stored values are not calculated again.
  [{ fat: 6.5, rate: 49.075, total_amount: 490.75 }, {}, 49.075, '490.75'],
  [{ fat: 6.5, rate: 45.6, total_amount: 456.01 }, {}, 45.6, '456.01'],
  [{ fat: 6.5, rate: 45.6, total_amount: 456.01 }, { quantity: '20' }, 45.6, '912.00'],
  [{ fat: 6.5, rate: 49.075, total_amount: 490.75 }, { fat: '7' }, 52.85, '528.50'],
  [{ fat: 6.5, rate: 49.075, total_amount: 490.75 }, { rate: '' }, 0, '0.00'],
  [{ fat: null, rate: 36, total_amount: 360 }, { quantity: '' }, '36', '0.00'],
  [{ fat: null, rate: 36, total_amount: 360 }, { rate: '1.005' }, '1.005', '10.05'],
])('%j corrected by %j costs %s a litre, %s in all', (bought, typed, rate, total) => {
  const purchase = { quantity: 10, snf: null, ...bought } as MilkPurchase;
  // These are the values that the form starts with, so the rate is per kilogram of fat where fat
  // alone decides.
  const stored = { fat: String(purchase.fat ?? ''), snf: '', quantity: '10', rate: shownRate(purchase) };
  expect(correctedPrice(purchase, stored, { ...stored, ...typed })).toEqual({ rate, total });
});
