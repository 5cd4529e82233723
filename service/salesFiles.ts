/*
 * Builds the PDF and Excel files of the sales reports. The map at the end finds a writer by the
 * requested name; the writer queries the lines that `soldLines` selects for the filter, and hands
 * the rows to `draw`, which gives the finished file as a buffer. The PDFs take rows that are
 * already summed, by day or over the whole period, while the sheets list single lines.
 */
import type { Database } from './database.ts';
import { draw } from './drawing.ts';
import type { Cell } from './excel.ts';
import { ways } from './historyPapers.ts';
import type { CustomerPayment } from './historyReports.ts';
import { dairyName } from './reports.ts';
import { type SalesFilter, soldLines } from './sales.ts';
import type { CustomerProduct, Sale } from './salesPapers.ts';

/**
 * Both orders are pasted into the SQL as text, not bound, so only fixed column lists belong here.
 * They name the same three columns, so grouping by either one gives the same sums.
 */
const byCustomer = 'customer.position, customer.id, date';
const byDate = 'date, customer.position, customer.id';

/** What each customer got each day: morning and evening stand in one row. */
const soldByDay = (db: Database, filter: SalesFilter, order: string) =>
  db.all<Sale>(
    `SELECT customer.id AS customer_id, customer.name AS customer, date, product_name AS product, rate, round(sum(amount), 2) AS amount,
       total(CASE shift WHEN 'morning' THEN quantity END) AS morning, total(CASE shift WHEN 'evening' THEN quantity END) AS evening
     ${soldLines(filter)} GROUP BY ${order}, product.position, product.id, rate`,
    filter,
  );

/**
 * The rate is part of the grouping: a product sold at 50 and later at 52 gives two rows for the
 * customer, not one with a mixed rate.
 */
const soldInAll = (db: Database, filter: SalesFilter) =>
  db.all<CustomerProduct>(
    `SELECT customer.id AS customer_id, customer.name AS customer, product_name AS product, rate, round(sum(quantity), 3) AS quantity,
       round(sum(amount), 2) AS amount
     ${soldLines(filter)} GROUP BY customer.position, customer.id, product.position, product.id, rate`,
    filter,
  );

/**
 * Sales rows end before the payment column and payment rows have null under Amount, so both count
 * as 0. Rounding removes the residue of adding fractions: 0.1 + 0.2 gives 0.3.
 */
const added = (rows: readonly Cell[][], column: number) => Number(rows.reduce((sum, row) => sum + Number(row[column] ?? 0), 0).toFixed(2));

/** Line by line, as a sheet to work on, with the total under it. Payments have a column of their own. */
function salesSheet(db: Database, filter: SalesFilter, order: string, payments?: CustomerPayment[]) {
  // The aliases become the headings, and their order fixes the positions used below: Amount is
  // column 7, counted from 0. `shift DESC` puts morning before evening, as it sorts the words.
  const sql = `SELECT date AS Date, customer.name AS Customer, product_name AS Product, shift AS Shift, quantity AS Quantity, unit AS Unit, rate AS Rate,
      amount AS Amount
    ${soldLines(filter)} ORDER BY ${order}, shift DESC, product.position`;
  const rows = db.all<Record<string, Cell>>(sql, filter).map((row) => Object.values(row));
  // Five nulls fill Shift to Amount, so that the paid amount lands in column 8, under the extra
  // heading.
  const paid = payments?.map(({ date, customer, mode, amount }): Cell[] => [
    ...[date, customer, `Payment, ${ways[mode]}`, null, null, null, null, null],
    amount,
  ]);
  const all = [...rows, ...(paid ?? [])];
  // Without `payments` there is no eighth column at all; an empty list still gives the column,
  // with a total of 0.
  const foot: Cell[] = ['Total', null, null, null, null, null, null, added(all, 7), ...(paid ? [added(all, 8)] : [])];
  return draw('toExcel', { title: 'Sales', headings: [...db.columns(sql), ...(paid ? ['Paid'] : [])], rows: [...all, foot] });
}

/**
 * Only the datewise sheet uses `payments`; the other writers ignore them.
 */
type Write = (db: Database, filter: SalesFilter, payments?: CustomerPayment[]) => Promise<Buffer>;

const customerwisePdf: Write = (db, filter) =>
  draw('salesByCustomerPdf', dairyName(db, filter.dairy), filter, soldByDay(db, filter, byCustomer));
export const datewisePdf: Write = (db, filter) =>
  draw('salesByDatePdf', dairyName(db, filter.dairy), filter, soldByDay(db, filter, byDate));
export const datewiseSheet: Write = (db, filter, payments) => salesSheet(db, filter, byDate, payments);

/** The files of the sales reports, by the names under which the app asks for them. */
export const salesFiles = new Map<string, { ending: 'pdf' | 'xlsx'; write: Write }>([
  [
    'v2_sales_summary_report',
    { ending: 'pdf', write: (db, filter) => draw('salesSummaryPdf', dairyName(db, filter.dairy), filter, soldInAll(db, filter)) },
  ],
  ['v2_sales_customerwise_detail_report_pdf', { ending: 'pdf', write: customerwisePdf }],
  ['v2_sales_datewise_detail_report_pdf', { ending: 'pdf', write: datewisePdf }],
  ['v2_sales_customerwise_detail_report_excel', { ending: 'xlsx', write: (db, filter) => salesSheet(db, filter, byCustomer) }],
  ['v2_sales_datewise_detail_report_excel', { ending: 'xlsx', write: datewiseSheet }],
  ['detail_pdf_customerwise_file', { ending: 'pdf', write: customerwisePdf }],
]);
