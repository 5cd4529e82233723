import { useSelector } from 'react-redux';
import { combineReducers, legacy_createStore as createStore } from 'redux';
import { bcPaymentDate } from './slices/bcPaymentDate';
import { customers } from './slices/customers';
import { customersAndOrder } from './slices/customersAndOrder';
import { dashboardItems } from './slices/dashboardItems';
import { deliveryBoys } from './slices/deliveryBoys';
import { deliveryChargeHistory } from './slices/deliveryChargeHistory';
import { deliveryPersons } from './slices/deliveryPersons';
import { errorState } from './slices/errorState';
import { estore } from './slices/estore';
import { expCategoryReducer } from './slices/expCategoryReducer';
import { expensesReducer } from './slices/expensesReducer';
import { headers } from './slices/headers';
import { invoiceSetting } from './slices/invoiceSetting';
import { loaderState } from './slices/loaderState';
import { milkCollection } from './slices/milkCollection';
import { milkmanDairyItems } from './slices/milkmanDairyItems';
import { notifications } from './slices/notifications';
import { orderHistory } from './slices/orderHistory';
import { orderMonthlyHistory } from './slices/orderMonthlyHistory';
import { paymentHistory } from './slices/paymentHistory';
import { paymentReceiptType } from './slices/paymentReceiptType';
import { productCategories } from './slices/productCategories';
import { productMonthlyHistory } from './slices/productMonthlyHistory';
import { recentExpensesReducer } from './slices/recentExpensesReducer';
import { salesGroupsReducer } from './slices/salesGroupsReducer';
import { user } from './slices/user';
import { v2Invoices } from './slices/v2Invoices';

const slices = combineReducers({
  user,
  customers,
  loaderState,
  errorState,
  headers,
  milkmanDairyItems,
  customersAndOrder,
  orderHistory,
  orderMonthlyHistory,
  productMonthlyHistory,
  deliveryChargeHistory,
  paymentHistory,
  notifications,
  invoiceSetting,
  deliveryBoys,
  deliveryPersons,
  paymentReceiptType,
  bcPaymentDate,
  expensesReducer,
  recentExpensesReducer,
  expCategoryReducer,
  productCategories,
  salesGroupsReducer,
  milkCollection,
  v2Invoices,
  estore,
  dashboardItems,
});

export type State = ReturnType<typeof slices>;
type SliceAction = Parameters<typeof slices>[1];
/** The saved slices as read from the device. An older build may have saved fewer fields. */
export type SavedState = { [Slice in (typeof savedSlices)[number]]?: Partial<State[Slice]> };
/** Every action with its fields: a misspelt one does not compile. */
export type Action = SliceAction | { type: 'RESTORED'; saved: SavedState } | { type: 'RESET_STORE' };

export const savedSlices = ['user', 'headers', 'dashboardItems'] as const;

/** The state that a reset keeps: ongoing requests, a pending error and the user's choices. All other data belongs to the old account. */
const keptOnReset = ({ user, loaderState, errorState, dashboardItems, bcPaymentDate, paymentReceiptType, milkCollection }: State) => ({
  ...{ user, loaderState, errorState, dashboardItems, paymentReceiptType },
  // The next user may not be allowed to change the day of the payment.
  bcPaymentDate: { date: bcPaymentDate.date },
  milkCollection: { mcPaymentDate: milkCollection.mcPaymentDate },
});

function rootReducer(state: State | undefined, action: Action): State {
  if (state && action.type === 'RESET_STORE') return slices(keptOnReset(state) as State, action as never);
  if (!state || action.type !== 'RESTORED') return slices(state, action as SliceAction);
  const restored = savedSlices.map((name) => [name, { ...state[name], ...action.saved[name] }]);
  return { ...state, ...Object.fromEntries(restored) };
}

export const store = createStore(rootReducer);

/** Changes the store. The reducers in `slices/` define the effect of each action. */
export const dispatch = (action: Action) => void store.dispatch(action);
export const useAppSelector = useSelector.withTypes<State>();
