import { closeLoadError } from './messages';
import { createSignal } from './signal';
import { hasPressedOrTypedAfter } from './taps';

/** Steps on when nobody knows whether a change has reached the service, or when: what screens show may be wrong. */
export const losses = createSignal(0);
export const noteLoss = () => losses.set(losses.get() + 1);

/** Steps on when screens should ask again for what did not come. */
export const retries = createSignal(0);
const FIRST_PAUSE = 3000;
let pause = FIRST_PAUSE;
let retry: ReturnType<typeof setTimeout> | undefined;
/** When screens were last told to ask again. */
let retriedAt = Number.NEGATIVE_INFINITY;
/** The lists whose last load has failed. */
const missing = new Set<string>();

/** A list did not load. Its screen asks again by itself, with longer and longer pauses until the user does something. */
export function noteMissing(list: string) {
  missing.add(list);
  askLater();
}
/** A change has got through, so there is a line: what is missing comes as soon as nobody needs it any more for changes. */
export const noteThrough = () => retry && askLater();

function askLater() {
  if (!isAskedByItself()) pause = FIRST_PAUSE;
  clearTimeout(retry);
  retry = setTimeout(() => {
    retry = undefined;
    retriedAt = Date.now();
    // What nobody asks for again, as its screen was left, is no longer missed.
    missing.clear();
    pause *= 1.5;
    retries.set(retries.get() + 1);
  }, pause);
}
export function noteCame(list: string) {
  missing.delete(list);
  closeLoadError(list);
  if (missing.size > 0) return;
  clearTimeout(retry);
  retry = undefined;
}

/** Somebody waits for what loads from now on, such as a screen that has just opened: he is told if it does not come. */
export const noteAwaited = () => {
  retriedAt = Number.NEGATIVE_INFINITY;
};

/** The user has neither pressed nor typed anything since the last retry: he has been told already that something did not load. */
export const isAskedByItself = () => !hasPressedOrTypedAfter(retriedAt);
