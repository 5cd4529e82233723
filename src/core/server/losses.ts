import { createSignal } from '../signal';
import { hasPressedOrTypedAfter } from '../taps';

/** Incremented when a change may or may not have reached the service. Screens reload then, since their data may be stale. */
export const losses = createSignal(0);
export const noteLoss = () => losses.set(losses.get() + 1);

/** Incremented when screens should retry failed loads. */
export const retries = createSignal(0);
const FIRST_PAUSE = 3000;
const LONGEST_PAUSE = 30_000;
let pause = FIRST_PAUSE;
let retryTimer: ReturnType<typeof setTimeout> | undefined;
let retriedAt = Number.NEGATIVE_INFINITY;

/** Call when a load has failed. The pauses between retries grow until the user does something. */
export function scheduleRetry() {
  if (!isAutoRetry()) pause = FIRST_PAUSE;
  clearTimeout(retryTimer);
  retryTimer = setTimeout(() => {
    retryTimer = undefined;
    retriedAt = performance.now();
    pause = Math.min(1.5 * pause, LONGEST_PAUSE);
    retries.set(retries.get() + 1);
  }, pause);
}
/** Call after a successful change: the connection works again, so a pending retry runs soon. */
export const rescheduleRetry = () => retryTimer && scheduleRetry();

/** Call before a load that the user is waiting for, such as that of a new screen: if it fails, they see an error. */
export const noteUserWaiting = () => {
  retriedAt = Number.NEGATIVE_INFINITY;
};

/** Whether the user has neither pressed nor typed since the last retry. Further load errors are not shown then. */
export const isAutoRetry = () => !hasPressedOrTypedAfter(retriedAt);
