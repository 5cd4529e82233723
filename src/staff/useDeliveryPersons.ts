import { useLoad } from '../components/list/useLoad';
import { Permission } from '../core/Permission';
import { useAppSelector } from '../core/store';
import { getDeliveryBoysList } from './deliveryBoyActions';

/** The delivery persons among whom the owner chooses: at once those of the last load, soon those of today. */
export function useDeliveryPersons() {
  useLoad(() => getDeliveryBoysList({ isBGCall: true }), Permission.isMilkman());
  return useAppSelector((state) => state.deliveryPersons.deliveryBoys);
}
