import { type CellObject, read, utils, type WorkSheet, write } from '@e965/xlsx';
import { Refusal } from '../refusal.ts';

export interface ChartRow {
  fat: string;
  snf: string;
  rate: string;
}

/** Whoever has no chart yet gets a short one to write over. */
const sample = ['3.5', '3.6', '3.7'].flatMap((fat, i) =>
  ['8.3', '8.4', '8.5'].map((snf, j) => ({ fat, snf, rate: (32 + i / 2 + j / 4).toFixed(2) })),
);

/** The sheet looks like the chart in the app: FAT down, SNF across. */
export function chartToExcel(chart: ChartRow[]): Buffer {
  const rows = chart.length ? chart : sample;
  const [fats, snfs] = [[...new Set(rows.map(({ fat }) => fat))], [...new Set(rows.map(({ snf }) => snf))]];
  const rates = new Map(rows.map(({ fat, snf, rate }) => [`${fat} ${snf}`, rate]));
  const numberOf = (text = '') => (text === '' ? null : Number(text));
  const lines = fats.map((fat) => [numberOf(fat), ...snfs.map((snf) => numberOf(rates.get(`${fat} ${snf}`)))]);
  const book = utils.book_new();
  utils.book_append_sheet(book, utils.aoa_to_sheet([['FAT / SNF', ...snfs.map(numberOf)], ...lines]), 'Rates');
  return write(book, { type: 'buffer', bookType: 'xlsx' });
}

/** How files of the two formats begin. The library takes any text for a sheet. */
const beginnings = ['504b0304', 'd0cf11e0'];
const LARGEST = 5_000_000;
const MOST_VALUES = 200;

const unreadable = () => new Refusal('This is no Excel file with a rate chart. Please start from the sample file.');

const isAmount = (value: unknown): value is number => typeof value === 'number' && value >= 0;

interface Cell {
  /** As Excel calls it, such as "C4". */
  name: string;
  row: number;
  column: number;
  value: unknown;
}

/** Numbers may be typed as texts. What Excel itself could not work out is no missing rate, and what it took for a date is no number. */
function readCell([name, { t, v, w, f }]: [string, CellObject]): Cell {
  if (t === 'e' && w) throw new Refusal(`Cell ${name} holds the error ${w}`);
  if (f && (t === 'z' || v === undefined))
    throw new Refusal(`The formula in cell ${name} has no result. Please save the file in Excel once more.`);
  const { r: row, c: column } = utils.decode_cell(name);
  const text = typeof v === 'string' ? v.trim() : t === 'd' ? w : v;
  return { name, row, column, value: text && typeof text === 'string' && !Number.isNaN(Number(text)) ? Number(text) : text };
}

/** What is filled in the first sheet. */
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

/** As the app's languages write it, whatever stands between the letters. */
const snfNames = ['snf', 'एसएनएफ', 'એસએનએફ', 'ਐਸਐਨਐਫ', 'ఎస్ఎన్ఎఫ్'];
function beginsWithSnf(text: string) {
  const letters = text.toLowerCase().replace(/[^\p{L}\p{M}]/gu, '');
  return snfNames.some((name) => letters.startsWith(name));
}

/** As the app writes the values. Two that it cannot tell apart would give one milk two prices. */
function readHeadings(cells: Cell[], name: 'FAT' | 'SNF') {
  if (!cells.length || cells.length > MOST_VALUES) throw unreadable();
  const texts = cells.map((cell) => {
    if (!isAmount(cell.value)) throw new Refusal(`Cell ${cell.name} should hold a value for ${name}, not "${cell.value}"`);
    return cell.value.toFixed(1);
  });
  for (const [i, text] of texts.entries()) {
    const value = Number(cells[i]?.value);
    // Values that a sheet has added up may be a hair off.
    if (Math.abs(Number(text) - value) > 0.001) throw new Refusal(`${name} ${value} has more than one decimal`);
    if (texts.indexOf(text) !== i) throw new Refusal(`${name} ${text} stands in the sheet twice`);
  }
  return texts;
}

/**
 * Takes what `chartToExcel` writes, in either format of Excel, also with rows and columns left empty. An empty cell is milk
 * without a rate.
 */
export function chartFromExcel(file: Buffer): ChartRow[] {
  const cells = readCells(file);
  const top = Math.min(...cells.map(({ row }) => row));
  const side = Math.min(...cells.map(({ column }) => column));
  const across = cells.filter(({ row, column }) => row === top && column !== side);
  const down = cells.filter(({ row, column }) => row !== top && column === side);
  const corner = cells.find(({ row, column }) => row === top && column === side);
  if (!cells.some(({ value }) => isAmount(value))) throw unreadable();
  const title = [corner, ...across].find((cell) => cell !== undefined);
  if (title && !across.some(({ value }) => isAmount(value)))
    throw new Refusal(`"${title.value}" in cell ${title.name} stands above the chart. Please delete it.`);
  // Their ranges overlap: no figure would tell that the two are the wrong way round.
  if (beginsWithSnf(String(corner?.value)))
    throw new Refusal(`Cell ${corner?.name} says "${corner?.value}", but FAT has to go down and SNF across, as in the sample file`);

  const snfs = readHeadings(across, 'SNF');
  const fats = readHeadings(down, 'FAT');
  const rates = new Map<string, string>();
  for (const { name, row, column, value } of cells.filter((cell) => cell.row !== top && cell.column !== side)) {
    const fat = fats[down.findIndex((cell) => cell.row === row)];
    const snf = snfs[across.findIndex((cell) => cell.column === column)];
    if (fat === undefined || snf === undefined) throw new Refusal(`Cell ${name} has no ${fat === undefined ? 'FAT' : 'SNF'} beside it`);
    if (!isAmount(value)) throw new Refusal(`The rate for FAT ${fat} and SNF ${snf} is no number`);
    rates.set(`${fat} ${snf}`, value.toFixed(2));
  }
  return fats.flatMap((fat) => snfs.map((snf) => ({ fat, snf, rate: rates.get(`${fat} ${snf}`) ?? '' })));
}
