/*
 * Runs one endless animated value between 0 and 1 and maps it onto a single transform of the
 * wrapping view, so the children need no animation code of their own.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';

type Props = { children: ReactNode; duration: number } & (
  | { property: 'translateX'; between: [number, number] }
  | { property: 'rotate'; between: [string, string] }
);

/** Moves its content back and forth between two positions. Each way takes `duration` milliseconds. */
export function BackAndForth({ property, between, duration, children }: Props) {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const to = (toValue: number) =>
      Animated.timing(progress, { toValue, duration, easing: Easing.linear, useNativeDriver: Platform.OS !== 'web' });
    const motion = Animated.loop(Animated.sequence([to(1), to(0)]));
    motion.start();
    // Ends the endless loop on unmount, and before a new duration starts another loop on the same
    // value.
    return () => motion.stop();
  }, [progress, duration]);

  // Maps progress linearly: with `between` as [0, 15], a progress of 0.5 gives 7.5.
  const place = progress.interpolate<string | number>({ inputRange: [0, 1], outputRange: between });
  return <Animated.View style={{ transform: [{ [property]: place } as never] }}>{children}</Animated.View>;
}
