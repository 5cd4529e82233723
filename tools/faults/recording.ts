import { tmpdir } from 'node:os';
import type { Request, Route } from '@playwright/test';
import type { Service } from '../../service/service.ts';
import { journeys, pathTo } from './journeys.ts';
import type { WithPhone } from './phones.ts';
import { becomesIdle, brokenPage, messages, STEP_TIMEOUT, startRun } from './run.ts';
import type { Step } from './steps.ts';

interface RecordedResponse {
  /** The method and path of the request without ids, such as "GET /api/v1/customers/:id". */
  endpoint: string;
  url: string;
  status: number;
  headers?: Record<string, string>;
  body: string;
  /** Whether the journey's own steps caused the request, not those that lead to the journey. */
  isOwn: boolean;
}

/** A run of a journey with the working service. */
export interface Recording {
  responses: RecordedResponse[];
  /** All messages that the app has shown. */
  messages: string[];
  /** The messages after the last step. */
  outcome: string[];
}

/** The URL of a request without times of day, which differ between runs. */
const withoutTime = (url: string) => url.replace(/T\d\d%3A\d\d%3A[^&]*/g, '');

const isRead = (endpoint: string) => endpoint.startsWith('GET');

/** Responds to requests as recorded. A GET returns the same data until the next change, however often the app repeats it. */
export function replay(responses: RecordedResponse[]) {
  let count = 0;
  // `changes` is the number of changes until then, including the request itself.
  const known = responses.map((one) => ({ ...one, changes: isRead(one.endpoint) ? count : ++count }));
  let changes = 0;
  return (route: Route, endpoint: string) => {
    const url = withoutTime(route.request().url());
    const same = known.filter((one) => one.endpoint === endpoint && withoutTime(one.url) === url);
    const next = isRead(endpoint) ? same.findLast((one) => one.changes <= changes) : same.find((one) => one.changes > changes);
    const response = next ?? same[0] ?? known.findLast((one) => one.endpoint === endpoint);
    if (response && !isRead(endpoint)) changes = Math.max(changes, response.changes);
    if (response) return route.fulfill(response);
    return isRead(endpoint) ? route.continue() : route.fulfill({ status: 200, body: '{}' });
  };
}

/** Requests that would end the session never reach the service, since the other runs need it. */
const endsSession = (request: Request) =>
  /\/sign_out\b/.test(request.url()) || (request.url().endsWith('/close_user_account') && Boolean(request.postDataJSON().otp));

/** Returns a function that records a journey with the working service. It does so only once for each journey. */
export function recorder(service: Service, withPhone: WithPhone) {
  const recordings = new Map<string, Promise<Recording>>();
  function recordingOf(name: string) {
    const recording = recordings.get(name) ?? record(name);
    recordings.set(name, recording);
    return recording;
  }

  async function record(name: string): Promise<Recording> {
    const [from, ...steps] = journeys[name] ?? [''];
    const responses = journeys[from] ? (await recordingOf(from)).responses.map((one) => ({ ...one, isOwn: false })) : [];
    const replayed = replay([...responses]);
    let isOwn = false;
    async function respond(route: Route, endpoint: string) {
      if (!isOwn) return replayed(route, endpoint);
      const url = route.request().url();
      if (endsSession(route.request())) {
        const done = { status: 200, body: '{"success":true}' };
        responses.push({ endpoint, isOwn, url, ...done });
        return route.fulfill(done);
      }
      const response = await route.fetch();
      responses.push({ endpoint, isOwn, url, status: response.status(), headers: response.headers(), body: await response.text() });
      return route.fulfill({ response });
    }
    return withPhone(async ({ context, storages }) => {
      const [start, ...before] = pathTo(from);
      const { page, crashes, take } = await startRun({ context, storage: storages[start] ?? {}, service, respond, idleTime: 300 });
      page.setDefaultTimeout(STEP_TIMEOUT);
      try {
        for (const step of before) await take(step);
        isOwn = true;
        for (const step of steps.slice(0, -1)) await take(step);
        const earlier = await messages(page);
        await take(steps.at(-1) as Step);
        await page.waitForTimeout(1100);
        if (!(await becomesIdle(page))) crashes.push('keeps waiting');
        const broken = await brokenPage(page);
        if (broken) crashes.push(broken);
        if (crashes.length > 0) throw new Error(crashes.join(', '));
        const all = await messages(page);
        return { responses, messages: all, outcome: all.filter((one) => !earlier.includes(one)) };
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
