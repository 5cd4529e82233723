/*
 * Keeps the loaded lines of the detail report together with the paging position. A first page
 * replaces the list and a further one is appended, both taking `meta` from the response. Deleting
 * or editing finds a row by its id and leaves `meta` alone, so loading can go on from the same
 * page.
 */
import { addPage, changeById, noPage, type PageResponse, pageOf, removeById } from './rows';

/** A line of the detail reports: one product that a customer got in one shift. */
export type OrderHistoryRow = {
  id: number;
  customer_name: string;
  order_date: string;
  isMorning: boolean;
  product_name: string;
  quantity: number;
  unit: string;
  /** The price per unit. */
  order_at_rate: number;
  total_price: number;
};

type OrderHistoryAction =
  | { type: 'GET_ORDER_HISTORY' | 'GET_ORDER_HISTORY_ADD_MORE'; data: { orders: OrderHistoryRow[]; meta?: PageResponse } }
  | { type: 'DELETE_ORDER_HISTORY'; id: number }
  | {
      type: 'UPDATE_ORDER_PRODUCT';
      id: number;
      quantity: number | string;
      order_at_rate: number | string;
      total_price: number | string;
    };

const initial = { orderHistory: [] as OrderHistoryRow[], meta: noPage };

export function orderHistory(state = initial, action: OrderHistoryAction): typeof initial {
  switch (action.type) {
    case 'GET_ORDER_HISTORY':
      // Without `meta`, `pageOf` gives a `nextPage` of null and a `currentPage` of 1, so the list
      // counts as complete.
      return { orderHistory: action.data.orders, meta: pageOf(action.data.meta) };
    case 'GET_ORDER_HISTORY_ADD_MORE':
      return { orderHistory: addPage(state.orderHistory, action.data.orders), meta: pageOf(action.data.meta) };
    case 'DELETE_ORDER_HISTORY':
      return { ...state, orderHistory: removeById(state.orderHistory, action.id) };
    case 'UPDATE_ORDER_PRODUCT': {
      // The new values may be text, so "2.5" is stored as 2.5. The total is not worked out from
      // quantity and rate here: the sender has to pass one that fits them.
      const change = (row: OrderHistoryRow) => ({
        ...row,
        quantity: Number(action.quantity),
        order_at_rate: Number(action.order_at_rate),
        total_price: Number(action.total_price),
      });
      return { ...state, orderHistory: changeById(state.orderHistory, action.id, change) };
    }
    default:
      return state;
  }
}
