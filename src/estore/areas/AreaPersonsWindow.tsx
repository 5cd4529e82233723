import { useText } from '../../core/i18n';
import { useAppSelector } from '../../core/store';
import { getDeliveryBoysList } from '../../staff/deliveryBoyActions';
import { AreaLinksWindow, type AreaWindowProps } from './AreaLinksWindow';
import { addEstoreDeliveryLocationDeliveryBoy, getEStoreLocationDeliveryBoy } from './areaActions';

/** Who delivers in an area. */
export function AreaPersonsWindow(props: AreaWindowProps) {
  const t = useText();
  const persons = useAppSelector((state) => state.deliveryPersons.deliveryBoys);
  return (
    <AreaLinksWindow
      {...props}
      title={t('estore.label.deliveryPersonsList')}
      rows={persons.flatMap(({ id, name, active }) => (active ? { id, title: name } : []))}
      loadRows={() => getDeliveryBoysList({ isBGCall: true })}
      loadLinks={getEStoreLocationDeliveryBoy}
      save={(locationId, deliveryBoysIds) => addEstoreDeliveryLocationDeliveryBoy({ locationId, deliveryBoysIds })}
      nothing={t('message.noDeliveryBoyAdded')}
    />
  );
}
