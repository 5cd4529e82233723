/*
 * Checks how the list reducers replace, merge, reorder and change rows, by sending actions to the
 * real store and reading its state back. The store is shared by all tests here and isn't reset
 * between them, so a test either loads its own first page or counts on a list that nothing has
 * filled yet. Rows hold just the fields that a test needs.
 */
import { dispatch, store } from '../store';
import type { MilkPurchase } from './milkCollection/buyMilkDetailReport';

// Only the fields that count here.
const rows = (...list: object[]) => list as never;
/**
 * `never` is assignable to every type, so an incomplete row passes as any action's field.
 */
const row = (fields: object) => fields as never;
const meta = { next_page: null, current_page: 1 };
const ids = (list: { id: number }[]) => list.map((row) => row.id);

test('the first page of notifications replaces the list, and later ones add only those that are missing', () => {
  const titles = () => store.getState().notifications.notifications.map(({ title }) => title);
  const load = (page: number, ...shown: string[]) =>
    dispatch({
      type: 'GET_NOTIFICATIONS',
      page,
      data: { notifications: rows(...shown.map((title) => ({ title }))), meta: { next_page: page + 1, current_page: page } },
    });
  load(1, 'old');
  // "old" is already loaded and is skipped. Both "older" rows are added, because new rows are
  // compared with the loaded list and not with each other.
  load(2, 'old', 'older', 'older');
  expect(titles()).toEqual(['old', 'older', 'older']);
  // Page 1 starts the list again, so nothing of the earlier pages may remain.
  load(1, 'new');
  expect(titles()).toEqual(['new']);
  expect(store.getState().notifications.meta).toEqual({ nextPage: 2, currentPage: 1 });
});

test('"Select All" selects only the given customers, and a leave unselects them', () => {
  const chosen = () => ids(store.getState().customersAndOrder.customersAndOrder.filter((row) => row.isChecked));
  const selectAll = (customerIds: number[], isCheckedSelectAll: boolean) =>
    dispatch({ type: 'HANDLE_SELECT_ALL_FOR_DELIVERY', customerIds, isCheckedSelectAll });
  dispatch({
    type: 'GET_CUSTOMERS_AND_ORDER',
    customersAndOrder: rows({ id: 1 }, { id: 2 }, { id: 3 }),
    hasEmptyReturnProduct: false,
    allowDeliveryMinBalExhausted: false,
  });

  dispatch({ type: 'HANDLE_CHECKBOX_SELECTION', customerId: 2 });
  expect(chosen()).toEqual([2]);
  // Customer 2 was ticked by hand and isn't among the given ids, so it must lose its tick.
  selectAll([1, 3], true);
  expect(chosen()).toEqual([1, 3]);
  // Customer 1 goes on leave and is unselected, while 3 keeps its tick.
  dispatch({ type: 'ADD_BULK_CUSTOMER_LEAVE', customerIds: [1] });
  expect(chosen()).toEqual([3]);
  selectAll([1, 3], false);
  expect(chosen()).toEqual([]);
});

test('a new expense category goes in before the last one', () => {
  const names = () => store.getState().expCategoryReducer.expenseCategories.map((row) => row.name);
  const create = (id: number, name: string) => dispatch({ type: 'CREATE_EXPENSE_CATEGORY', expenseCategory: row({ id, name }) });
  // There is no load before this, so the list must still be empty here. The first category becomes
  // the last one, and the next two go in before it: [Others], [Fuel, Others], [Fuel, Feed,
  // Others].
  create(1, 'Others');
  create(2, 'Fuel');
  create(3, 'Feed');
  expect(names()).toEqual(['Fuel', 'Feed', 'Others']);
});

test('a store order moves to the front with its new status, a subscription stays in its place', () => {
  const recent = () => store.getState().estore.estoreDashboard;
  dispatch({
    type: 'GET_DASHBOARD_DATA',
    data: {
      total_pending_orders: 0,
      total_month_orders: 0,
      total_pending_subscriptions: 0,
      total_month_subscriptions: 0,
      recent_orders: rows({ id: 1 }, { id: 2 }),
      recent_subscriptions: rows({ id: 1 }, { id: 2 }),
    },
  });
  dispatch({ type: 'UPDATE_ORDER_DASHBOARD', estoreOnetimeOrderIndex: row({ id: 2 }) });
  // Order 3 isn't in the list yet and is still put in front, so [2, 1] becomes [3, 2, 1].
  dispatch({ type: 'UPDATE_ORDER_DASHBOARD', estoreOnetimeOrderIndex: row({ id: 3 }) });
  dispatch({ type: 'UPDATE_SUBSCRIPTION_DASHBOARD', estoreSubscriptionIndex: row({ id: 2 }) });
  expect(ids(recent().recentOrders)).toEqual([3, 2, 1]);
  expect(ids(recent().recentSubscriptions)).toEqual([1, 2]);
});

test('a purchase is found by its id as a number or a string', () => {
  const purchase = { id: 12, seller_customer_id: 1, total_amount: 50 } as MilkPurchase;
  const totals = { overall_avg_snf: 0, overall_avg_fat: 0, overall_total_amount: 50, overall_total_quantity: 1 };
  dispatch({ type: 'GET_BUY_MILK_DETAIL_REPORT', milkCollections: [purchase], meta: { ...meta, ...totals } });
  // The id is a string here, while the row holds the number 12. Without a conversion nothing would
  // match and the amount would stay 50.
  dispatch({ type: 'UPDATE_BUY_MILK_DETAIL_REPORT', id: '12', milkCollection: { ...purchase, total_amount: 60 } });
  expect(store.getState().milkCollection.buyMilkDetailReport.milkCollections).toEqual([{ ...purchase, total_amount: 60 }]);
});

test('every seller has a list of products, even if a response has none', () => {
  dispatch({ type: 'GET_MC_SELLERS', sellers: rows({ id: 1 }, { id: 2, products: [{ id: 20 }] }), positions: [1, 2] });
  // The null must not overwrite the loaded products of seller 2, while the name is taken over.
  // Seller 1 came without products and got an empty list on loading.
  dispatch({ type: 'UPDATE_SELLER_CUSTOMER', sellerId: 2, seller: row({ name: 'Radha Bai', products: null }) });
  expect(store.getState().milkCollection.sellers.sellers).toEqual([
    { id: 1, products: [] },
    { id: 2, name: 'Radha Bai', products: [{ id: 20 }] },
  ]);
});

test('a refresh updates the loaded invoices and adds none', () => {
  const load = { invoices: rows({ invoice_id: 1 }, { invoice_id: 2 }), meta };
  dispatch({ type: 'GET_INVOICES', data: load });
  // Invoice 3 isn't loaded, so it is ignored; invoice 2 gets the new amount in its place.
  dispatch({ type: 'REFRESH_INVOICES', data: { invoices: rows({ invoice_id: 2, paid_amount: 5 }, { invoice_id: 3 }) } });
  expect(store.getState().v2Invoices.invoices).toEqual([{ invoice_id: 1 }, { invoice_id: 2, paid_amount: 5 }]);
});

test('after a change of one row, the others are still the same objects', () => {
  dispatch({ type: 'MILKMAN_DAIRY_ITEMS', data: rows({ id: 1, in_stock: true }, { id: 2, in_stock: true }) });
  const before = store.getState().milkmanDairyItems.milkmanDairyItems;
  dispatch({ type: 'MILKMAN_DAIRY_ITEMS_UPDATE', productId: 9, changed: { in_stock: false } });
  // `toBe` compares identity: an id that matches nothing must give back the very same array, so
  // that nothing looks changed to its readers.
  expect(store.getState().milkmanDairyItems.milkmanDairyItems).toBe(before);
  dispatch({ type: 'MILKMAN_DAIRY_ITEMS_UPDATE', productId: 2, changed: { in_stock: false } });
  const after = store.getState().milkmanDairyItems.milkmanDairyItems;
  expect(after).toEqual([before[0], { id: 2, in_stock: false }]);
  // The untouched row must be the same object, not an equal copy.
  expect(after[0]).toBe(before[0]);
});
