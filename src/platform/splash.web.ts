import type { splash as android } from './splash';

/** The splash screen is part of the HTML page, so that it shows before any script has loaded. */
export const splash: typeof android = {
  keep: () => Promise.resolve(true),
  hide: () => document.getElementById('splash')?.remove(),
};
