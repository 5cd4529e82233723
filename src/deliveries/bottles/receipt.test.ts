/*
 * Checks which product `proposedProduct` picks from a customer's balances and the ids of the
 * returnable products.
 */
import { proposedProduct } from './receipt';

/**
 * Builds balances from pairs, so `[8, 2]` means two bottles of product 8.
 */
const held = (...balances: [product_id: number, balance_qty: number][]) =>
  balances.map(([product_id, balance_qty]) => ({ product_id, balance_qty }));

// In the third case, 0 and -1 both count as no bottles, so the first held product wins.
test.each([
  ['the first product of which there are bottles', held([3, 0], [8, 2], [9, 1]), [3, 8, 9], 8],
  ['one that is still returnable', held([3, 4], [8, 2]), [8, 9], 8],
  ['the first on the card if there are no bottles', held([8, 0], [3, -1]), [3, 8], 8],
  ['any returnable product', held([8, 2]), [3], 3],
  ['nothing', held([8, 2]), [], null],
])('%s is proposed', (_, rows, returnable, expected) => {
  expect(
    proposedProduct(
      rows,
      returnable.map((id) => ({ id })),
    ),
  ).toBe(expected);
});
