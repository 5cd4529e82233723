import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { fileAddress, saveForNow } from '../files.ts';
import { oneOf, readBody } from '../input.ts';
import { drawingOf } from '../papers/drawing.ts';
import { excelType, type Table } from '../papers/excel.ts';
import { dairyName } from '../reports/reports.ts';
import { ownerOnly } from '../session.ts';
import type * as papers from './papers.ts';
import { daysText } from './purchasePapers.ts';
import { printDetails, printSummary } from './purchasePrints.ts';
import { allAccounts, allSums, type PurchaseFilter, purchaseRows, readPurchaseFilter, sellerSummaries } from './purchaseReports.ts';

const draw = drawingOf<typeof papers>('milk-collection');

const nameOf = (db: Database, { seller }: PurchaseFilter) =>
  seller ? db.get<{ name: string }>('SELECT name FROM seller WHERE id = ?', seller)?.name : undefined;

function detailsTable(db: Database, filter: PurchaseFilter): Table {
  const { fat_avg, snf_avg, total_quantity, total_amount } = allSums(db, filter);
  return {
    title: 'Purchase details',
    headings: ['Date', 'Shift', 'Code', 'Seller', 'Product', 'FAT', 'SNF', 'Quantity', 'Unit', 'Rate', 'Amount', 'Note'],
    rows: purchaseRows(db, filter).map((row) => [
      row.purchase_date,
      row.day_shift,
      row.code,
      row.name,
      row.product_name,
      row.fat,
      row.snf,
      row.quantity,
      row.unit,
      row.rate,
      row.total_amount,
      row.note,
    ]),
    total: ['Total', '', '', '', '', fat_avg, snf_avg, total_quantity, '', '', total_amount, ''],
  };
}

/** A line for each seller, so that a dairy's month fits on one page. */
function singlePage(db: Database, filter: PurchaseFilter): Table {
  const accounts = allAccounts(db, filter);
  const sumOf = (column: 'past_due_amount' | 'month_paid' | 'grand_total_amount') =>
    Number(accounts.reduce((sum, account) => sum + account[column], 0).toFixed(2));
  const { fat_avg, snf_avg, total_quantity, total_amount } = allSums(db, filter);
  return {
    title: 'Single page report',
    headings: ['Seller', 'Quantity', 'FAT', 'SNF', 'Past due', 'Bought', 'Paid', 'Total due'],
    rows: accounts.map(({ name, brought, past_due_amount, month_paid, grand_total_amount }) => [
      name,
      brought?.total_quantity ?? 0,
      brought?.fat_avg ?? null,
      brought?.snf_avg ?? null,
      past_due_amount,
      brought?.total_amount ?? 0,
      month_paid,
      grand_total_amount,
    ]),
    total: [
      'Total',
      total_quantity,
      fat_avg,
      snf_avg,
      sumOf('past_due_amount'),
      total_amount,
      sumOf('month_paid'),
      sumOf('grand_total_amount'),
    ],
  };
}

/** What was bought as files, which are there with the answer, and for the thermal printer. */
export const purchaseDownloads = ({ db, now }: Context) => {
  const address = (c: Call<Env>, content: Uint8Array, type = 'application/pdf', ending = 'pdf') =>
    c.json({ error: false, file_url: fileAddress(c, saveForNow(db, now(), content, type, ending)) });

  return routes()
    .get('/public/download_mc_summary', ownerOnly, async (c) => {
      const filter = readPurchaseFilter(db, c, c.req.query());
      const dairy = dairyName(db, filter.dairy);
      return address(c, await draw(db, 'summary', dairy, filter, sellerSummaries(db, filter), allSums(db, filter)));
    })
    .get('/public/download_mc_details', ownerOnly, async (c) => {
      const filter = readPurchaseFilter(db, c, c.req.query());
      if (oneOf(c.req.query('format') ?? 'pdf', ['pdf', 'excel'], 'Format') === 'excel')
        return address(c, await draw(db, 'sheet', detailsTable(db, filter)), excelType, 'xlsx');
      const rows = purchaseRows(db, filter);
      return address(c, await draw(db, 'details', dairyName(db, filter.dairy), filter, nameOf(db, filter), rows, allSums(db, filter)));
    })
    .get('/public/download_mc_single_page', ownerOnly, async (c) => {
      const { start_date, end_date } = c.req.query();
      const filter = readPurchaseFilter(db, c, { start_date, end_date });
      const table = singlePage(db, filter);
      const look = { whom: `${table.rows.length} sellers`, size: table.rows.length > 40 ? 6.5 : 8.5 };
      return address(c, await draw(db, 'table', table, dairyName(db, filter.dairy), daysText(filter), look));
    })
    .post('/api/v1/milk_collection/print_reports/summary_report', ownerOnly, async (c) => {
      const filter = readPurchaseFilter(db, c, await readBody(c.req));
      const print_data = printSummary(dairyName(db, filter.dairy), filter, sellerSummaries(db, filter), allSums(db, filter));
      return c.json({ error: false, print_data });
    })
    .post('/api/v1/milk_collection/print_reports/detail_report_thermal_print', ownerOnly, async (c) => {
      const filter = readPurchaseFilter(db, c, await readBody(c.req));
      const seller = nameOf(db, filter) ?? 'All sellers';
      const print_data = printDetails(dairyName(db, filter.dairy), filter, seller, purchaseRows(db, filter), allSums(db, filter));
      return c.json({ error: false, print_data });
    });
};
