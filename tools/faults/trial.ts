import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import type { Service } from '../../service/service.ts';
import { failures, refusals } from './failures.ts';
import { journeys, pathTo } from './journeys.ts';
import type { Phone } from './phones.ts';
import { type Recording, replay } from './recording.ts';
import { home, type Step } from './steps.ts';
import { becomesIdle, brokenPage, firstLine, goHome, messages, newWalk, PATIENCE, soon, TIME_OUT } from './walk.ts';

interface Failing {
  name: string;
  /** The call that fails, and how. */
  call: string;
  failure: string;
  /** The same journey with a working service. */
  usual: Recording;
}

/** The connection between the phone and the service. */
interface Line {
  isBroken: boolean;
  /** How often the failing request was sent. */
  hits: number;
  replayed: ReturnType<typeof replay>;
}

interface Trial extends Failing {
  page: Page;
  line: Line;
  /** The phone's initial state, the steps that lead to the journey, and its own steps. */
  start: string;
  before: Step[];
  steps: Step[];
  take: (step: Step) => Promise<void>;
  /** Takes a step, and returns whether that was possible. */
  can: (step: Step) => Promise<boolean>;
}

const entries = (page: Page) =>
  page.evaluate(() => [...document.querySelectorAll('input, textarea')].map((one) => (one as HTMLInputElement).value));
const typedIn = (steps: Step[]) =>
  steps.flatMap((step) => (step.constructor === Object ? Object.values(step as Record<string, string>) : []));

/** Takes steps until the request has failed. Resolves to the messages from before the last step, if it got that far. */
async function walk({ page, line, failure, before, steps, take, can }: Trial) {
  page.setDefaultTimeout(PATIENCE);
  for (const step of before) await take(step);
  line.isBroken = true;
  let early: string[] | undefined;
  for (const step of steps) {
    if (line.hits > 0) page.setDefaultTimeout(2000);
    if (line.hits === 0 && step === steps.at(-1)) early = await messages(page);
    // If a list has not loaded, nothing in it can be pressed.
    if (!(await can(step)) || (failure === 'no answer' && line.hits > 0)) break;
  }
  for (let i = 0; line.hits === 0 && i < 200; i++) await wait(40);
  return early;
}

/** Returns the faults of the screen after the request has failed. */
async function judge({ name, call, failure, usual, page, start, steps, can }: Trial, early?: string[]) {
  const wrong: string[] = [];
  const isRefusal = failure in refusals;

  // Without a wait dialog, the user can leave. A late failure must not affect the next screen then.
  const isBlocked = await page.evaluate(() => document.querySelector('[role=dialog][aria-busy=true]') !== null);
  const hasLeft = failure === 'no answer' && !isBlocked && (await goHome(page));
  if (hasLeft && start === 'signed in' && (await can('Customize'))) {
    await page.waitForTimeout(TIME_OUT);
    if (!(await page.getByRole('heading', { name: 'Customize Dashboard' }).isVisible())) wrong.push('a late failure closes another screen');
  }

  // A sign-out works without the service, unless it is for all devices.
  const needsNoService = call.endsWith('/sign_out') && name !== 'sign out everywhere';
  const mustTell = isRefusal ? !(hasLeft && call.startsWith('GET')) && !needsNoService : early && usual.outcome.length > 0;
  const known = isRefusal ? usual.said : (early ?? []);
  if (mustTell && !(await soon(page, (known: string[]) => (window.said ?? []).some((one) => !known.includes(one)), known)))
    wrong.push('nothing is said');
  if (!(await becomesIdle(page))) wrong.push('waits for ever');
  const isSent = early !== undefined && !call.startsWith('GET');
  if (failure === 'no JSON' && isSent && !needsNoService && usual.outcome.length > 0) {
    const said = await messages(page);
    if (usual.outcome.every((one) => said.includes(one))) wrong.push('says that it went well');
  }
  const broken = await brokenPage(page);
  if (broken) wrong.push(broken);
  if (isSent && ['no connection', '422', '500 page'].includes(failure)) {
    const left = await entries(page);
    const lost = typedIn(steps).filter((one) => !left.includes(one));
    if (lost.length > 0) wrong.push(`what was typed is lost: ${lost.join(', ')}`);
  }
  return wrong;
}

/** Checks that the way home and the whole journey work once the service works again. */
async function recover({ usual, page, line, before, steps, can }: Trial) {
  line.isBroken = false;
  page.setDefaultTimeout(PATIENCE);
  // Errors show with a delay. One that appears only after the way home would not be closed, and might cover the next step.
  await page.waitForTimeout(300);
  const isHome = await goHome(page);
  // Starts over only now, since lists that reload on the way home would use up recorded responses.
  line.replayed = replay(usual.kept);
  if (!isHome) return ['no way back'];
  if ((await home(page).innerText()) !== 'Dashboard') return [];

  // The user is still signed in, so this skips the sign-in or registration.
  const all = [...before, ...steps];
  const signedInAt = all.findLastIndex((step) => step === 'Login' || step === 'Verify');
  let done = true;
  for (const step of all.slice(Math.max(0, signedInAt) + 1)) done &&= await can(step);
  return done && !(await brokenPage(page)) ? [] : ['cannot be done afterwards, though the service works again'];
}

/** Walks a journey while one request fails, and resolves to the faults. */
export async function tryFailure({ context, memories }: Phone, service: Service, failing: Failing) {
  const { name, call, failure, usual } = failing;
  const [from, ...steps] = journeys[name] ?? [''];
  const [start, ...before] = pathTo(from);
  const usualBody = usual.kept.find((one) => one.own && one.call === call)?.body ?? '';
  const line: Line = { isBroken: false, hits: 0, replayed: replay(usual.kept) };
  const { page, crashes, take } = await newWalk({
    context,
    memory: memories[start] ?? {},
    service,
    answer(route, wanted, letGo) {
      if (!line.isBroken || wanted !== call) return line.replayed(route, wanted);
      line.hits++;
      if (failure === 'no answer') letGo();
      return failures[failure]?.(route, usualBody);
    },
  });
  const can = (step: Step) =>
    take(step).then(
      () => true,
      () => false,
    );
  const trial = { ...failing, page, line, start, before, steps, take, can };
  try {
    const wrong = await walk(trial).then((early) => (line.hits === 0 ? ['the call was not made'] : judge(trial, early)), firstLine);
    if (process.env.SHOTS && wrong.length + crashes.length > 0)
      await page.screenshot({ path: `${process.env.SHOTS}/${name}, ${call.replace(/[/:]/g, '_')}, ${failure}.png` });
    if (line.hits > 0) wrong.push(...(await recover(trial)));
    return [...new Set(crashes.map((message) => `uncaught error: ${message}`)), ...wrong];
  } finally {
    await page.close();
  }
}
