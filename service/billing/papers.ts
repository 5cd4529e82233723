/*
 * Builds the PDF and Excel files for billing: single invoices, batches of invoices, the invoice
 * list, the due list and received payments. Each exported function reads its records from the
 * database, shapes them into rows or bills, and passes them to a PDF builder or to toExcel. The
 * two invoice PDFs share one builder and differ in how many bills they pass and in the title. The
 * functions keep no state between calls, and they are also called by name through the billing
 * worker, so their names and argument order are part of that contract.
 */
import type { Database } from '../database.ts';
import { counted, sum } from '../figures.ts';
import { toExcel } from '../papers/excel.ts';
import { type Cell, lineOf, type Table, tableOf } from '../papers/table.ts';
import { tablePdf } from '../papers/tablePaper.ts';
import { duesPdf } from '../reports/historyPapers.ts';
import { dairyName, numberOnPaper } from '../reports/reports.ts';
import { daysText } from '../time.ts';
import { amountLines, type InvoiceLine, type InvoiceType, soldProducts } from './invoice.ts';
import { invoiceHead } from './invoiceHead.ts';
import { invoiceListPdf, invoicesPdf } from './invoicePapers.ts';
import { billsOf, describeInvoiceFilter, findInvoice, type InvoiceFilter, invoiceLines, invoicesByCustomer } from './invoiceRecords.ts';
import { describePaymentFilter, type PaymentFilter, paymentLines } from './paymentRecords.ts';

export { invoiceFormatsPdf as invoiceFormats } from './invoiceSample.ts';

/** The files of invoices and payments. */

function billOf(db: Database, id: number) {
  // An unknown id gives [[]].flat(), which is an empty list, while a found invoice gives a list of
  // one. So billsOf can be called either way, and a missing bill shows up as undefined in the
  // check below.
  const [bill] = billsOf(db, [findInvoice(db, id) ?? []].flat());
  if (!bill) throw new Error('The invoice is gone');
  return bill;
}

/**
 * Prints one bill with the same builder as a batch. Only the invoice part of the bill is replaced,
 * so that the choice about mobile numbers applies to it while its sales stay as they are.
 */
export function invoice(db: Database, dairyId: number, id: number, type: InvoiceType, today: string, withNumbers: boolean) {
  const bill = billOf(db, id);
  return invoicesPdf(invoiceHead(db, dairyId), [{ ...bill, invoice: numberOnPaper(withNumbers)(bill.invoice) }], type, today);
}

/** An invoice as an Excel sheet. */
export function invoiceSheet(db: Database, id: number, type: InvoiceType) {
  // The detailed sheet has one row for each sale, sorted by date on a copy of the list. The other
  // sheet has one row for each entry that soldProducts makes from the same sales.
  const { invoice, sales } = billOf(db, id);
  const table =
    type === 'detailed'
      ? {
          headings: ['Date', 'Product', 'Morning', 'Evening', 'Rate', 'Total'],
          rows: sales
            .toSorted((a, b) => a.date.localeCompare(b.date))
            .map(({ date, product, morning, evening, rate, amount }): Cell[] => [date, product, morning, evening, rate, amount]),
        }
      : {
          headings: ['Product', 'Qty', 'Rate', 'Total'],
          rows: soldProducts(sales).map(({ product, quantity, rate, amount }): Cell[] => [product, quantity, rate, amount]),
        };
  // Places a label under the first heading and an amount under "Total". Both layouts therefore
  // need a heading with exactly that name; the label lands under "Date" in the detailed sheet and
  // under "Product" in the other.
  const last = (label: string, amount: number) => lineOf(table.headings, { [table.headings[0] ?? '']: label, Total: amount });
  // The lines of amountLines are ordinary rows below the products. The closing total is taken from
  // the invoice and not added up from the rows, because the rows mix sales with such summary
  // lines.
  return toExcel({
    title: `Invoice ${invoice.invoice_number}, ${invoice.customer_name}`,
    headings: table.headings,
    rows: [...table.rows, ...amountLines(invoice).map(([label, amount]) => last(label, amount))],
    total: last('Amount to Pay', invoice.amount_to_pay),
  });
}

/**
 * Prints the bills of all invoices that match the filter into one PDF, with a title made of the
 * period and the description of the filter.
 */
export function invoices(db: Database, filter: InvoiceFilter, type: InvoiceType, today: string, withNumbers: boolean) {
  // The choice about mobile numbers is applied to the invoice rows before billsOf builds the bills
  // from them.
  const bills = billsOf(db, invoicesByCustomer(db, filter).map(numberOnPaper(withNumbers)));
  return invoicesPdf(
    invoiceHead(db, filter.dairy),
    bills,
    type,
    today,
    ['Invoices', daysText(filter), ...describeInvoiceFilter(db, filter)].join(', '),
  );
}

/**
 * The description of the filter is added to the filter itself, so the builder gets the dates and
 * the readable text in one object.
 */
export const invoiceList = (db: Database, filter: InvoiceFilter) =>
  invoiceListPdf(dairyName(db, filter.dairy), { ...filter, filters: describeInvoiceFilter(db, filter) }, invoiceLines(db, filter));

/**
 * The same list as a sheet. The lines are read once and used for both the rows and the totals, so
 * the two can't disagree.
 */
export function invoiceListSheet(db: Database, filter: InvoiceFilter) {
  const lines = invoiceLines(db, filter);
  // Makes a column whose cells and total read the same field. For example, lines with 100 and 50
  // paid give a "Paid" column that ends in 150.
  const money = (heading: string, part: 'amount' | 'paid' | 'open') => ({
    heading,
    cell: (line: InvoiceLine) => line[part],
    total: sum(lines, (line) => line[part]),
  });
  const table = tableOf(['Invoices', ...describeInvoiceFilter(db, filter)].join(', '), lines, [
    { heading: 'Invoice', cell: ({ number }) => number, total: 'Total' },
    { heading: 'Customer', cell: ({ customer }) => customer },
    { heading: 'First day', cell: ({ start_date }) => start_date },
    { heading: 'Last day', cell: ({ end_date }) => end_date },
    money('Amount', 'amount'),
    money('Paid', 'paid'),
    money('To be paid', 'open'),
  ]);
  // The dates go into the period and are left out of the title above.
  return toExcel({ ...table, period: daysText(filter) });
}

/** The due list, taken from each customer's newest invoice, since that includes everything due from earlier ones. */
export function dueList(db: Database, filter: InvoiceFilter, withNumbers: boolean) {
  // An aggregate without matching rows still returns one row, with a null day, so a customer
  // without deliveries gets null. Deliveries after the end of the filter are ignored, to match the
  // day for which the list is drawn.
  const lastDelivery = (customer: number) =>
    db.get<{ day: string | null }>('SELECT max(date) AS day FROM delivery WHERE customer_id = ? AND date <= ?', customer, filter.to)?.day ??
    null;
  // A later row replaces an earlier one with the same customer, so this relies on each customer's
  // invoices arriving with the oldest first. With 100 to pay in December and 150 in January, the
  // entry that stays is 150. Adding them up would count December twice.
  const newest = new Map(invoicesByCustomer(db, filter).map((row) => [row.customer_id, row]));
  const dues = [...newest.values()]
    .filter(({ amount_to_pay }) => amount_to_pay > 0)
    .map(({ customer_id, customer_name, mobile_no, address, amount_to_pay }) => ({
      ...{ id: customer_id, name: customer_name, mobile_no, address, due: amount_to_pay },
      last_order_date: lastDelivery(customer_id),
    }));
  return duesPdf(dairyName(db, filter.dairy), filter.to, describeInvoiceFilter(db, filter), dues.map(numberOnPaper(withNumbers)));
}

/**
 * Writes the same table as a sheet or a PDF, so both show equal rows and totals.
 */
export function payments(db: Database, filter: PaymentFilter, extension: 'pdf' | 'xlsx') {
  // The code below depends on the columns of this query: "Date" and "Amount" must be among the
  // headings, the amount must be the last column because the total reads it with at(-1), and the
  // six widths of the PDF match the six columns in order.
  const { headings, rows } = db.table(paymentLines, filter);
  const table: Table = {
    title: ['Received payments', ...describePaymentFilter(db, filter)].join(', '),
    period: daysText(filter),
    headings,
    rows,
    total: lineOf(headings, { Date: 'Total', Amount: sum(rows, (row) => Number(row.at(-1))) }),
  };
  if (extension === 'xlsx') return toExcel(table);
  return tablePdf(table, dairyName(db, filter.dairy), {
    whom: [counted(rows.length, 'payment')],
    // Dates and modes need little room; names and remarks share the rest.
    widths: [58, '*', '*', 44, '*', 'auto'],
  });
}
