/*
 * Manages the delivery areas of a dairy's online store: their outline, payment method, products
 * and delivery persons. Outlines are checked on the way in, stored as JSON text and parsed again
 * for the list. Products and persons work alike, so one loop registers the same pair of routes for
 * both, driven by the `links` table. The owner check is registered first and covers the routes of
 * the loop too, since they are added to the same app.
 */
import type { Context as Call } from 'hono';
import type { EstoreDeliveryLocation } from '../../src/core/routes.ts';
import { type Context, type Env, routes } from '../context.ts';
import { type Body, ids, oneOf, readBody, text } from '../input.ts';
import { pageOf } from '../paging.ts';
import { ownIds, pathId } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';

/** The corners in the order in which they were drawn. */
function readCorners(value: unknown): string {
  // The first number of a corner is the latitude, up to 90 degrees either way, the second the
  // longitude, up to 180. `[19.99, 73.8]` passes, while `[120, 10]` fails because index 0 is
  // limited to 90.
  const isDegrees = (corner: unknown, i: number) => typeof corner === 'number' && Math.abs(corner) <= (i ? 180 : 90);
  const isCorner = (corner: unknown) => Array.isArray(corner) && corner.length === 2 && corner.every(isDegrees);
  // `every` is true for an empty list, so an empty outline gets past this line and is refused by
  // the next one, with the message about 3 points.
  if (!Array.isArray(value) || !value.every(isCorner)) throw new Refusal('The area is not valid');
  if (value.length < 3) throw new Refusal('An area needs at least 3 points');
  return JSON.stringify(value);
}

/**
 * Creating and updating share this, so an update has to send the name and the whole outline. Other
 * fields of the body are dropped; the payment method has its own route.
 */
const readArea = ({ area_name, coordinates }: Body) => ({
  area_name: text(area_name, 'Location name', { min: 1, max: 100 }),
  coordinates: readCorners(coordinates),
});

/** The products and delivery persons of an area: the table of each, and the names in requests and responses. */
const links = {
  products: {
    path: 'estore_delivery_location_milkman_products',
    table: 'estore_area_product',
    column: 'product_id',
    own: 'product',
    read: 'delivery_location_product_ids',
    saved: ['estore_delivery_location_products', 'product_ids'],
  },
  persons: {
    path: 'estore_delivery_location_delivery_boys',
    table: 'estore_area_person',
    column: 'user_id',
    own: 'delivery_person',
    read: 'delivery_location_delivery_boy_ids',
    saved: ['estore_delivery_location_delivery_boys', 'delivery_boy_ids'],
  },
} as const;

/** The delivery areas of the online store, with their products, delivery persons and payment methods. */
export const estoreAreas = (context: Context) => {
  const { db } = context;
  const path = '/api/v2/estore/estore_delivery_locations';
  // The statements below find an area by its id alone and name no dairy. Take the id from here in
  // new routes too, rather than straight from the path.
  const areaId = (c: Call<Env>) => pathId(db, 'estore_area', c);
  // Middleware in Hono applies to handlers registered after it, so `ownerOnly` has to stay ahead
  // of the routes.
  const app = routes()
    .use(`${path}/*`, ownerOnly)
    .get(path, (c) => {
      // The row type replaces `coordinates` with a string, because the column holds the JSON text
      // written by `readCorners`.
      const { rows, meta } = pageOf<Omit<EstoreDeliveryLocation, 'coordinates'> & { coordinates: string }>(
        context,
        c,
        `SELECT id, area_name, coordinates, payment_mode AS onetime_order_payment_mode,
           (SELECT count(*) FROM estore_area_product WHERE area_id = id) AS products_count,
           (SELECT count(*) FROM estore_area_person WHERE area_id = id) AS delivery_boys_count
         FROM estore_area WHERE dairy_id = ? ORDER BY id`,
        c.var.user.dairy_id,
      );
      const areas = rows.map((row): EstoreDeliveryLocation => ({ ...row, coordinates: JSON.parse(row.coordinates) }));
      return c.json({ estore_delivery_locations: areas, meta });
    })
    .post(path, refusesWith('failedMessages'), async (c) => {
      const area = readArea(await readBody(c.req, 'estore_delivery_locations'));
      db.insert('estore_area', { ...area, dairy_id: c.var.user.dairy_id });
      return c.json({ success: true, message: 'Delivery location created' });
    })
    .put(`${path}/:id`, refusesWith('failedMessages'), async (c) => {
      const id = areaId(c);
      db.update('estore_area', id, readArea(await readBody(c.req, 'estore_delivery_locations')));
      return c.json({ success: true, message: 'Delivery location updated' });
    })
    .delete(`${path}/:id`, (c) => {
      db.run('DELETE FROM estore_area WHERE id = ?', areaId(c));
      return c.json({ success: true });
    })
    .post(`${path}/:id/update_onetime_order_payment_mode`, refusesWith('failedMessages'), async (c) => {
      const { onetime_order_payment_mode } = await readBody(c.req);
      // The column is called `payment_mode`, but requests and responses call it
      // `onetime_order_payment_mode`.
      db.update('estore_area', areaId(c), { payment_mode: oneOf(onetime_order_payment_mode, ['cod', 'pg', 'both'], 'Payment method') });
      return c.json({ success: true, message: 'Payment method updated' });
    });

  // Table and column names can't be bound as parameters, so they are put into the SQL text. They
  // come from the constant `links`; never fill them from a request.
  for (const { path: name, table, column, own, read, saved } of Object.values(links))
    app
      .get(`${path}/:id/${name}`, (c) => {
        // `rowid` follows the order of insertion, so the ids come back in the order in which they
        // were saved.
        const rows = db.all<{ id: number }>(`SELECT ${column} AS id FROM ${table} WHERE area_id = ? ORDER BY rowid`, areaId(c));
        return c.json({ [read]: rows.map(({ id }) => id) });
      })
      .post(`${path}/:id/${name}`, refusesWith('failedMessages'), async (c) => {
        const area = areaId(c);
        const body = await readBody(c.req, saved[0]);
        // Checked before the transaction starts, so a refused id leaves the saved list as it was.
        const chosen = ownIds(db, own, c, ids(body[saved[1]]));
        // The new list replaces the old one: with 1 and 2 saved, a request for 2 and 3 deletes
        // both rows and inserts 2 and 3. An empty list clears the area. The transaction keeps a
        // failed insert from leaving the area with half a list.
        db.transaction(() => {
          db.run(`DELETE FROM ${table} WHERE area_id = ?`, area);
          for (const id of chosen) db.insert(table, { area_id: area, [column]: id });
        });
        return c.json({ success: true, message: 'Delivery location updated' });
      });
  return app;
};
