import { apiGet } from '../core/apiClient';
import { blockingCall, quietCall } from '../core/serverCalls';
import type { DeliveryBoy } from '../core/slices/deliveryBoys';
import { post } from '../core/store';

/** Loads what every picker of delivery persons offers. */
export async function getDeliveryBoysList({ isBGCall = false, onlyActiveDb = false } = {}) {
  const call = apiGet<{ delivery_boys: DeliveryBoy[] }>('/api/v1/delivery_boys/list', { active_db: onlyActiveDb });
  const data = await (isBGCall ? quietCall(call) : blockingCall(call));
  if (data) post({ type: 'GET_DELIVERY_PERSONS', deliveryBoys: data.delivery_boys });
  return { success: data !== undefined };
}
