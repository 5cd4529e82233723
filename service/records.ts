import type { Context as Call } from 'hono';
import type { Env } from './context.ts';
import type { Database } from './database.ts';
import { notFound, Refusal } from './refusal.ts';

/** Tables whose records stand in an order that the dairy chooses. */
type Ordered = 'customer' | 'product' | 'product_category';

/** The id in a call's address, once it is known to be the dairy's own and not deleted. */
export function ownId(db: Database, table: Ordered, c: Call<Env>): number {
  const id = Number(c.req.param('id'));
  if (!db.get(`SELECT 1 FROM ${table} WHERE id = ? AND dairy_id = ? AND position > 0`, id, c.var.user.dairy_id))
    throw notFound('The record');
  return id;
}

/** The id of a product that a request names. */
export function ownProduct(db: Database, dairyId: number, id: unknown): number {
  if (!db.get('SELECT 1 FROM product WHERE id = ? AND dairy_id = ? AND position > 0', Number(id), dairyId))
    throw new Refusal('This product is unknown');
  return Number(id);
}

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
