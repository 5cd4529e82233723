import { printerPort } from '../../platform/printerPort';

/**
 * The service formats receipts with tags. [L], [C] and [R] start a column that is aligned left, centred or right. <C> and <R> align the
 * whole line, <b>, <u> and <font size='big'> style it, and <B>, <D>, <CB> and <CD> are short forms.
 */
type Side = 'L' | 'C' | 'R';
type Line = { text: string; side: Side; bold: boolean; under: boolean; big: boolean };

function pad(text: string, width: number, side: Side) {
  if (side === 'L') return text.padEnd(width);
  return side === 'R' ? text.padStart(width) : text.padStart(Math.floor((width + text.length) / 2)).padEnd(width);
}

function sideOf(tags: string): Side {
  if (/<C[BDM]?>/.test(tags)) return 'C';
  return /<R[BDM]?>/.test(tags) ? 'R' : 'L';
}

function layOutLine(source: string, paper: number): Line[] {
  const tags = (source.match(/<[^/][^>]*>/g) ?? []).join('');
  const big = /size=['"]?(big|tall|wide)|<C?[DB]>/.test(tags);
  const look = { bold: /<b>|<C?B>/.test(tags), under: /<u[ >]/.test(tags), big };
  const width = big ? Math.floor(paper / 2) : paper;
  const plain = source.replace(/<[^>]*>/g, '');
  const columns = [...plain.matchAll(/\[([LCR])\]([^[]*)/g)].map(([, side = 'L', text = '']) => ({ side: side as Side, text }));
  if (columns.length > 1) {
    const share = Math.floor(width / columns.length);
    return [{ ...look, side: 'L', text: columns.map(({ text, side }) => pad(text.trim(), share, side)).join('') }];
  }
  const { side, text } = columns[0] ?? { side: sideOf(tags), text: plain };
  // Not before an Indian vowel sign, which belongs to the letter before it.
  const parts = text.match(new RegExp(`.{1,${width}}(?!\\p{M})`, 'gu')) ?? [''];
  return parts.map((part) => ({ ...look, side, text: part }));
}

export const layOut = (receipt: string, paper = 32) =>
  receipt
    .replace(/\r/g, '')
    .split('\n')
    .flatMap((line) => layOutLine(line, paper));

const ESC = 27;
const GS = 29;
/** Blank paper after the text, in dots: 20 mm at 203 dpi. */
const FEED = Math.round((20 / 25.4) * 203);

const command = (...bytes: number[]) => String.fromCharCode(...bytes);

/** Converts a receipt of the service to the printer's commands, as base64. With `beeps`, the printer beeps when it is done. */
export const printOf = (receipt: string, { beeps = false } = {}) => btoa(encode(layOut(receipt)) + (beeps ? command(ESC, 66, 1, 2) : ''));

/** Returns the commands that print the lines, feed the paper and cut it. Printers know only ASCII, so lines with other letters are drawn. */
export function encode(lines: Line[]) {
  const printed = lines.map(({ text, side, bold, under, big }) => {
    const align = 'LCR'.indexOf(side);
    const look = command(ESC, 97, align, ESC, 69, Number(bold), ESC, 45, Number(under), GS, 33, big ? 17 : 0);
    return look + (/^[ -~]*$/.test(text) ? `${text}\n` : atob(printerPort.drawLine(text, align, bold, big)));
  });
  return command(ESC, 64) + printed.join('') + command(ESC, 74, FEED, GS, 86, 1);
}
