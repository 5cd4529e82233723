import { googleMapOpenAddressUrl, googleMapOpenUrl } from '../core/Lib/links';
import { isEmpty } from '../core/Lib/values';
import type { DeliveryAddress } from '../core/slices/estore/estoreOneTimeOrder';
import { links } from '../platform/links';

/** Leads to a buyer's door: to the pin where the address has one, else to whatever the map finds for its text. */
export function openOnMap(place?: DeliveryAddress | null) {
  if (!place) return;
  const { full_address: address, latitude, longitude } = place;
  const pin = { latitude: latitude ?? '', longitude: longitude ?? '' };
  const goal = isEmpty(pin.latitude) || isEmpty(pin.longitude) ? googleMapOpenAddressUrl({ address }) : googleMapOpenUrl(pin);
  void links.open(goal).catch(() => undefined);
}
