import type { SheetData } from 'write-excel-file/node';
import type { Paper } from '../files.ts';
import { withoutEmoji } from './letters.ts';
import type { Cell, Table } from './table.ts';

export const excelType = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

/** Printed, a sheet is one page wide, and as many pages long as it takes. */
const onePageWide = {
  files: {
    transform: {
      'xl/worksheets/sheet{id}.xml': {
        transform: (sheet: string) =>
          sheet
            .replace(/<worksheet[^>]*>/, '$&<sheetPr><pageSetUpPr fitToPage="1"/></sheetPr>')
            .replace('</worksheet>', '<pageSetup paperSize="9" fitToHeight="0"/></worksheet>'),
      },
    },
  },
};

const WIDEST = 100;
const dateFormat = 'dd mmm yyyy';
/** Named, or headings may come in another font than the rest. */
const font = { fontFamily: 'Calibri', fontSize: 11 };

const isDay = (cell: Cell | undefined): cell is string => typeof cell === 'string' && /^\d{4}-\d\d-\d\d$/.test(cell);

/** About as many digits as a cell takes. Indian signs stand above and below their letters, which are wider than Latin ones. */
function widthOf(cell: Cell | undefined) {
  if (isDay(cell)) return dateFormat.length;
  const letters = String(cell ?? '').replace(/\p{M}/gu, '');
  return letters.length * (/[^\0-\u02ff]/.test(letters) ? 1.3 : 1);
}

/** Numbers and days can be reckoned with; to the library a day begins at midnight in Greenwich. A text stays one, also where it begins with "=". */
function toCell(cell: Cell, isBold = false) {
  const look = isBold ? { fontWeight: 'bold' as const } : {};
  if (cell === null) return null;
  if (isDay(cell)) return { ...look, value: new Date(cell), type: Date, align: 'left' as const };
  return typeof cell === 'string' ? { ...look, value: cell, type: String } : { ...look, value: cell, type: Number };
}

/** An Excel file with one sheet. */
export async function toExcel({ title, period, headings, rows, total }: Table): Promise<Paper> {
  const { default: writeExcel } = await import('write-excel-file/node');
  const lines = total ? [...rows, total] : rows;
  const isFigure = (column: number) => rows.some((row) => typeof row[column] === 'number');
  const data: SheetData = [
    headings.map((value, column) => ({ value, fontWeight: 'bold', align: isFigure(column) ? 'right' : 'left' })),
    ...lines.map((line) => line.map((cell) => toCell(cell, line === total))),
  ];
  const columns = headings.map((heading, column) => {
    const widest = lines.reduce((width, line) => Math.max(width, widthOf(line[column])), widthOf(heading) * 1.1);
    return { width: Math.min(WIDEST, widest + 2) };
  });
  // Excel takes no more of a name, none of these signs, and no half emoji.
  const sheet = withoutEmoji(title)
    .replace(/[[\]:*?/\\']/g, ' ')
    .slice(0, 31);
  const file = writeExcel(data, { sheet, columns, dateFormat, stickyRowsCount: 1 }, { ...font, features: [onePageWide] });
  const name = [title, period].filter(Boolean).join(', ');
  return { title: name, type: excelType, ending: 'xlsx', content: new Uint8Array(await file.toBuffer()) };
}
