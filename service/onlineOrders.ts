/*
 * Sells SMS credit and app banners to a dairy through an online payment. An order is first stored
 * with its price and a random token, then the gateway's report changes it from pending to success
 * or failed and settles the goods, and at last the app asks for the outcome. Goods are handed over
 * only by that report; the app's question merely reads the order. `goods` holds what differs
 * between the kinds, so a new kind needs a price, a settle and a thanks there.
 */
import dayjs from 'dayjs';
import type { SmsPlan } from '../src/messaging/smsActions.ts';
import { bannerPrice, settleBanner } from './account/banners.ts';
import { type Context, routes } from './context.ts';
import type { Database } from './database.ts';
import { readBody } from './input.ts';
import { Refusal, refusesWith } from './refusal.ts';
import { randomToken } from './secrets.ts';
import { ownerOnly } from './session.ts';
import { dayOf } from './time.ts';

/** The plans from which a dairy can choose when it buys SMS. */
export const smsPlans: SmsPlan[] = [
  { id: 1, sms: 500, price: 150, gst: 18, total: 177, validity: 30 },
  { id: 2, sms: 2000, price: 500, gst: 18, total: 590, validity: 90 },
  { id: 3, sms: 5000, price: 1100, gst: 18, total: 1298, validity: 365 },
];
/**
 * Accepts the id as a number or as a text, so "2" finds plan 2. Anything that isn't a number
 * becomes NaN, which equals no id, and the result is undefined.
 */
const planOf = (id: unknown) => smsPlans.find((plan) => plan.id === Number(id));

/** Adds SMS to the credit. All of it is valid until the given day, or longer if it already was. */
const addCredit = (db: Database, dairyId: number, sms: number, until: string) =>
  db.run(
    "UPDATE dairy SET sms_balance = sms_balance + ?, sms_expires_on = max(coalesce(sms_expires_on, ''), ?) WHERE id = ?",
    sms,
    until,
    dairyId,
  );

interface Order {
  dairy_id: number;
  type: string;
  item_id: number;
  status: string;
}

/** The goods that a dairy can buy online, with their prices and the steps after a successful or failed payment. */
const goods = {
  sms: {
    // The total includes the tax: plan 1 costs 150 plus 18 percent, which is 177. An unknown plan
    // has no price, and so the order is refused.
    price: (_: Database, __: number, id: number) => planOf(id)?.total,
    settle(db: Database, { dairy_id, item_id }: Order, isPaid: boolean, now: Date) {
      const plan = planOf(item_id);
      // A failed payment changes nothing here. Plan 1, paid on 5 January, is valid until 4
      // February; if the dairy's credit already lasts until March, `addCredit` keeps the later day
      // for the old and the new SMS.
      if (isPaid && plan) addCredit(db, dairy_id, plan.sms, dayOf(dayjs(now).add(plan.validity, 'day').toDate()));
    },
    thanks: (id: number) => `${planOf(id)?.sms} SMS were added to your account`,
  },
  cust_app_banner: {
    price: bannerPrice,
    // Unlike SMS, a banner is also told about a failed payment, through `isPaid`.
    settle: (db: Database, { dairy_id, item_id }: Order, isPaid: boolean) => settleBanner(db, dairy_id, item_id, isPaid),
    thanks: () => 'Your banner is scheduled',
  },
};
const goodsOf = (type: unknown) => (Object.hasOwn(goods, String(type)) ? goods[type as keyof typeof goods] : undefined);

/** Online payments. The payment gateway (simulated in the browser) reports the result to this service, not to the app. */
export const onlineOrders = ({ db, now }: Context) =>
  routes()
    .post('/api/v1/online_payments/initiate_transaction', refusesWith('failedErrors'), ownerOnly, async (c) => {
      const { type, id } = await readBody(c.req);
      const { dairy_id } = c.var.user;
      // The price comes from the service's own list and not from the request, which names only the
      // kind and the id. An unknown kind, an unknown item and a price of 0 all end in the refusal
      // below.
      const amount = goodsOf(type)?.price(db, dairy_id, Number(id));
      if (!amount) throw new Refusal('This cannot be bought');
      const order = { order_id: `ORDER-${randomToken()}`, token: randomToken(), amount };
      db.insert('online_order', { ...order, dairy_id, type, item_id: Number(id) });
      // An absolute path replaces the path and the query of the request's address but keeps its
      // host and port, so the report comes back to the same service.
      const callbackUrl = new URL('/public/payment_result', c.req.url).href;
      return c.json({ success: true, transaction: { ...order, mid: 'DEMO', callbackUrl, isStaging: true } });
    })
    .post('/public/payment_result', async (c) => {
      const { order_id, token, status } = await c.req.parseBody();
      // Any other status, or none, counts as a failed payment.
      const isPaid = status === 'success';
      // The status and the goods change together: if settling throws, the order is pending again
      // and the report can be repeated.
      db.transaction(() => {
        const [order] = db.all<Order>(
          "UPDATE online_order SET status = ? WHERE order_id = ? AND token = ? AND status = 'pending' RETURNING *",
          isPaid ? 'success' : 'failed',
          String(order_id),
          String(token),
        );
        // The update matches a pending order only, so a repeated report returns no row and the
        // credit isn't added twice. The same holds for a wrong token.
        if (order) goodsOf(order.type)?.settle(db, order, isPaid, now());
      });
      return c.json({});
    })
    .post('/api/v1/vivedozad/verify_payment_status', async (c) => {
      const { order_id } = await readBody(c.req);
      // The dairy is part of the condition, so the order of another dairy looks like one that
      // doesn't exist.
      const order = db.get<Order>('SELECT * FROM online_order WHERE order_id = ? AND dairy_id = ?', String(order_id), c.var.user.dairy_id);
      if (!order) return c.json({ status: 'unknown', errors: ['This order does not exist'] });
      // A pending order also ends here, without errors, so the app has to tell "pending" from
      // "failed" by the status.
      if (order.status !== 'success') return c.json({ status: order.status, errors: [] });
      return c.json({ status: 'success', messages: [goodsOf(order.type)?.thanks(order.item_id)] });
    });
