import { type ReactNode, use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Keyboard, Platform, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { noteScreenChange } from '../../core/messages';
import { InStore } from '../../core/side';
import { createSignal } from '../../core/signal';
import { backButton } from '../../platform/backButton';
import { setInert, useFocusIn } from '../../platform/focus';
import { BottomInset } from '../BottomInset';
import { ErrorBoundary } from '../ErrorBoundary';
import { IsOnTop, useIsOnTop } from '../useIsOnTop';
import { TakesPresses } from './clearOfMessages';
import { keyboard } from './keyboard';

/** The layers above the screens, from the lowest to the highest. Of two windows, the one opened later is on top. */
const layers = ['window', 'wait', 'message', 'menu'] as const;
type Layer = (typeof layers)[number];

/** `coversRest`: keys, screen readers and presses can't reach the layers below. `isAway`: hidden until the user returns to its screen. */
type Shown = { id: number; layer: Layer; content: ReactNode; isAway?: boolean; coversRest?: boolean; isModal?: boolean };
const shown = createSignal<Shown[]>([]);
const SCREENS = 0;
let lastId = SCREENS;

const inOrder = () => layers.flatMap((layer) => shown.get().filter((one) => one.layer === layer));

/** Returns the ids of everything that is covered, beginning with the screens. Messages can be read and closed in any case. */
function coveredIds() {
  const all = inOrder();
  const top = all.findLastIndex(({ coversRest }) => coversRest);
  return top < 0 ? [] : [SCREENS, ...all.slice(0, top).flatMap(({ id, layer }) => (layer === 'message' ? [] : id))];
}

const HOST = 'overlays';
const placeOf = (id: number) => `place-${id}`;

function show(next: Shown[]) {
  shown.set(next);
  const covered = coveredIds();
  // Don't wait for the next render: a field that gets the focus just as a window closes would not accept it.
  for (const id of [SCREENS, ...next.map((one) => one.id)]) setInert(placeOf(id), covered.includes(id));
}

type Props = {
  layer: Layer;
  /** Called by the phone's back button. Without it, as during an exit animation, the button and the focus go to the layer below. */
  onBack?: () => void;
  /** Set this to false if the user can still use the layers below. */
  isModal?: boolean;
  children: ReactNode;
};

/**
 * Renders its children above all screens, in the host at the root. They get props and state from their screen as usual, but are outside of
 * it: to open another screen, they use `navigate`, not `useNavigation`.
 */
export function Overlay({ layer, onBack, isModal = true, children }: Props) {
  const [id] = useState(() => ++lastId);
  const back = useRef(onBack);
  const isOnTop = useIsOnTop();
  // If a window opens another screen, as a form opens the SMS packs, it is hidden until the user returns. Not if it is closing already.
  const isAway = !isOnTop && onBack !== undefined;
  const takesBack = isOnTop && onBack !== undefined;
  const isStore = use(InStore);

  // A keyboard that is open for a field below the new window would take half of its space. One for a field in a hidden window would stay.
  useLayoutEffect(() => {
    if (layer === 'window' || isAway) Keyboard.dismiss();
  }, [layer, isAway]);
  useLayoutEffect(() => {
    back.current = onBack;
    const others = shown.get();
    const content = (
      <IsOnTop value={isOnTop}>
        <InStore value={isStore}>{children}</InStore>
      </IsOnTop>
    );
    // The user can go on typing under the wait dialog.
    const mine = { id, layer, isAway, coversRest: isModal && takesBack && layer !== 'wait', isModal, content };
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
      // Now the screen or window below shows again.
      note();
    };
  }, [takesBack, layer]);

  return null;
}

/** Adds an overlay from outside any component. It is never removed, so the content itself decides when it shows. */
export const addOverlay = (layer: Layer, content: ReactNode) => show([...shown.get(), { id: ++lastId, layer, content }]);

/** Tells screen readers whether the list or calendar of a field is open, and in a browser also where it is. */
export const expandedProps = (open: boolean) => ({
  'aria-expanded': open,
  ...(Platform.OS === 'web' && open && { 'aria-controls': HOST }),
});

/** Hides a view from screen readers. In a browser, keys and presses don't reach it either. */
export const inertProps = (isInert: boolean) =>
  Platform.OS === 'web'
    ? { inert: isInert }
    : { importantForAccessibility: isInert ? ('no-hide-descendants' as const) : ('auto' as const) };

/** Wraps all screens, once at the root, and shows the overlays above them. */
export function OverlayHost({ children }: { children: ReactNode }) {
  shown.use();
  const all = inOrder();
  const covered = coveredIds();
  const window = all.findLast(({ coversRest, layer }) => coversRest && layer === 'window');
  useFocusIn(placeOf(all.findLast(({ coversRest }) => coversRest)?.id ?? SCREENS));
  const { bottom } = useSafeAreaInsets();
  const typing = keyboard.use();
  // When Android recreates the window, for example for a new font size, nothing may have reported that the keyboard has closed.
  useEffect(() => keyboard.set(0), []);
  return (
    <>
      {/* The phone draws its keyboard over the app. So the screens end above it, and the user can scroll to every field. */}
      <View
        id={placeOf(SCREENS)}
        style={[styles.screens, { paddingBottom: typing && typing + bottom }]}
        {...inertProps(covered.includes(SCREENS))}
      >
        <BottomInset value={typing ? 0 : bottom}>
          <TakesPresses value={!window}>{children}</TakesPresses>
        </BottomInset>
      </View>
      {/* Overlays continue below the keyboard, as they do below the navigation bar. */}
      <BottomInset value={typing + bottom}>
        <View id={HOST} style={styles.host}>
          {all.map(({ id, layer, isAway, isModal = true, content }) => (
            <View key={id} id={placeOf(id)} style={[styles.layer, isAway && styles.away]} {...inertProps(covered.includes(id))}>
              <ErrorBoundary silent={layer !== 'window'}>
                <TakesPresses value={!isModal || id === window?.id}>{content}</TakesPresses>
              </ErrorBoundary>
            </View>
          ))}
        </View>
      </BottomInset>
    </>
  );
}

const styles = StyleSheet.create({
  away: { display: 'none' },
  screens: { flex: 1 },
  // Presses beside the content go through to the layers below.
  host: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  layer: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'box-none',
    // Otherwise, a sheet that slides in from below would make a browser scroll the whole page.
    ...(Platform.OS === 'web' && { overflow: 'clip' as 'hidden' }),
  },
});
