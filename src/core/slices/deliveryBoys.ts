/*
 * Holds the rows of delivery persons: a load replaces the list, and later actions change or remove
 * one row by id. No action adds a single row, so a new person appears with the next load.
 */
import { changeById, removeById } from './rows';

/** A delivery person. */
export type DeliveryBoy = { id: number; name: string; mobile_no: string; avatar_url: string; active: boolean };

type DeliveryBoysAction =
  | { type: 'GET_DELIVERY_BOYS'; deliveryBoys: DeliveryBoy[] }
  | { type: 'UPDATE_DELIVERY_BOY' | 'UPDATE_DELIVERY_BOY_PERMISSIONS'; deliveryBoyId: number; deliveryBoy: DeliveryBoy }
  | { type: 'DELETE_DELIVERY_BOY'; id: number };

const initial = { deliveryBoys: [] as DeliveryBoy[] };

/** All delivery persons, for the screen that manages them. Pickers read `deliveryPersons` instead. */
export function deliveryBoys(state = initial, action: DeliveryBoysAction): typeof initial {
  switch (action.type) {
    case 'GET_DELIVERY_BOYS':
      return { deliveryBoys: action.deliveryBoys };
    // Both actions carry the complete row, which replaces the held one, so a partial row would
    // lose fields.
    case 'UPDATE_DELIVERY_BOY':
    case 'UPDATE_DELIVERY_BOY_PERMISSIONS':
      return { deliveryBoys: changeById(state.deliveryBoys, action.deliveryBoyId, () => action.deliveryBoy) };
    case 'DELETE_DELIVERY_BOY':
      return { deliveryBoys: removeById(state.deliveryBoys, action.id) };
    default:
      return state;
  }
}
