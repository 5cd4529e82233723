/*
 * Offers the payment report as a PDF and as an Excel file, both made by one function that differs
 * in the extension it passes to the worker.
 */
import { drawInWorker } from '../papers/drawing.ts';
import { checkRight, type FileRequest, type ReportFile, type ReportFiles } from '../reports/reportFile.ts';
import type * as papers from './papers.ts';
import { describePaymentFilter, readPaymentFilter } from './paymentRecords.ts';

const draw = drawInWorker<typeof papers>('billing');

const file =
  (extension: 'pdf' | 'xlsx') =>
  (request: FileRequest): ReportFile => {
    // The permission is checked before the filter is read or anything is drawn.
    checkRight(request, 'can_see_payment_details');
    const { db, c, body, other, today } = request;
    // Values in "other" win over values of the same name in the body.
    const filter = readPaymentFilter(db, c, { ...body, ...other }, today);
    // Drawing starts when write is called, not when the request is read.
    return { filter, about: describePaymentFilter(db, filter).join(', '), write: () => draw(db, 'payments', filter, extension) };
  };

export const paymentFiles: ReportFiles = { v2_payments_report_pdf: file('pdf'), v2_payments_report_excel: file('xlsx') };
