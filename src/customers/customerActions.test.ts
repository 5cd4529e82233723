/*
 * Runs a filtered search against a slow, faked server while the first load is in flight, and
 * checks both results and the store.
 */
import type { Customer } from '../core/slices/customers';
import { store } from '../core/store';
import { findCustomers, getCustomersActions } from './customerActions';

test('filtering while the customers are still loading keeps all of them in the store', async () => {
  const everybody = [{ id: 1 }, { id: 2 }, { id: 3 }] as Customer[];
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    // The delay keeps the first load pending when the search starts.
    await new Promise((soon) => setTimeout(soon, 5));
    const customers = String(url).includes('payment_status=due') ? everybody.slice(1, 2) : everybody;
    return new Response(JSON.stringify({ customers, positions: [] }));
  });
  const first = getCustomersActions();
  expect(await findCustomers({ paymentStatus: 'due' } as Parameters<typeof findCustomers>[0])).toMatchObject({ ids: [2] });
  // The store is still empty, so `findCustomers` loads everybody itself, which cancels this
  // earlier load.
  expect((await first).isCancelReq).toBe(true);
  expect(store.getState().customers.customers.map(({ id }) => id)).toEqual([1, 2, 3]);
});
