/*
 * Fetches one page of invoices, for one customer if an id is given, and posts it to the store.
 */
import { apiGet } from '../core/apiClient';
import { type ActionResult, backgroundCall, list, record } from '../core/serverCalls';
import type { PageAnswer } from '../core/slices/rows';
import type { Invoice } from '../core/slices/v2Invoices';
import { post } from '../core/store';

/** Loads a page of invoices into the store. */
export async function getInvoicesAction({ page, customerId }: { page: number; customerId?: number }): Promise<ActionResult> {
  const call = apiGet('/api/v2/invoices', { customer_id: customerId, page });
  const answer = await backgroundCall(call, { invoices: list<Invoice>, meta: record<PageAnswer> });
  // Page 1 has its own action type, so that a fresh list can be told from a further page. A failed
  // call posts nothing and reaches the caller through the returned answer.
  if (answer.success) post({ type: page === 1 ? 'GET_INVOICES' : 'GET_INVOICES_ADD_MORE', data: answer.data });
  return answer;
}
