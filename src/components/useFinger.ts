import { type PointerEvent, useRef } from 'react';

/** So far a finger moves before it draws: a tap is never quite still. */
const STILL = 6;

/** In a browser: tells of each tap on an element, and of every step of a finger that moves over it. Two fingers do something else. */
export function useFinger(onPoint: (x: number, y: number, isTap: boolean) => void) {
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
      // It may have been lifted outside.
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
