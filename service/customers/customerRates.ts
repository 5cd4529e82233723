/*
 * Lets the owner list, add, change and delete the special prices of one customer. Rates are
 * written to the special_rate table but read through the special_price view, which works out the
 * price from the product's current price, so the reply to a write already shows the calculated
 * result. Adding and changing both go through readRate, which checks the type and the lowest value
 * allowed before anything is stored.
 */
import type { ProductRate } from '../../src/customers/rates/rate.ts';
import { type Context, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { oneOf, readBody, requiredAmount } from '../input.ts';
import { ownId, pathId } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';

/**
 * Has no WHERE clause, so that each query can add its own. The alias gives the rows the field name
 * that the PATCH route reads back.
 */
const selectRates = `SELECT id, product_id AS milkman_product_id, product_name, original_price, price, var_price, rate_type FROM special_price`;

const findRate = (db: Database, id: number) => db.get<ProductRate>(`${selectRates} WHERE id = ?`, id);

/** A variable rate ("vr") is added to the product's price, which may not fall below 0. A fixed rate ("fr") replaces it. */
function readRate(db: Database, productId: number, { rate_type, new_rate }: Record<string, unknown>) {
  const type = oneOf(rate_type, ['vr', 'fr'], 'Rate type');
  // The price sets the lower limit of a variable rate: at a price of 56, -56 is the least that is
  // accepted. Without a product the limit is 0.
  const price = db.get<{ price: number }>('SELECT price FROM product WHERE id = ?', productId)?.price ?? 0;
  return { rate_type: type, value: requiredAmount(new_rate, 'Rate', { min: type === 'vr' ? -price : 0 }) };
}

/** Special prices of one customer. */
export const customerRates = ({ db }: Context) => {
  const path = '/api/v2/customers/:id/buyer_customer_product_rates';
  return routes()
    .get(path, ownerOnly, (c) =>
      c.json({
        buyer_customer_product_rates: db.all<ProductRate>(`${selectRates} WHERE customer_id = ? ORDER BY id`, pathId(db, 'customer', c)),
      }),
    )
    .post(path, refusesWith('failedErrors'), ownerOnly, async (c) => {
      const customer_id = pathId(db, 'customer', c);
      const body = await readBody(c.req, 'buyer_customer_product_rate');
      const product_id = ownId(db, 'product', c, body.product_id);
      const rate = readRate(db, product_id, body);
      // The table allows one rate per customer and product, so this turns a duplicate into a
      // readable refusal instead of a constraint error. The body has been read by now, and nothing
      // is awaited between this check and the insert.
      if (db.get('SELECT 1 FROM special_rate WHERE customer_id = ? AND product_id = ?', customer_id, product_id))
        throw new Refusal('This product already has a special rate');
      const id = db.insert('special_rate', { customer_id, product_id, ...rate });
      return c.json({ success: true, message: 'Special rate added', buyer_customer_product_rate: findRate(db, id) });
    })
    .patch(`${path}/:rateId`, refusesWith('failedErrors'), ownerOnly, async (c) => {
      const id = ownId(db, 'special_rate', c, c.req.param('rateId'));
      // The product comes from the stored rate and not from the body, so a change cannot move the
      // rate to another product.
      const productId = findRate(db, id)?.milkman_product_id ?? 0;
      db.update('special_rate', id, readRate(db, productId, await readBody(c.req, 'buyer_customer_product_rate')));
      return c.json({ success: true, message: 'Special rate updated', buyer_customer_product_rate: findRate(db, id) });
    })
    .delete(`${path}/:rateId`, refusesWith('failedErrors'), ownerOnly, (c) => {
      db.run('DELETE FROM special_rate WHERE id = ?', ownId(db, 'special_rate', c, c.req.param('rateId')));
      return c.json({ success: true, message: 'Special rate deleted' });
    });
};
