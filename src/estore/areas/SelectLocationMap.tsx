/*
 * Lets the owner draw an area by tapping its corners on a map, give it a name and save it. The
 * same screen creates and edits: with an area in the route it starts from that area's corners and
 * name, otherwise from nothing. `corners` holds the outline in the order of the taps, and `place`
 * only says where the map should look, set by the search or by the device's position. The strip
 * with the name and the buttons appears with the first corner and goes away again when none is
 * left.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { Field } from '../../components/form/Field';
import { PlaceSearch } from '../../components/map/PlaceSearch';
import { usePosition } from '../../components/map/usePosition';
import { FootStrip } from '../../components/Page';
import { useLeave } from '../../components/useLeave';
import { useText } from '../../core/i18n';
import { lazy } from '../../core/lazy';
import { showAlert, showSnackbarMessage, showToast } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import { acceptPress } from '../../core/taps';
import { color, radius, shadow, space } from '../../core/theme';
import type { Position } from '../../platform/location';
import { createEstoreDeliveryLocationAction, getLatLong, updateEStoreLocation } from './areaActions';

/**
 * The map is loaded only when it is first drawn.
 */
const MapPane = lazy(() => import('../../components/map/MapPane'));

/**
 * Where the map starts when there is no corner to start from.
 */
const INDORE = { latitude: 22.719568, longitude: 75.857727 };

/** Returns why the area can't be saved yet. */
function errorIn(areaName: string, corners: Position[]) {
  // The first failed check wins, so the user sees one message at a time. With a name and 1 corner
  // the message asks for 2 more points, since an outline needs at least 3.
  if (corners.length === 0) return 'Please select the locations on map';
  if (!areaName.trim()) return 'Please enter location name';
  if (corners.length < 3) return `Create ${3 - corners.length} more point on Map`;
}

/** The map on which the owner draws and names a delivery area. */
export default function SelectLocationMap({ route }: ScreenProps<'selectLocationMap'>) {
  const t = useText();
  const { goBack } = useLeave();
  const area = route.params?.item;
  // Turns the stored pairs of latitude and longitude into positions. `save` does the reverse, so
  // the order within a pair must match in both places.
  const [corners, setCorners] = useState<Position[]>(
    () => area?.coordinates.map(([latitude, longitude]) => ({ latitude, longitude })) ?? [],
  );
  const [areaName, setAreaName] = useState(area?.area_name ?? '');
  // Looks at the first corner of an existing area. Corners added later don't move the map, since
  // this is read only once.
  const [place, setPlace] = useState(corners[0] ?? INDORE);
  const position = usePosition(setPlace);
  // The time of the first render, kept unchanged so that `addCorner` can tell how long the map has
  // been there.
  const [appearedAt] = useState(() => performance.now());

  // A blank address asks for the device's position instead. When the address isn't found, the map
  // stays where it is.
  async function find(address: string) {
    if (!address.trim()) return position.askUnlessBlocked();
    position.begin();
    const found = await getLatLong({ address });
    if (found.success) setPlace(found.place);
    else showToast(t('gps.failedLatLng'));
  }

  function addCorner(corner: Position) {
    // The second tap on the button that opened the map is no corner.
    if (!acceptPress(undefined, { id: 'map', appearedAt, repeats: true })) return;
    position.begin();
    // Ignore long and repeated presses on the same spot.
    setCorners((held) => {
      // Only the last corner is compared, so A, A becomes A, whereas A, B, A keeps all three. With
      // no corner yet, `last` is undefined, the comparison fails and the corner is added.
      const last = held.at(-1);
      return last?.latitude === corner.latitude && last.longitude === corner.longitude ? held : [...held, corner];
    });
  }

  async function save() {
    const error = errorIn(areaName, corners);
    // Nothing is sent while a check fails, and the drawing stays as it is.
    if (error) return showAlert({ title: 'Alert', message: error });
    Keyboard.dismiss();
    const drawn = { areaName, coordinates: corners.map(({ latitude, longitude }): [number, number] => [latitude, longitude]) };
    // An id means that the area exists and is updated; without one it is created. Either way the
    // screen is left only after a success, so a failed save doesn't lose the drawing.
    if (area?.id) {
      const { success, message } = await updateEStoreLocation({ id: area.id, ...drawn });
      showToast(message);
      if (success) goBack();
    } else {
      const { success, message } = await createEstoreDeliveryLocationAction(drawn);
      showSnackbarMessage({ message, isError: !success, delay: 500 });
      if (success) goBack();
    }
  }

  return (
    <View style={styles.fill}>
      <PlaceSearch backTitle={t('estore.label.back')} onBack={goBack} onPosition={position.askUnlessBlocked} onFind={find} />
      <View style={styles.map}>
        <MapPane place={place} span={0.0922} area={corners} onCorner={addCorner} onMove={(_, isOwnMove) => isOwnMove && position.begin()} />
      </View>
      {corners.length > 0 && (
        <FootStrip style={styles.foot}>
          <View style={styles.form}>
            <Field
              label={t('label.enterLocationName')}
              value={areaName}
              onChangeText={setAreaName}
              autoCapitalize="sentences"
              maxLength={100}
            />
            <View style={styles.buttons}>
              <Button look="plain" title={t('estore.label.reset')} onPress={() => setCorners([])} style={styles.button} />
              <Button
                look="plain"
                title={t('estore.label.undo')}
                icon={{ name: 'undo' }}
                repeats
                onPress={() => setCorners(corners.slice(0, -1))}
                style={styles.button}
              />
              <Button title={t('estore.label.save')} onPress={save} style={[styles.button, styles.main]} />
            </View>
          </View>
        </FootStrip>
      )}
    </View>
  );
}

/**
 * `main` is listed after `button` and so overrides its `flexGrow`. Of the spare width in the row,
 * the save button gets three parts of five, and reset and undo one each.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  // The map shows behind the round corners of both bars.
  map: { flex: 1, marginTop: -radius.panel },
  foot: {
    marginTop: -radius.panel,
    borderTopLeftRadius: radius.panel,
    borderTopRightRadius: radius.panel,
    backgroundColor: color.white,
    ...shadow.float,
  },
  form: { padding: space.s, paddingTop: space.xs },
  buttons: { flexDirection: 'row', gap: space.s, marginTop: space.s },
  button: { flexGrow: 1, flexShrink: 1, paddingHorizontal: space.s },
  main: { flexGrow: 3 },
});
