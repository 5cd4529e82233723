/*
 * Lays out the purchases in a filter as two tables: one with a row for each purchase, the other
 * with a row for each seller account. The rows and the purchase totals are fetched separately with
 * the same filter, so the bottom line matches the rows above it. Column definitions join them:
 * `cell` picks a value from a row, and `total` is worked out beforehand.
 */
import type { Database } from '../database.ts';
import { sum } from '../figures.ts';
import { tableOf } from '../papers/table.ts';
import { allAccounts, allSums, type PurchaseFilter, purchaseRows } from './purchaseReports.ts';

/** All purchases, for an Excel sheet. */
export function detailsTable(db: Database, filter: PurchaseFilter) {
  // The averages are weighted by quantity, so they cannot be taken from the rows' own figures: 10
  // litres at FAT 4.0 and 30 at 5.0 give 4.75, not 4.5.
  const { fat_avg, snf_avg, total_quantity, total_amount } = allSums(db, filter);
  return tableOf('Purchase details', purchaseRows(db, filter), [
    { heading: 'Date', cell: (row) => row.purchase_date, total: 'Total' },
    { heading: 'Shift', cell: (row) => row.day_shift },
    { heading: 'Code', cell: (row) => row.code },
    { heading: 'Seller', cell: (row) => row.name },
    { heading: 'Product', cell: (row) => row.product_name },
    { heading: 'FAT', cell: (row) => row.fat, total: fat_avg },
    { heading: 'SNF', cell: (row) => row.snf, total: snf_avg },
    { heading: 'Quantity', cell: (row) => row.quantity, total: total_quantity },
    { heading: 'Unit', cell: (row) => row.unit },
    { heading: 'Rate', cell: (row) => row.rate },
    { heading: 'Amount', cell: (row) => row.total_amount, total: total_amount },
    { heading: 'Note', cell: (row) => row.note },
  ]);
}

/** A line for each seller, so that a dairy's month fits on one page. */
export function singlePageTable(db: Database, filter: PurchaseFilter) {
  // A seller can be listed for a past due or a payment alone. Such an account has no `brought`, so
  // its quantity and amount show 0 and its averages stay null.
  const accounts = allAccounts(db, filter);
  const { fat_avg, snf_avg, total_quantity, total_amount } = allSums(db, filter);
  // These totals are added up from the rows, because `allSums` knows only purchases and not
  // payments or dues.
  const money = (heading: string, name: 'past_due_amount' | 'month_paid' | 'grand_total_amount') => ({
    heading,
    cell: (account: (typeof accounts)[number]) => account[name],
    total: sum(accounts, (account) => account[name]),
  });
  return tableOf('Single page report', accounts, [
    { heading: 'Seller', cell: ({ name }) => name, total: 'Total' },
    { heading: 'Quantity', cell: ({ brought }) => brought?.total_quantity ?? 0, total: total_quantity },
    { heading: 'FAT', cell: ({ brought }) => brought?.fat_avg ?? null, total: fat_avg },
    { heading: 'SNF', cell: ({ brought }) => brought?.snf_avg ?? null, total: snf_avg },
    money('Past due', 'past_due_amount'),
    { heading: 'Bought', cell: ({ brought }) => brought?.total_amount ?? 0, total: total_amount },
    money('Paid', 'month_paid'),
    money('Total due', 'grand_total_amount'),
  ]);
}
