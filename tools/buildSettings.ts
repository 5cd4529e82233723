/** The build tool, for Node to run: by its name, Windows starts a package's command only through a shell. */
export const EXPO = 'node_modules/expo/bin/cli';

/** What a build reads of the environment: `API_URL` and `APP_KEY`, and by its full name whatever else src/core/settings.ts lists. */
export function buildSettings() {
  const settings = Object.fromEntries(Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_')));
  const { API_URL, APP_KEY } = process.env;
  if (API_URL) settings.EXPO_PUBLIC_API_URL = API_URL;
  if (APP_KEY) settings.EXPO_PUBLIC_APP_KEY = APP_KEY;
  return settings;
}
