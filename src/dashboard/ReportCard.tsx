/*
 * Shows one report as two labelled rows, in one of three states. With data, the rows hold amounts;
 * without data, they invite the user to refresh; after a failure, only the heading remains. The
 * card loads nothing itself but passes the press to its owner. The keys from rowsOf must match
 * those in the figures.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout } from '../components/CardLayout';
import { Icon } from '../components/Icon';
import { t, useText } from '../core/i18n';
import { dateMYFormat, firstAndLastDateOfMonth, getFutureDateFromDate } from '../core/Lib/dates';
import { money } from '../core/Lib/numbers';
import { color, space } from '../core/theme';
import type { Figures } from './dashboardActions';

/**
 * `name` is both the key into the figures and the end of a translation key, so a further report
 * needs a text as well.
 */
type Props = { name: keyof Figures; figures: Figures; failed: boolean; onPress: () => void };

/** Two figures of the dairy's sales, purchases or earnings. Until they have loaded, the card offers to load them. */
export function ReportCard({ name, figures, failed, onPress }: Props) {
  const t = useText();
  // Widened to a plain record, since shifts and months are both looked up by a string. If the
  // report itself is there but lacks one of the keys, that row shows the amount for 0 and no
  // invitation.
  const data: Record<string, number> | undefined = figures[name];
  return (
    <CardLayout onPress={onPress} cardStyle={styles.card}>
      <View style={styles.head}>
        <AppText kind="strong" numberOfLines={1} style={styles.title}>
          {t(`v2.dashboard.scrollerCards.${name}`)}
        </AppText>
        <Icon name="refresh" size={20} color={color.brandDark} />
      </View>
      {!failed &&
        rowsOf(name).map(([key, label]) => (
          <View key={key} style={styles.row}>
            <AppText tone="inkSoft" numberOfLines={1} style={{ flexShrink: data ? 1 : 0 }}>
              {label}
            </AppText>
            {data ? (
              <AppText kind="amount">{money(data[key] ?? 0)}</AppText>
            ) : (
              <View style={styles.invitation}>
                <Icon name="refresh" size={16} color={color.brandDark} />
                <AppText tone="brandDark" numberOfLines={1} style={styles.shrink}>
                  {t('label.refresh')}
                </AppText>
              </View>
            )}
          </View>
        ))}
    </CardLayout>
  );
}

/** Returns the key and label of each figure: one for each shift, or for earnings this month and the last one. */
function rowsOf(report: keyof Figures): [key: string, label: string][] {
  if (report !== 'earnings') {
    return [
      ['morning', t('v2.dashboard.scrollerCards.morning')],
      ['evening', t('v2.dashboard.scrollerCards.evening')],
    ];
  }
  // One step back from the first of the month ends in the previous month, whatever day it is
  // today.
  const lastMonth = getFutureDateFromDate(firstAndLastDateOfMonth(new Date()).firstDay, -1);
  // The formatted month serves as key and label, so its format must equal that of the keys in
  // `earnings`. In January 2027, the rows are "Jan 2027" and "Dec 2026".
  return [dateMYFormat(), dateMYFormat(lastMonth)].map((month) => [month, month]);
}

const styles = StyleSheet.create({
  card: { flex: 1, marginTop: space.xs, marginRight: 0 },
  head: { flexDirection: 'row', alignItems: 'center', marginBottom: space.xs },
  title: { flex: 1 },
  row: { minHeight: 38, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.xs },
  shrink: { flexShrink: 1 },
  invitation: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: space.xs },
});
