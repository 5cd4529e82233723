/*
 * Makes the requests for sales groups: listing, filter options, adding, editing, deleting, and
 * assigning or ordering members. Each function builds a request and passes it to a call helper,
 * with a check for each reply field it needs. Callers get an `ActionResult` and must look at
 * `success` before they read the data. The group list, edits and deletions also go to the store,
 * while details, members and filter options are only returned, so the screens hold them.
 */
import { apiDelete, apiGet, apiPost, apiPut } from '../core/server/apiClient';
import { loadPage } from '../core/server/loadPage';
import { type ActionResult, backgroundCall, blockingCall, isAny, isList, isRecord } from '../core/server/serverCalls';
import type { Named, PageResponse } from '../core/slices/rows';
import type { SalesGroup } from '../core/slices/salesGroupsReducer';
import { dispatch } from '../core/store';
import type { GroupFilter } from './salesGroup';

/**
 * The other paths are built on this one, except that of the filter options.
 */
const GROUPS = '/api/v2/mm_sales_groups';

/**
 * Some functions call the same id `salesGroupId`. Both names end up in the same place in the path.
 */
type Group = { groupId: number };

/** Loads all groups, for pickers. */
export async function getGroupsWithoutPaginationAction(): Promise<ActionResult<{ salesGroups: Named[] }>> {
  // The reply's `sales_groups` becomes `salesGroups` on success, and a failure is passed on
  // untouched. The store isn't changed, so pickers don't disturb the list on screen.
  const result = await backgroundCall(apiGet(`${GROUPS}/sales_groups_without_pagination`), { sales_groups: isList<Named> });
  return result.success ? { success: true, salesGroups: result.data.sales_groups } : result;
}

/**
 * Takes the whole filter, but leaves out `customerName` and `dbName`, which only serve the search
 * bar. Page 1 dispatches a different type from later pages, so that it starts the list over: pages
 * 1, 2 and 3 give one GET_SALES_GROUPS_LIST and then two GET_SALES_GROUPS_LIST_ADD_MORE.
 */
export function getGroupsListAction({ page, customerId, deliveryBoyId, maxCustomers, maxPersons }: GroupFilter & { page: number }) {
  const query = {
    page,
    customer_id: customerId,
    db_id: deliveryBoyId,
    num_of_cust: maxCustomers,
    num_of_db: maxPersons,
  };
  const call = backgroundCall(apiGet(GROUPS, query), { sales_groups: isList<SalesGroup>, meta: isRecord<PageResponse> });
  return loadPage(call, (data) => ({ type: page === 1 ? 'GET_SALES_GROUPS_LIST' : 'GET_SALES_GROUPS_LIST_ADD_MORE', data }));
}

/**
 * The names are those of the reply, so the data can be returned without renaming.
 */
export type GroupChoices = { customers: Named[]; delivery_boys: Named[]; num_of_customers: number; num_of_delivery_boys: number };

/** Loads the options of the group filter, and the maximum of each slider. */
export const getSalesGroupFilter = (): Promise<ActionResult<{ data: GroupChoices }>> =>
  backgroundCall(apiGet('/api/v2/filters/sales_group_filters'), {
    customers: isList<Named>,
    delivery_boys: isList<Named>,
    num_of_customers: isAny<number>,
    num_of_delivery_boys: isAny<number>,
  });

/**
 * Sent as `group_name` and `group_description`, both when adding and when editing.
 */
type GroupTexts = { name: string; detail: string };

/**
 * Doesn't touch the store, so the new group appears only once the list loads again.
 * `SalesGroupList` sees to that by setting a new filter after saving.
 */
export const addGroup = ({ name, detail }: GroupTexts): Promise<ActionResult> =>
  backgroundCall(apiPost(GROUPS, { group_name: name, group_description: detail }));

/** Also updates the group in the list. */
export async function updateSalesGroup({ groupId, name, detail }: Group & GroupTexts): Promise<ActionResult> {
  const call = apiPut(`${GROUPS}/${groupId}`, { group_description: detail, group_name: name });
  const result = await backgroundCall(call, { sales_group: isRecord<SalesGroup> });
  // Stores the group as the service returned it, not the texts that were sent, so the list shows
  // what was really saved.
  if (result.success) dispatch({ type: 'UPDATE_SALES_GROUP', data: result.data.sales_group });
  return result;
}

/**
 * The group leaves the store only after the service has confirmed, so a failed deletion keeps it
 * in the list.
 */
export async function deleteSalesGroup({ groupId }: Group): Promise<ActionResult> {
  const result = await backgroundCall(apiDelete(`${GROUPS}/${groupId}`));
  if (result.success) dispatch({ type: 'DELETE_SALES_GROUP', groupId });
  return result;
}

/**
 * The counts are sent by the service and not worked out from the arrays. `TopInfoCard` shows the
 * counts and `MembersWindow` the arrays.
 */
export type GroupDetail = {
  group: SalesGroup;
  num_of_assigned_customers: number;
  num_of_assigned_delivery_boys: number;
  assigned_customers: Named[];
  assigned_delivery_boys: Named[];
};

export const getSalesGroupsDetail = ({ groupId }: Group): Promise<ActionResult<{ data: GroupDetail }>> =>
  backgroundCall(apiGet(`${GROUPS}/${groupId}`), {
    group: isRecord<SalesGroup>,
    num_of_assigned_customers: isAny<number>,
    num_of_assigned_delivery_boys: isAny<number>,
    assigned_customers: isList<Named>,
    assigned_delivery_boys: isList<Named>,
  });

/**
 * Adds the address to id and name. `GroupCustomer` builds on it for the assign screen.
 */
export type Member = Named & { address: string };

/** Loads the customers of a group in the order of its round. */
export async function getSalesGroupAssignCustomerListAction({ groupId }: Group): Promise<ActionResult<{ customers: Member[] }>> {
  const call = apiGet(`${GROUPS}/${groupId}/sales_group_assigned_customers`);
  const result = await backgroundCall(call, { assigned_customers: isList<Member> });
  return result.success ? { success: true, customers: result.data.assigned_customers } : result;
}

/** `updatePosition` counts from 1. The other customers make room. */
export const updateSalesGroupAssignCustomerOrder = ({
  salesGroupId,
  customerId,
  updatePosition,
}: {
  salesGroupId: number;
  customerId: number;
  /**
   * A caller with an index from 0 has to add 1: the first row is sent as 1, and the row at index 4
   * as 5.
   */
  updatePosition: number;
}): Promise<ActionResult> =>
  backgroundCall(
    apiPut(`${GROUPS}/${salesGroupId}/sales_group_customers/${customerId}/update_position`, { customer: { position: updatePosition } }),
  );

/**
 * The flag tells whether the person is in this group, and the assign screen turns it into the
 * tick.
 */
type PersonToAssign = Named & { is_assign_sales_group: boolean };

export async function getSalesGroupsDBListAction({
  salesGroupId,
}: {
  salesGroupId: number;
}): Promise<ActionResult<{ persons: PersonToAssign[] }>> {
  // There is no page parameter, so the reply is taken as the complete list. Saving relies on this,
  // because it replaces the whole set.
  const call = apiGet(`${GROUPS}/${salesGroupId}/sales_group_delivery_boys`);
  const result = await backgroundCall(call, { delivery_boys: isList<PersonToAssign> });
  return result.success ? { success: true, persons: result.data.delivery_boys } : result;
}

/** Replaces the delivery persons of the group. */
export const updateSalesGroupsDBListAction = ({
  salesGroupId,
  selectedDeliveryBoyIds,
}: {
  salesGroupId: number;
  /**
   * Must hold everyone who is to stay, not just the additions. If the group has 3 and 5, adding 8
   * takes [3, 5, 8], and [8] alone would remove the other two.
   */
  selectedDeliveryBoyIds: number[];
}): Promise<ActionResult> =>
  blockingCall(apiPut(`${GROUPS}/${salesGroupId}/sales_group_delivery_boys`, { db_ids: selectedDeliveryBoyIds }));

export type GroupCustomer = Member & { avatar_url: string; is_assign_sales_group: boolean };

export async function getSalesGroupsCustomerListAction({
  salesGroupId,
  page,
  filterStatus,
}: {
  salesGroupId: number;
  page: number;
  filterStatus: string;
}): Promise<ActionResult<{ rows: GroupCustomer[]; nextPage: number | null }>> {
  const call = apiGet(`${GROUPS}/${salesGroupId}/sales_group_customers`, { page, filter_status: filterStatus });
  const result = await backgroundCall(call, { customers: isList<GroupCustomer>, meta: isRecord<PageResponse> });
  // Lifts `next_page` out of `meta`, because the list expects `nextPage` beside the rows.
  return result.success ? { success: true, rows: result.data.customers, nextPage: result.data.meta.next_page } : result;
}

/** Customers in neither list stay as they are. */
export const updateSalesGroupsCustomerListAction = ({
  salesGroupId,
  selectedCustomerIds,
  unAssignCustomerIds,
}: {
  salesGroupId: number;
  selectedCustomerIds: number[];
  /**
   * Removals need a list of their own because customers load in pages, and a missing id may just
   * not have loaded. With [4] to assign and [9] here, 4 joins, 9 leaves and 12 stays as it was.
   */
  unAssignCustomerIds: number[];
}): Promise<ActionResult> =>
  blockingCall(
    apiPut(`${GROUPS}/${salesGroupId}/sales_group_customers`, {
      assign_customer_ids: selectedCustomerIds,
      unassign_customer_ids: unAssignCustomerIds,
    }),
  );
