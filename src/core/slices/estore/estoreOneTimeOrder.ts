import { addPage, noPage, type PageResponse, pageOf, removeById } from '../rows';

/** Without both coordinates, the map searches for `full_address`. */
export type DeliveryAddress = { full_address: string; latitude: number | null; longitude: number | null };

/** An online store order for a single delivery, as shown in lists. */
export type OneTimeOrder = {
  id: number;
  order_no: string;
  delivery_status: string;
  customer_name: string;
  delivery_date: string;
  total_payable_amount: number;
  delivery_address?: DeliveryAddress | null;
};
export type OneTimeOrdersPage = { estore_orders: OneTimeOrder[]; meta: PageResponse };

type OneTimeOrderAction =
  | { type: 'GET_ONETIME_ORDER' | 'GET_ONETIME_ORDER_ADD_MORE'; data: OneTimeOrdersPage }
  | { type: 'ONETIME_ORDER_STATUS_UPDATE'; estoreOnetimeOrderIndex: OneTimeOrder };

const initial = { oneTimeOrder: [] as OneTimeOrder[], meta: noPage };

/** Moves an order with a new status to the top of the list. */
export const putFirst = (orders: OneTimeOrder[], order: OneTimeOrder) => [order, ...removeById(orders, order.id)];

export function estoreOneTimeOrder(state = initial, action: OneTimeOrderAction): typeof initial {
  switch (action.type) {
    case 'GET_ONETIME_ORDER':
      return { oneTimeOrder: action.data.estore_orders, meta: pageOf(action.data.meta) };
    case 'GET_ONETIME_ORDER_ADD_MORE':
      return { oneTimeOrder: addPage(state.oneTimeOrder, action.data.estore_orders), meta: pageOf(action.data.meta) };
    case 'ONETIME_ORDER_STATUS_UPDATE':
      return { ...state, oneTimeOrder: putFirst(state.oneTimeOrder, action.estoreOnetimeOrderIndex) };
    default:
      return state;
  }
}
