import { BackHandler } from 'react-native';
import type { backButton as android } from './backButton';

type Handler = Parameters<typeof android.listen>[0];
let handlers: Handler[] = [];
const press = () => void handlers.findLast((handler) => handler());

/** Escape is the phone's back button too. */
window.addEventListener(
  'keydown',
  (event) => {
    if (event.key === 'Escape') press();
  },
  // On the way down: a text field keeps its keys to itself.
  { capture: true },
);

/**
 * The browser's own button, and the gesture of a phone's browser, would leave the page. Entries of its history that lie
 * ahead of the page take them: each way back uses one up, and presses of the page fill them up again, since browsers pass
 * over entries that were made without one.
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

// The browser's BackHandler does nothing, but widgets of libraries listen to it.
BackHandler.addEventListener = (_, handler) => ({ remove: backButton.listen(handler as () => boolean) });

export function exitApp() {
  window.close();
  // Browsers close only windows that a script opened.
  window.location.replace('about:blank');
}
