/*
 * Lists, saves and deletes a customer's special prices, all below the address that `path` builds.
 * Listing and saving unwrap the service's long keys into `rows` and `rate`, and a failed result
 * passes through unchanged.
 */
import { apiDelete, apiGet, apiPatch, apiPost } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, blockingCall, isAny, isList, isRecord, isYes } from '../../core/server/serverCalls';
import type { ProductRate, RateDraft } from './rate';

const path = (customerId: number) => `/api/v2/customers/${customerId}/buyer_customer_product_rates`;

type Draft = { customerId: number } & Pick<RateDraft, 'productId' | 'rateType' | 'newRate'>;

export async function buyerCustomerProductRatesAction({
  customerId,
}: {
  customerId: number;
}): Promise<ActionResult<{ rows: ProductRate[] }>> {
  const result = await backgroundCall(apiGet(path(customerId)), { buyer_customer_product_rates: isList<ProductRate> });
  return result.success ? { success: true, rows: result.data.buyer_customer_product_rates } : result;
}

/** Changes the rate with this id. Without an id, creates one. */
export async function saveProductRate(
  id: number | undefined,
  { customerId, productId, rateType, newRate }: Draft,
): Promise<ActionResult<{ rate: ProductRate }>> {
  // `new_rate` goes out as typed: a difference for `vr`, the price itself for `fr`.
  const body = { buyer_customer_product_rate: { product_id: productId, rate_type: rateType, new_rate: newRate } };
  // For customer 7, a new rate is posted to `/api/v2/customers/7/buyer_customer_product_rates`,
  // and rate 3 is patched at the same path with `/3` appended.
  const call = id === undefined ? apiPost(path(customerId), body) : apiPatch(`${path(customerId)}/${id}`, body);
  const shape = { success: isYes, buyer_customer_product_rate: isRecord<ProductRate>, message: isAny<string | undefined> };
  const result = await backgroundCall(call, shape);
  if (!result.success) return result;
  // The rate comes from the answer and not from the draft, which lacks the `id` and the resulting
  // `price` that the list shows.
  return { success: true, message: result.data.message, rate: result.data.buyer_customer_product_rate };
}

export async function deleteBCProductRateAction({ customerId, id }: { customerId: number; id: number }): Promise<ActionResult> {
  const result = await blockingCall(apiDelete(`${path(customerId)}/${id}`), { success: isYes, message: isAny<string | undefined> });
  return result.success ? { success: true, message: result.data.message } : result;
}
