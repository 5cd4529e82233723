/*
 * Keeps the loaded expenses, the paging state and the total of the filtered list. The total can't
 * be summed from the rows, as some pages may not be loaded, so it is taken from the first page and
 * then adjusted by each edit and deletion. Those actions must therefore bring the amount that the
 * total still includes.
 */
import { addAmount, subtractAmount } from '../Lib/numbers';
import { addPage, noPage, type PageResponse, pageOf, removeById, replaceById } from './rows';

export type ExpenseStatus = 'pending' | 'approved' | 'rejected';
export type Expense = {
  id: number;
  date: string;
  amount: number;
  status: ExpenseStatus;
  expense_category_id: number;
  expense_category_name: string;
  /** These three are null if the expense names nobody. */
  expense_by_id: number | null;
  expense_by_type: string | null;
  expense_by_name: string | null;
  pay_mode: string;
  remark: string | null;
  created_at: string;
  created_by: string;
};

type ExpensesAction =
  | {
      type: 'GET_EXPENSES' | 'GET_EXPENSES_ADD_MORE';
      data: { expenses: Expense[]; meta: PageResponse & { total_expenses: number } };
    }
  /** `preAmount` is the expense's previous amount. */
  | { type: 'UPDATE_EXPENSE'; expense: Expense; preAmount: number | string }
  | { type: 'DELETE_EXPENSE'; id: number; amount: number | string };

const initial = {
  expenses: [] as Expense[],
  /** Total of the whole filtered list, including pages that are not loaded yet. */
  totalExpenses: 0,
  meta: noPage,
};

export function expensesReducer(state = initial, action: ExpensesAction): typeof initial {
  switch (action.type) {
    case 'GET_EXPENSES': {
      const { expenses, meta } = action.data;
      return { expenses, totalExpenses: meta.total_expenses, meta: pageOf(meta) };
    }
    // The spread keeps `totalExpenses`; the total that comes with a later page is ignored.
    case 'GET_EXPENSES_ADD_MORE':
      return { ...state, expenses: addPage(state.expenses, action.data.expenses), meta: pageOf(action.data.meta) };
    // Takes the old amount out and puts the new one in: 50.75 - 10.25 + 10.5 = 51. An unchanged
    // amount leaves the total as it was.
    case 'UPDATE_EXPENSE':
      return {
        ...state,
        expenses: replaceById(state.expenses, action.expense),
        totalExpenses: addAmount(subtractAmount(state.totalExpenses, action.preAmount), action.expense.amount),
      };
    // The amount comes with the action and is subtracted whether or not the row is loaded.
    case 'DELETE_EXPENSE':
      return {
        ...state,
        expenses: removeById(state.expenses, action.id),
        totalExpenses: subtractAmount(state.totalExpenses, action.amount),
      };
    default:
      return state;
  }
}
