import { apiDelete, apiGet, apiPost } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, blockingCall, isAny, isList, isRecord } from '../../core/server/serverCalls';
import type { PageResponse } from '../../core/slices/rows';
import { type HistoryCriteria, historyQuery } from '../../reports/reportActions';

/** A customer's bottles of one product. The balance is `opening_qty` + `out_qty` - `in_qty`. */
export type BottleBalance = {
  name: string;
  buyer_customer_id: number;
  product_id: number;
  product_name: string;
  opening_qty: number;
  out_qty: number;
  in_qty: number;
  balance_qty: number;
};

export type BottleTotal = { product_name: string; total_out: number; total_in: number; total_opening: number; total_balance: number };

/** The bottles of one product that a customer can return. */
export type HeldBottles = {
  milkman_buyer_customer_id: number;
  milkman_product_id: number;
  customer_name: string;
  product_name: string;
  /** The customer's place on the round. */
  position: number;
  /** The number that the form suggests. */
  balance_qty: number;
  max_qty: number;
};

/** The bottles of one product that a customer received and returned on one day. */
export type BottleMovement = {
  /** Made up of date, customer and product, since the service sends no id. */
  id: string;
  /** As the service formats it. A deletion sends it back. */
  order_date: string;
  customer_id: number;
  customer_name: string;
  product_id: number;
  product_name: string;
  out_qty: number | null;
  in_qty: number | null;
};

export type BottleSum = { product_name: string; out_qty: number; in_qty: number };

const PATH = '/api/v1/bottle_managements';
const RETURNS = `${PATH}/customers_return_bottles_list`;

/** Loads the balances of all customers, with a list for each customer, and the totals of each product. */
export async function getInOutBottleDetails(): Promise<ActionResult<{ data: BottleBalance[][]; totalInOutQty: BottleTotal[] }>> {
  const result = await backgroundCall(apiGet(PATH), { bottle_balances: isList<BottleBalance[]>, total_in_out_qty: isList<BottleTotal> });
  return result.success ? { success: true, data: result.data.bottle_balances, totalInOutQty: result.data.total_in_out_qty } : result;
}

export async function getBottleListDetails({
  page,
  ...filter
}: HistoryCriteria & { page: number }): Promise<ActionResult<{ rows: BottleMovement[]; nextPage: number | null }>> {
  const result = await backgroundCall(apiGet(`${PATH}/list`, { ...historyQuery(filter), page }), {
    bottle_details: isList<Omit<BottleMovement, 'id'>>,
    meta: isRecord<PageResponse>,
  });
  if (!result.success) return result;
  const rows = result.data.bottle_details.map((row) => ({ ...row, id: `${row.order_date} ${row.customer_id} ${row.product_id}` }));
  return { success: true, rows, nextPage: result.data.meta.next_page };
}

export const getBottleInOutCalc = (filter: HistoryCriteria): Promise<ActionResult<{ data: { sum_in_out_bottles: BottleSum[] } }>> =>
  backgroundCall(apiGet(`${PATH}/bottle_in_out_calc`, historyQuery(filter)), { sum_in_out_bottles: isList<BottleSum> });

export async function getBalanceBottle(ids: { productId: number; customerId: number }): Promise<ActionResult<{ balance: number }>> {
  const params = { customer_id: ids.customerId, product_id: ids.productId };
  const result = await backgroundCall(apiGet(`${PATH}/balance_bottle`, params), { balance: isAny<number> });
  return result.success ? { success: true, balance: result.data.balance } : result;
}

/** `qty` and `date` are sent as the form has them. Returns the customer's new balances. */
export async function receiveBottle(receipt: {
  qty: string;
  date: string;
  productId: number;
  customerId: number;
}): Promise<ActionResult<{ bottleBalance: BottleBalance[] }>> {
  const { productId: product_id, customerId: customer_id, ...rest } = receipt;
  const result = await blockingCall(apiPost(PATH, { ...rest, product_id, customer_id }), { bottle_balance: isList<BottleBalance> });
  return result.success ? { success: true, bottleBalance: result.data.bottle_balance } : result;
}

/** Deletes the bottles of a product that a customer has returned on one day. */
export const deleteReceiveBottle = (receipt: { customerId: number; date: string; productId: number }): Promise<ActionResult> =>
  blockingCall(apiDelete(PATH, { date: receipt.date, customer_id: receipt.customerId, product_id: receipt.productId }));

/** Loads the bottles that one customer or all customers can return. */
export async function getCustAllBottles({ customerId }: { customerId?: number }): Promise<ActionResult<{ rows: HeldBottles[] }>> {
  const call = apiGet(RETURNS, { customer_id: customerId });
  const result = await backgroundCall(call, { customer_bottels: isList<HeldBottles> });
  if (!result.success) return result;
  // The service may send the numbers as strings.
  const toNumbers = (row: HeldBottles) => ({ ...row, balance_qty: Number(row.balance_qty), max_qty: Number(row.max_qty) });
  return { success: true, rows: result.data.customer_bottels.map(toNumbers) };
}

export type BottleReceipt = { customer_id: number; qty: number; mm_product_id: number };

/** `counts` is the state of the form. As long as it is the same object, sending it again is a retry, whichever button the user presses. */
export const receiveBottlesAction = (receipts: BottleReceipt[], counts: object): Promise<ActionResult> =>
  blockingCall(apiPost(`${PATH}/bulk_create`, { receive_bottles: receipts }, { step: counts }), {}, { between: '\n\n' });
