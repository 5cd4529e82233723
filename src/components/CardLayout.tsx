import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { color, radius, shadow, space } from '../core/theme';
import { Press } from './Press';

type Props = {
  children: ReactNode;
  /** Makes the whole card a button. */
  onPress?: () => void;
  /** The name for screen readers. By default, they read the texts inside. Needed if each card of a list has the same buttons. */
  label?: string;
  /** The colour of a narrow left edge that shows the record's status. */
  edge?: string;
  cardStyle?: StyleProp<ViewStyle>;
  cardItemStyle?: StyleProp<ViewStyle>;
};

/** The white card of list rows, form sections and summaries. */
export function CardLayout({ children, onPress, label, edge, cardStyle, cardItemStyle }: Props) {
  return (
    <View style={[styles.card, edge !== undefined && { borderLeftWidth: 2, borderLeftColor: edge }, cardStyle]}>
      {onPress ? (
        <Press accessibilityLabel={label} onPress={onPress} style={[styles.content, cardItemStyle]}>
          {children}
        </Press>
      ) : (
        <View {...(label && { role: 'group', 'aria-label': label })} style={[styles.content, cardItemStyle]}>
          {children}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { margin: space.s, borderRadius: radius.card, backgroundColor: color.white, overflow: 'hidden', ...shadow.card },
  content: { paddingVertical: space.m, paddingHorizontal: space.s },
});

/** The width of a text's line in one of two cards side by side, for `room`. */
export const useHalfCardRoom = () => (useWindowDimensions().width - 3 * space.s) / 2 - 2 * space.s;

/** For `cardStyle` in lists: makes the gaps between cards as wide as those beside them. */
export const listCard: ViewStyle = { marginVertical: space.xs };
