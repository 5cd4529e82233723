import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '../components/AppText';
import { Press } from '../components/Press';
import { useText } from '../core/i18n';
import { useAppSelector } from '../core/store';
import { color, size, space } from '../core/theme';

type Props = { isActive: boolean; onChange: (isActive: boolean) => void };

/** Switches between the active and the deleted customers. */
export function FooterTabs({ isActive, onChange }: Props) {
  const t = useText();
  const { bottom } = useSafeAreaInsets();
  const active = useAppSelector((state) => state.customers.customers.length);
  const deleted = useAppSelector((state) => state.customers.delCustomers.length);
  const tab = (title: string, count: number | undefined, isShown: boolean, onPress: () => void) => (
    <Press
      accessibilityRole="tab"
      accessibilityLabel={title}
      aria-selected={isShown}
      onPress={onPress}
      style={[styles.tab, { paddingBottom: space.xs + bottom }, isShown && styles.shown]}
    >
      <AppText kind="note" tone={isShown ? 'white' : 'ink'} align="center" style={styles.bold}>
        {title.toUpperCase()}
        {count !== undefined && `\n(${count})`}
      </AppText>
    </Press>
  );
  return (
    <View role="tablist" style={styles.tabs}>
      {tab(t('btn.activeCustomers'), active, isActive, () => onChange(true))}
      {tab(t('btn.deletedCustomers'), isActive ? undefined : deleted, !isActive, () => onChange(false))}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row' },
  tab: {
    flex: 1,
    minHeight: size.header,
    paddingTop: space.xs,
    paddingHorizontal: space.xs,
    justifyContent: 'center',
    backgroundColor: color.quiet,
  },
  shown: { backgroundColor: color.brand },
  bold: { fontWeight: '700' },
});
