import { apiDelete, apiGet, apiPatch, apiPost } from '../core/apiClient';
import { type Outcome, reasonOf } from '../core/refusal';
import { blockingCall, quietCall, underWaitDialog } from '../core/serverCalls';
import type { Customer, DeletedCustomer } from '../core/slices/customers';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { post } from '../core/store';
import type { CustomerFilter, CustomerProfile } from './customer';

const V1 = '/api/v1/customers';
const V2 = '/api/v2/customers';

async function loadActiveCustomers(params: Record<string, unknown>) {
  post({ type: 'RESET_ERROR_ON_PAGE' });
  const answer = await apiGet<{ customers: Customer[]; positions: number[] }>(`${V1}/active_customers`, params);
  if (!answer.ok) return { success: false, isCancelReq: answer.isCancelReq };
  post({ type: 'GET_CUSTOMERS', customers: answer.data.customers, positions: answer.data.positions });
  return { success: true };
}

/** Puts the active customers into the store, in the background; of two loads at once the later wins. */
export const getCustomersActions = ({ dbId, paymentStatus }: CustomerFilter = {}) =>
  loadActiveCustomers({ db_id: dbId, payment_status: paymentStatus });

/** All of them in the given order; without one, in the dairy's own. */
export const getCustomers = async (orderBy = '') => (await loadActiveCustomers({ order_by: orderBy })).success;

export async function getDelCustomers() {
  const delCustomers = await blockingCall(apiGet<DeletedCustomer[]>(`${V1}/del_customers`));
  if (delCustomers) post({ type: 'GET_DEL_CUSTOMERS', delCustomers });
  return delCustomers !== undefined;
}

export async function deleteCustomer({ id }: { id: number }) {
  const deleted = await blockingCall(apiDelete(`/api/v1/milkman/customers/${id}/delete`));
  if (!deleted) return false;
  post({ type: 'DELETE_CUSTOMER', id });
  post({ type: 'DELETE_CUSTOMER_AND_ORDER', id });
  return true;
}

/** The customer is back in the active list when that is loaded next. */
export async function restoreCustomer({ id }: { id: number }) {
  const restored = await blockingCall(apiPatch(`${V1}/${id}/restore`));
  if (restored) post({ type: 'RESTORE_CUSTOMER', id });
  return restored !== undefined;
}

/** Cuts the customer's app off from the dairy until it is given the new token. */
export async function regenerateCustomerToken({ id }: { id: number }) {
  const data = await blockingCall(apiPatch<{ token: string }>(`${V1}/${id}/regenerate_token`));
  if (data) post({ type: 'REGENERATE_TOKEN', customerId: id, token: data.token });
  return data !== undefined;
}

/** Names and numbers for a picker; the store's list may be limited by a filter. */
export async function customerList() {
  const data = await blockingCall(apiGet<{ customers: Pick<Customer, 'id' | 'name' | 'mobile_no'>[] }>(`${V1}/list`));
  return data ? { success: true, data: data.customers } : { success: false };
}

/** The special prices of all customers, by customer id, beside the products themselves. */
export async function buyerCustomersProductsAction({ isBGCall = false } = {}) {
  type Prices = Record<string, { milkman_product_id: number; price: number }[]>;
  const call = apiGet<{ products: Prices; milkman_products: MilkmanProduct[] }>(`${V1}/buyer_customers_products`);
  const data = await (isBGCall ? quietCall(call) : blockingCall(call));
  return data ? { success: true, products: data.products, milkmanProducts: data.milkman_products } : { success: false };
}

export async function showCustomer({ id, forNewCust, isBgCall = false }: { id: number; forNewCust?: boolean; isBgCall?: boolean }) {
  const call = apiGet<{ customer: CustomerProfile }>(`${V2}/${id}`, { for_new_cust: forNewCust });
  const answer = await (isBgCall ? call : underWaitDialog(call));
  if (!answer.ok) return { success: false, isCancelReq: answer.isCancelReq };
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

/** `assign_me`: the delivery person who makes the customer brings the milk too. */
export async function createCustomerAction(customer: CustomerFields & { assign_me: boolean }) {
  post({ type: 'RESET_ERROR_ON_PAGE' });
  const data = await quietCall(apiPost<{ customer: CustomerProfile; message: string }>(V2, { customer }));
  if (!data) return { success: false };
  post({ type: 'ADD_CUSTOMER', customer: data.customer });
  return { success: true, message: data.message, customer: data.customer };
}

/** Changes only the fields given. `for_new_cust`: the customer is still being made, step by step. */
export async function updateCustomerAction(
  id: number,
  customer: Partial<CustomerFields & BillingFields> & { position?: number; for_new_cust?: boolean },
) {
  post({ type: 'RESET_ERROR_ON_PAGE' });
  const data = await quietCall(apiPatch<{ customer: CustomerProfile; message: string }>(`${V2}/${id}`, { customer }));
  if (!data) return { success: false };
  post({ type: 'UPDATE_CUSTOMER', customer: data.customer });
  return { success: true, message: data.message };
}

/** The address of an Excel file of one delivery person's customers, or of everybody's. */
export async function getCustomerExportDetails({ deliveryBoyId, active }: { deliveryBoyId?: number; active: boolean }) {
  const call = apiGet<Outcome & { file_url: string }>('/public/download_mbc_details', { delivery_boy_id: deliveryBoyId, active });
  const answer = await underWaitDialog(call);
  if (!answer.ok) return { success: false };
  const { success, file_url } = answer.data;
  return success ? { success, url: file_url } : { success, message: reasonOf(answer.data) };
}

/** The address of an empty Excel sheet in which a dairy hands in its customers. */
export async function downloadFileAction() {
  const answer = await underWaitDialog(apiPost<Outcome & { download_file_url: string }>(`${V1}/export_customer_upload_template`));
  if (!answer.ok) return { success: false };
  const { success, download_file_url } = answer.data;
  return success ? { success, downloadFileUrl: download_file_url } : { success, message: reasonOf(answer.data) };
}
