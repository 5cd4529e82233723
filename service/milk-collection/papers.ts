/*
 * Turns a purchase filter into a finished PDF, spreadsheet or text for the receipt printer. The
 * exported functions share one pattern: they fetch the dairy's name, rows and totals from the
 * database, and leave the layout to the modules for papers and prints. They are called by name
 * through the worker in purchaseDownloads.ts, so a renamed export has to be renamed there too.
 */
import type { Database } from '../database.ts';
import { counted } from '../figures.ts';
import { toExcel } from '../papers/excel.ts';
import { tablePdf } from '../papers/tablePaper.ts';
import { dairyName } from '../reports/reports.ts';
import { daysText, shiftText } from '../time.ts';
import { purchaseDetailsPdf, purchaseSummaryPdf } from './purchasePapers.ts';
import { printDetails, printSummary } from './purchasePrints.ts';
import { allSums, type PurchaseFilter, purchaseRows, sellerSummaries } from './purchaseReports.ts';
import { detailsTable, singlePageTable } from './purchaseTables.ts';

/** Files and prints about purchases. */

const nameOf = (db: Database, { seller }: PurchaseFilter) =>
  seller ? db.get<{ name: string }>('SELECT name FROM seller WHERE id = ?', seller)?.name : undefined;

/** Names the filters of a report, or one about the mornings would look complete. */
function scopeOf(db: Database, { from, to, chart, shift, product }: PurchaseFilter) {
  // Without a product this is not a string, nor is a chart or shift that isn't set, and the filter
  // below drops them all.
  const milk = product && db.get<{ name: string }>('SELECT product_name AS name FROM product WHERE id = ?', product)?.name;
  return {
    from,
    to,
    filters: [chart && `By the ${chart} chart`, shift && shiftText(shift), milk].filter((limit) => typeof limit === 'string'),
  };
}

export const summary = (db: Database, filter: PurchaseFilter) =>
  purchaseSummaryPdf(dairyName(db, filter.dairy), scopeOf(db, filter), sellerSummaries(db, filter), allSums(db, filter));

export const details = (db: Database, filter: PurchaseFilter) =>
  purchaseDetailsPdf(dairyName(db, filter.dairy), scopeOf(db, filter), nameOf(db, filter), purchaseRows(db, filter), allSums(db, filter));

export function detailsSheet(db: Database, filter: PurchaseFilter) {
  const table = detailsTable(db, filter);
  // The sheet gets its seller and filters in the title, where empty parts are left out so that no
  // stray commas remain.
  const title = [table.title, nameOf(db, filter), ...scopeOf(db, filter).filters].filter(Boolean).join(', ');
  return toExcel({ ...table, title, period: daysText(filter) });
}

export function singlePage(db: Database, filter: PurchaseFilter) {
  const table = { ...singlePageTable(db, filter), period: daysText(filter) };
  // Up to 40 sellers keep the larger type; from 41 on the smaller one makes room for more rows.
  const look = { whom: [counted(table.rows.length, 'seller')], size: table.rows.length > 40 ? 6.5 : 8.5 };
  return tablePdf(table, dairyName(db, filter.dairy), look);
}

export const summaryPrint = (db: Database, filter: PurchaseFilter) =>
  printSummary(dairyName(db, filter.dairy), filter, sellerSummaries(db, filter), allSums(db, filter));

/**
 * The heading joins the seller and the filters, such as "Vitthal More, Buffalo Milk", and says
 * "All sellers" if none is chosen.
 */
export const detailsPrint = (db: Database, filter: PurchaseFilter) =>
  printDetails(
    dairyName(db, filter.dairy),
    filter,
    [nameOf(db, filter) ?? 'All sellers', ...scopeOf(db, filter).filters].join(', '),
    purchaseRows(db, filter),
    allSums(db, filter),
  );
