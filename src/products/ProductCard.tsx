/*
 * Draws one product with three separate press areas: the photo leads to the form, the texts and
 * the menu button to the options, and the switch changes the stock status. The card keeps no stock
 * state of its own: the edge color, the switch and the text below it all follow in_stock from the
 * product. The card is memoized, so it renders again when the product or the handler is a new
 * value, or when the language changes.
 */
import { memo, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText, littleLarger } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { Toggle } from '../components/form/Toggle';
import { IconButton } from '../components/IconButton';
import { Photo } from '../components/Picture';
import { describedBy, Press } from '../components/Press';
import { useText } from '../core/i18n';
import { navigate } from '../core/navigation';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { color, size, space } from '../core/theme';
import { rateText } from './product';
import { updateProductAvailableStatus } from './productActions';

/**
 * An update must put a new product object into the list. If the old one were changed in place,
 * memo would skip the render and the card would show the old status.
 */
type Props = { product: MilkmanProduct; onOptions: (product: MilkmanProduct) => void };

/** A product in the list. The photo opens its form, the rest of the card its options. */
export const ProductCard = memo(({ product, onOptions }: Props) => {
  useText(); // Renders again when the language changes, since the unit is translated.
  // Links the rate text to the press area that it describes. Each card needs its own id, since
  // many of them are on the screen at once.
  const rateId = useId();
  const { id, product_name, product_category_name, pic, position, in_stock } = product;
  // Used twice: as visible text, and in the label of the switch, so that a screen reader tells the
  // status along with the product's name.
  const stock = in_stock ? 'In Stock' : 'Out Of Stock';
  return (
    <CardLayout edge={in_stock ? color.brandDark : color.danger} cardStyle={listCard} cardItemStyle={styles.card}>
      <Press accessibilityLabel={`${product_name}: photo`} onPress={() => navigate('productForm', { product })}>
        <Photo uri={pic} side={60} icon={{ name: 'photo', color: color.inkNote }} />
      </Press>
      <Press
        accessibilityLabel={product_name}
        {...describedBy(rateId, rateText(product))}
        onPress={() => onOptions(product)}
        style={styles.texts}
      >
        <AppText kind="strong" numberOfLines={1} style={styles.capital}>
          #{position} {product_name}
        </AppText>
        {product_category_name && (
          <AppText kind="note" tone="inkSoft" numberOfLines={1}>
            {product_category_name}
          </AppText>
        )}
        <AppText id={rateId} kind="strong" tone="brandDark" numberOfLines={1} style={[styles.capital, styles.rate]}>
          {rateText(product)}
        </AppText>
      </Press>
      <View style={styles.end}>
        <IconButton name="more-vert" label={`${product_name}: options`} color={color.inkSoft} onPress={() => onOptions(product)} />
        <View style={styles.switch}>
          <Toggle
            label={`${product_name}: ${stock}`}
            value={in_stock}
            onChange={(inStock) => void updateProductAvailableStatus(id, inStock)}
          />
        </View>
        <AppText kind="note" tone={in_stock ? 'brandDark' : 'danger'} maxFontSizeMultiplier={littleLarger} style={styles.stock}>
          {stock}
        </AppText>
      </View>
    </CardLayout>
  );
});

/**
 * The texts stretch over the height of the card although the row centers its items, which gives
 * them a larger area to press. Capitalizing changes only how the name and the rate look; the
 * accessibility labels keep the name as it was entered.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingVertical: space.xs },
  texts: { flex: 1, alignSelf: 'stretch', justifyContent: 'center' },
  capital: { textTransform: 'capitalize' },
  rate: { fontVariant: ['tabular-nums'] },
  end: { minWidth: 90, alignItems: 'flex-end' },
  // The switch should be as easy to hit as the options button above it.
  switch: { minHeight: size.touch - 10, justifyContent: 'center' },
  stock: { fontWeight: '700' },
});
