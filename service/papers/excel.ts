import type { SheetData } from 'write-excel-file/node';
import type { Paper } from '../files.ts';
import { withoutEmoji } from './letters.ts';
import type { Cell, Table } from './table.ts';

export const excelType = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

/** In points. Without it, some programs leave no room for the signs above Indian letters. */
const lineHeight = 15;

/** How a sheet is printed: one page wide, as many pages long as it takes, with the headings on each. */
const printSetup = (isWide: boolean) => ({
  files: {
    transform: {
      'xl/worksheets/sheet{id}.xml': {
        transform: (sheet: string) =>
          sheet
            .replace(/<worksheet[^>]*>/, '$&<sheetPr><pageSetUpPr fitToPage="1"/></sheetPr>')
            .replace('</sheetViews>', `$&<sheetFormatPr defaultRowHeight="${lineHeight}"/>`)
            .replace(
              '</worksheet>',
              `<pageSetup paperSize="9" fitToHeight="0" orientation="${isWide ? 'landscape' : 'portrait'}"/></worksheet>`,
            ),
      },
      'xl/workbook.xml': {
        transform: (workbook: string) =>
          workbook.replace(
            /(<sheet [^>]*name="([^"]*)".*)<definedNames\/>/,
            `$1<definedNames><definedName name="_xlnm.Print_Titles" localSheetId="0">'$2'!$$1:$$1</definedName></definedNames>`,
          ),
      },
    },
  },
});

/** The maximum width of a column, in characters. Longer text is wrapped, since a wider sheet would be too small to read on paper. */
const MAX_WIDTH = 40;
/** The number of characters that fit across a portrait page. */
const PORTRAIT_WIDTH = 100;
/** How much of a line is usually filled, as words that don't fit begin a new line. */
const LINE_FILL = 0.8;
const dateFormat = 'dd mmm yyyy';
/** Set explicitly, or headings may have a different font. */
const font = { fontFamily: 'Calibri', fontSize: 11 };
/** The indent keeps figures away from the text to their right. */
const figures = { align: 'right', indent: 1 } as const;

const isDay = (cell: Cell | undefined): cell is string => typeof cell === 'string' && /^\d{4}-\d\d-\d\d$/.test(cell);

/**
 * Returns the approximate width of a cell, in digits. Signs above and below Indian letters take no width, but the letters are
 * wider than Latin ones, especially in the south.
 */
function widthOf(cell: Cell | undefined) {
  if (isDay(cell)) return dateFormat.length;
  const letters = String(cell ?? '').replace(/\p{M}/gu, '');
  return letters.length * (/[\u0B80-\u0D7F]/.test(letters) ? 2 : /[^\0-\u02FF]/.test(letters) ? 1.3 : 1);
}

/**
 * Numbers and days are stored so that Excel can calculate with them; the library expects days as midnight UTC. Text stays text,
 * even if it begins with "=".
 */
function toCell(cell: Cell, isBold = false) {
  const look = { alignVertical: 'top' as const, ...(isBold && { fontWeight: 'bold' as const }) };
  if (cell === null) return null;
  if (isDay(cell)) return { ...look, value: new Date(cell), type: Date, align: 'left' as const };
  if (typeof cell === 'number') return { ...look, ...figures, value: cell, type: Number };
  // Not every program adjusts the row height by itself.
  const isLong = widthOf(cell) > MAX_WIDTH;
  const height = Math.ceil(widthOf(cell) / MAX_WIDTH / LINE_FILL) * lineHeight;
  return { ...look, value: cell, type: String, ...(isLong && { wrap: true, height }) };
}

/** An Excel file with one sheet. */
export async function toExcel({ title, period, headings, rows, total }: Table): Promise<Paper> {
  const { default: writeExcel } = await import('write-excel-file/node');
  const lines = total ? [...rows, total] : rows;
  const isFigure = (column: number) => rows.some((row) => typeof row[column] === 'number');
  const data: SheetData = [
    headings.map((value, column) => ({ value, fontWeight: 'bold', ...(isFigure(column) ? figures : { align: 'left' }) })),
    ...lines.map((line) => line.map((cell) => toCell(cell, line === total))),
  ];
  const columns = headings.map((heading, column) => {
    const widest = lines.reduce((width, line) => Math.max(width, widthOf(line[column])), widthOf(heading) * 1.1);
    return { width: Math.min(MAX_WIDTH, widest) + 3 };
  });
  const isWide = columns.reduce((sum, { width }) => sum + width, 0) > PORTRAIT_WIDTH;
  // A sheet name has at most 31 characters, and none of these signs. An emoji could be cut in half.
  const sheet = withoutEmoji(title)
    .replace(/[[\]:*?/\\']/g, ' ')
    .slice(0, 31);
  const file = writeExcel(data, { sheet, columns, dateFormat, stickyRowsCount: 1 }, { ...font, features: [printSetup(isWide)] });
  const name = [title, period].filter(Boolean).join(', ');
  return { title: name, type: excelType, extension: 'xlsx', content: new Uint8Array(await file.toBuffer()) };
}
