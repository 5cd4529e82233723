/*
 * Reads and changes the expense categories on the server and repeats each success in the store.
 * The results of backgroundCall and blockingCall are tested for success before anything is
 * dispatched, so a failed call leaves the categories in the store as they were.
 */
import { apiDelete, apiGet, apiPost, apiPut } from '../core/server/apiClient';
import { type ActionResult, backgroundCall, blockingCall, isList, isRecord, isYes } from '../core/server/serverCalls';
import type { ExpenseCategory } from '../core/slices/expCategoryReducer';
import { dispatch } from '../core/store';
import { shownByScreen } from './expenseActions';

const CATEGORIES = '/api/v1/expense_categories';

export type CategoryValues = { name: string; isSalary: boolean };

/**
 * { name: 'Rent', isSalary: false } is sent as { expense_category: { name: 'Rent', is_salary:
 * false } }.
 */
const bodyOf = ({ name, isSalary }: CategoryValues) => ({ expense_category: { name, is_salary: isSalary } });
/**
 * Create and update expect the category back in the reply, so the store can take it from there
 * without reading the list again.
 */
const shape = { success: isYes, expense_category: isRecord<ExpenseCategory> };

export async function getExpensesCategoryAction(): Promise<ActionResult> {
  const result = await backgroundCall(apiGet(CATEGORIES), { expense_categories: isList<ExpenseCategory> });
  if (result.success) dispatch({ type: 'GET_EXPENSE_CATEGORY', data: result.data });
  return result;
}

export async function createExpenseCategoryAction(values: CategoryValues): Promise<ActionResult> {
  const result = await blockingCall(apiPost(CATEGORIES, bodyOf(values)), shape, shownByScreen);
  // The fallback text is used only when the result has no message, that is null or undefined.
  if (!result.success) return { success: false, message: result.message ?? 'Error create expense category' };
  dispatch({ type: 'CREATE_EXPENSE_CATEGORY', expenseCategory: result.data.expense_category });
  return { success: true };
}

export async function updateExpenseCategoryAction(id: number, values: CategoryValues): Promise<ActionResult> {
  const result = await blockingCall(apiPut(`${CATEGORIES}/${id}`, bodyOf(values)), shape, shownByScreen);
  if (!result.success) return { success: false, message: result.message ?? 'Error update expense' };
  // Unlike creation, this hands over the whole reply, so the reducer finds the category under
  // data.expense_category.
  dispatch({ type: 'UPDATE_EXPENSE_CATEGORY', data: result.data });
  return { success: true };
}

/** The expenses of the category move to "Other". */
export async function deleteExpenseCategoryAction(id: number): Promise<ActionResult> {
  const result = await blockingCall(apiDelete(`${CATEGORIES}/${id}`), { success: isYes }, shownByScreen);
  // Only a success flag is expected in the reply, so the id from the argument tells the reducer
  // which category to remove.
  if (result.success) dispatch({ type: 'DELETE_EXPENSE_CATEGORY', id });
  return result;
}
