/*
 * Checks the seller helpers against one shared seller: the search, the balance line, and the
 * products sent for a new and for an existing seller. The choices are built with the real toggle
 * function, so the expected results also cover replacing and clearing a buy type.
 */
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { balanceOf, buyTypesOf, findSellers, fixRatesOf, newProducts, productChanges, toggleBuyType } from './seller';

/**
 * The entry ids (70 to 72) differ from the product ids (1, 2 and 9), so mixing up the two would
 * show in the expected changes.
 */
const seller: Seller = {
  id: 7,
  code: 12,
  name: 'Radha Bai 120',
  mobile_no: '0000000000',
  address: '',
  active: true,
  position: 1,
  due_adv_amount: 0,
  products: [
    { id: 70, milkman_product_id: 1, product_name: 'Cow Milk', buy_type: 'fat_snf', fix_rate: null },
    { id: 71, milkman_product_id: 2, product_name: 'Buffalo Milk', buy_type: 'fix_rate', fix_rate: 52 },
    { id: 72, milkman_product_id: 9, product_name: 'Gone', buy_type: 'fat_only', fix_rate: null },
  ],
};

test.each([
  ['12', ['A12', 'B', 'D 12']],
  ['120', ['C']],
  ['a1', ['A12']],
  ['', ['A12', 'B', 'C', 'D 12']],
])('"%s" finds a whole code or a part of a name', (typed, found) => {
  // D 12 has the code 7, so "12" can find it by name alone, while C with the code 120 must stay
  // out.
  const sellers = Object.entries({ A12: 5, B: 12, C: 120, 'D 12': 7 }).map(([name, code]) => ({ ...seller, name, code }));
  expect(findSellers(sellers, typed).map(({ name }) => name)).toEqual(found);
});

test.each([
  [0, 'Due: ₹ 0.00'],
  [4820.5, 'Due: ₹ 4820.50'],
  [-150.5, 'Advance Paid: ₹ 150.5'],
])('a balance of %d reads "%s"', (due_adv_amount, text) => {
  const { label, amount } = balanceOf({ ...seller, due_adv_amount });
  expect(`${label} ${amount}`).toBe(text);
});

test('a new seller is sent with the chosen products, and with an empty fixed rate if none was typed', () => {
  // Product 2 goes from fat_only to fix_rate because a different type replaces the held one.
  // Product 3 has no type and is left out.
  const once = toggleBuyType({}, 2, 'fat_only');
  const chosen = toggleBuyType(toggleBuyType(once, 2, 'fix_rate'), 1, 'fat_snf');
  expect(newProducts([1, 2, 3], chosen, {})).toEqual([
    { buy_type: 'fat_snf', milkman_product_id: 1 },
    { buy_type: 'fix_rate', milkman_product_id: 2, fix_rate: '' },
  ]);
  expect(newProducts([1, 2, 3], toggleBuyType(once, 2, 'fat_only'), {})).toEqual([]);
});

test('a change contains the kept, the new and the removed products', () => {
  // Pressing fat_snf again clears product 1, so its entry keeps the _destroy mark. Product 3 has
  // no typed rate and so gets no fix_rate.
  const buyTypes = toggleBuyType(toggleBuyType(buyTypesOf(seller), 1, 'fat_snf'), 3, 'fix_rate');
  expect(productChanges(seller, buyTypes, fixRatesOf(seller))).toEqual({
    1: { id: 70, _destroy: true },
    2: { id: 71, buy_type: 'fix_rate', milkman_product_id: 2, fix_rate: '52' },
    3: { buy_type: 'fix_rate', milkman_product_id: 3 },
    9: { id: 72, buy_type: 'fat_only', milkman_product_id: 9 },
  });
});
