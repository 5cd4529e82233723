import { type ReactNode, use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { noteScreenChange } from '../../core/messages';
import { InStore } from '../../core/side';
import { createSignal } from '../../core/signal';
import { backButton } from '../../platform/backButton';
import { closeOff, useFocusIn } from '../../platform/focus';
import { ErrorBoundary } from '../ErrorBoundary';
import { IsOnTop, useIsOnTop } from '../useIsOnTop';
import { TakesPresses } from './footRoom';

/** What floats above the screens, from the lowest to the highest. Of two windows the one opened later lies on top. */
const layers = ['window', 'wait', 'message', 'menu'] as const;
type Layer = (typeof layers)[number];

/** `isOpen`: the keys, a screen reader and presses stay in it. */
type Shown = { id: number; layer: Layer; content: ReactNode; isAway?: boolean; isOpen?: boolean; isLoose?: boolean };
const shown = createSignal<Shown[]>([]);
const SCREENS = 0;
let lastId = SCREENS;

const inOrder = () => layers.flatMap((layer) => shown.get().filter((one) => one.layer === layer));

/** What lies under an open one, the screens first. A message is read and closed whatever is open. */
function covered() {
  const all = inOrder();
  const top = all.findLastIndex(({ isOpen }) => isOpen);
  return top < 0 ? [] : [SCREENS, ...all.slice(0, top).flatMap(({ id, layer }) => (layer === 'message' ? [] : id))];
}

const HOST = 'overlays';
const placeOf = (id: number) => `place-${id}`;

function show(next: Shown[]) {
  shown.set(next);
  const closed = covered();
  // At once: a field that takes the cursor just as a window closes could not have it before the next drawing.
  for (const id of [SCREENS, ...next.map((one) => one.id)]) closeOff(placeOf(id), closed.includes(id));
}

type Props = {
  layer: Layer;
  /** What the phone's back button does; without it, as on the way out, the button and the focus go on to what lies below. */
  onBack?: () => void;
  /** What lies below can be used all the same. */
  isLoose?: boolean;
  children: ReactNode;
};

/**
 * Draws its children in the host at the root, over every screen. They keep the props and state that the screen gives
 * them, but stand outside the screen: they open others by `navigate`, not by `useNavigation`.
 */
export function Overlay({ layer, onBack, isLoose = false, children }: Props) {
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
    // Who types ahead goes on under the wait dialog.
    const mine = { id, layer, isAway, isOpen: takesBack && layer !== 'wait' && !isLoose, isLoose, content };
    show(others.some((one) => one.id === id) ? others.map((one) => (one.id === id ? mine : one)) : [...others, mine]);
  });
  useLayoutEffect(() => () => show(shown.get().filter((one) => one.id !== id)), [id]);
  useEffect(() => {
    if (!takesBack) return;
    const note = () => layer === 'window' && noteScreenChange();
    note();
    const stop = backButton.listen(() => {
      back.current?.();
      return true;
    });
    return () => {
      stop();
      // What lies below shows again.
      note();
    };
  }, [takesBack, layer]);

  return null;
}

/** The same from outside of any component, for the rest of the run: what is drawn decides itself when it shows. */
export const addOverlay = (layer: Layer, content: ReactNode) => show([...shown.get(), { id: ++lastId, layer, content }]);

/** Tells a browser whether the list or calendar of a field is open, and where. */
export const showsOpen = (open: boolean) => ({ 'aria-expanded': open, ...(Platform.OS === 'web' && open && { 'aria-controls': HOST }) });

/** Keys, screen readers and presses pass over it. */
export const closedOff = (isClosed: boolean) =>
  Platform.OS === 'web'
    ? { inert: isClosed }
    : { importantForAccessibility: isClosed ? ('no-hide-descendants' as const) : ('auto' as const) };

/** Stands once in the root, around all screens. */
export function OverlayHost({ children }: { children: ReactNode }) {
  shown.use();
  const all = inOrder();
  const closed = covered();
  const window = all.findLast(({ isOpen, layer }) => isOpen && layer === 'window');
  useFocusIn(placeOf(all.findLast(({ isOpen }) => isOpen)?.id ?? SCREENS));
  return (
    <>
      <View id={placeOf(SCREENS)} style={styles.screens} {...closedOff(closed.includes(SCREENS))}>
        <TakesPresses value={!window}>{children}</TakesPresses>
      </View>
      <View id={HOST} style={styles.host}>
        {all.map(({ id, layer, isAway, isLoose = false, content }) => (
          <View key={id} id={placeOf(id)} style={[styles.layer, isAway && styles.away]} {...closedOff(closed.includes(id))}>
            <ErrorBoundary silent={layer !== 'window'}>
              <TakesPresses value={isLoose || id === window?.id}>{content}</TakesPresses>
            </ErrorBoundary>
          </View>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  away: { display: 'none' },
  screens: { flex: 1 },
  // Presses go through to what lies below, except on what is drawn.
  host: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  layer: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'box-none',
    // What slides in from below would else make a browser's page scroll, all screens with it.
    ...(Platform.OS === 'web' && { overflow: 'clip' as 'hidden' }),
  },
});
