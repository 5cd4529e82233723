import { type Context, routes } from '../context.ts';
import { amount, day, readBody, records } from '../input.ts';
import { ownId } from '../records.ts';
import { refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { addLines } from './deliveries.ts';
import { readShift } from './deliveryList.ts';

/** Records many days of one product for one customer. Leaves and due limits are ignored, since the milk was usually delivered long ago. */
export const bulkDeliveries = ({ db }: Context) =>
  routes().post('/api/v1/buyer_customer_orders/create_bulk_deliveries', refusesWith('failedMessage'), ownerOnly, async (c) => {
    const body = await readBody(c.req);
    const customer_id = ownId(db, 'customer', c, body.customer_id);
    const product_id = ownId(db, 'product', c, body.product_id);
    const entry = { customer_id, shift: readShift(body.shift), delivered_by: null, recorded_by: c.var.user.id };
    const { rate } = db.get<{ rate: number }>(
      `SELECT coalesce(special_price.price, product.price) AS rate
       FROM product LEFT JOIN special_price ON product_id = product.id AND customer_id = ? WHERE product.id = ?`,
      customer_id,
      product_id,
    ) ?? { rate: 0 };
    const days = records(body.delivery_products).map(({ displayDate, quantity }) => ({
      date: day(displayDate, 'Date'),
      quantity: amount(quantity, 'Quantity', { decimals: 3 }),
    }));
    db.transaction(() => {
      // A second save sends the same days again. Days that already have the product stay unchanged.
      for (const { date, quantity } of days)
        if (typeof quantity === 'number') addLines(db, { ...entry, date }, [{ product_id, quantity, rate }]);
    });
    return c.json({ success: true });
  });
