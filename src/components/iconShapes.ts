import type { Shape } from './shape';

const lines = (d: string) => (tint: string) =>
  `<path d="${d}" fill="none" stroke="${tint}" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round"/>`;

const eye = 'M2 12c2.6-4.4 6-6.6 10-6.6s7.4 2.2 10 6.6c-2.6 4.4-6 6.6-10 6.6S4.6 16.4 2 12ZM9.2 12a2.8 2.8 0 1 0 5.6 0 2.8 2.8 0 1 0-5.6 0';

/** The icons of the first screens, drawn here: those screens need no icon font, which takes hundreds of kilobytes. */
const drawn: Record<string, (tint: string) => string> = {
  'arrow-back': lines('M20 12H4.5M11.5 5l-7 7 7 7'),
  close: lines('m6 6 12 12M18 6 6 18'),
  'expand-more': lines('m6.5 9.5 5.5 5.5 5.5-5.5'),
  'question-mark': lines('M8 8a4 4 0 1 1 6.2 3.3c-1.4.9-2.2 1.7-2.2 3.4M12 19.3v.1'),
  visibility: lines(eye),
  'visibility-off': lines(`${eye}M4.5 20 19.5 4`),
  error: (tint) =>
    `<path fill="${tint}" fill-rule="evenodd" d="M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20Zm-1.1 5h2.2v6.2h-2.2Zm0 8h2.2v2.2h-2.2Z"/>`,
};

export function iconShape(name: string, tint: string): Shape | undefined {
  const body = drawn[name]?.(tint);
  return body ? { width: 24, height: 24, body } : undefined;
}
