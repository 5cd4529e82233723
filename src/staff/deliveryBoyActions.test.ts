/*
 * Checks that a refused or failed sign-up returns no success and leaves the right message in the
 * store's `errorState`.
 */
import { store } from '../core/store';
import { addDeliveryBoyAction } from './deliveryBoyActions';

/**
 * Without `otpStep`, the action takes its first step, the one that asks for a code.
 */
const form = { name: 'Vikram', mobile_no: '9876543210', password: 'secret1', otp: '' };

test.each([
  // response, what the owner sees
  [[422, { errors: ['Too short', 'Taken'] }], { message: 'Too short, Taken' }],
  [[422, { errors: { full_messages: ['Too short', 'Taken'] } }], { message: 'Too short, Taken' }],
  [[401, { errors: ['Signed in elsewhere'] }], { message: 'Signed in elsewhere', typeOf: 'loggedOut' }],
  [[500, { errors: ['Stack trace'] }], { message: expect.stringMatching(/^something went wrong/) }],
  [undefined, { message: 'No internet connection' }],
] as const)('no delivery person is added after %j', async (answer, told) => {
  globalThis.fetch = (async () => {
    // `fetch` rejects with a `TypeError` when there is no connection, so the case without an
    // answer does the same.
    if (!answer) throw new TypeError('Failed to fetch');
    const [status, body] = answer;
    return { ok: false, status, headers: new Map(), text: async () => JSON.stringify(body) };
  }) as unknown as typeof fetch;
  expect((await addDeliveryBoyAction(form)).success).toBe(false);
  expect(store.getState().errorState).toMatchObject(told);
});
