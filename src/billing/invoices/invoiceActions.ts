import { apiGet, apiPost, apiRequest } from '../../core/server/apiClient';
import { loadPage } from '../../core/server/loadPage';
import {
  type ActionResult,
  backgroundCall,
  blockingCall,
  callFor,
  isAmount,
  isList,
  isOptional,
  isRecord,
  isText,
  isYes,
} from '../../core/server/serverCalls';
import type { PageResponse } from '../../core/slices/rows';
import type { Invoice } from '../../core/slices/v2Invoices';
import { dispatch } from '../../core/store';
import type { InvoiceFilter, InvoiceType } from './invoice';

/** An id of null, which the user has picked as "all", is left out. */
function queryOf(filter: InvoiceFilter) {
  const { startDate, endDate, customerId = '', deliveryBoyId = '', salesGroupId = '', invoiceStatus = '', maxDueAmount } = filter;
  return {
    start_date: startDate,
    end_date: endDate,
    customer_id: customerId,
    delivery_boy_id: deliveryBoyId,
    sales_group_id: salesGroupId,
    invoice_status: invoiceStatus,
    max_due: maxDueAmount,
  };
}

const INVOICES = '/api/v2/invoices';

type Wanted = { page: number; filter: InvoiceFilter; refreshInvoices?: boolean };

/** Loads a page of invoices. `refreshInvoices` only updates rows that the store already has. */
export async function getInvoicesAction({ page, filter, refreshInvoices }: Wanted) {
  // With a name of its own, a refresh doesn't cancel a request for the list.
  const call = apiGet(INVOICES, { ...queryOf(filter), page }, refreshInvoices ? 'refreshed invoices' : undefined);
  const shape = { invoices: isList<Invoice>, meta: isRecord<PageResponse> };
  const result = await loadPage(backgroundCall(call, shape), (data) =>
    refreshInvoices ? { type: 'REFRESH_INVOICES', data } : { type: page === 1 ? 'GET_INVOICES' : 'GET_INVOICES_ADD_MORE', data, filter },
  );
  if (refreshInvoices) result.show?.();
  return result;
}

/** Loads the latest invoices of one customer, to choose from. The store keeps those of the invoice list, to which the user returns. */
export async function getCustomerInvoices({ customerId }: { customerId: number }): Promise<ActionResult<{ invoices: Invoice[] }>> {
  const call = apiGet(INVOICES, { customer_id: customerId, page: 1 }, 'invoices of a customer');
  const result = await backgroundCall(call, { invoices: isList<Invoice> });
  return result.success ? { success: true, invoices: result.data.invoices } : result;
}

/** Also updates the invoice's row in the list. A refresh of the list would miss a paid invoice if the filter is for unpaid ones. */
export async function getInvoiceDetail({
  invoiceId,
  isBGCall,
}: {
  invoiceId: number;
  isBGCall?: boolean;
}): Promise<ActionResult<{ invoice: Invoice }>> {
  const result = await callFor(isBGCall)(apiGet(`/api/v2/invoices/${invoiceId}`), { invoice: isRecord<Invoice> });
  if (!result.success) return result;
  const { invoice } = result.data;
  dispatch({ type: 'REFRESH_INVOICES', data: { invoices: [invoice] } });
  return { success: true, invoice };
}

type InvoiceFile = { invoiceId: number; customerId: number; invoiceType: InvoiceType; invoiceFormat: 'pdf' | 'excel' };

/** Requests an invoice as a file. Returns its URL and file name. */
export async function downloadInvoiceReport(wanted: InvoiceFile): Promise<ActionResult<{ url: string; filename: string }>> {
  const call = apiGet('/api/v1/download_files/download_invoice', {
    invoice_id: wanted.invoiceId,
    customer_id: wanted.customerId,
    invoice_type: wanted.invoiceType,
    invoice_format: wanted.invoiceFormat,
  });
  const result = await blockingCall(call, { file_url: isText, filename: isText });
  return result.success ? { success: true, url: result.data.file_url, filename: result.data.filename } : result;
}

/** Returns an invoice as the text of a message. */
export async function getTextInvoiceMessage({ invoiceId }: { invoiceId: number }): Promise<ActionResult<{ message: string }>> {
  const result = await blockingCall(apiGet(`/api/v2/invoices/${invoiceId}/text_invoice_message`), { message: isText });
  return result.success ? { success: true, message: result.data.message } : result;
}

/** Loads all invoices that match the filter, without pages. The caller shows the reason of a refusal. */
export async function getInvoicesForSelectionAndSending(filter: InvoiceFilter): Promise<ActionResult<{ invoices: Invoice[] }>> {
  const call = apiGet('/api/v2/invoices/invoices_for_selection_and_sending', queryOf(filter));
  const result = await blockingCall(call, { success: isYes, invoices: isList<Invoice> }, { screenTells: true });
  return result.success ? { success: true, invoices: result.data.invoices } : result;
}

/** Has the service send the invoices by SMS: all of them or none. The caller shows the reason of a refusal. */
export const sendInvoiceByWebSMS = ({ invoiceIds }: { invoiceIds: number[] }): Promise<ActionResult> =>
  blockingCall(apiPost('/api/v2/web_sms_invoices', { web_sms_invoice: { invoice_ids: invoiceIds } }), {}, { screenTells: true });

/** The amounts don't include the earlier unpaid invoices that an invoice lists. */
export type InvoiceTotals = { total_amounts: number | string; total_remaining_amounts: number | string };

export async function getInvoicesTotalAction(filter: InvoiceFilter, isBGCall?: boolean): Promise<ActionResult<{ data: InvoiceTotals }>> {
  const call = apiGet('/api/v2/invoices/invoices_total', queryOf(filter));
  const total = isOptional(isAmount);
  const result = await callFor(isBGCall)(call, { total_amounts: total, total_remaining_amounts: total });
  if (!result.success) return result;
  const { total_amounts, total_remaining_amounts } = result.data;
  return { success: true, data: { total_amounts: total_amounts || 0, total_remaining_amounts: total_remaining_amounts || 0 } };
}

/** Returns an invoice as text for the thermal printer. */
export async function thermalPrinterPrintData({
  invoiceId,
  invoiceType,
}: {
  invoiceId: number;
  invoiceType: InvoiceType;
}): Promise<ActionResult<{ printData: string }>> {
  const result = await blockingCall(apiRequest(`/api/v2/invoices/${invoiceId}/for_thermal_print`, { invoice_type: invoiceType }), {
    print_data: isText,
  });
  return result.success ? { success: true, printData: result.data.print_data } : result;
}
