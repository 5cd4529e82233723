import { apiPost } from '../../core/apiClient';
import { type ActionResult, blockingCall, plain } from '../../core/serverCalls';
import type { PaymentDates } from '../../core/slices/bcPaymentDate';
import type { PaymentModeCode } from '../../core/slices/paymentHistory';
import type { SendMedium } from '../../core/slices/paymentReceiptType';
import { post } from '../../core/store';

export const setBCPaymentDate = (dates: PaymentDates) => post({ type: 'SET_BC_PAYMENT_DATE', ...dates });
export const setPaymentReceiptType = (sendMedium: SendMedium | null) => post({ type: 'SET_PAYMENT_RECEIPT_TYPE', sendMedium });

type NewPayment = {
  customerId: number;
  /** As typed. */
  amount: string;
  /**
   * When the money came in. Sent again after an answer was lost, the same moment tells the service that it is the same
   * payment.
   */
  paid_date: Date;
  upto_date: Date;
  remark: string;
  mode: PaymentModeCode;
  /** The service sends the customer an SMS. */
  send_sms?: true;
  /** The uploaded receipt that is approved by this. */
  payment_receipt_id?: number;
};

/** Records a payment, and lowers what the customer owes wherever that shows. Answers the text of the receipt. */
export async function receivePayment({
  customerId,
  amount,
  mode,
  ...payment
}: NewPayment): Promise<ActionResult<{ payment_receipt?: string }>> {
  const call = apiPost(`/api/v1/customers/${customerId}/payments`, { ...payment, paid: amount, payment_mode: mode });
  const answer = await blockingCall(call, { payment_receipt: plain<string | undefined> });
  if (!answer.success) return answer;
  const paid = { customerId, amount: Number(amount) };
  post({ type: 'UPDATE_CUSTOMER_PRICE', ...paid });
  post({ type: 'UPDATE_CUSTOMER_MONTHLY_ORDER_PRICE', ...paid });
  post({ type: 'UPDATE_DUE_CUSTOMERS_AND_ORDER', ...paid });
  return { success: true, payment_receipt: answer.data.payment_receipt };
}
