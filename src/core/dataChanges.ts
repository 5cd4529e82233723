/** Counts the requests that have changed stored data. A screen compares the count to know whether what it shows may be stale. */
export const dataChanges = { count: 0 };
