import { hasPressedSince } from './messages';
import { createSignal } from './signal';
import { lastStep } from './taps';

/**
 * Steps on when a call that changes the books got no answer, and again as soon as any call gets through: what screens show
 * may be wrong since.
 */
export const losses = createSignal(0);
let isUnclear = false;

const step = () => losses.set(losses.get() + 1);

export function noteLoss() {
  isUnclear = true;
  step();
}

/** Steps on when what did not come is worth asking for again. */
export const retries = createSignal(0);
const FIRST_PAUSE = 3000;
let pause = FIRST_PAUSE;
let retry: ReturnType<typeof setTimeout>;
/** When that was last, and what the user had done until then. */
let retried = { at: Number.NEGATIVE_INFINITY, after: '' };
const missing = new Set<string>();

/**
 * A screen has not got what it shows, and may go on showing what was there before, such as a list without the payment that was
 * just taken: it asks again by itself, ever more seldom.
 */
export function noteMissing(list: string) {
  missing.add(list);
  if (!isAskedByItself()) pause = FIRST_PAUSE;
  clearTimeout(retry);
  retry = setTimeout(() => {
    retried = { at: Date.now(), after: lastStep() };
    pause *= 1.5;
    retries.set(retries.get() + 1);
  }, pause);
}
export function noteCame(list: string) {
  missing.delete(list);
  if (missing.size === 0) clearTimeout(retry);
}

/** Nobody has pressed or typed anything since: a failure has been told before. */
export const isAskedByItself = () => !hasPressedSince(retried.at) && lastStep() === retried.after;

/** `isRepeat`: what it enters may have been there already, and counted by what was loaded meanwhile. */
export function noteThrough(isRepeat = false) {
  if (!isUnclear && !isRepeat) return;
  isUnclear = false;
  step();
}
