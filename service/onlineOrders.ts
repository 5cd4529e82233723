import dayjs from 'dayjs';
import { type Context, routes } from './context.ts';
import type { Database } from './database.ts';
import { readBody } from './input.ts';
import { Refusal, refusesWith } from './refusal.ts';
import { unguessable } from './secrets.ts';
import { dayOf } from './time.ts';

/** Packs of SMS that a dairy can buy; `validity` counts days. */
export const smsPlans = [
  { id: 1, sms: 500, price: 150, gst: 18, total: 177, validity: 30 },
  { id: 2, sms: 2000, price: 500, gst: 18, total: 590, validity: 90 },
  { id: 3, sms: 5000, price: 1100, gst: 18, total: 1298, validity: 365 },
];
const planOf = (id: unknown) => smsPlans.find((plan) => plan.id === Number(id));

/** The credit grows, and all of it holds as long as what was bought last, unless it held longer before. */
const addCredit = (db: Database, dairyId: number, messages: number, until: string) =>
  db.run(
    "UPDATE dairy SET sms_balance = sms_balance + ?, sms_expires_on = max(coalesce(sms_expires_on, ''), ?) WHERE id = ?",
    messages,
    until,
    dairyId,
  );

interface OrderRow {
  item_id: number;
  status: string;
}

/** Buying online. The gateway's stand-in tells this service, not the app, whether the user has paid. */
export const onlineOrders = ({ db, now }: Context) =>
  routes()
    .post('/api/v1/online_payments/initiate_transaction', refusesWith('failedErrors'), async (c) => {
      const { type, id } = await readBody(c.req);
      const pack = type === 'sms' ? planOf(id) : undefined;
      if (!pack) throw new Refusal('This is not for sale');
      const order = { order_id: `ORDER-${unguessable()}`, token: unguessable(), amount: pack.total };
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
      const { sms = 0, validity = 0 } = planOf(order.item_id) ?? {};
      db.transaction(() => {
        const isNew = db.run('UPDATE online_order SET credited = 1 WHERE order_id = ? AND NOT credited', String(order_id));
        if (isNew) addCredit(db, dairy_id, sms, dayOf(dayjs(now()).add(validity, 'day').toDate()));
      });
      return c.json({ status: 'success', messages: [`${sms} SMS were added to your account`] });
    });
