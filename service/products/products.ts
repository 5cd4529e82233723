/*
 * Lists, adds, changes and deletes the products of a dairy. Both routes that write fields pass the
 * body through `readProduct`, which checks the values and names them like the columns. Positions
 * are left to `nextPosition` and `moveTo`, which keep them without a gap. A deleted product keeps
 * its row, but `deleted_at` hides it from the list and from `pathId`.
 */
import type { Context as Call } from 'hono';
import type { MilkmanProduct } from '../../src/core/slices/milkmanDairyItems.ts';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { fileUrl, savePicture } from '../files.ts';
import { amount, type Body, flag, ifGiven, oneOf, readBody, requiredAmount, text } from '../input.ts';
import { moveTo, nextPosition, ownIdOrNull, pathId, readPosition } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { needsPermission } from '../session.ts';

/**
 * Stored as 0 or 1 and sent as booleans. This list drives both directions, in `listProducts` and
 * `readProduct`.
 */
const flags = ['in_stock', 'empty_returnable', 'is_public', 'cust_can_subscribe', 'cust_can_chg_subscribe'] as const;
type Flag = (typeof flags)[number];
type ProductRow = Omit<MilkmanProduct, Flag> & Record<Flag, 0 | 1>;

const cutOffs = ['m_cut_off', 'e_cut_off', 'm_subs_cut_off', 'e_subs_cut_off'];
const units = ['liter', 'kg', 'piece', 'packet', 'box', 'bottle', 'dozen', 'crate'] as const;

/**
 * The LEFT JOIN keeps products without a category. `deleted_at` needs no table name because only
 * product has that column; adding it to product_category would make the query ambiguous.
 */
const selectProducts = (db: Database, dairyId: number) =>
  db.all<ProductRow>(
    `SELECT product.id, product_name, price, product_mrp, gst_percentage, unit, pic, product.position, in_stock, detail, empty_returnable,
       product_category_id, product_category.name AS product_category_name, is_public, cust_can_subscribe, cust_can_chg_subscribe,
       m_cut_off_day, m_cut_off_time, e_cut_off_day, e_cut_off_time,
       m_subs_cut_off_day, m_subs_cut_off_time, e_subs_cut_off_day, e_subs_cut_off_time
     FROM product LEFT JOIN product_category ON product_category.id = product_category_id
     WHERE product.dairy_id = ? AND deleted_at IS NULL ORDER BY product.position`,
    dairyId,
  );

/** Returns the products in the app's format. */
export const listProducts = (db: Database, c: Call<Env>): MilkmanProduct[] =>
  selectProducts(db, c.var.user.dairy_id).map((row) => ({
    ...row,
    ...(Object.fromEntries(flags.map((name) => [name, Boolean(row[name])])) as Record<Flag, boolean>),
    pic: fileUrl(c, row.pic),
  }));

/**
 * 100 passes and 101 is refused. Null and undefined pass too, since neither compares as greater
 * than 100.
 */
function readGst(value: unknown) {
  const percentage = amount(value, 'GST');
  if (Number(percentage) > 100) throw new Refusal('GST must be 100 or less');
  return percentage;
}

/**
 * Accepts '06:30 AM' or an empty text, but neither '6:30 AM' nor '13:00 PM'.
 */
function readCutOffTime(value: unknown) {
  if (value !== '' && !/^(0\d|1[0-2]):[0-5]\d [AP]M$/.test(String(value))) throw new Refusal('The cut-off time is not valid');
  return String(value);
}

/** -1 means no cut-off, any other value the number of days before the delivery. */
const readCutOffDay = (value: unknown) => Number(oneOf(String(value), ['-1', '0', '1', '2'], 'Cut-off day'));

/**
 * The fields are evaluated in order, so `savePicture` has to stay last: when another field is
 * refused, it has not run yet. Each name in `cutOffs` gives two columns, such as m_cut_off_day and
 * m_cut_off_time.
 */
const readProduct = (db: Database, c: Call<Env>, body: Body) => ({
  product_name: ifGiven(body.product_name, (value) => text(value, 'Product name', { min: 2, max: 30 })),
  price: ifGiven(body.price, (value) => requiredAmount(value, 'Rate')),
  product_mrp: amount(body.product_mrp, 'MRP'),
  gst_percentage: readGst(body.gst_percentage),
  unit: ifGiven(body.measure_unit, (value) => oneOf(value, units, 'Unit')),
  detail: ifGiven(body.detail, (value) => text(value, 'Description', { max: 1000 })),
  product_category_id: ifGiven(body.product_category_id, (id) => ownIdOrNull(db, 'product_category', c, id)),
  ...Object.fromEntries(flags.map((name) => [name, ifGiven(body[name], flag)])),
  ...Object.fromEntries(cutOffs.map((name) => [`${name}_day`, ifGiven(body[`${name}_day`], readCutOffDay)])),
  ...Object.fromEntries(cutOffs.map((name) => [`${name}_time`, ifGiven(body[`${name}_time`], readCutOffTime)])),
  pic: savePicture(db, body.pic),
});

/** Deletes a product and everything that would deliver it again. Past deliveries stay. */
function deleteProduct(db: Database, id: number, deleted_at: string) {
  for (const table of ['schedule', 'booking', 'special_rate', 'unit_charge']) db.run(`DELETE FROM ${table} WHERE product_id = ?`, id);
  // Of the positions 1, 2 and 3, deleting 2 turns 3 into 2 and gives the deleted row 0. That row
  // must not keep its number, because `nextPosition` also counts deleted rows.
  moveTo(db, 'product', id, 0);
  db.update('product', id, { deleted_at });
}

export const products = ({ db, now }: Context) =>
  routes()
    .get('/api/v1/milkman_products', (c) => c.json(listProducts(db, c)))
    .post('/api/v1/milkman_products', refusesWith('errors'), needsPermission('can_add_product'), async (c) => {
      const { dairy_id } = c.var.user;
      // The order matters. The empty defaults come before the body, so that a missing name, price
      // or unit is refused like an empty one; `in_stock` comes after it, so that a new product is
      // in stock whatever the body says.
      const body = { product_name: '', price: '', measure_unit: '', ...(await readBody(c.req)), in_stock: true };
      const product = readProduct(db, c, body);
      db.insert('product', { ...product, dairy_id, position: nextPosition(db, 'product', dairy_id) });
      return c.json({ error: false });
    })
    .post('/api/v1/milkman_products/:id/update_product', refusesWith('errors'), needsPermission('can_edit_product'), async (c) => {
      const id = pathId(db, 'product', c);
      const body = await readBody(c.req);
      const product = readProduct(db, c, body);
      const position = readPosition(body.position);
      // Moving changes several rows, so a failure halfway would leave a gap or a duplicate
      // position. The input is read before, outside the transaction.
      db.transaction(() => {
        db.update('product', id, product);
        // Undefined leaves the order alone. `readPosition` refuses 0, which `moveTo` would take as
        // removal from the order.
        if (position) moveTo(db, 'product', id, position);
      });
      return c.json({ error: false });
    })
    .delete('/api/v1/milkman_products/:id', refusesWith('errors'), needsPermission('can_delete_product'), (c) => {
      const id = pathId(db, 'product', c);
      db.transaction(() => deleteProduct(db, id, now().toISOString()));
      return c.json({ error: false });
    });
