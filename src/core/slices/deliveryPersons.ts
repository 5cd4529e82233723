import type { DeliveryBoy } from './deliveryBoys';

const initial = { deliveryBoys: [] as DeliveryBoy[] };

/** The delivery persons that every picker and filter offers: all or only the active ones, as last asked for. */
export function deliveryPersons(state = initial, action: { type: 'GET_DELIVERY_PERSONS'; deliveryBoys: DeliveryBoy[] }): typeof initial {
  switch (action.type) {
    case 'GET_DELIVERY_PERSONS':
      return { deliveryBoys: action.deliveryBoys };
    default:
      return state;
  }
}
