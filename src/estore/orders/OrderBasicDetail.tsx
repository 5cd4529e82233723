/*
 * Draws the head card of the details page: a disc with the status icon, the order number, and two
 * lines that pair a fact with a state. Everything is derived from the order on each render, so a
 * new order from the page is enough to update it.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout } from '../../components/CardLayout';
import { StatusDisc } from '../../components/StatusDisc';
import { textOf, useText } from '../../core/i18n';
import { color, space } from '../../core/theme';
import { orderStatusObj } from '../estoreStatus';
import type { WholeOrder } from './order';

/** The number of an order, its status, and whether it is paid. */
export function OrderBasicDetail({ order }: { order: WholeOrder }) {
  const t = useText();
  const { order_no, delivery_status, order_products, payment_mode, is_paid } = order;
  // An unknown status has no `color`, so the disc falls back to red below, which matches the red
  // that its text style already has.
  const { icon, color: tint, textStyle } = orderStatusObj({ deliveryStatus: delivery_status });
  // Both lines take the colour of the delivery status, also the one that says paid or unpaid. The
  // texts are nested so that they wrap as one sentence.
  const line = (text: string, status: string) => (
    <AppText>
      {text}
      <AppText tone="inkSoft">{'  •  '}</AppText>
      <AppText style={[styles.status, textStyle]}>{status}</AppText>
    </AppText>
  );
  return (
    <CardLayout cardStyle={styles.card} cardItemStyle={styles.content}>
      <StatusDisc solid family="MaterialCommunityIcons" name={icon} tint={tint ?? color.danger} />
      <View style={styles.texts}>
        <AppText kind="title">{`${t('estore.label.order')} #${order_no}`}</AppText>
        {line(`${order_products.length} ${t('estore.label.items')}`, textOf('estore.countCard', delivery_status))}
        {line(textOf('estore.paymentMode', payment_mode), t(is_paid ? 'payment.paid' : 'payment.unpaid'))}
      </View>
    </CardLayout>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 0, marginBottom: space.xs },
  content: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingVertical: space.s },
  texts: { flex: 1 },
  status: { fontWeight: '700' },
});
