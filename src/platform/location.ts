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

async function findPosition(): Promise<Position | LocationFailure> {
  try {
    const known = await Location.getLastKnownPositionAsync({ maxAge: 10_000, requiredAccuracy: 100 });
    const { coords } = known ?? (await Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.High }));
    return { latitude: coords.latitude, longitude: coords.longitude };
  } catch (error) {
    return failures[(error as { code?: string }).code ?? ''] ?? 'unavailable';
  }
}

export const location = {
  /** Returns the exact position, at most 10 s old, or the reason why there is none. Takes at most 15 s. */
  now: (): Promise<Position | LocationFailure> =>
    Promise.race([findPosition(), new Promise<'timeout'>((resolve) => setTimeout(resolve, 15_000, 'timeout'))]),
};
