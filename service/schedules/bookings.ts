/*
 * Serves the routes for bookings: a list for one date with counts per date, creation in bulk, a
 * change of status, and deletion singly or by range. Changes pass a permission check before their
 * handler runs. The handlers then turn the request into checked ids, days and amounts before they
 * write, so that bad input is refused with the table untouched.
 */
import type { Booking } from '../../src/schedules/booking.ts';
import { type Context, routes } from '../context.ts';
import { day, daysOfRange, oneOf, readBody, records, requiredAmount } from '../input.ts';
import { ownId, pathId } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { needsPermission } from '../session.ts';
import { timeText } from '../time.ts';

/**
 * SQLite has no boolean type, so the mark arrives as 0 or 1 and is converted before it is sent.
 */
type BookingRow = Omit<Booking, 'booked_by_buyer_customer'> & { booked_by_buyer_customer: 0 | 1 };

/**
 * Maps the codes of the request to the stored status. `oneOf` must check the code first, or an
 * unknown one would give undefined.
 */
const newStatus = { oba: 'approved', obr: 'rejected' };
const mayAdd = needsPermission('can_add_adv_order');
const mayDelete = needsPermission('can_delete_adv_order');

/** Products ordered in advance for single days: by the dairy, which needs no approval, or by customers in the customer app. */
export const bookings = ({ db, now }: Context) => {
  const path = '/api/v1/customers/:id/buyer_customer_order_bookings';
  return routes()
    .get('/api/v1/customers/buyer_customer_order_bookings', (c) => {
      // Shared by the list and the counts, so that both leave out deleted customers and other
      // dairies.
      const ofDairy =
        'FROM booking JOIN customer ON customer.id = customer_id WHERE customer.dairy_id = ?1 AND customer.deleted_at IS NULL';
      // Only the list needs product columns, so the product join is slipped in before WHERE here.
      // An empty filter matches each status, because `?3 IN ('', status)` is then true.
      const rows = db.all<BookingRow>(
        `SELECT booking.id, customer_id AS milkman_buyer_customer_id, customer.name AS customer_name, date AS order_date,
           substr(shift, 1, 1) AS shift, product_id, product_name, unit, quantity, rate, status,
           by_customer AS booked_by_buyer_customer, created_at
         ${ofDairy.replace('WHERE', 'JOIN product ON product.id = product_id WHERE')} AND date = ?2 AND ?3 IN ('', status)
         ORDER BY customer.position, shift DESC, booking.id`,
        c.var.user.dairy_id,
        day(c.req.query('date'), 'Date'),
        c.req.query('filter') ?? '',
      );
      // Neither the date nor the filter of the request applies here: the counts cover all dates
      // and include rejected bookings.
      const counts = db.all<{ date: string; count: number }>(
        `SELECT date, count(*) AS count ${ofDairy} GROUP BY date`,
        c.var.user.dairy_id,
      );
      return c.json({
        bookings: rows.map<Booking>((row) => ({
          ...row,
          booked_by_buyer_customer: Boolean(row.booked_by_buyer_customer),
          created_at: timeText(row.created_at),
        })),
        booking_count: Object.fromEntries(counts.map(({ date, count }) => [date, count])),
      });
    })
    .post(`${path}/bulk_create`, refusesWith('messages'), mayAdd, async (c) => {
      const customer_id = pathId(db, 'customer', c);
      const { order_dates, shift, order_products } = await readBody(c.req, 'buyer_customer_order_booking');
      // Anything but a list becomes an empty one, which is refused below.
      const dates = Array.isArray(order_dates) ? order_dates.map((date) => day(date, 'Date')) : [];
      const products = records(order_products).map(({ milkman_product_id, quantity, rate }) => ({
        product_id: ownId(db, 'product', c, milkman_product_id),
        quantity: requiredAmount(quantity, 'Quantity', { decimals: 3 }),
        rate: requiredAmount(rate, 'Rate'),
      }));
      // Without this check the loops would insert nothing and the request would still report
      // success.
      if (!dates.length || !products.length) throw new Refusal('Choose a date and a product');
      const common = { customer_id, shift: oneOf(shift, ['morning', 'evening'], 'Shift'), created_at: now().toISOString() };
      // Each date is combined with each product, so two dates and two products give four rows. The
      // transaction saves all of them or none.
      db.transaction(() => {
        for (const date of dates) for (const product of products) db.insert('booking', { ...common, date, ...product });
      });
      return c.json({ error: false });
    })
    .patch(`${path}/:bookingId`, refusesWith('message'), mayAdd, async (c) => {
      const id = ownId(db, 'booking', c, c.req.param('bookingId'));
      const { status } = await readBody(c.req);
      db.update('booking', id, { status: newStatus[oneOf(status, ['oba', 'obr'], 'Status')] });
      return c.json({ error: false });
    })
    .delete(`${path}/bulk_destroy`, refusesWith('messageText'), mayDelete, (c) => {
      // This route has to stand before the one with `:bookingId`: Hono tries routes in the order
      // they were added, and would take `bulk_destroy` for an id. `run` gives the number of
      // deleted rows for the message.
      const cancelled = db.run(
        'DELETE FROM booking WHERE customer_id = ? AND date IN (SELECT value FROM json_each(?))',
        pathId(db, 'customer', c),
        JSON.stringify(daysOfRange(c.req.query())),
      );
      return c.json({ error: false, message: cancelled ? `Bookings cancelled: ${cancelled}` : 'There was no booking on these days' });
    })
    .delete(`${path}/:bookingId`, mayDelete, (c) => {
      const id = ownId(db, 'booking', c, c.req.param('bookingId'));
      // The condition is part of the DELETE, so a booking placed by the customer stays and the
      // count of 0 leads to the refusal.
      if (!db.run('DELETE FROM booking WHERE id = ? AND NOT by_customer', id))
        throw new Refusal('The customer placed this booking: reject it instead');
      return c.json({});
    });
};
