import { Platform } from 'react-native';
import { device } from '../../platform/device';
import { settings } from '../settings';
import { dispatch, store } from '../store';
import type { Params } from './query';
import { type Refusal, refusalIn } from './refusal';
import type { Entry } from './unanswered';

/**
 * The response to a request, or why there is none. Requests never throw; actions read the result with `serverCalls.ts`.
 * `isRepeat`: the service had already handled an earlier attempt, so data that was loaded since may include the change.
 */
export type ApiResult = { ok: true; status: number; data: unknown; isRepeat?: boolean } | Failure;
/** Only a refusal has a `status`. Otherwise there was no response, and `why` is the reason. */
export type Failure = {
  ok: false;
  isCancelReq: boolean;
  status?: number;
  refusal?: Refusal;
  why?: 'noAnswer' | 'netFailed';
  mayHaveArrived?: boolean;
};

export type RequestOptions = {
  cancel?: AbortController;
  entry?: Entry;
  /** The response carries the tokens of another user, such as a new delivery person. */
  isForOtherUser?: boolean;
  /** Without a response, the user has to check in a list whether the service has made the change. */
  mayHaveArrived?: boolean;
};

const TIME_OUT = 60_000;
const TOKENS = ['access-token', 'client', 'uid'];
/** Whether requests can carry idempotency keys. From a web page, a service on another host would refuse a header that it doesn't know. */
const sendsKeys = Platform.OS !== 'web' || !settings.apiUrl;

export const inFlight = new Set<AbortController>();

/** Identifies the current sign-in on this device. */
export const session = () => store.getState().headers.client;

/** Whether the service has failed or given no response, so that a retry may succeed. 503 means maintenance instead. */
export const isFailure = (status = 500) => status >= 500 && status !== 503;

/** Sends a request with the user's tokens, and keeps new ones from the response. Shows no errors. */
export async function request(
  method: string,
  path: string,
  body?: Params,
  { cancel = new AbortController(), entry, isForOtherUser, mayHaveArrived }: RequestOptions = {},
): Promise<ApiResult> {
  const sentBy = session();
  const noResponse = (why: Failure['why'], isCancelReq = false): Failure => ({ ok: false, isCancelReq, why, mayHaveArrived });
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
      // Browsers would keep the customers for the next user, and some errors, such as 410, forever. The phone app keeps nothing
      // (app.config.ts), and with 'no-store' it would add a parameter to the address.
      cache: Platform.OS === 'web' ? 'no-store' : 'default',
      // Android would send the cookies of one user with the requests of the next.
      credentials: Platform.OS === 'web' ? 'same-origin' : 'omit',
    });
    // React Native's fetch has the whole response by now. If it arrived while the app was in the background, the time-out is due too.
    if (Platform.OS !== 'web') clearTimeout(timer);
    const { ok, status } = response;
    const text = await response.text();
    // The response may have arrived just as a newer GET cancelled this one.
    if (cancel.signal.aborted) throw new Error('cancelled');
    // Sent by a gateway, which doesn't know either whether the service has processed the request.
    if (status === 502 || status === 504) return noResponse('noAnswer');
    if (!ok) return { ok, isCancelReq: false, status, refusal: refusalIn(text) };
    // The login page of a public Wi-Fi also has status 200, but is no JSON: then `parse` throws.
    const data: unknown = JSON.parse(text.trim() || '{}') ?? {};
    // Another user may have signed in meanwhile.
    if (!isForOtherUser && sentBy === session()) keepTokens(response.headers);
    return { ok, status, data, isRepeat: Boolean(response.headers.get('Idempotent-Replayed')) };
  } catch {
    return timedOut ? noResponse('noAnswer') : noResponse('netFailed', cancel.signal.aborted);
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
