import { apiGet } from '../../core/apiClient';
import { type ActionResult, backgroundCall, isAny, isList } from '../../core/serverCalls';
import type { OneTimeOrder } from '../../core/slices/estore/estoreOneTimeOrder';
import type { SubscriptionRequest } from '../../core/slices/estore/estoreRecentSubscription';
import { dispatch, store } from '../../core/store';

/** What waits in the online store, and what came in last. Loaded anew unseen it brings only the counts: what was answered last stands first. */
export async function getEstoreDashboardData(_page: number, isBGCall: boolean): Promise<ActionResult> {
  const answer = await backgroundCall(apiGet('/api/v2/estore/estore_dashboard'), {
    total_pending_orders: isAny<number>,
    total_month_orders: isAny<number>,
    total_pending_subscriptions: isAny<number>,
    total_month_subscriptions: isAny<number>,
    recent_orders: isList<OneTimeOrder>,
    recent_subscriptions: isList<SubscriptionRequest>,
  });
  if (!answer.success) return answer;
  const { isLoaded, recentOrders: recent_orders, recentSubscriptions: recent_subscriptions } = store.getState().estore.estoreDashboard;
  dispatch({
    type: 'GET_DASHBOARD_DATA',
    data: isBGCall && isLoaded ? { ...answer.data, recent_orders, recent_subscriptions } : answer.data,
  });
  return answer;
}
