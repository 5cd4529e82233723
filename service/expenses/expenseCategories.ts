/*
 * Lists, adds, changes and deletes the expense categories of a dairy, with changes and deletions
 * left to the owner. Adding and changing answer with the category read back through the dairy's
 * own list, so clients see the same shape everywhere. Each deletion moves expenses to the default
 * category, which therefore has to exist first and is itself protected from both operations.
 */
import type { ExpenseCategory } from '../../src/core/slices/expCategoryReducer.ts';
import { type Context, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { flag, readBody, text } from '../input.ts';
import { pathId } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';

/**
 * SQLite has no boolean type, so both flags arrive as 0 or 1. They become real booleans in
 * listCategories, before they reach the JSON.
 */
interface CategoryRow {
  id: number;
  name: string;
  is_salary: 0 | 1;
  is_default: 0 | 1;
  created_at: string;
}

/** "Other" takes over the expenses of deleted categories. It can't be deleted and is always listed last. */
export const addDefaultCategory = (db: Database, dairy_id: number, now: Date) =>
  db.insert('expense_category', { dairy_id, name: 'Other', is_default: true, created_at: now.toISOString() });

/**
 * Sorting by is_default first puts 0 before 1: a default category with id 1 and others with ids 5
 * and 7 come out as 5, 7, 1.
 */
export const listCategories = (db: Database, dairyId: number): ExpenseCategory[] =>
  db
    .all<CategoryRow>(
      'SELECT id, name, is_salary, is_default, created_at FROM expense_category WHERE dairy_id = ? ORDER BY is_default, id',
      dairyId,
    )
    .map((row) => ({ ...row, is_salary: Boolean(row.is_salary), is_default: Boolean(row.is_default) }));

export const expenseCategories = ({ db, now }: Context) => {
  // Searching only the dairy's own list means that an id of another dairy gives undefined.
  const find = (dairyId: number, id: number) => listCategories(db, dairyId).find((category) => category.id === id);
  // An id that find doesn't know passes without a refusal, so the routes resolve it with pathId
  // first.
  function refuseDefault(dairyId: number, id: number) {
    if (find(dairyId, id)?.is_default) throw new Refusal('This category cannot be changed or deleted');
  }
  async function readCategory(request: Parameters<typeof readBody>[0]) {
    // Only these two fields are taken from the body, so a client can't set is_default or dairy_id.
    const { name, is_salary } = await readBody(request, 'expense_category');
    return { name: text(name, 'Category name', { min: 1, max: 50 }), is_salary: flag(is_salary) };
  }

  return routes()
    .get('/api/v1/expense_categories', (c) => c.json({ expense_categories: listCategories(db, c.var.user.dairy_id) }))
    .post('/api/v1/expense_categories', refusesWith('failedErrors'), async (c) => {
      const { dairy_id } = c.var.user;
      const id = db.insert('expense_category', { ...(await readCategory(c.req)), dairy_id, created_at: now().toISOString() });
      return c.json({ success: true, expense_category: find(dairy_id, id) });
    })
    .put('/api/v1/expense_categories/:id', refusesWith('failedErrors'), ownerOnly, async (c) => {
      const { dairy_id } = c.var.user;
      const id = pathId(db, 'expense_category', c);
      refuseDefault(dairy_id, id);
      db.update('expense_category', id, await readCategory(c.req));
      return c.json({ success: true, expense_category: find(dairy_id, id) });
    })
    .delete('/api/v1/expense_categories/:id', refusesWith('failedErrors'), ownerOnly, (c) => {
      const { dairy_id } = c.var.user;
      const id = pathId(db, 'expense_category', c);
      refuseDefault(dairy_id, id);
      // Both statements succeed or fail together. The expenses move first, because an expense
      // without its category would drop out of the inner join in selectExpenses.
      db.transaction(() => {
        db.run(
          `UPDATE expense SET expense_category_id = (SELECT id FROM expense_category WHERE dairy_id = ? AND is_default)
           WHERE expense_category_id = ?`,
          dairy_id,
          id,
        );
        db.run('DELETE FROM expense_category WHERE id = ?', id);
      });
      return c.json({ success: true });
    });
};
