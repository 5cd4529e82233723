import { money } from '../core/Lib/numbers';
import { searchRows } from '../core/Lib/search';
import type { Customer } from '../core/slices/customers';

/** What the screens of one customer read beyond the row of the list. */
export type CustomerProfile = Customer & {
  latitude: number | null;
  longitude: number | null;
  description: string | null;
  billing_period: string;
  account_type: string;
  opening_balance: number | null;
  /** Balances below which deliveries pause, or a warning goes out; dues count as negative here. */
  min_balance: number | null;
  warning_min_balance: number | null;
};

/** What the list is limited to: one delivery person's customers, and how they stand. */
export type CustomerFilter = { deliveryBoyId?: number; paymentStatus?: 'due' | 'advance' };

export const filterCount = (filter: CustomerFilter) => Object.values(filter).filter((value) => value !== undefined).length;

/** Stands for a customer without a mobile number. */
export const NO_MOBILE_NUMBER = '0000000000';

/** Of a due as of an advance: which of them it is stands beside it. */
export function balanceText(due: number) {
  const amount = Math.abs(due);
  return money(Number.isInteger(amount) ? amount : amount.toFixed(2));
}

/** Those of the given ids, in that order; without ids everybody. */
export function foundCustomers(customers: Customer[], ids?: readonly number[]) {
  if (!ids) return customers;
  const byId = new Map(customers.map((customer) => [customer.id, customer]));
  return ids.flatMap((id) => byId.get(id) ?? []);
}

export const searchCustomers = <Row extends { name: string; mobile_no: string }>(rows: readonly Row[], search: string) =>
  searchRows(rows, search.trim(), ({ name, mobile_no }) => [name, mobile_no]);
