import * as Location from 'expo-location';

export interface Position {
  latitude: number;
  longitude: number;
}

/** Why there is no position. `off`: location is switched off; `noService`: the phone's location service is missing or too old. */
export type LocationFailure = 'denied' | 'unavailable' | 'timeout' | 'noService' | 'off';

const failures: Record<string, LocationFailure> = {
  ERR_LOCATION_UNAUTHORIZED: 'denied',
  ERR_LOCATION_REQUEST_REJECTED: 'noService',
  ERR_LOCATION_SETTINGS_UNSATISFIED: 'off',
};

/** How long the phone may take to find its position. */
const TIME_OUT = 15_000;

export const location = {
  /** Returns the exact position, at most 10 s old, or the reason why there is none. */
  async now(): Promise<Position | LocationFailure> {
    try {
      const known = await Location.getLastKnownPositionAsync({ maxAge: 10_000, requiredAccuracy: 100 });
      // If location is switched off, Android offers to switch it on. However long the user takes, that is no time-out.
      if (!known) await Location.enableNetworkProviderAsync();
      const found = known ?? (await Promise.race([Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.High }), timeOut()]));
      return found ? { latitude: found.coords.latitude, longitude: found.coords.longitude } : 'timeout';
    } catch (error) {
      return failures[(error as { code?: string }).code ?? ''] ?? 'unavailable';
    }
  },
};

const timeOut = () => new Promise<undefined>((resolve) => setTimeout(resolve, TIME_OUT));
