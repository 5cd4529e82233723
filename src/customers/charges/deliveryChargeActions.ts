import { apiChange, apiDelete, apiGet, apiPatch, apiPost } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, blockingCall, isAny, isList, isYes } from '../../core/server/serverCalls';
import { dispatch } from '../../core/store';
import type { ChargeScheme, Recurring } from './deliveryCharge';

const V1 = '/api/v1/customers';

type Charge = { customerId: number };

export async function customerRecurringChargeDetail({ customerId }: Charge): Promise<ActionResult<{ scheme: ChargeScheme }>> {
  const shape = { recurring: isAny<Recurring | null | undefined>, per_delivery_charge: isAny<number | null | undefined> };
  const result = await blockingCall(apiGet(`${V1}/${customerId}/recurring_charge_detail`), shape);
  if (!result.success) return result;
  return { success: true, scheme: { recurring: result.data.recurring, perDeliveryCharge: result.data.per_delivery_charge } };
}

/** Charges the customer once, on the given date. */
export async function addExtraDeliveryCharge({
  customerId,
  amount,
  orderDate,
}: Charge & { amount: string; orderDate: Date }): Promise<ActionResult> {
  const body = { order_date: orderDate, amount };
  const result = await blockingCall(apiPost(`${V1}/${customerId}/add_more_delivery_charge`, body));
  if (!result.success) return result;
  // Update the due, since the payment form starts with it.
  if (!result.isRepeat) dispatch({ type: 'UPDATE_CUSTOMER_PRICE', customerId, amount: -Number(amount) });
  return result;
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
  const result = await blockingCall(apiDelete(`${V1}/delete_delivery_charge/${id}`));
  if (!result.success) return result;
  dispatch({ type: 'DELETE_DELIVERY_CHARGE', id });
  return result;
}

export type UnitCharge = { product_id: number; product_name: string; unit: string; delivery_charge: number | string | null };

const unitCharges = (customerId: number) => `/api/v2/customers/${customerId}/customer_product_delivery_charges`;

export async function getPerUnitDeliveryCharges({ customerId }: Charge): Promise<ActionResult<{ rows: UnitCharge[] }>> {
  const result = await backgroundCall(apiGet(`${unitCharges(customerId)}/per_unit_delivery_charges`), {
    per_unit_delivery_charges: isList<UnitCharge>,
  });
  return result.success ? { success: true, rows: result.data.per_unit_delivery_charges } : result;
}

/** Replaces all charges that were set before. The amounts are sent as typed. */
export const createPerUnitDeliveryCharges = ({
  customerId,
  deliveryCharges,
}: Charge & { deliveryCharges: { milkman_product_id: string; delivery_charge: string }[] }): Promise<ActionResult> =>
  backgroundCall(
    apiChange(`${unitCharges(customerId)}/create_per_unit_delivery_charges`, { customer_product_delivery_charge: deliveryCharges }),
    { success: isYes },
  );
