/*
 * Offers the purchase reports to owners over HTTP. A handler reads the filter from the query or
 * the body, has the report drawn in a worker, and answers with the URL of a file or with the text
 * to print.
 */
import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from '../context.ts';
import { type Paper, paperUrl } from '../files.ts';
import { oneOf, readBody } from '../input.ts';
import { drawInWorker } from '../papers/drawing.ts';
import { ownerOnly } from '../session.ts';
import type * as papers from './papers.ts';
import { readPurchaseFilter } from './purchaseReports.ts';

/**
 * The papers module is imported as a type alone, so names and arguments are checked here without
 * loading it in this thread.
 */
const draw = drawInWorker<typeof papers>('milk-collection');

/** Purchase reports as files, whose URL is in the response, and for the thermal printer. */
export const purchaseDownloads = ({ db, now }: Context) => {
  const address = (c: Call<Env>, paper: Paper) => c.json({ error: false, file_url: paperUrl({ db, now }, c, paper) });
  // Returns a handler for the named print. Its filter comes from the body of the request, unlike
  // that of the files.
  const print = (name: 'summaryPrint' | 'detailsPrint') => async (c: Call<Env>) =>
    c.json({ error: false, print_data: await draw(db, name, readPurchaseFilter(db, c, await readBody(c.req))) });

  return routes()
    .get('/public/download_mc_summary', ownerOnly, async (c) =>
      address(c, await draw(db, 'summary', readPurchaseFilter(db, c, c.req.query()))),
    )
    .get('/public/download_mc_details', ownerOnly, async (c) => {
      const isSheet = oneOf(c.req.query('format') ?? 'pdf', ['pdf', 'excel'], 'Format') === 'excel';
      return address(c, await draw(db, isSheet ? 'detailsSheet' : 'details', readPurchaseFilter(db, c, c.req.query())));
    })
    .get('/public/download_mc_single_page', ownerOnly, async (c) => {
      // Passes on the dates alone, so a seller or filter in the query has no effect on this
      // report.
      const { start_date, end_date } = c.req.query();
      return address(c, await draw(db, 'singlePage', readPurchaseFilter(db, c, { start_date, end_date })));
    })
    .post('/api/v1/milk_collection/print_reports/summary_report', ownerOnly, print('summaryPrint'))
    .post('/api/v1/milk_collection/print_reports/detail_report_thermal_print', ownerOnly, print('detailsPrint'));
};
