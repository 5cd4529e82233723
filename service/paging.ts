import type { Context as Call } from 'hono';
import type { Env } from './context.ts';

const PER_PAGE = 20;

/** The part of a long list that a call's `page` asks for, with what the app needs to ask for the next one. */
export function pageOf<Row>(c: Call<Env>, all: Row[]) {
  const page = Math.max(1, Math.trunc(Number(c.req.query('page'))) || 1);
  const end = page * PER_PAGE;
  return { rows: all.slice(end - PER_PAGE, end), meta: { current_page: page, next_page: all.length > end ? page + 1 : null } };
}
