/*
 * Takes the same three values from the Expo configuration.
 */
import app from '../../app.json';
import type { device as android } from './device';

export const device: typeof android = {
  appName: app.expo.name,
  appVersion: app.expo.version,
  bundleId: app.expo.android.package,
};
