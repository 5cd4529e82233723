import { payOnline, type Transaction } from '../platform/payment';
import { t } from './i18n';
import { showToast } from './messages';
import { apiRequest } from './server/apiClient';
import { type Refusal, reasonOf } from './server/refusal';
import type { ApiResult } from './server/request';
import { blockingCall, isRecord, isYes } from './server/serverCalls';
import { dispatch, store } from './store';

/** The item to pay for: an SMS pack, or the days on which a banner shows in the customer app. */
export type Purchase = { type: 'sms' | 'cust_app_banner'; id: number };
/** `status` is the payment's status as reported by the service. It is missing if the service was not asked. */
export type PaymentOutcome = { success: boolean; status?: string; message: string };

/** The languages that the payment requests support, by the codes that they use. */
const languages: Record<string, string> = { hi: 'hi', gujarati: 'gu', marathi: 'mr', hinglish: 'hin' };
const locale = () => languages[store.getState().user.lang.locale] ?? 'en';

async function initiateTransaction({ type, id }: Purchase) {
  const call = apiRequest('/api/v1/online_payments/initiate_transaction', { type, id, locale: locale() });
  const result = await blockingCall(call, { success: isYes, transaction: isRecord<Transaction> }, { screenTells: true, between: '\n' });
  if (result.message) dispatch({ type: 'ERROR_ON_PAGE', message: result.message.replaceAll('\n', ', '), typeOf: 'toast' });
  return result;
}

/** Removes the success and error flags, so that only the status counts. Users who see an error for a pending payment pay again. */
const byStatus = (result: ApiResult): ApiResult =>
  result.ok ? { ...result, data: { ...(result.data as object), success: undefined, error: undefined } } : result;

async function verifyPaymentStatusRequest({ orderId }: { orderId: string }): Promise<PaymentOutcome> {
  const call = apiRequest('/api/v1/vivedozad/verify_payment_status', { order_id: orderId, locale: locale() });
  const result = await blockingCall(call.then(byStatus), isRecord<Refusal & { status?: string }>);
  const unclear = t('error.paymentUnclear');
  if (!result.success || !result.data.status) return { success: false, status: 'pending', message: unclear };
  const { status, messages, errors } = result.data;
  if (status === 'success') return { success: true, status, message: reasonOf({ messages }) ?? '' };
  const otherwise = status === 'pending' ? unclear : 'Transaction Cancelled';
  return { success: false, status, message: reasonOf({ errors }) ?? otherwise };
}

/** Lets the user pay online. Only the service knows whether the money has arrived, whatever the payment gateway's screens said. */
export async function startPGTransaction(purchase: Purchase): Promise<PaymentOutcome> {
  const started = await initiateTransaction(purchase);
  if (!started.success) return { success: false, message: `Error: ${started.message ?? ''}` };
  const { transaction } = started.data;
  try {
    await payOnline(transaction);
  } catch (failure) {
    const reason = Array.isArray(failure) ? failure.join(', ') : failure instanceof Error ? failure.message : String(failure);
    return { success: false, message: `Error: ${reason}` };
  }
  showToast('Processing payment...');
  return verifyPaymentStatusRequest({ orderId: transaction.order_id });
}
