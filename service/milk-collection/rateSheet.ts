import { type CellObject, read, utils, type WorkSheet, write } from '@e965/xlsx';
import type { RateChartRow } from '../../src/core/slices/milkCollection/mcRates.ts';
import { Refusal } from '../refusal.ts';

/** A short chart to write over, for dairies without one. */
const sample = ['3.5', '3.6', '3.7'].flatMap((fat, i) =>
  ['8.3', '8.4', '8.5'].map((snf, j) => ({ fat, snf, rate: (32 + i / 2 + j / 4).toFixed(2) })),
);

/** The sheet looks like the chart in the app: FAT down, SNF across. */
export function chartToExcel(chart: RateChartRow[]): Buffer {
  const rows = chart.length ? chart : sample;
  const [fats, snfs] = [[...new Set(rows.map(({ fat }) => fat))], [...new Set(rows.map(({ snf }) => snf))]];
  const rates = new Map(rows.map(({ fat, snf, rate }) => [`${fat} ${snf}`, rate]));
  const numberOf = (text = '') => (text === '' ? null : Number(text));
  const lines = fats.map((fat) => [numberOf(fat), ...snfs.map((snf) => numberOf(rates.get(`${fat} ${snf}`)))]);
  const book = utils.book_new();
  utils.book_append_sheet(book, utils.aoa_to_sheet([['FAT / SNF', ...snfs.map(numberOf)], ...lines]), 'Rates');
  return write(book, { type: 'buffer', bookType: 'xlsx' });
}

/** The first bytes of .xlsx and .xls files. The library would accept any text as a sheet. */
const beginnings = ['504b0304', 'd0cf11e0'];
const LARGEST = 5_000_000;
const MOST_VALUES = 200;

const unreadable = () => new Refusal('This is not an Excel file with a rate chart. Please use the sample file.');

const isAmount = (value: unknown): value is number => typeof value === 'number' && value >= 0;

interface Cell {
  /** As Excel calls it, such as "C4". */
  name: string;
  row: number;
  column: number;
  value: unknown;
}

/**
 * Reads a cell. Numbers may be stored as text. Errors and formulas without a result are refused, since they are not empty cells,
 * and a date is never read as a number.
 */
function readCell([name, { t, v, w, f }]: [string, CellObject]): Cell {
  if (t === 'e' && w) throw new Refusal(`Cell ${name} contains the error ${w}`);
  if (f && (t === 'z' || v === undefined))
    throw new Refusal(`The formula in cell ${name} has no result. Please save the file in Excel again.`);
  const { r: row, c: column } = utils.decode_cell(name);
  const text = typeof v === 'string' ? v.trim() : t === 'd' ? w : v;
  return { name, row, column, value: text && typeof text === 'string' && !Number.isNaN(Number(text)) ? Number(text) : text };
}

/** Returns the filled cells of the first sheet. */
function readCells(file: Buffer): Cell[] {
  if (file.length > LARGEST || !beginnings.includes(file.toString('hex', 0, 4))) throw unreadable();
  let sheet: WorkSheet;
  try {
    const { SheetNames, Sheets } = read(file, { type: 'buffer', sheetRows: 5 * MOST_VALUES, sheetStubs: true, cellDates: true });
    sheet = Sheets[SheetNames[0] ?? ''] ?? {};
  } catch {
    throw unreadable();
  }
  const cells = Object.entries<CellObject>(sheet).filter(([name, { t, f }]) => !name.startsWith('!') && (t !== 'z' || f));
  if (cells.length > (MOST_VALUES + 1) ** 2) throw unreadable();
  return cells.map(readCell).filter(({ value }) => value !== undefined && value !== '');
}

/** "SNF" in the languages of the app, without any signs between the letters. */
const snfNames = ['snf', 'एसएनएफ', 'એસએનએફ', 'ਐਸਐਨਐਫ', 'ఎస్ఎన్ఎఫ్'];
function beginsWithSnf(text: string) {
  const letters = text.toLowerCase().replace(/[^\p{L}\p{M}]/gu, '');
  return snfNames.some((name) => letters.startsWith(name));
}

/** Returns the values with one decimal, as the app writes them. Equal ones are refused, since the same milk would have two prices. */
function readHeadings(cells: Cell[], name: 'FAT' | 'SNF') {
  if (!cells.length || cells.length > MOST_VALUES) throw unreadable();
  const texts = cells.map((cell) => {
    if (!isAmount(cell.value)) throw new Refusal(`Cell ${cell.name} should contain a value for ${name}, not "${cell.value}"`);
    return cell.value.toFixed(1);
  });
  for (const [i, text] of texts.entries()) {
    const value = Number(cells[i]?.value);
    // Calculated values may have a tiny rounding error.
    if (Math.abs(Number(text) - value) > 0.001) throw new Refusal(`${name} ${value} has more than one decimal`);
    if (texts.indexOf(text) !== i) throw new Refusal(`${name} ${text} appears twice in the sheet`);
  }
  return texts;
}

/**
 * Reads a sheet like that of `chartToExcel`, as .xls or .xlsx. Rows and columns may be left empty. An empty cell means that there
 * is no rate for this milk.
 */
export function chartFromExcel(file: Buffer): RateChartRow[] {
  const cells = readCells(file);
  const top = Math.min(...cells.map(({ row }) => row));
  const side = Math.min(...cells.map(({ column }) => column));
  const across = cells.filter(({ row, column }) => row === top && column !== side);
  const down = cells.filter(({ row, column }) => row !== top && column === side);
  const corner = cells.find(({ row, column }) => row === top && column === side);
  if (!cells.some(({ value }) => isAmount(value))) throw unreadable();
  const title = [corner, ...across].find((cell) => cell !== undefined);
  if (title && !across.some(({ value }) => isAmount(value)))
    throw new Refusal(`"${title.value}" in cell ${title.name} is above the chart. Please delete it.`);
  // FAT and SNF values overlap, so only the heading can tell that they are swapped.
  if (beginsWithSnf(String(corner?.value)))
    throw new Refusal(`Cell ${corner?.name} says "${corner?.value}", but FAT has to go down and SNF across, as in the sample file`);

  const snfs = readHeadings(across, 'SNF');
  const fats = readHeadings(down, 'FAT');
  const rates = new Map<string, string>();
  for (const { name, row, column, value } of cells.filter((cell) => cell.row !== top && cell.column !== side)) {
    const fat = fats[down.findIndex((cell) => cell.row === row)];
    const snf = snfs[across.findIndex((cell) => cell.column === column)];
    if (fat === undefined || snf === undefined) throw new Refusal(`Cell ${name} has no ${fat === undefined ? 'FAT' : 'SNF'} beside it`);
    if (!isAmount(value)) throw new Refusal(`The rate for FAT ${fat} and SNF ${snf} is not a number`);
    rates.set(`${fat} ${snf}`, value.toFixed(2));
  }
  return fats.flatMap((fat) => snfs.map((snf) => ({ fat, snf, rate: rates.get(`${fat} ${snf}`) ?? '' })));
}
