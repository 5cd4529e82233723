import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import type { Service } from '../../service/service.ts';
import { failures, refusals } from './failures.ts';
import { journeys, pathTo } from './journeys.ts';
import type { Phone } from './phones.ts';
import { type Recording, replay } from './recording.ts';
import { APP_TIMEOUT, becomesIdle, becomesTrue, brokenPage, firstLine, goHome, messages, STEP_TIMEOUT, startRun } from './run.ts';
import { home, type Step } from './steps.ts';

interface Failing {
  /** The name of the journey. */
  name: string;
  /** The request that fails. */
  endpoint: string;
  /** The way in which it fails: a key of `failures`. */
  failure: string;
  /** The same journey with a working service. */
  normal: Recording;
}

/** The connection between the phone and the service. */
interface Connection {
  isBroken: boolean;
  /** How often the request has failed. */
  failed: number;
  replayed: ReturnType<typeof replay>;
}

interface Trial extends Failing {
  page: Page;
  connection: Connection;
  /** The phone's initial state. */
  start: string;
  /** The steps that lead to the journey. */
  before: Step[];
  /** The journey's own steps. */
  steps: Step[];
  take: (step: Step) => Promise<void>;
  /** Takes a step, and returns whether that was possible. */
  can: (step: Step) => Promise<boolean>;
}

const valuesOfFields = (page: Page) =>
  page.evaluate(() => [...document.querySelectorAll('input, textarea')].map((one) => (one as HTMLInputElement).value));
const typedIn = (steps: Step[]) =>
  steps.flatMap((step) => (step.constructor === Object ? Object.values(step as Record<string, string>) : []));

/** Takes steps until the request has failed. Returns the messages from before the last step, or undefined if it didn't get that far. */
async function takeSteps({ page, connection, failure, before, steps, take, can }: Trial) {
  page.setDefaultTimeout(STEP_TIMEOUT);
  for (const step of before) await take(step);
  connection.isBroken = true;
  let earlier: string[] | undefined;
  for (const step of steps) {
    if (connection.failed > 0) page.setDefaultTimeout(2000);
    if (connection.failed === 0 && step === steps.at(-1)) earlier = await messages(page);
    // If a list has not loaded, nothing in it can be pressed.
    if (!(await can(step)) || (failure === 'no response' && connection.failed > 0)) break;
  }
  for (let i = 0; connection.failed === 0 && i < 200; i++) await wait(40);
  return earlier;
}

/** Returns the faults of the screen after the request has failed. `earlier` is the result of `takeSteps`. */
async function findFaults({ name, endpoint, failure, normal, page, start, steps, can }: Trial, earlier?: string[]) {
  const faults: string[] = [];
  const isRefusal = failure in refusals;

  // Without a wait dialog, the user can leave. A late failure must not affect the next screen then.
  const isBlocked = await page.evaluate(() => document.querySelector('[role=dialog][aria-busy=true]') !== null);
  const hasLeft = failure === 'no response' && !isBlocked && (await goHome(page));
  if (hasLeft && start === 'signed in' && (await can('Customize'))) {
    await page.waitForTimeout(APP_TIMEOUT);
    if (!(await page.getByRole('heading', { name: 'Customize Dashboard' }).isVisible()))
      faults.push('a late failure closes another screen');
  }

  // A sign-out works without the service, unless it is for all devices.
  const needsNoService = endpoint.endsWith('/sign_out') && name !== 'sign out everywhere';
  const mustTell = isRefusal ? !(hasLeft && endpoint.startsWith('GET')) && !needsNoService : earlier && normal.outcome.length > 0;
  const known = isRefusal ? normal.messages : (earlier ?? []);
  if (mustTell && !(await becomesTrue(page, (known: string[]) => (window.messages ?? []).some((one) => !known.includes(one)), known)))
    faults.push('no message shows');
  if (!(await becomesIdle(page))) faults.push('keeps waiting');
  const isSent = earlier !== undefined && !endpoint.startsWith('GET');
  if (failure === 'no JSON' && isSent && !needsNoService && normal.outcome.length > 0) {
    const shown = await messages(page);
    if (normal.outcome.every((one) => shown.includes(one))) faults.push('reports success');
  }
  const broken = await brokenPage(page);
  if (broken) faults.push(broken);
  if (isSent && ['no connection', '422', '500 page'].includes(failure)) {
    const values = await valuesOfFields(page);
    const lost = typedIn(steps).filter((one) => !values.includes(one));
    if (lost.length > 0) faults.push(`typed texts are lost: ${lost.join(', ')}`);
  }
  return faults;
}

/** Checks that the user can go back to the first screen, and that the whole journey works again once the service does. */
async function checkRecovery({ normal, page, connection, before, steps, can }: Trial) {
  connection.isBroken = false;
  page.setDefaultTimeout(STEP_TIMEOUT);
  // Errors show with a delay. One that appears only after `goHome` would not be closed, and might cover the next step.
  await page.waitForTimeout(300);
  const isHome = await goHome(page);
  // Starts over only now, since lists that reload on the way back would use up recorded responses.
  connection.replayed = replay(normal.responses);
  if (!isHome) return ['there is no way back'];
  if ((await home(page).innerText()) !== 'Dashboard') return [];

  // The user is still signed in, so this skips the sign-in or registration.
  const all = [...before, ...steps];
  const signedInAt = all.findLastIndex((step) => step === 'Login' || step === 'Verify');
  let works = true;
  for (const step of all.slice(Math.max(0, signedInAt) + 1)) works &&= await can(step);
  return works && !(await brokenPage(page)) ? [] : ['still fails when the service works again'];
}

/** Runs a journey in which one request fails. Returns the faults. */
export async function tryFailure({ context, storages }: Phone, service: Service, failing: Failing) {
  const { name, endpoint, failure, normal } = failing;
  const [from, ...steps] = journeys[name] ?? [''];
  const [start, ...before] = pathTo(from);
  const normalBody = normal.responses.find((one) => one.isOwn && one.endpoint === endpoint)?.body ?? '';
  const connection: Connection = { isBroken: false, failed: 0, replayed: replay(normal.responses) };
  const { page, crashes, take } = await startRun({
    context,
    storage: storages[start] ?? {},
    service,
    respond(route, requested, stopWaiting) {
      if (!connection.isBroken || requested !== endpoint) return connection.replayed(route, requested);
      connection.failed++;
      if (failure === 'no response') stopWaiting();
      return failures[failure]?.(route, normalBody);
    },
  });
  const can = (step: Step) =>
    take(step).then(
      () => true,
      () => false,
    );
  const trial = { ...failing, page, connection, start, before, steps, take, can };
  try {
    const faults = await takeSteps(trial).then(
      (earlier) => (connection.failed === 0 ? ['the request was not sent'] : findFaults(trial, earlier)),
      firstLine,
    );
    if (process.env.SHOTS && faults.length + crashes.length > 0)
      await page.screenshot({ path: `${process.env.SHOTS}/${name}, ${endpoint.replace(/[/:]/g, '_')}, ${failure}.png` });
    if (connection.failed > 0) faults.push(...(await checkRecovery(trial)));
    return [...new Set(crashes.map((message) => `uncaught error: ${message}`)), ...faults];
  } finally {
    await page.close();
  }
}
