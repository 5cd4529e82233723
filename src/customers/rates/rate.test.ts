/*
 * Checks the price arithmetic behind the rate form and the price list, with no screen or service
 * involved.
 */
import type { MilkmanProduct } from '../../core/slices/milkmanDairyItems';
import { draftOf, initialRate, lowestRate, pricedFor, type RateType, sellingRate } from './rate';

// A variable rate is added to the usual price and gets two decimals: 50 and '-2.5' give '47.50'.
// Empty text counts as no difference. A fixed rate comes back as typed, so '44' gains no decimals.
// Without a usual price the result is '0', whatever was typed.
test.each<[RateType, number | string | undefined, string, string]>([
  // type, usual price, typed rate, what the customer pays
  ['vr', 50, '-2.5', '47.50'],
  ['vr', 50, '0', '50.00'],
  ['vr', 50, '', '50.00'],
  ['vr', '61.5', '-2.5', '59.00'],
  ['fr', 50, '44', '44'],
  ['vr', undefined, '5', '0'],
])('rate type %s, usual price %p and "%s" typed: the customer pays %s', (rateType, originalPrice, newRate, price) => {
  expect(sellingRate({ productName: '', rateType, originalPrice, newRate })).toBe(price);
});

test('a price never falls below 0', () => {
  const draft = { productId: 1, productName: 'Milk', originalPrice: 40, newRate: '' };
  expect(lowestRate({ ...draft, rateType: 'vr' })).toBe(-40);
  expect(lowestRate({ ...draft, rateType: 'fr' })).toBe(0);
});

test('the form starts with the saved rate, and another rate type starts with its own initial value', () => {
  const rate = { id: 1, milkman_product_id: 2, product_name: 'Milk', original_price: 40, price: 38, var_price: -2 };
  expect(draftOf({ ...rate, rate_type: 'vr' }).newRate).toBe('-2');
  expect(draftOf({ ...rate, rate_type: 'fr' }).newRate).toBe('38');
  expect([initialRate('vr', 40), initialRate('fr', 40), initialRate('fr')]).toEqual(['0', '40', '']);
});

test('a customer pays the special price where there is one', () => {
  const milkmanProducts = [1, 2, 3].map((id) => ({ id, price: 50 }) as MilkmanProduct);
  // A null price means that none is set, so product 2 keeps the usual 50, while 0 is a real price
  // and makes product 3 free.
  const special = [
    { milkman_product_id: 1, price: 45 },
    { milkman_product_id: 2, price: null },
    { milkman_product_id: 3, price: 0 },
  ];
  // Customer 8 has no entry in `products`, and the last call names no customer; both get the usual
  // prices.
  const pricesFor = (customerId?: number) => pricedFor({ milkmanProducts, products: { 7: special } }, customerId).map(({ price }) => price);
  expect([pricesFor(7), pricesFor(8), pricesFor()]).toEqual([
    [45, 50, 0],
    [50, 50, 50],
    [50, 50, 50],
  ]);
});
