import { NavigationContext } from '@react-navigation/native';
import { createContext, use, useCallback, useSyncExternalStore } from 'react';

/** Windows stand outside the screens: they hand on to each other whether their screen is on top. So do tabs to their pages. */
export const IsOnTop = createContext(true);

/** Whether no other screen or tab hides what uses this, or what has opened the window that does. */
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
