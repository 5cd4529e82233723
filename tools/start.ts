// Builds the web app if necessary, starts the local service with its demo dairies, and prints the address.
// Options after "npm start --": --reset starts with fresh data, --customers 5000 sets the number of customers of each dairy.
import './localTime.ts';
import { createHash } from 'node:crypto';
import { mkdirSync, rmSync } from 'node:fs';
import { DatabaseSync } from 'node:sqlite';
import { parseArgs } from 'node:util';
import { schema } from '../service/schema.ts';
import { createService, type Service, webApp } from '../service/service.ts';
import { servePort } from './servePort.ts';
import buildWeb from './webBuild.ts';

const { API_URL, HOST, DEMO_PASSWORD = 'dairy-demo' } = process.env;
const { values } = parseArgs({ options: { reset: { type: 'boolean' }, customers: { type: 'string' } } });
const customers = Number(values.customers ?? 40);
if (!Number.isInteger(customers) || customers < 1) {
  console.error('--customers needs a whole number above 0.');
  process.exit(1);
}

/**
 * Locks the database file until this process ends or crashes. Another "npm start" with a different HOST can run at the same port, and
 * would use the same file.
 */
function lockFile(file: string) {
  const lock = new DatabaseSync(`${file}.lock`);
  try {
    lock.exec('BEGIN EXCLUSIVE');
  } catch {
    console.error(`Another "npm start" works with ${file}. End that one, or set PORT to another number.`);
    process.exit(1);
  }
  // This reference keeps the lock from being garbage-collected.
  process.on('exit', () => lock.close());
}

function startDemo() {
  // If an update changes the tables, the demo starts with fresh data in a new file. The old data stays in the old one.
  const tables = createHash('md5').update(schema).digest('hex').slice(0, 8);
  const file = `.data/${new URL(url).port}-${tables}.db`;
  mkdirSync('.data', { recursive: true });
  lockFile(file);
  if (values.reset || values.customers) for (const part of ['', '-wal', '-shm']) rmSync(file + part, { force: true });
  return createService({
    file,
    customers,
    demoPassword: DEMO_PASSWORD,
    onMessage: ({ mobileNo, text }) => console.log(`To ${mobileNo}: ${text}`),
  });
}

// Takes the port before anything that is slow or deletes data. Requests that come during the build have to wait.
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

Codes and notifications to customers appear here. SMS to customers are in the SMS log of the app.
`);
