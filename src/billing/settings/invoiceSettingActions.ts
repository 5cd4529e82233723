import { t } from '../../core/i18n';
import { isEmpty } from '../../core/Lib/values';
import { showToast } from '../../core/messages';
import { Permission } from '../../core/Permission';
import { apiGet, apiSet } from '../../core/server/apiClient';
import { type ActionResult, blockingCall, callFor, isRecord } from '../../core/server/serverCalls';
import type { InvoiceSetting } from '../../core/slices/invoiceSetting';
import { dispatch, store } from '../../core/store';

type Texts = Record<
  | 'gstin'
  | 'delivery_report_invoice_message'
  | 'paytm_mobile'
  | 'google_pay'
  | 'phonepe'
  | 'upi_id'
  | 'neft_bank_name'
  | 'neft_ac_number'
  | 'neft_ifsc'
  | 'neft_ac_holder_name',
  string
>;
type Flags = Record<'show_name' | 'show_mobile_no' | 'show_dairy_name' | 'show_leave_date_in_invoice' | 'send_notification', boolean>;
type Layout = { table_font_size: number; detail_invoice_format: string; fssai_num?: string };
type Sent = Texts & Flags & Layout;
type Loaded = Sent & { qr_code_url?: string; sample_format?: string };

/** Renames the service's fields to those of the store. */
const fieldsOf = (data: Loaded): Omit<InvoiceSetting, 'qrCodeUrl'> => ({
  showName: data.show_name,
  showMobileNo: data.show_mobile_no,
  showDairyName: data.show_dairy_name,
  showLeaveDay: data.show_leave_date_in_invoice,
  tableFontSize: data.table_font_size,
  detailInvoiceFormat: data.detail_invoice_format,
  gstin: data.gstin,
  fssaiNum: data.fssai_num,
  invoiceFooterNote: data.delivery_report_invoice_message,
  payTmMobileNo: data.paytm_mobile,
  googlePay: data.google_pay,
  phonepe: data.phonepe,
  upiId: data.upi_id,
  bankName: data.neft_bank_name,
  accountNo: data.neft_ac_number,
  ifscCode: data.neft_ifsc,
  accountHolderName: data.neft_ac_holder_name,
  sendNotification: data.send_notification,
  sampleFormat: data.sample_format,
});

/** A response without settings counts as a failure. Otherwise, saving the empty form would clear all of them. */
const isLoaded = (data: unknown): data is Loaded => isRecord<Loaded>(data) && ('detail_invoice_format' in data || 'show_name' in data);

/** Loads the owner's settings into the store. */
export async function getInvoiceData(isBGCall = false): Promise<ActionResult> {
  const result = await callFor(isBGCall)(apiGet('/api/v1/invoice_settings'), isLoaded);
  if (!result.success) return result;
  const fields = fieldsOf(result.data);
  const { qr_code_url } = result.data;
  // The URL stays the same when the image changes. The time keeps the phone from showing the old image from its cache.
  const qrCodeUrl = isEmpty(qr_code_url) ? '' : `${qr_code_url}?${Date.now()}`;
  dispatch({
    type: 'GET_INVOICE_SETTING',
    data: { ...fields, detailInvoiceFormat: fields.detailInvoiceFormat || 'pc2', qrCodeUrl },
  });
  return result;
}

/** Changes only the given fields. A QR code is sent as the text that the camera has read. */
export async function updateSetting(invoice_settings: Partial<Sent> | { qr_code: string }): Promise<ActionResult> {
  const result = await blockingCall(apiSet('PUT', '/api/v1/invoice_settings', { invoice_settings }));
  if (!result.success) return result;
  // Update the store now, since the reload may fail, and the next change must not send old values.
  const changed = Object.entries(fieldsOf(invoice_settings as Loaded)).filter(([, value]) => value !== undefined);
  dispatch({ type: 'GET_INVOICE_SETTING', data: { ...store.getState().invoiceSetting.invoiceSetting, ...Object.fromEntries(changed) } });
  return result;
}

/** Waits for a change. If it succeeds, reloads the settings and tells the user. */
export async function confirmChange(change: Promise<ActionResult>) {
  const { success } = await change;
  if (!success) return;
  if (Permission.canUpdateInvoiceSetting()) await getInvoiceData();
  showToast(t('message.invoiceSettingUpdated'));
}

export const removeQRCodeAction = (): Promise<ActionResult> => blockingCall(apiSet('DELETE', '/api/v1/invoice_settings/remove_qrcode'));
