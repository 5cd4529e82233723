/*
 * Runs the client's request functions against a fake `fetch`, and checks the result they return,
 * the error the store then holds and the headers they send. The fake lists each request in
 * `calls`, so a test sends, answers `calls[n]` by hand and then awaits the result; answers can
 * thus come late, out of order or not at all. Some tests put in a `fetch` of their own, and some a
 * fake clock. The store is reset before each test, but module state such as the `losses` count
 * carries over, so counts are compared with an earlier value.
 */
import { secretStorage } from '../../platform/secretStorage';
import { logout } from '../authActions';
import { navigate } from '../navigation';
import { dispatch, store } from '../store';
import { notePress, noteTyping } from '../taps';
import { apiDelete, apiDeleteNoErrorHandle, apiGet, apiPatch, apiPost, apiSet } from './apiClient';
import { losses, noteUserWaiting, retries } from './losses';

jest.mock('../navigation', () => ({ navigate: jest.fn() }));

type Call = { url: string; init: RequestInit; answer: (status: number, body?: unknown, headers?: object) => void };
/**
 * In sending order. The client calls `fetch` before its first await, so a request is listed as
 * soon as `apiGet`, `apiPost` and the like return their promise.
 */
let calls: Call[];

beforeEach(() => {
  calls = [];
  // Responds when the test says so, and rejects when the client aborts the request.
  globalThis.fetch = ((url: string, init: RequestInit) =>
    new Promise((resolve, reject) => {
      const answer: Call['answer'] = (status, body, headers) =>
        resolve({
          ok: status < 300,
          status,
          headers: new Map(Object.entries(headers ?? {})),
          // Without a body, `JSON.stringify(undefined)` gives undefined and the text becomes a
          // space, which the client trims and reads as `{}`. So `answer(200)` ends as `data: {}`.
          text: async () => JSON.stringify(body) ?? ' ',
        } as never);
      calls.push({ url, init, answer });
      init.signal?.addEventListener('abort', () => reject(new Error('aborted')));
    })) as typeof fetch;
  dispatch({ type: 'RESET_STORE' });
  dispatch({ type: 'RESET_ERROR_ON_PAGE' });
});

const shownError = () => store.getState().errorState;

test('a newer GET of a path silently cancels the older ones, except for earlier pages', async () => {
  const first = apiGet('/list', { page: 1 });
  const other = apiGet('/other');
  const second = apiGet('/list', { page: 2 });
  expect(calls.map(({ init }) => init.signal?.aborted)).toEqual([false, false, false]);
  // Page 1 cancels the GETs of '/list' from page 1 on, so both earlier ones, whereas page 2 left
  // page 1 alone. This request is `calls[3]`, since '/other' is in the list too.
  const third = apiGet('/list', { page: 1 });
  calls[3]?.answer(200, ['new']);
  calls[1]?.answer(200, ['other']);
  expect(await Promise.all([first, second])).toMatchObject([
    { ok: false, isCancelReq: true },
    { ok: false, isCancelReq: true },
  ]);
  expect(await third).toMatchObject({ ok: true, data: ['new'] });
  expect(await other).toMatchObject({ ok: true, data: ['other'] });
  expect(shownError().error).toBe(false);
});

test('a finished GET is no longer cancelled, and other methods never are', async () => {
  const ended = apiGet('/list');
  calls[0]?.answer(200, 'done');
  expect(await ended).toMatchObject({ ok: true });
  const posts = [apiPost('/list', {}), apiPost('/list', {})];
  const newer = apiGet('/list');
  for (const call of calls) call.answer(200);
  expect(await Promise.all([...posts, newer])).toMatchObject(Array(3).fill({ ok: true, status: 200, data: {} }));
});

test('a list that became stale while it loaded is loaded again, once the changes have stopped', async () => {
  jest.useFakeTimers();
  // Without a `client` token there is no session, and the PATCHes below would not count as data
  // changes, so the list would not load again.
  dispatch({ type: 'SET_HEADER', headers: { client: 'this phone' } });
  const change = async () => {
    const answer = apiPatch('/list/1');
    calls.at(-1)?.answer(200);
    await answer;
  };
  const list = apiGet('/list');
  await change();
  await jest.advanceTimersByTimeAsync(4000);
  await change();
  // The list took 4 s to load, so its repeat needs 4 s without a change. The last change was at 4
  // s, and those at 7, 10 and 13 s each come before that time is up, which moves the repeat to 17
  // s.
  calls[0]?.answer(200, 'old');
  // These changes follow each other faster than the list can load.
  for (const _ of [1, 2, 3]) {
    await jest.advanceTimersByTimeAsync(3000);
    await change();
  }
  expect(calls).toHaveLength(6);
  await jest.advanceTimersByTimeAsync(5000);
  calls[6]?.answer(200, 'new');
  expect(await list).toMatchObject({ data: 'new' });
  jest.useRealTimers();
});

const expired = { message: 'Please login again!', title: 'Error', typeOf: 'loggedOut' };

// A row checks just the fields it names. The text of a refusal comes from the first field present,
// in the order `errors`, `messages`, `message`, `error`. An empty `errors` array therefore hides
// the `message` next to it, and `error: true` is no text, so both end in the general message with
// the status.
test.each([
  ['/list', 401, {}, expired],
  ['/list', 401, { errors: [] }, expired],
  ['/list', 401, { errors: ['Expired', 'Sign in'] }, { ...expired, message: 'Expired\n\nSign in' }],
  ['/api/v1/auth/sign_in', 401, { errors: ['Wrong password'] }, { message: 'Wrong password', typeOf: undefined }],
  ['/list', 410, {}, { title: 'New Version', typeOf: 'updateRequired' }],
  ['/list', 411, {}, { message: 'Unauthorized access!', title: 'Unauthorize Access', typeOf: 'toast' }],
  ['/list', 412, { errors: ['not shown'] }, { message: 'The search limit has been reached.', typeOf: undefined }],
  ['/list', 429, {}, { message: expect.stringMatching(/^Hold on!/) }],
  ['/list', 422, { message: 'third', messages: ['second'], errors: ['one', 'two'] }, { message: 'one\n\ntwo' }],
  ['/list', 422, { error: 'last', messages: 'a text' }, { message: 'a text' }],
  ['/list', 500, { error: true }, { message: 'Request failed with status 500' }],
  ['/list', 500, { errors: [], message: 'not looked at' }, { message: 'Request failed with status 500' }],
  ['/list', 500, null, { message: 'Request failed with status 500' }],
])('shows the error when %s responds with %i and %j', async (path, status, body, error) => {
  const request = apiPost(path, {});
  calls[0]?.answer(status, body);
  expect(await request).toMatchObject({ ok: false, isCancelReq: false, status });
  expect(shownError()).toMatchObject({ error: true, ...error });
});

test('the end of a session is reported once, and late responses do not affect the next session', async () => {
  const signInAs = (client: string) => dispatch({ type: 'SET_HEADER', headers: { client } });
  signInAs('old');
  const requests = [apiGet('/a'), apiGet('/b'), apiGet('/c'), apiGet('/d')];
  async function showsError(index: number) {
    calls[index]?.answer(401);
    await requests[index];
    const { error } = shownError();
    dispatch({ type: 'RESET_ERROR_ON_PAGE' });
    return error;
  }
  expect([await showsError(0), await showsError(1)]).toEqual([true, false]);
  signInAs('new');
  expect(await showsError(2)).toBe(false);
  // Tokens are kept only if the session that sent the request is still the current one. Here 'old'
  // sent it and 'new' is signed in, so the `client` in the response is dropped.
  calls[3]?.answer(200, {}, { client: 'old' });
  await requests[3];
  expect(store.getState().headers).toEqual({ client: 'new' });
});

test('a sign-out cancels all requests, so that the next user gets no data of the previous one', async () => {
  const list = apiGet('/list');
  const out = logout();
  calls[1]?.answer(200);
  await out;
  // Comes too late: the sign-out has to have aborted the GET by now, so these rows can't reach its
  // caller.
  calls[0]?.answer(200, ['of the last account']);
  expect(await list).toMatchObject({ ok: false, isCancelReq: true });
});

test.each([
  ['an entry', apiPost, true],
  ['a message to the makers', (path: string) => apiPost(path, {}, { isUnlisted: true }), false],
  ['a change', apiPatch, true],
  ['a setting', (path: string) => apiSet('PATCH', path), false],
  ['a list', apiGet, false],
])('if %s gets no response, the error says that it may have arrived: %s', async (_, call, mayHaveArrived) => {
  // `sendChange` sets `mayHaveArrived` only within a session, so without this token no row would
  // get the longer message.
  dispatch({ type: 'SET_HEADER', headers: { client: 'this phone' } });
  globalThis.fetch = (async () => Promise.reject(new TypeError('Network request failed'))) as never;
  await call('/list', {});
  expect(shownError().message).toBe(
    mayHaveArrived ? 'No internet connection. It may have been saved anyway. Please check the list.' : 'No internet connection',
  );
});

test.each([502, 504])('after a %d from a gateway, the change may have arrived', async (status) => {
  dispatch({ type: 'SET_HEADER', headers: { client: 'this phone' } });
  const before = losses.get();
  const request = apiPatch('/list/1');
  // The client treats a gateway's answer as no response, so the result has no `status`.
  // `isFailure` takes a missing status for 500, which is why `losses` goes up by one.
  calls[0]?.answer(status);
  expect(await request).toMatchObject({ ok: false, isCancelReq: false, mayHaveArrived: true });
  expect(shownError().message).toMatch('It may have been saved anyway');
  expect(losses.get()).toBe(before + 1);
});

test.each([
  ['refused', 422, 0],
  // Once when it fails, and once when the retry succeeds.
  ['lost', 500, 2],
])('an entry that is %s (%i) and then succeeds makes screens reload %i times', async (_, status, times) => {
  dispatch({ type: 'SET_HEADER', headers: { client: 'this phone' } });
  const before = losses.get();
  // After the 422 the entry counts as answered, so the 200 is an ordinary first success. After the
  // 500 it stays marked as lost: the failure raises `losses` once, and the success of the second
  // try once more.
  for (const answered of [status, 200]) {
    const request = apiPost('/payments', { paid: status });
    calls.at(-1)?.answer(answered);
    await request;
  }
  expect(losses.get()).toBe(before + times);
});

test('what the phone keeps about an entry without a response does not show its contents', async () => {
  const saved = jest.spyOn(secretStorage, 'set');
  const request = apiPost('/forgot_passwords', { password: 'fresh milk' });
  calls[0]?.answer(502);
  await request;
  const kept = saved.mock.lastCall?.[1];
  expect(kept).toContain('lostAt');
  expect(kept).not.toContain('fresh milk');
});

// `isFailure` leaves out 503, so the client schedules no retry for it either.
test('503 opens the maintenance screen instead of an error', async () => {
  const request = apiGet('/list');
  calls[0]?.answer(503);
  await request;
  expect(navigate).toHaveBeenCalledWith('underMaintenance');
  expect(shownError().error).toBe(false);
});

test('a failed sign-out shows no error', async () => {
  // This function calls `request` directly and so skips `tellFailure`, but its caller still gets
  // the 401 in the result.
  const request = apiDeleteNoErrorHandle('/out', { data: { from_all_devices: true } });
  calls[0]?.answer(401, { errors: ['Expired'] });
  expect(await request).toMatchObject({ ok: false, status: 401 });
  expect(shownError().error).toBe(false);
});

test('every request sends the tokens, which change only when a response has new ones', async () => {
  const tokens = { 'access-token': 'A', client: 'C', uid: 'U' };
  // `brings` are the headers of the response, `after` the tokens that the store then holds. The
  // second response has none, the third has those of someone else, which are ignored, and the
  // fourth replaces one token and leaves the other two.
  const steps = [
    { send: apiPost, brings: tokens, after: tokens },
    { send: apiDelete, brings: {}, after: tokens },
    { send: (path: string) => apiPost(path, {}, { isForOtherUser: true }), brings: { 'access-token': 'of the new person' }, after: tokens },
    { send: apiPost, brings: { 'access-token': 'B' }, after: { ...tokens, 'access-token': 'B' } },
  ];
  for (const { send, brings, after } of steps) {
    const before = store.getState().headers;
    const request = send('/list', {});
    expect(calls.at(-1)?.init.headers).toMatchObject({ ...before, isCloneApp: 'false' });
    calls.at(-1)?.answer(200, {}, brings);
    await request;
    expect(store.getState().headers).toEqual(after);
  }
});

// The second case fails after status 200 has come in, yet `request` reads the body within the same
// `try`, so both end as 'netFailed'.
test.each([
  ['cannot be reached', async () => Promise.reject(new TypeError('Network request failed'))],
  ['breaks off its response', async () => ({ ok: true, status: 200, text: () => Promise.reject(new TypeError('Network request failed')) })],
])('a service that %s counts as a lost connection', async (_, fetched) => {
  globalThis.fetch = fetched as never;
  expect(await apiGet('/list')).toMatchObject({ ok: false, isCancelReq: false });
  expect(shownError().message).toBe('No internet connection');
});

test('a request times out after a minute', async () => {
  jest.useFakeTimers();
  const request = apiGet('/list');
  jest.advanceTimersByTime(59_999);
  expect(calls[0]?.init.signal?.aborted).toBe(false);
  jest.advanceTimersByTime(1);
  jest.useRealTimers();
  // The time-out aborts through the same controller as a cancellation, but `timedOut` tells them
  // apart. Otherwise this would count as cancelled and show no error.
  expect(await request).toMatchObject({ ok: false, isCancelReq: false });
  expect(shownError().message).toBe('The service did not answer in time');
});

test('screens retry failed loads after longer and longer pauses, and show the error only once', async () => {
  jest.useFakeTimers();
  dispatch({ type: 'SET_HEADER', headers: { client: 'this phone' } });
  const fails = async () => {
    dispatch({ type: 'RESET_ERROR_ON_PAGE' });
    const call = apiGet('/list');
    calls.at(-1)?.answer(500);
    await call;
    return shownError().error ? 'shown' : 'silent';
  };
  /** Seconds until the next retry. */
  const pause = async () => {
    const before = retries.get();
    let seconds = 0;
    while (retries.get() === before && seconds < 100) {
      await jest.advanceTimersByTimeAsync(1000);
      seconds += 1;
    }
    // The user's next action has to come after the retry.
    jest.advanceTimersByTime(1);
    return seconds;
  };
  // Each retry multiplies the next pause by 1.5, which gives 3, 4.5 and 6.75 s, counted here in
  // whole seconds as 3, 5 and 7.
  expect([await fails(), await pause()]).toEqual(['shown', 3]);
  expect([await fails(), await pause()]).toEqual(['silent', 5]);
  expect([await fails(), await pause()]).toEqual(['silent', 7]);
  // A press, typing or a load that the user waits for ends the series: the pause goes back to 3 s
  // and the error is shown again.
  notePress();
  expect([await fails(), await pause()]).toEqual(['shown', 3]);
  noteTyping();
  expect([await fails(), await pause()]).toEqual(['shown', 3]);
  noteUserWaiting();
  expect([await fails(), await pause()]).toEqual(['shown', 3]);
  const call = apiGet('/list');
  calls.at(-1)?.answer(200);
  await call;
  // A successful load schedules no retry, so the count runs to its limit of 100, far beyond the
  // longest pause of 30 s.
  expect(await pause()).toBe(100);
  jest.useRealTimers();
});

test('a query string keeps special characters and leaves out only undefined and null', async () => {
  const request = apiGet('/list', {
    name: 'Milk & "Ghee" #1',
    none: undefined,
    empty: '',
    nothing: null,
    no: false,
    day: new Date(0),
    unreadable: new Date(''),
    data: { all: true },
  });
  calls[0]?.answer(200);
  await request;
  // Parsing the address again shows that `&`, `#` and the quotes stayed within the value instead
  // of splitting the query.
  const { searchParams } = new URL(calls[0]?.url ?? '', 'http://service');
  expect(Object.fromEntries(searchParams)).toEqual({
    name: 'Milk & "Ghee" #1',
    empty: '',
    no: 'false',
    day: '1970-01-01T00:00:00.000Z',
    unreadable: '',
    data: '{"all":true}',
  });
});

test('a response that arrived while the app was in the background is no time-out', async () => {
  jest.useFakeTimers();
  // On return, Android runs the time-out while the app still reads the response.
  const text = () => new Promise((read) => setTimeout(read, 60_001, '["row"]'));
  globalThis.fetch = (async () => ({ ok: true, status: 200, headers: new Map(), text })) as never;
  const request = apiGet('/list');
  // Passes the limit of 60 s while `text` is still pending. `request` has stopped its timer once
  // `fetch` resolved, so nothing aborts; the async variant lets that happen before the clock
  // moves.
  await jest.advanceTimersByTimeAsync(60_001);
  jest.useRealTimers();
  expect(await request).toMatchObject({ ok: true, data: ['row'] });
});
