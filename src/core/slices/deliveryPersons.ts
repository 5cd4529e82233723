import type { DeliveryBoy } from './deliveryBoys';

const initial = { deliveryBoys: [] as DeliveryBoy[] };

/** The delivery persons for pickers and filters: all or only the active ones, as last requested. */
export function deliveryPersons(state = initial, action: { type: 'GET_DELIVERY_PERSONS'; deliveryBoys: DeliveryBoy[] }): typeof initial {
  switch (action.type) {
    case 'GET_DELIVERY_PERSONS':
      return { deliveryBoys: action.deliveryBoys };
    default:
      return state;
  }
}
