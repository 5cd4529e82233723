/*
 * Tasks around expenses and their categories, as a table that journeys.ts spreads into its own.
 * Most entries build on 'expenses' or 'expense categories', so a change to one of these shared
 * beginnings also changes the journeys that continue it.
 */
import type { Journey } from './steps.ts';

/**
 * 'expenses filtered' adds two steps to 'expense filter', which continues 'expense list', then
 * 'expenses', then 'dashboard'. The last of these is defined in journeys.ts, so this table can't
 * be resolved alone.
 */
export const expenseJourneys: Record<string, Journey> = {
  expenses: ['dashboard', 'Expense Manager'],
  'income of a month': ['expenses', 'MONTHLY', (page) => page.waitForTimeout(1300)],
  'expense approved': ['expenses', /^Approve: /, 'Yes'],
  'expense form': ['expenses', 'Add Expenses'],
  'new expense': ['expense form', { Amount: '77' }, 'Category', 'Ice', 'Save'],
  'category for an expense': ['expense form', 'Category', 'Add New Category', { 'Category Name': 'Tea' }, 'Save'],
  'expense to change': ['expenses', /^Cattle Feed, /, 'Edit'],
  'expense changed': ['expense to change', { Amount: '1500' }, 'Save'],
  'expense deleted': ['expenses', /^Ice, /, 'Delete', 'Yes, Delete'],
  'expense list': ['expenses', 'Show All'],
  'expense filter': ['expense list', /^\d\d \w{3}, \d{4}-/],
  'expenses filtered': ['expense filter', 'Pending', 'Apply Filter'],
  'expenses as a file': ['expense list', 'Download  (Excel)'],
  'expense categories': ['dashboard', 'Menu', 'Expense Category'],
  'new expense category': ['expense categories', 'Add a Category', { 'Category Name': 'Tea' }, 'Save'],
  // The form closes even if the request fails, so this types nothing that could get lost.
  'expense category changed': ['expense categories', 'Salary', 'Edit', /^Is Salary Category/, 'Update'],
  'expense category deleted': ['expense categories', 'Repairs', 'Delete', 'Yes, Delete'],
};
