/*
 * Lists the buyers of a dairy's online store and the addresses of one buyer, both for the owner
 * only. The list computes its figures per buyer in SQL, filters on them there so that paging stays
 * correct, and then adapts each row for the response.
 */
import type { DeliveryAddress } from '../../src/core/slices/estore/estoreOneTimeOrder.ts';
import type { EstoreBuyerCustomer } from '../../src/estore/buyers/buyer.ts';
import { type Context, routes } from '../context.ts';
import { hideNumber } from '../customers/customers.ts';
import { day, flag } from '../input.ts';
import { pageOf } from '../paging.ts';
import { pathId } from '../records.ts';
import { ownerOnly } from '../session.ts';

/** The buyers of the online store. */
export const estoreBuyers = (context: Context) => {
  const { db } = context;
  const path = '/api/v2/estore/estore_buyer_customers';
  return routes()
    .get(path, ownerOnly, (c) => {
      const { start_date, end_date, subscribed } = c.req.query();
      // The inner query computes `subscribed`, so that the outer one can filter on it by name.
      // With `subscribed >= 0` buyers with and without an active request pass, with `>= 1` just
      // those who have one. A missing end date becomes '9999', which sorts after a day such as
      // '2024-05-31' when compared as text.
      const { rows, meta } = pageOf<Omit<EstoreBuyerCustomer, 'subscribed'> & { subscribed: 0 | 1 }>(
        context,
        c,
        `SELECT * FROM (
           SELECT id, name, created_at, mobile_no,
             (SELECT count(*) FROM estore_order WHERE buyer_id = buyer.id) AS estore_onetime_orders_count,
             (SELECT count(*) FROM estore_request WHERE buyer_id = buyer.id) AS estore_subs_count,
             EXISTS (SELECT 1 FROM estore_request WHERE buyer_id = buyer.id AND status = 'active') AS subscribed,
             (SELECT count(*) FROM estore_address WHERE buyer_id = buyer.id) AS address_count
           FROM estore_buyer AS buyer WHERE dairy_id = ?
         ) WHERE day_of(created_at) BETWEEN ? AND ? AND subscribed >= ? ORDER BY created_at DESC, id DESC`,
        c.var.user.dairy_id,
        start_date ? day(start_date, 'Start date') : '',
        end_date ? day(end_date, 'End date') : '9999',
        flag(subscribed),
      );
      // SQL returns `subscribed` as 0 or 1. The boolean is set after the spread, as it would
      // otherwise be overwritten by the number.
      const customers = rows.map((row): EstoreBuyerCustomer => ({ ...hideNumber(c.var.user, row), subscribed: Boolean(row.subscribed) }));
      return c.json({ customers, meta });
    })
    .get(`${path}/:id/estore_customer_addresses`, ownerOnly, (c) =>
      c.json({
        estore_customer_addresses: db.all<DeliveryAddress>(
          'SELECT full_address, latitude, longitude FROM estore_address WHERE buyer_id = ? ORDER BY id',
          pathId(db, 'estore_buyer', c),
        ),
      }),
    );
};
