import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '../../components/Button';
import { Input } from '../../components/Input';
import { Shelf } from '../../components/Shelf';
import { usePosition } from '../../components/usePosition';
import { useText } from '../../core/i18n';
import { showToast } from '../../core/messages';
import { color, radius, space } from '../../core/theme';
import type { Position } from '../../platform/location';
import { getLatLong } from './areaActions';

type Props = { onBack: () => void; onFound: (place: Position) => void };

/** Over a map that has the whole screen: the way back, and two ways to the right place. */
export function MapSearch({ onBack, onFound }: Props) {
  const t = useText();
  const { top } = useSafeAreaInsets();
  const [address, setAddress] = useState('');
  const { askUnlessBlocked } = usePosition(onFound);

  async function find() {
    Keyboard.dismiss();
    if (!address.trim()) return askUnlessBlocked();
    const found = await getLatLong({ address });
    if (found.success) onFound(found.place);
    else showToast(t('gps.failedLatLng'));
  }

  return (
    <Shelf style={[styles.bar, { paddingTop: top + space.s }]}>
      <View style={styles.line}>
        <Button small look="plain" title={t('estore.label.back')} icon={{ name: 'arrow-back' }} onPress={onBack} />
        <Button
          small
          look="plain"
          title={t('btn.useMyLocation')}
          icon={{ name: 'location-searching' }}
          onPress={() => {
            Keyboard.dismiss();
            setAddress('');
            return askUnlessBlocked();
          }}
          style={styles.wide}
        />
      </View>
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
        <Button small look="plain" title={t('btn.search')} onPress={find} />
      </View>
    </Shelf>
  );
}

const styles = StyleSheet.create({
  bar: { padding: space.s, gap: space.s, zIndex: 1 },
  line: { flexDirection: 'row', gap: space.s },
  wide: { flex: 1 },
  field: { minHeight: 44, paddingHorizontal: space.m, borderRadius: radius.search, backgroundColor: color.white },
});
