/*
 * Shows a sheet for one invoice in which the user picks an invoice type and then whether to share,
 * download or print it. The second choice decides which group of buttons is shown, and the buttons
 * act at once on a press. The PDF, Excel and print actions use the picked type, while the text
 * messages go out without it. Downloading and A4 printing share one function that differs by a
 * flag.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Choices } from '../../components/form/Choices';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { downloadAndPrint } from '../../core/Lib/files';
import type { Invoice } from '../../core/slices/v2Invoices';
import { space } from '../../core/theme';
import { type InvoiceType, invoiceTypes } from './invoice';
import { downloadInvoiceReport } from './invoiceActions';
import { PrintInvoiceComponent } from './PrintInvoiceComponent';
import { ShareTarget, ShareTargets } from './ShareTarget';
import { handleShareViaText, shareInvoicePdf } from './shareInvoice';

/**
 * These ids also form the translation keys of their labels and the type of `way`. A new entry
 * needs a label and a block of its own below, or choosing it shows no buttons.
 */
const choices = ['share', 'download', 'print'] as const;

type Props = { visible: boolean; onClose: () => void; invoice: Invoice };

/** Shares, downloads or prints an invoice. The choices are kept as long as the screen is open. */
export function ShareInvoiceWindow({ visible, onClose, invoice }: Props) {
  const t = useText();
  // Both choices live here and are not reset when the sheet closes, so keeping them depends on the
  // parent leaving this component mounted while `visible` is false.
  const [type, setType] = useState<InvoiceType>('summary');
  const [way, setWay] = useState<(typeof choices)[number]>('share');
  const { invoice_id: invoiceId, customer_id: customerId, mobile_no: mobileNo } = invoice;
  // Rebuilt on each render, so every press uses the type that is picked at that moment.
  const file = { invoiceId, customerId, invoiceType: type };

  // Gets the file's address and name for the format, then downloads it, and prints it too if
  // `print` is set. When the request fails, nothing is downloaded.
  async function handleDownload(format: 'pdf' | 'excel', print = false) {
    const { success, url = '', filename = '' } = await downloadInvoiceReport({ ...file, invoiceFormat: format });
    // Cuts off the last extension, since the format is passed separately: "bill.12.pdf" becomes
    // "bill.12". A name without a dot stays whole, and as the pattern excludes slashes, a dot in a
    // folder name is left alone.
    if (success) await downloadAndPrint({ url, pdfName: filename.replace(/\.[^./]+$/, ''), print, format });
  }
  // The channel types are taken from the helpers' own parameters, so a channel that a helper
  // doesn't accept fails to compile. Neither call passes a callback, as there is no queue here to
  // update.
  const share = (shareVia: Parameters<typeof shareInvoicePdf>[0]['shareVia']) => shareInvoicePdf({ ...file, mobileNo, shareVia });
  const shareText = (via: Parameters<typeof handleShareViaText>[0]['via']) => handleShareViaText({ invoiceId, mobileNo, via });
  const whatsapp = { family: 'FontAwesome', name: 'whatsapp' } as const;

  // Printing on A4 goes through the same PDF as the download, with the flag set. The thermal way
  // inside `PrintInvoiceComponent` fetches its own data, and for that it gets the id and the type.
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      height={0.85}
      title={t('v2.invoices.btn.shareInvoice')}
      closeTitle={t('v2.filters.btn.close')}
    >
      <Part title={t('v2.invoices.label.invoiceType')}>
        <Choices
          label={t('v2.invoices.label.invoiceType')}
          data={invoiceTypes.map((id) => ({ id, name: t(`v2.invoices.label.${id}`) }))}
          value={type}
          onChange={setType}
        />
      </Part>
      <Part title={t('v2.invoices.label.options')}>
        <Choices
          label={t('v2.invoices.label.options')}
          data={choices.map((id) => ({ id, name: t(`v2.invoices.label.${id}`) }))}
          value={way}
          onChange={setWay}
        />
      </Part>
      {way === 'share' && (
        <Part title={t('v2.invoices.label.shareBy')}>
          <ShareTargets>
            <ShareTarget lines={[t('label.whatsapp'), '(PDF)']} icon={whatsapp} onPress={() => share('whatsappPdf')} />
            <ShareTarget
              lines={['WA Business', '(PDF)']}
              icon={{ family: 'FontAwesome5', name: 'whatsapp-square' }}
              onPress={() => share('whatsAppBusinessPdf')}
            />
            <ShareTarget lines={[t('label.whatsapp'), '(Text)']} icon={whatsapp} onPress={() => shareText('whatsappText')} />
            <ShareTarget lines={[t('label.sms')]} icon={{ name: 'sms' }} onPress={() => shareText('smsSim')} />
            <ShareTarget lines={[t('label.others')]} icon={{ name: 'share' }} onPress={() => share('other')} />
          </ShareTargets>
        </Part>
      )}
      {way === 'download' && (
        <Part title="Download By">
          <ShareTargets>
            <ShareTarget lines={['PDF']} icon={{ family: 'FontAwesome', name: 'file-pdf-o' }} onPress={() => handleDownload('pdf')} />
            <ShareTarget lines={['Excel']} icon={{ family: 'FontAwesome', name: 'file-excel-o' }} onPress={() => handleDownload('excel')} />
          </ShareTargets>
        </Part>
      )}
      {way === 'print' && (
        <Part title="Printer Page Type">
          <PrintInvoiceComponent invoiceId={invoiceId} invoiceType={type} onPrintPage={() => handleDownload('pdf', true)} />
        </Part>
      )}
    </Sheet>
  );
}

/**
 * A titled block of the sheet. The gap separates the title from its content, and the larger bottom
 * margin separates one block from the next.
 */
const Part = ({ title, children }: { title: string; children: React.ReactNode }) => (
  <View style={styles.part}>
    <AppText kind="strong">{title}</AppText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  part: { marginBottom: space.l, gap: space.s },
});
