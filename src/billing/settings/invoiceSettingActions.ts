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
const fieldsOf = (answer: Loaded): Omit<InvoiceSetting, 'qrCodeUrl'> => ({
  showName: answer.show_name,
  showMobileNo: answer.show_mobile_no,
  showDairyName: answer.show_dairy_name,
  showLeaveDay: answer.show_leave_date_in_invoice,
  tableFontSize: answer.table_font_size,
  detailInvoiceFormat: answer.detail_invoice_format,
  gstin: answer.gstin,
  fssaiNum: answer.fssai_num,
  invoiceFooterNote: answer.delivery_report_invoice_message,
  payTmMobileNo: answer.paytm_mobile,
  googlePay: answer.google_pay,
  phonepe: answer.phonepe,
  upiId: answer.upi_id,
  bankName: answer.neft_bank_name,
  accountNo: answer.neft_ac_number,
  ifscCode: answer.neft_ifsc,
  accountHolderName: answer.neft_ac_holder_name,
  sendNotification: answer.send_notification,
  sampleFormat: answer.sample_format,
});

/** A response without settings counts as a failure. Otherwise, saving the empty form would clear all of them. */
const isLoaded = (answer: unknown): answer is Loaded =>
  isRecord<Loaded>(answer) && ('detail_invoice_format' in answer || 'show_name' in answer);

/** Loads the owner's settings into the store. */
export async function getInvoiceData(isBGCall = false): Promise<ActionResult> {
  const answer = await callFor(isBGCall)(apiGet('/api/v1/invoice_settings'), isLoaded);
  if (!answer.success) return answer;
  const fields = fieldsOf(answer.data);
  const { qr_code_url } = answer.data;
  // The URL stays the same when the image changes. The time keeps the phone from showing the old image from its cache.
  const qrCodeUrl = isEmpty(qr_code_url) ? '' : `${qr_code_url}?${Date.now()}`;
  dispatch({
    type: 'GET_INVOICE_SETTING',
    data: { ...fields, detailInvoiceFormat: fields.detailInvoiceFormat || 'pc2', qrCodeUrl },
  });
  return answer;
}

/** Changes only the given fields. A QR code is sent as the text that the camera has read. */
export async function updateSetting(invoice_settings: Partial<Sent> | { qr_code: string }): Promise<ActionResult> {
  const answer = await blockingCall(apiSet('PUT', '/api/v1/invoice_settings', { invoice_settings }));
  if (!answer.success) return answer;
  // Update the store now, since the reload may fail, and the next change must not send old values.
  const changed = Object.entries(fieldsOf(invoice_settings as Loaded)).filter(([, value]) => value !== undefined);
  dispatch({ type: 'GET_INVOICE_SETTING', data: { ...store.getState().invoiceSetting.invoiceSetting, ...Object.fromEntries(changed) } });
  return answer;
}

/** Waits for a change. If it succeeds, reloads the settings and tells the user. */
export async function confirmChange(change: Promise<ActionResult>) {
  const { success } = await change;
  if (!success) return;
  if (Permission.canUpdateInvoiceSetting()) await getInvoiceData();
  showToast(t('message.invoiceSettingUpdated'));
}

export const removeQRCodeAction = (): Promise<ActionResult> => blockingCall(apiSet('DELETE', '/api/v1/invoice_settings/remove_qrcode'));
