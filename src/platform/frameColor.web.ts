/*
 * Sets the page's theme-color meta tag; without that tag, nothing happens.
 */
import type { setFrameColor as android } from './frameColor';

export const setFrameColor: typeof android = (color) => {
  document.querySelector('meta[name=theme-color]')?.setAttribute('content', color);
};
