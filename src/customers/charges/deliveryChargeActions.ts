import { apiDelete, apiGet, apiPatch, apiPost } from '../../core/apiClient';
import { type Outcome, reasonOf } from '../../core/refusal';
import { blockingCall } from '../../core/serverCalls';
import { post } from '../../core/store';
import type { Recurring } from './deliveryCharge';

const V1 = '/api/v1/customers';

export async function customerRecurringChargeDetail({ customerId }: { customerId: number }) {
  type Answer = { recurring?: Recurring | null; per_delivery_charge?: number | null };
  const data = await blockingCall(apiGet<Answer>(`${V1}/${customerId}/recurring_charge_detail`));
  return data ? { success: true, recurring: data.recurring, perDeliveryCharge: data.per_delivery_charge } : { success: false };
}

type Charge = { customerId: number };

/** Once, on that day. */
export async function addExtraDeliveryCharge({ customerId, amount, orderDate }: Charge & { amount: string; orderDate: Date }) {
  const body = { order_date: orderDate, amount };
  return (await blockingCall(apiPost(`${V1}/${customerId}/add_more_delivery_charge`, body))) !== undefined;
}

/** In the middle and at the end of each month, or on one of these days. */
export async function scheduleRecurringDeliveryCharge({ customerId, ...scheme }: Charge & { deliveryChargeRecurring: Recurring }) {
  const body = { delivery_charge_recurring: scheme.deliveryChargeRecurring };
  return (await blockingCall(apiPatch(`${V1}/${customerId}/schedule_recurring_charge`, body))) !== undefined;
}

/** With each delivery; null ends whatever was charged until now. */
export async function schedulePerDeliveryCharge({ customerId, perDeliveryCharge }: Charge & { perDeliveryCharge: string | null }) {
  const body = { per_delivery_charge: perDeliveryCharge };
  return (await blockingCall(apiPatch(`${V1}/${customerId}/schedule_per_delivery_charge`, body))) !== undefined;
}

/** Takes one charge back out of what the customer owes. */
export async function deleteDeliveryCharge({ id }: { id: number }) {
  const deleted = await blockingCall(apiDelete(`${V1}/delete_delivery_charge/${id}`));
  if (deleted) post({ type: 'DELETE_DELIVERY_CHARGE', id });
  return deleted !== undefined;
}

export type UnitCharge = { product_id: number; product_name: string; unit: string; delivery_charge: number | null };

const unitCharges = (customerId: number) => `/api/v2/customers/${customerId}/customer_product_delivery_charges`;

export async function getPerUnitDeliveryCharges({ customerId }: { customerId: number }) {
  post({ type: 'RESET_ERROR_ON_PAGE' });
  const answer = await apiGet<{ per_unit_delivery_charges: UnitCharge[] }>(`${unitCharges(customerId)}/per_unit_delivery_charges`);
  return answer.ok ? { success: true, perUnitDeliveryCharges: answer.data.per_unit_delivery_charges } : { success: false };
}

/** Takes the place of all that were set before; the texts are sent as typed. */
export async function createPerUnitDeliveryCharges({
  customerId,
  deliveryCharges,
}: {
  customerId: number;
  deliveryCharges: { milkman_product_id: string; delivery_charge: string }[];
}) {
  post({ type: 'RESET_ERROR_ON_PAGE' });
  const body = { customer_product_delivery_charge: deliveryCharges };
  const answer = await apiPost<Outcome>(`${unitCharges(customerId)}/create_per_unit_delivery_charges`, body);
  return answer.ok ? { success: answer.data.success, message: reasonOf(answer.data) } : { success: false };
}
