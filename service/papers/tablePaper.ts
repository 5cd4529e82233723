import { figure } from '../figures.ts';
import { dayText } from '../time.ts';
import { grid, head, NOTHING, toPdf } from './pdf.ts';
import type { Cell, Table } from './table.ts';

interface Look {
  /** The number of rows, such as "40 customers". */
  whom: string[];
  /** The widths of the columns, in points. By default figures take what they need, and text columns share the rest. */
  widths?: (number | '*' | 'auto')[];
  size?: number;
}

/** A PDF file with one table. The total of its last column is shown at the top. */
export function tablePdf({ title, period = '', headings, rows, total = [] }: Table, dairy: string, { whom, widths, size }: Look) {
  const firstFigure = rows[0]?.findIndex((cell) => typeof cell === 'number') ?? headings.length;
  const cellText = (cell: Cell) => {
    if (typeof cell === 'number') return figure(cell);
    return /^\d{4}-\d\d-\d\d$/.test(cell ?? '') ? dayText(String(cell)) : (cell ?? '');
  };
  return toPdf(`${title}, ${period}`, [
    ...head({ from: [dairy], about: [title, period], whom, label: headings.at(-1) ?? '', amount: Number(total.at(-1)) }),
    grid({
      emptyText: NOTHING,
      size,
      textColumns: firstFigure,
      widths: widths ?? headings.map((_, column) => (column < firstFigure ? '*' : 'auto')),
      headings: [headings],
      rows: rows.map((row) => row.map(cellText)),
      // A blank keeps an empty cell from being merged with the figure before it.
      foot: [total.map((cell, column) => cellText(cell) || (column < firstFigure ? '' : ' '))],
    }),
  ]);
}
