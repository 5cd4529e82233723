import { apiGet, apiPost, apiPut } from '../../core/apiClient';
import { post } from '../../core/store';

export type Person = { id: number; name: string };
export type AssignableGroup = { id: number; group_name: string; is_cust_assigned: boolean };

type Customer = { customerId: number };
type Answer = { success: boolean; message?: string; errors?: string[]; messages?: string[] };

/** Who could bring this customer's milk, and who does. */
export async function assignedDeliveryBoysAction({ customerId, isBgCall = false }: Customer & { isBgCall?: boolean }) {
  if (!isBgCall) post({ type: 'START_LOADER' });
  type Persons = { delivery_boys: Person[]; assigned_delivery_boys: { delivery_boy_id: number }[] };
  const answer = await apiGet<Persons>(`/api/v2/customers/${customerId}/delivery_boys`);
  if (!answer.ok) return { success: false };
  if (!isBgCall) post({ type: 'STOP_LOADER' });
  const { delivery_boys, assigned_delivery_boys } = answer.data;
  return { success: true, deliveryBoys: delivery_boys, assignedDeliveryBoys: assigned_delivery_boys };
}

/** The persons given take the place of those before. */
export async function assignDBAction({ customerId, dbIds }: Customer & { dbIds: number[] }) {
  const answer = await apiPost<Answer>(`/api/v2/customers/${customerId}/assign_delivery_boys`, { delivery_boy_ids: dbIds });
  if (!answer.ok) return { success: false, message: 'Error in Assigning Delivery Person' };
  const { success, message = '', errors = [] } = answer.data;
  return { success, message: success ? message : errors.join(', ') };
}

export async function getGroupListAssignedCustomer({ customerId }: Customer) {
  type Groups = Answer & { sales_groups: AssignableGroup[] };
  const answer = await apiGet<Groups>(`/api/v2/customers/${customerId}/customer_sales_groups_with_assign_status`);
  if (!answer.ok) return { success: false };
  const { success, sales_groups, messages = [] } = answer.data;
  return success ? { success, data: sales_groups } : { success, message: messages.join(', ') };
}

export async function assignCustomerToSalesGroupsAction({ customerId, groups }: Customer & { groups: AssignableGroup[] }) {
  const idsOf = (isAssigned: boolean) => groups.filter((group) => group.is_cust_assigned === isAssigned).map(({ id }) => id);
  const answer = await apiPut<Answer>(`/api/v2/mm_sales_groups/sales_group_customers/${customerId}/assign_sales_groups_to_customer`, {
    assign_group_ids: idsOf(true),
    unassign_group_ids: idsOf(false),
  });
  // The client has told why.
  if (!answer.ok) return { success: false, message: '' };
  const { success, messages = [] } = answer.data;
  return { success, message: messages.join(', ') };
}
