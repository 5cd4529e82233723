/*
 * Checks the amounts that reducers keep up to date after a load: what customers owe, and the
 * totals of expenses and payments. Each test loads its lists into the shared store, sends the
 * changes and compares exact numbers, so a rounding error in the last digits fails it. Several
 * amounts are strings on purpose, because the actions accept them and the state must still hold
 * numbers.
 */
import { dispatch, store } from '../store';
import type { Expense } from './expensesReducer';

// Only the fields that count here.
const rows = (...list: object[]) => list as never;
const meta = { next_page: null, current_page: 1 };

// The cases cover a payment above the due, which leaves it below 0, and one on a due that is
// already negative. The two in the middle need rounding: in plain floating point, 0.3 - 0.1 gives
// 0.19999999999999998.
test.each([
  [100, 150, -50],
  [0.3, 0.1, 0.2],
  [1000.1, 1000, 0.1],
  [-20, 5.5, -25.5],
])('with %d due, a payment of %d leaves %d wherever the customer is listed', (due, amount, left) => {
  // Customer 2 has the same due in each list and must keep it, which shows that the payment
  // reaches customer 1 alone.
  dispatch({ type: 'GET_CUSTOMERS', customers: rows({ id: 1, due }, { id: 2, due }), positions: [] });
  dispatch({
    type: 'GET_CUSTOMERS_AND_ORDER',
    customersAndOrder: rows({ id: 1, total_due: due }, { id: 2, total_due: due }),
    hasEmptyReturnProduct: false,
    allowDeliveryMinBalExhausted: false,
  });
  dispatch({
    type: 'GET_MONTHLY_ORDER_HISTORY',
    data: rows({ customer_id: 1, due, paid_bw_dates: 0.2 }, { customer_id: 2, due, paid_bw_dates: 0 }),
  });

  // Each of the three lists has its own action, so a payment has to be sent to all of them.
  dispatch({ type: 'UPDATE_CUSTOMER_PRICE', customerId: 1, amount });
  dispatch({ type: 'UPDATE_DUE_CUSTOMERS_AND_ORDER', customerId: 1, amount });
  dispatch({ type: 'UPDATE_CUSTOMER_MONTHLY_ORDER_PRICE', customerId: 1, amount });

  const { customers, customersAndOrder, orderMonthlyHistory } = store.getState();
  expect(customers.customers.map((row) => row.due)).toEqual([left, due]);
  expect(customersAndOrder.customersAndOrder.map((row) => row.total_due)).toEqual([left, due]);
  // The expected sum is worked out in hundredths, as 0.1 + 0.2 isn't exactly 0.3: an amount of 0.1
  // gives (10 + 20) / 100 = 0.3.
  expect(orderMonthlyHistory.orderMonthlyHistory).toMatchObject([
    { customer_id: 1, due: left, paid_bw_dates: Math.round(amount * 100 + 20) / 100 },
    { customer_id: 2, due, paid_bw_dates: 0 },
  ]);
});

test('a delivery sets the due that the service returns, and so does cancelling it', () => {
  const row = () => store.getState().customersAndOrder.customersAndOrder[0];
  const line = { order_id: 7, milkman_product_id: 3, product_name: 'Cow milk', unit: 'liter', price: 60, quantity: 2, total: 120 };
  dispatch({
    type: 'GET_CUSTOMERS_AND_ORDER',
    customersAndOrder: rows({ id: 1, total_due: 10, order_placed: false, isChecked: true }),
    hasEmptyReturnProduct: false,
    allowDeliveryMinBalExhausted: false,
  });
  // The old due plus the order would be 10 + 120 = 130, so 130.5 can come only from the action. It
  // arrives as a string and must be stored as a number.
  dispatch({ type: 'PLACED_CUSTOMER_ORDER', customerId: 1, orderedItems: [line], totalDue: '130.5' });
  expect(row()).toMatchObject({ id: 1, total_due: 130.5, order_placed: true, isChecked: false, ordered_products: [line] });
  dispatch({ type: 'UNDO_PLACED_CUSTOMER_ORDER', customerId: 1, totalDue: 10 });
  expect(row()).toMatchObject({ total_due: 10, order_placed: false, ordered_products: [], delivered_qty_changed: false });
});

test('the total of the expenses follows edits and deletions, not later pages', () => {
  const total = () => store.getState().expensesReducer.totalExpenses;
  const expense = (id: number, amount: number) => ({ id, amount }) as Expense;
  const page = (expenses: Expense[], total_expenses: number) => ({ expenses, meta: { ...meta, total_expenses } });

  dispatch({ type: 'GET_EXPENSES', data: page([expense(1, 10.25)], 50.75) });
  // The 999 must not replace the total from the first page.
  dispatch({ type: 'GET_EXPENSES_ADD_MORE', data: page([expense(2, 0.75)], 999) });
  expect(total()).toBe(50.75);
  // 50.75 - 10.25 + 10.5 = 51. Subtracting the string "10.25" must work like subtracting the
  // number.
  dispatch({ type: 'UPDATE_EXPENSE', expense: expense(1, 10.5), preAmount: '10.25' });
  expect(total()).toBe(51);
  dispatch({ type: 'UPDATE_EXPENSE', expense: expense(1, 10.5), preAmount: 10.5 });
  expect(total()).toBe(51);
  // Expense 2 came with the later page, yet its amount is part of the total: 51 - 0.75 = 50.25.
  dispatch({ type: 'DELETE_EXPENSE', id: 2, amount: '0.75' });
  expect(total()).toBe(50.25);
  expect(store.getState().expensesReducer.expenses).toEqual([{ id: 1, amount: 10.5 }]);
});

test('the total of the payments comes with the first page, and follows edits and deletions', () => {
  const payment = { id: 1, amount: 100, date: '2024-03-01', invoice_date: '2024-02-29', remark: '', mode: 'cash' };
  const update = { id: 1, amount: '80.50', paymentDate: '2024-03-02', invoiceDate: '2024-02-29', remark: 'late', mode: 'onl' as const };
  // With no payments the total is null, and it must be stored as 0.
  dispatch({ type: 'GET_PAYMENT_HISTORY', paymentHistory: { payment_histories: [], total_paid: null, meta } });
  expect(store.getState().paymentHistory.totalPaid).toBe(0);
  dispatch({ type: 'GET_PAYMENT_HISTORY', paymentHistory: { payment_histories: rows(payment), total_paid: 300, meta } });
  dispatch({
    type: 'GET_PAYMENT_HISTORY_ADD_MORE',
    paymentHistory: { payment_histories: rows({ ...payment, id: 2 }), total_paid: 999, meta },
  });
  // The action has no previous amount, so it has to come from the loaded row: 300 - 100 + 80.5 =
  // 280.5. The short mode "onl" is stored as "online".
  dispatch({ type: 'UPDATE_PAYMENT_HISTORY', update });
  // Only the id is given here too, and the loaded row supplies the 100: 280.5 - 100 = 180.5.
  dispatch({ type: 'DELETE_PAYMENT_HISTORY', id: 2 });
  const { paymentHistory, totalPaid } = store.getState().paymentHistory;
  expect(paymentHistory).toEqual([{ ...payment, amount: 80.5, date: '2024-03-02', remark: 'late', mode: 'online' }]);
  expect(totalPaid).toBe(180.5);
});
