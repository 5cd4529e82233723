// The browser for tests and measurements: the one set in CHROMIUM, one from the PATH, or the test runner's own.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

// The headless shell runs the tests in two thirds of the time.
const names = ['chromium-headless-shell', 'chromium', 'google-chrome'];

/** Returns undefined if there is none. The test runner then uses its own. */
export function findChromium() {
  const folders: string[] = (process.env.PATH ?? '').split(delimiter);
  return process.env.CHROMIUM || names.flatMap((name) => folders.map((folder) => join(folder, name))).find((file) => existsSync(file));
}

export default function installChromium() {
  if (findChromium()) return;
  const apt = 'apt-get update -qq && apt-get install -y -qq chromium-headless-shell';
  if (process.getuid?.() === 0 && spawnSync(apt, { shell: true, stdio: ['ignore', 'ignore', 'inherit'] }).status === 0) return;
  const install = ['node_modules/@playwright/test/cli.js', 'install', 'chromium', '--only-shell'];
  if (spawnSync(process.execPath, install, { stdio: 'inherit' }).status !== 0)
    throw new Error('Install Chromium, or set CHROMIUM to the path of a Chromium or Chrome.');
}
