import { apiDelete, apiGet, apiPut } from '../core/apiClient';
import { type ActionResult, backgroundCall, blockingCall, callFor, isAny, isList, isText } from '../core/serverCalls';
import type { DeliveryCharge } from '../core/slices/deliveryChargeHistory';
import type { OrderHistoryRow } from '../core/slices/orderHistory';
import type { MonthlyOrderRow } from '../core/slices/orderMonthlyHistory';
import type { ProductDetailRow, ProductSummaryRow } from '../core/slices/productMonthlyHistory';
import type { PageAnswer } from '../core/slices/rows';
import { dispatch } from '../core/store';

const ORDERS = '/api/v1/buyer_customer_orders';

/** What a report is limited to. A missing id and null stand for all. */
export type IdOrAll = number | null;
export type ReportDates = { startDate?: Date; endDate?: Date };
export type Shift = 'morning' | 'evening';
export type ReportWishes = ReportDates & {
  customerId?: IdOrAll;
  deliveryBoyId?: IdOrAll;
  salesGroupId?: IdOrAll;
  productId?: IdOrAll;
  shift?: Shift | null;
  /** Only what the delivery person brought himself, not all that is booked in his name. */
  showRecordDeliveryedByDB?: boolean;
};

/** Under the names of the newer reports' calls, which spell the flag this way. No shift is left out, since "" would be one. */
export const reportQuery = (wishes: ReportWishes) => ({
  start_date: wishes.startDate,
  end_date: wishes.endDate,
  customer_id: wishes.customerId,
  sales_group_id: wishes.salesGroupId,
  delivery_boy_id: wishes.deliveryBoyId,
  milkman_product_id: wishes.productId,
  show_record_deliveryed_by_db: wishes.showRecordDeliveryedByDB,
  shift: wishes.shift ?? undefined,
});

/** Puts the delivered lines into the store, page by page. */
export async function getOrderHistory({
  page,
  isBGCall,
  ...wishes
}: ReportWishes & { page: number; isBGCall?: boolean }): Promise<ActionResult<{ nextPage?: number | null }>> {
  const shape = { orders: isList<OrderHistoryRow>, meta: isAny<PageAnswer | undefined> };
  const answer = await callFor(isBGCall)(apiGet(ORDERS, { ...reportQuery(wishes), page }), shape);
  if (!answer.success) return answer;
  dispatch({ type: page === 1 ? 'GET_ORDER_HISTORY' : 'GET_ORDER_HISTORY_ADD_MORE', data: answer.data });
  return { success: true, nextPage: answer.data.meta?.next_page };
}

/** Corrects a delivered line. All three go as they were typed or shown. */
export async function updateOrderProduct(id: number, quantity: string, order_at_rate: string, total_price: string): Promise<ActionResult> {
  const body = { quantity, price: order_at_rate, total: total_price };
  const answer = await blockingCall(apiPut(`${ORDERS}/update_order_product/${id}`, body));
  if (!answer.success) return answer;
  dispatch({ type: 'UPDATE_ORDER_PRODUCT', id, quantity, order_at_rate, total_price });
  return answer;
}

export async function deleteOrderHistory(id: number): Promise<ActionResult> {
  const answer = await blockingCall(apiDelete(`${ORDERS}/destroy_order_product/${id}`));
  if (!answer.success) return answer;
  dispatch({ type: 'DELETE_ORDER_HISTORY', id });
  return answer;
}

type HistoryWishes = ReportDates & Pick<ReportWishes, 'customerId' | 'deliveryBoyId'>;
const historyQuery = ({ startDate, endDate, customerId, deliveryBoyId }: HistoryWishes) => ({
  start_date: startDate,
  end_date: endDate,
  customer_id: customerId,
  delivery_boy_id: deliveryBoyId,
});

/** What each customer got, paid and owes. */
export async function getMonthlyOrderHistory(wishes: HistoryWishes, isBGCall?: boolean): Promise<ActionResult> {
  const answer = await callFor(isBGCall)(apiGet(`${ORDERS}/monthly_order_history`, historyQuery(wishes)), isList<MonthlyOrderRow>);
  if (answer.success) dispatch({ type: 'GET_MONTHLY_ORDER_HISTORY', data: answer.data });
  return answer;
}

/** What was sold of each product; `detail` asks for it day by day. */
export async function getMonthlyProductHistory(
  { detail, ...wishes }: HistoryWishes & { detail: boolean },
  isBGCall?: boolean,
): Promise<ActionResult> {
  const shape = { summary: isList<ProductSummaryRow>, details: isList<ProductDetailRow> };
  const answer = await callFor(isBGCall)(apiGet(`${ORDERS}/monthly_product_history`, { ...historyQuery(wishes), detail }), shape);
  if (answer.success) dispatch({ type: 'GET_MONTHLY_PRODUCT_HISTORY', data: answer.data });
  return answer;
}

export async function getDeliveryChargeHistory(wishes: Omit<HistoryWishes, 'deliveryBoyId'>, isBGCall?: boolean): Promise<ActionResult> {
  const answer = await callFor(isBGCall)(apiGet(`${ORDERS}/delivery_charge_history`, historyQuery(wishes)), isList<DeliveryCharge>);
  if (answer.success) dispatch({ type: 'GET_DELIVERY_CHARGE_HISTORY', data: answer.data });
  return answer;
}

/** The address of a file that is made at once. Why there is none is told by the screen. */
async function fileOf(name: string, query: Parameters<typeof apiGet>[1]): Promise<ActionResult<{ url: string }>> {
  const answer = await blockingCall(apiGet(`/public/${name}`, query), { file_url: isText }, { screenTells: true });
  return answer.success ? { success: true, url: answer.data.file_url } : answer;
}

type HistoryFile = HistoryWishes & { withPaymentDetails?: boolean };

/** A PDF without a format. */
export const getOrderDownloadReport = ({ withPaymentDetails, format, ...wishes }: HistoryFile & { format?: 'excel' }) =>
  fileOf('download_order_report', { ...historyQuery(wishes), with_pay_details: withPaymentDetails, format });

export const getMonthlyOrderDownloadReport = ({ withPaymentDetails, ...wishes }: HistoryFile) =>
  fileOf('download_monthly_order_report', { ...historyQuery(wishes), with_pay_details: withPaymentDetails });

export const downloadSinglePageOrderReport = ({ format, ...dates }: ReportDates & { format: 'excel' | 'pdf' }) =>
  fileOf('download_single_page_monthly_order_report', { ...historyQuery(dates), format });

export const getMonthlyProductDownloadReport = ({ detail, ...wishes }: HistoryWishes & { detail: boolean }) =>
  fileOf('download_monthly_product_report', { ...historyQuery(wishes), detail });

/** What one shift needs. */
export type ShiftWishes = { date: Date; morning: boolean; deliveryBoyId?: IdOrAll; salesGroupId?: IdOrAll };

export async function downloadPreDeliveryReport({
  date,
  morning,
  deliveryBoyId,
  salesGroupId,
  fileFormat = 'pdf',
}: ShiftWishes & { fileFormat?: 'pdf' | 'excel' }): Promise<ActionResult<{ url: string }>> {
  const query = { order_date: date, delivery_boy_id: deliveryBoyId, morning, sales_group_id: salesGroupId, request_type: fileFormat };
  const answer = await blockingCall(apiGet('/public/download_predelivery_report', query), { url: isText });
  return answer.success ? { success: true, url: answer.data.url } : answer;
}

/** The text goes to the printer unchanged. */
export async function preDeliveryReportThermalPrint({
  date,
  morning,
  deliveryBoyId,
  salesGroupId,
}: ShiftWishes): Promise<ActionResult<{ printData: string }>> {
  const query = { date, is_morning: morning, delivery_boy_id: deliveryBoyId, sales_group_id: salesGroupId };
  const answer = await blockingCall(apiGet(`${ORDERS}/sales_forecast_report_thermal_print`, query), { print_data: isText });
  return answer.success ? { success: true, printData: answer.data.print_data } : answer;
}

export type DeliveredSum = { product_name: string; unit: string; total_quantity: number; total_product_price: number };

/** What has been delivered in a shift so far. */
export async function getDeliveredProductsSum({
  date,
  isMorning,
  deliveryBoyId,
  salesGroupId,
}: Omit<ShiftWishes, 'morning'> & { isMorning: boolean }): Promise<ActionResult<{ data: DeliveredSum[] }>> {
  const query = { date, delivery_boy_id: deliveryBoyId ?? undefined, is_morning: isMorning, sales_group_id: salesGroupId ?? undefined };
  const answer = await backgroundCall(apiGet(`${ORDERS}/delivered_products_sum`, query), { sum_products: isList<DeliveredSum> });
  return answer.success ? { success: true, data: answer.data.sum_products } : answer;
}

/** The reminder that the service writes for a customer who owes. */
export async function fetchDueSmsMessage({
  customerId,
  tillDate,
  due,
}: {
  customerId: number;
  tillDate: Date;
  due: number;
}): Promise<ActionResult<{ data: { message: string; mobile_no: string } }>> {
  const query = { customer_id: customerId, till_date: tillDate, due };
  const answer = await blockingCall(apiGet(`${ORDERS}/customer_due_msg`, query), { message: isText, mobile_no: isAny<string> });
  return answer.success ? { success: true, data: answer.data } : answer;
}
