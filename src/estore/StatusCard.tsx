import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { StatusDisc } from '../components/StatusDisc';
import { useText } from '../core/i18n';
import { color, radius, space } from '../core/theme';
import type { orderStatusObj } from './estoreStatus';

type Props = {
  look: ReturnType<typeof orderStatusObj>;
  /** For a screen reader: whose it is, what, and how it stands. */
  label: string;
  onPress: () => void;
  children: ReactNode;
};

/** What came in by the store: how it stands at the left, what it is beside it, and that it opens. */
export function StatusCard({ look, label, onPress, children }: Props) {
  const t = useText();
  return (
    <CardLayout edge={EDGE} label={label} onPress={onPress} cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.row}>
        <StatusDisc family="MaterialCommunityIcons" name={look.icon} tint={look.color ?? color.ink} ring={look.borderColor} />
        <View style={styles.texts}>{children}</View>
      </View>
      <View style={styles.tag}>
        <AppText kind="note" tone="inkSoft">
          {t('estore.label.details')}
        </AppText>
      </View>
    </CardLayout>
  );
}

/** The edge of the store's cards is the same for every status. */
export const EDGE = '#F1B63E';

const styles = StyleSheet.create({
  card: { paddingTop: 8, paddingBottom: 0 },
  row: { flexDirection: 'row', gap: space.s },
  texts: { flex: 1 },
  tag: {
    alignSelf: 'center',
    marginTop: 2,
    paddingHorizontal: space.m,
    borderTopLeftRadius: radius.search,
    borderTopRightRadius: radius.search,
    backgroundColor: color.hair,
  },
});
