import { read, utils, write } from '@e965/xlsx';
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

const isFilled = (cell: unknown) => cell !== '';
const isAmount = (value: unknown): value is number => typeof value === 'number' && value >= 0;
/** Numbers may be typed as texts. */
const readCell = (cell: unknown) => (typeof cell === 'string' ? cell.trim() && Number(cell) : (cell ?? ''));

/** What is in the first sheet, without the rows and columns that are left empty around it or in between. */
function readCells(file: Buffer): unknown[][] {
  if (file.length > LARGEST || !beginnings.includes(file.toString('hex', 0, 4))) throw unreadable();
  try {
    const { SheetNames, Sheets } = read(file, { type: 'buffer', sheetRows: 5 * MOST_VALUES, cellFormula: false });
    const sheet = Sheets[SheetNames[0] ?? ''] ?? {};
    const cells = utils.sheet_to_json<unknown[]>(sheet, { header: 1, defval: '' }).map((row) => row.map(readCell));
    const rows = cells.filter((row) => row.some(isFilled));
    const columns = (rows[0] ?? []).map((_, column) => rows.some((row) => isFilled(row[column])));
    return rows.map((row) => row.filter((_, column) => columns[column]));
  } catch {
    throw unreadable();
  }
}

/** As the app writes the values. Two that it cannot tell apart would give one milk two prices. */
function readHeadings(values: unknown[], name: 'FAT' | 'SNF') {
  if (!values.length || values.length > MOST_VALUES || !values.every(isAmount)) throw unreadable();
  const texts = values.map((value) => value.toFixed(1));
  for (const [i, text] of texts.entries()) {
    // Values that a sheet has added up may be a hair off.
    if (Math.abs(Number(text) - (values[i] ?? 0)) > 0.001) throw new Refusal(`${name} ${values[i]} has more than one decimal`);
    if (texts.indexOf(text) !== i) throw new Refusal(`${name} ${text} stands in the sheet twice`);
  }
  return texts;
}

/** Takes what `chartToExcel` writes, in either format of Excel. An empty cell is milk without a rate. */
export function chartFromExcel(file: Buffer): ChartRow[] {
  const [[, ...head] = [], ...lines] = readCells(file);
  const snfs = readHeadings(head, 'SNF');
  const fats = readHeadings(
    lines.map(([fat]) => fat),
    'FAT',
  );
  return lines.flatMap(([, ...rates], row) =>
    snfs.map((snf, column) => {
      const fat = fats[row] ?? '';
      const rate = rates[column];
      if (isFilled(rate) && !isAmount(rate)) throw new Refusal(`The rate for FAT ${fat} and SNF ${snf} is no number`);
      return { fat, snf, rate: isAmount(rate) ? rate.toFixed(2) : '' };
    }),
  );
}
