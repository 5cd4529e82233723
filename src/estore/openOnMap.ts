import { showOnMap } from '../core/Lib/links';
import type { DeliveryAddress } from '../core/slices/estore/estoreOneTimeOrder';

/** Shows a delivery address on the map. An order may have none. */
export const openOnMap = (place?: DeliveryAddress | null) => place && showOnMap({ ...place, address: place.full_address });
