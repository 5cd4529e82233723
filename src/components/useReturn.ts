import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { losses } from '../core/losses';

/** For a screen that hears of every other change. */
export const onlyLosses = { count: 0 };

/**
 * Loads anew what other screens may have changed, on the way back from them: always, or with `changes` only if the actions there
 * have counted up. Also when a call of this screen got no answer: it may have arrived.
 */
export function useReturn(reload: () => void, changes?: { count: number }) {
  const isFocused = useIsFocused();
  const lossCount = losses.use();
  const known = useRef<number>(undefined);
  const comeBack = useEffectEvent(() => {
    const wasLeft = known.current !== undefined;
    if (wasLeft && (!changes || known.current !== changes.count + lossCount)) reload();
  });
  useEffect(() => {
    if (!isFocused) return;
    comeBack();
    return () => {
      known.current = (changes?.count ?? 0) + lossCount;
    };
  }, [isFocused, changes, lossCount]);
}
