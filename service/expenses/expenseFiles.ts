import { draw } from '../papers/drawing.ts';
import type { Cell } from '../papers/excel.ts';
import type { ReportFiles } from '../reports/reportFile.ts';
import { filtered, readFilter, sumOf } from './expenseRecords.ts';

const lines = `SELECT expense.date AS Date, expense_category.name AS Category, spender.name AS "Spent by", payment_mode AS Mode,
    status AS Status, remark AS Remark, amount AS Amount
  FROM expense JOIN expense_category ON expense_category.id = expense_category_id LEFT JOIN user AS spender ON spender.id = user_id
  WHERE ${filtered} ORDER BY expense.date DESC, expense.created_at DESC, expense.id DESC`;

export const expenseFiles: ReportFiles = {
  expense_report_excel({ db, c, body, other }) {
    const filter = { ...readFilter(c, { ...other, start_date: body.start_date, end_date: body.end_date }), customer: null };
    const total = ['Total', null, null, null, null, null, sumOf(db, filter)];
    const rows = db.all<Record<string, Cell>>(lines, filter).map((line) => Object.values(line));
    return {
      filter,
      about: 'Expenses',
      ending: 'xlsx',
      write: () => draw('toExcel', { title: 'Expenses', headings: db.columns(lines), rows, total }),
    };
  },
};
