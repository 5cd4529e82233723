/*
 * Builds the four ways to send one customer's bill: two send text written on the phone, two share
 * a PDF from the server.
 */
import type { MenuItem } from '../../components/window/Menu';
import { t } from '../../core/i18n';
import { sendSms, sendWhatsAppText, withCountryCode } from '../../core/Lib/links';
import type { MonthlyOrderRow } from '../../core/slices/orderMonthlyHistory';
import { getSMSHeaderFooter } from '../../messaging/smsActions';
import { getMonthlyOrderDownloadReport } from '../reportActions';
import { shareReportPdf } from '../reportFiles';
import type { HistoryFilter } from './history';
import { invoiceText } from './invoiceText';

/** Returns the menu to send a customer's bill, as a message or as a file. */
export function invoiceMenu(row: MonthlyOrderRow, filter: HistoryFilter): MenuItem[] {
  const { customer_id: customerId, mobile_no: mobileNo } = row;

  // The header and footer are fetched at each press, before the text is built. If no data comes
  // back, both are empty and the bill is still sent.
  async function sendText(send: (message: string) => unknown) {
    const { data } = await getSMSHeaderFooter({ customerId });
    await send(invoiceText(row, filter, { header: data?.header ?? '', footer: data?.footer ?? '' }));
  }
  const sendPdf = (via: 'anyWhatsApp' | 'other') =>
    shareReportPdf({
      via,
      mobileNo,
      fileName: `monthlyReport-${Date.now()}.pdf`,
      // The customer id must come after the filter, whose own id may be null for all customers or
      // undefined.
      getFile: () => getMonthlyOrderDownloadReport({ ...filter, customerId, withPaymentDetails: true }),
    });

  return [
    { title: t('label.sms'), onPress: () => void sendText((text) => sendSms(withCountryCode(mobileNo), text)) },
    { title: t('label.textWhatsApp'), onPress: () => void sendText((text) => sendWhatsAppText(mobileNo, text)) },
    { title: t('label.pdfWhatsApp'), onPress: () => void sendPdf('anyWhatsApp') },
    { title: t('label.other'), onPress: () => void sendPdf('other') },
  ];
}
