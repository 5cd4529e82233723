/*
 * Connects the names of sales reports to the functions that draw them. The wrapper checks the
 * permission, reads the filter and describes it at once, but leaves the drawing to a write
 * function that its caller runs later.
 */
import type { Database } from '../database.ts';
import type { Paper } from '../files.ts';
import { drawInWorker } from '../papers/drawing.ts';
import type * as papers from './papers.ts';
import { checkRight, type FileRequest, type ReportFile, type ReportFiles } from './reportFile.ts';
import { describeFilter, readSalesFilter, type SalesFilter } from './salesRecords.ts';

/**
 * The papers module is imported as a type only, so this import checks names and arguments without
 * loading the drawing code.
 */
const draw = drawInWorker<typeof papers>('reports');

type Write = (db: Database, filter: SalesFilter) => Promise<Paper>;

const file =
  (write: Write) =>
  (request: FileRequest): ReportFile => {
    checkRight(request, 'can_see_delivery_report');
    const { db, c, body, other } = request;
    // Body and other use their own field names, which are mapped here to the common filter names.
    const filter = readSalesFilter(db, c, {
      from: body.start_date,
      to: body.end_date,
      customer: body.c_id,
      group: body.sales_group_id,
      person: body.db_id,
      product: other.milkman_product_id,
      shift: other.shift,
      ownEntriesOnly: other.show_record_deliveryed_by_db,
    });
    // The description and the drawing share one filter, so they cannot disagree. The description
    // leaves out the dates.
    return { filter, about: describeFilter(db, filter).join(', '), write: () => write(db, filter) };
  };

const byCustomer: Write = (db, filter) => draw(db, 'salesByCustomer', filter);

export const salesFiles: ReportFiles = {
  v2_sales_summary_report: file((db, filter) => draw(db, 'salesSummary', filter)),
  v2_sales_customerwise_detail_report_pdf: file(byCustomer),
  v2_sales_datewise_detail_report_pdf: file((db, filter) => draw(db, 'salesByDate', filter)),
  v2_sales_customerwise_detail_report_excel: file((db, filter) => draw(db, 'salesSheet', filter, 'customer')),
  v2_sales_datewise_detail_report_excel: file((db, filter) => draw(db, 'salesSheet', filter, 'date')),
  detail_pdf_customerwise_file: file(byCustomer),
};
