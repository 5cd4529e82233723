/*
 * Shows one customer's month as a card: products, delivery charge, earlier balance and total, with
 * buttons for the invoice and a payment. Balances are signed, and a negative one means credit; the
 * card turns the sign into a label and prints the amount without it. It is memoized, so the filter
 * and the payment handler should keep their references between renders.
 */
import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout, listCard } from '../../components/CardLayout';
import { MenuAnchor } from '../../components/window/Menu';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import type { MonthlyOrderRow } from '../../core/slices/orderMonthlyHistory';
import { space, type Tone } from '../../core/theme';
import { reportStyles } from '../reportStyles';
import { SoldProducts } from '../SoldProducts';
import { type HistoryFilter, pastDue } from './history';
import { invoiceMenu } from './invoiceMenu';

type Props = {
  row: MonthlyOrderRow;
  filter: HistoryFilter;
  /**
   * Gets the whole row, so that the parent can share one handler among its cards.
   */
  onPay: (row: MonthlyOrderRow) => void;
};

/** The products that a customer got between the chosen dates, and how much they owe. */
export const MonthlyCard = memo(({ row, filter, onPay }: Props) => {
  const t = useText();
  const { name, products, delivery_charge, due } = row;
  // A past balance of -50 appears as an advance of 50.00, while 0 counts as past due and shows
  // 0.00. The total follows the same rule and also changes its tone: ink for an advance, danger
  // from 0 upwards. A delivery charge of 0 gets no line.
  const past = pastDue(row);
  // The name's minimum room grows with the user's text size: at a scale of 1.5, its basis is 180
  // instead of 120, so the buttons wrap earlier.
  const { fontScale } = useWindowDimensions();
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.head}>
        <AppText kind="strong" numberOfLines={2} style={[styles.name, { flexBasis: NAME_WIDTH * fontScale }]}>
          {name}
        </AppText>
        <View style={styles.buttons}>
          <MenuAnchor items={invoiceMenu(row, filter)}>
            {(menu) => <Button small look="plain" title={t('btn.invoice')} about={name} {...menu} />}
          </MenuAnchor>
          <Button small look="outline" title={t('btn.receiveCash')} about={name} onPress={() => onPay(row)} />
        </View>
      </View>
      <SoldProducts products={products} />
      {delivery_charge > 0 && <Line label={t('label.deliveryCharge')} amount={delivery_charge} />}
      <Line label={t(past < 0 ? 'payment.advance' : 'payment.pastDue')} amount={Math.abs(past).toFixed(2)} />
      <Line
        isTotal
        label={t(due < 0 ? 'payment.totalAdv' : 'payment.totalDue')}
        amount={Math.abs(due).toFixed(2)}
        tone={due < 0 ? 'ink' : 'danger'}
      />
    </CardLayout>
  );
});

/**
 * The amount may be a string, because the balances arrive already fixed to two decimals.
 */
type LineProps = { label: string; amount: number | string; isTotal?: boolean; tone?: Tone };

/**
 * A total differs only in its bold text and shaded background.
 */
const Line = ({ label, amount, isTotal = false, tone = 'ink' }: LineProps) => (
  <View style={[styles.line, isTotal && reportStyles.reportRowOdd]}>
    <AppText kind={isTotal ? 'strong' : 'body'} tone={tone} style={styles.label}>
      {label}
    </AppText>
    <AppText kind={isTotal ? 'strong' : 'body'} tone={tone} align="right" style={styles.figure}>
      {money(amount)}
    </AppText>
  </View>
);

/** The width of a name with three words on two lines. If there is less room, the buttons wrap below the name. */
const NAME_WIDTH = 120;

/**
 * The card has no padding of its own, so a shaded line reaches both edges; the head and the lines
 * bring theirs. Tabular figures give the digits equal widths, which keeps the amounts aligned.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 0, paddingHorizontal: 0 },
  head: { padding: space.s, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', gap: space.xs },
  name: { flexGrow: 1 },
  buttons: { flexDirection: 'row', gap: space.xs },
  line: { minHeight: 36, paddingHorizontal: space.xs, flexDirection: 'row', alignItems: 'center', gap: space.s },
  label: { flex: 1 },
  figure: { fontVariant: ['tabular-nums'] },
});
