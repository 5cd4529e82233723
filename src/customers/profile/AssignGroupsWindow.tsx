/*
 * Binds the shared tick-list window to one customer's sales groups. `AssignWindow` loads the
 * groups and holds the ticks, and `save` turns those ticks into the ids to join and to leave, then
 * closes the window if the server accepts them.
 */
import { NoData } from '../../components/list/NoData';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import { type Assignment, AssignWindow } from './AssignWindow';
import { assignCustomerToSalesGroupsAction, getGroupListAssignedCustomer } from './assignmentActions';

type Props = { visible: boolean; onClose: () => void; customerId: number };

/** Assigns a customer to sales groups. */
export function AssignGroupsWindow({ visible, onClose, customerId }: Props) {
  const t = useText();

  async function save(chosen: number[], { choices }: Assignment) {
    // Splits the full list, not just the changes: with choices 1, 2, 3 and ticks [3, 1], joined is
    // [1, 3] and left is [2].
    const idsOf = (isChosen: boolean) => choices.map(({ id }) => id).filter((id) => chosen.includes(id) === isChosen);
    const { success } = await assignCustomerToSalesGroupsAction({ customerId, joined: idsOf(true), left: idsOf(false) });
    if (!success) return;
    showSnackbarMessage({ message: t('message.recordUpdated') });
    onClose();
  }

  return (
    <AssignWindow
      visible={visible}
      onClose={onClose}
      title={t('salesGroup.headerTitle.salesGroups')}
      note={t('message.assignCustomerToGroups')}
      load={() => getGroupListAssignedCustomer({ customerId })}
      save={save}
      empty={<NoData />}
    />
  );
}
