/*
 * Requests uploaded receipts from the service: a filtered page of them, the rejection of one, and
 * a single one by id. Each function passes the expected shape of the response along with the call
 * and returns either the failed result unchanged or a success with renamed fields. useReceipts
 * calls all three and puts the returned status into its rows. None of them records a payment; that
 * happens in the payment form.
 */
import type { DateRange } from '../../components/form/quickDates';
import { apiGet, apiPatch } from '../../core/server/apiClient';
import { type ActionResult, blockingCall, callFor, isAny, isList, isRecord } from '../../core/server/serverCalls';
import type { PageResponse } from '../../core/slices/rows';

/** A receipt that a customer has uploaded as proof of payment. */
export type PaymentReceipt = {
  id: number;
  status: ReceiptStatus;
  date: string;
  amount: number;
  /**
   * Offered as the remark when the payment form opens for this receipt.
   */
  note: string;
  customer_name: string;
  mobile_no: string;
  /**
   * The customer's id, which the payment form takes as customerId. `id` above is that of the
   * receipt.
   */
  milkman_buyer_customer_id: number;
  receipt_image_url: string;
};
/**
 * ReceiptCard looks up a tone and a `btn.` text by these values, so a new one must be added there
 * too.
 */
type ReceiptStatus = 'under_review' | 'approved' | 'rejected';

/**
 * A null customer comes from the option for all customers, and an empty status from the option for
 * all statuses. Both are undefined until the user chooses.
 */
export type ReceiptFilter = DateRange & { customerId?: number | null; status?: ReceiptStatus | '' };

export async function getPaymentReceiptDetails({
  page,
  isBGCall,
  ...filter
}: ReceiptFilter & { page: number; isBGCall: boolean }): Promise<ActionResult<{ rows: PaymentReceipt[]; nextPage: number | null }>> {
  // These defaults replace undefined only. A null customerId stays null in the query.
  const { startDate, endDate, customerId = '', status = '' } = filter;
  const query = { start_date: startDate, end_date: endDate, customer_id: customerId, status, page };
  const call = apiGet('/api/v1/payment_receipts', query);
  const result = await callFor(isBGCall)(call, { payment_receipts: isList<PaymentReceipt>, meta: isRecord<PageResponse> });
  if (!result.success) return result;
  return { success: true, rows: result.data.payment_receipts, nextPage: result.data.meta.next_page };
}

type ReceiptResult = Promise<ActionResult<{ paymentReceipt: PaymentReceipt }>>;

export async function rejectPaymentReceipt({ id }: { id: number }): ReceiptResult {
  // The message may be absent, so any value passes for it, while the receipt must be a record
  // because its status is read afterwards.
  const shape = { message: isAny<string | undefined>, payment_receipt: isRecord<PaymentReceipt> };
  const result = await blockingCall(apiPatch(`/api/v1/payment_receipts/${id}/rejected`), shape);
  return result.success ? { success: true, message: result.data.message, paymentReceipt: result.data.payment_receipt } : result;
}

/** Loads a single receipt, for its new status after its payment was recorded. */
export async function approvedReceipt({ id }: { id: number }): ReceiptResult {
  // This only reads, so useReceipts can repeat it after a failure without recording the payment
  // twice.
  const result = await blockingCall(apiGet(`/api/v1/payment_receipts/${id}`), { payment_receipt: isRecord<PaymentReceipt> });
  return result.success ? { success: true, paymentReceipt: result.data.payment_receipt } : result;
}
