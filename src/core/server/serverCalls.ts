import { t } from '../i18n';
import { closeOldError } from '../messages';
import { dispatch } from '../store';
import { type Outcome, type Refusal, reasonOf } from './refusal';
import type { ApiResult } from './request';

/**
 * The result of every action. After a failure, the screen has to show `message` if there is one; otherwise the user has already seen
 * the error. Requests that a newer one has cancelled show none. `isForbidden`: the user lacks the right, so a retry won't help.
 * `mayHaveArrived`: the service may have made the change anyway.
 */
export type ActionResult<Extra extends object = object> =
  | ({ success: true; message?: string; isCancelReq?: undefined; mayHaveArrived?: undefined } & Extra)
  | ({ success: false; message?: string; isCancelReq?: boolean; isForbidden?: boolean; mayHaveArrived?: boolean } & {
      [Name in Exclude<keyof Extra, 'message'>]?: undefined;
    });

type Check<Value> = (value: unknown) => value is Value;
type Shape = Check<unknown> | Record<string, Check<unknown>>;
type Read<S> = S extends Check<infer Value> ? Value : { [Name in keyof S]: S[Name] extends Check<infer Value> ? Value : never };

/** Checks for the shape of a response: `{ customers: isList<Customer>, total: isAny<number> }`, or `isList<Product>` for a bare list. */
export const isList = <Row>(value: unknown): value is Row[] => Array.isArray(value);
export const isRecord = <Fields extends object>(value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
/** For a required text, such as the address of a file. */
export const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';
/** The service may send an amount as a string. */
export const isAmount = (value: unknown): value is number | string =>
  (typeof value === 'number' || isText(value)) && Number.isFinite(Number(value));
/** For a flag by which the service confirms a step. Without it, the step counts as failed. */
export const isYes = (value: unknown): value is true => value === true;
/** Accepts every value, for texts and numbers that a screen can do without. The real service doesn't always send what it documents. */
export const isAny = <Value>(_: unknown): _ is Value => true;

/** For an optional value: it may be missing, null or an empty string. */
export const isOptional =
  <Value>(check: Check<Value>) =>
  (value: unknown): value is Value | null | undefined =>
    value === undefined || value === null || value === '' || check(value);

const fits = (data: unknown, shape: Shape) =>
  typeof shape === 'function'
    ? shape(data)
    : isRecord<Record<string, unknown>>(data) && Object.keys(shape).every((name) => shape[name]?.(data[name]));

type Options = {
  /** The screen shows the `message` of a refusal itself. By default the app does. */
  screenTells?: boolean;
  /** Separates several reasons of a refusal; ", " by default. */
  between?: string;
  /** Shows a refusal without the title "Error". */
  typeOf?: 'toast';
};

/**
 * Waits for a request and checks that the response has the given shape; `data` holds it. For requests in the background, and for forms
 * and lists that show their own progress.
 */
export async function backgroundCall<S extends Shape = Record<never, never>>(
  call: Promise<ApiResult>,
  shape?: S,
  { screenTells = false, between, typeOf }: Options = {},
): Promise<ActionResult<{ data: Read<S>; status: number; isRepeat?: boolean }>> {
  const begunAt = performance.now();
  const result = await call;
  // An empty message keeps screens from adding their own "Error", which would be wrong if the change has arrived.
  if (!result.ok) {
    const { isCancelReq, mayHaveArrived, status } = result;
    return { success: false, isCancelReq, message: mayHaveArrived ? '' : undefined, isForbidden: status === 411, mayHaveArrived };
  }
  const refusal = result.data as Partial<Outcome>;
  const reason = reasonOf(refusal, between);
  const isComplete = !shape || fits(result.data, shape);
  // A refusal may have status 200. Some have no flag, only a reason.
  const isUnflagged = !isComplete && refusal.error !== false && !refusal.success && reason !== undefined;
  if (refusal.error === true || refusal.success === false || isUnflagged) {
    const message = reason ?? t('error.500');
    if (screenTells) return { success: false, message };
    dispatch({ type: 'ERROR_ON_PAGE', message, typeOf });
    return { success: false };
  }
  if (!isComplete) {
    dispatch({ type: 'ERROR_ON_PAGE', message: t('error.netFailed') });
    return { success: false };
  }
  closeOldError(begunAt);
  return { success: true, data: result.data as Read<S>, status: result.status, isRepeat: result.isRepeat };
}

/** The same with the wait dialog, which covers the app until the response is there. */
export const blockingCall: typeof backgroundCall = (call, ...reading) => {
  dispatch({ type: 'START_LOADER' });
  return backgroundCall(
    call.finally(() => dispatch({ type: 'STOP_LOADER' })),
    ...reading,
  );
};

/** For data that loads sometimes with the wait dialog and sometimes in the background, such as after a change on another screen. */
export const callFor = (isBGCall = false) => (isBGCall ? backgroundCall : blockingCall);

/** For requests that have succeeded only with status 200. Any other response, such as a 202, is a refusal. */
export async function only200(call: Promise<ApiResult>): Promise<ApiResult> {
  const result = await call;
  if (!result.ok || result.status === 200) return result;
  return { ...result, data: { error: true, message: reasonOf(result.data as Refusal) } };
}
