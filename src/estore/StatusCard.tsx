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
  /** Describes the card for a screen reader. */
  label: string;
  onPress: () => void;
  children: ReactNode;
};

/** An order or subscription request in a list, with its status at the left. Pressing it shows the details. */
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

/** The edge colour of the store's cards. It is the same for every status. */
export const EDGE = '#F1B63E';

const styles = StyleSheet.create({
  card: { paddingTop: 8, paddingBottom: 0 },
  row: { flexDirection: 'row', gap: space.s },
  texts: { flex: 1 },
  tag: {
    alignSelf: 'center',
    marginTop: space.xs,
    paddingHorizontal: space.m,
    borderTopLeftRadius: radius.search,
    borderTopRightRadius: radius.search,
    backgroundColor: color.hair,
  },
});
