import { useEffect, useEffectEvent, useRef } from 'react';
import { dataChanges } from '../core/server/dataChanges';
import { losses, retries } from '../core/server/losses';
import { useIsOnTop } from './useIsOnTop';

/**
 * Decides when the data of a screen counts as stale. It always does after a change without a response, which the service may have recorded.
 * - `changes`: also after the user has changed data on another screen. Changes on the screen itself don't count, as it shows them already.
 * - `changesByOthers`: also on each return, since customers and colleagues may have changed data on their own phones.
 * - `losses`: only after such a lost response.
 */
export type StaleAfter = 'changes' | 'changesByOthers' | 'losses';

/**
 * Calls `onReturn` when the user returns to this screen. While the screen is on top, also when a change got no response, and when it is
 * time to retry failed loads. The screen then reloads data that is stale or missing.
 */
export function useReturn(onReturn: (isStale: boolean) => void, staleAfter: StaleAfter = 'changes') {
  const isOnTop = useIsOnTop();
  const lossCount = losses.use();
  const retryCount = retries.use();
  /** The counters when the screen was last on top. A tab may have loaded before it first shows. */
  const known = useRef(isOnTop ? undefined : { changeCount: dataChanges.count, lossCount, isLeft: true });
  const tell = useEffectEvent(() => {
    if (!known.current) return;
    const { isLeft, ...before } = known.current;
    const isStale = {
      changes: isLeft && (before.changeCount !== dataChanges.count || dataChanges.inFlight > 0),
      changesByOthers: isLeft,
      losses: false,
    };
    onReturn(isStale[staleAfter] || before.lossCount !== lossCount);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: also for each retry
  useEffect(() => {
    if (!isOnTop) {
      if (known.current) known.current.isLeft = true;
      return;
    }
    tell();
    return () => {
      known.current = { changeCount: dataChanges.count, lossCount, isLeft: false };
    };
  }, [isOnTop, lossCount, retryCount]);
}
