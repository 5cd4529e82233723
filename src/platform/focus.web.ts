import { useLayoutEffect } from 'react';
import type * as android from './focus';

/** What last had the focus in each window, followed by all that lies around it there: a button may go with its own press. */
const lastIn = new WeakMap<Element, HTMLElement[]>();
let onTop = '';

/** What a window is for; its cross and its title lie inside. */
const BOX = '[role=dialog], [role=alertdialog], [role=menu], [role=navigation]';

function wayFrom(one: HTMLElement | null, window: Element): HTMLElement[] {
  return one && one !== window ? [one, ...wayFrom(one.parentElement, window)] : [];
}

window.addEventListener('focusin', ({ target }) => {
  const here = document.getElementById(onTop);
  if (here && target instanceof HTMLElement && here.contains(target)) lastIn.set(here, wayFrom(target, here));
});

function take(one: HTMLElement) {
  if (one.tabIndex < 0 && !one.hasAttribute('tabindex')) {
    // No control, but the next Tab goes on from here.
    one.tabIndex = -1;
    one.style.outline = 'none';
  }
  one.focus({ preventScroll: true });
  return document.activeElement === one;
}

function enter() {
  const here = document.getElementById(onTop);
  if (!here || here.contains(document.activeElement)) return;
  (lastIn.get(here) ?? [here.querySelector<HTMLElement>(BOX) ?? here]).some(take);
}

// What had the focus has gone, and a browser would begin again at the top of the page.
window.addEventListener(
  'keydown',
  ({ key }) => {
    const [last] = lastIn.get(document.getElementById(onTop) ?? document.body) ?? [];
    if (key === 'Tab' && document.activeElement === document.body && last?.checkVisibility() === false) enter();
  },
  { capture: true },
);

/** Leads the focus into what lies on top, and back to where it was once that closes. */
export const useFocusIn: typeof android.useFocusIn = (id) => {
  useLayoutEffect(() => {
    onTop = id;
    enter();
  }, [id]);
};

export const closeOff: typeof android.closeOff = (id, isClosed) => {
  const one = document.getElementById(id);
  if (one) one.inert = isClosed;
};
