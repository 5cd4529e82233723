import type { Context as Call } from 'hono';
import type { Expense } from '../../src/core/slices/expensesReducer.ts';
import type { Spender } from '../../src/expenses/expense.ts';
import { type Env, isOwner } from '../context.ts';
import type { Database } from '../database.ts';
import { type Body, day, idOf } from '../input.ts';
import { notFound } from '../refusal.ts';

export const paymentModes = ['cash', 'online', 'cheque'] as const;
export const statuses = ['pending', 'approved', 'rejected'] as const;

export const selectExpenses = `SELECT expense.id, expense.date, amount, status, expense_category_id,
    expense_category.name AS expense_category_name, user_id AS expense_by_id, spender.role AS expense_by_type,
    spender.name AS expense_by_name, payment_mode AS pay_mode, remark, expense.created_at, recorder.name AS created_by
  FROM expense JOIN expense_category ON expense_category.id = expense_category_id
    LEFT JOIN user AS spender ON spender.id = user_id LEFT JOIN user AS recorder ON recorder.id = recorded_by`;

/** The owner sees every expense of the dairy, delivery persons only those they spent or recorded. */
export const visible = 'expense.dairy_id = :dairy AND (:viewer IS NULL OR :viewer IN (user_id, recorded_by))';

export const viewerOf = ({ var: { user } }: Call<Env>) => ({ dairy: user.dairy_id, viewer: isOwner(user) ? null : user.id });

/** Returns an expense, if the user may see it. */
export function findExpense(db: Database, c: Call<Env>, id: unknown) {
  const found = db.get<Expense>(`${selectExpenses} WHERE ${visible} AND expense.id = :id`, { ...viewerOf(c), id: idOf(id) });
  if (!found) throw notFound('expense');
  return found;
}

/** SQL condition for the filter of the list and its file. */
export const filtered = `${visible} AND expense.date BETWEEN :from AND :to
  AND (:spender IS NULL OR user_id = :spender) AND (:role IS NULL OR spender.role = :role)
  AND (:category IS NULL OR expense_category_id = :category)
  AND (:mode IS NULL OR payment_mode = :mode) AND (:status IS NULL OR status = :status)`;

/** Requests for the file send null for an unused filter, requests for the list leave it out. */
const chosen = (value: unknown) => (value === null || value === undefined ? null : String(value));

export const readFilter = (c: Call<Env>, { start_date, end_date, ...other }: Body) => ({
  ...viewerOf(c),
  from: day(start_date, 'Start date'),
  to: day(end_date, 'End date'),
  spender: chosen(other.expense_by_id),
  role: chosen(other.expense_by_type),
  category: chosen(other.expense_category_id),
  mode: chosen(other.pay_mode),
  status: chosen(other.status),
});

export type ExpenseFilter = ReturnType<typeof readFilter>;

/** Returns the sum of all filtered expenses, not only of one page. */
export const sumOf = (db: Database, filter: ExpenseFilter) =>
  db.get<{ sum: number }>(
    `SELECT round(total(amount), 2) AS sum FROM expense LEFT JOIN user AS spender ON spender.id = user_id WHERE ${filtered}`,
    filter,
  )?.sum ?? 0;

/** The users who can be chosen as the spender. Delivery persons can only choose themselves. */
export const listSpenders = (db: Database, c: Call<Env>) =>
  db.all<Spender>(
    'SELECT id, name, role FROM user WHERE dairy_id = :dairy AND deleted_at IS NULL AND (:viewer IS NULL OR id = :viewer) ORDER BY id',
    viewerOf(c),
  );
