/*
 * Answers the older screens with accounts, product sales and delivery charges for a period, as
 * JSON or as the address of a PDF. Each route checks the right to see reports first and then turns
 * the query into one filter, which the records and the papers share. Files are drawn through a
 * worker, and only their address goes back to the app.
 */
import type { DeliveryCharge } from '../../src/core/slices/deliveryChargeHistory.ts';
import { type Context, routes } from '../context.ts';
import { hideNumber } from '../customers/customers.ts';
import { paperUrl } from '../files.ts';
import { flag } from '../input.ts';
import { drawInWorker } from '../papers/drawing.ts';
import { refusesWith } from '../refusal.ts';
import { seesNumbers } from '../session.ts';
import { chosenCustomers, customerAccounts } from './customerAccount.ts';
import type * as papers from './papers.ts';
import { seesReports } from './sales.ts';
import { filterOfQuery, soldByDay, soldInTotal, wantsPayments } from './salesRecords.ts';

/**
 * The papers are imported as a type only. That checks names and arguments here without loading the
 * drawing code into this module.
 */
const draw = drawInWorker<typeof papers>('reports');

const orders = '/api/v1/buyer_customer_orders';

/** Reports of the older screens for a period: the accounts of customers, the sales of each product, and the delivery charges. */
export const historyReports = ({ db, now }: Context) =>
  routes()
    .get(`${orders}/monthly_order_history`, seesReports, async (c) =>
      c.json((await customerAccounts(db, filterOfQuery(db, c))).map((account) => hideNumber(c.var.user, account))),
    )
    .get(`${orders}/monthly_product_history`, seesReports, async (c) => {
      // Both lists use the same filter, so the days in the details add up to the summary. Without
      // the detail flag, the second query is skipped and details is an empty list.
      const filter = filterOfQuery(db, c);
      return c.json({ summary: await soldInTotal(db, filter), details: flag(c.req.query('detail')) ? await soldByDay(db, filter) : [] });
    })
    .get(`${orders}/delivery_charge_history`, seesReports, (c) =>
      c.json(
        db.all<DeliveryCharge>(
          `SELECT delivery_charge.id, date AS order_date, known_as AS customer_name, amount
           FROM delivery_charge JOIN customer ON customer.id = customer_id
           WHERE ${chosenCustomers} AND date BETWEEN :from AND :to ORDER BY date DESC, position, delivery_charge.id`,
          filterOfQuery(db, c),
        ),
      ),
    )
    .get('/public/download_monthly_order_report', refusesWith('message'), seesReports, async (c) => {
      // Whatever depends on the request is settled here, because the drawing function gets plain
      // values and not the request or the user.
      const file = await draw(db, 'accounts', filterOfQuery(db, c), seesNumbers(c.var.user), wantsPayments(c));
      return c.json({ error: false, file_url: paperUrl({ db, now }, c, file) });
    })
    .get('/public/download_monthly_product_report', seesReports, async (c) => {
      const file = await draw(db, 'soldProducts', filterOfQuery(db, c), flag(c.req.query('detail')));
      return c.json({ error: false, file_url: paperUrl({ db, now }, c, file) });
    });
