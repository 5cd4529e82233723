/*
 * Draws one customer's bill as a card: the products with their totals, a delivery charge if there
 * is one, the balance from before, and the total. The amounts come from the account, apart from
 * the earlier balance, which pastDue works out. A negative balance is an advance, so the label
 * tells the direction and the figure is shown without a sign. The buttons hand the account back to
 * the parent.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { CardLayout, listCard } from '../components/CardLayout';
import { TableHead, TableRow } from '../components/Table';
import { useText } from '../core/i18n';
import { money } from '../core/Lib/numbers';
import type { MonthlyOrderRow } from '../core/slices/orderMonthlyHistory';
import { color, space, type Tone } from '../core/theme';
import { pastDue } from './history';

type Props = {
  account: MonthlyOrderRow;
  /**
   * Both callbacks receive the account, so a parent can pass the same function to all cards. That
   * lets the memo skip cards whose account hasn't changed.
   */
  onInvoice: (account: MonthlyOrderRow) => void;
  onPay: (account: MonthlyOrderRow) => void;
};

/** What one customer got in the chosen days, and how the account stands since. */
export const MonthlyCard = memo(({ account, onInvoice, onPay }: Props) => {
  const t = useText();
  const { name, products, delivery_charge, due } = account;
  // With -120.5 the line is labelled as an advance and the amount becomes "120.50"; zero counts as
  // past due.
  const past = pastDue(account);
  // The order must match the cells below: product, price, quantity, total. The flex values add up
  // to 100.
  const columns = [
    { title: t('label.product'), flex: 30 },
    { title: t('label.price'), flex: 20, isFigure: true },
    { title: t('label.qty'), flex: 20, isFigure: true },
    { title: t('payment.total'), flex: 30, isFigure: true, isBold: true },
  ];
  // The row key joins name and price, so one product sold at 50 and at 55 gets two distinct keys.
  // Comparing the charge with zero gives false for no charge, which renders nothing, whereas a
  // bare 0 would be rendered as a child. A total of zero is labelled as due and keeps the danger
  // tone.
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.head}>
        <AppText kind="strong" numberOfLines={2} style={styles.name}>
          {name}
        </AppText>
        <Button small look="plain" title={t('btn.invoice')} onPress={() => onInvoice(account)} />
        <Button small look="outline" title={t('btn.receiveCash')} onPress={() => onPay(account)} />
      </View>
      <TableHead columns={columns} />
      {products.map(({ product_name, price, total_quantity, total_product_price }, index) => (
        <TableRow
          key={`${product_name} ${price}`}
          index={index}
          columns={columns}
          cells={[product_name, price, total_quantity, total_product_price]}
        />
      ))}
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

type LineProps = { label: string; amount: number | string; isTotal?: boolean; tone?: Tone };

/**
 * Takes a plain number, such as the delivery charge, or a string already fixed to two decimals,
 * and leaves the final format to money.
 */
const Line = ({ label, amount, isTotal = false, tone = 'ink' }: LineProps) => (
  <View style={[styles.line, isTotal && styles.total]}>
    <AppText kind={isTotal ? 'strong' : 'body'} tone={tone} style={styles.label}>
      {label}
    </AppText>
    <AppText kind={isTotal ? 'strong' : 'body'} tone={tone} align="right" style={styles.figure}>
      {money(amount)}
    </AppText>
  </View>
);

/**
 * The card has no padding of its own; the head and the lines bring theirs. Tabular digits have
 * equal widths, so the right-aligned figures line up from one line to the next.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 0, paddingHorizontal: 0 },
  head: { padding: space.s, flexDirection: 'row', alignItems: 'center', gap: space.xs },
  name: { flex: 1 },
  line: { minHeight: 36, paddingHorizontal: space.xs, flexDirection: 'row', alignItems: 'center', gap: space.s },
  total: { backgroundColor: '#e8e8e8', borderTopWidth: 0.5, borderBottomWidth: 0.5, borderColor: color.line },
  label: { flex: 7 },
  figure: { flex: 3, fontVariant: ['tabular-nums'] },
});
