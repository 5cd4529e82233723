import { BackHandler } from 'react-native';
import type { backButton as android } from './backButton';

type Handler = Parameters<typeof android.listen>[0];
let handlers: Handler[] = [];
const press = () => void handlers.findLast((handler) => handler());

/** Escape works like the phone's back button. */
window.addEventListener(
  'keydown',
  (event) => {
    if (event.key === 'Escape') press();
  },
  // In the capture phase, since text fields don't pass their keys on.
  { capture: true },
);

/**
 * The browser's own back button or gesture would leave the page. So the page adds this many entries to the history: going back removes
 * one, which counts as a press of the back button. Each click or key restores them, since browsers skip entries that were added without
 * any user action.
 */
const AHEAD = 12;
const left = () => (history.state as { left?: number } | null)?.left ?? 0;
let held = left();

function refill() {
  while (left() < AHEAD) history.pushState({ left: left() + 1 }, '');
  held = left();
}
for (const use of ['click', 'keydown']) window.addEventListener(use, refill, { capture: true });

window.addEventListener('popstate', () => {
  const isBack = left() < held;
  held = left();
  if (isBack) press();
});

export const backButton: typeof android = {
  listen(handler) {
    const entry = () => handler();
    handlers = [...handlers, entry];
    return () => {
      handlers = handlers.filter((one) => one !== entry);
    };
  },
};

// In a browser, React Native's BackHandler does nothing, but components of libraries listen to it.
BackHandler.addEventListener = (_, handler) => ({ remove: backButton.listen(handler as () => boolean) });

export function exitApp() {
  window.close();
  // Browsers close only windows that a script opened.
  window.location.replace('about:blank');
}
