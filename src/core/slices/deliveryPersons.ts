import type { DeliveryBoy } from './deliveryBoys';

const initial = { deliveryBoys: [] as DeliveryBoy[] };

/** All delivery persons for pickers and filters, also those who no longer work. */
export function deliveryPersons(state = initial, action: { type: 'GET_DELIVERY_PERSONS'; deliveryBoys: DeliveryBoy[] }): typeof initial {
  switch (action.type) {
    case 'GET_DELIVERY_PERSONS':
      return { deliveryBoys: action.deliveryBoys };
    default:
      return state;
  }
}
