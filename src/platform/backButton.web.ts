import { BackHandler } from 'react-native';
import type { backButton as android } from './backButton';

type Handler = Parameters<typeof android.listen>[0];
let handlers: Handler[] = [];

/** Escape is the browser's back button. */
window.addEventListener(
  'keydown',
  (event) => {
    if (event.key === 'Escape') handlers.findLast((handler) => handler());
  },
  // On the way down: a text field keeps its keys to itself.
  { capture: true },
);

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
