/*
 * Lets a dairy list its support tickets by status, read and add comments, and close a ticket. A
 * ticket starts as New, becomes Open with the first comment added here, and is Closed by its own
 * route. Stored times are turned into display text only on the way out, after the database has
 * sorted by them.
 */
import type { TicketComment } from '../../src/account/helpDesk/ticketActions.ts';
import type { SupportTicket } from '../../src/core/routes.ts';
import { type Context, routes } from '../context.ts';
import { oneOf, readBody, text } from '../input.ts';
import { pageOf } from '../paging.ts';
import { pathId } from '../records.ts';
import { refusesWith } from '../refusal.ts';
import { ownerOnly } from '../session.ts';
import { dayOf, dayText, timeText } from '../time.ts';

/**
 * Translates the filter names of the app into the stored status. The get route lets only these
 * three keys through, so the lookup there finds a value.
 */
const statuses = { snew: 'New', sopen: 'Open', sclosed: 'Closed' } as const;

/**
 * A count of 0 becomes undefined, which JSON leaves out, so a ticket without comments has no
 * comments_count at all.
 */
const toTicket = (row: SupportTicket): SupportTicket => ({
  ...row,
  comments_count: row.comments_count || undefined,
  created_at: dayText(dayOf(row.created_at)),
});
const toComment = (row: TicketComment): TicketComment => ({ ...row, created_at: timeText(row.created_at) });

/**
 * Shared by the list and by the answer to a new comment, so both have the same fields. Each query
 * adds its own condition.
 */
const selectComments = 'SELECT id, commentor_name, message, created_at FROM support_ticket_comment';

/** Support tickets that customers open in the customer app, and the dairy's answers. */
export const helpDesk = ({ db, now, pageSize }: Context) => {
  const path = '/api/v1/ridaruduze/support_tickets';
  const comments = `${path}/:id/support_ticket_comments`;
  return routes()
    .get(path, ownerOnly, (c) => {
      // Checked before the query, since the result is used as a key of statuses.
      const filter = oneOf(c.req.query('filter'), ['snew', 'sopen', 'sclosed'], 'Filter');
      const { rows, meta } = pageOf<SupportTicket>(
        { db, pageSize },
        c,
        `SELECT id, title, message, support_type, status, created_at,
           (SELECT count(*) FROM support_ticket_comment WHERE support_ticket_id = support_ticket.id) AS comments_count
         FROM support_ticket WHERE dairy_id = ? AND status = ? ORDER BY created_at DESC, id DESC`,
        c.var.user.dairy_id,
        statuses[filter],
      );
      return c.json({ tickets: rows.map(toTicket), meta });
    })
    .patch(`${path}/:id/close_ticket`, refusesWith('failedMessage'), ownerOnly, (c) => {
      // Works from any status, and closing a ticket twice changes nothing more.
      db.update('support_ticket', pathId(db, 'support_ticket', c), { status: 'Closed' });
      return c.json({ success: true, message: 'The ticket is closed' });
    })
    .get(comments, ownerOnly, (c) => {
      const id = pathId(db, 'support_ticket', c);
      const rows = db.all<TicketComment>(`${selectComments} WHERE support_ticket_id = ? ORDER BY created_at DESC, id DESC`, id);
      return c.json({ comments: rows.map(toComment) });
    })
    .post(comments, refusesWith('messages'), ownerOnly, async (c) => {
      const support_ticket_id = pathId(db, 'support_ticket', c);
      // The text is read and checked before anything is written, so an empty message or one over
      // 250 characters does not open the ticket.
      const message = text((await readBody(c.req, 'support_ticket_comment')).message, 'Message', { min: 1, max: 250 });
      const comment = { support_ticket_id, message, commentor_name: c.var.user.name, created_at: now().toISOString() };
      // Status and comment change together: if the insert fails, the ticket stays New.
      const id = db.transaction(() => {
        // Only a New ticket is moved. A comment on a Closed ticket is stored, but does not open it
        // again.
        db.run("UPDATE support_ticket SET status = 'Open' WHERE id = ? AND status = 'New'", support_ticket_id);
        return db.insert('support_ticket_comment', comment);
      });
      // Reads the row back by its new id, so that the app can add it to the list in the same form
      // as the others.
      const added = db.all<TicketComment>(`${selectComments} WHERE id = ?`, id).map(toComment)[0];
      return c.json({ error: false, comment: added, message: 'Your comment was added' });
    });
};
