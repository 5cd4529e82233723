import { Platform } from 'react-native';
import { device } from '../platform/device';
import { bookChanges } from './bookChanges';
import { t } from './i18n';
import { isAskedByItself, noteCame, noteLoss, noteMissing, noteThrough } from './losses';
import { type Params, queryOf } from './query';
import type { Refusal } from './refusal';
import { settings } from './settings';
import { dispatch, store } from './store';
import { notePressLost } from './taps';
import { type Reason, refusalIn, session, tellRefusal } from './tellRefusal';
import { type Entry, entryOf, isMeantAgain, noteAnswered } from './unanswered';

/**
 * An answer of the service, or why there is none. Nothing is ever thrown at a caller, who reads it by `core/serverCalls`.
 * `isRepeat`: the service had done it at an earlier try, and what screens have loaded since may count it already.
 */
export type Answer = { ok: true; status: number; data: unknown; isRepeat?: boolean } | Failure;
type Failure = { ok: false; isCancelReq: boolean; status?: number; refusal?: Refusal; mayHaveArrived?: boolean };

type Options = {
  /** The answer brings the tokens of somebody else. */
  isForOther?: boolean;
  reason?: Reason;
  /** For a form that several buttons can send: something that stays the same until the form is filled in anew. */
  step?: unknown;
  /** No list shows whether it has arrived. */
  isUnlisted?: boolean;
};
type Sending = Options & {
  cancel?: AbortController;
  entry?: Entry;
  /** Something, for good. */
  changes?: boolean;
  /** Nobody is told what went wrong. */
  isSilent?: boolean;
  /** What a GET brings: an error that it did not load goes once it has come. */
  list?: string;
};

const TIME_OUT = 60_000;
const TOKENS = ['access-token', 'client', 'uid'];
/** A browser asks another host first whether it may send a header, and a service that doesn't know this one says no. */
const sendsKeys = Platform.OS !== 'web' || !settings.apiUrl;

/** The newest GET of each path that still runs. */
const running = new Map<string, AbortController>();
const underWay = new Set<AbortController>();
/** When something was changed last. */
let changedAt = 0;
/** The call may go well the next time. 503 is no failure: the service rests. */
export const isFailure = (status = 500) => status >= 500 && status !== 503;

/** For the sign-out: whoever signs in next gets nothing that was asked for before. */
export function cancelAll() {
  for (const call of [...underWay, ...running.values()]) call.abort();
}

/**
 * A new GET of a path cancels the one still running, whatever their parameters. Lists of one path that stand side by side each
 * name themselves: `list`.
 */
export async function apiGet(path: string, params?: Params, list = path): Promise<Answer> {
  running.get(list)?.abort();
  const cancel = new AbortController();
  running.set(list, cancel);
  const answer = await getCurrent(path + queryOf(params), { cancel, list });
  if (running.get(list) === cancel) running.delete(list);
  if (answer.ok) noteCame(list);
  else if (!answer.isCancelReq && isFailure(answer.status)) noteMissing(list);
  return answer;
}

/**
 * What was changed while an answer was under way may stand there as before: it is asked for again, but not before nothing has been
 * changed for as long as it takes. Else a slow line would bring one old list after the other to somebody who goes on delivering.
 */
async function getCurrent(url: string, sending: { cancel: AbortController; list: string }, spent = 0): Promise<Answer> {
  const { count } = bookChanges;
  const askedAt = performance.now();
  const answer = await send('GET', url, undefined, sending);
  if (!answer.ok || bookChanges.count === count) return answer;
  const time = spent + performance.now() - askedAt;
  while (performance.now() < changedAt + time && !sending.cancel.signal.aborted) await new Promise((later) => setTimeout(later, 100));
  return getCurrent(url, sending, time);
}

/** Enters something into the books, or sends customers a message. Sent again after a lost answer, it does so twice only if the user says so. */
export const apiPost = (path: string, body?: Params, options?: Options) =>
  send('POST', path, body, { ...options, entry: entryOf(path, body, options?.step), changes: true });
/** Leaves the same behind however often it is sent, as PATCH, PUT and DELETE do, where the service wants a POST. */
export const apiChange = (path: string, body?: Params) => send('POST', path, body, { changes: true });
/** The same for how somebody wants the app or the service to be: no list shows whether that has arrived. */
export const apiSet = (method: 'POST' | 'PUT' | 'PATCH' | 'DELETE', path: string, body?: Params) =>
  send(method, path, body, { changes: true, isUnlisted: true });
/** Neither enters nor changes anything: asks for a file, a text, a code, an online payment. Asked again, it is done again. */
export const apiRequest = (path: string, body?: Params, { method = 'POST', ...options }: Options & { method?: string } = {}) =>
  send(method, path, body, options);
export const apiPatch = (path: string, body?: Params) => send('PATCH', path, body, { changes: true });
export const apiPut = (path: string, body?: Params) => send('PUT', path, body, { changes: true });
export const apiDelete = (path: string, params?: Params) => send('DELETE', path + queryOf(params), undefined, { changes: true });
/** For the sign-out: a refusal of it must not start another one. */
export const apiDeleteNoErrorHandle = (path: string, params?: Params) =>
  send('DELETE', path + queryOf(params), undefined, { isSilent: true });

async function send(method: string, path: string, body?: Params, options: Sending = {}): Promise<Answer> {
  const { entry, list, isSilent = false } = options;
  const sentBy = session();
  // Who is not signed in has no books, nor a list that could tell what became of a call.
  const isChange = sentBy !== undefined && options.changes === true;
  const isSecondTry = isChange && entry?.lostAt !== undefined;
  const isToldBefore = list !== undefined && isAskedByItself();

  const answer = await reach(method, path, body, options);
  if (typeof answer === 'string') {
    const isCancelReq = answer === 'cancelled';
    const mayHaveArrived = isChange && !options.isUnlisted;
    if (!isCancelReq && !isSilent && !isToldBefore) {
      const why = t(`error.${answer}`);
      dispatch({ type: 'ERROR_ON_PAGE', message: mayHaveArrived ? `${why}. ${t('error.mayHaveArrived')}` : why, list });
    }
    if (isChange) noteLostChange(entry);
    return { ok: false, isCancelReq, mayHaveArrived };
  }

  const { response, data } = answer;
  const { status } = response;
  if (!response.ok) {
    const refusal = data as Refusal;
    const hasFailed = isFailure(status);
    if (hasFailed && isChange) noteLostChange(entry);
    // A refusal says nothing about an earlier try, which may have arrived.
    if (!hasFailed && !isSecondTry) noteAnswered(entry);
    // Other refusals have words of their own, which an error about another list must not hide.
    const missing = hasFailed || status === 411 ? list : undefined;
    if (!isSilent && !(hasFailed && isToldBefore)) tellRefusal(status, refusal, path, sentBy, options.reason, missing);
    return { ok: false, isCancelReq: false, status, refusal };
  }

  noteAnswered(entry);
  // The first try may have arrived, and nobody knows whether screens have loaded before that or after it.
  if (isSecondTry) noteLoss();
  // Somebody else may have signed in meanwhile.
  if (!options.isForOther && sentBy === session()) keepTokens(response.headers);
  const isRepeat = isSecondTry && Boolean(response.headers.get('Idempotent-Replayed'));
  if (isRepeat && entry.isFromNewForm && (await isMeantAgain(entry))) return apiPost(path, body, { ...options, step: entry.step });
  if (isChange) noteChange();
  return { ok: true, status, data, isRepeat };
}

/** Nobody knows whether it has arrived: screens may be wrong since, and who presses again means it. */
function noteLostChange(entry?: Entry) {
  if (entry) entry.lostAt = new Date();
  notePressLost();
  noteLoss();
}

function noteChange() {
  bookChanges.count += 1;
  changedAt = performance.now();
  noteThrough();
}

/** Asks the service. Gives its answer, read, or why there is none. */
async function reach(method: string, path: string, body: Params | undefined, { entry, cancel = new AbortController() }: Sending) {
  let timedOut = false;
  const timer = setTimeout(() => {
    timedOut = true;
    cancel.abort();
  }, TIME_OUT);
  underWay.add(cancel);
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
      // Browsers keep some refusals, such as 410, for good. (For 'no-store' React Native would add to the address.)
      cache: 'reload',
    });
    const text = await response.text();
    // The answer may have come in while a newer GET was cancelling this one.
    if (cancel.signal.aborted) throw new Error('cancelled');
    // The gateway before the service doesn't know either what became of the call.
    if (response.status === 502 || response.status === 504) return 'noAnswer';
    // The page of a Wi-Fi network that wants a login comes with a good status too: then `parse` throws.
    const data: unknown = response.ok ? (JSON.parse(text || '{}') ?? {}) : refusalIn(text);
    return { response, data };
  } catch {
    if (timedOut) return 'noAnswer';
    return cancel.signal.aborted ? 'cancelled' : 'netFailed';
  } finally {
    underWay.delete(cancel);
    clearTimeout(timer);
  }
}

/** Only those that are new, as the device writes down every change of the store's headers. */
function keepTokens(answered: Headers) {
  const held = store.getState().headers;
  const changed = TOKENS.flatMap((name) => {
    const token = answered.get(name);
    return token && token !== held[name] ? [[name, token]] : [];
  });
  if (changed.length > 0) dispatch({ type: 'SET_HEADER', headers: Object.fromEntries(changed) });
}

/** Built anew for each request, as a sign-in or sign-out may have come between. */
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
