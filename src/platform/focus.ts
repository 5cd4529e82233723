/** Only browsers need this. A phone has no Tab key, and `Overlay` hides covered content from its screen reader. */
export const useFocusIn = (_id: string) => undefined;
export const setInert = (_id: string, _isInert: boolean) => undefined;
