import { type ComponentRef, createContext, use, useCallback, useEffect, useRef } from 'react';
import { Dimensions, type View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { floating } from '../../core/messages';
import { createSignal } from '../../core/signal';
import { useIsOnTop } from '../useIsOnTop';

/** The lower and upper edge of a view, measured from the bottom of the window. */
type Span = { from: number; to: number };

/** The areas that no message may cover, such as an open dialog, the buttons in a footer, or "Try again". */
const kept = createSignal<ReadonlyMap<object, Span>>(new Map());

function keep(one: object, span?: Span) {
  const next = new Map(kept.get());
  if (span) next.set(one, span);
  else next.delete(one);
  kept.set(next);
}

/** Whether the user can press the content. False for the screens below an open window. */
export const TakesPresses = createContext(true);

/** The lowest position at which something of this height covers none of the areas. */
export function lowestPlace(height: number, spans: Iterable<Span>) {
  let place = 0;
  for (const { from, to } of [...spans].sort((a, b) => a.from - b.from)) if (from < place + height && to > place) place = to;
  return place;
}

/**
 * Returns the distance from the bottom at which a message of this height covers nothing that the user needs next. `touchedY` is where they
 * last pressed on this screen, since they may press there again. If the message would cover that, returns undefined: it has to go to the
 * top.
 */
export function useMessageBottom(height: number, touchedY = 0) {
  const { top, bottom } = useSafeAreaInsets();
  const screen = Dimensions.get('window').height;
  const free = lowestPlace(height, [...kept.use().values(), { from: 0, to: bottom }]);
  // If there is no free position, the message covers the title of a window.
  const place = Math.min(free, screen - top - height);
  const touched = screen - touchedY;
  return touchedY > 0 && touched > place && touched < place + height ? undefined : place;
}

/**
 * Keeps messages off a view while the user can press it: `<View {...useClearOfMessages()}>`. `moving`: the view is sliding in, and is
 * measured afterwards.
 */
export function useClearOfMessages({ moving = false } = {}) {
  const ref = useRef<ComponentRef<typeof View>>(null);
  const counts = useIsOnTop() && use(TakesPresses);
  const { snackbar, toast } = floating.use();
  const isCounted = useRef(false);
  const measure = useCallback(() => {
    ref.current?.measureInWindow((_, y, __, height) => {
      const to = Dimensions.get('window').height - y;
      // If the window has closed in the meantime, its area would stay reserved for good.
      if (isCounted.current) keep(ref, { from: to - height, to });
    });
  }, []);

  useEffect(() => {
    isCounted.current = counts;
    return () => {
      isCounted.current = false;
      keep(ref);
    };
  }, [counts]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: measures again for each message, since the view may have scrolled
  useEffect(() => {
    if (counts && !moving) measure();
  }, [counts, moving, measure, snackbar, toast]);
  return { ref, onLayout: counts ? measure : undefined, collapsable: false };
}
