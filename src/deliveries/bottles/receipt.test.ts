import { proposedProduct } from './receipt';

const held = (...balances: [product_id: number, balance_qty: number][]) =>
  balances.map(([product_id, balance_qty]) => ({ product_id, balance_qty }));

test.each([
  ['the first that is held', held([3, 0], [8, 2], [9, 1]), [3, 8, 9], 8],
  ['one that still comes back', held([3, 4], [8, 2]), [8, 9], 8],
  ['the first on the card when nothing is held', held([8, 0], [3, -1]), [3, 8], 8],
  ['any whose bottles come back', held([8, 2]), [3], 3],
  ['none', held([8, 2]), [], null],
])('%s is proposed', (_, rows, returnable, expected) => {
  expect(
    proposedProduct(
      rows,
      returnable.map((id) => ({ id })),
    ),
  ).toBe(expected);
});
