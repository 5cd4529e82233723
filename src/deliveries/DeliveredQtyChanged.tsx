/*
 * Lists the products whose delivered quantity differs from the planned one, each on a card with
 * both figures side by side. The two product lists come in as route parameters, changedProducts
 * compares them, and ProductRow draws one card for each entry it returns. Nothing is loaded or
 * stored here, so the content depends on what the opening screen passed.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { Icon } from '../components/Icon';
import { PageScroller } from '../components/Page';
import { useText } from '../core/i18n';
import type { ScreenProps } from '../core/routes';
import { color, radius, size, space } from '../core/theme';
import { type ChangedProduct, changedProducts } from './changedProducts';

/** The products for which a delivery differs from the plan. */
export default function DeliveredQtyChanged({ route }: ScreenProps<'deliveredQtyChanged'>) {
  // DeliveryCard opens this screen with a row's customer_products and ordered_products under these
  // names. If the comparison finds no difference, the page stays empty.
  const { customerProducts, orderedProducts } = route.params;
  return (
    <PageScroller>
      {changedProducts(customerProducts, orderedProducts).map((product) => (
        <ProductRow key={product.id} product={product} />
      ))}
    </PageScroller>
  );
}

/**
 * Either quantity can be missing and is then shown as a dash. The ?? operator keeps a real zero:
 * planned 2 and delivered 0 shows 2 and 0, while planned 2 without a delivered value shows 2 and a
 * dash.
 */
function ProductRow({ product: { name, planned, delivered } }: { product: ChangedProduct }) {
  const t = useText();
  return (
    <CardLayout edge={color.brand} cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.badge}>
        <Icon name="update" color={color.brandDark} />
      </View>
      <View style={styles.fill}>
        <AppText kind="strong" numberOfLines={1}>
          {name}
        </AppText>
        <View style={styles.line}>
          <AppText kind="note" tone="inkSoft" style={styles.fill}>
            {t('label.toBeDelivered')}
          </AppText>
          <AppText kind="note" tone="inkSoft">
            {t('label.qtyDelivered')}
          </AppText>
        </View>
        <View style={[styles.line, styles.quantities]}>
          <AppText kind="strong" style={styles.fill}>
            {planned ?? '-'}
          </AppText>
          <AppText kind="strong">{delivered ?? '-'}</AppText>
        </View>
      </View>
    </CardLayout>
  );
}

/**
 * The left cell of the label line and of the figure line both use fill, which pushes the right
 * cells to the same edge, so each line needs it.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: space.s },
  badge: {
    width: size.picture,
    height: size.picture,
    borderRadius: radius.round,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.brandMist,
  },
  fill: { flex: 1 },
  line: { flexDirection: 'row', gap: space.s },
  quantities: { marginTop: space.xs, paddingTop: space.xs, borderTopWidth: 1, borderColor: color.hair },
});
