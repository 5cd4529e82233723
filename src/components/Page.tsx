import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { color, shadow, space } from '../core/theme';
import { useFootRoom } from './window/footRoom';

type Props = {
  /** What always stays in reach: a `Foot` with buttons, a `FootBar`, tabs. */
  foot?: ReactNode;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A screen with something at its foot. Android draws apps under its navigation bar: only what stands lowest minds it. */
export function Page({ foot, style, children }: Props) {
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.fill, style]}>
      <SafeAreaInsetsContext value={foot ? { ...insets, bottom: 0 } : insets}>
        <View style={styles.fill}>{children}</View>
      </SafeAreaInsetsContext>
      {foot}
    </View>
  );
}

/** The strip along the lower edge of a screen, in the colour that it is given down to the edge. */
export function FootStrip({ style, children }: Omit<Props, 'foot'>) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View {...useFootRoom()} style={[{ paddingBottom: bottom }, style]}>
      {children}
    </View>
  );
}

/** The button that sends a form or leads on, or several side by side, each with a width of its own. */
export const Foot = ({ children }: { children: ReactNode }) => (
  <FootStrip style={styles.foot}>
    <View style={[styles.buttons, Children.toArray(children).length > 1 && styles.row]}>{children}</View>
  </FootStrip>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  foot: { backgroundColor: color.white, ...shadow.float },
  buttons: { gap: space.s, padding: space.s },
  row: { flexDirection: 'row' },
});
