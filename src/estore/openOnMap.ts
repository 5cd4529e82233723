import { showOnMap } from '../core/Lib/links';
import type { DeliveryAddress } from '../core/slices/estore/estoreOneTimeOrder';

/** Leads to a buyer's door. An order may come without one. */
export const openOnMap = (place?: DeliveryAddress | null) => place && showOnMap({ ...place, address: place.full_address });
