import { Platform } from 'react-native';
import { device } from '../../platform/device';
import { t } from '../i18n';
import { settings } from '../settings';
import { dispatch, store } from '../store';
import { notePressFailed } from '../taps';
import { dataChanges, noteDataChange, waitForQuiet } from './dataChanges';
import { isAutoRetry, noteLoaded, noteLoadFailed, noteLoss, rescheduleRetry } from './losses';
import { type Params, queryOf } from './query';
import type { Refusal } from './refusal';
import { type Reason, refusalIn, session, tellRefusal } from './tellRefusal';
import { askToRecordAgain, type Entry, entryOf, noteAnswered } from './unanswered';

/**
 * The response to a request, or why there is none. Requests never throw; actions read the result with `serverCalls.ts`.
 * `isRepeat`: the service had already handled an earlier attempt, so data that was loaded since may include the change.
 */
export type ApiResult = { ok: true; status: number; data: unknown; isRepeat?: boolean } | Failure;
type Failure = { ok: false; isCancelReq: boolean; status?: number; refusal?: Refusal; mayHaveArrived?: boolean };

type Options = {
  /** The response carries the tokens of another user, such as a new delivery person. */
  isForOtherUser?: boolean;
  reason?: Reason;
  /**
   * Tells a retry from a new entry, as the pressed button does by default. A form with several submit buttons passes a value that stays
   * the same until the form is filled in again.
   */
  step?: unknown;
  /** No list shows whether the request has arrived, so no message refers the user to one. */
  isUnlisted?: boolean;
};
type SendOptions = Options & {
  cancel?: AbortController;
  entry?: Entry;
  /** The request changes stored data. */
  changes?: boolean;
  /** Shows no error. */
  isSilent?: boolean;
  /** Names the list that a GET loads. An error about it closes as soon as the list has loaded. */
  list?: string;
};

const TIME_OUT = 60_000;
const TOKENS = ['access-token', 'client', 'uid'];
/** Whether requests can carry idempotency keys. From a web page, a service on another host would refuse a header that it doesn't know. */
const sendsKeys = Platform.OS !== 'web' || !settings.apiUrl;

/** The GETs in flight. */
const gets = new Map<AbortController, { list: string; page: number }>();
const inFlight = new Set<AbortController>();
/** Whether the service has failed, so that a retry may succeed. 503 means maintenance instead. */
export const isFailure = (status = 500) => status >= 500 && status !== 503;

/** For the sign-out: the next user must not get data that the previous one requested. */
export function cancelAll() {
  for (const call of [...inFlight, ...gets.keys()]) call.abort();
}

/**
 * Loads data. A new GET cancels the previous ones of the same path, whatever their parameters, except for earlier pages: several pages may
 * load at the same time, and if one fails, so do the others. Other lists that load from the same path at the same time each need a `list`
 * name of their own.
 */
export async function apiGet(path: string, params?: Params, list = path): Promise<ApiResult> {
  const page = Number(params?.page ?? 1);
  cancelGets(list, page);
  const cancel = new AbortController();
  gets.set(cancel, { list, page });
  const result = await getCurrent(path + queryOf(params), { cancel, list });
  gets.delete(cancel);
  if (result.ok) {
    const isWhole = ![...gets.values()].some((get) => get.list === list);
    if (isWhole) noteLoaded(list);
  } else if (!result.isCancelReq) {
    cancelGets(list);
    if (isFailure(result.status)) noteLoadFailed(list);
  }
  return result;
}

/** Cancels the GETs of a list that are in flight, from this page on. */
function cancelGets(list: string, from = 1) {
  for (const [cancel, get] of gets) {
    if (get.list !== list || get.page < from) continue;
    cancel.abort();
    gets.delete(cancel);
  }
}

/** If data changes while a GET is in flight, its response may be stale, so the GET is repeated. */
async function getCurrent(url: string, options: { cancel: AbortController; list: string }): Promise<ApiResult> {
  let loadTime = 0;
  while (true) {
    const { count } = dataChanges;
    const sentAt = performance.now();
    const result = await send('GET', url, undefined, options);
    if (!result.ok || dataChanges.count === count) return result;
    loadTime += performance.now() - sentAt;
    await waitForQuiet(loadTime, options.cancel.signal);
  }
}

/** Records an entry, or sends customers a message. A retry after a lost response does it a second time only if the user wants that. */
export const apiPost = (path: string, body?: Params, options?: Options) =>
  send('POST', path, body, { ...options, entry: entryOf(path, body, options?.step), changes: true });
/** For idempotent changes, like PATCH, PUT and DELETE, that the service takes as a POST. */
export const apiChange = (path: string, body?: Params) => send('POST', path, body, { changes: true });
/** For settings. These requests are idempotent too, but no list shows whether they have arrived. */
export const apiSet = (method: 'POST' | 'PUT' | 'PATCH' | 'DELETE', path: string, body?: Params) =>
  send(method, path, body, { changes: true, isUnlisted: true });
/** For a request that changes no records: for a file, a text, a code or an online payment. Each retry counts as a new request. */
export const apiRequest = (path: string, body?: Params, { method = 'POST', ...options }: Options & { method?: string } = {}) =>
  send(method, path, body, options);
export const apiPatch = (path: string, body?: Params) => send('PATCH', path, body, { changes: true });
export const apiPut = (path: string, body?: Params) => send('PUT', path, body, { changes: true });
export const apiDelete = (path: string, params?: Params) => send('DELETE', path + queryOf(params), undefined, { changes: true });
/** For the sign-out, which shows no errors: a 401 would start another sign-out. */
export const apiDeleteNoErrorHandle = (path: string, params?: Params) =>
  send('DELETE', path + queryOf(params), undefined, { isSilent: true });

async function send(method: string, path: string, body?: Params, options: SendOptions = {}): Promise<ApiResult> {
  const { entry, list, isSilent = false } = options;
  const sentBy = session();
  // Before the sign-in there are no records to change, and no lists that show whether a request has arrived.
  const isChange = sentBy !== undefined && options.changes === true;
  const isSecondTry = isChange && entry?.lostAt !== undefined;
  const isSilentRetry = list !== undefined && isAutoRetry();

  if (isChange) dataChanges.inFlight += 1;
  const result = await request(method, path, body, options);
  if (isChange) dataChanges.inFlight -= 1;
  if (typeof result === 'string') {
    const isCancelReq = result === 'cancelled';
    const mayHaveArrived = isChange && !options.isUnlisted;
    if (!isCancelReq && !isSilent && !isSilentRetry) {
      const why = t(`error.${result}`);
      dispatch({ type: 'ERROR_ON_PAGE', message: mayHaveArrived ? `${why}. ${t('error.mayHaveArrived')}` : why, list });
    }
    if (isChange) noteLostChange(entry);
    return { ok: false, isCancelReq, mayHaveArrived };
  }

  const { response, data } = result;
  const { status } = response;
  if (!response.ok) {
    const refusal = data as Refusal;
    const hasFailed = isFailure(status);
    if (hasFailed && isChange) noteLostChange(entry);
    // If a retry is refused, the first attempt may still have arrived.
    if (!hasFailed && !isSecondTry) noteAnswered(entry);
    // Load errors of several lists share one message. Other refusals say something of their own, which has to show.
    const missing = hasFailed || status === 411 ? list : undefined;
    if (!isSilent && !(hasFailed && isSilentRetry)) tellRefusal(status, refusal, path, sentBy, options.reason, missing);
    return { ok: false, isCancelReq: false, status, refusal };
  }

  noteAnswered(entry);
  // The first attempt may have arrived too, and screens may have loaded before it did.
  if (isSecondTry) noteLoss();
  // Another user may have signed in meanwhile.
  if (!options.isForOtherUser && sentBy === session()) keepTokens(response.headers);
  const isRepeat = isSecondTry && Boolean(response.headers.get('Idempotent-Replayed'));
  if (isRepeat && entry.isFromNewForm && (await askToRecordAgain(entry))) return apiPost(path, body, { ...options, step: entry.step });
  if (isChange) {
    noteDataChange();
    rescheduleRetry();
  }
  return { ok: true, status, data, isRepeat };
}

/** Call when a change got no response and may have arrived anyway. Screens reload then, and the button soon accepts another press. */
function noteLostChange(entry?: Entry) {
  if (entry) entry.lostAt = new Date();
  notePressFailed();
  noteLoss();
}

/** Sends a request. Returns the response with its parsed body, or the reason why there is none. */
async function request(method: string, path: string, body: Params | undefined, { entry, cancel = new AbortController() }: SendOptions) {
  let timedOut = false;
  const timer = setTimeout(() => {
    timedOut = true;
    cancel.abort();
  }, TIME_OUT);
  inFlight.add(cancel);
  try {
    const response = await fetch(settings.apiUrl + path, {
      method,
      headers: {
        ...headers(),
        ...(body && { 'Content-Type': 'application/json' }),
        ...(entry && sendsKeys && { 'Idempotency-Key': entry.key }),
      },
      body: entry?.text ?? (body && JSON.stringify(body)),
      signal: cancel.signal,
      // Browsers cache some errors, such as 410, forever. (With 'no-store', React Native would add a parameter to the address.)
      cache: 'reload',
    });
    const text = await response.text();
    // The response may have arrived just as a newer GET cancelled this one.
    if (cancel.signal.aborted) throw new Error('cancelled');
    // Sent by a gateway, which doesn't know either whether the service has processed the request.
    if (response.status === 502 || response.status === 504) return 'noAnswer';
    // The login page of a public Wi-Fi also has status 200, but is no JSON: then `parse` throws.
    const data: unknown = response.ok ? (JSON.parse(text || '{}') ?? {}) : refusalIn(text);
    return { response, data };
  } catch {
    if (timedOut) return 'noAnswer';
    return cancel.signal.aborted ? 'cancelled' : 'netFailed';
  } finally {
    inFlight.delete(cancel);
    clearTimeout(timer);
  }
}

/** Stores only tokens that have changed, since each change of the store's headers is written to the device. */
function keepTokens(received: Headers) {
  const held = store.getState().headers;
  const changed = TOKENS.flatMap((name) => {
    const token = received.get(name);
    return token && token !== held[name] ? [[name, token]] : [];
  });
  if (changed.length > 0) dispatch({ type: 'SET_HEADER', headers: Object.fromEntries(changed) });
}

function headers(): Record<string, string> {
  const held = store.getState().headers;
  const tokens = TOKENS.flatMap((name) => (held[name] ? [[name, held[name]]] : []));
  return {
    ...Object.fromEntries(tokens),
    appversion: device.appVersion,
    appKey: settings.appKey,
    bundleId: device.bundleId,
    isCloneApp: settings.isCloneApp,
  };
}
