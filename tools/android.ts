// Builds the phone app and starts it on a phone or in an emulator. Options after "npm run android --" are those of "expo run:android".
import { spawnSync } from 'node:child_process';
import { buildSettings, EXPO } from './buildSettings.ts';

const settings = buildSettings();
// The web app finds the service at its own address, but the phone app has to be told.
if (!settings.EXPO_PUBLIC_API_URL) {
  console.error('Set API_URL to the address of the service. In an emulator, http://10.0.2.2:8080 is the one that "npm start" runs.');
  process.exit(1);
}
const { status } = spawnSync(process.execPath, [EXPO, 'run:android', ...process.argv.slice(2)], {
  stdio: 'inherit',
  env: { ...process.env, ...settings },
});
process.exitCode = status ?? 1;
