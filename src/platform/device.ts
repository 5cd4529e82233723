/*
 * Reads the app's name, version and id, or empty strings if unknown.
 */
import * as Application from 'expo-application';

export const device = {
  appName: Application.applicationName ?? '',
  appVersion: Application.nativeApplicationVersion ?? '',
  bundleId: Application.applicationId ?? '',
};
