import { apiDelete, apiGet, apiPatch, apiPost } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, blockingCall, isAny, isList, isRecord } from '../../core/server/serverCalls';
import type { ProductRate, RateDraft } from './rate';

const path = (customerId: number) => `/api/v2/customers/${customerId}/buyer_customer_product_rates`;

type Draft = { customerId: number } & Pick<RateDraft, 'productId' | 'rateType' | 'newRate'>;

export async function buyerCustomerProductRatesAction({
  customerId,
}: {
  customerId: number;
}): Promise<ActionResult<{ rows: ProductRate[] }>> {
  const answer = await backgroundCall(apiGet(path(customerId)), { buyer_customer_product_rates: isList<ProductRate> });
  return answer.success ? { success: true, rows: answer.data.buyer_customer_product_rates } : answer;
}

/** Changes the rate with this id. Without an id, creates one. */
export async function saveProductRate(
  id: number | undefined,
  { customerId, productId, rateType, newRate }: Draft,
): Promise<ActionResult<{ rate: ProductRate }>> {
  const body = { buyer_customer_product_rate: { product_id: productId, rate_type: rateType, new_rate: newRate } };
  const call = id === undefined ? apiPost(path(customerId), body) : apiPatch(`${path(customerId)}/${id}`, body);
  const answer = await backgroundCall(call, { buyer_customer_product_rate: isRecord<ProductRate>, message: isAny<string | undefined> });
  if (!answer.success) return answer;
  return { success: true, message: answer.data.message, rate: answer.data.buyer_customer_product_rate };
}

export async function deleteBCProductRateAction({ customerId, id }: { customerId: number; id: number }): Promise<ActionResult> {
  const answer = await blockingCall(apiDelete(`${path(customerId)}/${id}`), { message: isAny<string | undefined> });
  return answer.success ? { success: true, message: answer.data.message } : answer;
}
