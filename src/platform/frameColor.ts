/** A browser shows a colour around the page; the phone's bars lie over the app and need none. */
export const setFrameColor = (_: string) => undefined;
