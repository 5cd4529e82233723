import type { Database } from '../database.ts';
import { toExcel } from '../papers/excel.ts';
import { tablePdf } from '../papers/tablePaper.ts';
import { purchaseDetailsPdf, purchaseSummaryPdf } from './purchasePapers.ts';

/** The files about what was bought. */

type Given<Draw extends (...values: never[]) => unknown> = Parameters<Draw>;

export const summary = (_: Database, ...values: Given<typeof purchaseSummaryPdf>) => purchaseSummaryPdf(...values);
export const details = (_: Database, ...values: Given<typeof purchaseDetailsPdf>) => purchaseDetailsPdf(...values);
export const table = (_: Database, ...values: Given<typeof tablePdf>) => tablePdf(...values);
export const sheet = (_: Database, ...values: Given<typeof toExcel>) => toExcel(...values);
