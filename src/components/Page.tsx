import { Children, type ReactNode } from 'react';
import { ScrollView, type ScrollViewProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color, shadow, space } from '../core/theme';
import { BottomInset } from './BottomInset';
import { useClearOfMessages } from './window/clearOfMessages';

type Props = {
  /** Stays visible below the content: a `Foot` with buttons, a `FootBar` or tabs. */
  foot?: ReactNode;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A screen with an optional footer. Only the lowest part leaves room for Android's navigation bar, which lies over the app. */
export function Page({ foot, style, children }: Props) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.fill, style]}>
      <BottomInset value={foot ? 0 : bottom}>
        <View style={styles.fill}>{children}</View>
      </BottomInset>
      {foot}
    </View>
  );
}

/** Scrolls the content of a screen. Its end can be scrolled above the navigation bar. */
export function PageScroller({ contentContainerStyle, ...rest }: ScrollViewProps) {
  const { bottom } = useSafeAreaInsets();
  return <ScrollView {...rest} contentContainerStyle={[contentContainerStyle, { paddingBottom: bottom + space.s }]} />;
}

/** A strip along the lower edge of a screen. Its background continues below the navigation bar. */
export function FootStrip({ style, children }: Omit<Props, 'foot'>) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View {...useClearOfMessages()} style={[{ paddingBottom: bottom }, style]}>
      {children}
    </View>
  );
}

/** A footer with the button that submits a form or leads on, or with several buttons side by side, which set their own width. */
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
