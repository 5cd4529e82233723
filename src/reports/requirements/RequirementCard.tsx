/*
 * Draws one expandable card of the sales forecast. The card keeps no state: whether it is open
 * follows from the products and the failure flag that its parent passes in, and a press is only
 * reported to the parent. Below the head it shows a failure notice, a notice for an empty list, or
 * the product lines with a download button.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout, listCard } from '../../components/CardLayout';
import { Icon } from '../../components/Icon';
import { NoData } from '../../components/list/NoData';
import { NotLoaded } from '../../components/list/NotLoaded';
import { Press } from '../../components/Press';
import { textOf, useText } from '../../core/i18n';
import { color, radius, size, space } from '../../core/theme';
import type { NeededProduct } from './salesRequirementActions';

type Props = {
  title: string;
  /**
   * Adds the person icon and capitalizes the words of the title. The card for all persons together
   * goes without both.
   */
  isPerson: boolean;
  /** Undefined if the card is closed or the products have not loaded. */
  products?: NeededProduct[];
  /**
   * Keeps the card open without products, so that the failure notice has a place.
   */
  hasFailed: boolean;
  onRetry?: () => void;
  onPress: () => void;
  /**
   * Can only be called while there is at least one product, because the button is drawn below the
   * lines.
   */
  onDownload: () => void;
};

/** A card that expands to the products that one delivery person, or all of them together, need for a round. */
export function RequirementCard({ title, isPerson, products, hasFailed, onRetry, onPress, onDownload }: Props) {
  const t = useText();
  // An empty list counts as open too, since only undefined means closed. While products are still
  // loading, both conditions are false, so the arrow points down until they arrive or the load
  // fails.
  const isOpen = hasFailed || products !== undefined;
  return (
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <Press repeats accessibilityLabel={title} aria-expanded={isOpen} onPress={onPress} style={styles.head}>
        {isPerson && (
          <View style={styles.avatar}>
            <Icon name="person" color={color.brandDark} />
          </View>
        )}
        <AppText kind="strong" numberOfLines={2} style={[styles.fill, isPerson && styles.capital]}>
          {title}
        </AppText>
        <Icon name={isOpen ? 'expand-less' : 'expand-more'} color={color.inkSoft} />
      </Press>
      {hasFailed && <NotLoaded onRetry={onRetry} />}
      {products?.length === 0 && <NoData />}
      {products && products.length > 0 && (
        <View style={styles.products}>
          {products.map(({ product_name, quantity, unit }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two products may have one name
            <View key={index} style={[styles.line, index % 2 === 1 && styles.odd]}>
              <AppText style={styles.fill}>{product_name}</AppText>
              <AppText kind="strong" style={styles.figure}>{`${quantity} ${textOf('sUnit', unit)}`}</AppText>
            </View>
          ))}
          <Button
            look="outline"
            title={t('btn.download')}
            icon={{ family: 'FontAwesome', name: 'cloud-download' }}
            onPress={onDownload}
            style={styles.button}
          />
        </View>
      )}
    </CardLayout>
  );
}

/**
 * The card's own padding is zero so that the head fills its full width and can be pressed up to
 * the edge. The head and the product area bring their own padding instead. `odd` comes after
 * `line` in the style list and so overrides its background on every second line.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 0, paddingHorizontal: 0 },
  head: { minHeight: 60, paddingHorizontal: space.s, flexDirection: 'row', alignItems: 'center', gap: space.s },
  avatar: {
    width: 40,
    height: 40,
    borderRadius: radius.round,
    backgroundColor: color.brandMist,
    alignItems: 'center',
    justifyContent: 'center',
  },
  fill: { flex: 1 },
  capital: { textTransform: 'capitalize' },
  products: { paddingHorizontal: space.s, paddingBottom: space.s },
  line: {
    minHeight: size.touch,
    paddingHorizontal: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    backgroundColor: color.brandMist,
  },
  odd: { backgroundColor: color.white },
  figure: { fontVariant: ['tabular-nums'] },
  button: { marginTop: space.s },
});
