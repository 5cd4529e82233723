import { useEffect, useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';

/**
 * From 0 (away) to 1 (shown); `mounted` stays true until the way out has ended. What is still `moving` takes no press: it
 * may have been meant for what stood there before.
 */
export function useAppear(visible: boolean, duration = 200) {
  const [progress] = useState(() => new Animated.Value(0));
  const [moving, setMoving] = useState(visible);
  const [wasVisible, setWasVisible] = useState(visible);
  if (wasVisible !== visible) {
    setWasVisible(visible);
    setMoving(true);
  }

  useEffect(() => {
    // A way that ends where it began would still end the next one: React keeps a change to the same value for later.
    if (!moving) return;
    const toValue = visible ? 1 : 0;
    const move = Animated.timing(progress, { toValue, duration, easing: Easing.out(Easing.cubic), useNativeDriver: Platform.OS !== 'web' });
    move.start(({ finished }) => finished && setMoving(false));
    return () => move.stop();
  }, [visible, moving, progress, duration]);

  return { progress, mounted: visible || moving, moving };
}
