/*
 * Reads and sets the number of returnable empties with which a customer starts, one number per
 * product. They are kept as bottle rows marked by an empty date. Both routes use the same listing,
 * so what is shown as editable is also what can be written.
 */
import type { OpeningBottles } from '../../src/customers/profile/openingBottleActions.ts';
import { type Context, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { amount, readBody, records } from '../input.ts';
import { ownId, pathId } from '../records.ts';
import { refusesWith } from '../refusal.ts';
import { needsPermission } from '../session.ts';

interface OpeningRow {
  milkman_product_id: number;
  product_name: string;
  opening_qty: number;
}

/** Lists the opening bottles of a customer. They can be set only once, so a number above 0 is final. */
const listOpening = (db: Database, dairyId: number, customerId: number) =>
  db
    .all<OpeningRow>(
      `SELECT product.id AS milkman_product_id, product_name, coalesce(opening, 0) AS opening_qty
       FROM product LEFT JOIN bottle ON product_id = product.id AND customer_id = ? AND date = ''
       WHERE dairy_id = ? AND deleted_at IS NULL AND empty_returnable ORDER BY position`,
      customerId,
      dairyId,
    )
    .map((row): OpeningBottles => ({ ...row, can_edit: row.opening_qty === 0 }));

/** The empty bottles that a customer held at the start. */
export const customerBottles = ({ db }: Context) => {
  const path = '/api/v2/customers/:id/opening_balance_bottles';
  return routes()
    .get(path, (c) => c.json({ opening_balance_bottles: listOpening(db, c.var.user.dairy_id, pathId(db, 'customer', c)) }))
    .post(path, refusesWith('failedErrors'), needsPermission('can_edit_buyer_customer'), async (c) => {
      const customer_id = pathId(db, 'customer', c);
      const wanted = records((await readBody(c.req)).opening_balance_bottles).map((entry) => ({
        product_id: ownId(db, 'product', c, entry.milkman_product_id),
        opening: amount(entry.opening_qty, 'Number of bottles', { decimals: 0 }),
      }));
      // From here to the insert nothing is awaited, so no other request in this process can set a
      // number in between.
      const open = listOpening(db, c.var.user.dairy_id, customer_id).filter(({ can_edit }) => can_edit);
      db.transaction(() => {
        // Going through the open products, not the request, keeps stored numbers final. If product
        // 1 has none and product 2 has 5, sending 3 and 7 stores 3 for product 1 and leaves the 5.
        // A 0 adds no row, so that product stays editable.
        for (const { milkman_product_id: product_id } of open) {
          const opening = wanted.find((entry) => entry.product_id === product_id)?.opening;
          if (opening) db.insert('bottle', { customer_id, product_id, date: '', opening });
        }
      });
      return c.json({ success: true });
    });
};
