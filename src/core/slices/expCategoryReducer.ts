/*
 * Keeps the expense categories in display order, without paging. A load replaces the whole list,
 * while the other actions change one category, found by its id. The order matters, because
 * creating a category relies on the last entry being the one that has to stay last.
 */
import { removeById, replaceById } from './rows';

export type ExpenseCategory = {
  id: number;
  name: string;
  is_salary: boolean;
  /** Made by the service; can't be changed. */
  is_default: boolean;
  created_at: string;
};

type ExpenseCategoriesAction =
  | { type: 'GET_EXPENSE_CATEGORY'; data: { expense_categories: ExpenseCategory[] } }
  | { type: 'CREATE_EXPENSE_CATEGORY'; expenseCategory: ExpenseCategory }
  | { type: 'UPDATE_EXPENSE_CATEGORY'; data: { expense_category: ExpenseCategory } }
  | { type: 'DELETE_EXPENSE_CATEGORY'; id: number };

const initial = { expenseCategories: [] as ExpenseCategory[] };

export function expCategoryReducer(state = initial, action: ExpenseCategoriesAction): typeof initial {
  const rows = state.expenseCategories;
  switch (action.type) {
    case 'GET_EXPENSE_CATEGORY':
      return { expenseCategories: action.data.expense_categories };
    // With [Fuel, Others], a new Feed gives [Fuel] + Feed + [Others]. In an empty list both slices
    // are empty, so the new category stands alone and counts as the last one from then on.
    case 'CREATE_EXPENSE_CATEGORY': {
      // After a lost response, the loaded list may already contain the new category.
      const others = removeById(rows, action.expenseCategory.id);
      // The last one, "Other", stays last.
      return { expenseCategories: [...others.slice(0, -1), action.expenseCategory, ...others.slice(-1)] };
    }
    case 'UPDATE_EXPENSE_CATEGORY':
      return { expenseCategories: replaceById(rows, action.data.expense_category) };
    case 'DELETE_EXPENSE_CATEGORY':
      return { expenseCategories: removeById(rows, action.id) };
    default:
      return state;
  }
}
