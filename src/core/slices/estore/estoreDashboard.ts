/*
 * Holds the figures and recent entries of the online store's dashboard. A load fills everything at
 * once and turns the service's field names into those of the state. Later updates touch only one
 * of the two recent lists, so the totals keep their values from the last load.
 */
import { replaceById } from '../rows';
import { type OneTimeOrder, putFirst } from './estoreOneTimeOrder';
import type { SubscriptionRequest } from './estoreRecentSubscription';

export type DashboardResponse = {
  total_pending_orders: number;
  total_month_orders: number;
  total_pending_subscriptions: number;
  total_month_subscriptions: number;
  recent_orders: OneTimeOrder[];
  recent_subscriptions: SubscriptionRequest[];
};

type EstoreDashboardAction =
  | { type: 'GET_DASHBOARD_DATA'; data: DashboardResponse }
  | { type: 'UPDATE_ORDER_DASHBOARD'; estoreOnetimeOrderIndex: OneTimeOrder }
  | { type: 'UPDATE_SUBSCRIPTION_DASHBOARD'; estoreSubscriptionIndex: SubscriptionRequest };

const initial = {
  /** Until then, the zeros below mean nothing. */
  isLoaded: false,
  totalPendingOrders: 0,
  totalMonthOrders: 0,
  totalPendingSubscriptions: 0,
  totalMonthSubscription: 0,
  recentOrders: [] as OneTimeOrder[],
  recentSubscriptions: [] as SubscriptionRequest[],
};

export function estoreDashboard(state = initial, action: EstoreDashboardAction): typeof initial {
  switch (action.type) {
    case 'GET_DASHBOARD_DATA':
      // Nothing is carried over from the old state, so a field added to it has to be set here too.
      return {
        isLoaded: true,
        totalPendingOrders: action.data.total_pending_orders,
        totalMonthOrders: action.data.total_month_orders,
        totalPendingSubscriptions: action.data.total_pending_subscriptions,
        totalMonthSubscription: action.data.total_month_subscriptions,
        recentOrders: action.data.recent_orders,
        recentSubscriptions: action.data.recent_subscriptions,
      };
    // The changed order goes through `putFirst`, while a changed subscription is replaced by id.
    // Neither case adjusts the pending or monthly counts.
    case 'UPDATE_ORDER_DASHBOARD':
      return { ...state, recentOrders: putFirst(state.recentOrders, action.estoreOnetimeOrderIndex) };
    case 'UPDATE_SUBSCRIPTION_DASHBOARD':
      return { ...state, recentSubscriptions: replaceById(state.recentSubscriptions, action.estoreSubscriptionIndex) };
    default:
      return state;
  }
}
