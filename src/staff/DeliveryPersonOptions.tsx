/*
 * Shows what can be done with one delivery person: edit, delete, share, change the number, or go
 * to a screen about them. The parent owns `visible`, while the two forms have their own openings
 * and are rendered beside the sheet, not inside it. Going to another screen leaves `visible` true,
 * and the focus check hides the sheet for that time.
 */
import { useIsFocused } from '@react-navigation/native';
import { OptionsSheet } from '../components/window/OptionsSheet';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { askToDelete, showToast } from '../core/messages';
import { navigate } from '../core/navigation';
import type { DeliveryBoy } from '../core/slices/deliveryBoys';
import { ChangeDeliveryBoyMobileWindow } from './ChangeDeliveryBoyMobileWindow';
import { deleteDeliveryBoy } from './deliveryBoyActions';
import { EditDeliveryBoy } from './EditDeliveryBoy';
import { shareApp } from './shareApp';

/**
 * `reload` runs after a deletion and after a change of number. A saved edit only calls `onClose`,
 * as `updateDeliveryBoy` itself dispatches the changed person to the store.
 */
type Props = { visible: boolean; onClose: () => void; person: DeliveryBoy; reload: () => void };

/** The options of a delivery person, and the forms that they open. */
export function DeliveryPersonOptions({ visible, onClose, person, reload }: Props) {
  const t = useText();
  const { id, name, mobile_no } = person;
  const form = useOpening();
  const number = useOpening();
  // The sheet hides behind the screens that it opens, and shows again when the user comes back.
  const isOnTop = useIsFocused();

  async function remove() {
    // A refused deletion ends here, with the sheet still open and the caller's list not reloaded.
    if (!(await deleteDeliveryBoy(id)).success) return;
    onClose();
    reload();
    showToast(t('message.deleted'));
  }

  // The options that pass `keepsOpen` still need the sheet afterwards: `remove` and a saved edit
  // call `onClose` themselves, and a cancelled edit leaves the user at the options.
  return (
    <>
      <OptionsSheet
        visible={visible && isOnTop}
        onClose={onClose}
        title={name}
        height={0.7}
        options={[
          { title: t('btn.edit'), icon: { name: 'edit' }, keepsOpen: true, onPress: () => form.open() },
          {
            title: t('btn.delete'),
            icon: { name: 'delete' },
            danger: true,
            keepsOpen: true,
            // `remove` is handed over, not called, so the request goes out only when the user says
            // yes.
            onPress: () => askToDelete({ whom: name, message: t('message.confDeleteMsg'), onYes: remove }),
          },
          { title: t('label.share'), icon: { name: 'share' }, keepsOpen: true, onPress: () => void shareApp(mobile_no) },
          { title: t('btn.changeMobileNumber'), icon: { name: 'edit' }, onPress: () => number.open() },
          {
            title: t('salesGroup.headerTitle.salesGroups'),
            subtitle: t('message.groupsAssignedToTheDeliveryPerson'),
            icon: { name: 'groups' },
            keepsOpen: true,
            // This route gets the name along with the id, while the two routes below get the id
            // alone.
            onPress: () => navigate('salesGroupList', { deliveryBoyId: id, deliveryBoyName: name }),
          },
          {
            title: t('label.permissions'),
            icon: { name: 'check-circle-outline' },
            keepsOpen: true,
            onPress: () => navigate('deliveryBoyPermissionsList', { deliveryBoyId: id }),
          },
          {
            title: t('label.assignedCustomers'),
            icon: { name: 'person-add-alt-1' },
            keepsOpen: true,
            onPress: () => navigate('assignedCustomersList', { deliveryBoyId: id }),
          },
        ]}
      />
      {form.render((window) => (
        <EditDeliveryBoy {...window} onSaved={onClose} person={person} />
      ))}
      {number.render((window) => (
        <ChangeDeliveryBoyMobileWindow {...window} onChanged={reload} deliveryBoyId={id} />
      ))}
    </>
  );
}
