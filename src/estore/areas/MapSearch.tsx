/*
 * Joins a search bar to two sources of a position, the device and the geocoder. Whichever is used,
 * the result goes to `onFound`.
 */
import { PlaceSearch } from '../../components/PlaceSearch';
import { usePosition } from '../../components/usePosition';
import { useText } from '../../core/i18n';
import { showToast } from '../../core/messages';
import type { Position } from '../../platform/location';
import { getLatLong } from './areaActions';

type Props = { onBack: () => void; onFound: (place: Position) => void };

/** Leads to the part of the map in which an area is to be drawn. */
export function MapSearch({ onBack, onFound }: Props) {
  const t = useText();
  const { askUnlessBlocked } = usePosition(onFound);

  async function find(address: string) {
    // A blank search counts as a request for the current position, just like the position button,
    // so the geocoder never gets an empty address.
    if (!address.trim()) return askUnlessBlocked();
    const found = await getLatLong({ address });
    if (found.success) onFound(found.place);
    else showToast(t('gps.failedLatLng'));
  }

  return <PlaceSearch backTitle={t('estore.label.back')} onBack={onBack} onPosition={askUnlessBlocked} onFind={find} />;
}
