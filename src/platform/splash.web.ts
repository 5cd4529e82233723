import type { splash as android } from './splash';

/** The build puts the picture into the page itself: it shows before any script has come. */
export const splash: typeof android = {
  keep: () => Promise.resolve(true),
  hide: () => document.getElementById('splash')?.remove(),
};
