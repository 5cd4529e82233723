import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getAddressByLatLng, getLatLngByAddress } from '../../core/geocoding';
import { useText } from '../../core/i18n';
import { lazy } from '../../core/lazy';
import { showSnackbarMessage } from '../../core/messages';
import { color, radius, shadow, space } from '../../core/theme';
import type { Position } from '../../platform/location';
import { Button } from '../Button';
import { Drawing } from '../Drawing';
import { useClearOfMessages } from '../window/clearOfMessages';
import { FullScreen } from '../window/FullScreen';
import { PlaceSearch } from './PlaceSearch';
import { usePosition } from './usePosition';

const MapPane = lazy(() => import('./MapPane'));

type Props = {
  visible: boolean;
  /** Called with false when the user wants to close the map. */
  handleModal: (visible: false) => void;
  /** Called with the chosen place. The map waits for the promise, and stays open until the caller closes it. */
  setAddress: (place: Position & { mapAddress: string }) => void | Promise<void>;
  latitude?: number | null;
  longitude?: number | null;
  /** Looked up when the map opens, and returned unchanged. */
  address?: string;
};

/** Lets the user choose a place by moving the map under a fixed pin. */
export function GMapModal({ visible, ...props }: Props) {
  const t = useText();
  return (
    <FullScreen visible={visible} onClose={() => props.handleModal(false)} label={t('btn.selectThisLocation')}>
      <PlacePicker {...props} />
    </FullScreen>
  );
}

function PlacePicker({ handleModal, setAddress, latitude, longitude, address = '' }: Omit<Props, 'visible'>) {
  const t = useText();
  const insets = useSafeAreaInsets();
  const [place, setPlace] = useState<Position>({ latitude: latitude || 19.07283, longitude: longitude || 72.88261 });
  // The place that "Select" takes: the one under the pin, or a found place while the map is still moving there.
  const centre = useRef(place);
  const [loading, setLoading] = useState(false);

  function moveTo(found: Position) {
    setPlace(found);
    centre.current = found;
  }
  const position = usePosition(moveTo);

  async function find(wanted: string) {
    if (!wanted) return position.askUnlessBlocked();
    const isWanted = position.begin();
    setLoading(true);
    const found = await getLatLngByAddress({ address: wanted });
    if (!isWanted()) return;
    setLoading(false);
    if (found.success && found.data.lat && found.data.lng) return moveTo({ latitude: found.data.lat, longitude: found.data.lng });
    showSnackbarMessage({ message: found.success ? t('gps.failedLatLng') : found.error, delay: 200, isAtTop: false });
  }
  const onOpen = useEffectEvent(() => find(address));
  useEffect(() => void onOpen(), []);

  function follow(moved: Position, isOwnMove: boolean) {
    centre.current = moved;
    if (!isOwnMove) return;
    // Ignore a search that is still running. Its result would move the map away again.
    position.begin();
    setLoading(false);
  }

  async function select() {
    const chosen = centre.current;
    setLoading(true);
    const found = address ? undefined : await getAddressByLatLng(chosen);
    const label = found?.success ? (found.data.label ?? '') : '';
    await setAddress({ ...chosen, mapAddress: address || label });
    setLoading(false);
  }

  return (
    <>
      <PlaceSearch
        backTitle="Back"
        onBack={() => handleModal(false)}
        onPosition={position.ask}
        onFind={address ? undefined : find}
        isBusy={loading}
      />
      <View style={styles.map}>
        <MapPane place={place} onMove={follow} />
        <View style={styles.pin}>
          <Drawing shape={pin} size={48} />
        </View>
      </View>
      <View {...useClearOfMessages()} style={[styles.bottom, { bottom: insets.bottom + space.xl }]}>
        <Button title={t('btn.selectThisLocation')} loading={loading} onPress={select} style={styles.float} />
      </View>
    </>
  );
}

/** The tip is in the middle of the lower edge. */
const pin = {
  width: 48,
  height: 48,
  body: `<path fill="${color.rejected}" stroke="#fff" stroke-width="1.5" d="M24 47C20 38 9 30 9 17a15 15 0 0 1 30 0c0 13-11 21-15 30Z"/><circle cx="24" cy="17" r="6" fill="#fff"/>`,
};

const styles = StyleSheet.create({
  // The map continues behind the round corners above it.
  map: { flex: 1, marginTop: -radius.panel },
  pin: { position: 'absolute', top: '50%', left: '50%', marginTop: -48, marginLeft: -24, pointerEvents: 'none' },
  bottom: { position: 'absolute', left: space.l, right: space.l, alignItems: 'center' },
  float: { width: '100%', maxWidth: 420, ...shadow.float },
});
