/*
 * Turns the expenses that match a filter into an Excel sheet; the same filter goes to the query
 * for the rows and to the sum for the total line.
 */
import type { Database } from '../database.ts';
import { toExcel } from '../papers/excel.ts';
import { lineOf } from '../papers/table.ts';
import { daysText } from '../time.ts';
import { type ExpenseFilter, filtered, sumOf } from './expenseRecords.ts';

/**
 * The LEFT JOIN keeps expenses whose user_id is null, and the id settles the order of equal dates
 * and times.
 */
const lines = `SELECT expense.date AS Date, expense_category.name AS Category, spender.name AS "Spent by", payment_mode AS Mode,
    status AS Status, remark AS Remark, amount AS Amount
  FROM expense JOIN expense_category ON expense_category.id = expense_category_id LEFT JOIN user AS spender ON spender.id = user_id
  WHERE ${filtered} ORDER BY expense.date DESC, expense.created_at DESC, expense.id DESC`;

export function expenses(db: Database, filter: ExpenseFilter) {
  const { headings, rows } = db.table(lines, filter);
  const total = lineOf(headings, { Date: 'Total', Amount: sumOf(db, filter) });
  return toExcel({ title: 'Expenses', period: daysText(filter), headings, rows, total });
}
