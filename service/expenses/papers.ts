import type { Database } from '../database.ts';
import { toExcel } from '../papers/excel.ts';
import { daysText } from '../time.ts';
import { type ExpenseFilter, filtered, sumOf } from './expenseRecords.ts';

const lines = `SELECT expense.date AS Date, expense_category.name AS Category, spender.name AS "Spent by", payment_mode AS Mode,
    status AS Status, remark AS Remark, amount AS Amount
  FROM expense JOIN expense_category ON expense_category.id = expense_category_id LEFT JOIN user AS spender ON spender.id = user_id
  WHERE ${filtered} ORDER BY expense.date DESC, expense.created_at DESC, expense.id DESC`;

export const expenses = (db: Database, filter: ExpenseFilter) =>
  toExcel({
    title: 'Expenses',
    period: daysText(filter),
    ...db.table(lines, filter),
    total: ['Total', null, null, null, null, null, sumOf(db, filter)],
  });
