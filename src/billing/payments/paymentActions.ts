import { subtractAmount } from '../../core/Lib/numbers';
import { apiDelete, apiGet, apiPost, apiPut } from '../../core/server/apiClient';
import { createFile } from '../../core/server/fileRequests';
import { loadPage } from '../../core/server/loadPage';
import { type ActionResult, backgroundCall, blockingCall, callFor, isAny, isList, isRecord } from '../../core/server/serverCalls';
import type { PaymentDates } from '../../core/slices/bcPaymentDate';
import type { Payment, PaymentModeCode } from '../../core/slices/paymentHistory';
import type { SendMedium } from '../../core/slices/paymentReceiptType';
import type { PageResponse } from '../../core/slices/rows';
import { dispatch, store } from '../../core/store';
import { notePayment } from './paidSince';

export const setBCPaymentDate = (dates: PaymentDates) => dispatch({ type: 'SET_BC_PAYMENT_DATE', ...dates });
export const setPaymentReceiptType = (sendMedium: SendMedium | null) => dispatch({ type: 'SET_PAYMENT_RECEIPT_TYPE', sendMedium });

type NewPayment = {
  customerId: number;
  /** As typed. */
  amount: string;
  /** The time of the payment, with milliseconds: the service may recognise a retry by them. */
  paid_date: Date;
  upto_date: Date;
  remark: string;
  mode: PaymentModeCode;
  /** Has the service send the customer an SMS. */
  send_sms?: true;
  /** The uploaded receipt that this payment approves. */
  payment_receipt_id?: number;
};

const HISTORY = '/api/v1/payments/payment_histories';

/** Lowers the customer's due in all lists at once, before they reload. */
function lowerDue(customerId: number, amount: number) {
  const paid = { customerId, amount };
  dispatch({ type: 'UPDATE_CUSTOMER_PRICE', ...paid });
  dispatch({ type: 'UPDATE_CUSTOMER_MONTHLY_ORDER_PRICE', ...paid });
  dispatch({ type: 'UPDATE_DUE_CUSTOMERS_AND_ORDER', ...paid });
}

/** Records a payment, and returns the text of the receipt. */
export async function receivePayment({
  customerId,
  amount,
  mode,
  ...rest
}: NewPayment): Promise<ActionResult<{ payment_receipt?: string }>> {
  const body = { ...rest, paid: amount, payment_mode: mode };
  const call = apiPost(`/api/v1/customers/${customerId}/payments`, body);
  const result = await blockingCall(call, { payment_receipt: isAny<string | undefined> });
  if (!result.success) return result;
  notePayment(customerId, Number(amount));
  if (!result.isRepeat) lowerDue(customerId, Number(amount));
  return { success: true, payment_receipt: result.data.payment_receipt };
}

type PaymentCriteria = {
  startDate?: Date;
  endDate?: Date;
  /** An empty id is sent; null and undefined are left out. */
  customerId?: number | '' | null;
  deliveryBoyId?: number | '' | null;
  /** The name of a mode. The older screens send "all" for no filter. */
  payMode?: string;
};
const queryOf = ({ startDate, endDate, customerId, deliveryBoyId, payMode }: PaymentCriteria) => ({
  start_date: startDate,
  end_date: endDate,
  customer_id: customerId,
  delivery_boy_id: deliveryBoyId,
  pay_mode: payMode,
});

/** Loads a page of received payments. The first page also brings their total. */
export function getPaymentHistory({ page, isBGCall, ...criteria }: PaymentCriteria & { page: number; isBGCall?: boolean }) {
  const shape = { payment_histories: isList<Payment>, total_paid: isAny<number | null>, meta: isRecord<PageResponse> };
  return loadPage(callFor(isBGCall)(apiGet(HISTORY, { ...queryOf(criteria), page }), shape), (paymentHistory) => ({
    type: page === 1 ? 'GET_PAYMENT_HISTORY' : 'GET_PAYMENT_HISTORY_ADD_MORE',
    paymentHistory,
    customerId: criteria.customerId || undefined,
  }));
}

/** Returns the URL of a file with the payments that match the filter. */
export const getPaymentDownloadReport = ({ remark, ...criteria }: PaymentCriteria & { remark: string }) =>
  createFile('/public/download_payment_history', { ...queryOf(criteria), remark });

/** Updates the list after a payment was edited or deleted. If the list is limited to one customer, this also updates their due. */
function applyChange(change: Parameters<typeof dispatch>[0]) {
  const { customerId, totalPaid } = store.getState().paymentHistory;
  dispatch(change);
  if (!customerId) return;
  const more = subtractAmount(store.getState().paymentHistory.totalPaid, totalPaid);
  notePayment(customerId, more);
  lowerDue(customerId, more);
}

export async function deletePaymentHistory({ id }: { id: number }): Promise<ActionResult> {
  const result = await blockingCall(apiDelete(`/api/v1/payments/${id}/destroy`));
  if (!result.success) return result;
  applyChange({ type: 'DELETE_PAYMENT_HISTORY', id });
  return result;
}

type PaymentChange = {
  id: number;
  amount: string;
  remark: string;
  /** If the user has not changed the date, this is the string that the service had sent. */
  paymentDate: Date | string;
  invoiceDate?: Date | string;
  mode?: PaymentModeCode;
};

export async function editPaymentHistory({ id, amount, remark, paymentDate, invoiceDate, mode }: PaymentChange): Promise<ActionResult> {
  const call = apiPut(`/api/v1/payments/${id}`, {
    payment_mode: mode,
    remark,
    upto_date: invoiceDate,
    paid_date: paymentDate,
    paid: amount,
  });
  const result = await blockingCall(call, { payment: isRecord<Payment> });
  if (!result.success) return result;
  const { payment } = result.data;
  const update = { id, mode, amount: payment.amount, remark: payment.remark, paymentDate: payment.date, invoiceDate: payment.invoice_date };
  applyChange({ type: 'UPDATE_PAYMENT_HISTORY', update });
  return result;
}

/** The part of a payment that was used for one invoice. */
export type Settlement = { invoice_number: string; start_date: string; end_date: string; amount: number };

type Statement = { paymentDetails: Settlement[]; remainingUnsettledAmount: number | string };

/** Loads the invoices that a payment was used for. */
export async function getPaymentDetails({ id }: { id: number }): Promise<ActionResult<Statement>> {
  const shape = { payment_details: isList<Settlement>, remaining_unsettled_amount: isAny<number | string> };
  const result = await backgroundCall(apiGet(`/api/v2/payments/${id}`), shape);
  if (!result.success) return result;
  const { payment_details: paymentDetails, remaining_unsettled_amount: remainingUnsettledAmount } = result.data;
  return { success: true, paymentDetails, remainingUnsettledAmount };
}
