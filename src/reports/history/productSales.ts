import { roundNumber } from '../../core/Lib/numbers';
import type { ProductDetailRow } from '../../core/slices/productMonthlyHistory';

/** What came in with some products, mornings and evenings together, with its paise. */
export const amountOf = (rows: readonly Pick<ProductDetailRow, 'm_price' | 'e_price'>[]) =>
  roundNumber(rows.reduce((sum, { m_price, e_price }) => sum + m_price + e_price, 0)).toFixed(2);
