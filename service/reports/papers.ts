/*
 * Collects the figures for each report file and hands them to a layout that writes PDF or Excel.
 * Callers choose a function by name, and it gets the database first and then the values of the
 * request, usually with a filter. The same filter object fills the SQL parameters, the heading and
 * the payments, so that a file describes exactly what it contains. Permissions arrive as plain
 * flags and must be settled before.
 */
import type { Database } from '../database.ts';
import { counted, sum } from '../figures.ts';
import { toExcel } from '../papers/excel.ts';
import { lineOf, tableOf } from '../papers/table.ts';
import { tablePdf } from '../papers/tablePaper.ts';
import { daysText } from '../time.ts';
import { type CustomerAccount, customerAccounts, customerPayments, partsOfDue } from './customerAccount.ts';
import { type DueFilter, duesOn } from './dueRecords.ts';
import { customerAccountsPdf, duesPdf, soldProductsPdf } from './historyPapers.ts';
import { dairyName, filterNames, numberOnPaper } from './reports.ts';
import { requirementPdf, type Sale, salesByCustomerPdf, salesByDatePdf, salesSummaryPdf } from './salesPapers.ts';
import { describeFilter, type SalesFilter, scopeOf, soldByDay, soldInTotal, soldLines } from './salesRecords.ts';
import type { Need } from './salesRequirements.ts';

/** Files about sales and dues. */

const orders = {
  /** Customer by customer, then by date. */
  customer: 'customer.position, customer.id, date',
  date: 'date, customer.position, customer.id',
};
/**
 * The chosen text is put into the SQL as it is, not as a parameter. This type restricts callers to
 * the names defined above.
 */
type Order = keyof typeof orders;

/** Returns the daily sales to each customer, with the morning and the evening in one row. */
const sales = (db: Database, filter: SalesFilter, order: Order) =>
  db.all<Sale>(
    `SELECT customer.id AS customer_id, known_as AS customer, date, product_name AS product, rate, round(sum(amount), 2) AS amount,
       total(CASE shift WHEN 'morning' THEN quantity END) AS morning, total(CASE shift WHEN 'evening' THEN quantity END) AS evening
     ${soldLines(filter)} GROUP BY ${orders[order]}, product.position, product.id, rate`,
    filter,
  );

/**
 * The date isn't part of the grouping, so a customer has one row for each product and rate in the
 * whole period. A product whose rate changed from 56 to 60 takes two rows.
 */
export const salesSummary = (db: Database, filter: SalesFilter) =>
  salesSummaryPdf(
    dairyName(db, filter.dairy),
    scopeOf(db, filter),
    db.all(
      `SELECT customer.id AS customer_id, known_as AS customer, product_name AS product, rate, round(sum(quantity), 3) AS quantity,
         round(sum(amount), 2) AS amount
       ${soldLines(filter)} GROUP BY customer.position, customer.id, product.position, product.id, rate`,
      filter,
    ),
  );

export const salesByCustomer = (db: Database, filter: SalesFilter) =>
  salesByCustomerPdf(dairyName(db, filter.dairy), scopeOf(db, filter), sales(db, filter, 'customer'));

/**
 * Without payments the layout gets undefined rather than an empty list, which keeps "not
 * requested" apart from "nobody paid".
 */
export const salesByDate = (db: Database, filter: SalesFilter, withPayments = false) =>
  salesByDatePdf(
    dairyName(db, filter.dairy),
    scopeOf(db, filter),
    sales(db, filter, 'date'),
    withPayments ? customerPayments(db, filter) : undefined,
  );

/** All deliveries as an Excel sheet, with their total. Payments have a column of their own. */
export function salesSheet(db: Database, filter: SalesFilter, order: Order, withPayments = false) {
  // Amount must stay the last column, because the total below reads the last cell of each row.
  // Sorting shifts in descending order puts the morning before the evening.
  const sold = db.table(
    `SELECT date AS Date, known_as AS Customer, product_name AS Product, shift AS Shift, quantity AS Quantity, unit AS Unit, rate AS Rate,
       amount AS Amount
     ${soldLines(filter)} ORDER BY ${orders[order]}, shift DESC, product.position`,
    filter,
  );
  // Paid comes after Amount, so the rows of deliveries keep their positions and simply end one
  // cell earlier. Payments follow after all deliveries and aren't mixed in by date.
  const headings = [...sold.headings, ...(withPayments ? ['Paid'] : [])];
  const paid = withPayments ? customerPayments(db, filter) : [];
  return toExcel({
    title: ['Sales', ...describeFilter(db, filter)].join(', '),
    period: daysText(filter),
    headings,
    rows: [
      ...sold.rows,
      ...paid.map(({ date, customer, mode, amount }) =>
        lineOf(headings, { Date: date, Customer: customer, Product: `Payment, ${mode}`, Paid: amount }),
      ),
    ],
    total: lineOf(headings, {
      Date: 'Total',
      Amount: sum(sold.rows, (row) => Number(row.at(-1))),
      Paid: sum(paid, ({ amount }) => amount),
    }),
  });
}

/** A line for each customer, so that a dairy's month fits on one page. */
function onePage(accounts: CustomerAccount[]) {
  // Cell and total use the same function, so a column can't show one figure and add up another.
  const money = (heading: string, cell: (account: CustomerAccount) => number) => ({ heading, cell, total: sum(accounts, cell) });
  return tableOf('Single page report', accounts, [
    { heading: 'Customer', cell: ({ name }) => name, total: 'Total' },
    {
      heading: 'Products',
      cell: ({ products }) => products.map((line) => `${line.product_name} ${line.total_quantity} × ${line.price}`).join(', '),
    },
    money('Past due', (account) => partsOfDue(account)[0]),
    money('Sales', (account) => partsOfDue(account)[1]),
    money('Charges', (account) => partsOfDue(account)[2]),
    money('Paid', (account) => partsOfDue(account)[3]),
    money('Total due', ({ due }) => due),
  ]);
}

export async function singlePage(db: Database, filter: SalesFilter, format: 'pdf' | 'excel') {
  // Customers who got nothing may still have paid or owe something, which belongs to the totals.
  const everybody = await customerAccounts(db, filter, true);
  // Any part other than zero keeps a customer, even if the parts cancel out: 90 from before and 90
  // paid leave a due of 0, but both belong to the totals. A customer who only got a free sample
  // stays because of the product.
  const accounts = onePage(everybody.filter((account) => account.products.length > 0 || partsOfDue(account).some(Boolean)));
  const table = { ...accounts, title: [accounts.title, ...describeFilter(db, filter)].join(', '), period: daysText(filter) };
  if (format === 'excel') return toExcel(table);
  // The widths match the seven columns of onePage in order: name, products and five amounts.
  return tablePdf(table, dairyName(db, filter.dairy), {
    whom: [counted(table.rows.length, 'customer')],
    widths: [96, '*', 'auto', 'auto', 'auto', 'auto', 'auto'],
    size: 6.5,
  });
}

/**
 * Numbers are blanked before the layout sees the accounts, so the bill and the table need no check
 * of their own. If payments aren't wanted, a bill still shows their sum in one row.
 */
export const accounts = async (db: Database, filter: SalesFilter, withNumbers: boolean, withPayments: boolean) =>
  customerAccountsPdf(
    dairyName(db, filter.dairy),
    scopeOf(db, filter),
    (await customerAccounts(db, filter)).map(numberOnPaper(withNumbers)),
    withPayments ? customerPayments(db, filter) : undefined,
  );

/**
 * The rows by day carry an order_date and the totals don't, which is how the layout knows whether
 * to add a column for the date.
 */
export const soldProducts = async (db: Database, filter: SalesFilter, isByDay: boolean) =>
  soldProductsPdf(dairyName(db, filter.dairy), scopeOf(db, filter), await (isByDay ? soldByDay(db, filter) : soldInTotal(db, filter)));

export const dueList = async (db: Database, filter: DueFilter, withNumbers: boolean) =>
  duesPdf(dairyName(db, filter.dairy), filter.lastDay, filterNames(db, filter), (await duesOn(db, filter)).map(numberOnPaper(withNumbers)));

/**
 * The needs are worked out by the caller. The database is unused, but has to be accepted because
 * every function here is called with it first.
 */
export const requirements = (_: Database, dairy: string, about: string[], needs: Need[]) => requirementPdf(dairy, about, needs);

export const requirementSheet = (_: Database, about: string[], needs: Need[]) =>
  toExcel({
    title: 'Sales requirements',
    period: about.join(', '),
    headings: ['Product', 'Quantity', 'Unit'],
    rows: needs.map(({ product_name, quantity, unit }) => [product_name, quantity, unit]),
  });
