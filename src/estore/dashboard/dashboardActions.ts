import { apiGet } from '../../core/apiClient';
import { type ActionResult, backgroundCall, list, plain } from '../../core/serverCalls';
import type { OneTimeOrder } from '../../core/slices/estore/estoreOneTimeOrder';
import type { SubscriptionRequest } from '../../core/slices/estore/estoreRecentSubscription';
import { post } from '../../core/store';

/** What waits in the online store, and what came in last. */
export async function getEstoreDashboardData(): Promise<ActionResult> {
  const answer = await backgroundCall(apiGet('/api/v2/estore/estore_dashboard'), {
    total_pending_orders: plain<number>,
    total_month_orders: plain<number>,
    total_pending_subscriptions: plain<number>,
    total_month_subscriptions: plain<number>,
    recent_orders: list<OneTimeOrder>,
    recent_subscriptions: list<SubscriptionRequest>,
  });
  if (answer.success) post({ type: 'GET_DASHBOARD_DATA', data: answer.data });
  return answer;
}
