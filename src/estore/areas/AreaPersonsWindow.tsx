/*
 * Fills the shared tick list with delivery persons. The loaded persons are held in this
 * component's state, and their ids and names become the rows, while the ids linked to the area are
 * loaded and saved by the shared sheet through the two calls passed to it.
 */
import { useState } from 'react';
import { useText } from '../../core/i18n';
import type { DeliveryBoy } from '../../core/slices/deliveryBoys';
import { getDeliveryBoysList } from '../../staff/deliveryBoyActions';
import { AreaLinksWindow, type AreaWindowProps } from './AreaLinksWindow';
import { addEstoreDeliveryLocationDeliveryBoy, getEStoreLocationDeliveryBoy } from './areaActions';

/** Chooses who delivers in an area. */
export function AreaPersonsWindow(props: AreaWindowProps) {
  const t = useText();
  const [persons, setPersons] = useState<DeliveryBoy[]>([]);

  // Keeps the persons for drawing and also returns the result, because the sheet needs its success
  // flag to decide whether to go on to the linked ids.
  async function loadPersons() {
    const result = await getDeliveryBoysList({ isBGCall: true, onlyActiveDb: true });
    if (result.success) setPersons(result.deliveryBoys);
    return result;
  }

  return (
    <AreaLinksWindow
      {...props}
      title={t('estore.label.deliveryPersonsList')}
      rows={persons.map(({ id, name }) => ({ id, title: name }))}
      loadRows={loadPersons}
      loadLinks={getEStoreLocationDeliveryBoy}
      save={(locationId, deliveryBoysIds) => addEstoreDeliveryLocationDeliveryBoy({ locationId, deliveryBoysIds })}
      nothing={t('message.noDeliveryBoyAdded')}
    />
  );
}
