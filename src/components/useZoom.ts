/*
 * Turns the touches on a picture into an animated offset and scale. Each move passes through
 * `follow`, which reckons from where the current set of fingers began and keeps the result in
 * `held` for the next set.
 */
import { useState } from 'react';
import { Animated, type NativeTouchEvent, PanResponder, useWindowDimensions } from 'react-native';

const SMALLEST = 0.5;
const LARGEST = 8;

const middleOf = (touches: readonly NativeTouchEvent[]) => ({
  x: touches.reduce((sum, touch) => sum + touch.pageX, 0) / touches.length,
  y: touches.reduce((sum, touch) => sum + touch.pageY, 0) / touches.length,
});
/**
 * One finger gives 1 at the start and later, so the scale stays.
 */
const spreadOf = ([a, b]: readonly NativeTouchEvent[]) => (a && b ? Math.hypot(a.pageX - b.pageX, a.pageY - b.pageY) : 1);

/** Lets the user zoom a full-screen picture with two fingers, and move it with one. */
export function useZoom() {
  const { width, height } = useWindowDimensions();
  const [values] = useState(() => ({ x: new Animated.Value(0), y: new Animated.Value(0), scale: new Animated.Value(1) }));
  const [held] = useState(() => ({ x: 0, y: 0, scale: 1, fingers: 0, from: { x: 0, y: 0, scale: 1, middle: { x: 0, y: 0 }, spread: 1 } }));

  function follow(touches: readonly NativeTouchEvent[]) {
    const middle = middleOf(touches);
    const spread = spreadOf(touches);
    // A finger more or less shifts the middle at once; without a new start the picture would jump.
    if (touches.length !== held.fingers) {
      held.fingers = touches.length;
      held.from = { x: held.x, y: held.y, scale: held.scale, middle, spread };
    }
    const { from } = held;
    held.scale = Math.min(LARGEST, Math.max(SMALLEST, (from.scale * spread) / from.spread));
    // Taken after the limits, so the offset stops growing with the scale.
    const growth = held.scale / from.scale;
    // Keeps the same point under the fingers: width 400, middle 300, scale 1 to 2 gives 100 - 100
    // * 2 = -100.
    held.x = middle.x - width / 2 - (from.middle.x - width / 2 - from.x) * growth;
    held.y = middle.y - height / 2 - (from.middle.y - height / 2 - from.y) * growth;
    values.x.setValue(held.x);
    values.y.setValue(held.y);
    values.scale.setValue(held.scale);
  }

  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponder: () => true,
    onPanResponderGrant: () => {
      // Makes the next move set a new start, even with as many fingers as before.
      held.fingers = 0;
    },
    onPanResponderMove: ({ nativeEvent }) => follow(nativeEvent.touches),
  });
  return { handlers: panHandlers, style: { transform: [{ translateX: values.x }, { translateY: values.y }, { scale: values.scale }] } };
}
