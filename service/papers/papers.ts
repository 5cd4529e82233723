import { invoiceListPdf, invoicesPdf } from '../billing/invoicePapers.ts';
import { invoiceFormatsPdf } from '../billing/invoiceSample.ts';
import { purchaseDetailsPdf, purchaseSummaryPdf } from '../milk-collection/purchasePapers.ts';
import { customerAccountsPdf, duesPdf, soldProductsPdf } from '../reports/historyPapers.ts';
import { requirementPdf, salesByCustomerPdf, salesByDatePdf, salesSummaryPdf } from '../reports/salesPapers.ts';
import { toExcel } from './excel.ts';
import { tablePdf } from './tablePaper.ts';

/** The files that are drawn on a thread of their own: see drawing.ts. What they are given is copied there, so it is plain data. */
export const papers = {
  toExcel,
  tablePdf,
  invoicesPdf,
  invoiceListPdf,
  invoiceFormatsPdf,
  requirementPdf,
  salesByCustomerPdf,
  salesByDatePdf,
  salesSummaryPdf,
  customerAccountsPdf,
  soldProductsPdf,
  duesPdf,
  purchaseSummaryPdf,
  purchaseDetailsPdf,
};
export type Papers = typeof papers;
