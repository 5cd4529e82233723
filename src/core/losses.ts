import { createSignal } from './signal';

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

/** `isRepeat`: what it enters may have been there already, and counted by what was loaded meanwhile. */
export function noteThrough(isRepeat = false) {
  if (!isUnclear && !isRepeat) return;
  isUnclear = false;
  step();
}
