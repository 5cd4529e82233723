import dayjs from 'dayjs';
import { createMiddleware } from 'hono/factory';
import type { Context, Env } from './context.ts';
import { Refusal } from './refusal.ts';

const DAYS_KEPT = 7;
/** The user id for requests without a session, such as a registration. */
const NO_USER = 0;

/**
 * These requests may send thousands of messages and let others run in between, so they can't run in one transaction. Their
 * messages are sent in a transaction of their own.
 */
const slowPaths = /\/web_sms_invoices$/;

/**
 * Runs a request only once per idempotency key. A retry gets the stored first response, marked as a replay. The response is
 * stored in the same transaction as the changes of the request. Refusals aren't stored, since a retry may succeed. The changes
 * of a refused request stay, such as the number of tries left for a code.
 */
export const idempotency = ({ db, now }: Context) => {
  let lastSlow: Promise<unknown> = Promise.resolve();
  function queueSlow<Result>(work: () => Promise<Result>) {
    const turn = lastSlow.then(work);
    lastSlow = turn.catch(() => undefined);
    return turn;
  }

  return createMiddleware<Env>(async (c, next) => {
    const key = c.req.header('Idempotency-Key');
    if (!key) return next();
    const user = c.get('user')?.id ?? NO_USER;
    // Read the body before waiting in the queue, or a slow phone would block the others.
    await c.req.text();
    const run = slowPaths.test(c.req.path) ? queueSlow : db.asyncTransaction.bind(db);
    return run(async () => {
      const known = db.get<{ body: string }>('SELECT body FROM stored_response WHERE user_id = ? AND key = ?', user, key);
      if (known) return c.body(known.body, 200, { 'Content-Type': 'application/json', 'Idempotent-Replayed': 'true' });
      await next();
      if (c.error && !(c.error instanceof Refusal)) throw c.error;
      if (c.error || !c.res.ok) return;
      db.run('DELETE FROM stored_response WHERE created_at < ?', dayjs(now()).subtract(DAYS_KEPT, 'day').toISOString());
      db.insert('stored_response', { user_id: user, key, body: await c.res.clone().text(), created_at: now().toISOString() });
    });
  });
};
