import { closeLoadError } from '../messages';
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
/** The lists whose last load has failed. */
const failedLists = new Set<string>();

/** Schedules a retry for a list that failed to load. The pauses between retries grow until the user does something. */
export function noteLoadFailed(list: string) {
  failedLists.add(list);
  scheduleRetry();
}
/** Call after a successful change: the connection works again. A pending retry then runs soon, but waits for further changes to finish. */
export const rescheduleRetry = () => retryTimer && scheduleRetry();

function scheduleRetry() {
  if (!isAutoRetry()) pause = FIRST_PAUSE;
  clearTimeout(retryTimer);
  retryTimer = setTimeout(() => {
    retryTimer = undefined;
    retriedAt = performance.now();
    // Lists of closed screens are not requested again, so stop tracking them.
    failedLists.clear();
    pause = Math.min(1.5 * pause, LONGEST_PAUSE);
    retries.set(retries.get() + 1);
  }, pause);
}
export function noteLoaded(list: string) {
  failedLists.delete(list);
  closeLoadError(list);
  if (failedLists.size > 0) return;
  clearTimeout(retryTimer);
  retryTimer = undefined;
}

/** Call before a load that the user is waiting for, such as that of a new screen: if it fails, they see an error. */
export const noteUserWaiting = () => {
  retriedAt = Number.NEGATIVE_INFINITY;
};

/** Whether the user has neither pressed nor typed since the last retry. Further load errors are not shown then. */
export const isAutoRetry = () => !hasPressedOrTypedAfter(retriedAt);
