/*
 * Draws one card of the special price list: the product's name with buttons for editing and
 * deleting on top, and below it the usual price on the left and the customer's price on the right.
 * It keeps no state and calls no service; a tap only runs `onEdit` or `onDelete`, and the parent
 * decides what follows.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { IconButton } from '../../components/IconButton';
import { useText } from '../../core/i18n';
import { money } from '../../core/Lib/numbers';
import { color, space } from '../../core/theme';
import type { ProductRate } from './rate';

/**
 * The handlers are declared without arguments, so the parent must bind them to this row's rate.
 */
type Props = { rate: ProductRate; onEdit: () => void; onDelete: () => void };

/** One product's usual price beside the customer's own. */
export function CustomerProduct({ rate, onEdit, onDelete }: Props) {
  const t = useText();
  // `price` is what the customer finally pays, also for a `vr` rate: at a usual price of 40 and a
  // difference of -2 it is 38. The difference itself is not shown here.
  const { product_name, original_price, price, rate_type } = rate;
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={[styles.row, styles.head]}>
        <AppText kind="strong" numberOfLines={1} style={styles.fill}>
          {product_name}
        </AppText>
        <IconButton family="Feather" name="edit" label={`${product_name}: ${t('btn.edit')}`} color={color.brandDark} onPress={onEdit} />
        <IconButton name="cancel-presentation" label={`${product_name}: ${t('btn.delete')}`} color={color.danger} onPress={onDelete} />
      </View>
      <View style={styles.prices}>
        <View style={styles.fill}>
          <AppText>{t('label.originalRate')}</AppText>
          <AppText kind="note" tone="inkSoft">
            ({t('label.baseRate')})
          </AppText>
          <AppText>{money(original_price)}</AppText>
        </View>
        <View style={styles.fill}>
          <AppText align="right">{t('label.specialRate')}</AppText>
          <AppText kind="note" tone="inkSoft" align="right">
            ({t('label.newRate')}, {rate_type.toUpperCase()})
          </AppText>
          <AppText kind="amount" align="right">
            {money(price)}
          </AppText>
        </View>
      </View>
    </CardLayout>
  );
}

/**
 * `fill` gives the name the width that the icons leave, and splits the prices into two equal
 * columns.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: space.xs },
  row: { flexDirection: 'row', alignItems: 'center' },
  prices: { flexDirection: 'row' },
  head: { marginBottom: space.xs, borderBottomWidth: 1, borderColor: color.hair },
  fill: { flex: 1 },
});
