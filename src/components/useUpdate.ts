import { useRef } from 'react';
import { type StaleAfter, useReturn } from './useReturn';

/**
 * For data that a screen loads without `useList`. Runs `load` again in the background when the data may be stale or failed to load. The
 * screen calls the returned function to load the data itself, such as at first, and learns whether that succeeded.
 */
export function useUpdate(load: (isBGCall: boolean) => Promise<{ success: boolean }>, staleAfter?: StaleAfter[]) {
  const isMissing = useRef(false);
  async function update(isBGCall = false) {
    const { success } = await load(isBGCall);
    isMissing.current = !success;
    return success;
  }
  useReturn((isStale, isRetry) => (isStale || (isRetry && isMissing.current)) && void update(true), staleAfter);
  return update;
}
