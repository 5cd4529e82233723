/*
 * Holds the recent expenses in a slice of their own, with the row type of `expensesReducer`. This
 * list changes only through the three actions below.
 */
import type { Expense } from './expensesReducer';
import { removeById, replaceById } from './rows';

type RecentExpensesAction =
  | { type: 'GET_RECENT_EXPENSES'; data: { recent_expenses: Expense[] } }
  | { type: 'UPDATE_RECENT_EXPENSE'; recentExpense: Expense }
  | { type: 'DELETE_RECENT_EXPENSE'; id: number };

const initial = { recentExpenses: [] as Expense[] };

export function recentExpensesReducer(state = initial, action: RecentExpensesAction): typeof initial {
  switch (action.type) {
    case 'GET_RECENT_EXPENSES':
      return { recentExpenses: action.data.recent_expenses };
    case 'UPDATE_RECENT_EXPENSE':
      // The record replaces the row as a whole, so it must be complete. If its id is not in the
      // list, nothing is added.
      return { recentExpenses: replaceById(state.recentExpenses, action.recentExpense) };
    case 'DELETE_RECENT_EXPENSE':
      return { recentExpenses: removeById(state.recentExpenses, action.id) };
    default:
      return state;
  }
}
