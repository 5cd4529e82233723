import { sendSms, sendWhatsAppText, withCountryCode } from '../../core/Lib/links';
import { shareFile } from '../../core/Lib/shareFile';
import type { InvoiceType } from './invoice';
import { downloadInvoiceReport, getTextInvoiceMessage } from './invoiceActions';

/** The channels for sending several invoices. With `SMS_WEB`, the service sends them. */
export const INVOICE_SEND_CHANNELS = {
  SMS_WEB: 'smsWeb',
  SMS_SIM: 'smsSim',
  WHATSAPP_PDF: 'whatsappPdf',
  WHATSAPP_BUSINESS_PDF: 'whatsAppBusinessPdf',
  WHATSAPP_TEXT: 'whatsappText',
} as const;
export type InvoiceSendChannel = (typeof INVOICE_SEND_CHANNELS)[keyof typeof INVOICE_SEND_CHANNELS];
type TextChannel = 'smsSim' | 'whatsappText';
type PdfChannel = 'whatsappPdf' | 'whatsAppBusinessPdf';

type Sent = {
  invoiceId: number;
  /** Ten digits. */
  mobileNo: string;
  /** Called once the invoice was handed to the other app, but not after a failure. */
  callback?: () => void;
};

/** Sends the invoice as text. If WhatsApp is not installed, it counts as sent anyway. */
export async function handleShareViaText({ via, invoiceId, mobileNo, callback }: Sent & { via: TextChannel }) {
  const { success, message } = await getTextInvoiceMessage({ invoiceId });
  if (!success || !message) return;
  if (via === INVOICE_SEND_CHANNELS.SMS_SIM) void sendSms(withCountryCode(mobileNo), message);
  else void sendWhatsAppText(mobileNo, message);
  callback?.();
}

type SharedInvoice = Sent & { customerId: number; invoiceType: InvoiceType; shareVia: PdfChannel | 'other' };

const ways = { whatsappPdf: 'whatsapp', whatsAppBusinessPdf: 'whatsAppBusiness', other: 'other' } as const;

/** Sends the invoice as a PDF, to the customer's chat or through the share sheet. */
export async function shareInvoicePdf({ shareVia, mobileNo, callback, ...invoice }: SharedInvoice) {
  const getFile = () => downloadInvoiceReport({ ...invoice, invoiceFormat: 'pdf' });
  if (await shareFile({ via: ways[shareVia], mobileNo, text: 'Invoice', title: 'Invoice', getFile })) callback?.();
}
