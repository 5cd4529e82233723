import { apiDelete, apiGet, apiPatch, apiPost, apiRequest } from '../core/server/apiClient';
import { createFile } from '../core/server/fileRequests';
import { type ActionResult, backgroundCall, blockingCall, callFor, isAny, isList, isRecord, isText } from '../core/server/serverCalls';
import type { Customer, DeletedCustomer } from '../core/slices/customers';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { dispatch, store } from '../core/store';
import type { CustomerFilter, CustomerProfile } from './customer';
import type { PriceList } from './rates/rate';

const V1 = '/api/v1/customers';
const V2 = '/api/v2/customers';

/** Loads all active customers into the store, in the background. If it runs twice at once, the later call wins. */
export async function getCustomersActions(): Promise<ActionResult<{ ids?: undefined }>> {
  const shape = { customers: isList<Customer>, positions: isList<number> };
  const result = await backgroundCall(apiGet(`${V1}/active_customers`, { order_by: '' }), shape);
  if (!result.success) return result;
  dispatch({ type: 'GET_CUSTOMERS', customers: result.data.customers, positions: result.data.positions });
  return { success: true };
}

/** Returns the ids of the customers that match the filter. The store keeps all customers, since forms pick from them. */
export async function findCustomers({ deliveryBoyId, paymentStatus }: CustomerFilter): Promise<ActionResult<{ ids: number[] }>> {
  // Load all customers first, since the filtered request would cancel a load that is still in flight.
  if (store.getState().customers.customers.length === 0) {
    const everybody = await getCustomersActions();
    if (!everybody.success) return everybody;
  }
  const params = { db_id: deliveryBoyId, payment_status: paymentStatus };
  const result = await backgroundCall(apiGet(`${V1}/active_customers`, params), { customers: isList<Customer> });
  if (!result.success) return result;
  dispatch({ type: 'REFRESH_CUSTOMERS', customers: result.data.customers });
  return { success: true, ids: result.data.customers.map(({ id }) => id) };
}

export async function getDelCustomers(isBGCall: boolean): Promise<ActionResult> {
  const result = await callFor(isBGCall)(apiGet(`${V1}/del_customers`), isList<DeletedCustomer>);
  if (result.success) dispatch({ type: 'GET_DEL_CUSTOMERS', delCustomers: result.data });
  return result;
}

export async function deleteCustomer({ id }: { id: number }): Promise<ActionResult> {
  const result = await blockingCall(apiDelete(`/api/v1/milkman/customers/${id}/delete`));
  if (!result.success) return result;
  dispatch({ type: 'DELETE_CUSTOMER', id });
  dispatch({ type: 'DELETE_CUSTOMER_AND_ORDER', id });
  return result;
}

/** The customer returns to the active list when that loads next. */
export async function restoreCustomer({ id }: { id: number }): Promise<ActionResult> {
  const result = await blockingCall(apiPatch(`${V1}/${id}/restore`));
  if (result.success) dispatch({ type: 'RESTORE_CUSTOMER', id });
  return result;
}

/** Disconnects the customer's app from the dairy until they enter the new token there. */
export async function regenerateCustomerToken({ id }: { id: number }): Promise<ActionResult> {
  const result = await blockingCall(apiPatch(`${V1}/${id}/regenerate_token`), { token: isAny<string> });
  if (result.success) dispatch({ type: 'REGENERATE_TOKEN', customerId: id, token: result.data.token });
  return result;
}

/** Loads only names and numbers, for a picker. */
export async function customerList(isBGCall?: boolean): Promise<ActionResult<{ data: Pick<Customer, 'id' | 'name' | 'mobile_no'>[] }>> {
  const result = await callFor(isBGCall)(apiGet(`${V1}/list`), { customers: isList<Pick<Customer, 'id' | 'name' | 'mobile_no'>> });
  return result.success ? { success: true, data: result.data.customers } : result;
}

/** Loads all products, and the special prices of all customers. */
export async function buyerCustomersProductsAction({ isBGCall = false } = {}): Promise<ActionResult<{ data: PriceList }>> {
  const shape = { milkman_products: isList<MilkmanProduct>, products: isRecord<PriceList['products']> };
  const result = await callFor(isBGCall)(apiGet(`${V1}/buyer_customers_products`), shape);
  if (!result.success) return result;
  return { success: true, data: { milkmanProducts: result.data.milkman_products, products: result.data.products } };
}

/** Loads one customer, and updates them in the list. */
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
  const result = await callFor(isBGCall)(call, { customer: isRecord<CustomerProfile> });
  if (!result.success) return result;
  dispatch({ type: 'UPDATE_CUSTOMER', customer: result.data.customer });
  return { success: true, customer: result.data.customer };
}

/** The fields have the service's names. Amounts stay strings, as typed. Null or an empty string means that there is none. */
export type CustomerFields = {
  name: string;
  mobile_no: string;
  address: string;
  latitude: number | null;
  longitude: number | null;
  description: string;
  /** A newly picked photo as a data URL. If empty, the customer keeps their photo. */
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

/** `assign_me` assigns the customer to the delivery person who creates them. */
export type NewCustomer = CustomerFields & { assign_me: boolean };

export async function createCustomerAction(customer: NewCustomer): Promise<ActionResult<{ customer: CustomerProfile }>> {
  const result = await backgroundCall(apiPost(V2, { customer }), saved);
  if (!result.success) return result;
  dispatch({ type: 'ADD_CUSTOMER', customer: result.data.customer });
  return { success: true, message: result.data.message, customer: result.data.customer };
}

/** Changes only the fields given. `for_new_cust`: this is a step of the wizard for a new customer. */
export async function updateCustomerAction(
  id: number,
  customer: Partial<CustomerFields & BillingFields> & { position?: number; for_new_cust?: boolean },
): Promise<ActionResult> {
  const result = await backgroundCall(apiPatch(`${V2}/${id}`, { customer }), saved);
  if (!result.success) return result;
  dispatch({ type: 'UPDATE_CUSTOMER', customer: result.data.customer });
  return { success: true, message: result.data.message };
}

/** Returns the URL of an Excel file with the customers of one delivery person, or with all of them. */
export const getCustomerExportDetails = ({ deliveryBoyId, active }: { deliveryBoyId?: number; active: boolean }) =>
  createFile('/public/download_mbc_details', { delivery_boy_id: deliveryBoyId ?? '', active }, { screenTells: true });

/** Returns the URL of an Excel template, which a dairy can fill with its customers. */
export async function downloadFileAction(): Promise<ActionResult<{ url: string }>> {
  const result = await blockingCall(apiRequest(`${V1}/export_customer_upload_template`), { download_file_url: isText });
  return result.success ? { success: true, url: result.data.download_file_url } : result;
}
