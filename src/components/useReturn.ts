import { useEffect, useEffectEvent, useRef } from 'react';
import { dataChanges } from '../core/dataChanges';
import { losses, retries } from '../core/losses';
import { useIsOnTop } from './useIsOnTop';

/** For screens that learn of every change by themselves. Their data is only stale after a request without a response. */
export const onlyLosses = { count: 0 };

/** For data that customers and colleagues change too, on their own phones. It is stale whenever the user returns. */
export const changesByOthers = { count: 0 };

/**
 * Calls `onReturn` when the user returns to this screen. `isStale`: data has changed meanwhile. The screen's own changes don't count, since
 * it shows them already. While the screen is on top, `onReturn` is also called when a request got no response (`isStale` too, since the
 * service may have made a change), and when it is time to retry what failed to load, here or elsewhere (`isRetry`).
 */
export function useReturn(onReturn: (isStale: boolean, isRetry: boolean) => void, changes: { count: number } = dataChanges) {
  const isOnTop = useIsOnTop();
  const lossCount = losses.use();
  const retryCount = retries.use();
  // A tab may have loaded before it first shows.
  const known = useRef(isOnTop ? undefined : { count: changes.count + lossCount, retryCount, isLeft: true });
  const tell = useEffectEvent(() => {
    if (!known.current) return;
    const { count, isLeft } = known.current;
    const isStale = count !== changes.count + lossCount || (isLeft && changes === changesByOthers);
    onReturn(isStale, known.current.retryCount !== retryCount);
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
 * For data that a screen loads without `useList`. Runs `load` again in the background when the data may be stale or failed to load. The
 * screen calls the returned function to load the data itself, such as at first.
 */
export function useUpdate(load: (isBGCall: boolean) => Promise<{ success: boolean }>) {
  const isMissing = useRef(false);
  async function update(isBGCall = false) {
    isMissing.current = !(await load(isBGCall)).success;
  }
  useReturn((isStale, isRetry) => (isStale || (isRetry && isMissing.current)) && void update(true));
  return update;
}
