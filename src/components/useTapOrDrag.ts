import { type PointerEvent, useRef } from 'react';

/** A finger that moves less than this is tapping, since no tap is quite still. */
const STILL = 6;

/** For browsers: reports each tap on an element, and each move of a finger that drags over it. Ignores gestures with two fingers. */
export function useTapOrDrag(onPoint: (x: number, y: number, isTap: boolean) => void) {
  const down = useRef<{ x: number; y: number; moves: boolean }>(undefined);
  const pointOf = ({ currentTarget, clientX, clientY }: PointerEvent) => {
    const { left, top } = currentTarget.getBoundingClientRect();
    return { x: clientX - left, y: clientY - top };
  };
  return {
    onPointerDown(event: PointerEvent) {
      down.current = event.isPrimary && event.button === 0 ? { ...pointOf(event), moves: false } : undefined;
    },
    onPointerMove(event: PointerEvent) {
      const { current: from } = down;
      // The finger may have been lifted outside the element.
      if (!from || !event.buttons) return;
      const { x, y } = pointOf(event);
      from.moves ||= Math.hypot(x - from.x, y - from.y) > STILL;
      if (from.moves) onPoint(x, y, false);
    },
    onPointerUp() {
      const { current: from } = down;
      down.current = undefined;
      if (from && !from.moves) onPoint(from.x, from.y, true);
    },
  };
}
