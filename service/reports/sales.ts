/*
 * Answers sales report requests and lets single deliveries be edited or deleted. The list, summary
 * and total handlers turn the query into a filter, place soldLines(filter) in their SQL and pass
 * the same filter as the named parameters, so conditions and values stay in step. The paged lists
 * and the product totals go through worker helpers, while the edits and the smaller queries call
 * db directly. Grouped quantities are rounded to 3 decimals and money to 2 in the SQL itself.
 */
import type { Context as Call } from 'hono';
import { createMiddleware } from 'hono/factory';
import type { OrderHistoryRow } from '../../src/core/slices/orderHistory.ts';
import type { DeliveredQuantity, SalesSummary, SoldProductTotal } from '../../src/reports/salesReportActions.ts';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { sum } from '../figures.ts';
import { amount, day, flag, readBody, requiredAmount } from '../input.ts';
import { pageInWorker } from '../paging.ts';
import { ownId, pathId } from '../records.ts';
import { notAllowed, refusesWith } from '../refusal.ts';
import { may, needsPermission } from '../session.ts';
import { dayOf } from '../time.ts';
import { filterOfQuery, soldLines } from './salesRecords.ts';

/**
 * Shared with the download routes, so a report needs the same permission on screen and as a file.
 */
export const seesReports = needsPermission('can_see_delivery_report');

/** Users who can open an invoice can also see all its deliveries. */
const seesSummary = createMiddleware<Env>((c, next) => (flag(c.req.query('for_invoice_page')) ? next() : seesReports(c, next)));

/** Today's deliveries and older ones need different permissions. */
function checkEditPermission(db: Database, c: Call<Env>, id: number, today: string) {
  // The day is taken from the stored row, not from the request, so a caller cannot choose which
  // permission applies. If today is 2024-05-10, a delivery of that day needs can_edit_delivery,
  // while any other date, even a later one, needs can_edit_old_delivery.
  const { date = '' } = db.get<{ date: string }>('SELECT date FROM delivery WHERE id = ?', id) ?? {};
  if (!may(c.var.user, date === today ? 'can_edit_delivery' : 'can_edit_old_delivery')) throw notAllowed();
}

/** Sales reports: line by line, by customer and in total. */
export const sales = ({ db, pageSize, now }: Context) =>
  routes()
    .get('/api/v1/buyer_customer_orders', seesReports, async (c) => {
      const filter = filterOfQuery(db, c);
      // SQLite returns a comparison as 0 or 1, so isMorning is typed that way here and becomes a
      // boolean in the response. Shifts sort as text, so DESC puts morning before evening within a
      // day. The delivery id comes last to settle ties, which keeps rows from moving between
      // pages.
      const { rows, meta } = await pageInWorker<Omit<OrderHistoryRow, 'isMorning'> & { isMorning: 0 | 1 }>(
        { db, pageSize },
        c,
        `SELECT delivery.id, known_as AS customer_name, date AS order_date, shift = 'morning' AS isMorning, product_name, quantity, unit,
           rate AS order_at_rate, amount AS total_price
         ${soldLines(filter)} ORDER BY date DESC, shift DESC, customer.position, delivery.id`,
        filter,
      );
      return c.json({ orders: rows.map((row): OrderHistoryRow => ({ ...row, isMorning: Boolean(row.isMorning) })), meta });
    })
    .put('/api/v1/buyer_customer_orders/update_order_product/:id', refusesWith('message'), async (c) => {
      const id = pathId(db, 'delivery', c);
      // Runs before the body is read, so a user without the right is refused before any field is
      // checked.
      checkEditPermission(db, c, id, dayOf(now()));
      const body = await readBody(c.req);
      const quantity = requiredAmount(body.quantity, 'Quantity', { decimals: 3 });
      // The database calculates the amount from these two.
      const rate = may(c.var.user, 'can_delivery_product_at_another_rate') ? amount(body.price, 'Rate') : undefined;
      // Without the right to change rates, a price in the body is ignored, not refused. The ??
      // turns a null rate into undefined, so null is never passed on as the new rate.
      db.update('delivery', id, { quantity, rate: rate ?? undefined });
      return c.json({ error: false });
    })
    .delete(
      '/api/v1/buyer_customer_orders/destroy_order_product/:id',
      refusesWith('message'),
      needsPermission('can_delete_delivery'),
      (c) => {
        // Unlike an edit, a deletion does not look at the delivery's day: one permission covers
        // today's and older rows.
        db.run('DELETE FROM delivery WHERE id = ?', pathId(db, 'delivery', c));
        return c.json({ error: false });
      },
    )
    .get('/api/v2/buyer_customer_orders/summary_sales_report', seesSummary, async (c) => {
      const own = filterOfQuery(db, c);
      // For the invoice page the delivery person is cleared, so soldLines leaves out delivered_by.
      // It then skips the own entries condition too, because that one needs a person.
      const filter = flag(c.req.query('for_invoice_page')) ? { ...own, person: null } : own;
      const lines = soldLines(filter);
      // Pages count customers, not product lines. The outer table is called buyer because the
      // inner query already joins customer. The text from soldLines ends inside its WHERE clause,
      // so further conditions can be added with AND.
      const { rows, meta } = await pageInWorker<{ customer_id: number; name: string }>(
        { db, pageSize },
        c,
        `SELECT buyer.id AS customer_id, buyer.known_as AS name FROM customer AS buyer
         WHERE buyer.dairy_id = :dairy AND EXISTS (SELECT 1 ${lines} AND delivery.customer_id = buyer.id)
         ORDER BY buyer.position, buyer.id`,
        filter,
      );
      // Loads products only for the customers on this page. Their ids travel as one JSON array, so
      // the SQL stays the same for any number of customers. Rate is part of the grouping: a
      // product sold at 50 and later at 55 gives two entries.
      const products = db.all<SalesSummary['products'][number] & { customer_id: number }>(
        `SELECT delivery.customer_id, product_name, rate AS price, round(sum(quantity), 3) AS total_quantity, round(sum(amount), 2) AS total_product_price
         ${lines} AND delivery.customer_id IN (SELECT value FROM json_each(:shown))
         GROUP BY delivery.customer_id, product.id, rate ORDER BY product.position, product.id, rate`,
        { ...filter, shown: JSON.stringify(rows.map(({ customer_id }) => customer_id)) },
      );
      // Grouping keeps the order of the rows, so each customer's products stay sorted by position
      // and rate.
      const byCustomer = Map.groupBy(products, ({ customer_id }) => customer_id);
      const summaries = rows.map((row) => ({
        ...row,
        products: (byCustomer.get(row.customer_id) ?? []).map(({ customer_id, ...product }) => product),
      }));
      return c.json({ summaries, meta });
    })
    .get('/api/v2/buyer_customer_orders/order_detail_total_and_summarize_product', seesReports, async (c) => {
      // The product filter is dropped, so the totals cover all products even when one is selected.
      // The other filters still apply.
      const filter = { ...filterOfQuery(db, c), product: null };
      const sum_products = await db.allInWorker<SoldProductTotal>(
        `SELECT product.id, product_name, round(sum(quantity), 3) AS total_quantity, unit, round(sum(amount), 2) AS total_price
         ${soldLines(filter)} GROUP BY product.id ORDER BY product.position, product.id`,
        filter,
      );
      // Adds the rounded product totals, so the sum agrees with the listed figures: 100.50 and
      // 49.50 give 150.
      return c.json({ sum_products, total_price: sum(sum_products, ({ total_price }) => total_price) });
    })
    .get('/api/v2/buyer_customer_orders/product_delivered_quantities', (c) => {
      const { customer_id, product_id, start_date, end_date, shift } = c.req.query();
      // The values must follow the order of the question marks. A shift of 'e' means evening, and
      // anything else, or no shift, means morning. Days without deliveries have no row.
      return c.json({
        product_delivered_quantities: db.all<DeliveredQuantity>(
          `SELECT date AS order_date, round(sum(quantity), 3) AS quantity FROM delivery
           WHERE customer_id = ? AND product_id = ? AND date BETWEEN ? AND ? AND shift = ? GROUP BY date ORDER BY date`,
          ownId(db, 'account_holder', c, customer_id),
          ownId(db, 'product', c, product_id),
          day(start_date, 'Start date'),
          day(end_date, 'End date'),
          shift === 'e' ? 'evening' : 'morning',
        ),
      });
    });
