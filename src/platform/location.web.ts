/*
 * Turns the browser's callbacks into one promise. Failures resolve too: code 1 as denied, 3 as
 * timeout, others as unavailable.
 */
import type { location as android } from './location';

export const location: typeof android = {
  now: () =>
    new Promise((resolve) => {
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
        ({ code }) => resolve(code === 1 ? 'denied' : code === 3 ? 'timeout' : 'unavailable'),
        { enableHighAccuracy: true, timeout: 15_000, maximumAge: 10_000 },
      );
    }),
};
