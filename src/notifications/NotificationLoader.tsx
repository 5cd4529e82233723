/*
 * Draws a row in the shape of a notification, a round picture beside three lines of text, and
 * hands it to `Skeleton` with the wanted number of rows.
 */
import { StyleSheet, View } from 'react-native';
import { Bone, Skeleton } from '../components/list/Placeholders';
import { space } from '../core/theme';

/** A placeholder for notifications that are loading. */
export const NotificationLoader = ({ iRow = 1 }: { iRow?: number }) => (
  <Skeleton rows={iRow}>
    <View style={styles.row}>
      <Bone width={48} height={48} round />
      <View style={styles.lines}>
        <Bone width="88%" height={6} />
        <Bone width="80%" height={6} />
        <Bone width="38%" height={6} />
      </View>
    </View>
  </Skeleton>
);

/**
 * `flex: 1` gives the lines the width that the round bone leaves, and the percentages refer to
 * that.
 */
const styles = StyleSheet.create({
  row: { height: 80, paddingHorizontal: space.m, flexDirection: 'row', alignItems: 'center', gap: space.s },
  lines: { flex: 1, gap: space.s },
});
