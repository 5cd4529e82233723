import type { Answer } from './apiClient';
import { t } from './i18n';
import { closeOldError } from './messages';
import { type Outcome, type Refusal, reasonOf } from './refusal';
import { dispatch } from './store';

/**
 * What every action resolves to. After a failure `message` is there only for the screen to show: without it, the user has
 * been told. A call that a newer one has cancelled says nothing at all. `isForbidden`: the user lacks the right, now and the next time.
 * `mayHaveArrived`: what it was to change may be changed all the same.
 */
export type ActionResult<Extra extends object = object> =
  | ({ success: true; message?: string; isCancelReq?: undefined; mayHaveArrived?: undefined } & Extra)
  | ({ success: false; message?: string; isCancelReq?: boolean; isForbidden?: boolean; mayHaveArrived?: boolean } & {
      [Name in Exclude<keyof Extra, 'message'>]?: undefined;
    });

type Check<Value> = (value: unknown) => value is Value;
type Shape = Check<unknown> | Record<string, Check<unknown>>;
type Read<S> = S extends Check<infer Value> ? Value : { [Name in keyof S]: S[Name] extends Check<infer Value> ? Value : never };

/** For the shape of an answer: `{ customers: isList<Customer>, total: isAny<number> }`, or `isList<Product>` where the body is the list. */
export const isList = <Row>(value: unknown): value is Row[] => Array.isArray(value);
export const isRecord = <Fields extends object>(value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
/** For what nothing goes on without, such as the address of a file. */
export const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';
/** A sum may come as a text. */
export const isAmount = (value: unknown): value is number | string =>
  (typeof value === 'number' || isText(value)) && Number.isFinite(Number(value));
/** For a step that the service confirms by a flag: without it nothing counts as done. */
export const isYes = (value: unknown): value is true => value === true;
/** Whatever comes: the real service may send more or less than it says, and a missing text or number breaks no screen. */
export const isAny = <Value>(_: unknown): _ is Value => true;

/** For what need not be there: missing, null and empty are the same. */
export const isOptional =
  <Value>(check: Check<Value>) =>
  (value: unknown): value is Value | null | undefined =>
    value === undefined || value === null || value === '' || check(value);

const fits = (data: unknown, shape: Shape) =>
  typeof shape === 'function'
    ? shape(data)
    : isRecord<Record<string, unknown>>(data) && Object.keys(shape).every((name) => shape[name]?.(data[name]));

type Options = {
  /** The screen shows the `message` of a refusal; else it stands at the foot by itself. Never both. */
  screenTells?: boolean;
  /** Between several reasons of a refusal; else a comma and a blank. */
  between?: string;
};

/**
 * Waits for a call and reads its answer: `data` is there when it went well and has the shape that was asked for. For a form
 * whose button shows the progress, a list that shows its outline, and whatever the user does not wait for.
 */
export async function backgroundCall<S extends Shape = Record<never, never>>(
  call: Promise<Answer>,
  shape?: S,
  { screenTells = false, between }: Options = {},
): Promise<ActionResult<{ data: Read<S>; status: number; isRepeat?: boolean }>> {
  const begunAt = Date.now();
  const answer = await call;
  // An empty message, so that no screen adds a word of its own: "Error" would deny what may have arrived.
  if (!answer.ok) {
    const { isCancelReq, mayHaveArrived, status } = answer;
    return { success: false, isCancelReq, message: mayHaveArrived ? '' : undefined, isForbidden: status === 411, mayHaveArrived };
  }
  // A refusal may come with a good status.
  const refusal = answer.data as Partial<Outcome>;
  if (refusal.error === true || refusal.success === false) {
    const message = reasonOf(refusal, between) ?? t('error.500');
    if (screenTells) return { success: false, message };
    dispatch({ type: 'ERROR_ON_PAGE', message });
    return { success: false };
  }
  if (shape && !fits(answer.data, shape)) {
    dispatch({ type: 'ERROR_ON_PAGE', message: t('error.netFailed') });
    return { success: false };
  }
  closeOldError(begunAt);
  return { success: true, data: answer.data as Read<S>, status: answer.status, isRepeat: answer.isRepeat };
}

/** The same under the wait dialog, which covers the app until the answer is there. */
export const blockingCall: typeof backgroundCall = (call, ...reading) => {
  dispatch({ type: 'START_LOADER' });
  return backgroundCall(
    call.finally(() => dispatch({ type: 'STOP_LOADER' })),
    ...reading,
  );
};

/** Some loads run under the wait dialog at one time and unseen at another, such as after a change elsewhere: `isBGCall` tells. */
export const callFor = (isBGCall = false) => (isBGCall ? backgroundCall : blockingCall);

/** For calls that succeed with status 200 alone: what comes with another good one is a refusal. */
export async function strict(call: Promise<Answer>): Promise<Answer> {
  const answer = await call;
  if (!answer.ok || answer.status === 200) return answer;
  return { ...answer, data: { error: true, message: reasonOf(answer.data as Refusal) } };
}
