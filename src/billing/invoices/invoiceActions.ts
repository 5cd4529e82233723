import { apiGet, apiPost, apiRequest } from '../../core/apiClient';
import { type ActionResult, backgroundCall, blockingCall, callFor, isAmount, isList, isRecord, isText } from '../../core/serverCalls';
import type { PageAnswer } from '../../core/slices/rows';
import type { Invoice } from '../../core/slices/v2Invoices';
import { dispatch } from '../../core/store';
import type { InvoiceFilter, InvoiceType } from './invoice';

const queryOf = ({ startDate, endDate, customerId, deliveryBoyId, salesGroupId, invoiceStatus, maxDueAmount }: InvoiceFilter) => ({
  start_date: startDate,
  end_date: endDate,
  customer_id: customerId ?? '',
  delivery_boy_id: deliveryBoyId ?? '',
  sales_group_id: salesGroupId ?? '',
  invoice_status: invoiceStatus ?? '',
  max_due: maxDueAmount,
});

type Wanted = { page: number; customerId?: number } | { page: number; filter: InvoiceFilter; refreshInvoices?: boolean };

/** How often a list was put into the store, which holds only the last one. */
export const invoiceLists = { count: 0 };

/** Loads a page of invoices into the store: those of a filter, or of one customer. A refresh changes only rows that are there. */
export async function getInvoicesAction({ page, ...wanted }: Wanted): Promise<ActionResult<{ nextPage: number | null }>> {
  const query = 'filter' in wanted ? queryOf(wanted.filter) : { customer_id: wanted.customerId };
  const isRefresh = 'filter' in wanted && wanted.refreshInvoices;
  // By a name of its own, a refresh does not cancel the list that is on its way.
  const call = apiGet('/api/v2/invoices', { ...query, page }, isRefresh ? 'refreshed invoices' : undefined);
  const answer = await backgroundCall(call, { invoices: isList<Invoice>, meta: isRecord<PageAnswer> });
  if (!answer.success) return answer;
  if (page === 1 && !isRefresh) invoiceLists.count += 1;
  dispatch({ type: isRefresh ? 'REFRESH_INVOICES' : page === 1 ? 'GET_INVOICES' : 'GET_INVOICES_ADD_MORE', data: answer.data });
  return { success: true, nextPage: answer.data.meta.next_page };
}

/** Its row in the list changes too: one that was paid is no longer found by a filter for unpaid ones, and would go on asking for money. */
export async function getInvoiceDetail({
  invoiceId,
  isBGCall,
}: {
  invoiceId: number;
  isBGCall?: boolean;
}): Promise<ActionResult<{ invoice: Invoice }>> {
  const answer = await callFor(isBGCall)(apiGet(`/api/v2/invoices/${invoiceId}`), { invoice: isRecord<Invoice> });
  if (!answer.success) return answer;
  const { invoice } = answer.data;
  dispatch({ type: 'REFRESH_INVOICES', data: { invoices: [invoice] } });
  return { success: true, invoice };
}

export type InvoiceFile = { invoiceId: number; customerId: number; invoiceType: InvoiceType; invoiceFormat: 'pdf' | 'excel' };

/** The address of an invoice's file, and the name that the service gives it. */
export async function downloadInvoiceReport(wanted: InvoiceFile): Promise<ActionResult<{ url: string; filename: string }>> {
  const call = apiGet('/api/v1/download_files/download_invoice', {
    invoice_id: wanted.invoiceId,
    customer_id: wanted.customerId,
    invoice_type: wanted.invoiceType,
    invoice_format: wanted.invoiceFormat,
  });
  const answer = await blockingCall(call, { file_url: isText, filename: isText });
  return answer.success ? { success: true, url: answer.data.file_url, filename: answer.data.filename } : answer;
}

/** The invoice as a text message. */
export async function getTextInvoiceMessage({ invoiceId }: { invoiceId: number }): Promise<ActionResult<{ message: string }>> {
  const answer = await blockingCall(apiGet(`/api/v2/invoices/${invoiceId}/text_invoice_message`), { message: isText });
  return answer.success ? { success: true, message: answer.data.message } : answer;
}

/** All invoices of a filter at once. The sending window tells why there are none. */
export async function getInvoicesForSelectionAndSending(filter: InvoiceFilter): Promise<ActionResult<{ invoices: Invoice[] }>> {
  const call = apiGet('/api/v2/invoices/invoices_for_selection_and_sending', queryOf(filter));
  const answer = await blockingCall(call, { invoices: isList<Invoice> }, { screenTells: true });
  return answer.success ? { success: true, invoices: answer.data.invoices } : answer;
}

/** The service sends the invoices by SMS: all of them or none. The sending window tells why not. */
export const sendInvoiceByWebSMS = ({ invoiceIds }: { invoiceIds: number[] }): Promise<ActionResult> =>
  blockingCall(apiPost('/api/v2/web_sms_invoices', { web_sms_invoice: { invoice_ids: invoiceIds } }), {}, { screenTells: true });

/** Without the earlier invoices that each of them names. */
export type InvoiceTotals = { total_amounts: number | string; total_remaining_amounts: number | string };

export async function getInvoicesTotalAction(filter: InvoiceFilter, isBGCall?: boolean): Promise<ActionResult<{ data: InvoiceTotals }>> {
  const shape = { total_amounts: isAmount, total_remaining_amounts: isAmount };
  const answer = await callFor(isBGCall)(apiGet('/api/v2/invoices/invoices_total', queryOf(filter)), shape);
  return answer.success ? { success: true, data: answer.data } : answer;
}

/** The invoice as the thermal printer takes it. */
export async function thermalPrinterPrintData({
  invoiceId,
  invoiceType,
}: {
  invoiceId: number;
  invoiceType: InvoiceType;
}): Promise<ActionResult<{ printData: string }>> {
  const answer = await blockingCall(apiRequest(`/api/v2/invoices/${invoiceId}/for_thermal_print`, { invoice_type: invoiceType }), {
    print_data: isText,
  });
  return answer.success ? { success: true, printData: answer.data.print_data } : answer;
}
