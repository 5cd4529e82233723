import type { Content, ContentText, Size, TDocumentDefinitions } from 'pdfmake/interfaces';
import { figure } from '../figures.ts';
import type { Paper } from '../files.ts';
import { withoutEmoji } from './letters.ts';

/** Each script has a font of its own. The ₹ sign is in the Devanagari font, not in the Latin one. */
const scripts: [font: string, letters: RegExp][] = [
  ['devanagari', /[\u0900-\u097F₹]/],
  ['bengali', /[\u0980-\u09FF]/],
  ['gurmukhi', /[\u0A00-\u0A7F]/],
  ['gujarati', /[\u0A80-\u0AFF]/],
  ['oriya', /[\u0B00-\u0B7F]/],
  ['tamil', /[\u0B80-\u0BFF]/],
  ['telugu', /[\u0C00-\u0C7F]/],
  ['kannada', /[\u0C80-\u0CFF]/],
  ['malayalam', /[\u0D00-\u0D7F]/],
];

export const green = '#47685a';
export const grey = '#5e5e5e';
/** For text that is the same as in the row above. */
export const pale = '#999999';
const hair = '#bbbbbb';
/** The width of an A4 page between its margins, in points. */
export const pageWidth = 515;

/** Cuts a text where its script changes; blanks, joiners and places to break stay with the letters before them. */
function runs(words: string) {
  const found: { text: string; font: string }[] = [];
  for (const letter of words) {
    const last = found.at(-1);
    const isNeutral = /[\s\u200B-\u200D]/.test(letter);
    const font = (isNeutral && last?.font) || scripts.find(([, letters]) => letters.test(letter))?.[0] || 'latin';
    if (last?.font === font) last.text += letter;
    else found.push({ text: letter, font });
  }
  return found;
}

type Style = Omit<ContentText, 'text'> & { colSpan?: number; width?: number; verticalAlignment?: 'bottom' };

/** Signs that join a letter to the next one. */
const joiners = '\u094D\u09CD\u0A4D\u0ACD\u0B4D\u0BCD\u0C4D\u0CCD\u0D4D\u200C\u200D';
/** Consonants without a vowel, which end a syllable: in Tamil any letter with a dot, in Malayalam and Bengali some letters of their own. */
const endings = '.\u0BCD|[\u0D7A-\u0D7F\u09CE]';
const betweenSyllables = new RegExp(`(?<=[^${joiners}])(?=[^\\p{M}${joiners}])(?!${endings})`, 'gu');

/**
 * Marks where long words may break. The library would break them at any letter, which destroys Indian syllables. So Indian text
 * of ten or more letters can break between syllables, and long words after a comma. Links stay unchanged, since the mark would be
 * copied as a blank.
 */
const breakable = (words: string) =>
  words.replace(/\S{10,}/g, (word) =>
    word.includes('://')
      ? word
      : word.replace(/,(?=\D)/g, ',\u200B').replace(/([^!-~\u200B\p{M}]\p{M}*){10,}/gu, (part) => part.replace(betweenSyllables, '\u200B')),
  );

/** Use this for every text in a PDF file, or letters will be missing. The sign without width puts all scripts on the same baseline. */
export function text(words: string, style: Style = {}): ContentText {
  if (/^[\n -~]*$/.test(words) && !/\S{15}/.test(words)) return { text: words, ...style };
  return { text: [...runs(breakable(withoutEmoji(words))), { text: '\u200B', font: 'latin' }], ...style };
}

/**
 * A column that gets an equal share of the remaining width. The library stores the width of its longest word in `_minWidth` and
 * never makes the column narrower, which can push the last columns off the page. With 0, it breaks long words instead.
 */
const share = () => ({
  width: '*',
  get _minWidth() {
    return 0;
  },
  set _minWidth(_) {},
});

interface Grid {
  widths: Size[];
  /** The number of text columns on the left. The other columns hold figures, which are never wrapped. */
  textColumns: number;
  /** In headings and footer rows, an empty cell is merged with the one before it. */
  headings: string[][];
  rows: (string | Content)[][];
  /** Shown instead of the table if there are no rows. Without it, the headings and footer rows are still shown. */
  emptyText?: string;
  /** Footer rows. The last one is the most important. */
  foot?: string[][];
  size?: number;
}

export const NOTHING = 'There is nothing to show for these days.';

/** A table that is readable on black-and-white printers. Its headings are repeated on each page, and rows are never split. */
export function grid({ widths, textColumns, headings, rows, emptyText, foot = [], size = 9 }: Grid): Content {
  if (emptyText && !rows.length) return text(emptyText);
  const side = (column: number) => (column < textColumns ? 'left' : 'right');
  const columnsOf = (row: string[], column: number) => {
    const next = row.findIndex((cell, i) => i > column && cell !== '');
    return (next < 0 ? row.length : next) - column;
  };
  const headingCell = (cell: string, column: number, row: string[]) => {
    const colSpan = columnsOf(row, column);
    const isName = column < textColumns && colSpan > 1;
    const look = isName ? { fontSize: 11 } : { fontSize: Math.min(size, 8.5), color: green };
    const alignment = column >= textColumns && colSpan > 1 ? 'center' : side(column);
    return text(cell, { colSpan, alignment, bold: true, verticalAlignment: 'bottom', ...look });
  };
  const rowCell = (cell: string | Content, column: number) =>
    typeof cell === 'string' ? text(cell, { alignment: side(column), noWrap: column >= textColumns }) : cell;
  const footCell = (cell: string, column: number, row: string[]) => {
    const colSpan = columnsOf(row, column);
    const isFigure = colSpan === 1 && column >= textColumns;
    return text(cell, { colSpan, alignment: colSpan > 1 ? 'right' : side(column), noWrap: isFigure, bold: row === foot.at(-1) });
  };

  const lastRow = headings.length + rows.length;
  const isStrong = (line: number) => line === headings.length || (foot.length > 0 && line === lastRow + foot.length - 1);
  return {
    table: {
      widths: widths.map((width) => (width === '*' ? (share() as unknown as Size) : width)),
      headerRows: headings.length,
      keepWithHeaderRows: 1,
      dontBreakRows: true,
      body: [
        ...headings.map((row) => row.map(headingCell)),
        ...rows.map((row) => row.map(rowCell)),
        ...foot.map((row) => row.map(footCell)),
      ],
    },
    layout: {
      hLineWidth: (line) => (isStrong(line) ? 1 : line > headings.length && line <= lastRow ? 0.4 : 0),
      hLineColor: (line) => (isStrong(line) ? green : hair),
      vLineWidth: () => 0,
      paddingLeft: (column) => (column ? 5 : 0),
      paddingRight: (column) => (column < widths.length - 1 ? 5 : 0),
      paddingTop: () => 1.5,
      paddingBottom: () => 1.5,
    },
    fontSize: size,
    margin: [0, 0, 0, 14],
  };
}

interface Head {
  from: string[];
  about: string[];
  whom: string[];
  /** The most important figure, if there is one. */
  amount?: number;
  label?: string;
  notes?: string[];
}

/** The header of every document. The first line of each list is shown in large type. */
export function head({ from, about, whom, amount, label = '', notes = [] }: Head): Content[] {
  const small = (lines: string[]) => lines.filter(Boolean).map((line) => text(line, { color: grey }));
  const block = ([title = '', ...lines]: string[], fontSize: number) => [
    ...(title ? [text(title, { fontSize, bold: true })] : []),
    ...small(lines),
  ];
  return [
    {
      columns: [
        { stack: block(from, 16), color: green, width: pageWidth - 190 },
        { stack: block(about, 11), alignment: 'right', width: 170 },
      ],
      columnGap: 20,
    },
    { canvas: [{ type: 'line', x1: 0, y1: 0, x2: pageWidth, y2: 0, lineWidth: 1, lineColor: green }], margin: [0, 8] },
    {
      columns: [
        { stack: block(whom, 13), width: pageWidth - 250 },
        {
          stack: [
            ...small([label]),
            ...(amount === undefined ? [] : [text(`₹ ${figure(amount)}`, { fontSize: 24, bold: true })]),
            ...small(notes),
          ],
          alignment: 'right',
          width: 230,
        },
      ],
      columnGap: 20,
      margin: [0, 0, 0, 16],
    },
  ];
}

export const fontFile = (font: string, weight: number) =>
  font === 'latin'
    ? `node_modules/@fontsource/noto-sans/files/noto-sans-latin-${weight}-normal.woff`
    : `node_modules/@fontsource/noto-sans-${font}/files/noto-sans-${font}-${font}-${weight}-normal.woff`;

/** Loaded when the first file is drawn, since it takes longer than the rest of the service. */
async function loadPdfmake() {
  const { default: pdfmake } = await import('pdfmake');
  // The fonts are the only files that a document can reach.
  pdfmake.setUrlAccessPolicy(() => false);
  pdfmake.setLocalAccessPolicy((path: string) => path.startsWith('node_modules/@fontsource/'));
  const fonts = ['latin', ...scripts.map(([font]) => font)];
  pdfmake.addFonts(Object.fromEntries(fonts.map((font) => [font, { normal: fontFile(font, 400), bold: fontFile(font, 700) }])));
  return pdfmake;
}

const foot = (name: string, page = '') => ({
  columns: [text(name, { width: pageWidth - 80 }), text(page, { alignment: 'right', width: 80 })],
  margin: [40, 12] as [number, number],
  fontSize: 8,
  color: grey,
});

async function create(title: string, definition: Pick<TDocumentDefinitions, 'content' | 'footer'>): Promise<Paper> {
  const pdfmake = await loadPdfmake();
  const look = { pageMargins: [40, 36, 40, 46] as [number, number, number, number], defaultStyle: { font: 'latin', fontSize: 9 } };
  const content = await pdfmake.createPdf({ info: { title }, ...look, ...definition }).getBuffer();
  return { title, type: 'application/pdf', extension: 'pdf', content: new Uint8Array(content) };
}

/** A4 pages with the name of the document in the footer, since printed pages get mixed up. */
export const toPdf = (name: string, content: Content[]) =>
  create(name, { content, footer: (page, pages) => foot(name, `Page ${page} of ${pages}`) });

/** Several documents in one file. Each begins on a new page. */
export const papersToPdf = (title: string, papers: { name: string; content: Content[] }[]) =>
  create(title, { content: papers.map(({ name, content }) => ({ section: content, footer: () => foot(name) })) });
