import { useRef } from 'react';
import { useReturn } from './useReturn';

/**
 * For data that a screen loads without `useList`. Runs `load` again in the background when the data is stale or failed to load. The screen
 * calls the returned function to load the data itself, such as after a payment, and learns whether that succeeded.
 */
export function useUpdate(load: (isBGCall: boolean) => Promise<{ success: boolean }>) {
  const isMissing = useRef(false);
  async function update(isBGCall = false) {
    const { success } = await load(isBGCall);
    isMissing.current = !success;
    return success;
  }
  useReturn((isStale) => (isStale || isMissing.current) && void update(true));
  return update;
}
