import { type Context, routes } from '../context.ts';
import type { Database } from '../database.ts';

interface SellerRow {
  position: number;
  active: 0 | 1;
  [field: string]: unknown;
}

/** What the dairy owes each of them for their milk. */
const listSellers = (db: Database, dairyId: number) =>
  db.all<SellerRow>(
    `SELECT id, code, name, mobile_no, address, position, active,
       (SELECT round(total(amount), 2) FROM milk_purchase WHERE seller_id = seller.id) AS due_adv_amount
     FROM seller WHERE dairy_id = ? ORDER BY position`,
    dairyId,
  );

export const sellers = ({ db }: Context) =>
  routes().get('/api/v1/milk_collection/seller_customers', (c) => {
    const rows = listSellers(db, c.var.user.dairy_id);
    return c.json({
      sellers: rows.map((row) => ({ ...row, active: Boolean(row.active) })),
      positions: rows.map(({ position }) => position),
    });
  });
