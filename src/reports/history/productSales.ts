import { sumOf } from '../../core/Lib/numbers';
import type { ProductDetailRow } from '../../core/slices/productMonthlyHistory';

/** Returns the total price of the products, mornings and evenings together, with two decimals. */
export const amountOf = (rows: readonly Pick<ProductDetailRow, 'm_price' | 'e_price'>[]) =>
  sumOf(
    rows.flatMap(({ m_price, e_price }) => [m_price, e_price]),
    Number,
  ).toFixed(2);
