import { useState } from 'react';
import { Animated, PanResponder, Platform } from 'react-native';

const FAR_ENOUGH = 80;
const FAST = 0.8;

/** For the header of a sheet: it follows the finger down and springs back. A long or quick pull calls `onDown` or `onUp`. */
export function usePull({ onDown, onUp }: { onDown?: () => void; onUp: () => void }) {
  const [pulled] = useState(() => new Animated.Value(0));
  // It must not swing, since a phone ignores taps on the sheet until it is at rest.
  const springBack = () => Animated.spring(pulled, { toValue: 0, overshootClamping: true, useNativeDriver: Platform.OS !== 'web' }).start();
  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponder: (_, { dy }) => Math.abs(dy) > 5,
    onPanResponderMove: (_, { dy }) => pulled.setValue(Math.max(0, dy)),
    onPanResponderTerminate: springBack,
    onPanResponderRelease: (_, { dy, vy }) => {
      if (dy > FAR_ENOUGH || vy > FAST) onDown?.();
      if (dy < -FAR_ENOUGH || vy < -FAST) onUp();
      springBack();
    },
  });
  return { pulled, handlers: panHandlers };
}
