import { Platform } from 'react-native';

/**
 * For a scroll that depends on what has just been rendered. Android may scroll before it shows that, and then not beyond the old end. So
 * this scrolls again two frames later.
 */
export function scrollTwice(scroll: () => void) {
  scroll();
  if (Platform.OS !== 'web') requestAnimationFrame(() => requestAnimationFrame(scroll));
}
