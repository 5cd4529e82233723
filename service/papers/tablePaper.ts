import type { Content } from 'pdfmake/interfaces';
import type { Cell, Table } from './excel.ts';
import { figure, grid, head, text, toPdf } from './pdf.ts';

/** Most reports end with the column that is to be added up. */
function toContent({ title, headings, rows }: Table, dairy: string, period: string): Content[] {
  const amount = rows.reduce((sum, row) => sum + Number(row.at(-1)), 0);
  const firstFigure = rows[0]?.findIndex((cell) => typeof cell === 'number') ?? headings.length;
  const cellText = (cell: Cell, column: number) =>
    typeof cell === 'number' ? figure(cell, headings[column] === 'Quantity' ? 0 : 2) : (cell ?? '');
  return [
    ...head({ from: [dairy], about: [title, period], whom: [`${rows.length} lines`], label: headings.at(-1) ?? '', amount }),
    rows.length
      ? grid({
          words: firstFigure,
          widths: headings.map((_, column) => (column < firstFigure ? '*' : 'auto')),
          headings: [headings],
          rows: rows.map((row) => row.map(cellText)),
          foot: [['Total', ...headings.slice(2).map(() => ''), figure(amount)]],
        })
      : text('There is nothing to show for these days.'),
  ];
}

export const tablePdf = (table: Table, dairy: string, period: string) =>
  toPdf(`${table.title}, ${period}`, toContent(table, dairy, period));
