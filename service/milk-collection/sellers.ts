import { type Context, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { ownerOnly } from '../session.ts';

interface SellerRow {
  position: number;
  active: 0 | 1;
  products: string;
  [field: string]: unknown;
}

/** Sellers as every screen reads them, in the dairy's order: all of them, or the one with the id. */
const listSellers = (db: Database, dairyId: number, id?: number) =>
  db
    .all<SellerRow>(
      `SELECT id, code, name, mobile_no, address, active, position, due AS due_adv_amount,
         (SELECT json_group_array(json_object('id', seller_product.id, 'milkman_product_id', product_id, 'product_name', product_name,
            'buy_type', buy_type, 'fix_rate', fix_rate) ORDER BY product.position)
          FROM seller_product JOIN product ON product.id = product_id
          WHERE seller_id = seller.id AND seller_product.deleted_at IS NULL) AS products
       FROM seller JOIN seller_balance ON seller_id = seller.id
       WHERE dairy_id = ? AND deleted_at IS NULL AND id = coalesce(?, id) ORDER BY position`,
      dairyId,
      id ?? null,
    )
    .map((row) => ({ ...row, active: Boolean(row.active), products: JSON.parse(row.products) }));

export const sellers = ({ db }: Context) =>
  routes().get('/api/v1/milk_collection/seller_customers', ownerOnly, (c) => {
    const rows = listSellers(db, c.var.user.dairy_id);
    return c.json({ sellers: rows, positions: rows.map((_, i) => i + 1) });
  });
