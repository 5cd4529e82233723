import { apiDelete, apiGet, apiPatch, apiPost, apiRequest } from '../core/apiClient';
import { type ActionResult, backgroundCall, blockingCall, callFor, isAny, isList, isRecord, isText } from '../core/serverCalls';
import type { Customer, DeletedCustomer } from '../core/slices/customers';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { dispatch, store } from '../core/store';
import type { CustomerFilter, CustomerProfile } from './customer';

const V1 = '/api/v1/customers';
const V2 = '/api/v2/customers';

/** Puts every active customer into the store, in the background; of two loads at once the later wins. */
export async function getCustomersActions(): Promise<ActionResult<{ ids?: undefined }>> {
  const shape = { customers: isList<Customer>, positions: isList<number> };
  const answer = await backgroundCall(apiGet(`${V1}/active_customers`), shape);
  if (!answer.success) return answer;
  dispatch({ type: 'GET_CUSTOMERS', customers: answer.data.customers, positions: answer.data.positions });
  return { success: true };
}

/** Whom a filter finds. The customers themselves stay in the store, where every form picks from all of them. */
export async function findCustomers({ deliveryBoyId, paymentStatus }: CustomerFilter): Promise<ActionResult<{ ids: number[] }>> {
  // Its call ends one that is still loading everybody.
  if (store.getState().customers.customers.length === 0) {
    const everybody = await getCustomersActions();
    if (!everybody.success) return everybody;
  }
  const params = { db_id: deliveryBoyId, payment_status: paymentStatus };
  const answer = await backgroundCall(apiGet(`${V1}/active_customers`, params), { customers: isList<Customer> });
  if (!answer.success) return answer;
  dispatch({ type: 'REFRESH_CUSTOMERS', customers: answer.data.customers });
  return { success: true, ids: answer.data.customers.map(({ id }) => id) };
}

export async function getDelCustomers(): Promise<ActionResult> {
  const answer = await backgroundCall(apiGet(`${V1}/del_customers`), isList<DeletedCustomer>);
  if (answer.success) dispatch({ type: 'GET_DEL_CUSTOMERS', delCustomers: answer.data });
  return answer;
}

export async function deleteCustomer({ id }: { id: number }): Promise<ActionResult> {
  const answer = await blockingCall(apiDelete(`/api/v1/milkman/customers/${id}/delete`));
  if (!answer.success) return answer;
  dispatch({ type: 'DELETE_CUSTOMER', id });
  dispatch({ type: 'DELETE_CUSTOMER_AND_ORDER', id });
  return answer;
}

/** The customer is back in the active list when that is loaded next. */
export async function restoreCustomer({ id }: { id: number }): Promise<ActionResult> {
  const answer = await blockingCall(apiPatch(`${V1}/${id}/restore`));
  if (answer.success) dispatch({ type: 'RESTORE_CUSTOMER', id });
  return answer;
}

/** Cuts the customer's app off from the dairy until it is given the new token. */
export async function regenerateCustomerToken({ id }: { id: number }): Promise<ActionResult> {
  const answer = await blockingCall(apiPatch(`${V1}/${id}/regenerate_token`), { token: isAny<string> });
  if (answer.success) dispatch({ type: 'REGENERATE_TOKEN', customerId: id, token: answer.data.token });
  return answer;
}

/** Names and numbers for a picker that needs no more. */
export async function customerList(isBGCall?: boolean): Promise<ActionResult<{ data: Pick<Customer, 'id' | 'name' | 'mobile_no'>[] }>> {
  const answer = await callFor(isBGCall)(apiGet(`${V1}/list`), { customers: isList<Pick<Customer, 'id' | 'name' | 'mobile_no'>> });
  return answer.success ? { success: true, data: answer.data.customers } : answer;
}

type Prices = Record<string, { milkman_product_id: number; price: number }[]>;

/** The special prices of all customers, by customer id, beside the products themselves. */
export async function buyerCustomersProductsAction({
  isBGCall = false,
} = {}): Promise<ActionResult<{ products: Prices; milkmanProducts: MilkmanProduct[] }>> {
  const shape = { products: isRecord<Prices>, milkman_products: isList<MilkmanProduct> };
  const answer = await callFor(isBGCall)(apiGet(`${V1}/buyer_customers_products`), shape);
  if (!answer.success) return answer;
  return { success: true, products: answer.data.products, milkmanProducts: answer.data.milkman_products };
}

/** Loads one customer. The list takes over what has changed. */
export async function showCustomer({
  id,
  forNewCust,
  isBGCall = false,
}: {
  id: number;
  forNewCust?: boolean;
  isBGCall?: boolean;
}): Promise<ActionResult<{ customer: CustomerProfile }>> {
  const call = apiGet(`${V2}/${id}`, { for_new_cust: forNewCust });
  const answer = await callFor(isBGCall)(call, { customer: isRecord<CustomerProfile> });
  if (!answer.success) return answer;
  dispatch({ type: 'UPDATE_CUSTOMER', customer: answer.data.customer });
  return { success: true, customer: answer.data.customer };
}

/** Under the service's names. Typed amounts stay texts; null or an empty text means that there is none. */
export type CustomerFields = {
  name: string;
  mobile_no: string;
  address: string;
  latitude: number | null;
  longitude: number | null;
  description: string;
  /** A newly picked photo as data; empty keeps the one that the service has. */
  avatar: string;
};
export type BillingFields = {
  billing_period: string;
  account_type: string;
  opening_balance: string;
  min_balance: string | null;
  warning_min_balance: string | null;
};

const saved = { customer: isRecord<CustomerProfile>, message: isAny<string | undefined> };

/** `assign_me`: the delivery person who makes the customer brings the milk too. */
export async function createCustomerAction(
  customer: CustomerFields & { assign_me: boolean },
): Promise<ActionResult<{ customer: CustomerProfile }>> {
  const answer = await backgroundCall(apiPost(V2, { customer }), saved);
  if (!answer.success) return answer;
  dispatch({ type: 'ADD_CUSTOMER', customer: answer.data.customer });
  return { success: true, message: answer.data.message, customer: answer.data.customer };
}

/** Changes only the fields given. `for_new_cust`: the customer is still being made, step by step. */
export async function updateCustomerAction(
  id: number,
  customer: Partial<CustomerFields & BillingFields> & { position?: number; for_new_cust?: boolean },
): Promise<ActionResult> {
  const answer = await backgroundCall(apiPatch(`${V2}/${id}`, { customer }), saved);
  if (!answer.success) return answer;
  dispatch({ type: 'UPDATE_CUSTOMER', customer: answer.data.customer });
  return { success: true, message: answer.data.message };
}

/** The address of an Excel file of one delivery person's customers, or of everybody's. */
export async function getCustomerExportDetails({
  deliveryBoyId,
  active,
}: {
  deliveryBoyId?: number;
  active: boolean;
}): Promise<ActionResult<{ url: string }>> {
  const call = apiGet('/public/download_mbc_details', { delivery_boy_id: deliveryBoyId, active });
  const answer = await blockingCall(call, { file_url: isText });
  return answer.success ? { success: true, url: answer.data.file_url } : answer;
}

/** The address of an empty Excel sheet in which a dairy hands in its customers. */
export async function downloadFileAction(): Promise<ActionResult<{ url: string }>> {
  const answer = await blockingCall(apiRequest(`${V1}/export_customer_upload_template`), { download_file_url: isText });
  return answer.success ? { success: true, url: answer.data.download_file_url } : answer;
}
