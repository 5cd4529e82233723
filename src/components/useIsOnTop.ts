import { NavigationContext } from '@react-navigation/native';
import { createContext, use, useCallback, useSyncExternalStore } from 'react';

/** Windows stand outside the screens: they hand on to each other whether their screen is on top. */
export const IsOnTop = createContext(true);

/** Whether no other screen lies over the one that uses this, or that has opened the window which does. */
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
  return useSyncExternalStore(listen, () => navigation?.isFocused() ?? around);
}
