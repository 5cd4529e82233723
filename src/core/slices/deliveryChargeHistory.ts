/*
 * Holds the loaded delivery charges, replaces them all on each load and takes out a single one by
 * its id.
 */
import { removeById } from './rows';

export type DeliveryCharge = { id: number; order_date: string; customer_name: string; amount: number };

type DeliveryChargeAction =
  { type: 'GET_DELIVERY_CHARGE_HISTORY'; data: DeliveryCharge[] } | { type: 'DELETE_DELIVERY_CHARGE'; id: number };

const initial = { deliveryChargeHistory: [] as DeliveryCharge[] };

export function deliveryChargeHistory(state = initial, action: DeliveryChargeAction): typeof initial {
  switch (action.type) {
    case 'GET_DELIVERY_CHARGE_HISTORY':
      return { deliveryChargeHistory: action.data };
    // The remaining rows stay in the state, so the list needs no new load after a deletion.
    case 'DELETE_DELIVERY_CHARGE':
      return { deliveryChargeHistory: removeById(state.deliveryChargeHistory, action.id) };
    default:
      return state;
  }
}
