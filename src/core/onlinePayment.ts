import { payOnline, type Transaction } from '../platform/payment';
import { apiPost } from './apiClient';
import { showToast } from './messages';
import { underWaitDialog } from './serverCalls';
import { post, store } from './store';

/** An SMS pack, or days of a banner in the customers' app, by its id. */
export type Purchase = { type: 'sms' | 'cust_app_banner'; id: number };
/** `status` is the service's word for how it stands; without one the service was not asked. */
export type PaymentOutcome = { success: boolean; status?: string; message: string };

const locale = () => store.getState().user.lang.locale;

async function initiateTransaction({ type, id }: Purchase) {
  type Started = { success: true; transaction: Transaction } | { success: false; errors?: string[] };
  const body = { type, id, locale: locale() };
  const answer = await underWaitDialog(apiPost<Started>('/api/v1/online_payments/initiate_transaction', body));
  if (!answer.ok) return { success: false } as const;
  if (answer.data.success) return answer.data;
  const { errors = [] } = answer.data;
  post({ type: 'ERROR_ON_PAGE', message: errors.join(', '), typeOf: 'toast' });
  return { success: false, errors: errors.join('\n') } as const;
}

async function verifyPaymentStatusRequest({ orderId }: { orderId: string }): Promise<PaymentOutcome> {
  type Verified = { status: string; messages?: string[]; errors?: string[] };
  const body = { order_id: orderId, locale: locale() };
  const answer = await underWaitDialog(apiPost<Verified>('/api/v1/vivedozad/verify_payment_status', body));
  if (!answer.ok) return { success: false, status: '', message: '' };
  const { status, messages = [], errors = [] } = answer.data;
  if (status === 'success') return { success: true, status, message: messages.join(', ') };
  return { success: false, status, message: errors.join(', ') || 'Transaction Cancelled' };
}

/** Lets the user pay online. Whatever the gateway's screens ended with, only the service says whether the money came. */
export async function startPGTransaction(purchase: Purchase): Promise<PaymentOutcome> {
  const started = await initiateTransaction(purchase);
  if (!started.success) return { success: false, message: `Error: ${started.errors ?? ''}` };
  try {
    await payOnline(started.transaction);
  } catch (failure) {
    const reason = Array.isArray(failure) ? failure.join(', ') : failure instanceof Error ? failure.message : String(failure);
    return { success: false, message: `Error: ${reason}` };
  }
  showToast('Processing payment...');
  return verifyPaymentStatusRequest({ orderId: started.transaction.order_id });
}
