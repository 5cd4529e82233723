/*
 * Turns a request for a report about many invoices into a report file: the filter it covers, a
 * text about that filter, and a `write` function that draws the paper. `file` does the shared
 * part, and each entry of `invoiceFiles` only chooses the paper and its arguments. The filter and
 * the right to see numbers are settled while the request is read, and drawing starts when `write`
 * is called.
 */
import type { Database } from '../database.ts';
import type { Paper } from '../files.ts';
import { drawInWorker } from '../papers/drawing.ts';
import type { FileRequest, ReportFile, ReportFiles } from '../reports/reportFile.ts';
import { seesNumbers } from '../session.ts';
import { describeInvoiceFilter, type InvoiceFilter, readInvoiceFilter, withDays } from './invoiceRecords.ts';
import type * as papers from './papers.ts';

const draw = drawInWorker<typeof papers>('billing');

type Write = (db: Database, filter: InvoiceFilter, today: string, withNumbers: boolean) => Promise<Paper>;

const file =
  (write: Write) =>
  ({ db, c, body, other, today }: FileRequest): ReportFile => {
    const asked = readInvoiceFilter(c.var.user.dairy_id, {
      from: body.start_date,
      to: body.end_date,
      customer: body.c_id,
      person: body.db_id,
      group: body.sales_group_id,
      status: other.invoice_status,
      maxDue: other.max_due_amount,
    });
    // Both the description and the paper use this filter, so they agree on the period. The dates
    // stay empty if the dairy has no invoices.
    const filter = withDays(db, asked);
    const withNumbers = seesNumbers(c.var.user);
    // An empty customer becomes null here and "12" becomes 12, while `write` keeps the filter with
    // the customer as a string.
    return {
      filter: { ...filter, customer: Number(filter.customer) || null },
      about: describeInvoiceFilter(db, filter).join(', '),
      write: () => write(db, filter, today, withNumbers),
    };
  };

/** Report files that cover many invoices. */
export const invoiceFiles: ReportFiles = {
  v2_invoices_report_pdf: file((db, filter, today, withNumbers) => draw(db, 'invoices', filter, 'detailed', today, withNumbers)),
  v2_invoices_summary_report_pdf: file((db, filter, today, withNumbers) => draw(db, 'invoices', filter, 'summary', today, withNumbers)),
  v2_invoices_short_report_pdf: file((db, filter) => draw(db, 'invoiceList', filter)),
  v2_invoices_short_report_excel: file((db, filter) => draw(db, 'invoiceListSheet', filter)),
  v2_invoices_due_list_report_pdf: file((db, filter, _, withNumbers) => draw(db, 'dueList', filter, withNumbers)),
};
