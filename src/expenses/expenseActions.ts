import { apiDelete, apiGet, apiPost, apiPut } from '../core/server/apiClient';
import { reqDownloadFile } from '../core/server/fileRequests';
import { loadPage } from '../core/server/loadPage';
import { type ActionResult, backgroundCall, blockingCall, isAmount, isList, isOptional, isRecord, isYes } from '../core/server/serverCalls';
import type { ExpenseCategory } from '../core/slices/expCategoryReducer';
import type { Expense, ExpenseStatus } from '../core/slices/expensesReducer';
import type { PageResponse } from '../core/slices/rows';
import { dispatch } from '../core/store';
import type { ExpenseDraft, ExpenseFilter, ExpenseValues, Period, Spender } from './expense';

const EXPENSES = '/api/v1/expenses';

/** The screens show the reasons of a refusal themselves, each on a line of its own. */
export const shownByScreen = { screenTells: true, between: '\n' };

/** Loads an expense or the draft of a new one, and the options of the form's fields. The categories go into the store. */
export async function getExpenseFormDetail(id?: number) {
  const result = await blockingCall(apiGet(`${EXPENSES}/form_detail`, { expense_id: id }), {
    expense: isRecord<ExpenseDraft>,
    users: isList<Spender>,
    statuses: isList<ExpenseStatus>,
    expense_categories: isList<ExpenseCategory>,
    payment_modes: isList<string>,
  });
  if (result.success) dispatch({ type: 'GET_EXPENSE_CATEGORY', data: result.data });
  return result;
}

/** The service expects null for a filter of the file that is not set. Queries leave it out. */
const choicesOf = ({ expenseById, expenseByType, expenseCategoryId, paymentMode, status }: ExpenseFilter) => ({
  expense_by_id: expenseById ?? null,
  expense_by_type: expenseByType ?? null,
  expense_category_id: expenseCategoryId ?? null,
  pay_mode: paymentMode ?? null,
  status: status ?? null,
});

/** Loads a page of the filtered list. */
export function getExpensesAction(page: number, filter: ExpenseFilter) {
  const query = { start_date: filter.startDate, end_date: filter.endDate, ...choicesOf(filter), page };
  const shape = { expenses: isList<Expense>, meta: isRecord<PageResponse & { total_expenses: number }> };
  const call = backgroundCall(apiGet(EXPENSES, query), shape);
  return loadPage(call, (data) => ({ type: page === 1 ? 'GET_EXPENSES' : 'GET_EXPENSES_ADD_MORE', data }));
}

/** Asks the service to prepare an Excel file with the filtered list. */
export const requestExpenseFile = (filter: ExpenseFilter) =>
  reqDownloadFile({ reqType: 'expense_report_excel', startDate: filter.startDate, endDate: filter.endDate, other: choicesOf(filter) });

const bodyOf = (values: ExpenseValues) => ({
  date: values.date,
  amount: values.amount,
  remark: values.remark,
  expense_by_id: values.expenseById,
  expense_by_type: values.expenseByType,
  expense_category_id: values.expenseCategoryId,
  pay_mode: values.paymentMode,
});

/** Both lists show the new expense after their next load. */
export async function createExpenseAction(values: ExpenseValues): Promise<ActionResult> {
  const result = await blockingCall(apiPost(EXPENSES, { expense: bodyOf(values) }), { success: isYes }, shownByScreen);
  return result.success ? result : { success: false, message: result.message ?? 'Error create expense' };
}

async function change(call: ReturnType<typeof apiPut>, preAmount: number | string): Promise<ActionResult> {
  const result = await blockingCall(call, { success: isYes, expense: isRecord<Expense> }, shownByScreen);
  if (!result.success) return { success: false, message: result.message ?? 'Error update expense' };
  const { expense } = result.data;
  dispatch({ type: 'UPDATE_EXPENSE', expense, preAmount });
  dispatch({ type: 'UPDATE_RECENT_EXPENSE', recentExpense: expense });
  return { success: true };
}

/** `preAmount` is the previous amount, needed to correct the total of the list. */
export const updateExpenseAction = (id: number, values: ExpenseValues, preAmount: string) =>
  change(apiPut(`${EXPENSES}/${id}`, { expense: { ...bodyOf(values), status: values.status } }), preAmount);

export const updateExpenseStatusAction = ({ id, amount }: Expense, status: ExpenseStatus) =>
  change(apiPut(`${EXPENSES}/${id}/update_status`, { expense: { status } }), amount);

export async function deleteExpenseAction({ id, amount }: Expense): Promise<ActionResult> {
  const result = await blockingCall(apiDelete(`${EXPENSES}/${id}`), { success: isYes }, shownByScreen);
  if (!result.success) return { ...result, message: result.message ?? 'Error delete expense record' };
  dispatch({ type: 'DELETE_EXPENSE', id, amount });
  dispatch({ type: 'DELETE_RECENT_EXPENSE', id });
  return { success: true };
}

/** A period without expenses may have no sums. */
export const incomeExpenseSumReport = ({ startDate, endDate }: Period) =>
  backgroundCall(apiGet(`${EXPENSES}/income_expense_sum_report`, { start_date: startDate, end_date: endDate }), {
    income: isOptional(isAmount),
    total_expenses: isOptional(isAmount),
  });

export async function getRecentExpensesAction(): Promise<ActionResult> {
  const result = await backgroundCall(apiGet(`${EXPENSES}/recent_expenses`), { recent_expenses: isList<Expense> });
  if (result.success) dispatch({ type: 'GET_RECENT_EXPENSES', data: result.data });
  return result;
}
