/*
 * Renders a card with one row per order line: the name above the quantity and unit price, and the
 * line's amount beside them.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { textOf, useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { color, space } from '../../core/theme';
import type { WholeOrder } from './order';

/** The ordered products, with their quantities and prices. */
export function OrderProducts({ order }: { order: WholeOrder }) {
  // The returned function isn't used here, since the unit gets its text through `textOf`. With
  // quantity 2 and price 40 a row reads 2, the unit, X and the formatted 40. The amount beside it
  // is the line's own `total_amount`, not a product worked out here.
  useText();
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      {order.order_products.map(({ id, product_name, quantity, unit, price, total_amount }, index) => (
        <View key={id} style={[styles.line, index > 0 && styles.ruled]}>
          <View style={styles.texts}>
            <AppText kind="strong">{product_name}</AppText>
            <AppText tone="inkSoft">{`${quantity} ${textOf('sUnit', unit)}   X   ${money(price)}`}</AppText>
          </View>
          <AppText kind="amount">{money(total_amount)}</AppText>
        </View>
      ))}
    </CardLayout>
  );
}

/**
 * `ruled` goes on the rows after the first, so three products get two dividing lines. `texts`
 * takes the free width, which keeps the amounts at the right edge.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: space.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingVertical: 8 },
  ruled: { borderTopWidth: 1, borderColor: color.hair },
  texts: { flex: 1 },
});
