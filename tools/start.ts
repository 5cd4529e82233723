// Builds the web app if need be, starts the local service with its demo dairies, and says where to look.
// Options after "npm start --": --reset begins with fresh data, --customers 5000 gives each dairy so many.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, globSync, mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { createService, listen, webApp } from '../service/service.ts';

const { API_URL, APP_KEY, PORT = '8080', HOST = '127.0.0.1', DEMO_PASSWORD = 'dairy-demo' } = process.env;
const { values } = parseArgs({ options: { reset: { type: 'boolean' }, customers: { type: 'string' } } });

// What the build reads of the environment; unset, the app asks the service it came from.
const settings = Object.fromEntries(Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_')));
if (API_URL) settings.EXPO_PUBLIC_API_URL = API_URL;
if (APP_KEY) settings.EXPO_PUBLIC_APP_KEY = APP_KEY;

/** Changes with every source file and setting that goes into the build. */
function fingerprint() {
  const sources = globSync(['src/**/*.*', 'index.ts', 'app.json', 'babel.config.cjs', 'metro.config.*', 'package-lock.json']).sort();
  const stamps = sources.map((file) => `${file} ${statSync(file).mtimeMs}`);
  return createHash('sha256')
    .update(JSON.stringify([stamps, settings]))
    .digest('hex');
}

const stamp = 'dist/web/.built-from';
const current = fingerprint();
if (!existsSync(stamp) || readFileSync(stamp, 'utf8') !== current) {
  console.log('Building the app; the first time this takes a minute or two …');
  const { status } = spawnSync('expo', ['export', '--platform', 'web', '--output-dir', 'dist/web'], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, ...settings, CI: 'true', EXPO_NO_TELEMETRY: '1' },
  });
  if (status !== 0) process.exit(1);
  writeFileSync(stamp, current);
}

function startDemo() {
  const file = '.data/service.db';
  mkdirSync('.data', { recursive: true });
  if (values.reset || values.customers) for (const part of ['', '-wal', '-shm']) rmSync(file + part, { force: true });
  return createService({
    file,
    customers: Number(values.customers ?? 40),
    demoPassword: DEMO_PASSWORD,
    onMessage: ({ mobileNo, text }) => console.log(`SMS to ${mobileNo}: ${text}`),
  });
}

const { url } = await listen(API_URL ? webApp() : startDemo(), Number(PORT), HOST);
console.log(`\nOpen ${url}`);
if (API_URL) console.log(`The app works with ${API_URL}\n`);
else
  console.log(`
Sign in with one of these numbers and the password ${DEMO_PASSWORD}
  9000000001  owner, newer screens       9000000011  delivery person there
  9000000002  owner, older screens       9000000012  delivery person there

Codes and messages that would go out by SMS appear here.
`);
