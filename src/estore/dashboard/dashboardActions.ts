/*
 * Loads the figures and latest rows of the dashboard in one request and puts them into the shared
 * state, from which the screens read them.
 */
import { apiGet } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, isAny, isList } from '../../core/server/serverCalls';
import type { OneTimeOrder } from '../../core/slices/estore/estoreOneTimeOrder';
import type { SubscriptionRequest } from '../../core/slices/estore/estoreRecentSubscription';
import { replaceById } from '../../core/slices/rows';
import { dispatch, store } from '../../core/store';

/** Loads the store's dashboard. A reload in the background only updates the rows that show, so that the order answered last stays on top. */
export async function getEstoreDashboardData(_page: number, isBGCall: boolean): Promise<ActionResult> {
  const result = await backgroundCall(apiGet('/api/v2/estore/estore_dashboard'), {
    total_pending_orders: isAny<number>,
    total_month_orders: isAny<number>,
    total_pending_subscriptions: isAny<number>,
    total_month_subscriptions: isAny<number>,
    recent_orders: isList<OneTimeOrder>,
    recent_subscriptions: isList<SubscriptionRequest>,
  });
  if (!result.success) return result;
  // Read after the answer has come, so that the merge starts from the rows as they are now and not
  // as they were before the wait.
  const { isLoaded, recentOrders, recentSubscriptions } = store.getState().estore.estoreDashboard;
  // A background reload starts from the held rows and passes the fresh ones to `replaceById` one
  // by one. The first load, or one the user asked for, takes the server's rows and their order as
  // they are.
  const inPlace = <Row extends { id: number }>(held: Row[], fresh: Row[]) =>
    isBGCall && isLoaded ? fresh.reduce(replaceById, held) : fresh;
  const recent_orders = inPlace(recentOrders, result.data.recent_orders);
  const recent_subscriptions = inPlace(recentSubscriptions, result.data.recent_subscriptions);
  // The merged lists come after the spread, since they must override the lists of the same names
  // in the answer.
  dispatch({ type: 'GET_DASHBOARD_DATA', data: { ...result.data, recent_orders, recent_subscriptions } });
  return result;
}
