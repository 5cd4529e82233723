/*
 * Offers a customer's bill as a text or as a PDF. For a text, the customer's header and footer are
 * fetched first, then the message is built and given to the chosen sender. For a PDF, sharePdf
 * receives the channel and a function that gets the report.
 */
import { OptionsSheet } from '../components/OptionsSheet';
import { useText } from '../core/i18n';
import { sendSms, sendWhatsAppText } from '../core/Lib/links';
import type { MonthlyOrderRow } from '../core/slices/orderMonthlyHistory';
import { getSMSHeaderFooter } from '../messaging/smsActions';
import type { HistoryFilter } from './history';
import { invoiceText } from './invoiceText';
import { getMonthlyOrderDownloadReport } from './reportActions';
import { sharePdf } from './reportFiles';

type Props = { visible: boolean; onClose: () => void; account: MonthlyOrderRow; filter: HistoryFilter };

/** The ways on which a customer's bill leaves the app: as a message or as a file. */
export function InvoiceOptions({ visible, onClose, account, filter }: Props) {
  const t = useText();
  const { customer_id: customerId, mobile_no: mobileNo } = account;

  // SMS and WhatsApp differ only in the sender passed in, so the text is built in one place.
  async function sendText(send: (message: string) => unknown) {
    const { data } = await getSMSHeaderFooter({ customerId });
    // If no header or footer comes back, empty strings replace them and the bill is still sent.
    send(invoiceText(account, filter, { header: data?.header ?? '', footer: data?.footer ?? '' }));
  }
  const sendPdf = (channel: 'whatsapp' | 'other') =>
    sharePdf({
      channel,
      mobileNo,
      fileName: `monthlyReport-${Date.now()}.pdf`,
      // The customer id comes after the spread filter, so this account's id wins over one in the
      // filter.
      getFile: () => getMonthlyOrderDownloadReport({ ...filter, customerId, withPaymentDetails: true }),
    });

  // The SMS number gets the +91 prefix here, while the WhatsApp sender receives the number as
  // stored.
  return (
    <OptionsSheet
      visible={visible}
      onClose={onClose}
      title={`${t('btn.invoice')}: ${account.name}`}
      options={[
        { title: t('label.sms'), icon: { name: 'sms' }, onPress: () => sendText((text) => sendSms(`+91${mobileNo}`, text)) },
        {
          title: t('label.textWhatsApp'),
          icon: { family: 'FontAwesome', name: 'whatsapp' },
          onPress: () => sendText((text) => sendWhatsAppText(mobileNo, text)),
        },
        { title: t('label.pdfWhatsApp'), icon: { name: 'picture-as-pdf' }, onPress: () => sendPdf('whatsapp') },
        { title: t('label.other'), icon: { name: 'share' }, onPress: () => sendPdf('other') },
      ]}
    />
  );
}
