/*
 * Draws a count and a bar from two numbers that the caller passes in, and holds no state of its
 * own. The share of the two numbers becomes the flex of the filled part, and the empty part gets
 * the rest. The count can be shown above the bar, below it, in both places or not at all.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppText } from '../components/AppText';
import { color, space } from '../core/theme';

type Props = {
  /**
   * The bar is filled by this number, so it shrinks as messages go out. It should lie between 0
   * and `totalMessages`, since the empty part gets 1 minus the share as its flex.
   */
  totalRemaining: number;
  totalMessages: number;
  title?: string;
  showRemainingCountOnTop?: boolean;
  showRemainingCountOnBottomCenter?: boolean;
  trackStyle?: StyleProp<ViewStyle>;
  thumbStyle?: StyleProp<ViewStyle>;
  /** The colour of the part that is not filled. */
  maxTrackColor?: string;
};

/** The progress of a task that is done one by one: a count, the total, and a bar between them. */
export function MessageProgress({
  totalRemaining,
  totalMessages,
  title = 'Remaining Messages',
  showRemainingCountOnTop = true,
  showRemainingCountOnBottomCenter = false,
  trackStyle,
  thumbStyle,
  maxTrackColor = color.hair,
}: Props) {
  // A total of 0 gives an empty bar instead of the NaN of 0 / 0. With 3 of 12 remaining the share
  // is 0.25, so the parts get flex 0.25 and 0.75. The thumb has a fixed width and is left out at
  // both ends, where there is no border to mark.
  const filled = totalMessages > 0 ? totalRemaining / totalMessages : 0;
  return (
    <View style={styles.box}>
      {showRemainingCountOnTop && (
        <View style={styles.line}>
          <AppText kind="note" style={styles.title}>
            {title}:
          </AppText>
          <AppText kind="note" style={styles.bold}>
            {totalRemaining} of {totalMessages}
          </AppText>
        </View>
      )}
      <View
        role="progressbar"
        aria-label={title}
        aria-valuemin={0}
        aria-valuemax={totalMessages}
        aria-valuenow={totalRemaining}
        style={[styles.track, { backgroundColor: maxTrackColor }, trackStyle]}
      >
        <View style={[styles.filled, { flex: filled }]} />
        {filled > 0 && filled < 1 && <View style={[styles.thumb, thumbStyle]} />}
        <View style={{ flex: 1 - filled }} />
      </View>
      {showRemainingCountOnBottomCenter && (
        <AppText kind="heading" align="center" style={styles.count}>
          {totalRemaining}/{totalMessages}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: space.xs },
  line: { flexDirection: 'row' },
  title: { flex: 1 },
  bold: { fontWeight: '700' },
  track: { height: 18, borderRadius: 5, flexDirection: 'row', alignItems: 'stretch', overflow: 'hidden' },
  filled: { backgroundColor: color.brand },
  thumb: { width: 18, backgroundColor: color.line },
  count: { fontSize: 20 },
});
