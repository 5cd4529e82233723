/*
 * Lets the owner read and replace the store's message, which is kept in the row of their dairy;
 * its id comes from the signed-in user, so a request cannot choose another dairy.
 */
import { type Context, routes } from '../context.ts';
import { readBody, text } from '../input.ts';
import { refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';

/** The message at the top of the store in the customer app. */
export const estoreSettings = ({ db }: Context) => {
  const path = '/api/v2/estore/estore_settings';
  return routes()
    .get(path, ownerOnly, (c) => c.json(db.get<object>('SELECT estore_top_message FROM dairy WHERE id = ?', c.var.user.dairy_id) ?? {}))
    .put(path, refusesWith('failedErrors'), ownerOnly, async (c) => {
      const { estore_top_message } = await readBody(c.req);
      // A longer text is refused rather than cut off.
      db.update('dairy', c.var.user.dairy_id, { estore_top_message: text(estore_top_message, 'The message', { max: 255 }) });
      return c.json({ success: true });
    });
};
