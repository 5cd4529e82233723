import * as Location from 'expo-location';

export interface Position {
  latitude: number;
  longitude: number;
}

/** Why there is no position. `off`: location is switched off; `noService`: the phone's location service is missing or too old. */
export type LocationFailure = 'denied' | 'unavailable' | 'timeout' | 'noService' | 'off';

export class LocationError extends Error {
  readonly reason: LocationFailure;
  constructor(reason: LocationFailure) {
    super(`No position: ${reason}`);
    this.reason = reason;
  }
}

const reasons: Record<string, LocationFailure> = {
  ERR_LOCATION_UNAUTHORIZED: 'denied',
  ERR_LOCATION_REQUEST_REJECTED: 'noService',
  ERR_LOCATION_SETTINGS_UNSATISFIED: 'off',
};

export const location = {
  /** One exact position, at most 10 s old; gives up after 15 s with a `LocationError`. */
  async now(): Promise<Position> {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const tooLate = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new LocationError('timeout')), 15_000);
    });
    try {
      const known = await Location.getLastKnownPositionAsync({ maxAge: 10_000, requiredAccuracy: 100 });
      const asked = known ?? Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.High });
      const { coords } = await Promise.race([asked, tooLate]);
      return { latitude: coords.latitude, longitude: coords.longitude };
    } catch (error) {
      if (error instanceof LocationError) throw error;
      throw new LocationError(reasons[(error as { code?: string }).code ?? ''] ?? 'unavailable');
    } finally {
      clearTimeout(timer);
    }
  },
};
