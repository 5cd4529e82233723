/*
 * Turns an icon name and a tint into SVG markup for a 24 by 24 box. The table maps each name to a
 * function of the tint, so the markup is built only when an icon is asked for.
 */
import type { Shape } from './shape';

/**
 * Round caps add half the stroke width, 1.1, at each end: the `menu` lines run from 3.5 to 20.5
 * but paint from 2.4 to 21.6.
 */
const lines = (d: string) => (tint: string) =>
  `<path d="${d}" fill="none" stroke="${tint}" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * `visibility-off` appends its slash to this path, which works because the slash starts with an
 * absolute `M`.
 */
const eye = 'M2 12c2.6-4.4 6-6.6 10-6.6s7.4 2.2 10 6.6c-2.6 4.4-6 6.6-10 6.6S4.6 16.4 2 12ZM9.2 12a2.8 2.8 0 1 0 5.6 0 2.8 2.8 0 1 0-5.6 0';

/** The icons of the first screens. Drawn here, so that those screens don't load an icon font of hundreds of kilobytes. */
const drawn: Record<string, (tint: string) => string> = {
  'arrow-back': lines('M20 12H4.5M11.5 5l-7 7 7 7'),
  close: lines('m6 6 12 12M18 6 6 18'),
  'expand-less': lines('m6.5 14.5 5.5-5.5 5.5 5.5'),
  'expand-more': lines('m6.5 9.5 5.5 5.5 5.5-5.5'),
  menu: lines('M3.5 6h17M3.5 12h17M3.5 18h17'),
  refresh: lines('M19 12.5A7 7 0 1 1 16.8 7l2.7 2.7M19.7 4v5.7H14'),
  'bell-o': lines('M12 4.5V3M4 18c1.6-1.3 2.2-3 2.2-7a5.8 5.8 0 0 1 11.6 0c0 4 .6 5.7 2.2 7ZM10 21.2a2.3 2.3 0 0 0 4 0'),
  'hand-point-right': lines(
    'M3 9h4.5v9.5H3ZM7.5 10l4-4.2a1.5 1.5 0 0 1 2.4 1.8L12.7 9.5H20a1.8 1.8 0 0 1 0 3.6h-5.3M15 13.1a1.5 1.5 0 0 1-.5 2.9 1.5 1.5 0 0 1-1.2 2.5H9.5l-2-1',
  ),
  'dashboard-customize': (tint) => `<path fill="${tint}" d="M3 3h8v8H3Zm10 0h8v8h-8ZM3 13h8v8H3Zm13 0h2v3h3v2h-3v3h-2v-3h-3v-2h3Z"/>`,
  'question-mark': lines('M8 8a4 4 0 1 1 6.2 3.3c-1.4.9-2.2 1.7-2.2 3.4M12 19.3v.1'),
  visibility: lines(eye),
  'visibility-off': lines(`${eye}M4.5 20 19.5 4`),
  'check-circle': (tint) =>
    `<path fill="${tint}" fill-rule="evenodd" d="M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20Zm-1.6 15.2-4.6-4.6L7.4 11l3 3 6.4-6.4 1.6 1.6Z"/>`,
  // With `evenodd`, the bar and dot inside the disc are holes, whichever way their outlines run.
  error: (tint) =>
    `<path fill="${tint}" fill-rule="evenodd" d="M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20Zm-1.1 5h2.2v6.2h-2.2Zm0 8h2.2v2.2h-2.2Z"/>`,
};

export function iconShape(name: string, tint: string): Shape | undefined {
  // An unlisted name gives undefined here instead of throwing.
  const body = drawn[name]?.(tint);
  return body ? { width: 24, height: 24, body } : undefined;
}
