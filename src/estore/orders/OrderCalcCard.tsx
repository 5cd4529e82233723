/*
 * Lays out an order's amounts as a column of money lines, from the item total down to what is left
 * to pay. It does no arithmetic: the figures are read from the order as they stand, so the lines
 * add up only as far as the order's own fields do.
 */
import { StyleSheet, View } from 'react-native';
import { CardLayout, listCard } from '../../components/CardLayout';
import { MoneyLine } from '../../components/MoneyLine';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { color, space } from '../../core/theme';
import type { WholeOrder } from './order';

/** Shows how the amount that the buyer still has to pay is calculated. */
export function OrderCalcCard({ order }: { order: WholeOrder }) {
  const t = useText();
  // The discount and the delivery charge show only above 0, and the paid amount only if `is_paid`
  // holds. The `> 0` test also gives false instead of the number 0, which React would render as a
  // stray text.
  const { total_amount, promo_discount, delivery_charge, total_payable_amount, is_paid, paid_amount, final_amount_to_pay } = order;
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <MoneyLine label={t('estore.label.itemTotal')} value={money(total_amount)} />
      {promo_discount > 0 && <MoneyLine label={`${t('estore.label.discount')} (-)`} value={money(promo_discount)} />}
      {delivery_charge > 0 && <MoneyLine label={t('estore.label.shippingFee')} value={money(delivery_charge)} />}
      <View style={styles.rule} />
      <MoneyLine label={t('estore.label.total')} value={money(total_payable_amount)} />
      {is_paid && <MoneyLine label={`${t('payment.paid')} (-)`} value={money(paid_amount)} />}
      <MoneyLine isTotal label={t('message.totalPayable')} value={final_amount_to_pay} />
    </CardLayout>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: space.s },
  rule: { height: 1, marginVertical: space.xs, backgroundColor: color.hair },
});
