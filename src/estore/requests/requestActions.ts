/*
 * Fetches subscription requests page by page, and sends the owner's answer to one of them. Both
 * functions name the parts they expect in the response and leave the request itself to
 * `backgroundCall`. An answered request travels to the rest of the app in two store actions, while
 * the caller gets just success or the failed result.
 */
import { apiGet, apiPut } from '../../core/server/apiClient';
import { loadPage } from '../../core/server/loadPage';
import { type ActionResult, backgroundCall, isList, isRecord } from '../../core/server/serverCalls';
import type { SubscriptionRequest } from '../../core/slices/estore/estoreRecentSubscription';
import type { PageResponse } from '../../core/slices/rows';
import { dispatch } from '../../core/store';
import { getCustomersActions } from '../../customers/customerActions';
import { type PageFilter, queryOf } from '../storeFilter';
import type { RequestAnswer } from './request';

const REQUESTS = '/api/v2/estore/estore_subscription_requests';

export function estoreSubscriptions(filter: PageFilter) {
  const shape = { estore_subscriptions: isList<SubscriptionRequest>, meta: isRecord<PageResponse> };
  const call = backgroundCall(apiGet(REQUESTS, queryOf(filter)), shape);
  // Page 1 has its own action type, and any other page gets the one for adding: page 3 gives
  // `GET_RECENT_SUBSCRIPTIONS_ADD_MORE`.
  return loadPage(call, (data) => ({ type: filter.page === 1 ? 'GET_RECENT_SUBSCRIPTIONS' : 'GET_RECENT_SUBSCRIPTIONS_ADD_MORE', data }));
}

/** Answers a request, and updates it in the list and on the dashboard. */
export async function estoreReqSubscriptionStatusUpdate({ id, status }: { id: number; status: RequestAnswer }): Promise<ActionResult> {
  const result = await backgroundCall(
    apiPut(`${REQUESTS}/${id}`, { estore_subscription: { status } }),
    { estore_subscription_req: isRecord<SubscriptionRequest> },
    { screenTells: true },
  );
  // After a failure nothing is dispatched, so the store keeps the request as it was.
  if (!result.success) return result;
  const estoreSubscriptionIndex = result.data.estore_subscription_req;
  dispatch({ type: 'UPDATE_SUBSCRIPTION_DASHBOARD', estoreSubscriptionIndex });
  dispatch({ type: 'UPDATE_SUBSCRIPTION_LIST', estoreSubscriptionIndex });
  // The buyer may have become a customer, whom all customer pickers have to show.
  if (status === 'active') void getCustomersActions();
  // The customers are not awaited above, so a slow reload does not delay this result.
  return { success: true };
}
