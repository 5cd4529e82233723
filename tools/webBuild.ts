// Builds the web app into dist/web, unless it stands there already: "node tools/webBuild.ts".
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, globSync, readFileSync, statSync, writeFileSync } from 'node:fs';

const SOURCES = ['src/**/*.*', 'index.ts', 'app.json', 'babel.config.cjs', 'metro.config.*', 'package-lock.json'];
const STAMP = 'dist/web/.built-from';

/** What the build reads of the environment; unset, the app asks the service that it came from. */
function buildSettings() {
  const settings = Object.fromEntries(Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_')));
  const { API_URL, APP_KEY } = process.env;
  if (API_URL) settings.EXPO_PUBLIC_API_URL = API_URL;
  if (APP_KEY) settings.EXPO_PUBLIC_APP_KEY = APP_KEY;
  return settings;
}

export default function buildWeb() {
  const settings = buildSettings();
  const files = globSync(SOURCES).sort();
  const state = JSON.stringify([files.map((file) => `${file} ${statSync(file).mtimeMs}`), settings]);
  const current = createHash('sha256').update(state).digest('hex');
  if (existsSync(STAMP) && readFileSync(STAMP, 'utf8') === current) return;

  console.log('Building the app; the first time this takes a minute or two …');
  const { status } = spawnSync('expo', ['export', '--platform', 'web', '--output-dir', 'dist/web'], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, ...settings, CI: 'true', EXPO_NO_TELEMETRY: '1' },
  });
  if (status !== 0) process.exit(1);
  // Lets Chrome compile the script that starts the app ahead, in the background.
  const [, script = ''] = /<script src="([^"]+\/index-[^"]+)"/.exec(readFileSync('dist/web/index.html', 'utf8')) ?? [];
  writeFileSync(`dist/web${script}`, `//# allFunctionsCalledOnLoad\n${readFileSync(`dist/web${script}`, 'utf8')}`);
  writeFileSync(STAMP, current);
}

if (import.meta.main) buildWeb();
