import { StyleSheet, View } from 'react-native';
import { Bone, Skeleton } from '../components/list/Placeholders';
import { space } from '../core/theme';

type Props = { width: number; height: number };

/** A placeholder for the sums of products: three lines and a total. */
export const SumSoldProductLoader = ({ width, height }: Props) => (
  <Skeleton rows={1}>
    <View style={[styles.box, { width, height }]}>
      <Bone width="100%" height={14} />
      <Bone width="100%" height={14} />
      <Bone width="100%" height={14} />
      <View style={styles.total}>
        <Bone width={100} height={24} />
      </View>
    </View>
  </Skeleton>
);

/**
 * maxWidth keeps the box inside its parent when the given width is larger.
 */
const styles = StyleSheet.create({
  box: { maxWidth: '100%', justifyContent: 'space-around', gap: space.s },
  total: { alignItems: 'flex-end' },
});
