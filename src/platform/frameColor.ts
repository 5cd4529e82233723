/** Only browsers have a frame to colour. On a phone, the system bars lie over the app. */
export const setFrameColor = (_: string) => undefined;
