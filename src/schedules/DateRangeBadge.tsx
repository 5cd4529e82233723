import { FlatList, StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { color, radius, space } from '../core/theme';
import { comingDays, type RecurringType } from './schedule';

type Props = { recurringType: RecurringType; startDate: Date; endDate?: Date };

/** Shows the next delivery dates if deliveries are every second or third day. */
export const DateRangeBadge = ({ recurringType, startDate, endDate }: Props) => (
  <DayBadges days={comingDays(recurringType, startDate, endDate)} />
);

/** A row of dates that scrolls sideways. */
export const DayBadges = ({ days }: { days: string[] }) =>
  days.length > 0 && (
    <FlatList
      horizontal
      nestedScrollEnabled
      showsHorizontalScrollIndicator={false}
      data={days}
      // The dates span more than a year, so the same one can appear twice.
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

const styles = StyleSheet.create({
  list: { gap: space.xs, paddingVertical: space.s },
  badge: { paddingVertical: 3, paddingHorizontal: space.s, borderRadius: radius.round, backgroundColor: color.brandDark },
  day: { fontWeight: '700' },
});
