/*
 * Offers two ways to the same seller: typing a code, or picking a name in a search window. Typed
 * text and Enter go through the handlers of `propsOf('code')`, and a picked name is sent as a
 * 'seller' event. Both end in `entry.seller`, which the name field then shows, so a user who typed
 * a code can check whom it belongs to.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardLayout } from '../../components/CardLayout';
import { Field, PickField } from '../../components/form/Field';
import { useText } from '../../core/i18n';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { color, size, space } from '../../core/theme';
import { SellerSearch } from './SellerSearch';
import type { Buying } from './useBuying';

type Props = {
  buying: Buying;
  /**
   * The search window lists these sellers. With the option for absent sellers, that is a part of
   * the dairy's sellers.
   */
  queue: readonly Seller[];
  /** The dairy has no sellers yet. */
  isFirst: boolean;
  /**
   * Called when the code field gets the focus, so that the page can react to it.
   */
  onFocus: () => void;
};

/** Selects the seller by code or by name. It stays at the top while the user scrolls to the figures. */
export function SellerFields({ buying, queue, isFirst, onFocus }: Props) {
  const { entry, errors, act } = buying;
  // Undefined until a code matches or a name is picked. The name field then gets no text and shows
  // its placeholder.
  const { seller } = entry;
  // The typed code is separate from the seller, since it may be incomplete or belong to nobody.
  // Leaving the field sends 'paused'. A code that finds nobody at that point is not lost: Enter
  // looks it up again, perhaps in a queue that has changed.
  const code = buying.propsOf('code');
  const t = useText();
  const [isSearching, setSearching] = useState(false);
  const label = t('collection.label.selectSeller');
  return (
    <View style={styles.who}>
      <CardLayout cardStyle={styles.card} cardItemStyle={styles.row}>
        <Field
          {...code}
          label={t('collection.label.sellerCode')}
          placeholder={t('collection.label.sellerCode')}
          onFocus={onFocus}
          onBlur={() => act({ type: 'paused' })}
          returnKeyType="next"
          maxLength={10}
          boxStyle={styles.code}
          style={code.value !== '' && styles.typed}
        />
        <PickField
          required
          label={label}
          placeholder={label}
          text={seller && `#${seller.code} ${seller.name}`}
          error={errors.seller}
          open={isSearching}
          onPress={() => setSearching(true)}
          boxStyle={styles.name}
        />
      </CardLayout>
      <SellerSearch
        visible={isSearching}
        onClose={() => setSearching(false)}
        sellers={queue}
        onSelect={(chosen) => act({ type: 'seller', seller: chosen })}
        isFirst={isFirst}
      />
    </View>
  );
}

/**
 * The code has a fixed width and the name takes the rest. In a row of 344 with a gap of 10, that
 * leaves 344 - 124 - 10 = 210 for the name.
 */
const styles = StyleSheet.create({
  // The background hides the form that scrolls below.
  who: { paddingVertical: space.s, backgroundColor: color.page },
  card: { marginVertical: 0 },
  row: { paddingTop: 2, paddingBottom: space.s, flexDirection: 'row', gap: space.s },
  code: { width: 124, marginTop: space.m },
  name: { flex: 1, marginTop: space.m },
  typed: { fontSize: 22, minHeight: size.touch, color: color.ink, fontVariant: ['tabular-nums'] },
});
