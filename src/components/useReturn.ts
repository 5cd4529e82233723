import { useEffect, useEffectEvent, useRef } from 'react';
import { dataChanges } from '../core/dataChanges';
import { losses, retries } from '../core/losses';
import { useIsOnTop } from './useIsOnTop';

/** For a screen that learns of every change by itself: only lost calls make it old. */
export const onlyLosses = { count: 0 };

/** For what customers and colleagues change too, on their own phones: it is old at every return. */
export const others = { count: 0 };

/**
 * Calls `comeBack` when the user returns to this screen. `isOld`: what it shows may be wrong, since something was changed meanwhile.
 * The screen's own changes don't count, as it shows them. While the screen is on top, `comeBack` is called after a lost call, which
 * may have arrived, and when it is time to ask again for what did not load, here or elsewhere: `isRetry`.
 */
export function useReturn(comeBack: (isOld: boolean, isRetry: boolean) => void, changes: { count: number } = dataChanges) {
  const isOnTop = useIsOnTop();
  const lossCount = losses.use();
  const retryCount = retries.use();
  // A tab may have loaded before it first shows.
  const known = useRef(isOnTop ? undefined : { count: changes.count + lossCount, retryCount, isLeft: true });
  const tell = useEffectEvent(() => {
    if (!known.current) return;
    const { count, isLeft } = known.current;
    const isOld = count !== changes.count + lossCount || (isLeft && changes === others);
    comeBack(isOld, known.current.retryCount !== retryCount);
  });
  useEffect(() => {
    if (!isOnTop) {
      if (known.current) known.current.isLeft = true;
      return;
    }
    tell();
    return () => {
      known.current = { count: changes.count + lossCount, retryCount, isLeft: false };
    };
  }, [isOnTop, changes, lossCount, retryCount]);
}

/**
 * For what a screen loads by itself, without `useList`: `load` runs again, unseen, when that may be old or did not come. Gives the same
 * for the screen's own steps.
 */
export function useUpdate(load: (isBGCall: boolean) => Promise<{ success: boolean }>) {
  const isMissing = useRef(false);
  async function update(isBGCall = false) {
    isMissing.current = !(await load(isBGCall)).success;
  }
  useReturn((isOld, isRetry) => (isOld || (isRetry && isMissing.current)) && void update(true));
  return update;
}
