/*
 * Shows one customer's name, address and due as a card that hands its whole row back when pressed.
 * It is memoized, so it renders again only when the row or the handler is a different reference; a
 * handler created anew on each render of the parent would undo that.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { money } from '../../core/Lib/numbers';
import { space } from '../../core/theme';
import type { Due } from './dueActions';

/**
 * The parent shares one handler among its cards, which is why the card passes its row.
 */
type Props = { row: Due; onPress: (row: Due) => void };

export const DueCard = memo(({ row, onPress }: Props) => (
  <CardLayout cardStyle={listCard} onPress={() => onPress(row)}>
    <View style={styles.row}>
      <AppText kind="strong" numberOfLines={2} style={styles.name}>
        {row.name}
      </AppText>
      <AppText kind="amount" tone="danger" align="right">
        {money(row.due)}
      </AppText>
    </View>
    <AppText kind="note" tone="inkSoft" numberOfLines={2}>
      {row.address}
    </AppText>
  </CardLayout>
));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flex: 1 },
});
