// Tests the app while requests fail: "npm run faults", or "npm run faults staff group" for journeys with one of these words in their name.
// Each journey first runs with a working service, to record the responses. Then it runs again for each of its requests and each kind of
// failure. All other requests get the recorded responses, so that the runs don't affect each other.
// SHOTS=folder saves a screenshot of each run with a fault.
import { chromium } from '@playwright/test';
import { createService, listen } from '../service/service.ts';
import installChromium, { findChromium } from './chromium.ts';
import { failures } from './faults/failures.ts';
import { journeys, pathTo } from './faults/journeys.ts';
import { phonePool } from './faults/phones.ts';
import { recorder } from './faults/recording.ts';
import { firstLine } from './faults/run.ts';
import { tryFailure } from './faults/trial.ts';
import buildWeb from './webBuild.ts';

installChromium();
buildWeb();
// Reports that the service prepares in the background are ready at once.
const service = createService({ preparation: 0 });
const { url } = await listen(service);
const withPhone = await phonePool(await chromium.launch({ executablePath: findChromium() }), url);
const recordingOf = recorder(service, withPhone);

/** The faults by endpoint and kind, with the journeys and failures in which they occur. */
const found = new Map<string, { endpoint: string; what: string; names: Set<string>; failures: Set<string> }>();
let tried = 0;
function note(name: string, endpoint: string, failure: string, what: string) {
  const key = `${endpoint} ${what.split(':')[0]}`;
  const fault = found.get(key) ?? { endpoint, what, names: new Set(), failures: new Set() };
  found.set(key, fault);
  fault.names.add(name);
  fault.failures.add(failure);
}

/** Requests of the payment gateway don't belong to the app. */
const isGateway = (endpoint: string) => endpoint.includes(' /public/');

/** Runs a journey once for each of its requests and each kind of failure. */
async function tryFailures(name: string) {
  const normal = await recordingOf(name);
  // The requests after a sign-in belong to the dashboard, which has a journey of its own.
  const others = pathTo(name)[0] === 'signed out' ? (await recordingOf('dashboard')).responses.map(({ endpoint }) => endpoint) : [];
  const bodies = new Map(
    normal.responses
      .filter(({ isOwn, endpoint }) => isOwn && !others.includes(endpoint) && !isGateway(endpoint))
      .map(({ endpoint, body }) => [endpoint, body]),
  );
  const runs = [...bodies].flatMap(([endpoint, body]) =>
    Object.keys(failures)
      .filter((failure) => !failure.startsWith('lists') || /^\{.*\[/s.test(body))
      .map(async (failure) => {
        const faults = await withPhone((phone) => tryFailure(phone, service, { name, endpoint, failure, normal })).catch(firstLine);
        tried++;
        for (const what of faults) note(name, endpoint, failure, what);
      }),
  );
  await Promise.all(runs);
}

const [, , ...words] = process.argv;
const wanted = Object.keys(journeys).filter((name) => words.length === 0 || words.some((word) => name.includes(word)));

function report() {
  if (found.size > 0) console.log('journeys | request | failures | fault');
  for (const { endpoint, what, names, failures: kinds } of [...found.values()].sort(
    (a, b) => a.what.localeCompare(b.what) || a.endpoint.localeCompare(b.endpoint),
  ))
    console.log([[...names].join(', '), endpoint, [...kinds].join(', '), what].join(' | '));
  console.log(`${tried} failures tried on ${wanted.length} journeys, ${found.size} kinds of fault found`);
  process.exit(found.size > 0 ? 1 : 0);
}
// If the run is interrupted, it prints what it has found so far.
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, report);

await Promise.all(wanted.map((name) => tryFailures(name).catch(({ message }: Error) => note(name, '', '', message))));
report();
