import dayjs from 'dayjs';
import { createMiddleware } from 'hono/factory';
import type { Context, Env } from './context.ts';
import { Refusal } from './refusal.ts';

const DAYS_KEPT = 7;
/** Who registers has no account yet. */
const NOBODY = 0;

/** Messages to thousands: others are answered in between, so no transaction can hold the whole call. They go out in one of their own. */
const takesLong = /\/web_sms_invoices$/;

/**
 * Who got no answer sends the call again under its key, and gets the first answer, marked as such: nothing is done twice. What a
 * call does and its answer are kept together or not at all. A refusal is not kept: it has changed nothing, and its reason may be
 * gone.
 */
export const answersOnce = ({ db, now }: Context) => {
  let lastLong: Promise<unknown> = Promise.resolve();
  function afterOthers<Result>(work: () => Promise<Result>) {
    const turn = lastLong.then(work);
    lastLong = turn.catch(() => undefined);
    return turn;
  }

  return createMiddleware<Env>(async (c, next) => {
    const key = c.req.header('Idempotency-Key');
    if (!key) return next();
    const user = c.get('user')?.id ?? NOBODY;
    // Here already, or a slow phone would hold up the others.
    await c.req.text();
    const inTurn = takesLong.test(c.req.path) ? afterOthers : db.inTurn.bind(db);
    return inTurn(async () => {
      const known = db.get<{ body: string }>('SELECT body FROM answer WHERE user_id = ? AND key = ?', user, key);
      if (known) return c.body(known.body, 200, { 'Content-Type': 'application/json', 'Idempotent-Replayed': 'true' });
      await next();
      if (c.error && !(c.error instanceof Refusal)) throw c.error;
      if (c.error || !c.res.ok) return;
      db.run('DELETE FROM answer WHERE created_at < ?', dayjs(now()).subtract(DAYS_KEPT, 'day').toISOString());
      db.insert('answer', { user_id: user, key, body: await c.res.clone().text(), created_at: now().toISOString() });
    });
  });
};
