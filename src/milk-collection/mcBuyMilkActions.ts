import { apiDelete, apiGet, apiPost, apiPut } from '../core/server/apiClient';
import { type ActionResult, blockingCall, callFor, isAny, isList, isRecord, isText } from '../core/server/serverCalls';
import type { MilkPurchase } from '../core/slices/milkCollection/buyMilkDetailReport';
import type { BuyType, DayShift, MilkType } from '../core/slices/milkCollection/buyTypes';
import { dispatch } from '../core/store';

const SELLERS = '/api/v1/milk_collection/seller_customers';
export const PURCHASES = '/api/v1/milk_collection/milk_collections';

/** Undefined fields are left out of the request. Null and empty strings are sent. */
export type NewPurchase = {
  sellerId: number;
  fat?: string;
  snf?: string;
  /** The price per unit: as typed, or calculated from the fat. */
  rate: string | number;
  quantity: string;
  milk_type: MilkType | null;
  purchase_date: Date;
  day_shift: DayShift;
  total_amount: string;
  seller_customer_product_id: number;
  buy_type: BuyType;
  note: string | null;
  /** Has the service send the receipt to the seller. */
  send_sms?: true;
  take_print: boolean;
  space?: number;
  /** The service returns this for a purchase that looks like a duplicate. Sending it back records the purchase anyway. */
  dupId?: string | number;
};

type Bought =
  | { success: true; receiptMessage?: string; printMsg?: string }
  /** Without a message, the user has already seen the error, and the service may have recorded the purchase anyway. */
  | { success: false; message?: string; isDup?: boolean; dupId?: string | number };

/**
 * Records a purchase. `weighing` identifies it: a retry after a lost response then needs no question to the user. The form shows no list of
 * purchases, so the error about a lost response must not ask the user to check one.
 */
export async function createBuyMilk({ sellerId, dupId = '', ...purchase }: NewPurchase, weighing?: object): Promise<Bought> {
  const call = apiPost(
    `${SELLERS}/${sellerId}/milk_collections`,
    { mc: { ...purchase, dup_id: dupId } },
    { step: weighing, isUnlisted: true },
  );
  const shape = { receipt_message: isAny<string | undefined>, print_msg: isAny<string | undefined> };
  const result = await blockingCall(call, shape, { screenTells: true, between: '\n\n' });
  if (result.success) return { success: true, receiptMessage: result.data.receipt_message, printMsg: result.data.print_msg };
  // `blockingCall` only returns the reason of a refusal. The fields about duplicates are in the response itself.
  const response = await call;
  if (!response.ok || !result.message) return { success: false };
  const { is_dup_record, dup_id } = response.data as { is_dup_record?: boolean; dup_id?: string | number };
  return { success: false, message: result.message, isDup: is_dup_record, dupId: dup_id };
}

type PurchaseChange = {
  id: number;
  sellerId: number;
  fat: string | number | null;
  snf: string | number | null;
  rate: string | number;
  quantity: string | number;
  milkType: MilkType | null;
  /** A date like "Tue Dec 17 2024". */
  date: string;
  dayShift: DayShift;
  totalAmount: number;
  buyType: BuyType;
  note: string | null;
};

/** Changes a purchase, also in the store. */
export async function updateBuyMilk({
  id,
  sellerId,
  milkType,
  date,
  dayShift,
  totalAmount,
  buyType,
  ...rest
}: PurchaseChange): Promise<ActionResult> {
  const mc = { ...rest, milk_type: milkType, purchase_date: date, day_shift: dayShift, total_amount: totalAmount, buy_type: buyType };
  const result = await blockingCall(apiPut(`${SELLERS}/${sellerId}/milk_collections/${id}`, { mc }), {
    milk_collection: isRecord<MilkPurchase>,
  });
  if (result.success) dispatch({ type: 'UPDATE_BUY_MILK_DETAIL_REPORT', id, milkCollection: result.data.milk_collection });
  return result;
}

export async function destroyBuyMilkAction({ milkBuyId }: { milkBuyId: number }): Promise<ActionResult> {
  const result = await blockingCall(apiDelete(`${PURCHASES}/${milkBuyId}`));
  if (!result.success) return result;
  dispatch({ type: 'DELETE_BUY_MILK_DETAIL_REPORT', milkBuyId });
  return result;
}

/** The quantity that was bought in a shift, day or month, for a chart. */
export type AnalysisPoint = { x: string; y: number };

type Analysis = { day: string; productId?: number | null; isBGCall?: boolean };

export function buyMilkAnalysis({
  day,
  productId,
  isBGCall = false,
}: Analysis): Promise<ActionResult<{ data: { data: AnalysisPoint[] } }>> {
  return callFor(isBGCall)(apiGet(`${PURCHASES}/analysis`, { day, product_id: productId }), { data: isList<AnalysisPoint> });
}

/** The ids of the sellers who have brought nothing yet, and the number of those who have. */
export type Attendance = {
  morning_absent_sellers: number[];
  evening_absent_sellers: number[];
  morning_present_sellers_count: number;
  evening_present_sellers_count: number;
};

export function getAttendance({ date, isBGCall }: { date: Date; isBGCall: boolean }): Promise<ActionResult<{ data: Attendance }>> {
  return callFor(isBGCall)(apiGet(`${PURCHASES}/attendance_list`, { date }), {
    morning_absent_sellers: isList<number>,
    evening_absent_sellers: isList<number>,
    morning_present_sellers_count: isAny<number>,
    evening_present_sellers_count: isAny<number>,
  });
}

/** With `webSms`, the service has sent the receipt, and `message` confirms it. Otherwise, the phone has to send it. */
type PurchaseReceipt = { message?: string; mobile?: string; receipt_message?: string };
const hasReceipt = (value: unknown): value is PurchaseReceipt => isRecord<PurchaseReceipt>(value) && isText(value.receipt_message);

export function sendReceipt({ id, webSms }: { id: number; webSms: boolean }): Promise<ActionResult<{ data: PurchaseReceipt }>> {
  return blockingCall(apiGet(`${PURCHASES}/${id}/send_receipt`, { web_sms: webSms }), webSms ? isRecord<PurchaseReceipt> : hasReceipt);
}
