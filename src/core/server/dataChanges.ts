/** Counts the requests that have changed stored data. A screen compares the count to know whether what it shows may be stale. */
export const dataChanges = { count: 0 };

/** When data was last changed. */
let changedAt = 0;

export function noteDataChange() {
  dataChanges.count += 1;
  changedAt = performance.now();
}

/**
 * Call before a load is repeated. Waits until no data has changed for as long as loading has taken so far. Otherwise, on a slow connection,
 * a list would load again after every delivery.
 */
export async function waitForQuiet(loadTime: number, signal?: AbortSignal) {
  while (performance.now() < changedAt + loadTime && !signal?.aborted) await new Promise((later) => setTimeout(later, 100));
}
