import { setImmediate } from 'node:timers/promises';
import dayjs from 'dayjs';
import type { Database } from '../database.ts';
import { draw } from '../papers/drawing.ts';
import type { Cell } from '../papers/excel.ts';
import type { CustomerPayment } from './historyReports.ts';
import { checkRight, type FileRequest, type ReportFile, type ReportFiles } from './reportFile.ts';
import { dairyName } from './reports.ts';
import { readSalesFilter, type SalesFilter, soldLines } from './sales.ts';
import type { CustomerProduct, Sale } from './salesPapers.ts';

/** Reads a long span a day at a time, so that other callers get their turn in between. */
async function dayByDay<Row>(filter: SalesFilter, read: (day: SalesFilter) => Row[]) {
  const days: Row[][] = [];
  for (let day = dayjs(filter.from); !day.isAfter(filter.to); day = day.add(1, 'day')) {
    const date = day.format('YYYY-MM-DD');
    days.push(read({ ...filter, from: date, to: date }));
    await setImmediate();
  }
  return days.flat();
}

type Placed = { position: number };
/** The days of each customer one after the other. */
const byCustomer = <Row extends Placed>(rows: Row[]) => rows.sort((one, other) => one.position - other.position);
const byDate = <Row>(rows: Row[]) => rows;

/** What each customer got each day: morning and evening stand in one row. */
const soldByDay = (db: Database, filter: SalesFilter) =>
  dayByDay(filter, (day) =>
    db.all<Sale & Placed>(
      `SELECT customer.position, customer.id AS customer_id, known_as AS customer, date, product_name AS product, rate,
         round(sum(amount), 2) AS amount, total(CASE shift WHEN 'morning' THEN quantity END) AS morning,
         total(CASE shift WHEN 'evening' THEN quantity END) AS evening
       ${soldLines(day)} GROUP BY customer.position, customer.id, product.position, product.id, rate`,
      day,
    ),
  );

const soldInAll = (db: Database, filter: SalesFilter) =>
  db.all<CustomerProduct>(
    `SELECT customer.id AS customer_id, known_as AS customer, product_name AS product, rate, round(sum(quantity), 3) AS quantity,
       round(sum(amount), 2) AS amount
     ${soldLines(filter)} GROUP BY customer.position, customer.id, product.position, product.id, rate`,
    filter,
  );

const added = (rows: readonly Cell[][], column: number) => Number(rows.reduce((sum, row) => sum + Number(row[column] ?? 0), 0).toFixed(2));

/** Line by line, as a sheet to work on, with the total under it. Payments have a column of their own. */
async function salesSheet(db: Database, filter: SalesFilter, order: typeof byCustomer, payments?: CustomerPayment[]) {
  const lines = await dayByDay(filter, (day) =>
    db.all<Placed & Record<string, Cell>>(
      `SELECT customer.position, date, known_as, product_name, shift, quantity, unit, rate, amount
       ${soldLines(day)} ORDER BY customer.position, customer.id, shift DESC, product.position`,
      day,
    ),
  );
  const rows = order(lines).map(({ position, ...line }) => Object.values<Cell>(line));
  const paid = payments?.map(({ date, customer, mode, amount }): Cell[] => [
    ...[date, customer, `Payment, ${mode}`, null, null, null, null, null],
    amount,
  ]);
  const all = [...rows, ...(paid ?? [])];
  const total: Cell[] = ['Total', null, null, null, null, null, null, added(all, 7), ...(paid ? [added(all, 8)] : [])];
  const headings = ['Date', 'Customer', 'Product', 'Shift', 'Quantity', 'Unit', 'Rate', 'Amount', ...(paid ? ['Paid'] : [])];
  return draw('toExcel', { title: 'Sales', headings, rows: all, total });
}

type Write = (db: Database, filter: SalesFilter, payments?: CustomerPayment[]) => Promise<Buffer>;

const customerwisePdf: Write = async (db, filter) =>
  draw('salesByCustomerPdf', dairyName(db, filter.dairy), filter, byCustomer(await soldByDay(db, filter)));
export const datewisePdf: Write = async (db, filter, payments) =>
  draw('salesByDatePdf', dairyName(db, filter.dairy), filter, await soldByDay(db, filter), payments);
export const datewiseSheet: Write = (db, filter, payments) => salesSheet(db, filter, byDate, payments);

const file =
  (ending: 'pdf' | 'xlsx', write: Write) =>
  (request: FileRequest): ReportFile => {
    checkRight(request, 'can_see_delivery_report');
    const { db, c, body, other } = request;
    const filter = readSalesFilter(db, c, {
      from: body.start_date,
      to: body.end_date,
      customer: body.c_id,
      group: body.sales_group_id,
      person: body.db_id,
      product: other.milkman_product_id,
      shift: other.shift,
      himself: other.show_record_deliveryed_by_db,
    });
    return { filter, ending, write: () => write(db, filter) };
  };

export const salesFiles: ReportFiles = {
  v2_sales_summary_report: file('pdf', (db, filter) => draw('salesSummaryPdf', dairyName(db, filter.dairy), filter, soldInAll(db, filter))),
  v2_sales_customerwise_detail_report_pdf: file('pdf', customerwisePdf),
  v2_sales_datewise_detail_report_pdf: file('pdf', datewisePdf),
  v2_sales_customerwise_detail_report_excel: file('xlsx', (db, filter) => salesSheet(db, filter, byCustomer)),
  v2_sales_datewise_detail_report_excel: file('xlsx', datewiseSheet),
  detail_pdf_customerwise_file: file('pdf', customerwisePdf),
};
