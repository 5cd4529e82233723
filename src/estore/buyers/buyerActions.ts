import { apiGet } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, isList, isRecord } from '../../core/server/serverCalls';
import type { DeliveryAddress } from '../../core/slices/estore/estoreOneTimeOrder';
import type { PageAnswer } from '../../core/slices/rows';
import { type PageFilter, queryOf } from '../storeFilter';
import type { EstoreBuyerCustomer } from './buyer';

const BUYERS = '/api/v2/estore/estore_buyer_customers';

export async function estoreCustomers(filter: PageFilter): Promise<ActionResult<{ rows: EstoreBuyerCustomer[]; nextPage: number | null }>> {
  const answer = await backgroundCall(apiGet(BUYERS, queryOf(filter)), {
    customers: isList<EstoreBuyerCustomer>,
    meta: isRecord<PageAnswer>,
  });
  if (!answer.success) return answer;
  return { success: true, rows: answer.data.customers, nextPage: answer.data.meta.next_page };
}

export async function estoreCustomerAddressFetch({
  customerId,
}: {
  customerId: number;
}): Promise<ActionResult<{ addresses: DeliveryAddress[] }>> {
  const answer = await backgroundCall(apiGet(`${BUYERS}/${customerId}/estore_customer_addresses`), {
    estore_customer_addresses: isList<DeliveryAddress>,
  });
  return answer.success ? { success: true, addresses: answer.data.estore_customer_addresses } : answer;
}
