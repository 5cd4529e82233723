import { type ReactNode, use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { InStore } from '../core/side';
import { createSignal } from '../core/signal';
import { backButton } from '../platform/backButton';
import { ErrorBoundary } from './ErrorBoundary';
import { IsOnTop, useIsOnTop } from './useIsOnTop';

/** What floats above the screens, from the lowest to the highest. Of two windows the one opened later lies on top. */
const layers = ['window', 'wait', 'message', 'menu'] as const;
type Layer = (typeof layers)[number];

const shown = createSignal<{ id: number; layer: Layer; content: ReactNode; isAway?: boolean }[]>([]);
let lastId = 0;

type Props = {
  layer: Layer;
  /** What the phone's back button does; without it, as on the way out, the button goes on to what lies below. */
  onBack?: () => void;
  children: ReactNode;
};

/**
 * Draws its children in the host at the root, over every screen. They keep the props and state that the screen gives
 * them, but stand outside the screen: they open others by `navigate`, not by `useNavigation`.
 */
export function Overlay({ layer, onBack, children }: Props) {
  const [id] = useState(() => ++lastId);
  const back = useRef(onBack);
  const isOnTop = useIsOnTop();
  // What leads to another screen, such as a form to the SMS packs, waits there for the way back; what is closing goes on with it.
  const isAway = !isOnTop && onBack !== undefined;
  const takesBack = isOnTop && onBack !== undefined;
  const isStore = use(InStore);

  useLayoutEffect(() => {
    back.current = onBack;
    const others = shown.get();
    const content = (
      <IsOnTop value={isOnTop}>
        <InStore value={isStore}>{children}</InStore>
      </IsOnTop>
    );
    const mine = { id, layer, isAway, content };
    shown.set(others.some((one) => one.id === id) ? others.map((one) => (one.id === id ? mine : one)) : [...others, mine]);
  });
  useLayoutEffect(() => () => shown.set(shown.get().filter((one) => one.id !== id)), [id]);
  useEffect(() => {
    if (!takesBack) return;
    return backButton.listen(() => {
      back.current?.();
      return true;
    });
  }, [takesBack]);

  return null;
}

/** The same from outside of any component, for the rest of the run: what is drawn decides itself when it shows. */
export const addOverlay = (layer: Layer, content: ReactNode) => shown.set([...shown.get(), { id: ++lastId, layer, content }]);

const HOST = 'overlays';
/** Tells a browser whether the list or calendar of a field is open, and where. */
export const showsOpen = (open: boolean) => ({ 'aria-expanded': open, ...(Platform.OS === 'web' && open && { 'aria-controls': HOST }) });

/** Stands once, last in the root. */
export function OverlayHost() {
  const all = shown.use();
  return (
    <View id={HOST} style={styles.host}>
      {layers.flatMap((layer) =>
        all
          .filter((one) => one.layer === layer)
          .map((one) => (
            <View key={one.id} style={[styles.layer, one.isAway && styles.away]}>
              <ErrorBoundary silent={layer !== 'window'}>{one.content}</ErrorBoundary>
            </View>
          )),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  away: { display: 'none' },
  // Presses go through to what lies below, except on what is drawn.
  host: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  layer: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'box-none',
    // What slides in from below would else make a browser's page scroll, all screens with it.
    ...(Platform.OS === 'web' && { overflow: 'clip' as 'hidden' }),
  },
});
