/*
 * Talks to the server about deliveries of one-time orders: counts them, loads them page by page,
 * updates their status and asks for the payment methods. Each call goes through backgroundCall
 * with checks for the expected fields, and a failed result is returned as it came. Pages and
 * status changes also go to the store, while the count and the payment methods go just to the
 * caller.
 */
import { apiGet, apiPut } from '../../core/server/apiClient';
import { loadPage } from '../../core/server/loadPage';
import { type ActionResult, backgroundCall, isAny, isList, isYes } from '../../core/server/serverCalls';
import { dispatch } from '../../core/store';
import type { WholeOrder } from '../orders/order';
import { ordersPage, wholeOrder } from '../orders/orderActions';
import { type PageFilter, queryOf } from '../storeFilter';
import type { PaymentMethod } from './delivery';

const DELIVERIES = '/api/v2/estore/estore_onetime_order_deliveries';

/**
 * A null or missing count becomes 0, so the caller gets a number whenever the call succeeds.
 */
export async function getEstoreDeliveryCounts(): Promise<ActionResult<{ pending: number }>> {
  const result = await backgroundCall(apiGet(`${DELIVERIES}/order_statuses_count`), {
    delivery_pending_count: isAny<number | null | undefined>,
  });
  return result.success ? { success: true, pending: result.data.delivery_pending_count || 0 } : result;
}

/**
 * The first page and later pages are dispatched under different types, so the reducer can tell a
 * fresh list from more rows: page 1 gives GET_ONETIME_DELIVERY_ORDER, page 2 the ADD_MORE type.
 */
export function estoreDeliveries(filter: PageFilter) {
  const call = backgroundCall(apiGet(DELIVERIES, queryOf(filter)), ordersPage);
  return loadPage(call, (data) => ({
    type: filter.page === 1 ? 'GET_ONETIME_DELIVERY_ORDER' : 'GET_ONETIME_DELIVERY_ORDER_ADD_MORE',
    data,
  }));
}

type Change = {
  estoreOnetimeOrderId: number;
  status: 'delivered' | 'declined';
  /** Why it was declined. */
  message?: string;
  /** How it was paid at the door. */
  deliveredPaymentMode?: string;
};

/** Marks an order as delivered or declined, also in the list. */
export async function updateOnetimeOrderDeliveryStatus({
  estoreOnetimeOrderId,
  status: delivery_status,
  message,
  deliveredPaymentMode,
}: Change): Promise<ActionResult<{ estoreOnetimeOrder: WholeOrder }>> {
  // An empty payment mode becomes undefined, and JSON leaves undefined fields out, so a declined
  // order is sent without a mode.
  const estore_onetime_order_delivery = { delivery_status, message, delivered_payment_mode: deliveredPaymentMode || undefined };
  const result = await backgroundCall(
    apiPut(`${DELIVERIES}/${estoreOnetimeOrderId}`, { estore_onetime_order_delivery }),
    { success: isYes, estore_onetime_order: wholeOrder },
    { screenTells: true },
  );
  // Must come before the dispatch: after a failure the list keeps the old status.
  if (!result.success) return result;
  const estoreOnetimeOrder = result.data.estore_onetime_order;
  // The list gets the order as the server returned it, not the values that were sent.
  dispatch({ type: 'ONETIME_DELIVERY_ORDER_STATUS_UPDATE', estoreOnetimeOrder });
  return { success: true, estoreOnetimeOrder };
}

export async function estoreAvailablePaymentMethods(): Promise<ActionResult<{ paymentMethods: PaymentMethod[] }>> {
  const result = await backgroundCall(apiGet(`${DELIVERIES}/available_payment_methods`), { payment_methods: isList<PaymentMethod> });
  return result.success ? { success: true, paymentMethods: result.data.payment_methods } : result;
}
