import { toExcel } from './excel.ts';
import { customerAccountsPdf, duesPdf, soldProductsPdf } from './historyPapers.ts';
import { invoiceListPdf, invoicesPdf } from './invoicePapers.ts';
import { invoiceFormatsPdf } from './invoiceSample.ts';
import { requirementPdf, salesByCustomerPdf, salesByDatePdf, salesSummaryPdf } from './salesPapers.ts';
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
};
export type Papers = typeof papers;
