import { useEffect } from 'react';
import { Permission } from '../core/Permission';
import { store, useAppSelector } from '../core/store';
import { getDeliveryBoysList } from './deliveryBoyActions';

/** The delivery persons among whom the owner chooses; they are loaded in the background if nothing has done so yet. */
export function useDeliveryPersons() {
  const isOwner = Permission.isMilkman();
  useEffect(() => {
    if (isOwner && store.getState().deliveryPersons.deliveryBoys.length === 0) void getDeliveryBoysList({ isBGCall: true });
  }, [isOwner]);
  return useAppSelector((state) => state.deliveryPersons.deliveryBoys);
}
