/** A phone has no Tab key, and its screen reader goes by what `Overlay` hides from it. */
export const useFocusIn = (_id: string) => undefined;
export const closeOff = (_id: string, _isClosed: boolean) => undefined;
