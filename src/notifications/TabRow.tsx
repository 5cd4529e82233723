/*
 * Draws one row of the notifications screen: a bell, the tab's two texts, its unread number and an
 * arrow. The texts come in as translation keys, and `counter` names the field of the store that
 * holds the number. The load status decides how far that number can be shown.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Badge } from '../components/Badge';
import { Icon } from '../components/Icon';
import type { Load } from '../components/list/useLoad';
import { Disc } from '../components/Picture';
import { Press } from '../components/Press';
import { Spinner } from '../components/Spinner';
import { useText } from '../core/i18n';
import { useBrand } from '../core/side';
import { useAppSelector } from '../core/store';
import { color, space } from '../core/theme';
import type { Tab } from './tabs';

/**
 * The parent spreads a whole `Tab` into the row, so a new field there becomes a property here too.
 */
type Props = Tab & {
  first: boolean;
  /** Whether the number of unread notifications has loaded. */
  status: Load['status'];
  onPress: () => void;
  onLongPress: () => void;
};

/** A press opens the tab, and a long press offers to delete its notifications. */
export function TabRow({ title, subtitle, counter, first, status, onPress, onLongPress }: Props) {
  const t = useText();
  const brand = useBrand();
  // For the tab `o`, for example, this reads `orderUnreadCount`.
  const unread = useAppSelector((state) => state.notifications[counter]);
  // The spinner replaces the number while it loads. A zero shows only after a successful load,
  // since otherwise it may just mean that nothing has been loaded. A number above zero shows even
  // if the load failed: with 5 in the store, the row still says 5.
  return (
    <Press onPress={onPress} onLongPress={onLongPress} style={[styles.row, !first && styles.divided]}>
      <Disc side={44}>
        <Icon family="FontAwesome" name="bell" size={20} color={brand} />
      </Disc>
      <View style={styles.texts}>
        <AppText kind="strong">{t(title)}</AppText>
        <AppText kind="note" tone="inkSoft">
          {t(subtitle)}
        </AppText>
      </View>
      {status === 'loading' && <Spinner size="small" color={brand} />}
      {status === 'ready' && unread === 0 && <Badge value={0} tint={color.line} />}
      {status !== 'loading' && unread > 0 && <Badge value={unread} tone="white" tint={color.brand} />}
      <Icon name="chevron-right" color={color.inkSoft} />
    </Press>
  );
}

/**
 * The row has a minimum height, so long texts can make it grow. `flex: 1` lets the texts push the
 * number and the arrow to the end.
 */
const styles = StyleSheet.create({
  row: { minHeight: 72, padding: space.s, flexDirection: 'row', alignItems: 'center', gap: space.s },
  divided: { borderTopWidth: 1, borderColor: color.hair },
  texts: { flex: 1 },
});
