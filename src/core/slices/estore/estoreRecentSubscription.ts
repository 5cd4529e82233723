/*
 * Holds the subscription requests that have been loaded so far, and the paging state that belongs
 * to them. A first page replaces everything, a later page is merged in by `addPage`, and an
 * updated request takes the place of the one with its id. The address type is shared with the
 * one-time orders.
 */
import { addPage, noPage, type PageResponse, pageOf, replaceById } from '../rows';
import type { DeliveryAddress } from './estoreOneTimeOrder';

/** A customer's request for a standing delivery. */
export type SubscriptionRequest = {
  id: number;
  customer_name: string;
  product_name: string;
  status: string;
  start_date: string;
  end_date: string | null;
  created_at: string;
  shift: string;
  quantity: number;
  unit: string;
  repeat: string;
  delivery_address?: DeliveryAddress | null;
  /** The id of the customer in the dairy's own list, once they are in it. */
  mm_bc_id: number | null;
};

type SubscriptionAction =
  | {
      /**
       * Both loads carry the same payload; only the type decides whether the rows replace the list
       * or extend it.
       */
      type: 'GET_RECENT_SUBSCRIPTIONS' | 'GET_RECENT_SUBSCRIPTIONS_ADD_MORE';
      data: { estore_subscriptions: SubscriptionRequest[]; meta: PageResponse };
    }
  | { type: 'UPDATE_SUBSCRIPTION_LIST'; estoreSubscriptionIndex: SubscriptionRequest };

const initial = { subscriptionData: [] as SubscriptionRequest[], meta: noPage };

export function estoreRecentSubscription(state = initial, action: SubscriptionAction): typeof initial {
  switch (action.type) {
    case 'GET_RECENT_SUBSCRIPTIONS':
      return { subscriptionData: action.data.estore_subscriptions, meta: pageOf(action.data.meta) };
    case 'GET_RECENT_SUBSCRIPTIONS_ADD_MORE':
      return { subscriptionData: addPage(state.subscriptionData, action.data.estore_subscriptions), meta: pageOf(action.data.meta) };
    // Needs the complete request, because the row is replaced. `meta` stays as the last page left
    // it.
    case 'UPDATE_SUBSCRIPTION_LIST':
      return { ...state, subscriptionData: replaceById(state.subscriptionData, action.estoreSubscriptionIndex) };
    default:
      return state;
  }
}
