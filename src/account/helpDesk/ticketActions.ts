/*
 * Reads support tickets and their comments, closes a ticket and adds a comment. Every request goes
 * through backgroundCall together with checks for the fields expected in the answer. The two
 * functions that change something look at success first and then build their own result for the
 * screen.
 */
import type { SupportTicket } from '../../core/routes';
import { apiGet, apiPatch, apiPost } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, isAny, isList, isRecord, isYes } from '../../core/server/serverCalls';
import type { PageResponse } from '../../core/slices/rows';

export type TicketFilter = 'snew' | 'sopen' | 'sclosed';
export type TicketComment = { id: number; commentor_name: string; message: string; created_at: string };

const TICKETS = '/api/v1/ridaruduze/support_tickets';
const commentsOf = (ticketId: number) => `${TICKETS}/${ticketId}/support_ticket_comments`;

/** The three tabs load at the same time. Each request has a name of its own, or a newer one would cancel it. */
export const getHelpTickets = ({ nextPage: page, filter }: { nextPage: number; filter: TicketFilter }) =>
  backgroundCall(apiGet(TICKETS, { page, filter }, filter), { tickets: isList<SupportTicket>, meta: isAny<PageResponse | undefined> });

export const closeTicket = async (ticketId: number): Promise<ActionResult> => {
  // The user sees no message after a refusal.
  const result = await backgroundCall(
    apiPatch(`${TICKETS}/${ticketId}/close_ticket`),
    { success: isYes, message: isAny<string> },
    { screenTells: true },
  );
  // Lifts the message out of data to the top level of the result. A refusal is cut down to its
  // success flag, so callers find no reason in it.
  return result.success ? { success: true, message: result.data.message } : { success: false };
};

export const getTicketComments = (ticketId: number) => backgroundCall(apiGet(commentsOf(ticketId)), { comments: isList<TicketComment> });

type Created = ActionResult<{ comment: TicketComment }>;

export async function createTicketComment({ ticketId, message }: { ticketId: number; message: string }): Promise<Created> {
  const call = apiPost(commentsOf(ticketId), { support_ticket_comment: { message } });
  const result = await backgroundCall(call, { comment: isRecord<TicketComment>, message: isAny<string> }, { screenTells: true });
  // Spreads data, so that the caller reads result.comment directly. Unlike in closeTicket, a
  // refusal is passed on unchanged.
  return result.success ? { success: true, ...result.data } : result;
}
