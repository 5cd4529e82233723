import dayjs from 'dayjs';
import { dateHFormat } from '../../core/Lib/dates';
import { isEmpty } from '../../core/Lib/values';

/** The ways to charge for delivery, in the order of the form. */
export const DELIVERY_CHARGE_TYPES = [
  { id: 'oneTimeOnly', title: 'label.oneTimeOnly' },
  { id: 'perDelivery', title: 'label.perDelivery' },
  { id: 'recurring', title: 'label.recurring' },
  { id: 'noCharges', title: 'label.noCharges' },
] as const;
export type ChargeType = (typeof DELIVERY_CHARGE_TYPES)[number]['id'];

export type Recurring = { amount: number | string; mid_of_month: boolean; end_of_month: boolean };
export type ChargeScheme = { perDeliveryCharge?: number | string | null; recurring?: Recurring | null };

/** Returns the form's values for a customer's current scheme. */
export function schemeFields({ perDeliveryCharge, recurring }: ChargeScheme) {
  if (!isEmpty(perDeliveryCharge)) return { chargeType: 'perDelivery' as const, amount: String(perDeliveryCharge) };
  if (!recurring) return { chargeType: 'oneTimeOnly' as const, amount: '' };
  const { amount, mid_of_month, end_of_month } = recurring;
  return { chargeType: 'recurring' as const, amount: String(amount), midOfMonth: mid_of_month, endOfMonth: end_of_month };
}

/** The date of the next charge. One that is due today counts as charged already. */
export function getMidOfMonthDate(today = new Date()) {
  const month = dayjs(today).date() >= 15 ? dayjs(today).startOf('month').add(1, 'month') : dayjs(today);
  return dateHFormat(month.date(15).toDate());
}
export function getEndOfMonthDate(today = new Date()) {
  const tomorrow = dayjs(today).add(1, 'day');
  return dateHFormat(tomorrow.endOf('month').toDate());
}
