/*
 * Keeps the list of store orders out for delivery, together with its paging state. A first page
 * replaces both, and a later page is merged into the loaded orders through `addPage`. The types
 * come from `estoreOneTimeOrder`, as both lists share one order shape.
 */
import { addPage, noPage, pageOf, replaceById } from '../rows';
import type { OneTimeOrder, OneTimeOrdersPage } from './estoreOneTimeOrder';

type DeliveryOrderAction =
  | { type: 'GET_ONETIME_DELIVERY_ORDER' | 'GET_ONETIME_DELIVERY_ORDER_ADD_MORE'; data: OneTimeOrdersPage }
  | { type: 'ONETIME_DELIVERY_ORDER_STATUS_UPDATE'; estoreOnetimeOrder: OneTimeOrder };

const initial = { oneTimeDeliveryOrder: [] as OneTimeOrder[], meta: noPage };

/** The store orders that are out for delivery. */
export function estoreOneTimeDeliveryOrder(state = initial, action: DeliveryOrderAction): typeof initial {
  const orders = state.oneTimeDeliveryOrder;
  switch (action.type) {
    case 'GET_ONETIME_DELIVERY_ORDER':
      return { oneTimeDeliveryOrder: action.data.estore_orders, meta: pageOf(action.data.meta) };
    case 'GET_ONETIME_DELIVERY_ORDER_ADD_MORE':
      return { oneTimeDeliveryOrder: addPage(orders, action.data.estore_orders), meta: pageOf(action.data.meta) };
    // Swaps the order by its id instead of using `putFirst`; the spread keeps `meta`, since no
    // page was loaded.
    case 'ONETIME_DELIVERY_ORDER_STATUS_UPDATE':
      return { ...state, oneTimeDeliveryOrder: replaceById(orders, action.estoreOnetimeOrder) };
    default:
      return state;
  }
}
