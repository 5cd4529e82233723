import type { Context as Call } from 'hono';
import type { ProductDetailRow, ProductSummaryRow } from '../../src/core/slices/productMonthlyHistory.ts';
import type { Env } from '../context.ts';
import type { Database } from '../database.ts';
import { day, flag, oneOf } from '../input.ts';
import type { Scope } from '../papers/scopedPdf.ts';
import { ownIdOrNull, personOf } from '../records.ts';
import { notAllowed } from '../refusal.ts';
import { may } from '../session.ts';
import { shiftText } from '../time.ts';
import { filterNames } from './reports.ts';

/** A filter for deliveries. Null means "all". */
export interface SalesFilter {
  dairy: number;
  from: string;
  to: string;
  customer: number | null;
  group: number | null;
  product: number | null;
  shift: string | null;
  /** The delivery person. */
  person: number | null;
  /** Only deliveries that this person also entered. */
  ownEntriesOnly: boolean;
}

/** The filter as sent in a request. Only the dates are required. */
type RequestedFilter = Partial<Record<'from' | 'to' | 'customer' | 'group' | 'product' | 'shift' | 'person' | 'ownEntriesOnly', unknown>>;

/** Delivery persons see only their own deliveries, whichever person they request. */
export function readSalesFilter(db: Database, c: Call<Env>, { from, to, shift, ownEntriesOnly, ...ids }: RequestedFilter): SalesFilter {
  return {
    dairy: c.var.user.dairy_id,
    from: day(from, 'Start date'),
    to: day(to, 'End date'),
    customer: ownIdOrNull(db, 'account_holder', c, ids.customer),
    group: ownIdOrNull(db, 'sales_group', c, ids.group),
    product: ownIdOrNull(db, 'product', c, ids.product),
    shift: shift ? oneOf(shift, ['morning', 'evening'], 'Shift') : null,
    person: personOf(db, c, ids.person),
    ownEntriesOnly: flag(ownEntriesOnly),
  };
}

const conditions = {
  customer: 'delivery.customer_id = :customer',
  group: 'delivery.customer_id IN (SELECT customer_id FROM sales_group_customer WHERE sales_group_id = :group)',
  product: 'delivery.product_id = :product',
  shift: 'shift = :shift',
  person: 'delivered_by = :person',
};

/**
 * SQL for the filtered deliveries, with their customers and products. Every report, total and file uses it. Unused filters are
 * left out of the conditions, so that SQLite can choose the best index.
 */
export function soldLines(filter: SalesFilter) {
  const set = Object.entries(conditions).flatMap(([name, condition]) =>
    filter[name as keyof typeof conditions] === null ? [] : [condition],
  );
  if (filter.ownEntriesOnly && filter.person !== null) set.push('recorded_by = :person');
  return `FROM delivery CROSS JOIN customer ON customer.id = delivery.customer_id AND customer.dairy_id = :dairy
    JOIN product ON product.id = delivery.product_id
    WHERE ${['date BETWEEN :from AND :to', ...set].join(' AND ')}`;
}

export const filterOfQuery = (db: Database, c: Call<Env>) => {
  const query = c.req.query();
  return readSalesFilter(db, c, {
    from: query.start_date,
    to: query.end_date,
    customer: query.customer_id,
    group: query.sales_group_id,
    product: query.milkman_product_id,
    shift: query.shift,
    person: query.delivery_boy_id,
    ownEntriesOnly: query.show_record_deliveryed_by_db,
  });
};

/** Whether a file of the older screens should include payments. Throws if the user may not see them. */
export function wantsPayments(c: Call<Env>) {
  const isAsked = flag(c.req.query('with_pay_details'));
  if (isAsked && !may(c.var.user, 'can_see_payment_details')) throw notAllowed();
  return isAsked;
}

/** Describes a filter without its dates, such as "Suresh Jadhav", "Morning". */
export function describeFilter(db: Database, filter: SalesFilter): string[] {
  return [
    ...filterNames(db, filter),
    ...(filter.ownEntriesOnly && filter.person !== null ? ['own entries'] : []),
    ...(filter.shift ? [shiftText(filter.shift)] : []),
  ];
}

export const scopeOf = (db: Database, filter: SalesFilter): Scope => ({
  from: filter.from,
  to: filter.to,
  filters: describeFilter(db, filter),
});

export interface ShiftSales {
  product_name: string;
  m_quantity: number;
  m_price: number;
  e_quantity: number;
  e_price: number;
}

const ofShift = (shift: string) =>
  ['quantity', 'amount'].map((column) => `total(CASE shift WHEN '${shift}' THEN ${column} END)`) as [string, string];
const [mornings, morningPrice] = ofShift('morning');
const [evenings, eveningPrice] = ofShift('evening');

/** Returns the sales of each product, by day or in total. */
const soldProducts = <Row extends ShiftSales>(db: Database, filter: SalesFilter, columns: string, order: string) =>
  db.allInWorker<Row>(
    `SELECT ${columns}, product_name, round(${mornings}, 3) AS m_quantity, round(${morningPrice}, 2) AS m_price,
       round(${evenings}, 3) AS e_quantity, round(${eveningPrice}, 2) AS e_price
     ${soldLines(filter)} GROUP BY ${order}, product.id ORDER BY ${order}, product.position, product.id`,
    filter,
  );
export const soldInTotal = (db: Database, filter: SalesFilter): Promise<ProductSummaryRow[]> =>
  soldProducts<ShiftSales & { id: number; unit: string }>(db, filter, 'product.id, unit', 'customer.dairy_id');
export const soldByDay = (db: Database, filter: SalesFilter): Promise<ProductDetailRow[]> =>
  soldProducts<ShiftSales & { order_date: string }>(db, filter, 'date AS order_date', 'date');
