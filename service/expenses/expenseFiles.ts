/*
 * Prepares the Excel report of expenses, using the same readFilter as the list so that both select
 * the same rows, and leaves the drawing until write is called.
 */
import { drawInWorker } from '../papers/drawing.ts';
import type { ReportFiles } from '../reports/reportFile.ts';
import { readFilter } from './expenseRecords.ts';
import type * as papers from './papers.ts';

const draw = drawInWorker<typeof papers>('expenses');

export const expenseFiles: ReportFiles = {
  expense_report_excel({ db, c, body, other }) {
    // The dates come after the spread, so they win over dates in other.
    const filter = readFilter(c, { ...other, start_date: body.start_date, end_date: body.end_date });
    return { filter: { ...filter, customer: null }, about: 'Expenses', write: () => draw(db, 'expenses', filter) };
  },
};
