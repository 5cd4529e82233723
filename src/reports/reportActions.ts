/*
 * Requests order history, monthly totals, delivery charges and report files from the service.
 * Functions that load or change history wait for the result and dispatch to the store only on
 * success, so a failed call leaves the stored rows as they were. They also hand the result back,
 * so that the caller can react to a failure. The file functions and the delivered sums bypass the
 * store and give their result to the caller alone. Two converters turn the criteria of the screens
 * into the parameter names of the service.
 */
import { apiDelete, apiGet, apiPut } from '../core/server/apiClient';
import { createFile } from '../core/server/fileRequests';
import { loadPage } from '../core/server/loadPage';
import type { Params } from '../core/server/query';
import { type ActionResult, backgroundCall, blockingCall, callFor, isAny, isList, isOptional } from '../core/server/serverCalls';
import type { DeliveryCharge } from '../core/slices/deliveryChargeHistory';
import type { OrderHistoryRow } from '../core/slices/orderHistory';
import type { MonthlyOrderRow } from '../core/slices/orderMonthlyHistory';
import type { ProductDetailRow, ProductSummaryRow } from '../core/slices/productMonthlyHistory';
import type { PageResponse } from '../core/slices/rows';
import { dispatch } from '../core/store';

const ORDERS = '/api/v1/buyer_customer_orders';

/** An id to filter by. Null and undefined both mean "all". */
export type IdOrAll = number | null;
/**
 * Both dates are optional, and a missing one reaches the query as undefined.
 */
type ReportDates = { startDate?: Date; endDate?: Date };
export type Shift = 'morning' | 'evening';
export type ReportCriteria = ReportDates & {
  customerId?: IdOrAll;
  deliveryBoyId?: IdOrAll;
  salesGroupId?: IdOrAll;
  productId?: IdOrAll;
  shift?: Shift | null;
  /** Only deliveries that the delivery person made themselves, not all that are recorded in their name. */
  showRecordDeliveryedByDB?: boolean;
};

/** Converts the criteria to query parameters. */
export const reportQuery = (criteria: ReportCriteria) => ({
  start_date: criteria.startDate,
  end_date: criteria.endDate,
  customer_id: criteria.customerId,
  sales_group_id: criteria.salesGroupId,
  delivery_boy_id: criteria.deliveryBoyId,
  milkman_product_id: criteria.productId,
  show_record_deliveryed_by_db: criteria.showRecordDeliveryedByDB,
  shift: criteria.shift,
});

/** Loads a page of delivered lines. */
export function getOrderHistory({ page, isBGCall, ...criteria }: ReportCriteria & { page: number; isBGCall?: boolean }) {
  // The answer must hold a list of orders, while `meta` may be undefined, as its type says.
  const shape = { orders: isList<OrderHistoryRow>, meta: isAny<PageResponse | undefined> };
  const call = callFor(isBGCall)(apiGet(ORDERS, { ...reportQuery(criteria), page }), shape);
  // Page 1 dispatches the action for a fresh list. Every other page number, such as 2, dispatches
  // the one for adding more, so a reload has to start again at page 1.
  return loadPage(call, (data) => ({ type: page === 1 ? 'GET_ORDER_HISTORY' : 'GET_ORDER_HISTORY_ADD_MORE', data }));
}

/** Corrects a delivered line. The three values are sent as they are. */
export async function updateOrderProduct(id: number, quantity: string, order_at_rate: string, total_price: string): Promise<ActionResult> {
  const body = { quantity, price: order_at_rate, total: total_price };
  const result = await blockingCall(apiPut(`${ORDERS}/update_order_product/${id}`, body));
  // Returns before the dispatch, so that a refused correction does not show up in the store.
  if (!result.success) return result;
  // The action carries the strings the caller passed in, not values from the response. It uses the
  // name `order_at_rate`, although the request calls the same value `price`.
  dispatch({ type: 'UPDATE_ORDER_PRODUCT', id, quantity, order_at_rate, total_price });
  return result;
}

/**
 * Deletes a delivered line on the service first and removes it from the store only after that
 * succeeded, so the line stays in the store if the service refuses.
 */
export async function deleteOrderHistory(id: number): Promise<ActionResult> {
  const result = await blockingCall(apiDelete(`${ORDERS}/destroy_order_product/${id}`));
  if (!result.success) return result;
  dispatch({ type: 'DELETE_ORDER_HISTORY', id });
  return result;
}

/**
 * The narrower criteria of the monthly reports: sales group, product and shift are not part of
 * them.
 */
export type HistoryCriteria = ReportDates & Pick<ReportCriteria, 'customerId' | 'deliveryBoyId'>;
/**
 * Picks its four fields by name, so other properties of the object do not reach the query. Callers
 * add extra parameters, such as `detail`, after spreading the result.
 */
export const historyQuery = ({ startDate, endDate, customerId, deliveryBoyId }: HistoryCriteria) => ({
  start_date: startDate,
  end_date: endDate,
  customer_id: customerId,
  delivery_boy_id: deliveryBoyId,
});

/** Loads what each customer got, paid and owes. */
export async function getMonthlyOrderHistory(criteria: HistoryCriteria, isBGCall?: boolean): Promise<ActionResult> {
  // Here the response itself is the list, unlike the calls whose shape names several fields.
  const result = await callFor(isBGCall)(apiGet(`${ORDERS}/monthly_order_history`, historyQuery(criteria)), isList<MonthlyOrderRow>);
  if (result.success) dispatch({ type: 'GET_MONTHLY_ORDER_HISTORY', data: result.data });
  return result;
}

/** Loads the sales of each product. `detail` requests them day by day. */
export async function getMonthlyProductHistory(
  { detail, ...criteria }: HistoryCriteria & { detail: boolean },
  isBGCall?: boolean,
): Promise<ActionResult> {
  const days = isList<ProductDetailRow>;
  // With `detail`, the list of days is required. Without it, the service may leave the list out,
  // and the response still counts as valid.
  const shape = { summary: isList<ProductSummaryRow>, details: detail ? days : isOptional(days) };
  const result = await callFor(isBGCall)(apiGet(`${ORDERS}/monthly_product_history`, { ...historyQuery(criteria), detail }), shape);
  // Replaces missing details with an empty list, so that the store gets an array in both cases.
  if (result.success) dispatch({ type: 'GET_MONTHLY_PRODUCT_HISTORY', data: { ...result.data, details: result.data.details || [] } });
  return result;
}

/**
 * Loads the delivery charges for a customer and dates. The type leaves out the delivery person, so
 * `delivery_boy_id` is undefined in the query.
 */
export async function getDeliveryChargeHistory(
  criteria: Omit<HistoryCriteria, 'deliveryBoyId'>,
  isBGCall?: boolean,
): Promise<ActionResult> {
  const result = await callFor(isBGCall)(apiGet(`${ORDERS}/delivery_charge_history`, historyQuery(criteria)), isList<DeliveryCharge>);
  if (result.success) dispatch({ type: 'GET_DELIVERY_CHARGE_HISTORY', data: result.data });
  return result;
}

/** The caller shows the reason of a refusal. */
const fileOf = (name: string, query: Params) => createFile(`/public/${name}`, query, { screenTells: true });

type HistoryFile = HistoryCriteria & { withPaymentDetails?: boolean };

/** Without `format`, the file is a PDF. */
export const getOrderDownloadReport = ({ withPaymentDetails, format, ...criteria }: HistoryFile & { format?: 'excel' }) =>
  fileOf('download_order_report', { ...historyQuery(criteria), with_pay_details: withPaymentDetails, format });

/**
 * Takes `withPaymentDetails` out of the criteria because the service knows it under another name.
 */
export const getMonthlyOrderDownloadReport = ({ withPaymentDetails, ...criteria }: HistoryFile) =>
  fileOf('download_monthly_order_report', { ...historyQuery(criteria), with_pay_details: withPaymentDetails });

/**
 * Takes only dates, so the ids of customer and delivery person are undefined in the query. Unlike
 * in `getOrderDownloadReport`, the format must be given.
 */
export const downloadSinglePageOrderReport = ({ format, ...dates }: ReportDates & { format: 'excel' | 'pdf' }) =>
  fileOf('download_single_page_monthly_order_report', { ...historyQuery(dates), format });

/**
 * Sends the same criteria and `detail` as `getMonthlyProductHistory`, so the file can match the
 * report on the screen.
 */
export const getMonthlyProductDownloadReport = ({ detail, ...criteria }: HistoryCriteria & { detail: boolean }) =>
  fileOf('download_monthly_product_report', { ...historyQuery(criteria), detail });

/** The total of one product that was delivered, calculated by the service. */
export type DeliveredSum = { product_name: string; unit: string; total_quantity: number | string; total_product_price: number | string };

/** Loads the quantities that have been delivered in a shift so far. */
export async function getDeliveredProductsSum({
  date,
  isMorning,
  deliveryBoyId,
  salesGroupId,
}: {
  date: Date;
  isMorning: boolean;
  deliveryBoyId?: IdOrAll;
  salesGroupId?: IdOrAll;
}): Promise<ActionResult<{ data: DeliveredSum[] }>> {
  // The shift goes out as the boolean `is_morning` here, not as the `shift` text that
  // `reportQuery` sends.
  const query = { date, delivery_boy_id: deliveryBoyId, is_morning: isMorning, sales_group_id: salesGroupId };
  const result = await backgroundCall(apiGet(`${ORDERS}/delivered_products_sum`, query), { sum_products: isList<DeliveredSum> });
  // Unwraps `sum_products`, so that callers find the list directly in `data`. A failure is passed
  // on unchanged.
  return result.success ? { success: true, data: result.data.sum_products } : result;
}
