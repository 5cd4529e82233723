/*
 * Reads, formats and changes one-time orders for the routes of the store. Rows come from
 * `estore_placed_order` through `findOrder` or `listOrders`, which share one condition on who may
 * see what. `changeOrder` writes to `estore_order` and to the status log, then reads the order
 * again. It does not look at the present status, so a caller has to compare that first and throw
 * `cannotChange` if the step is not possible.
 */
import type { Context as Call } from 'hono';
import type { OneTimeOrder } from '../../src/core/slices/estore/estoreOneTimeOrder.ts';
import type { WholeOrder } from '../../src/estore/orders/order.ts';
import { type Context, type Env, isOwner } from '../context.ts';
import { hideNumber } from '../customers/customers.ts';
import type { Database } from '../database.ts';
import { fileUrl } from '../files.ts';
import { type Body, day, idOf, text } from '../input.ts';
import { pageOf } from '../paging.ts';
import { notFound, Refusal } from '../refusal.ts';

/**
 * `as const` keeps the literal strings, from which the type of `delivery_status` is derived.
 */
const statuses = [
  'pending',
  'confirmed',
  'delivered',
  'declined',
  'cancelled',
  'pg_payment_pending',
  'pg_payment_failed',
  'pg_payment_refunded',
] as const;

interface OrderRow {
  id: number;
  order_no: string;
  delivery_status: (typeof statuses)[number];
  customer_name: string;
  delivery_date: string;
  total_payable_amount: number;
  full_address: string;
  latitude: number | null;
  longitude: number | null;
  customer_mobile_no: string;
  payment_mode: string;
  /**
   * A number in the database; `wholeOrder` turns it into a boolean.
   */
  is_paid: 0 | 1;
  paid_amount: number;
  sub_total_amount: number;
  promo_discount: number;
  delivery_charge: number;
  final_amount_to_pay: number;
  created_at: string;
  delivery_instruction: string;
  /**
   * Null while nobody is assigned. Such an order matches no delivery person in `visible`, because
   * a comparison with null is not true.
   */
  delivery_boy_id: number | null;
  delivered_payment_mode: string | null;
  area_id: number | null;
}

/** An order in the short format of lists. */
export const orderInList = ({ full_address, latitude, longitude, ...row }: OrderRow): OneTimeOrder => ({
  id: row.id,
  order_no: row.order_no,
  delivery_status: row.delivery_status,
  customer_name: row.customer_name,
  delivery_date: row.delivery_date,
  total_payable_amount: row.total_payable_amount,
  delivery_address: { full_address, latitude, longitude },
});

/** An order with all its details. */
export function wholeOrder(db: Database, c: Call<Env>, row: OrderRow): WholeOrder {
  // Quantity and price are those of the order line, not of the product. Sorting by the line's id
  // keeps the products in a stable order.
  const lines = db.all<WholeOrder['order_products'][number]>(
    `SELECT line.id, product_name, line.quantity, unit, line.price, total_amount, pic AS product_pic
     FROM estore_order_product AS line JOIN product ON product.id = product_id WHERE order_id = ? ORDER BY line.id`,
    row.id,
  );
  // The mobile number goes through `hideNumber` with the current user, so two viewers of one order
  // can get different numbers.
  return {
    ...orderInList(row),
    customer_mobile_no: hideNumber(c.var.user, { mobile_no: row.customer_mobile_no }).mobile_no,
    payment_mode: row.payment_mode,
    is_paid: Boolean(row.is_paid),
    paid_amount: row.paid_amount,
    total_amount: row.sub_total_amount,
    sub_total_amount: row.sub_total_amount,
    promo_discount: row.promo_discount,
    delivery_charge: row.delivery_charge,
    final_amount_to_pay: row.final_amount_to_pay,
    created_at: row.created_at,
    delivery_instruction: row.delivery_instruction,
    delivery_boy: db.get<{ name: string }>('SELECT name FROM user WHERE id = ?', row.delivery_boy_id) ?? null,
    order_products: lines.map((line) => ({ ...line, product_pic: fileUrl(c, line.product_pic) })),
  };
}

/** The owner sees every order of the dairy, delivery persons only those assigned to them. */
const visible = 'dairy_id = ?1 AND ?2 IN (0, delivery_boy_id)';
/**
 * Fills ?1 and ?2 of `visible`, so these values must come first among the parameters. The owner
 * gets 0, which is itself in `IN (0, delivery_boy_id)` and so matches each row; a person with id 2
 * matches where `delivery_boy_id` is 2.
 */
const viewer = ({ var: { user } }: Call<Env>) => [user.dairy_id, isOwner(user) ? 0 : user.id];

/** Returns the order with the `:id` in the path. */
export function findOrder(db: Database, c: Call<Env>): OrderRow {
  // An order that exists but is not visible to the user gives the same error as a missing one.
  const order = db.get<OrderRow>(`SELECT * FROM estore_placed_order WHERE ${visible} AND id = ?3`, ...viewer(c), idOf(c.req.param('id')));
  if (!order) throw notFound('order');
  return order;
}

/** Returns a page of the requested orders. `sortedBy` becomes part of the SQL, so it must never come from a request. */
export function listOrders(context: Context, c: Call<Env>, sortedBy: string) {
  // Each filter keeps its numbered place in the SQL even if the request leaves it out. Without
  // `end_date`, for example, the upper bound is '9999', which sorts after a date such as
  // '2027-03-10' when compared as text.
  const { start_date, end_date, delivery_status = '', db_id } = c.req.query();
  const { rows, meta } = pageOf<OrderRow>(
    context,
    c,
    `SELECT * FROM estore_placed_order WHERE ${visible} AND delivery_date BETWEEN ?3 AND ?4
       AND ?5 IN ('', delivery_status) AND ?6 IN (0, delivery_boy_id) ORDER BY ${sortedBy}`,
    ...viewer(c),
    start_date ? day(start_date, 'Start date') : '',
    end_date ? day(end_date, 'End date') : '9999',
    delivery_status,
    idOf(db_id),
  );
  return { estore_orders: rows.map(orderInList), meta };
}

/** How many orders are ready for their delivery. */
export const countReady = (db: Database, c: Call<Env>) =>
  db.all(`SELECT 1 FROM estore_placed_order WHERE ${visible} AND delivery_status = 'confirmed'`, ...viewer(c)).length;

/** Declining an order needs a reason, but blanks are accepted. */
export function readReason({ message }: Body) {
  if (!message) throw new Refusal('Please enter a reason');
  return text(message, 'The reason');
}

/** Names the current status, since the user still sees an old one. */
export const cannotChange = ({ delivery_status }: OrderRow) =>
  new Refusal(`Nothing was changed: this order is ${delivery_status.replaceAll('_', ' ')}`);

/**
 * `message` goes to the log; each other key is written as a column of `estore_order`.
 */
interface Change {
  delivery_status: OrderRow['delivery_status'];
  message?: string;
  [column: string]: unknown;
}

/** Changes an order and logs who did it. */
export function changeOrder({ db, now }: Context, c: Call<Env>, id: number, { message, ...change }: Change) {
  // One transaction, so that a status cannot change without its log entry, nor the log name a
  // change that failed.
  db.transaction(() => {
    db.update('estore_order', id, change);
    db.insert('estore_order_status', {
      order_id: id,
      status: change.delivery_status,
      message,
      changed_by_user: c.var.user.name,
      created_at: now().toISOString(),
    });
  });
  // `findOrder` takes the id from the path, so `id` must be that of the same order.
  return findOrder(db, c);
}
