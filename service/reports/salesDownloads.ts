import { type Context, routes } from '../context.ts';
import { fileAddress, saveFile } from '../files.ts';
import { flag } from '../input.ts';
import { drawingOf } from '../papers/drawing.ts';
import { excelType } from '../papers/excel.ts';
import { notAllowed, refusesWith } from '../refusal.ts';
import { may } from '../session.ts';
import type * as papers from './papers.ts';
import { seesReports } from './sales.ts';
import { filterOfQuery } from './salesRecords.ts';

const draw = drawingOf<typeof papers>('reports');

/** Sales files of the older screens, which are there with the answer. */
export const salesDownloads = ({ db }: Context) =>
  routes()
    .get('/public/download_order_report', refusesWith('message'), seesReports, async (c) => {
      const filter = filterOfQuery(db, c);
      const withPayments = flag(c.req.query('with_pay_details'));
      if (withPayments && !may(c.var.user, 'can_see_payment_details')) throw notAllowed();
      const file =
        c.req.query('format') === 'excel'
          ? saveFile(db, await draw(db, 'salesSheet', filter, 'date', withPayments), excelType, 'xlsx')
          : saveFile(db, await draw(db, 'salesByDate', filter, withPayments), 'application/pdf', 'pdf');
      return c.json({ error: false, file_url: fileAddress(c, file) });
    })
    .get('/public/download_single_page_monthly_order_report', refusesWith('message'), seesReports, async (c) => {
      const filter = filterOfQuery(db, c);
      const file =
        c.req.query('format') === 'excel'
          ? saveFile(db, await draw(db, 'singlePage', filter, 'excel'), excelType, 'xlsx')
          : saveFile(db, await draw(db, 'singlePage', filter, 'pdf'), 'application/pdf', 'pdf');
      return c.json({ error: false, file_url: fileAddress(c, file) });
    });
