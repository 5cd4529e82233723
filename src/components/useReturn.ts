import { useEffect, useEffectEvent, useRef } from 'react';
import { bookChanges } from '../core/bookChanges';
import { losses, retries } from '../core/losses';
import { useIsOnTop } from './useIsOnTop';

/** For a screen that hears of every other change. */
export const onlyLosses = { count: 0 };

let returns = 0;
/** For what customers and colleagues change too, on phones of their own: it is old at every return. */
export const others = {
  get count() {
    return ++returns;
  },
};

/**
 * Tells on the way back from another screen whether anything was changed there, which may have made this one's figures old. So may
 * a call of this screen that got no answer: it may have arrived. What else was changed here shows here, and what did not come is
 * asked for again.
 */
export function useReturn(comeBack: (isOld: boolean) => void, changes: { count: number } = bookChanges) {
  const isOnTop = useIsOnTop();
  const lossCount = losses.use();
  const retryCount = retries.use();
  const missed = lossCount + (changes === onlyLosses ? 0 : retryCount);
  // A tab may have loaded before it first shows.
  const known = useRef(isOnTop ? undefined : changes.count + missed);
  const tell = useEffectEvent(() => {
    if (known.current !== undefined) comeBack(known.current !== changes.count + missed);
  });
  useEffect(() => {
    if (!isOnTop) return;
    tell();
    return () => {
      known.current = changes.count + missed;
    };
  }, [isOnTop, changes, missed]);
}
