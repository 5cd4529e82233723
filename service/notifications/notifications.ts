/*
 * Serves the notifications screen: a page of one tab, the unread counts, marking a tab as read and
 * emptying it. Each of these queries is limited to the signed-in user, and a tab name is checked
 * against `counts` before it reaches the database. The two routes that change something answer
 * with fresh counts, so the app needs no second request. The last route is separate: it sends an
 * SMS to chosen customers and stores no notification.
 */
import { type Context, isOwner, routes, type User } from '../context.ts';
import type { Database } from '../database.ts';
import { readBody, text } from '../input.ts';
import { pageOf } from '../paging.ts';
import { ownIds } from '../records.ts';
import { Refusal, refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { timeText } from '../time.ts';

/** The tabs of the notifications screen, with the field name of their unread count. */
const counts = {
  a: 'app_notifications',
  o: 'order_notifications',
  bc_subs_mm_db: 'subscription_notifications',
  mm_estore_noti: 'mm_estore_noti',
  l: 'leave_notifications',
  onrct: 'mm_online_receipt_notification',
  dbformm: 'db_notifications',
};

interface NotificationRow {
  /**
   * The database has no booleans, so this arrives as a number and `toRecord` converts it.
   */
  read: 0 | 1;
  created_at: string;
  [field: string]: unknown;
}

function tabOf(value: unknown): string {
  // `hasOwn` looks at the listed tabs alone; with `in`, a name that each object inherits, such as
  // "toString", would pass as a tab.
  if (typeof value !== 'string' || !Object.hasOwn(counts, value)) throw new Refusal('This tab does not exist');
  return value;
}

/**
 * Counts in one query for all tabs. With 3 unread rows in tab "a" and 1 in "o", it returns count
 * 4, app_notifications 3, order_notifications 1, and 0 for the other names.
 */
function unreadCounts(db: Database, user: User) {
  // The second placeholder is true for the owner, which switches the tab condition off. For anyone
  // else, "dbformm" is left out of both the total and its own count.
  const rows = db.all<{ tab: string; unread: number }>(
    "SELECT tab, count(*) AS unread FROM notification WHERE user_id = ? AND NOT read AND (? OR tab <> 'dbformm') GROUP BY tab",
    user.id,
    isOwner(user),
  );
  // Grouping yields no row for a tab without unread notifications, so the lookup below has to
  // supply the 0.
  const unread = new Map(rows.map((row) => [row.tab, row.unread]));
  return {
    count: rows.reduce((sum, row) => sum + row.unread, 0),
    ...Object.fromEntries(Object.entries(counts).map(([tab, name]) => [name, unread.get(tab) ?? 0])),
  };
}

const toRecord = ({ read, created_at, ...notification }: NotificationRow) => ({
  ...notification,
  read: Boolean(read),
  date: timeText(created_at),
});

export const notifications = ({ db, pageSize, send }: Context) =>
  routes()
    .get('/api/v1/push_notifications', (c) => {
      // `pageOf` appends LIMIT and OFFSET to this text, so it must end with the ORDER BY. The id
      // decides between rows of the same time; without it, their order could differ from page to
      // page, and a row could appear twice or not at all.
      const { rows, meta } = pageOf<NotificationRow>(
        { db, pageSize },
        c,
        `SELECT noti_type, title, message, created_at, read, external_url, link_title, other_date
         FROM notification WHERE user_id = ? AND tab = ? ORDER BY created_at DESC, id DESC`,
        c.var.user.id,
        tabOf(c.req.query('tab')),
      );
      return c.json({ notifications: rows.map(toRecord), meta });
    })
    .get('/api/v1/push_notifications/unread_notification_count', (c) => c.json(unreadCounts(db, c.var.user)))
    .get('/api/v1/push_notifications/total_unread_notification_count', (c) => c.json({ count: unreadCounts(db, c.var.user).count }))
    .patch('/api/v1/push_notifications/mark_read', async (c) => {
      const { tab } = await readBody(c.req);
      // Marks the whole tab, including notifications on pages that the app has not loaded yet.
      db.run('UPDATE notification SET read = 1 WHERE user_id = ? AND tab = ?', c.var.user.id, tabOf(tab));
      return c.json(unreadCounts(db, c.var.user));
    })
    .delete('/api/v1/push_notifications/:tab', (c) => {
      db.run('DELETE FROM notification WHERE user_id = ? AND tab = ?', c.var.user.id, tabOf(c.req.param('tab')));
      return c.json(unreadCounts(db, c.var.user));
    })
    .post('/api/v1/push_notifications/send_custom_message_to_customers', refusesWith('failedError'), ownerOnly, async (c) => {
      const body = await readBody(c.req);
      const message = text(body.message, 'Message', { min: 1, max: 2000 });
      // Turns the requested ids into those that may be used; the check that follows refuses an
      // empty result, so a success always means that at least one customer was chosen.
      const chosen = ownIds(db, 'customer', c, body.customer_ids);
      if (!chosen.length) throw new Refusal('Please choose from your customers');
      // The ids travel as one JSON text that `json_each` unfolds into rows, so a single
      // placeholder serves a list of any length. An id that is listed twice still gives one row,
      // but two customers who share a number give two.
      const numbers = 'SELECT mobile_no FROM customer WHERE id IN (SELECT value FROM json_each(?))';
      for (const { mobile_no } of db.all<{ mobile_no: string }>(numbers, JSON.stringify(chosen))) send(mobile_no, message);
      return c.json({ success: true });
    });
