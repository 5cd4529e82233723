import { apiChange, apiDelete, apiGet, apiPatch, apiPost } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, blockingCall, isAny, isList } from '../../core/server/serverCalls';
import { dispatch } from '../../core/store';
import type { ChargeScheme, Recurring } from './deliveryCharge';

const V1 = '/api/v1/customers';

type Charge = { customerId: number };

export async function customerRecurringChargeDetail({ customerId }: Charge): Promise<ActionResult<{ scheme: ChargeScheme }>> {
  const shape = { recurring: isAny<Recurring | null | undefined>, per_delivery_charge: isAny<number | null | undefined> };
  const answer = await blockingCall(apiGet(`${V1}/${customerId}/recurring_charge_detail`), shape);
  if (!answer.success) return answer;
  return { success: true, scheme: { recurring: answer.data.recurring, perDeliveryCharge: answer.data.per_delivery_charge } };
}

/** Charges the customer once, on the given date. */
export async function addExtraDeliveryCharge({
  customerId,
  amount,
  orderDate,
}: Charge & { amount: string; orderDate: Date }): Promise<ActionResult> {
  const body = { order_date: orderDate, amount };
  const answer = await blockingCall(apiPost(`${V1}/${customerId}/add_more_delivery_charge`, body));
  if (!answer.success) return answer;
  // Update the due, since the payment form starts with it.
  if (!answer.isRepeat) dispatch({ type: 'UPDATE_CUSTOMER_PRICE', customerId, amount: -Number(amount) });
  return answer;
}

/** Charges the customer in the middle of each month, at its end, or both. */
export const scheduleRecurringDeliveryCharge = ({
  customerId,
  deliveryChargeRecurring,
}: Charge & { deliveryChargeRecurring: Recurring }): Promise<ActionResult> =>
  blockingCall(apiPatch(`${V1}/${customerId}/schedule_recurring_charge`, { delivery_charge_recurring: deliveryChargeRecurring }));

/** Charges the customer with each delivery. Null ends this charge, as well as a recurring one. */
export const schedulePerDeliveryCharge = ({
  customerId,
  perDeliveryCharge,
}: Charge & { perDeliveryCharge: string | null }): Promise<ActionResult> =>
  blockingCall(apiPatch(`${V1}/${customerId}/schedule_per_delivery_charge`, { per_delivery_charge: perDeliveryCharge }));

/** Deletes a charge, so that the customer no longer owes it. */
export async function deleteDeliveryCharge({ id }: { id: number }): Promise<ActionResult> {
  const answer = await blockingCall(apiDelete(`${V1}/delete_delivery_charge/${id}`));
  if (!answer.success) return answer;
  dispatch({ type: 'DELETE_DELIVERY_CHARGE', id });
  return answer;
}

export type UnitCharge = { product_id: number; product_name: string; unit: string; delivery_charge: number | null };

const unitCharges = (customerId: number) => `/api/v2/customers/${customerId}/customer_product_delivery_charges`;

export async function getPerUnitDeliveryCharges({ customerId }: Charge): Promise<ActionResult<{ rows: UnitCharge[] }>> {
  const answer = await backgroundCall(apiGet(`${unitCharges(customerId)}/per_unit_delivery_charges`), {
    per_unit_delivery_charges: isList<UnitCharge>,
  });
  return answer.success ? { success: true, rows: answer.data.per_unit_delivery_charges } : answer;
}

/** Replaces all charges that were set before. The amounts are sent as typed. */
export const createPerUnitDeliveryCharges = ({
  customerId,
  deliveryCharges,
}: Charge & { deliveryCharges: { milkman_product_id: string; delivery_charge: string }[] }): Promise<ActionResult> =>
  backgroundCall(
    apiChange(`${unitCharges(customerId)}/create_per_unit_delivery_charges`, { customer_product_delivery_charge: deliveryCharges }),
  );
