import { useLayoutEffect } from 'react';
import type * as android from './focus';

/** For each window, the element that last had the focus and its ancestors, since a pressed button may disappear. */
const lastIn = new WeakMap<Element, HTMLElement[]>();
let onTop = '';

/** The box of a window, which includes its title and close button. */
const BOX = '[role=dialog], [role=alertdialog], [role=menu], [role=navigation]';

function withAncestors(one: HTMLElement | null, window: Element): HTMLElement[] {
  return one && one !== window ? [one, ...withAncestors(one.parentElement, window)] : [];
}

window.addEventListener('focusin', ({ target }) => {
  const here = document.getElementById(onTop);
  if (here && target instanceof HTMLElement && here.contains(target)) lastIn.set(here, withAncestors(target, here));
});

function tryFocus(one: HTMLElement) {
  if (one.tabIndex < 0 && !one.hasAttribute('tabindex')) {
    // Not focusable by itself, but the next Tab has to continue from here.
    one.tabIndex = -1;
    one.style.outline = 'none';
  }
  one.focus({ preventScroll: true });
  return document.activeElement === one;
}

function focusTopWindow() {
  const here = document.getElementById(onTop);
  if (!here || here.contains(document.activeElement)) return;
  (lastIn.get(here) ?? [here.querySelector<HTMLElement>(BOX) ?? here]).some(tryFocus);
}

// If the focused element has disappeared, a browser would start again at the top of the page.
window.addEventListener(
  'keydown',
  ({ key }) => {
    const [last] = lastIn.get(document.getElementById(onTop) ?? document.body) ?? [];
    if (key === 'Tab' && document.activeElement === document.body && last?.checkVisibility() === false) focusTopWindow();
  },
  { capture: true },
);

/** Moves the focus into the top window, and back to where it was when that closes. */
export const useFocusIn: typeof android.useFocusIn = (id) => {
  useLayoutEffect(() => {
    onTop = id;
    focusTopWindow();
  }, [id]);
};

export const setInert: typeof android.setInert = (id, isInert) => {
  const one = document.getElementById(id);
  if (one) one.inert = isInert;
};
