/*
 * Lists the delivery persons for one order in a sheet and sends the chosen one to the service.
 * Opening it triggers the load, the result fills the options, and pressing an option runs
 * `assign`, which closes the sheet after the answer and lets the parent know of a success.
 */
import { useState } from 'react';
import { NoData } from '../../components/list/NoData';
import { useLoad } from '../../components/list/useLoad';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { PersonForOrder } from './order';
import { estoreOnetimeOrderDeliveryBoyList, updateAssignDeliveryBoyToOrder } from './orderActions';

type Props = {
  visible: boolean;
  onClose: () => void;
  estoreOnetimeOrderId: number;
  onAssigned: () => void;
};

/** Assigns the order to a delivery person. The persons load once, or at each opening until there are some. */
export function OrderDeliveryBoyWindow({ visible, onClose, estoreOnetimeOrderId, onAssigned }: Props) {
  const t = useText();
  const [persons, setPersons] = useState<PersonForOrder[]>([]);
  const [isSending, setSending] = useState(false);

  // A failed load closes the window, except when the request was cancelled; then this callback
  // leaves it open. The result is returned as well, so that `useLoad` learns the outcome too.
  const load = useLoad(
    async () => {
      const result = await estoreOnetimeOrderDeliveryBoyList({ estoreOnetimeOrderId });
      if (result.success) setPersons(result.persons);
      else if (!result.isCancelReq) onClose();
      return result;
    },
    visible && persons.length === 0,
  );

  // The options carry `keepsOpen`, so closing is left to this function, with `isSending` set until
  // the answer arrives. The sheet closes after a failure too, and `message` from the result then
  // tells the reason.
  async function assign(deliveryBoyId: number) {
    setSending(true);
    const { success, message } = await updateAssignDeliveryBoyToOrder({ estoreOnetimeOrderId, deliveryBoyId });
    setSending(false);
    onClose();
    if (success) onAssigned();
    showSnackbarMessage({ message: success ? t('message.recordUpdated') : message, isError: !success, delay: 200 });
  }

  return (
    <OptionsSheet
      visible={visible}
      onClose={onClose}
      title={t('estore.label.deliveryPersonsList')}
      height={0.5}
      load={load}
      isSending={isSending}
      options={persons.map(({ id, name, belongs_to_location }) => ({
        title: name,
        subtitle: belongs_to_location ? undefined : 'Not belongs to delivery location',
        onPress: () => void assign(id),
        keepsOpen: true,
      }))}
      empty={<NoData text={t('message.noDeliveryBoyAdded')} />}
    />
  );
}
