import { latin } from './latin.ts';
import { withoutEmoji } from './letters.ts';

/** The number of characters on a line of a 58 mm printer. */
const WIDTH = 32;
export const rule = '-'.repeat(WIDTH);

/** Cheap printers can only print Latin letters. Brackets would be read as layout commands. */
const printable = (words: string) =>
  latin(withoutEmoji(words).replaceAll('₹', 'Rs ').replace(/[–−]/g, '-'))
    .replace(/[<>[\]]/g, '')
    .replace(/\s+/g, ' ')
    .trim();

/** Breaks between words, or inside one that is longer than a line. */
export const wrapped = (words: string, width = WIDTH) =>
  printable(words).match(new RegExp(`\\S.{0,${width - 1}}(?=\\s|$)|\\S{${width}}`, 'g')) ?? [];

export const centred = (words: string) => wrapped(words).map((line) => ' '.repeat((WIDTH - line.length) >> 1) + line);

/** Text on the left and a figure on the right. The figure gets its own line if there is no room for it. */
export function pair(words: string, figure: string) {
  const lines = wrapped(words);
  const last = lines.at(-1) ?? '';
  const room = WIDTH - last.length - 1;
  if (figure.length <= room) return [...lines.slice(0, -1), last + figure.padStart(WIDTH - last.length)];
  return [...lines, figure.padStart(WIDTH)];
}
