/*
 * Draws sales reports as files and answers with a URL for each. The handlers read the same query
 * filter as the reports on screen, have the paper drawn in a worker and pass the result to
 * paperUrl.
 */
import { type Context, routes } from '../context.ts';
import { paperUrl } from '../files.ts';
import { drawInWorker } from '../papers/drawing.ts';
import { refusesWith } from '../refusal.ts';
import type * as papers from './papers.ts';
import { seesReports } from './sales.ts';
import { filterOfQuery, wantsPayments } from './salesRecords.ts';

const draw = drawInWorker<typeof papers>('reports');

/** Sales files of the older screens. Their URL is in the response. */
export const salesDownloads = ({ db, now }: Context) =>
  routes()
    .get('/public/download_order_report', refusesWith('message'), seesReports, async (c) => {
      const filter = filterOfQuery(db, c);
      // Read before drawing starts, because it throws when the user asks for payments without the
      // right to see them.
      const withPayments = wantsPayments(c);
      // Only the exact value 'excel' gives the sheet; any other format, or none, gives
      // salesByDate.
      const file =
        c.req.query('format') === 'excel'
          ? await draw(db, 'salesSheet', filter, 'date', withPayments)
          : await draw(db, 'salesByDate', filter, withPayments);
      return c.json({ error: false, file_url: paperUrl({ db, now }, c, file) });
    })
    .get('/public/download_single_page_monthly_order_report', refusesWith('message'), seesReports, async (c) => {
      const filter = filterOfQuery(db, c);
      const file = await draw(db, 'singlePage', filter, c.req.query('format') === 'excel' ? 'excel' : 'pdf');
      return c.json({ error: false, file_url: paperUrl({ db, now }, c, file) });
    });
