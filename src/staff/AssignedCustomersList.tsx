/*
 * Loads the customers for one delivery person, lets the owner tick them and saves the result. Each
 * load turns the service's records into rows for `AssignPage` and also remembers who was assigned
 * at that moment. Saving compares the ticks with that memory and asks first if somebody would lose
 * the assignment. After a successful save the list loads again, which renews the memory too.
 */
import { useState } from 'react';
import { ConfirmDialog } from '../components/window/ConfirmDialog';
import { useText } from '../core/i18n';
import { showSnackbarMessage } from '../core/messages';
import type { ScreenProps } from '../core/routes';
import type { AppliedLimit, Limit } from './AssignFilter';
import { type Assigned, AssignPage } from './AssignPage';
import { getDeliveryBoyCustomerListAction, updateDBCustomersAction } from './deliveryBoyActions';
import { useAssignable } from './useAssignable';

/**
 * Kept outside the component so that the objects stay the same between renders: `AssignFilter`
 * finds the chosen option by identity.
 */
const limits: Limit[] = [
  { status: 'all', text: 'btn.all' },
  { status: 'assigned_customers', text: 'salesGroup.text.assignedOnly' },
  // For sales groups, the service calls this 'unassigned_customers'.
  { status: 'unassign_customers', text: 'salesGroup.text.unassignedOnly' },
];

/** Assigns customers to a delivery person. A customer can have several delivery persons. */
export default function AssignedCustomersList({ route }: ScreenProps<'assignedCustomersList'>) {
  const t = useText();
  const { deliveryBoyId } = route.params;
  const [filter, setFilter] = useState<AppliedLimit>({});
  // The assignments as last loaded. Ticking a row does not change them, which is what makes a
  // removal visible when saving.
  const [assignedIds, setAssignedIds] = useState<ReadonlySet<number>>(new Set());
  /** The selection to confirm, if saving it removes customers. */
  const [toConfirm, setToConfirm] = useState<Assigned>();

  const list = useAssignable(async () => {
    const result = await getDeliveryBoyCustomerListAction({ deliveryBoyId, filterStatus: filter.limit?.status ?? '' });
    // A failed load leaves the remembered assignments as they were.
    if (!result.success) return result;
    // `flatMap` keeps an id and drops an empty list, so it filters and maps at once: customers 4
    // (assigned) and 7 (not assigned) give the set {4}.
    setAssignedIds(new Set(result.customers.flatMap(({ id, is_assign_db }) => (is_assign_db ? id : []))));
    // The service's two fields become `isTicked` and `note`; everything else passes through to the
    // row.
    const rows = result.customers.map(({ is_assign_db, assigned_db, ...row }) => ({
      ...row,
      isTicked: is_assign_db,
      note: assigned_db.length > 0 ? `${t('label.assignedTo')}: ${assigned_db.map(({ name }) => name).join(', ')}` : undefined,
    }));
    return { success: true, rows };
  }, filter);

  async function save({ ticked, unticked }: Assigned) {
    // Closes the question before the call starts. Without a question it was undefined already.
    setToConfirm(undefined);
    const { success, message = t('message.recordUpdated') } = await updateDBCustomersAction({
      deliveryBoyId,
      assignCustomerIds: ticked,
      unassignCustomerIds: unticked,
    });
    if (!success) return;
    // Brings `assignedIds` up to date, or the next save would compare with assignments from before
    // this one.
    list.reload();
    showSnackbarMessage({ message, isInfinite: true, delay: 200 });
  }

  // Unticked rows alone are no reason to ask, since most may never have been assigned. With 4 and
  // 7 assigned, unticking 7 asks first, while an unticked 12 is saved at once.
  return (
    <AssignPage
      list={list}
      onSave={(chosen) => (chosen.unticked.some((id) => assignedIds.has(id)) ? setToConfirm(chosen) : save(chosen))}
      emptyText={t('message.noMatchedCustomer')}
      filter={{ limits, value: filter, onApply: setFilter }}
    >
      <ConfirmDialog
        inputType="messageOnly"
        visible={toConfirm !== undefined}
        onClose={() => setToConfirm(undefined)}
        title={t('message.unAssignCustomer')}
        descriptions={[
          { title: t('message.areYouSureYouWantToUnassign'), isDanger: false },
          { title: t('message.warningUnassigningCustomers'), isDanger: true },
        ]}
        onConfirm={() => toConfirm && save(toConfirm)}
      />
    </AssignPage>
  );
}
