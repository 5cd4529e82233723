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

const ENTRIES = '[role=menuitem], [role=tab], [role=radio]';
const GROUPS = '[role=menu], [role=tablist], [role=radiogroup]';
const pressedBy: Record<string, string | undefined> = {
  ' ': `${ENTRIES}, [role=checkbox], [role=combobox]`,
  Enter: '[role=link]',
};
const steps: Record<string, number | undefined> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

// React Native Web presses only buttons with the space bar, and links in a text with no key at all. It doesn't use the arrow keys.
window.addEventListener('keydown', (event) => {
  const { key, target } = event;
  if (!(target instanceof HTMLElement) || target instanceof HTMLInputElement) return;
  // Alt with an arrow key goes back in the browser, for example.
  if (event.altKey || event.ctrlKey || event.metaKey) return;
  const step = steps[key];
  const pressed = pressedBy[key];
  if (step && target.matches(`${ENTRIES}, ${GROUPS}`)) {
    const entries = [...(target.closest(GROUPS)?.querySelectorAll<HTMLElement>(ENTRIES) ?? [])].filter((one) => one.tabIndex >= 0);
    // The group itself has the focus when a menu opens.
    const from = Math.max(entries.indexOf(target), step > 0 ? -1 : 0);
    entries.at((from + step) % entries.length)?.focus();
  } else if (pressed && target.matches(pressed)) {
    if (!event.repeat) target.click();
  } else return;
  // Keeps the page from scrolling.
  event.preventDefault();
});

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
