import { useEffect, useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';

/** From 0 (away) to 1 (shown); `mounted` stays true until the way out has ended. */
export function useAppear(visible: boolean, duration = 200) {
  const [progress] = useState(() => new Animated.Value(0));
  const [leaving, setLeaving] = useState(false);
  const [wasVisible, setWasVisible] = useState(visible);
  if (wasVisible !== visible) {
    setWasVisible(visible);
    setLeaving(!visible);
  }

  useEffect(() => {
    const toValue = visible ? 1 : 0;
    const move = Animated.timing(progress, { toValue, duration, easing: Easing.out(Easing.cubic), useNativeDriver: Platform.OS !== 'web' });
    move.start(({ finished }) => {
      if (finished && !visible) setLeaving(false);
    });
    return () => move.stop();
  }, [visible, progress, duration]);

  return { progress, mounted: visible || leaving };
}
