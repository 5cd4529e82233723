import { figure } from '../figures.ts';
import { dayText } from '../time.ts';
import { grid, head, NOTHING, toPdf } from './pdf.ts';
import type { Cell, Table } from './table.ts';

interface Look {
  /** What its rows are, such as "40 customers", and what they are limited to. */
  whom: string[];
  /** Widths of the columns, in points; else figures take what they need, and words share the rest. */
  widths?: (number | '*' | 'auto')[];
  size?: number;
}

/** A table with its total, whose last column is the one that matters. */
export function tablePdf({ title, period = '', headings, rows, total = [] }: Table, dairy: string, { whom, widths, size }: Look) {
  const firstFigure = rows[0]?.findIndex((cell) => typeof cell === 'number') ?? headings.length;
  const cellText = (cell: Cell) => {
    if (typeof cell === 'number') return figure(cell);
    return /^\d{4}-\d\d-\d\d$/.test(cell ?? '') ? dayText(String(cell)) : (cell ?? '');
  };
  return toPdf(`${title}, ${period}`, [
    ...head({ from: [dairy], about: [title, period], whom, label: headings.at(-1) ?? '', amount: Number(total.at(-1)) }),
    grid({
      none: NOTHING,
      size,
      words: firstFigure,
      widths: widths ?? headings.map((_, column) => (column < firstFigure ? '*' : 'auto')),
      headings: [headings],
      rows: rows.map((row) => row.map(cellText)),
      // A gap between figures is no room for the one before it.
      foot: [total.map((cell, column) => cellText(cell) || (column < firstFigure ? '' : ' '))],
    }),
  ]);
}
