/**
 * Holds the product sales report as two lists: a summary with an `id` and unit per row, and
 * details with a date instead. Both come in one action and are replaced together, so they always
 * belong to the same response. Other actions return the state unchanged.
 */
type Quantities = { product_name: string; m_quantity: number; m_price: number; e_quantity: number; e_price: number };
/** The sales of one product, for mornings (`m_`) and evenings (`e_`). */
export type ProductSummaryRow = Quantities & { id: number; unit: string };
export type ProductDetailRow = Quantities & { order_date: string };

type ProductHistoryAction = {
  type: 'GET_MONTHLY_PRODUCT_HISTORY';
  data: { summary: ProductSummaryRow[]; details: ProductDetailRow[] };
};

const initial = { productMonthlyHistory: [] as ProductSummaryRow[], productMonthlyDetailHistory: [] as ProductDetailRow[] };

export function productMonthlyHistory(state = initial, action: ProductHistoryAction): typeof initial {
  return action.type === 'GET_MONTHLY_PRODUCT_HISTORY'
    ? { productMonthlyHistory: action.data.summary, productMonthlyDetailHistory: action.data.details }
    : state;
}
