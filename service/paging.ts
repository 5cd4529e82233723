import type { Context as Call } from 'hono';
import type { Context, Env } from './context.ts';
import { Refusal } from './refusal.ts';

const MOST_PAGES = 1e9;

/** The rows of a query on the page that a call asks for, with what the app needs to ask for the next one. */
export function pageOf<Row>({ db, pageSize }: Pick<Context, 'db' | 'pageSize'>, c: Call<Env>, sql: string, ...values: unknown[]) {
  const page = Math.max(1, Math.trunc(Number(c.req.query('page'))) || 1);
  if (page > MOST_PAGES) throw new Refusal('This page is unknown');
  // One row more tells whether another page follows.
  const rows = db.all<Row>(`${sql} LIMIT ? OFFSET ?`, ...values, pageSize + 1, (page - 1) * pageSize);
  return { rows: rows.slice(0, pageSize), meta: { current_page: page, next_page: rows.length > pageSize ? page + 1 : null } };
}
