import { apiGet, apiPost, apiPut } from '../../core/apiClient';
import { type Outcome, reasonOf } from '../../core/refusal';

export type Person = { id: number; name: string };
export type AssignableGroup = { id: number; group_name: string; is_cust_assigned: boolean };

type Customer = { customerId: number };

/** Who could bring this customer's milk, and who does. */
export async function assignedDeliveryBoysAction({ customerId }: Customer) {
  type Persons = { delivery_boys: Person[]; assigned_delivery_boys: { delivery_boy_id: number }[] };
  const answer = await apiGet<Persons>(`/api/v2/customers/${customerId}/delivery_boys`);
  if (!answer.ok) return { success: false };
  const { delivery_boys, assigned_delivery_boys } = answer.data;
  return { success: true, deliveryBoys: delivery_boys, assignedDeliveryBoys: assigned_delivery_boys };
}

/** The persons given take the place of those before. */
export async function assignDBAction({ customerId, dbIds }: Customer & { dbIds: number[] }) {
  const answer = await apiPost<Outcome>(`/api/v2/customers/${customerId}/assign_delivery_boys`, { delivery_boy_ids: dbIds });
  if (!answer.ok) return { success: false, message: 'Error in Assigning Delivery Person' };
  return { success: answer.data.success, message: reasonOf(answer.data) };
}

export async function getGroupListAssignedCustomer({ customerId }: Customer) {
  type Groups = Outcome & { sales_groups: AssignableGroup[] };
  const answer = await apiGet<Groups>(`/api/v2/customers/${customerId}/customer_sales_groups_with_assign_status`);
  if (!answer.ok) return { success: false };
  const { success, sales_groups } = answer.data;
  return success ? { success, data: sales_groups } : { success, message: reasonOf(answer.data) };
}

export async function assignCustomerToSalesGroupsAction({ customerId, groups }: Customer & { groups: AssignableGroup[] }) {
  const idsOf = (isAssigned: boolean) => groups.filter((group) => group.is_cust_assigned === isAssigned).map(({ id }) => id);
  const body = { assign_group_ids: idsOf(true), unassign_group_ids: idsOf(false) };
  const path = `/api/v2/mm_sales_groups/sales_group_customers/${customerId}/assign_sales_groups_to_customer`;
  const answer = await apiPut<Outcome>(path, body);
  return answer.ok ? { success: answer.data.success, message: reasonOf(answer.data) } : { success: false };
}
