import { FlatList, StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { alternateDays, everyTrdDays } from '../core/Lib/dates';
import { color, radius, space } from '../core/theme';
import type { RecurringType } from './schedule';

type Props = { recurringType: RecurringType; startDate: Date };

const ENDLESS = 365;

/** The coming days of delivery, where the repeat does not tell them by itself. */
export function DateRangeBadge({ recurringType, startDate }: Props) {
  if (recurringType !== 'alternate_days' && recurringType !== 'every_trd_day') return null;
  const days = (recurringType === 'alternate_days' ? alternateDays : everyTrdDays)(startDate, ENDLESS);
  return (
    <FlatList
      horizontal
      nestedScrollEnabled
      showsHorizontalScrollIndicator={false}
      data={days}
      // A year of such steps comes by the same day twice.
      keyExtractor={(day, index) => `${day} ${index}`}
      contentContainerStyle={styles.list}
      renderItem={({ item }) => (
        <View style={styles.badge}>
          <AppText kind="note" tone="white" style={styles.day}>
            {item}
          </AppText>
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  list: { gap: space.xs, paddingVertical: space.s },
  badge: { paddingVertical: 3, paddingHorizontal: space.s, borderRadius: radius.round, backgroundColor: color.brandDark },
  day: { fontWeight: '700' },
});
