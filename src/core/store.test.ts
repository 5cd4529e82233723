/*
 * Checks what the root reducer does with a reset and with restored data, using the app's single
 * store. The tests share its state and depend on their order: the first compares slices with the
 * untouched start, which a restore would already have replaced.
 */
import { Permission } from './Permission';
import { type Action, dispatch, type State, store } from './store';

/**
 * Lifts the parts of `milkCollection` and `estore` to the top level, so that each is compared by
 * itself and not as one group. Names must be unique across the levels, or a later entry would hide
 * an earlier one.
 */
const sliceByName = ({ milkCollection, estore, ...slices }: State) => new Map(Object.entries({ ...slices, ...milkCollection, ...estore }));

// Any record will do: the test only checks which slices have changed.
const row = { id: 1 } as never;
const meta = { next_page: 2, current_page: 1 } as never;
const day = new Date(2024, 2, 5);
/**
 * Each slice needs an action here that changes it, so a new slice without one fails the first
 * expectation. The order of the actions does not matter there, since `changed` lists the names in
 * the order of the store.
 */
const onePerSlice: Action[] = [
  { type: 'CHANGE LANGUAGE', language: 'hi' },
  { type: 'START_LOADER' },
  { type: 'ERROR_ON_PAGE', message: 'No connection' },
  { type: 'SET_HEADER', headers: { uid: '9000000001' } },
  { type: 'GET_CUSTOMERS', customers: [row], positions: [1] },
  { type: 'MILKMAN_DAIRY_ITEMS', data: [row] },
  { type: 'GET_CUSTOMERS_AND_ORDER', customersAndOrder: [row], hasEmptyReturnProduct: true, allowDeliveryMinBalExhausted: true },
  { type: 'GET_ORDER_HISTORY', data: { orders: [row], meta } },
  { type: 'GET_MONTHLY_ORDER_HISTORY', data: [row] },
  { type: 'GET_MONTHLY_PRODUCT_HISTORY', data: { summary: [row], details: [row] } },
  { type: 'GET_DELIVERY_CHARGE_HISTORY', data: [row] },
  { type: 'GET_PAYMENT_HISTORY', paymentHistory: { payment_histories: [row], total_paid: 5, meta } },
  { type: 'INCREASE_UNREAD_NOTIFICATIONS_COUNT_BY_ONE' },
  { type: 'GET_INVOICE_SETTING', data: row },
  { type: 'GET_DELIVERY_BOYS', deliveryBoys: [row] },
  { type: 'GET_DELIVERY_PERSONS', deliveryBoys: [row] },
  { type: 'SET_PAYMENT_RECEIPT_TYPE', sendMedium: 'sms' },
  { type: 'SET_BC_PAYMENT_DATE', date: day, payReceiveDate: day },
  { type: 'GET_EXPENSES', data: { expenses: [row], meta } },
  { type: 'GET_RECENT_EXPENSES', data: { recent_expenses: [row] } },
  { type: 'GET_EXPENSE_CATEGORY', data: { expense_categories: [row] } },
  { type: 'SET_PRODUCT_CATEGORIES', productCategories: [row] },
  { type: 'GET_SALES_GROUPS_LIST', data: { sales_groups: [row], meta } },
  { type: 'GET_MC_SELLERS', sellers: [row], positions: [1] },
  { type: 'UPDATE_FAT_ONLY_RATE', fatOnly: 7 },
  { type: 'GET_BUY_MILK_REPORT', milkCollections: [row], meta },
  { type: 'GET_BUY_MILK_DETAIL_REPORT', milkCollections: [row], meta },
  { type: 'GET_MC_PAYMENT_REPORT', payments: [row], meta },
  { type: 'SET_MC_PAYMENT_DATE', date: day, payDate: day },
  { type: 'GET_INVOICES', data: { invoices: [row], meta } },
  { type: 'UPDATE_ORDER_DASHBOARD', estoreOnetimeOrderIndex: row },
  { type: 'GET_ONETIME_ORDER', data: { estore_orders: [row], meta } },
  { type: 'GET_RECENT_SUBSCRIPTIONS', data: { estore_subscriptions: [row], meta } },
  { type: 'GET_ONETIME_DELIVERY_ORDER', data: { estore_orders: [row], meta } },
  { type: 'DASHBORD_ITEMS_PER_ROW', data: 2 },
];

test('a reset clears the data of the account, and keeps the choices of the user', () => {
  const initial = sliceByName(store.getState());
  // Compares references, not contents. A reducer that ignores an action returns the same object,
  // and a cleared slice gets its `initial` object back, so both count as unchanged.
  const changed = () => [...sliceByName(store.getState())].filter(([name, slice]) => slice !== initial.get(name)).map(([name]) => name);

  for (const action of onePerSlice) dispatch(action);
  expect(changed()).toEqual([...initial.keys()]);

  dispatch({ type: 'RESET_STORE' });
  // `headers` is absent although it is a saved slice: a reset clears it. Of the milk-collection
  // parts, only the payment date is kept.
  const kept = ['user', 'loaderState', 'errorState', 'paymentReceiptType', 'bcPaymentDate', 'dashboardItems', 'mcPaymentDate'];
  expect(changed().sort()).toEqual(kept.sort());
});

test('each field that an older build saved replaces the default as a whole, and other fields keep theirs', () => {
  const before = store.getState();
  // It deliberately lacks most fields of `User`, including `permissions`; the cast lets it
  // compile.
  const oldUser = { loggedIn: true, name: 'Asha' } as State['user']['user'];
  dispatch({ type: 'RESTORED', saved: { user: { user: oldUser, lang: { locale: 'tamil' } }, dashboardItems: { dashboarItemsPerRow: 3 } } });

  const { user, headers, dashboardItems, ...others } = store.getState();
  // The merge stops at the fields of the slice: the saved `user` object gets no defaults for its
  // missing fields, while `mode` and `setupStepProgress`, which were not saved, stay.
  expect(user).toEqual({ ...before.user, user: { loggedIn: true, name: 'Asha' }, lang: { locale: 'tamil' } });
  // Without `permissions`, the check must answer false and not throw.
  expect(Permission.canAddDeliveryCharge()).toBe(false);
  // A restore rebuilds all three saved slices, even one with nothing saved, so only the contents
  // can be equal here. The remaining slices must be the same objects, hence `toBe` below.
  expect(headers).toEqual(before.headers);
  expect(dashboardItems).toEqual({ dashboardItems: [], dashboarItemsPerRow: 3 });
  for (const [name, slice] of Object.entries(others)) expect(slice).toBe(before[name as keyof State]);

  const restored = store.getState();
  // An empty save must leave every value as it was, including those restored before.
  dispatch({ type: 'RESTORED', saved: {} });
  expect(store.getState()).toEqual(restored);
});
