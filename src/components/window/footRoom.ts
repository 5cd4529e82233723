import { type ComponentRef, createContext, use, useCallback, useEffect, useRef } from 'react';
import { Dimensions, Keyboard, type View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { floating } from '../../core/messages';
import { createSignal } from '../../core/signal';
import { useIsOnTop } from '../useIsOnTop';

/** From its lower to its upper edge, measured from the foot of the window. */
type Span = { from: number; to: number };

/** What no message may cover: an open window, the buttons at a screen's foot, "Try again". */
const kept = createSignal<ReadonlyMap<object, Span>>(new Map());

function keep(one: object, span?: Span) {
  const next = new Map(kept.get());
  if (span) next.set(one, span);
  else next.delete(one);
  kept.set(next);
}

/** Whether presses go here: false for the screens under an open window. */
export const TakesPresses = createContext(true);

/** The lowest place where something of this height covers none of these. */
export function lowestPlace(height: number, spans: Iterable<Span>) {
  let place = 0;
  for (const { from, to } of [...spans].sort((a, b) => a.from - b.from)) if (from < place + height && to > place) place = to;
  return place;
}

/**
 * How far up from the foot a message of this height stands, so that it covers nothing that is needed next. `touchedY` is where the user
 * has pressed last on this screen: he may try again there. If the message would cover that, it gets no place at the foot.
 */
export function useRoomUnderMessages(height: number, touchedY = 0) {
  const { top, bottom } = useSafeAreaInsets();
  const screen = Dimensions.get('window').height;
  const free = lowestPlace(height, [...kept.use().values(), { from: 0, to: bottom }]);
  // Where no place is free, it lies on a window's title.
  const place = Math.min(free, screen - top - height);
  const touched = screen - touchedY;
  return touchedY > 0 && touched > place && touched < place + height ? undefined : place;
}

// Under the phone's keyboard nobody would see a message.
Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
  keep(Keyboard, { from: 0, to: Dimensions.get('window').height - endCoordinates.screenY }),
);
Keyboard.addListener('keyboardDidHide', () => keep(Keyboard));

/**
 * For a view that no message may cover: `<View {...useFootRoom()}>`. It counts as long as it can be pressed. `moving`: it slides in, and
 * is measured once it stands.
 */
export function useFootRoom({ moving = false } = {}) {
  const ref = useRef<ComponentRef<typeof View>>(null);
  const counts = useIsOnTop() && use(TakesPresses);
  const { snackbar, toast } = floating.use();
  const isCounted = useRef(false);
  const measure = useCallback(() => {
    ref.current?.measureInWindow((_, y, __, height) => {
      const to = Dimensions.get('window').height - y;
      // The answer may come when a window is on its way out, and would then keep its room for good.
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: with each message, as it may have scrolled meanwhile
  useEffect(() => {
    if (counts && !moving) measure();
  }, [counts, moving, measure, snackbar, toast]);
  return { ref, onLayout: counts ? measure : undefined, collapsable: false };
}
