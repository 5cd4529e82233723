import { apiDelete, apiGet, apiPost } from '../../core/server/apiClient';
import { loadPage } from '../../core/server/loadPage';
import { type ActionResult, blockingCall, callFor, isAny, isList, isRecord } from '../../core/server/serverCalls';
import type { SellerPaymentDates } from '../../core/slices/milkCollection/mcPaymentDate';
import type { PaymentMetaResponse, SellerPayment } from '../../core/slices/milkCollection/paymentReport';
import type { Seller } from '../../core/slices/milkCollection/sellers';
import { dispatch } from '../../core/store';
import { queryOf, type SellerReportCriteria } from '../reportFilter';

const PAYMENTS = '/api/v1/milk_collection/seller_payments';

export const setMCPaymentDate = (dates: SellerPaymentDates) => dispatch({ type: 'SET_MC_PAYMENT_DATE', ...dates });

export type NewSellerPayment = {
  sellerId: number;
  /** As typed. */
  amount: string;
  paymentDate: Date;
  payType: 'pay' | 'receive';
  /** The last day that a payment to the seller is for. */
  billDate: Date | null;
  notes: string;
  /** Has the service send the receipt to the seller. */
  sendSms?: true;
};

/** Records a payment to or from a seller, and returns the text of the receipt. Updates the seller's balance in the store. */
export async function createPayment({
  sellerId,
  amount,
  paymentDate,
  payType,
  billDate,
  notes,
  sendSms,
}: NewSellerPayment): Promise<ActionResult<{ receiptMessage?: string }>> {
  const payment = { amount, payment_date: paymentDate, pay_type: payType, pay_invoice_date: billDate, notes, send_sms: sendSms };
  const call = apiPost(`/api/v1/milk_collection/seller_customers/${sellerId}/seller_payments`, { mc_payment: payment });
  const result = await blockingCall(call, { seller_customer: isRecord<Partial<Seller>>, receipt_message: isAny<string | undefined> });
  if (!result.success) return result;
  dispatch({ type: 'UPDATE_SELLER_CUSTOMER', sellerId, seller: result.data.seller_customer });
  return { success: true, receiptMessage: result.data.receipt_message };
}

/** Loads a page of the sellers' purchases and payments. */
export function paymentDetailReport({ page, isBGCall, ...filter }: SellerReportCriteria & { page: number; isBGCall: boolean }) {
  const shape = { payments: isList<SellerPayment>, meta: isRecord<PaymentMetaResponse> };
  return loadPage(callFor(isBGCall)(apiGet(PAYMENTS, { ...queryOf(filter), page }), shape), ({ payments, meta }) => ({
    type: page === 1 ? 'GET_MC_PAYMENT_REPORT' : 'GET_MC_ADD_MORE_PAYMENT_REPORT',
    payments,
    meta,
  }));
}

export async function destroySellerPaymentAction({ id }: { id: number }): Promise<ActionResult> {
  const result = await blockingCall(apiDelete(`${PAYMENTS}/${id}`));
  if (!result.success) return result;
  dispatch({ type: 'GET_MC_DELETE_PAYMENT_REPORT', id });
  return result;
}
