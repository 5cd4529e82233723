/*
 * Holds the service calls for one-time orders: reading pages, details, status history and delivery
 * persons, and changing the status or the assigned person. Each call names the fields that it
 * expects with a check for each, and most functions then rename those fields for the screens.
 * Pages and status changes also go into the store; the other functions just return their result to
 * the caller.
 */
import { apiGet, apiPut } from '../../core/server/apiClient';
import { loadPage } from '../../core/server/loadPage';
import { type ActionResult, backgroundCall, blockingCall, isList, isRecord, isYes } from '../../core/server/serverCalls';
import type { OneTimeOrder } from '../../core/slices/estore/estoreOneTimeOrder';
import type { PageResponse } from '../../core/slices/rows';
import { dispatch } from '../../core/store';
import { type PageFilter, queryOf } from '../storeFilter';
import type { PersonForOrder, StatusChange, WholeOrder } from './order';

/**
 * The base path for every call here; the id of an order and a sub-list are appended to it.
 */
const ORDERS = '/api/v2/estore/estore_onetime_orders';

type Order = { estoreOnetimeOrderId: number };

/** The shape of a page of orders, in the owner's list and in the list of deliveries. */
export const ordersPage = { estore_orders: isList<OneTimeOrder>, meta: isRecord<PageResponse> };

/**
 * Page 1 is dispatched under its own action type and later pages under the one for adding more, so
 * the reducer can tell a fresh list from a continuation.
 */
export function estoreOnetimeOrders(filter: PageFilter) {
  const call = backgroundCall(apiGet(ORDERS, queryOf(filter)), ordersPage);
  return loadPage(call, (data) => ({ type: filter.page === 1 ? 'GET_ONETIME_ORDER' : 'GET_ONETIME_ORDER_ADD_MORE', data }));
}

export async function showEstoreOnetimeOrder({ estoreOnetimeOrderId }: Order): Promise<ActionResult<{ estoreOnetimeOrder: WholeOrder }>> {
  // `wholeOrder` is declared further down, which works because it is read when this function runs,
  // after the module has loaded.
  const result = await backgroundCall(apiGet(`${ORDERS}/${estoreOnetimeOrderId}`), { estore_onetime_order: wholeOrder });
  return result.success ? { success: true, estoreOnetimeOrder: result.data.estore_onetime_order } : result;
}

/** Checks that an order has products, since the screens can't show it without them. */
export const wholeOrder = (value: unknown): value is WholeOrder => isRecord<WholeOrder>(value) && isList(value.order_products);

/** Confirms an order, or declines it with a reason. This moves it to the top of the list and the dashboard. */
export async function updateOnetimeOrderStatus({
  estoreOnetimeOrderId,
  status: delivery_status,
  message,
}: Order & { status: string; message?: string }): Promise<ActionResult<{ estoreOnetimeOrderShow: WholeOrder }>> {
  // The answer must hold the order in two shapes: the short one for lists and the whole one for
  // the detail screen. `screenTells` goes with the calls whose window shows the failure message
  // itself.
  const result = await blockingCall(
    apiPut(`${ORDERS}/${estoreOnetimeOrderId}`, { estore_onetime_order: { delivery_status, message } }),
    { estore_onetime_order_index: isRecord<OneTimeOrder>, estore_onetime_order_show: wholeOrder },
    { screenTells: true },
  );
  // A failure leaves before the dispatches, so the list and the dashboard keep the old status.
  if (!result.success) return result;
  const { estore_onetime_order_index: estoreOnetimeOrderIndex, estore_onetime_order_show: estoreOnetimeOrderShow } = result.data;
  // Both actions carry the short record, while the caller gets the whole order to replace the one
  // on its screen.
  dispatch({ type: 'ONETIME_ORDER_STATUS_UPDATE', estoreOnetimeOrderIndex });
  dispatch({ type: 'UPDATE_ORDER_DASHBOARD', estoreOnetimeOrderIndex });
  return { success: true, estoreOnetimeOrderShow };
}

/**
 * Sends just the person's id and expects a confirming `success` in the answer. The store isn't
 * touched, so a screen that shows the assigned person has to refresh itself, for which the window
 * offers `onAssigned`.
 */
export const updateAssignDeliveryBoyToOrder = ({
  estoreOnetimeOrderId,
  deliveryBoyId,
}: Order & { deliveryBoyId: number }): Promise<ActionResult> =>
  backgroundCall(
    apiPut(`${ORDERS}/${estoreOnetimeOrderId}`, { estore_onetime_order: { delivery_boy_id: deliveryBoyId } }),
    { success: isYes },
    { screenTells: true },
  );

/** Loads the delivery persons to choose from. Those who deliver in the area of the order come first. */
export async function estoreOnetimeOrderDeliveryBoyList({
  estoreOnetimeOrderId,
}: Order): Promise<ActionResult<{ persons: PersonForOrder[] }>> {
  // The service sends two lists, which are joined in this order. With ids 4 in the first and 7 and
  // 2 in the second, the result is 4, 7, 2; the order within each list is kept.
  const result = await backgroundCall(apiGet(`${ORDERS}/${estoreOnetimeOrderId}/delivery_boy_list`), {
    belongs_to_location_dbs: isList<PersonForOrder>,
    not_belongs_to_location_dbs: isList<PersonForOrder>,
  });
  if (!result.success) return result;
  return { success: true, persons: [...result.data.belongs_to_location_dbs, ...result.data.not_belongs_to_location_dbs] };
}

/**
 * Returns the status changes in the order in which the service sends them.
 */
export async function getEstoreOnetimeOrderStatuses({
  estoreOnetimeOrderId,
}: Order): Promise<ActionResult<{ orderStatuses: StatusChange[] }>> {
  const result = await backgroundCall(apiGet(`${ORDERS}/${estoreOnetimeOrderId}/estore_onetime_order_statuses`), {
    order_statuses: isList<StatusChange>,
  });
  return result.success ? { success: true, orderStatuses: result.data.order_statuses } : result;
}
