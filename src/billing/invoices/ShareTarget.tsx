/*
 * Lays out bordered tiles, each with an icon above centred lines of text, in a row that wraps
 * after three. The row and the tile depend on each other: a tile brings its own third-width
 * column, and the row only removes the outer gap.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Icon, type IconProps } from '../../components/Icon';
import { Press } from '../../components/Press';
import { color, radius, space } from '../../core/theme';

/**
 * The lines double as React keys, so they must differ within a tile. The result of `onPress` is
 * dropped, so a callback that returns a promise has to deal with its own failures.
 */
type Props = { lines: string[]; icon: Omit<IconProps, 'size' | 'color'>; onPress: () => unknown };

/** Several `ShareTarget`s, in three columns that end where the fields above them do. */
export const ShareTargets = ({ children }: { children: ReactNode }) => <View style={styles.targets}>{children}</View>;

/** A button that shares, saves or prints an invoice in one way. */
export const ShareTarget = ({ lines, icon, onPress }: Props) => (
  <View style={styles.column}>
    <Press accessibilityLabel={lines.join(' ')} onPress={() => void onPress()} style={styles.target}>
      <Icon {...icon} size={28} color={color.brandDark} />
      {lines.map((line) => (
        <AppText key={line} kind="note" align="center" numberOfLines={1}>
          {line}
        </AppText>
      ))}
    </Press>
  </View>
);

/**
 * The row's negative margin cancels the padding of the outer columns.
 */
const styles = StyleSheet.create({
  targets: { flexDirection: 'row', flexWrap: 'wrap', margin: -space.xs },
  column: { width: '33.3%', padding: space.xs },
  target: {
    minHeight: 84,
    padding: space.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: color.line,
  },
});
