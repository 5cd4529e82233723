import { addAmount, subtractAmount } from '../Lib/numbers';

/** One customer's totals for the chosen dates. */
export type MonthlyOrderRow = {
  customer_id: number;
  name: string;
  mobile_no: string;
  /** The amount that the customer owes on the last of these dates. */
  due: number;
  delivery_charge: number;
  paid_bw_dates: number;
  products: { product_name: string; price: number; total_quantity: number; unit: string; total_product_price: number }[];
};

type MonthlyHistoryAction =
  | { type: 'GET_MONTHLY_ORDER_HISTORY'; data: MonthlyOrderRow[] }
  | { type: 'UPDATE_CUSTOMER_MONTHLY_ORDER_PRICE'; customerId: number; amount: number };

const initial = { orderMonthlyHistory: [] as MonthlyOrderRow[] };

export function orderMonthlyHistory(state = initial, action: MonthlyHistoryAction): typeof initial {
  switch (action.type) {
    case 'GET_MONTHLY_ORDER_HISTORY':
      // Customers who only paid may have no `products`.
      return { orderMonthlyHistory: action.data.map((row) => ({ ...row, products: row.products || [] })) };
    case 'UPDATE_CUSTOMER_MONTHLY_ORDER_PRICE': {
      const pay = (row: MonthlyOrderRow) => ({
        ...row,
        due: subtractAmount(row.due, action.amount),
        paid_bw_dates: addAmount(row.paid_bw_dates, action.amount),
      });
      return { orderMonthlyHistory: state.orderMonthlyHistory.map((row) => (row.customer_id === action.customerId ? pay(row) : row)) };
    }
    default:
      return state;
  }
}
