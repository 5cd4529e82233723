/*
 * Shows four figures of the dashboard from the shared state: what is pending and what came in this
 * month, for orders and for subscription requests. It loads nothing itself and fills in once the
 * dashboard's action has stored its answer. Until then each card has an ellipsis in place of its
 * number.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { useHalfCardRoom } from '../../components/CardLayout';
import { Shelf } from '../../components/Shelf';
import { useText } from '../../core/i18n';
import { getCurrentMonth } from '../../core/Lib/dates';
import { useAppSelector } from '../../core/store';
import { color, radius, space } from '../../core/theme';

/** The numbers of orders and subscription requests: those that are pending, and those of this month. */
export function TopCards() {
  const t = useText();
  const { isLoaded, ...counts } = useAppSelector((state) => state.estore.estoreDashboard);
  // Before the first load the counts in the state are not yet real, so they are dropped here and
  // the cards show "…" instead. A real 0 still shows as 0, because `??` only replaces null and
  // undefined.
  const figures = isLoaded ? counts : undefined;
  // Passed as a function, so it runs once on mount. The name of the month then stays the same for
  // as long as the cards are mounted.
  const [currentMonthName] = useState(getCurrentMonth);
  return (
    <Shelf style={styles.cards}>
      <TopCard title={t('estore.label.pendingOrders')} subTitle={figures?.totalPendingOrders} waits />
      <TopCard title={t('estore.label.monthOrders', { currentMonthName })} subTitle={figures?.totalMonthOrders} />
      <TopCard title={t('estore.label.pendingSubscriptions')} subTitle={figures?.totalPendingSubscriptions} waits />
      <TopCard title={t('estore.label.monthSubscriptions', { currentMonthName })} subTitle={figures?.totalMonthSubscription} />
    </Shelf>
  );
}

/** A figure below its name. If customers are waiting for an answer, it has a dot. */
const TopCard = ({ title, subTitle, waits = false }: { title: string; subTitle?: number; waits?: boolean }) => (
  <View style={styles.card}>
    <AppText kind="note" tone="white" align="center" numberOfLines={2} room={useHalfCardRoom()}>
      {title}
    </AppText>
    <View style={styles.figure}>
      <AppText kind="heading" tone="white">
        {subTitle ?? '…'}
      </AppText>
      {waits && Boolean(subTitle) && <View style={styles.dot} />}
    </View>
  </View>
);

/**
 * The dot takes up no width: its 10 and the left margin of 3 are taken back by the right margin of
 * -13, so a figure stays centred with or without it. Change these three numbers together. The dot
 * is left out at 0, and `Boolean` keeps that 0 from being rendered as bare text, which React
 * Native does not allow outside a text element.
 */
const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, padding: space.s, paddingTop: space.xs },
  card: {
    flexGrow: 1,
    flexBasis: '40%',
    padding: space.xs,
    alignItems: 'center',
    // Keeps the figures in line if only one name takes two lines.
    justifyContent: 'flex-end',
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: 'rgba(255,255,255,0.35)',
  },
  figure: { flexDirection: 'row' },
  dot: { width: 10, height: 10, marginTop: 6, marginLeft: 3, marginRight: -13, borderRadius: radius.round, backgroundColor: color.amber },
});
