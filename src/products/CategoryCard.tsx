/*
 * Draws one row of the category list: photo, position with name, and a menu icon. The whole card
 * is a single button that hands its own record to onSelect, so the icon needs no handler.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { Icon } from '../components/Icon';
import { Photo } from '../components/Picture';
import type { ProductCategoryRecord } from '../core/slices/productCategories';
import { color, space } from '../core/theme';

/**
 * The card is memoized and compares these props by identity. A changed category must therefore
 * arrive as a new object, or the row keeps its old look.
 */
type Props = { category: ProductCategoryRecord; onSelect: (category: ProductCategoryRecord) => void };

/** A category in the list. A red edge means that customers don't see it in their app. */
export const CategoryCard = memo(({ category, onSelect }: Props) => (
  <CardLayout
    edge={category.show_on_cust_app ? color.brand : color.danger}
    cardStyle={listCard}
    cardItemStyle={styles.card}
    label={category.name}
    onPress={() => onSelect(category)}
  >
    <Photo uri={category.category_image_url} icon={{ name: 'photo', color: color.inkNote }} />
    <AppText kind="strong" numberOfLines={1} style={styles.name}>
      #{category.position} {category.name}
    </AppText>
    <Icon name="more-vert" color={color.inkSoft} />
  </CardLayout>
));

/**
 * The name takes the width that is left, which pushes the icon to the far edge.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingVertical: space.s },
  name: { flex: 1 },
});
