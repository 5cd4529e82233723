import { closeLoadError } from '../messages';
import { dataChanges, noteDataChange, waitForQuiet } from './dataChanges';
import { isAutoRetry, noteLoss, rescheduleRetry, scheduleRetry } from './losses';
import { type Params, queryOf } from './query';
import { type ApiResult, inFlight, isFailure, type RequestOptions, request, session } from './request';
import { type Reason, tellFailure } from './tellFailure';
import { askToRecordAgain, entryOf, noteAnswered, noteLost } from './unanswered';

type Options = Pick<RequestOptions, 'isForOtherUser'> & {
  reason?: Reason;
  /**
   * Tells a retry from a new entry, as the pressed button does by default. A form with several submit buttons passes a value that stays
   * the same until the form is filled in again.
   */
  step?: unknown;
  /** No list shows whether the request has arrived, so no message refers the user to one. */
  isUnlisted?: boolean;
};
type SendOptions = Options & RequestOptions;

/** The GETs in flight. */
const gets = new Map<AbortController, { list: string; page: number }>();

/** For the sign-out: the next user must not get data that the previous one requested. */
export function cancelAll() {
  for (const call of [...inFlight, ...gets.keys()]) call.abort();
}

/**
 * Loads data. A new GET cancels the previous ones of the same path, whatever their parameters, except for earlier pages: several pages may
 * load at the same time, and if one fails, so do the others. Other lists that load from the same path at the same time each need a `list`
 * name of their own. An error about a list closes as soon as it has loaded.
 */
export async function apiGet(path: string, params?: Params, list = path): Promise<ApiResult> {
  const page = Number(params?.page ?? 1);
  cancelGets(list, page);
  const cancel = new AbortController();
  gets.set(cancel, { list, page });
  const sentBy = session();
  const isRetry = isAutoRetry();
  const result = await getCurrent(path + queryOf(params), cancel);
  gets.delete(cancel);
  if (result.ok) {
    const isWhole = ![...gets.values()].some((get) => get.list === list);
    if (isWhole) closeLoadError(list);
  } else if (!result.isCancelReq) {
    cancelGets(list);
    const hasFailed = isFailure(result.status);
    if (hasFailed) scheduleRetry();
    // The user already knows that the list failed to load.
    if (!hasFailed || !isRetry) tellFailure(result, { path, sentBy, list });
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
async function getCurrent(url: string, cancel: AbortController) {
  let loadTime = 0;
  while (true) {
    const { count } = dataChanges;
    const sentAt = performance.now();
    const result = await request('GET', url, undefined, { cancel });
    if (!result.ok || dataChanges.count === count) return result;
    loadTime += performance.now() - sentAt;
    await waitForQuiet(loadTime, cancel.signal);
  }
}

/** Records an entry, or sends customers a message. A retry after a lost response does it a second time only if the user wants that. */
export async function apiPost(path: string, body?: Params, options: Options = {}): Promise<ApiResult> {
  const entry = entryOf(path, body, options.step);
  // Before the sign-in, a retry may simply succeed.
  const isSecondTry = session() !== undefined && entry.lostAt !== undefined;
  const result = await sendChange('POST', path, body, { ...options, entry });
  if (!result.ok) {
    if (isFailure(result.status)) noteLost(entry);
    // If a retry is refused, the first attempt may still have arrived.
    else if (!isSecondTry) noteAnswered(entry);
    return result;
  }
  noteAnswered(entry);
  // Android may send a request twice by itself. Nothing has loaded in between, so the app has yet to show the change.
  if (!isSecondTry) return { ...result, isRepeat: false };
  // The first attempt may have arrived too, and screens may have loaded before it did.
  noteLoss();
  const isWanted = result.isRepeat && entry.isFromNewForm && (await askToRecordAgain(entry));
  return isWanted ? apiPost(path, body, { ...options, step: entry.step }) : result;
}

/** For idempotent changes, like PATCH, PUT and DELETE, that the service takes as a POST. */
export const apiChange = (path: string, body?: Params) => sendChange('POST', path, body);
export const apiPatch = (path: string, body?: Params) => sendChange('PATCH', path, body);
export const apiPut = (path: string, body?: Params) => sendChange('PUT', path, body);
export const apiDelete = (path: string, params?: Params) => sendChange('DELETE', path + queryOf(params));
/** For settings. These requests are idempotent too, but no list shows whether they have arrived. */
export const apiSet = (method: 'POST' | 'PUT' | 'PATCH' | 'DELETE', path: string, body?: Params) =>
  sendChange(method, path, body, { isUnlisted: true });

/** For a request that changes no records: for a file, a text, a code or an online payment. Each retry counts as a new request. */
export const apiRequest = (path: string, body?: Params, { method = 'POST', ...options }: Options & { method?: string } = {}) =>
  send(method, path, body, options);
/** For the sign-out, which shows no errors: a 401 would start another sign-out. */
export const apiDeleteNoErrorHandle = (path: string, params?: Params) => request('DELETE', path + queryOf(params));

/** Sends a request that changes stored data, after which screens may be stale. */
async function sendChange(method: string, path: string, body?: Params, options: SendOptions = {}) {
  // Before the sign-in there are no records to change, and no lists that show whether a request has arrived.
  if (!session()) return send(method, path, body, options);
  dataChanges.inFlight += 1;
  const result = await send(method, path, body, { ...options, mayHaveArrived: !options.isUnlisted });
  dataChanges.inFlight -= 1;
  if (result.ok) {
    noteDataChange();
    rescheduleRetry();
  } else if (isFailure(result.status)) {
    // The service may have made the change anyway.
    noteLoss();
  }
  return result;
}

/** Sends a request, and shows an error if it fails. */
async function send(method: string, path: string, body?: Params, options: SendOptions = {}) {
  const sentBy = session();
  const result = await request(method, path, body, options);
  if (!result.ok && !result.isCancelReq) tellFailure(result, { path, sentBy, reason: options.reason });
  return result;
}
