import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardLayout } from '../../components/CardLayout';
import { Field, PickField } from '../../components/Field';
import { useText } from '../../core/i18n';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { color, size, space } from '../../core/theme';
import { SellerSearch } from './SellerSearch';
import type { useCursor } from './useCursor';

type Props = {
  code: string;
  onTypeCode: (code: string) => void;
  /** The code is whole: its field was left. */
  onLeaveCode: () => void;
  /** The keypad's own key. */
  onDone: () => void;
  onFocus: () => void;
  cursor: ReturnType<typeof useCursor>;
  seller?: Seller;
  error?: string;
  queue: readonly Seller[];
  /** Nobody sells to the dairy yet. */
  isFirst: boolean;
  onSelect: (seller: Seller) => void;
};

/** Whose milk it is: by the code that a regular knows, or by name. It stays in view while the milk is measured. */
export function SellerFields({ code, onTypeCode, onLeaveCode, onDone, onFocus, cursor, seller, error, queue, isFirst, onSelect }: Props) {
  const t = useText();
  const [isSearching, setSearching] = useState(false);
  const label = t('collection.label.selectSeller');
  return (
    <View style={styles.who}>
      <CardLayout cardStyle={styles.card} cardItemStyle={styles.row}>
        <Field
          ref={cursor.fieldRef('code')}
          label={t('collection.label.sellerCode')}
          placeholder={t('collection.label.sellerCode')}
          value={code}
          onChangeText={onTypeCode}
          onFocus={onFocus}
          onBlur={onLeaveCode}
          onSubmitEditing={onDone}
          inputMode="decimal"
          returnKeyType="next"
          submitBehavior="submit"
          maxLength={10}
          selectTextOnFocus={cursor.selects('code')}
          boxStyle={styles.code}
          style={code !== '' && styles.typed}
        />
        <PickField
          required
          label={label}
          placeholder={label}
          text={seller && `#${seller.code} ${seller.name}`}
          error={error}
          open={isSearching}
          onPress={() => setSearching(true)}
          boxStyle={styles.name}
        />
      </CardLayout>
      <SellerSearch visible={isSearching} onClose={() => setSearching(false)} sellers={queue} onSelect={onSelect} isFirst={isFirst} />
    </View>
  );
}

const styles = StyleSheet.create({
  // Its ground hides what moves under it.
  who: { paddingVertical: space.s, backgroundColor: color.page },
  card: { marginVertical: 0 },
  row: { paddingTop: 2, paddingBottom: space.s, flexDirection: 'row', gap: space.s },
  code: { width: 124, marginTop: space.m },
  name: { flex: 1, marginTop: space.m },
  typed: { fontSize: 22, minHeight: size.touch, color: color.ink, fontVariant: ['tabular-nums'] },
});
