import { useEffect, useEffectEvent, useRef } from 'react';
import { dataChanges } from '../core/server/dataChanges';
import { losses, retries } from '../core/server/losses';
import { useIsOnTop } from './useIsOnTop';

/**
 * What can make a screen's data stale:
 * - `changes`: the user has changed data on another screen. Changes on the screen itself don't count, since it shows them already.
 * - `changesByOthers`: while the user was on another screen, customers and colleagues may have changed data on their own phones.
 * - `losses`: a change got no response, and may have reached the service.
 */
export type StaleAfter = 'changes' | 'changesByOthers' | 'losses';

/**
 * Calls `onReturn` when the user returns to this screen. While the screen is on top, it is also called when a request got no response, and
 * when it is time to retry what failed to load, here or elsewhere (`isRetry`).
 */
export function useReturn(onReturn: (isStale: boolean, isRetry: boolean) => void, staleAfter: StaleAfter[] = ['changes', 'losses']) {
  const isOnTop = useIsOnTop();
  const lossCount = losses.use();
  const retryCount = retries.use();
  // A tab may have loaded before it first shows.
  const known = useRef(isOnTop ? undefined : { changeCount: dataChanges.count, lossCount, retryCount, isLeft: true });
  const tell = useEffectEvent(() => {
    const before = known.current;
    if (!before) return;
    const happened = {
      changes: before.changeCount !== dataChanges.count,
      changesByOthers: before.isLeft,
      losses: before.lossCount !== lossCount,
    };
    const isStale = staleAfter.some((cause) => happened[cause]);
    onReturn(isStale, before.retryCount !== retryCount);
  });
  useEffect(() => {
    if (!isOnTop) {
      if (known.current) known.current.isLeft = true;
      return;
    }
    tell();
    return () => {
      known.current = { changeCount: dataChanges.count, lossCount, retryCount, isLeft: false };
    };
  }, [isOnTop, lossCount, retryCount]);
}
