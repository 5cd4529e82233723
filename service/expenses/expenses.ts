/*
 * Records, changes, decides on and adds up the expenses of a dairy. Reads use the visibility
 * condition of the signed-in user, so owners work on the whole dairy and delivery persons on what
 * they spent or recorded. Recording and changing validate the body with readExpense, store it, and
 * answer with the row read back through findExpense. The status ties it together: an owner's
 * expense starts as approved and a delivery person's as pending, which keeps it open to them until
 * the owner decides. Only approved expenses count in the income report.
 */
import type { Context as Call } from 'hono';
import type { Expense } from '../../src/core/slices/expensesReducer.ts';
import type { ExpenseDraft } from '../../src/expenses/expense.ts';
import { type Context, type Env, isOwner, routes } from '../context.ts';
import { type Body, day, oneOf, readBody, requiredAmount, text } from '../input.ts';
import { pageOf } from '../paging.ts';
import { ownId } from '../records.ts';
import { notAllowed, Refusal, refusesWith } from '../refusal.ts';
import { may, needsPermission, ownerOnly } from '../session.ts';
import { dayOf } from '../time.ts';
import { listCategories } from './expenseCategories.ts';
import {
  filtered,
  findExpense,
  listSpenders,
  paymentModes,
  readFilter,
  selectExpenses,
  statuses,
  sumOf,
  viewerOf,
  visible,
} from './expenseRecords.ts';
import { incomeOf } from './income.ts';

const RECENT = 10;

export const expenses = (context: Context) => {
  const { db, now } = context;

  function readSpender(c: Call<Env>, { expense_by_id: id, expense_by_type: role }: Body) {
    // An expense may have no spender. The LEFT JOIN in selectExpenses still lists it, and a
    // delivery person who recorded it sees it through recorded_by.
    if (id === null || id === undefined || id === '') return null;
    const { user } = c.var;
    const spender = ownId(db, 'user', c, id);
    if (!isOwner(user) && spender !== user.id) throw new Refusal('You can only record your own expenses');
    // The id and the role must belong together: a delivery person's id sent with the role
    // 'milkman' is refused.
    if (!db.get('SELECT 1 FROM user WHERE id = ? AND role = ?', spender, String(role))) throw new Refusal('Expense by is not valid');
    return spender;
  }

  // The keys are column names, so the result can be spread straight into an insert or update. It
  // leaves out the status, which each route decides for itself.
  const readExpense = (c: Call<Env>, body: Body) => ({
    date: day(body.date, 'Date'),
    amount: requiredAmount(body.amount, 'Amount'),
    remark: text(body.remark ?? '', 'Remark', { max: 255 }),
    user_id: readSpender(c, body),
    expense_category_id: ownId(db, 'expense_category', c, body.expense_category_id),
    payment_mode: oneOf(body.pay_mode, paymentModes, 'Payment mode'),
  });

  /** Returns an expense for a change. Delivery persons can't change it once the owner has approved or rejected it. */
  function findOpenExpense(c: Call<Env>, right: string) {
    // The lookup comes first, so an expense the user may not see gives "not found" whatever their
    // permissions are.
    const expense = findExpense(db, c, c.req.param('id'));
    if (!may(c.var.user, right)) throw notAllowed();
    // Rejected counts as decided too, so a delivery person can't correct a rejected expense.
    // Owners skip this check.
    if (!isOwner(c.var.user) && expense.status !== 'pending') throw new Refusal('Only a pending expense can be changed');
    return expense;
  }

  // Has the fields the form needs from a stored expense, filled with defaults for today. Its
  // status is only for display, as recording sets the status again.
  const draft = ({ var: { user } }: Call<Env>): ExpenseDraft => ({
    date: dayOf(now()),
    amount: null,
    status: isOwner(user) ? 'approved' : 'pending',
    expense_category_id: null,
    expense_category_name: '',
    expense_by_id: user.id,
    expense_by_type: user.role,
    expense_by_name: user.name,
    pay_mode: 'cash',
    remark: '',
  });

  return routes()
    .get('/api/v1/expenses/form_detail', (c) => {
      const id = c.req.query('expense_id');
      // The right depends on the purpose of the form: with an expense_id it opens an existing
      // expense, without one it starts a new one.
      if (!may(c.var.user, id ? 'can_edit_expense' : 'can_add_expense')) throw notAllowed();
      return c.json({
        expense: id ? findExpense(db, c, id) : draft(c),
        users: listSpenders(db, c),
        statuses,
        expense_categories: listCategories(db, c.var.user.dairy_id),
        payment_modes: paymentModes,
      });
    })
    .get('/api/v1/expenses/recent_expenses', (c) => {
      // Recent means recorded recently: an expense dated last week but entered today comes before
      // one dated yesterday and entered yesterday. The id decides between equal times.
      const sql = `${selectExpenses} WHERE ${visible} ORDER BY expense.created_at DESC, expense.id DESC LIMIT :count`;
      return c.json({ recent_expenses: db.all<Expense>(sql, { ...viewerOf(c), count: RECENT }) });
    })
    .get('/api/v1/expenses/income_expense_sum_report', (c) => {
      const { user } = c.var;
      const [from, to] = [day(c.req.query('start_date'), 'Start date'), day(c.req.query('end_date'), 'End date')];
      // An aggregate without GROUP BY returns a row even if nothing matches, and total() then
      // gives 0 where sum() would give null.
      const spent = db.get<{ total_expenses: number }>(
        `SELECT round(total(amount), 2) AS total_expenses FROM expense WHERE ${visible} AND status = 'approved' AND date BETWEEN :from AND :to`,
        { ...viewerOf(c), from, to },
      );
      // Delivery persons get 0 instead of the dairy's income.
      return c.json({ ...spent, income: isOwner(user) ? incomeOf(db, user.dairy_id, from, to) : 0 });
    })
    .get('/api/v1/expenses', (c) => {
      const filter = readFilter(c, c.req.query());
      // The id at the end makes the order unambiguous. Without it, expenses with equal dates and
      // times could appear on two pages or on none.
      const { rows, meta } = pageOf<Expense>(
        context,
        c,
        `${selectExpenses} WHERE ${filtered} ORDER BY expense.date DESC, expense.created_at DESC, expense.id DESC`,
        filter,
      );
      return c.json({ expenses: rows, meta: { ...meta, total_expenses: sumOf(db, filter) } });
    })
    .post('/api/v1/expenses', refusesWith('failedErrors'), needsPermission('can_add_expense'), async (c) => {
      const { user } = c.var;
      const expense = readExpense(c, await readBody(c.req, 'expense'));
      // The status and the recorder come from the signed-in user, so values for them in the body
      // have no effect.
      const id = db.insert('expense', {
        ...expense,
        dairy_id: user.dairy_id,
        status: isOwner(user) ? 'approved' : 'pending',
        recorded_by: user.id,
        created_at: now().toISOString(),
      });
      return c.json({ success: true, expense: findExpense(db, c, id) });
    })
    .put('/api/v1/expenses/:id', refusesWith('failedErrors'), async (c) => {
      const body = await readBody(c.req, 'expense');
      // Only look it up now: it may have been approved while the body was still arriving.
      const { id } = findOpenExpense(c, 'can_edit_expense');
      // For a delivery person the status stays undefined, which leaves the stored 'pending' as it
      // is. An owner has to send a valid one with every change.
      const status = isOwner(c.var.user) ? oneOf(body.status, statuses, 'Status') : undefined;
      db.update('expense', id, { ...readExpense(c, body), status });
      return c.json({ success: true, expense: findExpense(db, c, id) });
    })
    .put('/api/v1/expenses/:id/update_status', refusesWith('failedErrors'), ownerOnly, async (c) => {
      const { status } = await readBody(c.req, 'expense');
      const { id } = findExpense(db, c, c.req.param('id'));
      // Any of the three statuses is accepted, whatever the present one is. Setting it back to
      // pending opens the expense to the delivery person again.
      db.update('expense', id, { status: oneOf(status, statuses, 'Status') });
      return c.json({ success: true, expense: findExpense(db, c, id) });
    })
    .delete('/api/v1/expenses/:id', refusesWith('failedErrors'), (c) => {
      // Nothing is awaited between this check and the deletion, so no other request can change the
      // status in between.
      const { id } = findOpenExpense(c, 'can_delete_expense');
      db.run('DELETE FROM expense WHERE id = ?', id);
      return c.json({ success: true });
    })
    .get('/api/v2/filters/expense_filters', (c) =>
      c.json({
        users: listSpenders(db, c),
        expense_categories: listCategories(db, c.var.user.dairy_id),
        payment_modes: paymentModes,
        statuses,
      }),
    );
};
