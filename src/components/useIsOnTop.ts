import { NavigationContext } from '@react-navigation/native';
import { createContext, use, useCallback, useSyncExternalStore } from 'react';

/** Tells windows, which are outside the screens, whether the screen that opened them is on top. Tells pages whether their tab is. */
export const IsOnTop = createContext(true);

/** Whether no other screen or tab covers the component. For a window, this is about the screen that opened it. */
export function useIsOnTop() {
  const around = use(IsOnTop);
  const navigation = use(NavigationContext);
  const listen = useCallback(
    (onChange: () => void) => {
      const stops = [navigation?.addListener('focus', onChange), navigation?.addListener('blur', onChange)];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [navigation],
  );
  return useSyncExternalStore(listen, () => around && navigation?.isFocused() !== false);
}
