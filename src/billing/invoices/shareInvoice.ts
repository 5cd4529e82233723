import { t } from '../../core/i18n';
import { sendSms, sendWhatsAppText } from '../../core/Lib/links';
import { writeExternalStoragePermission } from '../../core/Lib/phonePermissions';
import { installedWhatsAppPackage } from '../../core/Lib/whatsApp';
import { showAlert, showSnackbarMessage } from '../../core/messages';
import { files } from '../../platform/files';
import { sharing } from '../../platform/sharing';
import type { InvoiceType } from './invoice';
import { downloadInvoiceReport, getTextInvoiceMessage } from './invoiceActions';

/** How invoices go out. */
export const INVOICE_SEND_CHANNELS = {
  SMS_WEB: 'smsWeb',
  SMS_SIM: 'smsSim',
  WHATSAPP_PDF: 'whatsappPdf',
  WHATSAPP_BUSINESS_PDF: 'whatsAppBusinessPdf',
  WHATSAPP_TEXT: 'whatsappText',
} as const;
export type InvoiceSendChannel = (typeof INVOICE_SEND_CHANNELS)[keyof typeof INVOICE_SEND_CHANNELS];

const { SMS_SIM, WHATSAPP_PDF, WHATSAPP_BUSINESS_PDF } = INVOICE_SEND_CHANNELS;

type Sent = {
  invoiceId: number;
  /** Ten digits. */
  mobileNo: string;
  /** Runs once the phone has taken the invoice over, never after a step that failed. */
  callback?: () => void;
};

/** Sends the invoice as a text. Without WhatsApp on the phone it counts as sent all the same. */
export async function handleShareViaText({ via, invoiceId, mobileNo, callback }: Sent & { via: 'smsSim' | 'whatsappText' }) {
  const { success, message } = await getTextInvoiceMessage({ invoiceId });
  if (!success || !message) return;
  if (via === SMS_SIM) void sendSms(`+91${mobileNo}`, message);
  else void sendWhatsAppText(mobileNo, message);
  callback?.();
}

type SharedFile = Sent & { customerId: number; invoiceType: InvoiceType; shareVia: 'whatsappPdf' | 'whatsAppBusinessPdf' | 'other' };

/** Sends the invoice as a PDF: straight to the customer's chat, or to whatever the share sheet offers. */
export async function shareFile({ shareVia, mobileNo, callback, ...invoice }: SharedFile) {
  const { granted } = await writeExternalStoragePermission();
  if (!granted) return showAlert({ title: t('error.name'), message: t('permission.storage.error'), buttons: [{ text: 'Okay' }] });
  const { whatsapp, whatsappBusiness } = await installedWhatsAppPackage();
  if (shareVia === WHATSAPP_PDF && !whatsapp)
    return showSnackbarMessage({ message: t('v2.invoices.message.whatsappNotInstalled'), isError: true });
  if (shareVia === WHATSAPP_BUSINESS_PDF && !whatsappBusiness)
    return showSnackbarMessage({ message: t('v2.invoices.message.waBusinessNoInstalled'), isError: true });

  const { success, url = '', filename = '' } = await downloadInvoiceReport({ ...invoice, invoiceFormat: 'pdf' });
  if (!success) return;
  const saved = await files.download(url, filename, 'app').catch(tellFailure);
  if (!saved) return;
  const app = shareVia === WHATSAPP_PDF ? 'com.whatsapp' : 'com.whatsapp.w4b';
  // Whoever turns back in the other app is told nothing here.
  const shared =
    shareVia === 'other'
      ? sharing.open({ file: saved.uri, fileName: filename })
      : sharing.toWhatsApp(app, { text: 'Invoice', file: saved.uri, fileName: 'Invoice' }, `91${mobileNo}`);
  void shared.catch(() => undefined);
  callback?.();
}

function tellFailure(failure: { code?: string; message?: string }) {
  showAlert({ title: failure.code ?? t('error.name'), message: failure.message });
}
