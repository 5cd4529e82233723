/*
 * Loads and saves what is assigned to a customer: the delivery persons who serve him and the sales
 * groups he is in. Both loading functions turn differently shaped answers into the same pair,
 * `choices` with all entries and `chosen` with the ids already assigned, so both fit the
 * `Assignment` type. Saving differs: delivery persons go out as one full list, groups as two
 * lists, one to join and one to leave. A failed load returns its result unchanged.
 */
import { apiChange, apiGet, apiPut } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, isAny, isList, isYes } from '../../core/server/serverCalls';
import type { Named } from '../../core/slices/rows';
import type { Assignment } from './AssignWindow';

type Customer = { customerId: number };

/** Loads all delivery persons, and which of them deliver to this customer. */
export async function assignedDeliveryBoysAction({ customerId }: Customer): Promise<ActionResult<Assignment>> {
  const shape = { delivery_boys: isList<Named>, assigned_delivery_boys: isList<{ delivery_boy_id: number }> };
  const result = await backgroundCall(apiGet(`/api/v2/customers/${customerId}/delivery_boys`), shape);
  if (!result.success) return result;
  const { delivery_boys, assigned_delivery_boys } = result.data;
  // The service sends the assigned persons as records, while `chosen` needs bare ids: `[{
  // delivery_boy_id: 4 }]` becomes `[4]`.
  return { success: true, choices: delivery_boys, chosen: assigned_delivery_boys.map(({ delivery_boy_id }) => delivery_boy_id) };
}

/** Replaces the delivery persons of the customer. The window shows `message` itself, also after a failure. */
export async function assignDBAction({ customerId, dbIds }: Customer & { dbIds: number[] }): Promise<ActionResult> {
  const call = apiChange(`/api/v2/customers/${customerId}/assign_delivery_boys`, { delivery_boy_ids: dbIds });
  const result = await backgroundCall(call, { success: isYes, message: isAny<string | undefined> }, { screenTells: true });
  if (result.success) return { success: true, message: result.data.message };
  // The fallback replaces only a missing message, since `??` tests for null and undefined; an
  // empty one stays. It must come after the spread, or the spread would overwrite it.
  return { ...result, message: result.message ?? 'Error in Assigning Delivery Person' };
}

export async function getGroupListAssignedCustomer({ customerId }: Customer): Promise<ActionResult<Assignment>> {
  type Group = { id: number; group_name: string; is_cust_assigned: boolean };
  const call = apiGet(`/api/v2/customers/${customerId}/customer_sales_groups_with_assign_status`);
  const result = await backgroundCall(call, { success: isYes, sales_groups: isList<Group> });
  if (!result.success) return result;
  const groups = result.data.sales_groups;
  // With group 3 assigned and group 5 not, `choices` holds both and `chosen` is `[3]`.
  return {
    success: true,
    choices: groups.map(({ id, group_name }) => ({ id, name: group_name })),
    chosen: groups.filter((group) => group.is_cust_assigned).map(({ id }) => id),
  };
}

/** `joined` has the ids of the groups that the customer is in from now on, `left` those of all others. */
export const assignCustomerToSalesGroupsAction = ({
  customerId,
  joined,
  left,
}: Customer & { joined: number[]; left: number[] }): Promise<ActionResult> =>
  backgroundCall(
    apiPut(`/api/v2/mm_sales_groups/sales_group_customers/${customerId}/assign_sales_groups_to_customer`, {
      assign_group_ids: joined,
      unassign_group_ids: left,
    }),
    { success: isYes },
  );
