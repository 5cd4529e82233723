/*
 * Joins the four store reducers into one state, each under its own name. Every action is passed to
 * all four.
 */
import { combineReducers } from 'redux';
import { estoreDashboard } from './estoreDashboard';
import { estoreOneTimeDeliveryOrder } from './estoreOneTimeDeliveryOrder';
import { estoreOneTimeOrder } from './estoreOneTimeOrder';
import { estoreRecentSubscription } from './estoreRecentSubscription';

export const estore = combineReducers({
  estoreDashboard,
  estoreOneTimeOrder,
  estoreRecentSubscription,
  estoreOneTimeDeliveryOrder,
});
