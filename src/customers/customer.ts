import { money } from '../core/Lib/numbers';
import { searchRows } from '../core/Lib/search';
import type { Customer } from '../core/slices/customers';

/** A customer with the details that only their own screens need. */
export type CustomerProfile = Customer & {
  latitude: number | null;
  longitude: number | null;
  description: string | null;
  billing_period: string;
  account_type: string;
  opening_balance: number | null;
  /** Deliveries pause below the first balance, and a warning is sent below the second one. Dues are negative here. */
  min_balance: number | null;
  warning_min_balance: number | null;
};

/** Filters the list by delivery person, and by whether customers owe money or have paid in advance. */
export type CustomerFilter = { deliveryBoyId?: number; paymentStatus?: 'due' | 'advance' };

export const countFilters = (filter: CustomerFilter) => Object.values(filter).filter((value) => value !== undefined).length;

/** Used as the mobile number of customers who have none. */
export const NO_MOBILE_NUMBER = '0000000000';

/** The amount without its sign: a label beside it says whether it is a due or an advance. */
export function balanceText(due: number) {
  const amount = Math.abs(due);
  return money(Number.isInteger(amount) ? amount : amount.toFixed(2));
}

/** Returns the customers with the given ids, in that order. Without ids, returns all. */
export function foundCustomers(customers: Customer[], ids?: readonly number[]) {
  if (!ids) return customers;
  const byId = new Map(customers.map((customer) => [customer.id, customer]));
  return ids.flatMap((id) => byId.get(id) ?? []);
}

export const searchCustomers = <Row extends { name: string; mobile_no: string }>(rows: readonly Row[], search: string) =>
  searchRows(rows, search.trim(), ({ name, mobile_no }) => [name, mobile_no]);
