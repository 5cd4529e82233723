/*
 * Serves the product list of the signed-in user's dairy. The rows come from the database in their
 * display order, and each is then reshaped for the client, with real booleans and a full address
 * for its picture.
 */
import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from './context.ts';
import type { Database } from './database.ts';
import { fileAddress } from './files.ts';

interface ProductRow {
  id: number;
  product_name: string;
  pic: string;
  [flagOrValue: string]: unknown;
}

/**
 * Columns that are sent as true or false. A new one must be added here and in the query, since a
 * name that the row lacks would be sent as false.
 */
const flags = ['in_stock', 'empty_returnable', 'is_public', 'cust_can_subscribe', 'cust_can_chg_subscribe'];

/**
 * The left join keeps products that have no category.
 */
const listProducts = (db: Database, dairyId: number) =>
  db.all<ProductRow>(
    `SELECT product.id, product_name, price, product_mrp, gst_percentage, unit, pic, product.position, in_stock, detail, empty_returnable,
       product_category_id, product_category.name AS product_category_name, is_public, cust_can_subscribe, cust_can_chg_subscribe,
       m_cut_off_day, m_cut_off_time, e_cut_off_day, e_cut_off_time,
       m_subs_cut_off_day, m_subs_cut_off_time, e_subs_cut_off_day, e_subs_cut_off_time
     FROM product LEFT JOIN product_category ON product_category.id = product_category_id
     WHERE product.dairy_id = ? AND deleted_at IS NULL ORDER BY product.position`,
    dairyId,
  );

/**
 * The order matters: the converted values come after the row's own and replace them.
 */
const toProduct = (c: Call<Env>, row: ProductRow) => ({
  ...row,
  ...Object.fromEntries(flags.map((flag) => [flag, Boolean(row[flag])])),
  pic: fileAddress(c, row.pic),
});

export const products = ({ db }: Context) =>
  routes().get('/api/v1/milkman_products', (c) => c.json(listProducts(db, c.var.user.dairy_id).map((row) => toProduct(c, row))));
