/*
 * Lets the user tick the customers of one sales group and saves the changes. `useAssignable` calls
 * the loader with a page number and holds the rows with their ticks, and `AssignPage` shows them
 * and hands the ids to `save`. Applying a filter changes `filter`, which goes both into the
 * request and to `useAssignable` as what is wanted, so the two have to stay the same.
 */
import { useState } from 'react';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import type { AppliedLimit, Limit } from '../AssignFilter';
import { type Assigned, AssignPage } from '../AssignPage';
import { getSalesGroupsCustomerListAction, updateSalesGroupsCustomerListAction } from '../salesGroupActions';
import { useAssignable } from '../useAssignable';

/**
 * `status` goes to the service unchanged as `filter_status`, so it must match what the service
 * knows, while `text` only names the label.
 */
const limits: Limit[] = [
  { status: 'all', text: 'btn.all' },
  { status: 'assigned_customers', text: 'salesGroup.text.assignedOnly' },
  { status: 'unassigned_customers', text: 'salesGroup.text.unassignedOnly' },
  // Spelled like this by the service.
  { status: 'unassign_custmers_in_any_sales_groups', text: 'salesGroup.text.customersNotAssignedToAnyGroup' },
];

/** Assigns customers to a sales group. They load page by page, and saving doesn't change those that have not loaded. */
export default function SalesGroupAssignCustomer({ route }: ScreenProps<'salesGroupAssignCustomer'>) {
  const t = useText();
  const { salesGroupId } = route.params;
  const [filter, setFilter] = useState<AppliedLimit>({});
  const list = useAssignable(async (page) => {
    const result = await getSalesGroupsCustomerListAction({ salesGroupId, page, filterStatus: filter.limit?.status ?? '' });
    if (!result.success) return result;
    // Renames the service's fields to those of `Assignable`. A row with id 7, no `avatar_url` and
    // `is_assign_sales_group` true becomes id 7 with an empty `photo` and `isTicked` true. The
    // empty string matters, since undefined would mean that this list has no photos.
    const rows = result.rows.map(({ is_assign_sales_group, avatar_url, ...row }) => ({
      ...row,
      photo: avatar_url || '',
      isTicked: is_assign_sales_group,
    }));
    return { success: true, rows, nextPage: result.nextPage };
  }, filter);

  async function save({ ticked, unticked }: Assigned) {
    const { success } = await updateSalesGroupsCustomerListAction({
      salesGroupId,
      selectedCustomerIds: ticked,
      unAssignCustomerIds: unticked,
    });
    if (success) showSnackbarMessage({ message: t('message.recordUpdated'), delay: 500 });
  }

  return (
    <AssignPage
      list={list}
      onSave={save}
      emptyText="Customer not found"
      filter={{ limits, value: filter, onApply: setFilter, closeTitle: t('btn.cancel') }}
    />
  );
}
