/*
 * Offers the steps for one sales group: edit it, assign people to it, reorder its customers or
 * delete it. Assigning and reordering happen on other screens, which get only the id. Editing
 * opens a form here and calls `reload` once saved. Deleting first asks for confirmation, then
 * keeps the parent informed through `onDeleting`.
 */
import { useState } from 'react';
import { CardLayout } from '../../components/CardLayout';
import { useLeave } from '../../components/useLeave';
import { ConfirmDialog } from '../../components/window/ConfirmDialog';
import { OptionRow } from '../../components/window/OptionsSheet';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import { navigate } from '../../core/navigation';
import { Permission } from '../../core/Permission';
import type { SalesGroup } from '../../core/slices/salesGroupsReducer';
import { deleteSalesGroup } from '../salesGroupActions';
import { AddGroupModal } from './AddGroupModal';

type Props = {
  salesGroupId: number;
  /**
   * May be undefined. Pressing edit then does nothing and the confirmation names no group, but the
   * other steps still work, as they need only `salesGroupId`.
   */
  group?: SalesGroup;
  reload: () => void;
  /** Called with `true` before the group is deleted, and with `false` if it was not. */
  onDeleting: (isDeleting: boolean) => void;
};

/** The menu of a sales group. Delivery persons can only change the order of the customers. */
export function GroupSteps({ salesGroupId, group, reload, onDeleting }: Props) {
  const t = useText();
  const { goBack } = useLeave();
  // The opening carries the group that was pressed and hands it to `AddGroupModal` as `edited`.
  // Without it, that form would create a group.
  const form = useOpening<SalesGroup>();
  const [isAsking, setAsking] = useState(false);
  const stopAsking = () => setAsking(false);
  // Applies to every row except the one that changes the order, which gets no `locked`.
  const locked = !Permission.isMilkman();

  async function remove() {
    // Closes the question before the request starts, so it can't be confirmed a second time while
    // the deletion runs.
    stopAsking();
    onDeleting(true);
    const { success, mayHaveArrived } = await deleteSalesGroup({ groupId: salesGroupId });
    if (success) showSnackbarMessage({ message: t('salesGroup.text.grouphasDeleted'), delay: 200 });
    // `mayHaveArrived` marks a failure after which the group may be gone all the same. There are
    // three outcomes: a success shows the message and goes back, an uncertain failure goes back
    // without the message, and a clear refusal stays here. Only the last one calls
    // `onDeleting(false)`, because only then is the group known to be still there.
    if (success || mayHaveArrived) goBack();
    else onDeleting(false);
  }

  return (
    <>
      <CardLayout cardItemStyle={{ paddingVertical: 0 }}>
        <OptionRow
          title={t('salesGroup.text.edit')}
          subtitle={t('salesGroup.text.editTheGroup')}
          icon={{ family: 'MaterialCommunityIcons', name: 'pencil-outline' }}
          locked={locked}
          onPress={() => group && form.open(group)}
        />
        <OptionRow
          title={t('salesGroup.text.assignDeliveryPersons')}
          subtitle={t('salesGroup.text.assignGroupToDeliveryPersons')}
          icon={{ family: 'Ionicons', name: 'bicycle' }}
          locked={locked}
          onPress={() => navigate('salesGroupAssignDeliveryPerson', { salesGroupId })}
        />
        <OptionRow
          title={t('salesGroup.text.assignCustomers')}
          subtitle={t('salesGroup.text.assignGroupToCustomers')}
          icon={{ family: 'Ionicons', name: 'person-add-outline' }}
          locked={locked}
          onPress={() => navigate('salesGroupAssignCustomer', { salesGroupId })}
        />
        <OptionRow
          title={t('label.changePosition')}
          subtitle={t('header.changeThePositionOfCustomer')}
          icon={{ family: 'AntDesign', name: 'swap' }}
          onPress={() => navigate('salesGroupAssignCustomerChangeSequence', { salesGroupId })}
        />
        <OptionRow
          title={t('salesGroup.text.deleteGroup')}
          subtitle={t('salesGroup.text.deleteGroupWillNotDeleteCustomers')}
          icon={{ family: 'AntDesign', name: 'usergroup-delete' }}
          locked={locked}
          danger
          onPress={() => setAsking(true)}
        />
      </CardLayout>
      {form.render((window, edited) => (
        <AddGroupModal {...window} onSaved={reload} group={edited} />
      ))}
      <ConfirmDialog
        inputType="confirm"
        visible={isAsking}
        onClose={stopAsking}
        title={t('salesGroup.text.deleteSalesGroup')}
        about={group && { id: group.id, name: group.group_name }}
        descriptions={[
          { title: t('salesGroup.text.deleteConfirmationMessage'), isDanger: false },
          { title: t('salesGroup.text.deletingWarningMessage'), isDanger: true },
        ]}
        onConfirm={remove}
      />
    </>
  );
}
