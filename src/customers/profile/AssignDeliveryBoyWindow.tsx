/*
 * Fills the general assignment window with the texts, loading and saving for one customer's
 * delivery persons. The window calls `save` with the chosen ids; the outcome is then shown as a
 * message on the screen below. If there is nobody to assign, a button leads to where delivery
 * persons are added.
 */
import { Button } from '../../components/Button';
import { NoData } from '../../components/list/NoData';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import { navigate } from '../../core/navigation';
import { AssignWindow } from './AssignWindow';
import { assignDBAction, assignedDeliveryBoysAction } from './assignmentActions';

type Props = { visible: boolean; onClose: () => void; customerId: number };

/** Assigns delivery persons to a customer. Ticks that were not saved are lost when the window closes. */
export function AssignDeliveryBoyWindow({ visible, onClose, customerId }: Props) {
  const t = useText();

  async function save(dbIds: number[]) {
    const { success, message = t('message.recordUpdated') } = await assignDBAction({ customerId, dbIds });
    // Closes after a failure as well, and the message tells which it was. It comes 200 ms later,
    // once the window has been told to close.
    onClose();
    showSnackbarMessage({ message, isError: !success, delay: 200 });
  }

  return (
    <AssignWindow
      visible={visible}
      onClose={onClose}
      title={t('v2.customerProfile.label.deliveryPersonTitle')}
      note={t('v2.customerProfile.label.deliveryPersonSubTitle')}
      load={() => assignedDeliveryBoysAction({ customerId })}
      save={save}
      empty={
        <NoData text={t('message.noDeliveryBoyAdded')}>
          <Button
            title={t('btn.deliveryBoyAdd')}
            onPress={() => {
              // Closed first, so the window doesn't stay open over the screen that follows.
              onClose();
              navigate('deliveryBoy');
            }}
          />
        </NoData>
      }
    />
  );
}
