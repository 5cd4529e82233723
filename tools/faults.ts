// Tests the app while requests fail: "npm run faults", or "npm run faults staff group" for journeys with one of these words in their name.
// Each journey first runs with a working service, to record the responses. Then it runs again for each of its requests and each kind of
// failure. All other requests get the recorded responses, so that the runs don't affect each other.
// SHOTS=folder saves a screenshot of each run with a fault.
import { chromium } from '@playwright/test';
import { createService, listen } from '../service/service.ts';
import installChromium, { findChromium } from './chromium.ts';
import { failures } from './faults/failures.ts';
import { journeys, pathTo } from './faults/journeys.ts';
import { shareOfPhones } from './faults/phones.ts';
import { recorder } from './faults/recording.ts';
import { tryFailure } from './faults/trial.ts';
import { firstLine } from './faults/walk.ts';
import buildWeb from './webBuild.ts';

installChromium();
buildWeb();
// Reports that the service prepares in the background are ready at once.
const service = createService({ preparation: 0 });
const { url } = await listen(service);
const withPhone = await shareOfPhones(await chromium.launch({ executablePath: findChromium() }), url);
const recordingOf = recorder(service, withPhone);

/** The faults by request and kind, with the journeys and failures that have shown them. */
const found = new Map<string, { call: string; what: string; names: Set<string>; ways: Set<string> }>();
let tried = 0;
function note(name: string, call: string, failure: string, what: string) {
  const key = `${call} ${what.split(':')[0]}`;
  const fault = found.get(key) ?? { call, what, names: new Set(), ways: new Set() };
  found.set(key, fault);
  fault.names.add(name);
  fault.ways.add(failure);
}

/** Requests of the payment gateway don't belong to the app. */
const isGateway = (call: string) => call.includes(' /public/');

async function sweep(name: string) {
  const usual = await recordingOf(name);
  // The requests after a sign-in belong to the dashboard, which has a journey of its own.
  const others = pathTo(name)[0] === 'signed out' ? (await recordingOf('dashboard')).kept.map(({ call }) => call) : [];
  const bodies = new Map(
    usual.kept.filter(({ own, call }) => own && !others.includes(call) && !isGateway(call)).map(({ call, body }) => [call, body]),
  );
  const walks = [...bodies].flatMap(([call, body]) =>
    Object.keys(failures)
      .filter((failure) => !failure.startsWith('lists') || /^\{.*\[/s.test(body))
      .map(async (failure) => {
        const wrong = await withPhone((phone) => tryFailure(phone, service, { name, call, failure, usual })).catch(firstLine);
        tried++;
        for (const what of wrong) note(name, call, failure, what);
      }),
  );
  await Promise.all(walks);
}

const [, , ...words] = process.argv;
const wanted = Object.keys(journeys).filter((name) => words.length === 0 || words.some((word) => name.includes(word)));

function report() {
  if (found.size > 0) console.log('journeys | call | failures | what went wrong');
  for (const { call, what, names, ways } of [...found.values()].sort(
    (a, b) => a.what.localeCompare(b.what) || a.call.localeCompare(b.call),
  ))
    console.log([[...names].join(', '), call, [...ways].join(', '), what].join(' | '));
  console.log(`${tried} failures tried on ${wanted.length} journeys, ${found.size} kinds of fault found`);
  process.exit(found.size > 0 ? 1 : 0);
}
// If the run is interrupted, it prints what it has found so far.
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, report);

await Promise.all(wanted.map((name) => sweep(name).catch(({ message }: Error) => note(name, '', '', message))));
report();
