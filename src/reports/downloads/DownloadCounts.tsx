/*
 * Draws two counters side by side in a card, one for pending and one for completed files. The
 * numbers come from the caller as they are.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { Icon } from '../../components/Icon';
import { useText } from '../../core/i18n';
import { useBrand } from '../../core/side';
import { space } from '../../core/theme';

export type Counts = { pending: number; completed: number };

/** How many files are being prepared, and how many are ready. */
export function DownloadCounts({ pending, completed }: Counts) {
  const t = useText();
  const brand = useBrand();
  // Being `accessible`, the group is one element for a screen reader and is read by its label,
  // such as "Pending: 3", instead of number and name separately.
  const count = (icon: React.ReactNode, value: number, name: string) => (
    <View accessible aria-label={`${name}: ${value}`} style={styles.count}>
      {icon}
      <View>
        <AppText kind="strong">{value}</AppText>
        <AppText kind="note" tone="inkSoft">
          {name}
        </AppText>
      </View>
    </View>
  );
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.counts}>
      {count(<Icon family="MaterialCommunityIcons" name="progress-download" size={33} color={brand} />, pending, t('btn.pending'))}
      {count(<Icon name="cloud-done" size={33} color={brand} />, completed, t('btn.completed'))}
    </CardLayout>
  );
}

/**
 * Counters that don't fit side by side, as with large text, wrap onto a second line.
 */
const styles = StyleSheet.create({
  counts: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-evenly', gap: space.s },
  count: { flexDirection: 'row', alignItems: 'center', gap: space.s },
});
