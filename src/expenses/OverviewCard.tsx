/*
 * Shows the sums of one period and lets the user step through earlier ones or switch between
 * weeks, months and years. One state object holds the type, its periods and the chosen index; the
 * period it points to goes to useOverview, which returns the sums and whether they are loading.
 * While they load, the type buttons and arrows are disabled, so the period can't change under a
 * running request. Figures and Figure then lay out the sums and cope with missing ones.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText, littleLarger } from '../components/AppText';
import { CardLayout } from '../components/CardLayout';
import { Icon } from '../components/Icon';
import { IconButton } from '../components/IconButton';
import { ActivityLoaderContent } from '../components/list/Placeholders';
import { Press } from '../components/Press';
import { Shelf } from '../components/Shelf';
import { textOf, useText } from '../core/i18n';
import { money } from '../core/Lib/numbers';
import { Permission } from '../core/Permission';
import { useBrandTone } from '../core/side';
import { color, radius, shadow, size, space, type Tone } from '../core/theme';
import { REPORT_TYPES, type ReportType } from './expense';
import { type Overview, useOverview } from './useOverview';

/**
 * Object.keys is typed as string[], hence the cast. The buttons follow the order of the keys in
 * REPORT_TYPES: weekly, monthly, yearly.
 */
const types = Object.keys(REPORT_TYPES) as ReportType[];
/**
 * Builds the periods anew from the present moment and starts at index 0, the current period.
 * Switching the type therefore always returns to the present.
 */
const newest = (type: ReportType) => ({ type, periods: REPORT_TYPES[type](), index: 0 });

/** The income and expenses of a week, a month or a year. */
export function OverviewCard() {
  const t = useText();
  const brandTone = useBrandTone();
  // Type, periods and index change together, so an index can't be applied to the periods of
  // another type. The initial function keeps the 20 weeks from being built again on each render.
  const [{ type, periods, index }, show] = useState(() => newest('weekly'));
  // The arrows only lead to periods that exist. The fallback gives the type checker a defined
  // value, as periodsBack promises at least one period.
  const period = periods[index] ?? periods[0];
  // The periods live in state, so this is the same object on each render until the user picks
  // another. Periods built during rendering would be new objects each time.
  const { isLoading, overview } = useOverview(period);

  // A higher index lies further in the past. At index 0 the newer step asks for periods[-1], and
  // at the last week, index 19, the older one asks for periods[20]; both are undefined, which
  // disables the button.
  const stepTo = (wanted: number, name: 'chevron-left' | 'chevron-right', label: string) => (
    <IconButton
      repeats
      disabled={isLoading || !periods[wanted]}
      name={name}
      size={30}
      label={label}
      onPress={() => show({ type, periods, index: wanted })}
    />
  );
  // Joined with minus signs below to explain the income: sale less purchase less expenses. This is
  // text only; the sums come from useOverview.
  const parts = [
    t('v2.expenseManager.label.totalSale'),
    t('v2.expenseManager.label.totalPurchase'),
    t('v2.expenseManager.label.totalExpenses'),
  ];

  return (
    <View>
      <Shelf behind={120} />
      <View role="radiogroup" style={styles.types}>
        {types.map((name) => (
          <Press
            key={name}
            repeats
            accessibilityRole="radio"
            aria-checked={name === type}
            disabled={isLoading}
            onPress={() => show(newest(name))}
            style={[styles.type, name === type && styles.chosen]}
          >
            <AppText tone={name === type ? brandTone : 'white'} align="center" maxFontSizeMultiplier={littleLarger} style={styles.bold}>
              {textOf('v2.expenseManager.btn.label', name).toUpperCase()}
            </AppText>
          </Press>
        ))}
      </View>
      <CardLayout cardStyle={styles.card} cardItemStyle={styles.content}>
        <View style={styles.period}>
          {stepTo(index - 1, 'chevron-left', 'Newer')}
          <AppText kind="strong" align="center" style={styles.fill}>
            {period.label}
          </AppText>
          {stepTo(index + 1, 'chevron-right', 'Older')}
        </View>
        <View style={styles.sums}>{isLoading ? <ActivityLoaderContent /> : <Figures {...overview} />}</View>
        <AppText kind="note" tone="inkSoft" align="center">
          {`${t('v2.expenseManager.label.income')} = ${parts.join(' - ')}`}
        </AppText>
      </CardLayout>
    </View>
  );
}

/**
 * Both sums may be missing, and a missing income also gets no arrow. The arrow points up only
 * above 0, so an income of exactly 0 points down. Without the income half, the expenses take the
 * whole width, since each half has flex 1.
 */
function Figures({ income, expenses }: Partial<Overview>) {
  const t = useText();
  const brandTone = useBrandTone();
  return (
    <View style={styles.figures}>
      {Permission.isMilkman() && (
        <View style={[styles.sum, styles.first]}>
          <AppText tone="inkSoft">{t('v2.expenseManager.label.income')}</AppText>
          <View style={styles.income}>
            <Figure amount={income} tone={brandTone} />
            {income !== undefined && (
              <Icon
                family="MaterialCommunityIcons"
                name={income > 0 ? 'arrow-up' : 'arrow-down'}
                size={ARROW}
                color={income > 0 ? color.brand : color.danger}
              />
            )}
          </View>
        </View>
      )}
      <View style={styles.sum}>
        <AppText tone="inkSoft">{t('v2.expenseManager.label.expense')}</AppText>
        <Figure amount={expenses} tone="danger" />
      </View>
    </View>
  );
}

/**
 * An undefined amount shows as an ellipsis, while 0 is a real amount and is formatted as money. In
 * a window 360 wide the room is 180 - 24 = 156, less twice space.l. It is worked out again when
 * the window changes size, for example on rotation.
 */
function Figure({ amount, tone }: { amount?: number; tone: Tone }) {
  // The width of half the card without the arrow. Amounts in crores need all of it.
  const room = useWindowDimensions().width / 2 - 2 * space.l - ARROW;
  return (
    <AppText kind="heading" tone={tone} numberOfLines={1} adjustsFontSizeToFit room={room} style={styles.figure}>
      {amount === undefined ? '…' : money(amount)}
    </AppText>
  );
}

/**
 * Both the size of the icon and the width that Figure keeps free for it, so the two can't drift
 * apart.
 */
const ARROW = 24;

/**
 * The dividing line belongs to the income half and disappears with it. Tabular digits are equally
 * wide, so amounts keep their alignment as the digits change.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  bold: { fontWeight: '700' },
  types: { flexDirection: 'row', marginHorizontal: space.s, borderRadius: radius.search, backgroundColor: 'rgba(0,0,0,0.15)' },
  type: { flex: 1, minHeight: size.touch, alignItems: 'center', justifyContent: 'center' },
  chosen: { borderRadius: radius.search, backgroundColor: color.white, ...shadow.card },
  card: { marginBottom: space.xs },
  content: { paddingTop: 0, paddingBottom: space.s },
  period: { flexDirection: 'row', alignItems: 'center', marginHorizontal: -space.s, borderBottomWidth: 1, borderColor: color.hair },
  // Keeps the height while a spinner replaces the figures.
  sums: { minHeight: 80, justifyContent: 'center' },
  figures: { flexDirection: 'row' },
  sum: { flex: 1, alignItems: 'center' },
  first: { borderRightWidth: 1, borderColor: color.hair },
  income: { flexDirection: 'row', alignItems: 'center' },
  figure: { fontVariant: ['tabular-nums'] },
});
