/** The calls that have changed something for good: counted for a screen that shows what many others change. */
export const bookChanges = { count: 0 };
