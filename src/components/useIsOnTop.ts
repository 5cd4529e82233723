import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useSyncExternalStore } from 'react';

/** Whether no other screen lies over the one that uses this. What stands outside the screens is always on top. */
export function useIsOnTop() {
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
  return useSyncExternalStore(listen, () => navigation?.isFocused() ?? true);
}
