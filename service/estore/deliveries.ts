/*
 * Lets delivery persons and the owner list store orders, see how a customer can pay and report the
 * outcome of a delivery. An outcome is accepted for a confirmed order and ends as delivered or
 * declined. Reading the order, checking it and changing it happen in one go without waiting in
 * between, and the changed order is sent back whole.
 */
import { invoiceHead } from '../billing/invoiceHead.ts';
import { type Context, routes } from '../context.ts';
import { oneOf, readBody } from '../input.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { cannotChange, changeOrder, countReady, findOrder, listOrders, readReason, wholeOrder } from './order.ts';

/**
 * Ways to pay at the door. An order paid online needs neither of them.
 */
const paymentModes = ['cash', 'upi'] as const;

/** Deliveries of store orders. The owner sees all of them, delivery persons only those assigned to them. */
export const estoreDeliveries = (context: Context) => {
  const { db } = context;
  const path = '/api/v2/estore/estore_onetime_order_deliveries';
  return routes()
    .get(path, (c) => {
      // The direction becomes part of the SQL text, so it must be one of these two words. It
      // applies to the id as well, which makes 'desc' the exact reverse of 'asc'.
      const direction = oneOf(c.req.query('seq_by') || 'asc', ['asc', 'desc'], 'Sequence');
      return c.json(listOrders(context, c, `delivery_date ${direction}, id ${direction}`));
    })
    .get(`${path}/order_statuses_count`, (c) => c.json({ delivery_pending_count: countReady(db, c) }))
    .get(`${path}/available_payment_methods`, async (c) => {
      const { qr_code, upi_id, dairy_name } = invoiceHead(db, c.var.user.dairy_id);
      const { default: qr } = await import('qrcode');
      // Without a QR code or UPI ID, there is nowhere to pay to.
      const code = qr_code || (upi_id && `upi://pay?pa=${upi_id}&pn=${encodeURIComponent(dairy_name)}`);
      // UPI is offered even without a code. The spread then adds nothing, and the entry lacks
      // `sub_title` and `upi_url`.
      return c.json({
        payment_methods: [
          { title: 'Cash', value: 'cash' },
          {
            title: 'UPI',
            value: 'upi',
            ...(code && { sub_title: 'The customer scans this code', upi_url: await qr.toDataURL(code, { width: 480, margin: 1 }) }),
          },
        ],
      });
    })
    .put(`${path}/:id`, refusesWith('failedMessages'), async (c) => {
      const body = await readBody(c.req, 'estore_onetime_order_delivery');
      // Don't await anything from here on, or another request could change the order in between.
      const order = findOrder(db, c);
      const delivery_status = oneOf(body.delivery_status, ['delivered', 'declined'], 'Status');
      // A missing mode becomes null and not undefined, so that it equals the null of an order
      // stored without one when a retry is compared.
      const delivered_payment_mode = body.delivered_payment_mode ? oneOf(body.delivered_payment_mode, paymentModes, 'Payment mode') : null;
      const respond = (changed: typeof order) => c.json({ success: true, estore_onetime_order: wholeOrder(db, c, changed) });

      // A retry after a lost response.
      if (delivery_status === order.delivery_status && delivered_payment_mode === order.delivered_payment_mode) return respond(order);
      // Has to come after the check for a retry: an order that was just delivered is no longer
      // 'confirmed', and repeating the same request would be refused here.
      if (order.delivery_status !== 'confirmed') throw cannotChange(order);
      if (delivery_status === 'declined') {
        const message = readReason(body);
        if (order.is_paid) throw new Refusal('This order is paid, so it cannot be declined');
        return respond(changeOrder(context, c, order.id, { delivery_status, message }));
      }
      // An order that is already paid may be delivered without a mode.
      if (!order.is_paid && !delivered_payment_mode) throw new Refusal('Please choose how the order was paid');
      // Delivery settles the order in full; there is no partial payment.
      const paid_amount = order.total_payable_amount;
      return respond(changeOrder(context, c, order.id, { delivery_status, delivered_payment_mode, paid_amount }));
    });
};
