/** The script of the build tool, to run with Node. Windows could start its command only through a shell. */
export const EXPO = 'node_modules/expo/bin/cli';

/** Reads a build's settings from the environment: `API_URL`, `APP_KEY`, and all others in src/core/settings.ts by their full names. */
export function buildSettings() {
  const settings = Object.fromEntries(Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_')));
  const { API_URL, APP_KEY } = process.env;
  if (API_URL) settings.EXPO_PUBLIC_API_URL = API_URL;
  if (APP_KEY) settings.EXPO_PUBLIC_APP_KEY = APP_KEY;
  return settings;
}
