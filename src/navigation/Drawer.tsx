import { type ComponentType, type ReactNode, useEffect } from 'react';
import { Animated, PanResponder, type PanResponderCallbacks, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../components/Press';
import { useAppear } from '../components/useAppear';
import { Overlay } from '../components/window/Overlay';
import { closeDrawer, drawer, openDrawer } from '../core/drawer';
import { useText } from '../core/i18n';
import { color, shadow } from '../core/theme';

const EDGE = 30;
const FAR_ENOUGH = 15;

/** Handles horizontal swipes, and leaves taps and vertical scrolling to the content below. */
const onSwipe = (isSwipe: (dx: number, startX: number) => boolean, handlers: PanResponderCallbacks) =>
  PanResponder.create({
    onMoveShouldSetPanResponderCapture: (_, { dx, dy, moveX }) => Math.abs(dx) > 2 * Math.abs(dy) && isSwipe(dx, moveX - dx),
    ...handlers,
  }).panHandlers;

const opening = onSwipe((dx, startX) => dx > FAR_ENOUGH && startX < EDGE, { onPanResponderGrant: openDrawer });
// Close only when the finger lifts. If the touched view disappears before, React Native on Android ignores the next tap. A browser takes the
// end of a drag with the mouse for a click, which would open the entry below, so there the menu closes at once.
const closing = onSwipe(
  (dx) => dx < -FAR_ENOUGH,
  Platform.OS === 'web' ? { onPanResponderGrant: closeDrawer } : { onPanResponderRelease: closeDrawer },
);

/** The screens of one side, and its menu, which slides in over them from the left. */
export function Drawer({ menu: Menu, children }: { menu: ComponentType; children: ReactNode }) {
  const t = useText();
  const open = drawer.use();
  const { progress, mounted } = useAppear(open, 220);
  const insets = useSafeAreaInsets();
  const width = Math.min(useWindowDimensions().width * 0.75, 320);
  // The menu must not be open after a sign-out or a switch to the other side.
  useEffect(() => closeDrawer, []);

  const slide = { transform: [{ translateX: progress.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] }) }] };
  return (
    <View style={styles.screens} {...opening}>
      {children}
      {mounted && (
        <Overlay layer="window" onBack={open ? closeDrawer : undefined}>
          {/* The screen can already be used while the menu closes. */}
          <View style={[StyleSheet.absoluteFill, { pointerEvents: open ? 'auto' : 'none' }]} {...closing}>
            <Animated.View style={[StyleSheet.absoluteFill, styles.scrim, { opacity: progress }]}>
              <Backdrop onPress={closeDrawer} />
            </Animated.View>
            <Animated.View
              role="navigation"
              aria-label={t('customiseDashboard.menu')}
              style={[styles.panel, { width, paddingTop: insets.top, paddingBottom: insets.bottom }, slide]}
            >
              <Menu />
            </Animated.View>
          </View>
        </Overlay>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screens: { flex: 1 },
  scrim: { backgroundColor: color.scrim },
  panel: { position: 'absolute', top: 0, bottom: 0, left: 0, backgroundColor: color.white, ...shadow.float },
});
