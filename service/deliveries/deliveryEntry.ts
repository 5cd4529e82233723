/*
 * Records, corrects and undoes deliveries on request, and builds the text messages about them.
 * Each route that writes first checks a permission and reads its input, then hands the write to
 * the functions of `deliveries.ts`. Lines, amounts and the due in the answers are read back from
 * the database after the write, because generated columns there calculate the amounts. Entering
 * one delivery refuses a customer who is on leave or stopped by the limit, whereas entering many
 * skips such customers. Corrections and undos look at neither condition.
 */
import type { Context as Call } from 'hono';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { amount, day, flag, idOf, oneOf, readBody, records, requiredAmount } from '../input.ts';
import { balanceText, sendDeliverySms } from '../messaging/smsSending.ts';
import { ownId, ownIds, personOf } from '../records.ts';
import { notAllowed, Refusal, refusesWith } from '../refusal.ts';
import { may } from '../session.ts';
import { dayOf, dayText, shiftText } from '../time.ts';
import { listHeld } from './bottles.ts';
import {
  addLines,
  correctDelivery,
  type Delivery,
  deliveredLines,
  type Line,
  parseOrderId,
  recordDelivery,
  undoDelivery,
} from './deliveries.ts';
import { isStopped, plannedLines, readShift, toOrderedProducts } from './deliveryList.ts';

type EntryContext = Pick<Context, 'db' | 'now'>;

/** Today's deliveries and those of other days need different permissions. */
function checkRight({ now }: EntryContext, c: Call<Env>, step: 'add' | 'edit', date: string) {
  // Any day except today counts as old, even a future one: adding a delivery for tomorrow needs
  // `can_add_old_delivery`.
  const key = date === dayOf(now()) ? `can_${step}_delivery` : `can_${step}_old_delivery`;
  if (!may(c.var.user, key)) throw notAllowed();
}

/** Reads the products of a delivery. If the user may not change rates, the existing rates are used. */
function readLines(db: Database, c: Call<Env>, value: unknown, delivery: Delivery): Line[] {
  const { user } = c.var;
  const mayRate = may(user, 'can_delivery_product_at_another_rate');
  // The order of these sources matters, because `find` below takes the first match: the rate
  // already recorded, then the planned rate, then the customer's special price or the normal
  // price. If a product was delivered at 50 and its special price is now 48, a correction keeps
  // 50. A product found in none of them gets the rate 0.
  const held = mayRate
    ? []
    : [
        ...deliveredLines(db, delivery),
        ...(plannedLines(db, user.dairy_id, delivery.date, delivery.shift, delivery.customer_id).get(delivery.customer_id) ?? []),
        ...db.all<{ product_id: number; rate: number }>(
          `SELECT product.id AS product_id, coalesce(special_price.price, product.price) AS rate
           FROM product LEFT JOIN special_price ON product_id = product.id AND customer_id = ? WHERE dairy_id = ?`,
          delivery.customer_id,
          user.dairy_id,
        ),
      ];
  // The form sends null for a product that is not delivered.
  const lines = records(Array.isArray(value) ? value.filter((line) => line !== null) : value).map((line) => {
    const product_id = ownId(db, 'product', c, line.milkman_product_id);
    return {
      product_id,
      quantity: requiredAmount(line.quantity, 'Quantity', { decimals: 3 }),
      rate: (mayRate ? amount(line.price, 'Rate') : held.find((one) => one.product_id === product_id)?.rate) ?? 0,
    };
  });
  // If the form sends null for each product, as in `[null, null]`, the filter leaves nothing. Such
  // a list must not reach `correctDelivery`, which would delete the lines of all products that
  // still exist.
  if (lines.length === 0) throw new Refusal('Please enter quantity');
  return lines;
}

/**
 * A customer without a balance row owes 0.
 */
const dueOf = (db: Database, customerId: number) =>
  db.get<{ due: number }>('SELECT due FROM balance WHERE customer_id = ?', customerId)?.due ?? 0;

/** The products of a delivery with their prices, for messages. */
const deliveryText = (db: Database, delivery: Delivery) =>
  [
    `${shiftText(delivery.shift)} ${dayText(delivery.date)}`,
    ...deliveredLines(db, delivery).map(
      ({ product_name, quantity, unit, amount: total }) => `${product_name}: ${quantity} ${unit}, Rs. ${total}`,
    ),
  ].join('\n');

/** Like `deliveryText`, with the customer's balance. The user can send it from the phone. */
const deliveryMessage = (db: Database, delivery: Delivery) =>
  `${deliveryText(db, delivery)}\n${balanceText(dueOf(db, delivery.customer_id))}`;

/**
 * Call this after the write, so that lines, due and message show the new state. A customer without
 * a plan gives `undefined` here, which `toOrderedProducts` treats as an empty plan, so each
 * delivered line is then marked as changed.
 */
const responseFor = (db: Database, c: Call<Env>, delivery: Delivery) => ({
  error: false,
  ordered_products: toOrderedProducts(
    delivery,
    deliveredLines(db, delivery),
    plannedLines(db, c.var.user.dairy_id, delivery.date, delivery.shift, delivery.customer_id).get(delivery.customer_id),
  ),
  total_due: dueOf(db, delivery.customer_id),
  sms_message: deliveryMessage(db, delivery),
});

/** Whether the delivery had returnable bottles and the customer still has empty ones from before today. */
const hasEmptyBottles = ({ db, now }: EntryContext, dairy: number, { customer_id: customer, date, shift }: Delivery) =>
  db.get('SELECT 1 FROM delivery WHERE customer_id = ? AND date = ? AND shift = ? AND empty_returnable', customer, date, shift) !==
    undefined && listHeld(db, { dairy, customer, today: dayOf(now()) }).some(({ balance_qty }) => balance_qty > 0);

/**
 * SQLite has no boolean type, so the conditions arrive as 0 or 1. `id` is the customer's, not that
 * of a delivery.
 */
interface DeliveryState {
  id: number;
  is_delivered: 0 | 1;
  is_away: 0 | 1;
  is_stopped: 0 | 1;
}

/** Returns the facts that decide whether a customer gets a delivery, in the dairy's order. */
const deliveryStates = (db: Database, date: string, shift: string, customerIds: number[]) =>
  db.all<DeliveryState>(
    `SELECT customer.id,
       EXISTS (SELECT 1 FROM delivery WHERE delivery.customer_id = customer.id AND date = ?1 AND shift = ?2) AS is_delivered,
       EXISTS (SELECT 1 FROM customer_leave AS leave WHERE leave.customer_id = customer.id AND date = ?1) AS is_away,
       ${isStopped} AS is_stopped
     FROM customer JOIN balance ON balance.customer_id = customer.id JOIN dairy ON dairy.id = dairy_id
     WHERE customer.id IN (SELECT value FROM json_each(?3)) ORDER BY position`,
    date,
    shift,
    JSON.stringify(customerIds),
  );

/**
 * Throws if a single customer may not get a delivery, and returns silently otherwise. For a retry
 * it leaves the decision to `recordDelivery`, which compares the products.
 */
function checkDeliverable({ is_delivered, is_away, is_stopped }: DeliveryState) {
  // Accept a retry even if the first delivery used up the limit.
  if (is_delivered) return;
  if (is_away) throw new Refusal('This customer is on leave');
  if (is_stopped) throw new Refusal('The minimum balance of this customer is exhausted');
}

const orders = '/api/v1/buyer_customer_orders';

/** Recording, correcting and undoing deliveries, for one or many customers. */
export const deliveryEntry = (context: EntryContext) => {
  const { db } = context;
  return routes()
    .post(orders, refusesWith('message'), async (c) => {
      const body = await readBody(c.req);
      const order = await readBody(c.req, 'buyer_customer_order');
      const delivery = {
        customer_id: ownId(db, 'customer', c, body.customer_id),
        date: day(order.order_date, 'Date'),
        shift: oneOf(order.day_time, ['morning', 'evening'] as const, 'Shift'),
      };
      checkRight(context, c, 'add', delivery.date);
      const lines = readLines(db, c, order.buyer_customer_order_products_attributes, delivery);
      const entry = { ...delivery, delivered_by: personOf(db, c, body.delivery_boy_id), recorded_by: c.var.user.id };
      // The list holds one customer, so this checks one state. It has to run before the insert,
      // which would turn `is_delivered` to 1 and end the check early.
      for (const state of deliveryStates(db, delivery.date, delivery.shift, [delivery.customer_id])) checkDeliverable(state);
      db.transaction(() => {
        // `recordDelivery` returns false for a retry with the same products, so the customer gets
        // no second message. The text is built after the insert because it reads the stored lines
        // and their amounts.
        if (recordDelivery(db, entry, lines))
          sendDeliverySms(context, c.var.user.dairy_id, delivery.customer_id, deliveryText(db, delivery));
      });
      return c.json({ ...responseFor(db, c, delivery), open_rec_btl_page: hasEmptyBottles(context, c.var.user.dairy_id, delivery) });
    })
    .put(`${orders}/:id/add_more_order_product`, refusesWith('message'), async (c) => {
      // The number in the path holds customer, day and shift. For 1,439,447 the customer is 7 (7 ×
      // 200,000), the rest 39,447 gives day 19,723 since 1970, and the odd number means evening.
      const delivery = parseOrderId(idOf(c.req.param('id')));
      // The customer was calculated from a number that the client sent, so it goes through `ownId`
      // like a customer id in a body. The call is made for its check; the result isn't needed.
      ownId(db, 'customer', c, delivery.customer_id);
      checkRight(context, c, 'edit', delivery.date);
      const order = await readBody(c.req, 'buyer_customer_order');
      const lines = readLines(db, c, order.buyer_customer_order_products_attributes, delivery);
      // `recorded_by` is stored with newly added lines only. Lines that were already there keep
      // the user who first entered them.
      correctDelivery(db, { ...delivery, recorded_by: c.var.user.id }, lines);
      return c.json(responseFor(db, c, delivery));
    })
    .post(`${orders}/undo_order`, refusesWith('failedMessage'), async (c) => {
      if (!may(c.var.user, 'can_delete_delivery')) throw notAllowed();
      const body = await readBody(c.req);
      const customer_id = ownId(db, 'customer', c, body.customer_id);
      // Deleting a delivery that is already gone matches no rows, so a repeated undo also reports
      // success with the current due.
      undoDelivery(db, { customer_id, date: day(body.order_date, 'Date'), shift: flag(body.morning) ? 'morning' : 'evening' });
      return c.json({ success: true, total_due: dueOf(db, customer_id) });
    })
    .post(`${orders}/delivery_to_all`, refusesWith('message'), async (c) => {
      const body = await readBody(c.req);
      const date = day(body.order_date, 'Date');
      const shift = oneOf(body.day_time, ['morning', 'evening'] as const, 'Shift');
      checkRight(context, c, 'add', date);
      const customerIds = ownIds(db, 'customer', c, body.customer_ids);
      const entry = { date, shift, delivered_by: personOf(db, c, body.delivery_boy_id), recorded_by: c.var.user.id };
      // Products, quantities and rates come from the plan here; the client sends just the
      // customers. Without a customer argument, one query loads the plan of the whole dairy.
      const planned = plannedLines(db, c.var.user.dairy_id, date, shift);
      db.transaction(() => {
        for (const { id, is_delivered, is_away, is_stopped } of deliveryStates(db, date, shift, customerIds)) {
          const lines = planned.get(id);
          // One customer who can't get a delivery must not stop the others, so this skips where
          // `checkDeliverable` would throw. Customers who already have a delivery are skipped too,
          // so a retry neither adds lines nor sends messages again.
          if (!lines || is_delivered || is_away || is_stopped) continue;
          const delivery = { ...entry, customer_id: id };
          addLines(db, delivery, lines);
          sendDeliverySms(context, c.var.user.dairy_id, id, deliveryText(db, delivery));
        }
      });
      // Reading the states again also counts deliveries made before this request. With five
      // customers, two delivered earlier, one on leave and two recorded now, the answer is 4, and
      // a retry gives 4 again.
      const delivered = deliveryStates(db, date, shift, customerIds).filter(({ is_delivered }) => is_delivered);
      if (delivered.length === 0) throw new Refusal('None of these customers has a delivery now');
      return c.json({ error: false, sms_message: `Deliveries recorded: ${delivered.length}` });
    })
    .get('/api/v2/buyer_customer_orders/order_delivery_message_for_whatsapp', refusesWith('message'), (c) => {
      const { customer_id, date, shift } = c.req.query();
      const delivery = { customer_id: ownId(db, 'customer', c, customer_id), date: day(date, 'Date'), shift: readShift(shift) };
      // Without this, the message would consist of the shift, the day and the balance, with no
      // products.
      if (deliveredLines(db, delivery).length === 0) throw new Refusal('Nothing was delivered to this customer');
      return c.json({ error: false, message: deliveryMessage(db, delivery) });
    });
};
