import { payOnline, type Transaction } from '../platform/payment';
import { apiPost } from './apiClient';
import { showToast } from './messages';
import { post, store } from './store';

/** An SMS pack, or days of a banner in the customers' app, by its id. */
export type Purchase = { type: 'sms' | 'cust_app_banner'; id: number };
/** `status` is the service's word for how it stands; without one the service was not asked. */
export type PaymentOutcome = { success: boolean; status?: string; message: string };

const locale = () => store.getState().user.lang.locale;

async function initiateTransaction({ type, id }: Purchase) {
  post({ type: 'START_LOADER' });
  const answer = await apiPost<{ success: true; transaction: Transaction } | { success: false; errors?: string[] }>(
    '/api/v1/online_payments/initiate_transaction',
    { type, id, locale: locale() },
  );
  if (!answer.ok) return { success: false } as const;
  post({ type: 'STOP_LOADER' });
  if (answer.data.success) return answer.data;
  const { errors = [] } = answer.data;
  post({ type: 'ERROR_ON_PAGE', message: errors.join(', '), typeOf: 'toast' });
  return { success: false, errors: errors.join('\n') } as const;
}

async function verifyPaymentStatusRequest({ orderId }: { orderId: string }): Promise<PaymentOutcome> {
  post({ type: 'START_LOADER' });
  const answer = await apiPost<{ status: string; messages?: string[]; errors?: string[] }>('/api/v1/vivedozad/verify_payment_status', {
    order_id: orderId,
    locale: locale(),
  });
  if (!answer.ok) return { success: false, status: '', message: '' };
  post({ type: 'STOP_LOADER' });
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
