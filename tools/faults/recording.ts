import { tmpdir } from 'node:os';
import type { Request, Route } from '@playwright/test';
import type { Service } from '../../service/service.ts';
import { journeys, pathTo } from './journeys.ts';
import type { WithPhone } from './phones.ts';
import type { Step } from './steps.ts';
import { becomesIdle, brokenPage, messages, newWalk, PATIENCE } from './walk.ts';

interface Kept {
  call: string;
  address: string;
  status: number;
  headers?: Record<string, string>;
  body: string;
  /** Whether it was requested by the journey's own steps, not by those that lead to it. */
  own: boolean;
}
export interface Recording {
  kept: Kept[];
  said: string[];
  /** The messages after the last step. */
  outcome: string[];
}

/** The address of a request without times of day, which differ from walk to walk. */
const withoutTime = (address: string) => address.replace(/T\d\d%3A\d\d%3A[^&]*/g, '');

const isRead = (call: string) => call.startsWith('GET');

/** Responds to requests as recorded. A GET returns the same data until the next change, however often the app repeats it. */
export function replay(kept: Kept[]) {
  let count = 0;
  // `changes` is the number of changes until then, including the request itself.
  const known = kept.map((one) => ({ ...one, changes: isRead(one.call) ? count : ++count }));
  let changes = 0;
  return (route: Route, call: string) => {
    const address = withoutTime(route.request().url());
    const same = known.filter((one) => one.call === call && withoutTime(one.address) === address);
    const next = isRead(call) ? same.findLast((one) => one.changes <= changes) : same.find((one) => one.changes > changes);
    const answer = next ?? same[0] ?? known.findLast((one) => one.call === call);
    if (answer && !isRead(call)) changes = Math.max(changes, answer.changes);
    if (answer) return route.fulfill(answer);
    return isRead(call) ? route.continue() : route.fulfill({ status: 200, body: '{}' });
  };
}

/** Requests that would end the session never reach the service, since the other walks need it. */
const endsSession = (request: Request) =>
  /\/sign_out\b/.test(request.url()) || (request.url().endsWith('/close_user_account') && Boolean(request.postDataJSON().otp));

/** Records each journey with the working service when it is first needed. */
export function recorder(service: Service, withPhone: WithPhone) {
  const recordings = new Map<string, Promise<Recording>>();
  function recordingOf(name: string) {
    const recording = recordings.get(name) ?? record(name);
    recordings.set(name, recording);
    return recording;
  }

  /** Takes a journey's own steps with the working service. */
  async function record(name: string): Promise<Recording> {
    const [from, ...steps] = journeys[name] ?? [''];
    const kept = journeys[from] ? (await recordingOf(from)).kept.map((answer) => ({ ...answer, own: false })) : [];
    const replayed = replay([...kept]);
    let own = false;
    async function answer(route: Route, call: string) {
      if (!own) return replayed(route, call);
      const address = route.request().url();
      if (endsSession(route.request())) {
        const done = { status: 200, body: '{"success":true}' };
        kept.push({ call, own, address, ...done });
        return route.fulfill(done);
      }
      const response = await route.fetch();
      kept.push({ call, own, address, status: response.status(), headers: response.headers(), body: await response.text() });
      return route.fulfill({ response });
    }
    return withPhone(async ({ context, memories }) => {
      const [start, ...before] = pathTo(from);
      const { page, crashes, take } = await newWalk({ context, memory: memories[start] ?? {}, service, answer, quiet: 300 });
      page.setDefaultTimeout(PATIENCE);
      try {
        for (const step of before) await take(step);
        own = true;
        for (const step of steps.slice(0, -1)) await take(step);
        const early = await messages(page);
        await take(steps.at(-1) as Step);
        await page.waitForTimeout(1100);
        if (!(await becomesIdle(page))) crashes.push('still waits');
        const broken = await brokenPage(page);
        if (broken) crashes.push(broken);
        if (crashes.length > 0) throw new Error(crashes.join(', '));
        const said = await messages(page);
        return { kept, said, outcome: said.filter((one) => !early.includes(one)) };
      } catch (error) {
        await page.screenshot({ path: `${tmpdir()}/faults.png` });
        throw new Error(`With a working service: ${(error as Error).message.split('\n')[0]} (${tmpdir()}/faults.png)`);
      } finally {
        await page.close();
      }
    });
  }

  return recordingOf;
}
