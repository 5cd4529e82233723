/*
 * Puts together the round of a day and shift, and offers the SQL conditions and planned lines that
 * entering deliveries uses as well. `listRound` loads plan, deliveries and customers with one
 * query each and joins them in memory by customer id, so the number of queries doesn't grow with
 * the number of customers. `listCustomers` decides who belongs to a round, both for the list and
 * for the product sums, which keeps the two in step. The plan is the yardstick for the marks that
 * show a changed delivery.
 */
import { setImmediate } from 'node:timers/promises';
import type { Context as Call } from 'hono';
import type { DeliveryListRow } from '../../src/core/slices/customersAndOrder.ts';
import type { PricedProduct } from '../../src/customers/rates/rate.ts';
import type { DeliveredSum } from '../../src/reports/reportActions.ts';
import { type Context, type Env, routes } from '../context.ts';
import type { Database } from '../database.ts';
import { fileUrl } from '../files.ts';
import { day, flag, oneOf } from '../input.ts';
import { ownIdOrNull, pathId, personOf } from '../records.ts';
import { plan } from '../schedules/plan.ts';
import { seesNumbers } from '../session.ts';
import { type DeliveredLine, type Delivery, orderId } from './deliveries.ts';

export type Shift = Delivery['shift'];
/**
 * The list and the WhatsApp message send the shift as one letter. `oneOf` allows just these two
 * keys, so the lookup in `readShift` finds a shift.
 */
const shifts = { m: 'morning', e: 'evening' } as const;
export const readShift = (code: unknown): Shift => shifts[oneOf(code, ['m', 'e'], 'Shift')];

/**
 * SQL: whether a customer owes more than a limit allows. `iif` calculates the due only if there is a limit; AND would do it for
 * all customers.
 */
const isPast = (limit: string) => `iif(${limit} IS NULL, false, -due < ${limit})`;
/** The customer owes more than the limit allows. The dairy can choose to deliver anyway. */
const isPastLimit = isPast('min_balance');
/** The customer gets no delivery because of the limit, unless it has already been recorded. */
export const isStopped = `(${isPastLimit} AND NOT allow_past_limit)`;

export interface PlannedLine {
  customer_id: number;
  product_id: number;
  product_name: string;
  unit: string;
  quantity: number;
  rate: number;
  /**
   * Null if the line doesn't come from a booking. `listRound` marks planned lines with a booking
   * as changed.
   */
  booking_id: number | null;
}

/** Returns the planned products of each customer, including customers on leave. */
export const plannedLines = (db: Database, dairyId: number, date: string, shift: Shift, customer?: number) =>
  byCustomer(
    db.all<PlannedLine>(
      `SELECT line.customer_id, product_id, product_name, unit, quantity, rate, booking_id
       FROM (${plan}) AS line JOIN product ON product.id = product_id WHERE shift = ?3 ${customer === undefined ? '' : 'AND line.customer_id = ?4'} ORDER BY product.position`,
      JSON.stringify([date]),
      dairyId,
      shift,
      ...(customer === undefined ? [] : [customer]),
    ),
  );

/**
 * Keeps the order of the rows within each customer. A customer without rows has no entry at all,
 * so callers must handle `undefined`.
 */
const byCustomer = <Line extends { customer_id: number }>(lines: Line[]) => Map.groupBy(lines, ({ customer_id }) => customer_id);

/**
 * Compares quantities, not rates. With 2 planned and 1.5 delivered the line differs; a product
 * that isn't in the plan gives `undefined` and differs too.
 */
const differs = (delivered: DeliveredLine, planned: PlannedLine[]) =>
  planned.find(({ product_id }) => product_id === delivered.product_id)?.quantity !== delivered.quantity;

/** Converts delivered lines to the app's format. */
export const toOrderedProducts = (
  delivery: Delivery,
  delivered: DeliveredLine[],
  planned: PlannedLine[] = [],
): DeliveryListRow['ordered_products'] =>
  delivered.map((line) => ({
    order_id: orderId(delivery),
    milkman_product_id: line.product_id,
    product_name: line.product_name,
    unit: line.unit,
    quantity: line.quantity,
    price: line.rate,
    total: line.amount,
    is_order_changed: differs(line, planned),
  }));

/**
 * A customer as the query returns it, with flags as 0 or 1 and the stored `avatar`. `listRound`
 * turns these into booleans and a URL.
 */
type ListedRow = Pick<DeliveryListRow, 'id' | 'name' | 'mobile_no' | 'address' | 'latitude' | 'longitude' | 'total_due' | 'min_balance'> &
  Record<'is_on_holiday' | 'min_balance_reached' | 'warning_min_balance_reached', 0 | 1> & { avatar: string };

/**
 * The app gets 0 for a missing limit, but the conditions below read the column itself, where NULL
 * still means no limit. With a limit of -500, a due of 600 has passed it (-600 < -500) and a due
 * of 500 hasn't. `:date` is bound by `listCustomers`, so these columns work only in its query.
 */
const shownColumns = `customer.id, name, mobile_no, address, latitude, longitude, avatar, due AS total_due, coalesce(min_balance, 0) AS min_balance,
  EXISTS (SELECT 1 FROM customer_leave AS leave WHERE leave.customer_id = customer.id AND leave.date = :date) AS is_on_holiday,
  ${isPastLimit} AS min_balance_reached, ${isPast('warning_min_balance')} AS warning_min_balance_reached`;

/** Lists the customers of a round: all with a schedule, a booking or a delivery, in the order of the dairy or the chosen group. */
function listCustomers<Row>(db: Database, c: Call<Env>, date: string, shift: Shift, columns = 'customer.id') {
  // Both filters are optional: a null `:group` or `:person` switches its condition off. Without a
  // group the join matches no membership, because a comparison with NULL is never true. So a
  // customer who is in several groups still appears once, and `member.position` is NULL for
  // everyone, which leaves the dairy's order.
  const { delivery_boy_id, sales_group_id } = c.req.query();
  return db.all<Row>(
    `SELECT ${columns} FROM customer JOIN balance ON balance.customer_id = customer.id
     LEFT JOIN sales_group_customer AS member ON member.customer_id = customer.id AND sales_group_id = :group
     WHERE dairy_id = :dairy AND deleted_at IS NULL
       AND (:group IS NULL OR sales_group_id IS NOT NULL)
       AND (:person IS NULL OR customer.id IN (SELECT customer_id FROM person_customer WHERE user_id = :person))
       AND (EXISTS (SELECT 1 FROM schedule WHERE schedule.customer_id = customer.id)
         OR customer.id IN (SELECT customer_id FROM booking WHERE date = :date AND shift = :shift AND status = 'approved')
         OR customer.id IN (SELECT customer_id FROM delivery WHERE date = :date AND shift = :shift))
     ORDER BY member.position, customer.position`,
    {
      date,
      shift,
      dairy: c.var.user.dairy_id,
      person: personOf(db, c, delivery_boy_id),
      group: ownIdOrNull(db, 'sales_group', c, sales_group_id),
    },
  );
}

async function listRound(db: Database, c: Call<Env>, date: string, shift: Shift): Promise<DeliveryListRow[]> {
  const { user } = c.var;
  const planned = plannedLines(db, user.dairy_id, date, shift);
  const delivered = byCustomer(
    db.all<DeliveredLine & { customer_id: number }>(
      `SELECT delivery.*, product_name, unit FROM delivery JOIN product ON product.id = product_id
       WHERE dairy_id = ? AND date = ? AND shift = ? ORDER BY delivery.id`,
      user.dairy_id,
      date,
      shift,
    ),
  );
  // This is the last of three queries that run without an `await` between them. No other request
  // in this process can therefore change a delivery between reading the plan and reading the
  // customers. Keep new queries above the pause.
  const customers = listCustomers<ListedRow>(db, c, date, shift, shownColumns);
  // Let other requests run before thousands of rows are put together.
  await setImmediate();
  // `avatar` and `mobile_no` are taken out of the spread, so the stored path isn't sent and the
  // number appears only if the user may see numbers.
  return customers.map(({ avatar, mobile_no, ...customer }) => {
    const wanted = planned.get(customer.id) ?? [];
    const got = delivered.get(customer.id) ?? [];
    // A delivery counts as changed if a line differs or the number of lines does. If milk and curd
    // were planned and only the milk was delivered, no line differs, but 1 against 2 lines shows
    // the change. Without any delivery the mark stays false.
    return {
      ...customer,
      mobile_no: seesNumbers(user) ? mobile_no : '',
      avatar_url: fileUrl(c, avatar),
      is_on_holiday: Boolean(customer.is_on_holiday),
      min_balance_reached: Boolean(customer.min_balance_reached),
      warning_min_balance_reached: Boolean(customer.warning_min_balance_reached),
      scheduled: wanted.length > 0,
      order_placed: got.length > 0,
      delivered_qty_changed: got.length > 0 && (got.length !== wanted.length || got.some((line) => differs(line, wanted))),
      customer_products: wanted.map(({ product_id, product_name, unit, quantity, rate, booking_id }) => ({
        milkman_product_id: product_id,
        product_name,
        unit,
        quantity,
        price: rate,
        is_order_changed: booking_id !== null,
      })),
      ordered_products: toOrderedProducts({ customer_id: customer.id, date, shift }, got, wanted),
    };
  });
}

/** The round of a day and shift: who gets what, and what was delivered. */
export const deliveryList = ({ db }: Context) =>
  routes()
    .get('/api/v2/customers/product_deliveries', async (c) => {
      const { order_date, shift } = c.req.query();
      // The limit marks in the list ignore `allow_past_limit`. The app gets that setting
      // separately, next to the list.
      const dairy = db.get<{ allow_past_limit: 0 | 1; has_bottles: 0 | 1 }>(
        `SELECT allow_past_limit,
           EXISTS (SELECT 1 FROM product WHERE dairy_id = dairy.id AND deleted_at IS NULL AND empty_returnable) AS has_bottles
         FROM dairy WHERE id = ?`,
        c.var.user.dairy_id,
      );
      return c.json({
        delivery_list: await listRound(db, c, day(order_date, 'Date'), readShift(shift)),
        has_empty_return_product: Boolean(dairy?.has_bottles),
        allow_delivery_min_bal_exhausted: Boolean(dairy?.allow_past_limit),
      });
    })
    .get('/api/v2/customers/:id/product_deliveries/mm_products_with_customer_new_rate', (c) =>
      c.json({
        mm_products_with_new_rate: db.all<PricedProduct>(
          `SELECT product.id, product.product_name, unit, coalesce(special_price.price, product.price) AS price
           FROM product LEFT JOIN special_price ON product_id = product.id AND customer_id = ?
           WHERE dairy_id = ? AND deleted_at IS NULL ORDER BY position`,
          pathId(db, 'customer', c),
          c.var.user.dairy_id,
        ),
      }),
    )
    .get('/api/v1/buyer_customer_orders/delivered_products_sum', (c) => {
      const date = day(c.req.query('date'), 'Date');
      // Unlike the list, this request sends the shift as a flag; whatever `flag` doesn't take as
      // set means evening.
      const shift = flag(c.req.query('is_morning')) ? 'morning' : 'evening';
      // `listCustomers` reads the person and group from the same query string, so the sums cover
      // the customers of the chosen round. Rounding removes binary remainders: 0.1 + 0.2 becomes
      // 0.3.
      return c.json({
        sum_products: db.all<DeliveredSum>(
          `SELECT product_name, unit, round(sum(quantity), 3) AS total_quantity, round(sum(amount), 2) AS total_product_price
           FROM delivery JOIN product ON product.id = product_id
           WHERE date = ? AND shift = ? AND customer_id IN (SELECT value FROM json_each(?)) GROUP BY product.id ORDER BY position`,
          date,
          shift,
          JSON.stringify(listCustomers<{ id: number }>(db, c, date, shift).map(({ id }) => id)),
        ),
      });
    });
