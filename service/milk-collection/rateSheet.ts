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
const [MOST_FATS, MOST_SNFS] = [200, 200];

const unreadable = () => new Refusal('This is no Excel file with a rate chart. Please start from the sample file.');

const isAmount = (value: unknown): value is number => typeof value === 'number' && value >= 0;
const numberIn = (cell: unknown) => (typeof cell === 'string' && cell.trim() ? Number(cell) : cell);

function firstSheet(file: Buffer): unknown[][] {
  if (file.length > LARGEST || !beginnings.includes(file.toString('hex', 0, 4))) throw unreadable();
  try {
    const { SheetNames, Sheets } = read(file, { type: 'buffer', sheetRows: MOST_FATS + 1, cellFormula: false });
    const sheet = Sheets[SheetNames[0] ?? ''];
    return sheet ? utils.sheet_to_json(sheet, { header: 1, blankrows: false }) : [];
  } catch {
    throw unreadable();
  }
}

/** Takes what `chartToExcel` writes, in either format of Excel. An empty cell is milk without a rate. */
export function chartFromExcel(file: Buffer): ChartRow[] {
  const [head = [], ...lines] = firstSheet(file).map((line) => Array.from(line, numberIn));
  const snfs = head.slice(1, MOST_SNFS + 1);
  if (!snfs.length || !lines.length || !snfs.every(isAmount)) throw unreadable();
  return lines.flatMap(([fat, ...rates]) => {
    if (!isAmount(fat)) throw unreadable();
    return snfs.map((snf, i) => {
      const rate = rates[i] ?? '';
      if (rate !== '' && !isAmount(rate)) throw new Refusal(`The rate for FAT ${fat} and SNF ${snf} is no number`);
      return { fat: fat.toFixed(1), snf: snf.toFixed(1), rate: rate === '' ? '' : rate.toFixed(2) };
    });
  });
}
