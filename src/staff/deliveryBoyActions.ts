import { apiGet } from '../core/apiClient';
import { type ActionResult, callFor, list } from '../core/serverCalls';
import type { DeliveryBoy } from '../core/slices/deliveryBoys';
import { post } from '../core/store';

/** Loads what every picker of delivery persons offers. */
export async function getDeliveryBoysList({ isBGCall = false, onlyActiveDb = false } = {}): Promise<ActionResult> {
  const call = apiGet('/api/v1/delivery_boys/list', { active_db: onlyActiveDb });
  const answer = await callFor(isBGCall)(call, { delivery_boys: list<DeliveryBoy> });
  if (answer.success) post({ type: 'GET_DELIVERY_PERSONS', deliveryBoys: answer.data.delivery_boys });
  return answer;
}
