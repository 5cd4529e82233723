import { day } from '../input.ts';
import { draw } from '../papers/drawing.ts';
import type { Cell } from '../papers/excel.ts';
import { checkRight, type ReportFiles } from '../reports/reportFile.ts';

const lines = `SELECT date AS Date, expense_category.name AS Category, user.name AS "Spent by", payment_mode AS Mode, status AS Status, amount AS Amount
  FROM expense JOIN expense_category ON expense_category.id = expense_category_id LEFT JOIN user ON user.id = user_id
  WHERE expense.dairy_id = :dairy AND date BETWEEN :from AND :to AND (:category IS NULL OR expense_category_id = :category)
    AND (:mode IS NULL OR payment_mode = :mode) AND (:status IS NULL OR status = :status)
    AND (:person IS NULL OR user_id = :person)
  ORDER BY date DESC`;

export const expenseFiles: ReportFiles = {
  expense_report_excel(request) {
    checkRight(request, 'can_add_expense');
    const { db, c, body, other } = request;
    const filter = {
      dairy: c.var.user.dairy_id,
      from: day(body.start_date, 'Start date'),
      to: day(body.end_date, 'End date'),
      customer: null,
      person: other.expense_by_id ?? null,
      category: other.expense_category_id ?? null,
      mode: other.pay_mode ?? null,
      status: other.status ?? null,
    };
    const rows = db.all<Record<string, Cell>>(lines, filter).map((line) => Object.values(line));
    return { filter, ending: 'xlsx', write: () => draw('toExcel', { title: 'Expenses', headings: db.columns(lines), rows }) };
  },
};
