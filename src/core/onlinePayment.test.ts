/*
 * Runs `startPGTransaction` against a mocked service and payment gateway, while the store and the
 * texts stay real. Each case queues the service's answers in the order of the calls: first the
 * start of the transaction, then, if the gateway returns normally, the check of its status. The
 * assertions cover the returned outcome and which of these steps were reached.
 */
import { payOnline } from '../platform/payment';
import { t } from './i18n';
import { startPGTransaction } from './onlinePayment';
import { apiRequest } from './server/apiClient';
import { dispatch, store } from './store';

jest.mock('./server/apiClient');
jest.mock('../platform/payment', () => ({ payOnline: jest.fn(async () => undefined) }));

const answered = (data: object) => ({ ok: true, status: 200, data });
const noAnswer = { ok: false, isCancelReq: false };
const transaction = { order_id: 'ORDER-1', mid: 'M', token: 'T', amount: '150', callbackUrl: 'http://pay', isStaging: true };
const started = answered({ success: true, transaction });

// A payment that gets past the gateway shows a toast, which sets a timer of 3500 ms; with fake
// timers it doesn't fire by itself.
jest.useFakeTimers();
// The requests translate this to their own code, hence `locale: 'gu'` below.
dispatch({ type: 'CHANGE LANGUAGE', language: 'gujarati' });
// Clears the recorded calls, on which the call counts below depend, but keeps the implementation
// that `payOnline` got above.
beforeEach(() => jest.clearAllMocks());

const unclear = { success: false, status: 'pending', message: t('error.paymentUnclear') };
// The outcome depends only on the service's response, whatever the payment gateway's screens say.
test.each([
  ['paid', { status: 'success', messages: ['500 SMS', 'added'] }, { success: true, status: 'success', message: '500 SMS, added' }],
  ['pending', { status: 'pending', success: false, errors: ['Wait'] }, { success: false, status: 'pending', message: 'Wait' }],
  ['pending without a message', { status: 'pending', errors: null }, unclear],
  ['cancelled', { status: 'failed', errors: [] }, { success: false, status: 'failed', message: 'Transaction Cancelled' }],
  ['in an unknown status', { status: 'odd', success: true }, { success: false, status: 'odd', message: 'Transaction Cancelled' }],
  ['unanswered', undefined, unclear],
  ['answered without a status', {}, unclear],
])('reports the outcome of a payment that is %s', async (_, verified, outcome) => {
  jest
    .mocked(apiRequest)
    .mockResolvedValueOnce(started as never)
    .mockResolvedValueOnce((verified ? answered(verified) : noAnswer) as never);
  expect(await startPGTransaction({ type: 'sms', id: 1 })).toEqual(outcome);
  expect(payOnline).toHaveBeenCalledWith(transaction);
  expect(apiRequest).toHaveBeenLastCalledWith('/api/v1/vivedozad/verify_payment_status', { order_id: 'ORDER-1', locale: 'gu' });
});

test.each([
  ['refused', answered({ success: false, errors: ['Sold', 'out'] }), 'Error: Sold\nout', 'Sold, out'],
  ['not answered', noAnswer, 'Error: ', undefined],
])('a payment that is %s before it starts opens no gateway', async (_, answer, message, shown) => {
  // The store is shared by all cases: without this, "Sold, out" from the first row would still be
  // there in the second, which expects no message.
  dispatch({ type: 'RESET_ERROR_ON_PAGE' });
  jest.mocked(apiRequest).mockResolvedValueOnce(answer as never);
  expect(await startPGTransaction({ type: 'sms', id: 1 })).toEqual({ success: false, message });
  // The returned message keeps the line break between the reasons, while the page error has a
  // comma instead.
  expect(store.getState().errorState.message).toBe(shown);
  expect(payOnline).not.toHaveBeenCalled();
});

test('if the payment gateway fails, its error is returned and the service is not asked', async () => {
  jest.mocked(apiRequest).mockResolvedValueOnce(started as never);
  jest.mocked(payOnline).mockRejectedValueOnce(['No', 'network']);
  expect(await startPGTransaction({ type: 'sms', id: 1 })).toEqual({ success: false, message: 'Error: No, network' });
  // The one call is the start of the transaction.
  expect(apiRequest).toHaveBeenCalledTimes(1);
});
