/*
 * Fills the shared pick window with the delivery persons from the server. If there are none, it
 * offers a button that leads to the screen where one can be added.
 */
import { Button } from '../../components/Button';
import { NoData } from '../../components/list/NoData';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import { getDeliveryBoysList } from '../../staff/deliveryBoyActions';
import { type PickProps, PickWindow } from './PickWindow';

/** Lets the owner pick a delivery person, to enter a round for them. */
export function DeliveryBoyWindow(props: PickProps) {
  const t = useText();
  // Closes this window before leaving, so that it isn't still open when the user comes back.
  const add = () => {
    props.onClose();
    navigate('deliveryBoy', { showAddDBWindow: true });
  };
  return (
    <PickWindow
      {...props}
      title={t('v2.customerProfile.label.deliveryPersonTitle')}
      load={async () => (await getDeliveryBoysList({ isBGCall: true })).deliveryBoys}
      empty={
        <NoData text={t('message.noDeliveryBoyAdded')}>
          <Button title={t('btn.deliveryBoyAdd')} onPress={add} />
        </NoData>
      }
    />
  );
}
