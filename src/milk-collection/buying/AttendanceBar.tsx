import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Press } from '../../components/Press';
import { useText } from '../../core/i18n';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { size, space } from '../../core/theme';
import { SellerSearch } from './SellerSearch';

type Props = {
  /** The number of sellers who have come. Undefined until the attendance has loaded. */
  present?: number;
  absent: readonly Seller[];
  onSelect: (seller: Seller) => void;
};

/** The number of sellers who have come in this shift. A press on the absent ones opens their list, to select one. */
export function AttendanceBar({ present, absent, onSelect }: Props) {
  const t = useText();
  const [isListed, setListed] = useState(false);
  const missing = present === undefined ? '…' : absent.length;
  return (
    <View style={styles.bar}>
      <Count label={t('collection.label.present')} value={present ?? '…'} />
      <Press
        accessibilityLabel={`${t('collection.label.absent')}: ${missing}`}
        // An empty list would mean that everybody has come.
        disabled={present === undefined}
        onPress={() => setListed(true)}
        aria-expanded={isListed}
        style={styles.absent}
      >
        <Count label={t('collection.label.absent')} value={missing} isLink />
      </Press>
      <Count label={t('collection.label.total')} value={present === undefined ? '…' : present + absent.length} />
      <SellerSearch
        visible={isListed}
        onClose={() => setListed(false)}
        title={t('collection.label.absentSellers')}
        sellers={absent}
        onSelect={onSelect}
      />
    </View>
  );
}

const Count = ({ label, value, isLink = false }: { label: string; value: number | string; isLink?: boolean }) => (
  <AppText tone="white" align="center" style={[styles.count, isLink && styles.link]}>
    <AppText tone="white">{`${label}: `}</AppText>
    <AppText kind="title" tone="white">
      {value}
    </AppText>
  </AppText>
);

const styles = StyleSheet.create({
  bar: {
    minHeight: size.touch - space.s,
    paddingHorizontal: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.s,
  },
  count: { flexShrink: 1 },
  // Full height for presses, without making the bar higher.
  absent: { flexShrink: 1, minHeight: size.touch, marginVertical: -space.xs, justifyContent: 'center' },
  link: { textDecorationLine: 'underline' },
});
