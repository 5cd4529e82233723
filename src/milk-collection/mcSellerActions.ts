import { apiGet } from '../core/apiClient';
import { type ActionResult, blockingCall, list } from '../core/serverCalls';
import type { Seller } from '../core/slices/milkCollection/sellers';
import { post } from '../core/store';

/** Puts everybody from whom the dairy buys into the store. */
export async function getSellersAction(): Promise<ActionResult> {
  const call = apiGet('/api/v1/milk_collection/seller_customers');
  const answer = await blockingCall(call, { sellers: list<Seller>, positions: list<number> });
  if (answer.success) post({ type: 'GET_MC_SELLERS', sellers: answer.data.sellers, positions: answer.data.positions });
  return answer;
}
