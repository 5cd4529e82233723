import type { Context as Call } from 'hono';
import type { Context, Env } from './context.ts';
import { Refusal } from './refusal.ts';

type PageContext = Pick<Context, 'db' | 'pageSize'>;

const MOST_PAGES = 1e9;

/** Reads the requested page. One row more than a page is fetched, to know whether another page follows. */
function requestedPage({ pageSize }: PageContext, c: Call<Env>) {
  const page = Math.max(1, Math.trunc(Number(c.req.query('page'))) || 1);
  if (page > MOST_PAGES) throw new Refusal('This page does not exist');
  return {
    limits: [pageSize + 1, (page - 1) * pageSize],
    show: <Row>(rows: Row[]) => ({
      rows: rows.slice(0, pageSize),
      meta: { current_page: page, next_page: rows.length > pageSize ? page + 1 : null },
    }),
  };
}

/** Returns the requested page of a query, with the `meta` that the app needs to load the next one. */
export function pageOf<Row>(context: PageContext, c: Call<Env>, sql: string, ...values: unknown[]) {
  const { limits, show } = requestedPage(context, c);
  return show(context.db.all<Row>(`${sql} LIMIT ? OFFSET ?`, ...values, ...limits));
}

/** Like `pageOf`, but in a worker thread, for slow queries. */
export async function pageInWorker<Row>(context: PageContext, c: Call<Env>, sql: string, ...values: unknown[]) {
  const { limits, show } = requestedPage(context, c);
  return show(await context.db.allInWorker<Row>(`${sql} LIMIT ? OFFSET ?`, ...values, ...limits));
}
