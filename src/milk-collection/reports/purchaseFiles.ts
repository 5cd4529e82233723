import { t } from '../../core/i18n';
import { fileNameDateFormat } from '../../core/Lib/dates';
import { downloadAndPrint } from '../../core/Lib/files';
import { thermalPrint } from '../../core/Lib/thermalPrint';
import { installedWhatsAppPackage } from '../../core/Lib/whatsApp';
import { showAlert, showSnackbarMessage } from '../../core/messages';
import { files } from '../../platform/files';
import { sharing } from '../../platform/sharing';
import {
  mcBuyMilkDetailsDownload,
  mcBuyMilkDetailThermalPrint,
  mcBuyMilkSummaryDownload,
  mcBuyMilkSummaryThermalPrint,
  type PurchaseFilter,
} from '../mcBuyMilkActions';

export async function getSummaryFile(wanted: PurchaseFilter, print?: boolean) {
  const { success, url } = await mcBuyMilkSummaryDownload(wanted);
  if (success) await downloadAndPrint({ url, pdfName: 'Purchase-summary-report-download', print });
}

export async function getDetailsFile(wanted: PurchaseFilter, { print, format = 'pdf' }: { print?: boolean; format?: 'pdf' | 'excel' }) {
  const { success, url } = await mcBuyMilkDetailsDownload({ ...wanted, format });
  if (success) await downloadAndPrint({ url, pdfName: 'Purchase-detail-report-download', print, format });
}

export async function printSummary(wanted: PurchaseFilter) {
  const { success, printData } = await mcBuyMilkSummaryThermalPrint(wanted);
  if (success) await thermalPrint(printData);
}

/** The narrow paper holds the purchases of one seller. */
export async function printDetails(wanted: PurchaseFilter) {
  if (!wanted.sellerId) return showSnackbarMessage({ message: 'Please select a seller', isError: true, delay: 500 });
  const { success, printData } = await mcBuyMilkDetailThermalPrint(wanted);
  if (success) await thermalPrint(printData);
}

const apps = {
  whatsappPdf: { id: 'com.whatsapp', missing: 'v2.invoices.message.whatsappNotInstalled' },
  whatsAppBusinessPdf: { id: 'com.whatsapp.w4b', missing: 'v2.invoices.message.waBusinessNoInstalled' },
} as const;

/** Sends a seller the summary as a PDF: straight to the chat, or to whatever the share sheet offers. */
export async function shareSummary(wanted: PurchaseFilter, shareVia: keyof typeof apps | 'other', mobileNo: string) {
  const { whatsapp, whatsappBusiness } = await installedWhatsAppPackage();
  const app = shareVia === 'other' ? undefined : apps[shareVia];
  const isThere = { whatsappPdf: whatsapp, whatsAppBusinessPdf: whatsappBusiness, other: true }[shareVia];
  if (app && !isThere) return showSnackbarMessage({ message: t(app.missing), isError: true, delay: 2000 });

  const { success, url } = await mcBuyMilkSummaryDownload(wanted);
  if (!success) return;
  const fileName = `Purchase-summary-report-on-${fileNameDateFormat()}.pdf`;
  const saved = await files
    .download(url, fileName, 'app')
    .catch(({ code, message }) => void showAlert({ title: code ?? t('error.name'), message }));
  if (!saved) return;
  const shared = app
    ? sharing.toWhatsApp(
        app.id,
        { text: 'Purchase summary report', file: saved.uri, fileName },
        Number(mobileNo) ? `91${mobileNo}` : undefined,
      )
    : sharing.open({ file: saved.uri, fileName });
  // Whoever turns back in the other app is told nothing here.
  await shared.catch(() => undefined);
}
