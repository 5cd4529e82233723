/*
 * Renders the controls above a map and leaves the actual lookups to its parent. The typed text
 * lives only here and is handed over when the user presses the search button or submits the field.
 * While `isBusy` is set, the position button is disabled and the search button shows that it is
 * loading.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useText } from '../../core/i18n';
import { color, radius, space } from '../../core/theme';
import { Button } from '../Button';
import { Input } from '../form/Input';
import { Shelf } from '../Shelf';

type Props = {
  /**
   * Shown as given, while the other labels are translated here.
   */
  backTitle: string;
  onBack: () => void;
  /** Moves the map to the phone's position. */
  onPosition: () => unknown;
  /** Without it, there is no search field. */
  onFind?: (address: string) => unknown;
  /** The place is still being looked up. */
  isBusy?: boolean;
};

/** The bar above a full-screen map, to go back, to show the phone's position or to search for an address. */
export function PlaceSearch({ backTitle, onBack, onPosition, onFind, isBusy = false }: Props) {
  const t = useText();
  const { top } = useSafeAreaInsets();
  const [address, setAddress] = useState('');

  // Clears the typed address first, since the map is about to leave it for the phone's position.
  // The result of `onPosition` is passed on to the button.
  function goToPosition() {
    Keyboard.dismiss();
    setAddress('');
    return onPosition();
  }
  // An empty field is passed on as well, so `onFind` has to handle an empty string. `GMapModal`
  // then asks for the phone's position instead.
  function find() {
    Keyboard.dismiss();
    return onFind?.(address);
  }

  return (
    <Shelf style={[styles.bar, { paddingTop: top + space.s }]}>
      <View style={styles.line}>
        <Button small look="plain" title={backTitle} icon={{ name: 'arrow-back' }} onPress={onBack} />
        <Button
          small
          look="plain"
          title={t('btn.useMyLocation')}
          icon={{ name: 'location-searching' }}
          disabled={isBusy}
          onPress={goToPosition}
          style={styles.wide}
        />
      </View>
      {onFind && (
        <View style={styles.line}>
          <Input
            accessibilityLabel={t('label.enterLocation')}
            placeholder={t('label.enterLocation')}
            returnKeyType="search"
            value={address}
            onChangeText={setAddress}
            onSubmitEditing={find}
            style={styles.field}
          />
          <Button small look="plain" title={t('btn.search')} loading={isBusy} onPress={find} />
        </View>
      )}
    </Shelf>
  );
}

const styles = StyleSheet.create({
  bar: { padding: space.s, gap: space.s, zIndex: 1 },
  line: { flexDirection: 'row', gap: space.s },
  wide: { flex: 1 },
  field: { minHeight: 44, paddingHorizontal: space.m, borderRadius: radius.search, backgroundColor: color.white },
});
