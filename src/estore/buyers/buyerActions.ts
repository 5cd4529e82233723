/*
 * Fetches the buyers page by page, and the addresses of one buyer. Both calls name the fields they
 * need with a check for each, and turn the server's names into those the screens use.
 */
import { apiGet } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, isList, isRecord } from '../../core/server/serverCalls';
import type { DeliveryAddress } from '../../core/slices/estore/estoreOneTimeOrder';
import type { PageResponse } from '../../core/slices/rows';
import { type PageFilter, queryOf } from '../storeFilter';
import type { EstoreBuyerCustomer } from './buyer';

const BUYERS = '/api/v2/estore/estore_buyer_customers';

export async function estoreCustomers(filter: PageFilter): Promise<ActionResult<{ rows: EstoreBuyerCustomer[]; nextPage: number | null }>> {
  // Each key is a field of the answer, and its check also gives the field its type in
  // `result.data`.
  const result = await backgroundCall(apiGet(BUYERS, queryOf(filter)), {
    customers: isList<EstoreBuyerCustomer>,
    meta: isRecord<PageResponse>,
  });
  // A failure goes on unchanged, so the caller gets its message.
  if (!result.success) return result;
  return { success: true, rows: result.data.customers, nextPage: result.data.meta.next_page };
}

export async function estoreCustomerAddressFetch({
  customerId,
}: {
  customerId: number;
}): Promise<ActionResult<{ addresses: DeliveryAddress[] }>> {
  // Asks without a page, so the one answer is taken as the buyer's whole list.
  const result = await backgroundCall(apiGet(`${BUYERS}/${customerId}/estore_customer_addresses`), {
    estore_customer_addresses: isList<DeliveryAddress>,
  });
  return result.success ? { success: true, addresses: result.data.estore_customer_addresses } : result;
}
