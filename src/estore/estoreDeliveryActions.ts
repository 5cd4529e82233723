/*
 * Fetches the count of pending deliveries and returns it under the server's own field name,
 * without a fallback for a missing count; a failure is passed on unchanged.
 */
import { apiGet } from '../core/apiClient';
import { type ActionResult, backgroundCall, plain } from '../core/serverCalls';

const DELIVERIES = '/api/v2/estore/estore_onetime_order_deliveries';

type DeliveryCounts = { delivery_pending_count: number };

export async function getEstoreDeliveryCounts(): Promise<ActionResult<{ deliveryCounts: DeliveryCounts }>> {
  const answer = await backgroundCall(apiGet(`${DELIVERIES}/order_statuses_count`), { delivery_pending_count: plain<number> });
  return answer.success ? { success: true, deliveryCounts: answer.data } : answer;
}
