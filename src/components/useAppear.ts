import { useEffect, useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';

/**
 * Animates a component in and out. `progress` goes from 0 (hidden) to 1 (shown), and `mounted` stays true until the exit animation has
 * ended. Ignore presses while `moving`: they may have been meant for what was there before.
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
    // An animation that changes nothing would also call `setMoving(false)` at its end. React may apply that late and stop the next one.
    if (!moving) return;
    const toValue = visible ? 1 : 0;
    const move = Animated.timing(progress, { toValue, duration, easing: Easing.out(Easing.cubic), useNativeDriver: Platform.OS !== 'web' });
    move.start(({ finished }) => finished && setMoving(false));
    return () => move.stop();
  }, [visible, moving, progress, duration]);

  return { progress, mounted: visible || moving, moving };
}
