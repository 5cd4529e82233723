/*
 * Draws a card with the products of one order: a head with the item count and payment mode, then a
 * line per product with its photo, name, amount and quantity. It keeps no state and loads nothing,
 * so it shows just what the order passed in holds.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { Photo } from '../../components/Picture';
import { textOf, useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { color, space } from '../../core/theme';
import type { WholeOrder } from '../orders/order';

/** The products to hand over. */
export function OrderSummary({ order }: { order: WholeOrder }) {
  const t = useText();
  // The count is the number of product lines, not of units: two lines with quantities 3 and 1 give
  // 2, not 4. An empty list leaves the head with 0 and no lines below.
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.head}>
        <AppText kind="strong" style={styles.count}>{`${t('estore.label.totalItems')}: ${order.order_products.length}`}</AppText>
        <AppText tone="inkSoft" align="right" style={styles.shrink}>
          {textOf('estore.paymentMode', order.payment_mode)}
        </AppText>
      </View>
      {order.order_products.map(({ id, product_pic, product_name, quantity, unit, total_amount }) => (
        <View key={id} style={styles.line}>
          <Photo uri={product_pic} side={50} icon={{ name: 'photo', color: color.inkNote }} />
          <View style={styles.fill}>
            <AppText kind="strong">{product_name}</AppText>
            <AppText tone="inkSoft">{money(total_amount)}</AppText>
          </View>
          <View style={styles.quantity}>
            <AppText kind="note" tone="inkSoft">
              {t('label.qty')}
            </AppText>
            <AppText kind="amount">{`${quantity} ${textOf('sUnit', unit)}`}</AppText>
          </View>
        </View>
      ))}
    </CardLayout>
  );
}

/**
 * `count` and `shrink` may both give way, so long translations share the head's width, while
 * `fill` pushes the quantity to the right edge.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: space.s },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingBottom: space.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingVertical: 7, borderTopWidth: 1, borderColor: color.hair },
  fill: { flex: 1 },
  count: { flexGrow: 1, flexShrink: 1 },
  shrink: { flexShrink: 1 },
  quantity: { alignItems: 'flex-end' },
});
