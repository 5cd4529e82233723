/*
 * Draws five grey cards shaped like store orders: a round spot for the status and four bars for
 * the texts.
 */
import { StyleSheet, View } from 'react-native';
import { CardLayout, listCard } from '../components/CardLayout';
import { Bone, Skeleton } from '../components/list/Placeholders';
import { space } from '../core/theme';

/** The placeholder while orders load. */
export const OrderListContentLoader = () => (
  <Skeleton rows={5}>
    <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
      <Bone width={42} height={42} round />
      <View style={styles.texts}>
        <Bone width="55%" height={14} />
        <Bone width="40%" height={12} />
        <Bone width="90%" height={10} />
        <Bone width="30%" height={16} />
      </View>
    </CardLayout>
  </Skeleton>
);

/**
 * The bars are 14, 12, 10 and 16 high. With three gaps of 11 the column comes to 85, which sets
 * the height of a card's content.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: space.s, paddingVertical: space.s },
  texts: { flex: 1, gap: 11 },
});
