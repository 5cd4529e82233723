/*
 * Runs the delivery actions against the real store, with only `fetch` replaced. One test sends
 * unusable responses to each action and expects the shown row to stay untouched. The other lets a
 * delivery finish while the list request is still waiting, and expects the list not to bring back
 * the old state. Both tests share the store, so each one depends on what it dispatches or loads
 * itself.
 */
import type { DeliveryListRow } from '../core/slices/customersAndOrder';
import { dispatch, store } from '../core/store';
import { addMoreOrderPlaceAction, getCustomersOrderToBeDeliveryActions, orderPlaceAction, undoOrderAction } from './deliveryActions';

const line = { order_id: 7, milkman_product_id: 1, product_name: 'Cow Milk', unit: 'liter', price: 56, quantity: 2, total: 112 };
const row = { id: 1, total_due: 212, order_placed: true, ordered_products: [line] } as DeliveryListRow;
const orderDate = new Date(2027, 0, 5);
const orders = [{ milkman_product_id: 1, price: 56, quantity: 2, totalPrice: '112.00' }];

const steps = {
  deliver: () => orderPlaceAction({ customerId: 1, orders, dayTime: 'morning', orderDate, deliveryBoyId: null, sendMsg: false }),
  correct: () => addMoreOrderPlaceAction({ customerId: 1, orders, orderId: 7, deliveryBoyId: null }),
  undo: () => undoOrderAction({ customerId: 1, morning: true, orderDate }),
};

/**
 * A `Response` body can be read only once, so each step needs a new answer before it runs.
 */
const answer = (body: string) => jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(body));

test.each(Object.entries(steps))('%s: a response without the new balance counts as failed, and changes nothing', async (_, step) => {
  const list = { customersAndOrder: [row], hasEmptyReturnProduct: false, allowDeliveryMinBalExhausted: false };
  dispatch({ type: 'GET_CUSTOMERS_AND_ORDER', ...list });
  const shown = () => store.getState().customersAndOrder.customersAndOrder[0];
  const before = shown();
  for (const body of [
    '{}',
    'null',
    '<html>',
    '{"success":true,"ordered_products":[],"total_due":null}',
    '{"success":false,"message":["No"]}',
  ]) {
    answer(body);
    // The body is part of the comparison so that a failure names the response that caused it.
    expect([body, (await step()).success]).toEqual([body, false]);
    // `toBe` compares identity: even an equal copy of the row would fail.
    expect(shown()).toBe(before);
    // The count of running calls has to return to 0 after a failure too.
    expect(store.getState().loaderState.calls).toBe(0);
  }
  // The balance may arrive as text, but the store has to hold the number 100.5.
  answer('{"error":false,"success":true,"ordered_products":[],"total_due":"100.5"}');
  expect((await step()).success).toBe(true);
  expect(shown()?.total_due).toBe(100.5);
});

test('a customer who is delivered to while the list loads shows as delivered', async () => {
  dispatch({ type: 'SET_HEADER', headers: { client: 'phone' } });
  // The first list is out of date, with `order_placed` false, and the second has it true. The test
  // can pass only if the stale answer isn't what ends up in the store.
  const lists = [false, true].map((order_placed) => new Response(JSON.stringify({ delivery_list: [{ ...row, order_placed }] })));
  let letGo = () => {};
  const isHeld = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  // A POST is answered at once, while other requests wait for `letGo`.
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (_, { method } = {}) => {
    if (method === 'POST') return new Response('{"success":true,"ordered_products":[],"total_due":0}');
    await isHeld;
    return lists.shift() ?? Response.error();
  });
  // Not awaited here, since the delivery has to start and finish while this request is pending.
  const load = getCustomersOrderToBeDeliveryActions({ orderDate, shift: 'm', deliveryBoyId: null, salesGroupId: null });
  await steps.deliver();
  letGo();
  expect((await load).success).toBe(true);
  // The responses lack the flag for empty bottles.
  expect(store.getState().customersAndOrder).toMatchObject({ customersAndOrder: [{ order_placed: true }], hasEmptyReturnProduct: false });
});
