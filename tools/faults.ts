// Shows how the app behaves when its service fails: "npm run faults", or "npm run faults customer" for a part of the journeys.
// Each journey is walked once with the real service, whose answers are kept. Then it is walked again for each call that it
// makes and each way of failing, the other calls being answered from what was kept: no walk disturbs another.
// SHOTS=folder keeps a picture of each walk that went wrong.
import { setTimeout as wait } from 'node:timers/promises';
import { chromium, type Page } from '@playwright/test';
import { createService, listen } from '../service/service.ts';
import installChromium, { findChromium } from './chromium.ts';
import { failures, refusals } from './faults/failures.ts';
import { journeys, pathTo } from './faults/journeys.ts';
import { type Phone, shareOfPhones } from './faults/phones.ts';
import { recorder, replay } from './faults/recording.ts';
import { home, type Step } from './faults/steps.ts';
import { becomesIdle, brokenPage, goHome, messages, newWalk, soon, TIME_OUT } from './faults/walk.ts';
import buildWeb from './webBuild.ts';

installChromium();
buildWeb();
// Lists that are prepared in the background are there at once.
const service = createService({ preparation: 0 });
const { url } = await listen(service);
const withPhone = await shareOfPhones(await chromium.launch({ executablePath: findChromium() }), url);
const recordingOf = recorder(service, withPhone);

const entries = (page: Page) =>
  page.evaluate(() => [...document.querySelectorAll('input, textarea')].map((one) => (one as HTMLInputElement).value));
const typedIn = (steps: Step[]) =>
  steps.flatMap((step) => (step.constructor === Object ? Object.values(step as Record<string, string>) : []));

/** Walks a journey while one call fails; resolves to what went wrong. */
async function fail({ context, memories }: Phone, name: string, call: string, failure: string) {
  const usual = await recordingOf(name);
  const [from, ...steps] = journeys[name] ?? [''];
  const [start, ...before] = pathTo(from);
  const isRefusal = failure in refusals;
  const usualBody = usual.kept.find((one) => one.own && one.call === call)?.body ?? '';
  const wrong: string[] = [];
  let replayed = replay(usual.kept);
  let isBroken = false;
  let hits = 0;
  const { page, crashes, take } = await newWalk({
    context,
    memory: memories[start] ?? {},
    service,
    answer(route, wanted, letGo) {
      if (!isBroken || wanted !== call) return replayed(route, wanted);
      hits++;
      if (failure === 'no answer') letGo();
      return failures[failure]?.(route, usualBody);
    },
  });
  const can = (step: Step) =>
    take(step).then(
      () => true,
      () => false,
    );
  try {
    page.setDefaultTimeout(8000);
    for (const step of before) await take(step);
    isBroken = true;
    let early: string[] | undefined;
    for (const step of steps) {
      // Until the call has failed nothing is missing: a busy machine only takes its time.
      page.setDefaultTimeout(hits === 0 ? 8000 : 2000);
      if (hits === 0 && step === steps.at(-1)) early = await messages(page);
      // Where a list never came, nothing in it can be pressed.
      if (!(await can(step)) || (failure === 'no answer' && hits > 0)) break;
    }
    for (let i = 0; hits === 0 && i < 50; i++) await wait(40);
    if (hits === 0) return ['the call was not made'];

    // Who need not wait leaves, and must not be disturbed elsewhere.
    const isBlocked = await page.evaluate(() => document.querySelector('[role=dialog][aria-busy=true]') !== null);
    const hasLeft = failure === 'no answer' && !isBlocked && (await goHome(page));
    if (hasLeft && start === 'signed in' && (await can('Customize'))) {
      await page.waitForTimeout(TIME_OUT);
      if (!(await page.getByRole('heading', { name: 'Customize Dashboard' }).isVisible()))
        wrong.push('a late failure closes another screen');
    }
    // Whoever signs out is out, whatever the service says; only "everywhere" needs it.
    const needsNoService = call.endsWith('/sign_out') && name !== 'sign out everywhere';
    const mustTell = isRefusal ? !(hasLeft && call.startsWith('GET')) && !needsNoService : early && usual.outcome.length > 0;
    const known = isRefusal ? usual.said : (early ?? []);
    if (mustTell && !(await soon(page, (known: string[]) => (window.said ?? []).some((one) => !known.includes(one)), known)))
      wrong.push('nothing is said');
    if (!(await becomesIdle(page))) wrong.push('waits for ever');
    const isSent = early !== undefined && !call.startsWith('GET');
    if (failure === 'no JSON' && isSent && !needsNoService && (await messages(page)).includes(usual.outcome.at(-1) ?? ''))
      wrong.push('says that it went well');
    const broken = await brokenPage(page);
    if (broken) wrong.push(broken);
    if (isSent && ['no connection', '422', '500 page'].includes(failure)) {
      const left = await entries(page);
      const lost = typedIn(steps).filter((one) => !left.includes(one));
      if (lost.length > 0) wrong.push(`what was typed is lost: ${lost.join(', ')}`);
    }
    if (process.env.SHOTS && wrong.length + crashes.length > 0)
      await page.screenshot({ path: `${process.env.SHOTS}/${name}, ${call.replaceAll('/', '_')}, ${failure}.png` });

    // The service works again.
    isBroken = false;
    const isHome = await goHome(page);
    // Only now: a list that was loaded again on the way home would use up its first answer.
    replayed = replay(usual.kept);
    if (!isHome) wrong.push('no way back');
    else if ((await home(page).innerText()) === 'Dashboard') {
      // What went wrong may still be told above the next step.
      const close = page.getByRole('button', { name: 'Close', exact: true });
      if (await close.isVisible()) await close.click();
      // Whoever had to sign in or register first still is signed in.
      const all = [...before, ...steps];
      const signedInAt = all.findLastIndex((step) => step === 'Login' || step === 'Verify');
      let done = true;
      for (const step of all.slice(Math.max(0, signedInAt) + 1)) done &&= await can(step);
      if (!done || (await brokenPage(page))) wrong.push('cannot be done afterwards, though the service works again');
    }
  } finally {
    await page.close();
  }
  return [...new Set(crashes.map((message) => `uncaught error: ${message}`)), ...wrong];
}

/** What went wrong, by call and kind, with the journeys and failures that show it. */
const found = new Map<string, { call: string; what: string; names: Set<string>; ways: Set<string> }>();
let tried = 0;
function note(name: string, call: string, failure: string, what: string) {
  const key = `${call} ${what.split(':')[0]}`;
  const fault = found.get(key) ?? { call, what, names: new Set(), ways: new Set() };
  found.set(key, fault);
  fault.names.add(name);
  fault.ways.add(failure);
}

/** The payment gateway's own call is none of the app's. */
const isGateway = (call: string) => call.includes(' /public/');

async function sweep(name: string) {
  const { kept } = await recordingOf(name);
  // What follows a sign-in is the dashboard's.
  const others = pathTo(name)[0] === 'signed out' ? (await recordingOf('dashboard')).kept.map(({ call }) => call) : [];
  const bodies = new Map(
    kept.filter(({ own, call }) => own && !others.includes(call) && !isGateway(call)).map(({ call, body }) => [call, body]),
  );
  const walks = [...bodies].flatMap(([call, body]) =>
    Object.keys(failures)
      .filter((failure) => !failure.startsWith('lists') || /^\{.*\[/s.test(body))
      .map(async (failure) => {
        tried++;
        const wrong = await withPhone((phone) => fail(phone, name, call, failure)).catch(({ message }: Error) => [
          message.split('\n')[0] ?? '',
        ]);
        for (const what of wrong) note(name, call, failure, what);
      }),
  );
  await Promise.all(walks);
}

const wanted = Object.keys(journeys).filter((name) => name.includes(process.argv[2] ?? ''));

function report() {
  if (found.size > 0) console.log('journeys | call | failures | what went wrong');
  for (const { call, what, names, ways } of [...found.values()].sort(
    (a, b) => a.what.localeCompare(b.what) || a.call.localeCompare(b.call),
  ))
    console.log([[...names].join(', '), call, [...ways].join(', '), what].join(' | '));
  console.log(`${tried} failures tried on ${wanted.length} journeys, ${found.size} kinds of fault found`);
  process.exit(found.size > 0 ? 1 : 0);
}
// What was found until then is worth reading too.
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, report);

await Promise.all(wanted.map((name) => sweep(name).catch(({ message }: Error) => note(name, '', '', message))));
report();
