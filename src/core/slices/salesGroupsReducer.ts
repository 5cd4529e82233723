/*
 * Keeps the loaded sales groups and the paging position. The first page replaces the list, further
 * pages extend it, and an edit or deletion changes the rows but not `meta`.
 */
import { addPage, noPage, type PageResponse, pageOf, removeById, replaceById } from './rows';

/** Customers who get their deliveries together. */
export type SalesGroup = { id: number; group_name: string; group_description: string | null };

type SalesGroupsAction =
  | { type: 'GET_SALES_GROUPS_LIST' | 'GET_SALES_GROUPS_LIST_ADD_MORE'; data: { sales_groups: SalesGroup[]; meta: PageResponse } }
  | { type: 'UPDATE_SALES_GROUP'; data: SalesGroup }
  | { type: 'DELETE_SALES_GROUP'; groupId: number };

const initial = { salesGroups: [] as SalesGroup[], meta: noPage };

export function salesGroupsReducer(state = initial, action: SalesGroupsAction): typeof initial {
  switch (action.type) {
    case 'GET_SALES_GROUPS_LIST':
      return { salesGroups: action.data.sales_groups, meta: pageOf(action.data.meta) };
    case 'GET_SALES_GROUPS_LIST_ADD_MORE':
      // With groups 1 and 2 held, a page with 2 and 3 gives 1, 2, 3; the copy of 2 already held
      // stays.
      return { salesGroups: addPage(state.salesGroups, action.data.sales_groups), meta: pageOf(action.data.meta) };
    case 'UPDATE_SALES_GROUP':
      // Unlike a merge, this needs the full record, including the description.
      return { ...state, salesGroups: replaceById(state.salesGroups, action.data) };
    case 'DELETE_SALES_GROUP':
      return { ...state, salesGroups: removeById(state.salesGroups, action.groupId) };
    default:
      return state;
  }
}
