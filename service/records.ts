import type { Context as Call } from 'hono';
import { type Env, isOwner } from './context.ts';
import type { Database } from './database.ts';
import { idOf, ids } from './input.ts';
import { notFound, Refusal } from './refusal.ts';

/** Tables whose records stand in an order that the dairy chooses. */
type Ordered = 'customer' | 'product' | 'product_category' | 'seller';

const ofDairy = 'dairy_id = ?1';
const notDeleted = `${ofDairy} AND deleted_at IS NULL`;
const ofCustomer = `customer_id IN (SELECT id FROM customer WHERE ${ofDairy})`;
const ofBuyer = `buyer_id IN (SELECT id FROM estore_buyer WHERE ${ofDairy})`;
const ofSeller = `seller_id IN (SELECT id FROM seller WHERE ${ofDairy})`;

/** Which records of a table a dairy may name. */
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

/** Ids that a call names, once they are known to be the dairy's own. Every id goes through here or through a shorter form below. */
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

/** A filter that leaves nobody out comes without an id, or with an empty one. */
export const ownIdOrNull = (db: Database, table: Table, c: Call<Env>, named: unknown) => (named ? ownId(db, table, c, named) : null);

/** The delivery person whom a call is about: the owner names one or nobody, anybody else means himself. */
export const personOf = (db: Database, c: Call<Env>, named: unknown) =>
  isOwner(c.var.user) ? ownIdOrNull(db, 'user', c, named) : c.var.user.id;

/** The `:id` of the call's path. */
export const pathId = (db: Database, table: Table, c: Call<Env>) => ownId(db, table, c, c.req.param('id'));

const lastPosition = (db: Database, table: Ordered, dairyId: number) =>
  db.get<{ last: number }>(`SELECT coalesce(max(position), 0) AS last FROM ${table} WHERE dairy_id = ?`, dairyId)?.last ?? 0;

export const nextPosition = (db: Database, table: Ordered, dairyId: number) => lastPosition(db, table, dairyId) + 1;

/** Gives a record another place; 0 takes it out. The others move up or down, so that no gap is left. */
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
