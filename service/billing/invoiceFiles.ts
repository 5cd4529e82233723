import type { Database } from '../database.ts';
import { draw } from '../papers/drawing.ts';
import type { Cell } from '../papers/excel.ts';
import type { FileRequest, ReportFile, ReportFiles } from '../reports/reportFile.ts';
import { dairyName } from '../reports/reports.ts';
import { dayText } from '../time.ts';
import { amountLines, type Bill, type Invoice, type InvoiceType, type Sale, soldProducts } from './invoice.ts';
import { type InvoiceFilter, invoiceLines, invoicesByCustomer, readInvoiceFilter, withDays } from './invoiceRecords.ts';
import { invoiceHead } from './invoiceSettings.ts';

/** Invoices with all that was brought in their days. */
export function billsOf(db: Database, invoices: Invoice[]): Bill[] {
  const sales = db.all<Sale & { invoice_id: number }>(
    `SELECT invoice.id AS invoice_id, date, product_name AS product, rate, round(sum(amount), 2) AS amount,
       total(CASE shift WHEN 'morning' THEN quantity END) AS morning, total(CASE shift WHEN 'evening' THEN quantity END) AS evening
     FROM json_each(?) JOIN invoice ON invoice.id = value
     JOIN delivery ON delivery.customer_id = invoice.customer_id AND date BETWEEN start_date AND end_date
     JOIN product ON product.id = product_id
     GROUP BY invoice.id, date, product.position, product.id, rate`,
    JSON.stringify(invoices.map(({ invoice_id }) => invoice_id)),
  );
  const byInvoice = Map.groupBy(sales, ({ invoice_id }) => invoice_id);
  return invoices.map((invoice) => ({ invoice, sales: byInvoice.get(invoice.invoice_id) ?? [] }));
}

export const invoicePdf = (db: Database, dairyId: number, invoice: Invoice, type: InvoiceType, today: string) =>
  draw('invoicesPdf', invoiceHead(db, dairyId), billsOf(db, [invoice]), type, today);

/** The same as a sheet to work on. */
export function invoiceSheet(db: Database, invoice: Invoice, type: InvoiceType) {
  const sales = billsOf(db, [invoice]).flatMap((bill) => bill.sales);
  const table =
    type === 'detailed'
      ? {
          headings: ['Date', 'Product', 'Morning', 'Evening', 'Rate', 'Total'],
          rows: sales.map(({ date, product, morning, evening, rate, amount }): Cell[] => [date, product, morning, evening, rate, amount]),
        }
      : {
          headings: ['Product', 'Qty', 'Rate', 'Total'],
          rows: soldProducts(sales).map(({ product, quantity, rate, amount }): Cell[] => [product, quantity, rate, amount]),
        };
  const last = (label: string, amount: number): Cell[] => [label, ...Array<null>(table.headings.length - 2).fill(null), amount];
  const foot = [...amountLines(invoice), ['Amount to Pay', invoice.amount_to_pay] as const].map(([label, amount]) => last(label, amount));
  return draw('toExcel', { ...table, title: `${invoice.invoice_number} ${invoice.customer_name}`, rows: [...table.rows, ...foot] });
}

type Write = (db: Database, filter: InvoiceFilter, today: string) => Promise<Buffer>;

const papers =
  (type: InvoiceType): Write =>
  (db, filter, today) =>
    draw('invoicesPdf', invoiceHead(db, filter.dairy), billsOf(db, invoicesByCustomer(db, filter)), type, today);

const days = ({ from, to }: InvoiceFilter) => `${dayText(from)} – ${dayText(to)}`;

const listPdf: Write = (db, filter) => draw('invoiceListPdf', dairyName(db, filter.dairy), days(filter), invoiceLines(db, filter));

const listSheet: Write = (db, filter) =>
  draw('toExcel', {
    title: 'Invoices',
    headings: ['Invoice', 'Customer', 'First day', 'Last day', 'Amount', 'Paid', 'To be paid'],
    rows: invoiceLines(db, filter).map((line) => Object.values(line)),
  });

/** Each customer's newest invoice names all that is due. */
const dueList: Write = (db, filter) => {
  const lastDelivery = (customer: number) =>
    db.get<{ day: string | null }>('SELECT max(date) AS day FROM delivery WHERE customer_id = ? AND date <= ?', customer, filter.to)?.day ??
    null;
  const newest = new Map(invoicesByCustomer(db, filter).map((invoice) => [invoice.customer_id, invoice]));
  const dues = [...newest.values()]
    .filter(({ amount_to_pay }) => amount_to_pay > 0)
    .map(({ customer_id, customer_name, mobile_no, address, amount_to_pay }) => ({
      ...{ id: customer_id, name: customer_name, mobile_no, address, due: amount_to_pay },
      last_order_date: lastDelivery(customer_id),
    }));
  return draw('duesPdf', dairyName(db, filter.dairy), filter.to, dues);
};

const file =
  (ending: 'pdf' | 'xlsx', write: Write) =>
  ({ db, c, body, other, today }: FileRequest): ReportFile => {
    const asked = readInvoiceFilter(c.var.user.dairy_id, {
      from: body.start_date,
      to: body.end_date,
      customer: body.c_id,
      deliveryPerson: body.db_id,
      group: body.sales_group_id,
      status: other.invoice_status,
      maxDue: other.max_due_amount,
    });
    const filter = withDays(db, asked);
    return { filter: { ...filter, customer: Number(filter.customer) || null }, ending, write: () => write(db, filter, today) };
  };

/** The files about many invoices. */
export const invoiceFiles: ReportFiles = {
  v2_invoices_report_pdf: file('pdf', papers('detailed')),
  v2_invoices_summary_report_pdf: file('pdf', papers('summary')),
  v2_invoices_short_report_pdf: file('pdf', listPdf),
  v2_invoices_short_report_excel: file('xlsx', listSheet),
  v2_invoices_due_list_report_pdf: file('pdf', dueList),
};
