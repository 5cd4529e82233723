import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';

/** For figures that other screens change: the actions there count up, and what shows the figures reloads on the way back to it. */
export function useChanges(changes: { count: number }, reload: () => void) {
  const isFocused = useIsFocused();
  const known = useRef(changes.count);
  const comeBack = useEffectEvent(() => {
    if (known.current !== changes.count) reload();
  });
  useEffect(() => {
    if (!isFocused) return;
    comeBack();
    return () => {
      known.current = changes.count;
    };
  }, [isFocused, changes]);
}
