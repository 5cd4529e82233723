import type { Context as Call } from 'hono';
import { type Env, isOwner } from './context.ts';
import type { Database } from './database.ts';
import { idOf, ids } from './input.ts';
import { notFound, Refusal } from './refusal.ts';

/** Tables whose records the dairy can reorder. */
type Ordered = 'customer' | 'product' | 'product_category' | 'seller';

const ofDairy = 'dairy_id = ?1';
const notDeleted = `${ofDairy} AND deleted_at IS NULL`;
const ofCustomer = `customer_id IN (SELECT id FROM customer WHERE ${ofDairy})`;
const ofBuyer = `buyer_id IN (SELECT id FROM estore_buyer WHERE ${ofDairy})`;
const ofSeller = `seller_id IN (SELECT id FROM seller WHERE ${ofDairy})`;

/** SQL conditions for the records that belong to a dairy and can be used in its requests. */
const own = {
  customer: notDeleted,
  account_holder: ofDairy,
  product: notDeleted,
  product_category: ofDairy,
  user: ofDairy,
  delivery_person: ofDairy,
  sales_group: ofDairy,
  special_rate: ofCustomer,
  schedule: ofCustomer,
  customer_leave: ofCustomer,
  booking: ofCustomer,
  delivery: ofCustomer,
  delivery_charge: ofCustomer,
  payment: ofCustomer,
  payment_receipt: ofCustomer,
  sms: ofDairy,
  invoice: ofCustomer,
  seller: notDeleted,
  known_seller: ofDairy,
  seller_product: ofSeller,
  milk_purchase: ofSeller,
  seller_payment: ofSeller,
  expense_category: ofDairy,
  expense: ofDairy,
  estore_area: ofDairy,
  estore_buyer: ofDairy,
  estore_request: ofBuyer,
  support_ticket: ofDairy,
  cust_app_banner: notDeleted,
};
type Table = keyof typeof own;

/**
 * Returns the ids of a request after checking that all of them belong to the user's dairy. Check every id from a request with this
 * function, one of the shorter forms below, or a query that only finds records of the dairy.
 */
export function ownIds(db: Database, table: Table, c: Call<Env>, named: unknown): number[] {
  const wanted = [...new Set(ids(named))];
  const found = db.all(
    `SELECT 1 FROM ${table} WHERE ${own[table]} AND id IN (SELECT value FROM json_each(?2))`,
    c.var.user.dairy_id,
    JSON.stringify(wanted),
  );
  if (found.length < wanted.length) throw notFound(table.replaceAll('_', ' '));
  return wanted;
}

export function ownId(db: Database, table: Table, c: Call<Env>, named: unknown): number {
  const id = idOf(named);
  ownIds(db, table, c, [id]);
  return id;
}

/** For filters: null if the id is missing or empty, which means "all". */
export const ownIdOrNull = (db: Database, table: Table, c: Call<Env>, named: unknown) => (named ? ownId(db, table, c, named) : null);

/** The delivery person that a request is about. The owner may choose one or nobody; delivery persons always get themselves. */
export const personOf = (db: Database, c: Call<Env>, named: unknown) =>
  isOwner(c.var.user) ? ownIdOrNull(db, 'user', c, named) : c.var.user.id;

/** The `:id` in the path of the request, checked like the others. */
export const pathId = (db: Database, table: Table, c: Call<Env>) => ownId(db, table, c, c.req.param('id'));

const lastPosition = (db: Database, table: Ordered, dairyId: number) =>
  db.get<{ last: number }>(`SELECT coalesce(max(position), 0) AS last FROM ${table} WHERE dairy_id = ?`, dairyId)?.last ?? 0;

export const nextPosition = (db: Database, table: Ordered, dairyId: number) => lastPosition(db, table, dairyId) + 1;

/** Moves a record to another position; 0 takes it out of the order. The others move up or down, so that there is no gap. */
export function moveTo(db: Database, table: Ordered, id: number, wanted: number) {
  const found = db.get<{ dairy_id: number; position: number }>(`SELECT dairy_id, position FROM ${table} WHERE id = ?`, id);
  if (!found) return;
  const position = Math.min(wanted, lastPosition(db, table, found.dairy_id));
  db.run(`UPDATE ${table} SET position = position - 1 WHERE dairy_id = ? AND position > ?`, found.dairy_id, found.position);
  if (position) db.run(`UPDATE ${table} SET position = position + 1 WHERE dairy_id = ? AND position >= ?`, found.dairy_id, position);
  db.update(table, id, { position });
}

export function readPosition(value: unknown): number | undefined {
  if (value === undefined) return undefined;
  if (!Number.isSafeInteger(value) || Number(value) < 1) throw new Refusal('Position must be a whole number from 1');
  return Number(value);
}
