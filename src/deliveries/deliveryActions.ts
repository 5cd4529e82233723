import dayjs from 'dayjs';
import type { DeliveryRound } from '../core/routes';
import { apiChange, apiGet, apiPut } from '../core/server/apiClient';
import { type ActionResult, backgroundCall, blockingCall, callFor, isAmount, isAny, isList, isText } from '../core/server/serverCalls';
import type { DeliveredLine, DeliveryListRow } from '../core/slices/customersAndOrder';
import { dispatch, store } from '../core/store';
import type { PricedProduct } from '../customers/rates/rate';
import { isSelectable } from './deliveryRow';
import { Mapping, type OrderLine } from './entryLine';

const ORDERS = '/api/v1/buyer_customer_orders';
const LIST = '/api/v2/customers/product_deliveries';

/** The date format for single deliveries, in local time: "Tue Dec 17 2024". */
const dayInWords = (date: Date) => dayjs(date).format('ddd MMM DD YYYY');

/** The first delivery completes the setup guide of a new dairy. */
function noteFirstDelivery() {
  if (!store.getState().user.setupStepProgress.addDelivery)
    dispatch({ type: 'UPDATE_SETUP_STEP_GUIDE_PROGRESS', setupStepProgress: { addDelivery: true } });
}

/** Loads the delivery list. Customers who are selected for a joint delivery stay selected. */
export async function getCustomersOrderToBeDeliveryActions(
  round: Omit<DeliveryRound, 'whatsappType'>,
  isBGCall = false,
): Promise<ActionResult> {
  const { orderDate, shift, deliveryBoyId, salesGroupId } = round;
  const query = { order_date: orderDate, shift, delivery_boy_id: deliveryBoyId, sales_group_id: salesGroupId };
  const shape = {
    delivery_list: isList<DeliveryListRow>,
    has_empty_return_product: isAny<boolean | undefined>,
    allow_delivery_min_bal_exhausted: isAny<boolean>,
  };
  const result = await callFor(isBGCall)(apiGet(LIST, query), shape);
  if (!result.success) return result;
  const ticked = new Set(store.getState().customersAndOrder.customersAndOrder.flatMap(({ id, isChecked }) => (isChecked ? id : [])));
  dispatch({
    type: 'GET_CUSTOMERS_AND_ORDER',
    customersAndOrder: result.data.delivery_list.map((row) =>
      ticked.has(row.id) && isSelectable(row) ? { ...row, isChecked: true } : row,
    ),
    hasEmptyReturnProduct: result.data.has_empty_return_product === true,
    allowDeliveryMinBalExhausted: result.data.allow_delivery_min_bal_exhausted,
  });
  // Includes a delivery whose response got lost.
  if (result.data.delivery_list.some((row) => row.order_placed)) noteFirstDelivery();
  return { success: true };
}

/** Loads all products, with the rates that a customer pays. */
export async function getMMProductsWithCustomerNewRate({
  customerId,
}: {
  customerId: number;
}): Promise<ActionResult<{ mmProductsWithCustomerNewRate: PricedProduct[] }>> {
  const call = apiGet(`/api/v2/customers/${customerId}/product_deliveries/mm_products_with_customer_new_rate`);
  const result = await blockingCall(call, { mm_products_with_new_rate: isList<PricedProduct> });
  return result.success ? { success: true, mmProductsWithCustomerNewRate: result.data.mm_products_with_new_rate } : result;
}

const delivered = {
  ordered_products: isList<DeliveredLine>,
  /** Without the new balance, the request counts as failed and the card doesn't change. */
  total_due: isAmount,
  sms_message: isAny<string>,
  open_rec_btl_page: isAny<boolean | undefined>,
};

/** The screen shows the reasons of a refusal itself, each in a paragraph of its own. */
const shownByScreen = { screenTells: true, between: '\n\n' };

type Order = {
  customerId: number;
  orders: OrderLine[];
  dayTime: 'morning' | 'evening';
  orderDate: Date;
  deliveryBoyId: number | null;
  manualDeliveryEntry?: true;
  /** Whether this phone sends the customer a message about the delivery. */
  sendMsg: boolean;
};

/** Delivers to one customer. The screen has to show why the service refuses, and may send the customer `messageObj` about the delivery. */
export async function orderPlaceAction({
  customerId,
  orders,
  dayTime,
  orderDate,
  deliveryBoyId,
  manualDeliveryEntry,
  sendMsg,
}: Order): Promise<ActionResult<{ messageObj: string; recBtlPageOpen: boolean }>> {
  const { buyer_customer_order } = Mapping.orders(orders);
  const body = {
    buyer_customer_order: { ...buyer_customer_order, order_date: dayInWords(orderDate), day_time: dayTime },
    customer_id: customerId,
    delivery_boy_id: deliveryBoyId,
    manual_delivery_entry: manualDeliveryEntry,
    send_msg: sendMsg,
  };
  const call = apiChange(ORDERS, body);
  const result = await blockingCall(call, delivered, shownByScreen);
  if (!result.success) return result;
  const { ordered_products, total_due, sms_message, open_rec_btl_page } = result.data;
  dispatch({ type: 'PLACED_CUSTOMER_ORDER', customerId, orderedItems: ordered_products, totalDue: total_due });
  noteFirstDelivery();
  return { success: true, messageObj: sms_message, recBtlPageOpen: open_rec_btl_page === true };
}

/** Replaces the products of a delivery. */
export async function addMoreOrderPlaceAction({
  orderId,
  orders,
  deliveryBoyId,
  customerId,
}: Pick<Order, 'orders' | 'deliveryBoyId' | 'customerId'> & { orderId: number }): Promise<ActionResult> {
  const call = apiPut(`${ORDERS}/${orderId}/add_more_order_product`, { ...Mapping.orders(orders), delivery_boy_id: deliveryBoyId });
  const result = await blockingCall(call, delivered);
  if (!result.success) return result;
  const { ordered_products, total_due } = result.data;
  dispatch({ type: 'ADD_MORE_CUSTOMER_ORDER_PRODUCTS', customerId, orderedItems: ordered_products, totalDue: total_due });
  return { success: true };
}

export async function undoOrderAction({
  customerId,
  morning,
  orderDate,
}: {
  customerId: number;
  morning: boolean;
  orderDate: Date;
}): Promise<ActionResult> {
  const call = apiChange(`${ORDERS}/undo_order`, { customer_id: customerId, morning, order_date: dayInWords(orderDate) });
  const result = await blockingCall(call, { total_due: isAmount });
  if (!result.success) return result;
  dispatch({ type: 'UNDO_PLACED_CUSTOMER_ORDER', customerId, totalDue: Number(result.data.total_due) });
  return { success: true };
}

/** Delivers the planned products to many customers in one request. The caller shows the progress and reloads the list. */
export async function placeAllOrderAction({
  isMorning,
  orderDate,
  customerIds,
  deliveryBoyId,
}: {
  isMorning: boolean;
  orderDate: Date;
  customerIds: number[];
  deliveryBoyId: number | null;
}): Promise<ActionResult> {
  const body = {
    day_time: isMorning ? 'morning' : 'evening',
    order_date: orderDate,
    customer_ids: customerIds,
    delivery_boy_id: deliveryBoyId,
  };
  const call = apiChange(`${ORDERS}/delivery_to_all`, body);
  const result = await backgroundCall(call, {}, shownByScreen);
  if (!result.success) return result;
  noteFirstDelivery();
  return { success: true };
}

/** Loads the message that tells a customer about their delivery. */
export async function getShareMsg({
  shift,
  date,
  customer_id,
}: {
  shift: DeliveryRound['shift'];
  date: Date;
  customer_id: number;
}): Promise<ActionResult<{ message: string }>> {
  const call = apiGet('/api/v2/buyer_customer_orders/order_delivery_message_for_whatsapp', { shift, date, customer_id });
  const result = await backgroundCall(call, { message: isText }, shownByScreen);
  return result.success ? { success: true, message: result.data.message } : result;
}
