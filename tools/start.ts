// Builds the web app if need be, starts the local service with its demo dairies, and says where to look.
// Options after "npm start --": --reset begins with fresh data, --customers 5000 gives each dairy so many.
import { mkdirSync, rmSync } from 'node:fs';
import { DatabaseSync } from 'node:sqlite';
import { parseArgs } from 'node:util';
import { createService, type Service, webApp } from '../service/service.ts';
import { servePort } from './servePort.ts';
import buildWeb from './webBuild.ts';

const { API_URL, HOST, DEMO_PASSWORD = 'dairy-demo' } = process.env;
const { values } = parseArgs({ options: { reset: { type: 'boolean' }, customers: { type: 'string' } } });

/**
 * Keeps the file for this process alone, until it ends or crashes. Another "npm start" can run at the same port with another HOST, and
 * would use the same file.
 */
function hold(file: string) {
  const lock = new DatabaseSync(`${file}.lock`);
  try {
    lock.exec('BEGIN EXCLUSIVE');
  } catch {
    console.error(`Another "npm start" works with ${file}. End that one, or set PORT to another number.`);
    process.exit(1);
  }
  // Without somebody who needs it, it would be let go with other garbage.
  process.on('exit', () => lock.close());
}

function startDemo() {
  const file = `.data/${new URL(url).port}.db`;
  mkdirSync('.data', { recursive: true });
  hold(file);
  if (values.reset || values.customers) for (const part of ['', '-wal', '-shm']) rmSync(file + part, { force: true });
  return createService({
    file,
    customers: Number(values.customers ?? 40),
    demoPassword: DEMO_PASSWORD,
    onMessage: ({ mobileNo, text }) => console.log(`SMS to ${mobileNo}: ${text}`),
  });
}

// The port comes before everything that takes long or deletes data; who calls already waits.
let app: Pick<Service, 'fetch'>;
const { url } = await servePort({ fetch: (...call) => app.fetch(...call) }, HOST);
buildWeb();
app = API_URL ? webApp() : startDemo();

console.log(`\nOpen ${url}`);
if (API_URL) console.log(`The app works with ${API_URL}\n`);
else
  console.log(`
Sign in with one of these numbers and the password ${DEMO_PASSWORD}
  9000000001  owner, newer screens       9000000011  delivery person there
  9000000002  owner, older screens       9000000012  delivery person there

Codes and messages that would go out by SMS appear here.
`);
