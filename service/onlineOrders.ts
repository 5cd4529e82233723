import { type Context, routes } from './context.ts';
import { readBody } from './input.ts';
import { Refusal, refusesWith } from './refusal.ts';
import { unguessable } from './secrets.ts';

/** Packs of SMS that a dairy can buy, by id. */
const smsPacks = new Map([
  [1, { messages: 500, price: 150 }],
  [2, { messages: 2000, price: 500 }],
  [3, { messages: 5000, price: 1100 }],
]);

interface OrderRow {
  item_id: number;
  status: string;
}

/** Buying online. The gateway's stand-in tells this service, not the app, whether the user has paid. */
export const onlineOrders = ({ db }: Context) =>
  routes()
    .post('/api/v1/online_payments/initiate_transaction', refusesWith('failedErrors'), async (c) => {
      const { type, id } = await readBody(c.req);
      const pack = type === 'sms' ? smsPacks.get(Number(id)) : undefined;
      if (!pack) throw new Refusal('This is not for sale');
      const order = { order_id: `ORDER-${unguessable()}`, token: unguessable(), amount: pack.price };
      db.insert('online_order', { ...order, dairy_id: c.var.user.dairy_id, type, item_id: Number(id) });
      const callbackUrl = new URL('/public/payment_result', c.req.url).href;
      return c.json({ success: true, transaction: { ...order, mid: 'DEMO', callbackUrl, isStaging: true } });
    })
    .post('/public/payment_result', async (c) => {
      const { order_id, token, status } = await c.req.parseBody();
      db.run(
        "UPDATE online_order SET status = ? WHERE order_id = ? AND token = ? AND status = 'pending'",
        status === 'success' ? 'success' : 'failed',
        String(order_id),
        String(token),
      );
      return c.json({});
    })
    .post('/api/v1/vivedozad/verify_payment_status', async (c) => {
      const { order_id } = await readBody(c.req);
      const { dairy_id } = c.var.user;
      const order = db.get<OrderRow>(
        'SELECT item_id, status FROM online_order WHERE order_id = ? AND dairy_id = ?',
        String(order_id),
        dairy_id,
      );
      if (!order) return c.json({ status: 'unknown', errors: ['This order is unknown'] });
      if (order.status !== 'success') return c.json({ status: order.status, errors: [] });
      const messages = smsPacks.get(order.item_id)?.messages ?? 0;
      db.transaction(() => {
        const isNew = db.run('UPDATE online_order SET credited = 1 WHERE order_id = ? AND NOT credited', String(order_id));
        if (isNew) db.run('UPDATE dairy SET sms_balance = sms_balance + ? WHERE id = ?', messages, dairy_id);
      });
      return c.json({ status: 'success', messages: [`${messages} SMS were added to your account`] });
    });
