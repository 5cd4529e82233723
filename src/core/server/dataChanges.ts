/**
 * `count`: how many requests have changed stored data. A screen compares it to know whether what it shows may be stale.
 * `inFlight`: how many such requests have no response yet.
 */
export const dataChanges = { count: 0, inFlight: 0 };

/** When data was last changed. */
let changedAt = 0;

export function noteDataChange() {
  dataChanges.count += 1;
  changedAt = performance.now();
}

/**
 * Call before a load is repeated. Waits until no change is in flight, and none has ended for as long as loading has taken so far.
 * Otherwise, on a slow connection, a list would load again after every delivery.
 */
export async function waitForQuiet(loadTime: number, signal?: AbortSignal) {
  const isQuiet = () => dataChanges.inFlight === 0 && performance.now() >= changedAt + loadTime;
  while (!isQuiet() && !signal?.aborted) await new Promise((later) => setTimeout(later, 100));
}
