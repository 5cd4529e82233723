/*
 * Shows the deliveries in the shared list component, with a filter by status and, for the owner,
 * by delivery person. The rows come from the shared state and not from the loader's result, so an
 * order updated on another screen changes here without a reload.
 */
import { useEffect, useState } from 'react';
import { Permission } from '../../core/Permission';
import type { DeliveryBoy } from '../../core/slices/deliveryBoys';
import { useAppSelector } from '../../core/store';
import { DeliveryPersonSelect } from '../../staff/DeliveryPersonSelect';
import { getDeliveryBoysList } from '../../staff/deliveryBoyActions';
import { StoreList } from '../StoreList';
import { deliveryButtons } from '../storeFilter';
import { DeliveryCard } from './DeliveryCard';
import { estoreDeliveries } from './estoreDeliveryActions';

/**
 * Defined outside the component so that it stays the same object in every render.
 */
const readyToDeliver = { deliveryStatus: 'confirmed' };

/** The store's orders that are ready for delivery, delivered or declined. */
export default function EstoreDeliveryList() {
  const orders = useAppSelector((state) => state.estore.estoreOneTimeDeliveryOrder.oneTimeDeliveryOrder);
  const [persons, setPersons] = useState<DeliveryBoy[]>([]);
  const isOwner = Permission.isMilkman();
  useEffect(() => {
    // Only the owner can filter by person, so no one else requests the names. If the answer has no
    // list, the choice stays empty and the deliveries still work.
    if (isOwner) void getDeliveryBoysList({ isBGCall: true, onlyActiveDb: true }).then(({ deliveryBoys = [] }) => setPersons(deliveryBoys));
  }, [isOwner]);
  return (
    <StoreList
      load={estoreDeliveries}
      rows={orders}
      renderItem={(order) => <DeliveryCard order={order} />}
      first={readyToDeliver}
      buttons={deliveryButtons}
      hasNamesInBar
      moreFields={({ deliveryBoyId }, change) =>
        isOwner && <DeliveryPersonSelect data={persons} value={deliveryBoyId} onChange={(id) => change({ deliveryBoyId: id })} />
      }
    />
  );
}
