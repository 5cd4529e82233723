import { apiDelete, apiGet, apiPatch, apiPost } from '../../core/apiClient';
import { blockingCall, quietCall } from '../../core/serverCalls';
import type { ProductRate, RateDraft } from './rate';

const path = (customerId: number) => `/api/v2/customers/${customerId}/buyer_customer_product_rates`;

type Answer = { message: string; buyer_customer_product_rate: ProductRate };
type Draft = { customerId: number } & Pick<RateDraft, 'productId' | 'rateType' | 'newRate'>;

const bodyOf = ({ productId, rateType, newRate }: Draft) => ({
  buyer_customer_product_rate: { product_id: productId, rate_type: rateType, new_rate: newRate },
});
const resultOf = (data?: Answer) =>
  data ? { success: true, message: data.message, rate: data.buyer_customer_product_rate } : { success: false };

export async function buyerCustomerProductRatesAction({ customerId }: { customerId: number }) {
  const answer = await apiGet<{ buyer_customer_product_rates: ProductRate[] }>(path(customerId));
  return answer.ok ? { success: true, buyerCustomerProductRates: answer.data.buyer_customer_product_rates } : { success: false };
}

export const createBuyerCustomerProductRateAction = async (draft: Draft) =>
  resultOf(await quietCall(apiPost<Answer>(path(draft.customerId), bodyOf(draft))));

export const updateBuyerCustomerProductRateAction = async (id: number, draft: Draft) =>
  resultOf(await quietCall(apiPatch<Answer>(`${path(draft.customerId)}/${id}`, bodyOf(draft))));

export async function deleteBCProductRateAction({ customerId, id }: { customerId: number; id: number }) {
  const data = await blockingCall(apiDelete<{ message: string }>(`${path(customerId)}/${id}`));
  return { success: data !== undefined, message: data?.message };
}
