import { useLoad } from '../components/list/useLoad';
import { Permission } from '../core/Permission';
import { useAppSelector } from '../core/store';
import { getDeliveryBoysList } from './deliveryBoyActions';

/** Returns the delivery persons from whom the owner can choose. Those loaded before are there at once, while the list reloads. */
export function useDeliveryPersons() {
  useLoad(() => getDeliveryBoysList({ isBGCall: true }), Permission.isMilkman());
  return useAppSelector((state) => state.deliveryPersons.deliveryBoys);
}
