/*
 * Draws two tabs with their counts and reports a press to the parent, which owns the selection.
 * The count of active customers is passed in, while that of the deleted ones is read from the
 * store.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '../components/AppText';
import { FootStrip } from '../components/Page';
import { Press } from '../components/Press';
import { keyboard } from '../components/window/keyboard';
import { useText } from '../core/i18n';
import { useAppSelector } from '../core/store';
import { color, size, space } from '../core/theme';

type Props = {
  isActive: boolean;
  /** The number of active customers that match the filter. */
  active: number;
  /**
   * Gets true for the active tab and false for the deleted one, also when the pressed tab is
   * already shown.
   */
  onChange: (isActive: boolean) => void;
};

/** Switches between the active and the deleted customers. */
export function FooterTabs({ isActive, active, onChange }: Props) {
  const t = useText();
  // The width for the text of one tab: half the window less the padding on both sides. In a window
  // 360 wide that is 180 minus twice `space.xs`.
  const room = useWindowDimensions().width / 2 - 2 * space.xs;
  const deleted = useAppSelector((state) => state.customers.delCustomers.length);
  // While the user types in the search, the rows that it finds need the space.
  if (keyboard.use()) return null;
  // Draws one tab. An undefined count leaves out the second line, while 0 is shown as "(0)". No
  // hook may be called from here on, because the early return above would change the number of
  // hooks between renders.
  const tab = (title: string, count: number | undefined, isShown: boolean, onPress: () => void) => (
    <Press
      accessibilityRole="tab"
      accessibilityLabel={title}
      aria-selected={isShown}
      onPress={onPress}
      style={[styles.tab, isShown && styles.shown]}
    >
      <AppText kind="note" tone={isShown ? 'white' : 'ink'} align="center" room={room} style={styles.bold}>
        {title.toUpperCase() + (count === undefined ? '' : `\n(${count})`)}
      </AppText>
    </Press>
  );
  // The deleted count appears only on its own tab, as `DeletedCustomerList` loads those customers
  // when it is shown.
  return (
    <FootStrip style={styles.foot}>
      <View role="tablist" style={styles.tabs}>
        {tab(t('btn.activeCustomers'), active, isActive, () => onChange(true))}
        {tab(t('btn.deletedCustomers'), isActive ? undefined : deleted, !isActive, () => onChange(false))}
      </View>
    </FootStrip>
  );
}

const styles = StyleSheet.create({
  foot: { backgroundColor: color.quiet },
  tabs: { flexDirection: 'row' },
  tab: {
    flex: 1,
    minHeight: size.header,
    padding: space.xs,
    justifyContent: 'center',
    backgroundColor: color.quiet,
  },
  shown: { backgroundColor: color.brand },
  bold: { fontWeight: '700' },
});
