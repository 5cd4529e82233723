/*
 * Draws one seller's purchases as a card: a header with the pay and menu buttons, a table with a
 * row for each product, then the past due, paid and total amounts. The amounts come ready from the
 * summary; nothing is added up here. Both buttons hand the whole summary to the parent, which
 * opens the windows.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout, listCard } from '../../components/CardLayout';
import { IconButton } from '../../components/IconButton';
import { Table, TableHead, TableRows } from '../../components/list/Table';
import { textOf, useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import type { SellerPurchaseSummary } from '../../core/slices/milkCollection/buyMilkReport';
import { color, space } from '../../core/theme';

type Props = {
  summary: SellerPurchaseSummary;
  /**
   * Counts from 0 and is shown from 1, so the first card reads '(1)'. As a prop, it also makes a
   * memoised card draw again when its position changes.
   */
  index: number;
  /**
   * Like `onMore`, it gets the summary as its argument, so the same function can serve all cards.
   */
  onPay: (summary: SellerPurchaseSummary) => void;
  onMore: (summary: SellerPurchaseSummary) => void;
};

/** The purchases from one seller, and the amount that is left to pay. */
export const SellerSummaryCard = memo(({ summary, index, onPay, onMore }: Props) => {
  const t = useText();
  const { name, products, past_due_amount, month_paid, grand_total_amount } = summary;
  // The head and the rows both use these columns, so the cells of a row must keep this order:
  // product, fat, SNF, quantity, total. The `flex` values are shares, not percentages: they add up
  // to 97, so the product gets 25/97, about 26% of the width.
  const columns = [
    { title: t('collection.table.product'), flex: 25 },
    { title: t('collection.table.fat'), flex: 16, isFigure: true },
    { title: t('collection.table.snf'), flex: 16, isFigure: true },
    { title: t('collection.table.qty'), flex: 20, isFigure: true },
    { title: t('collection.table.total'), flex: 20, isFigure: true, isBold: true },
  ];
  // A summary without products gives a table with only its head, since `products || []` turns null
  // into an empty list. The past due amount is made a number before it is rounded, so both 350 and
  // '350' become '350.00'.
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.head}>
        <AppText kind="strong" tone="milk" numberOfLines={1} style={styles.fill}>
          {`(${index + 1}) ${name}`}
        </AppText>
        <Button small look="outline" title={t('collection.btn.pay')} about={name} onPress={() => onPay(summary)} style={styles.pay} />
        <IconButton
          label={`${t('btn.more')}: ${name}`}
          name="more-vert"
          color={color.inkSoft}
          onPress={() => onMore(summary)}
          style={styles.more}
        />
      </View>
      <Table>
        <TableHead columns={columns} />
        <TableRows
          columns={columns}
          rows={(products || []).map(({ product_name, fat_avg, snf_avg, total_quantity, unit, total_amount }) => [
            product_name,
            fat_avg,
            snf_avg,
            `${total_quantity} ${textOf('sUnit', unit)}`,
            total_amount,
          ])}
        />
      </Table>
      <View style={styles.sums}>
        <Sum label={t('payment.pastDue')} amount={Number(past_due_amount).toFixed(2)} />
        <Sum label={t('payment.paid')} amount={month_paid} />
      </View>
      <View style={styles.total}>
        <AppText kind="strong" style={styles.fill}>
          {t('payment.total')}
        </AppText>
        <AppText kind="amount">{money(grand_total_amount)}</AppText>
      </View>
    </CardLayout>
  );
});

/**
 * One line of the sums above the total. The label takes the free width, which pushes the amount to
 * the right edge, and digits of equal width keep the amounts of the lines aligned.
 */
const Sum = ({ label, amount }: { label: string; amount: number | string }) => (
  <View style={styles.sum}>
    <AppText tone="inkSoft" style={styles.fill}>
      {label}
    </AppText>
    <AppText style={styles.figures}>{money(amount)}</AppText>
  </View>
);

/**
 * The card itself has no padding, so that the shaded band of the total runs from edge to edge. The
 * header and the lines of sums therefore bring their own space at the sides.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  figures: { fontVariant: ['tabular-nums'] },
  card: { paddingVertical: 0, paddingHorizontal: 0 },
  head: { minHeight: 56, paddingLeft: space.s, flexDirection: 'row', alignItems: 'center' },
  pay: { minWidth: 64 },
  more: { width: 44 },
  sums: { paddingVertical: space.xs },
  sum: { minHeight: 26, paddingHorizontal: space.s, flexDirection: 'row', alignItems: 'center', gap: space.s },
  total: {
    minHeight: 40,
    paddingHorizontal: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    borderTopWidth: 0.5,
    borderColor: '#c2c2c2',
    backgroundColor: '#e8e8e8',
  },
});
