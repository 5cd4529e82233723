/*
 * Forms the top of a delivery card with the photo, the name, the address and the balance menu.
 * DeliveryCard lays its own press area behind this content, so the parts that are no buttons let
 * touches through by their pointerEvents. The photo, the tick, the address and the balance take
 * their own presses instead.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Icon } from '../components/Icon';
import { Photo } from '../components/Picture';
import { Press } from '../components/Press';
import { useText } from '../core/i18n';
import { showOnMap } from '../core/Lib/links';
import { isEmpty } from '../core/Lib/values';
import { navigate } from '../core/navigation';
import type { DeliveryListRow } from '../core/slices/customersAndOrder';
import { color, radius, space } from '../core/theme';
import { ItemMenu } from './ItemMenu';

type Props = { row: DeliveryListRow; orderDate: Date; onUnselect: () => void };

/** A customer's photo, name, address and balance. Pressing the address opens the map. */
export function ProfileInfo({ row, orderDate, onUnselect }: Props) {
  const t = useText();
  // Without an avatar_url the photo is no button, and a touch on it goes through to the card. An
  // empty address leaves out the map button as well.
  const { name, address, avatar_url, isChecked } = row;
  // The limit grows with the font: at a scale of 1 it is 300, so a window 360 wide keeps one line,
  // while at 1.3 it is 390 and the same window moves the balance down.
  const { width, fontScale } = useWindowDimensions();
  return (
    <View style={styles.line}>
      <View>
        {avatar_url ? (
          <Press accessibilityLabel={`${name}: photo`} onPress={() => navigate('showImage', { url: avatar_url })}>
            <Photo uri={avatar_url} />
          </Press>
        ) : (
          <View style={styles.untouched}>
            <Photo />
          </View>
        )}
        {isChecked && (
          <Press repeats accessibilityLabel={`${name}: ${t('btn.cancel')}`} onPress={onUnselect} hitSlop={12} style={styles.tick}>
            <Icon family="Ionicons" name="checkmark-circle" size={24} color={color.brand} />
          </Press>
        )}
      </View>
      <View style={[styles.texts, width < MIN_WIDTH * fontScale && styles.alone]}>
        <AppText kind="strong" numberOfLines={1} style={styles.name}>
          {name}
        </AppText>
        {!isEmpty(address) && (
          <Press accessibilityLabel={address} onPress={() => showOnMap(row)} hitSlop={{ top: 4, bottom: 15 }} style={styles.address}>
            <Icon name="location-on" size={18} color={color.inkSoft} />
            <AppText kind="note" tone="inkSoft" numberOfLines={1} style={styles.shrink}>
              {address}
            </AppText>
          </Press>
        )}
      </View>
      <ItemMenu row={row} orderDate={orderDate} />
    </View>
  );
}

/** Below this width, at the default font scale, the balance moves below the name, which would be cut off otherwise. */
const MIN_WIDTH = 300;

/**
 * box-none lets touches pass the view itself but not its children, while none shuts out the
 * children too, so a container of buttons needs the former. With alone, the texts start at 75% of
 * the width, which leaves no space for the balance beside them. It wraps, and justifyContent puts
 * it at the right.
 */
const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space.s,
    pointerEvents: 'box-none',
  },
  texts: { flexGrow: 1, flexBasis: 80, alignItems: 'flex-start', pointerEvents: 'box-none' },
  alone: { flexBasis: '75%' },
  name: { textTransform: 'capitalize', pointerEvents: 'none' },
  address: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 2, marginLeft: -2 },
  shrink: { flexShrink: 1 },
  untouched: { pointerEvents: 'none' },
  tick: { position: 'absolute', right: -5, bottom: -5, borderRadius: radius.round, backgroundColor: color.white },
});
