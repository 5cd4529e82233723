/*
 * Connects the purchase reports with the device: it requests a file or a print text for the wanted
 * filter, then downloads, prints or shares it. Each function first waits for the request and goes
 * on only if that succeeded. Sharing differs, since it hands the request itself to `shareFile`.
 */
import { fileNameDateFormat } from '../../core/Lib/dates';
import { downloadAndPrint } from '../../core/Lib/files';
import { shareFile } from '../../core/Lib/shareFile';
import { thermalPrint } from '../../core/Lib/thermalPrint';
import type { WhatsAppKind } from '../../core/Lib/whatsApp';
import { showSnackbarMessage } from '../../core/messages';
import type { SellerReportCriteria } from '../reportFilter';
import {
  mcBuyMilkDetailsDownload,
  mcBuyMilkDetailThermalPrint,
  mcBuyMilkSummaryDownload,
  mcBuyMilkSummaryThermalPrint,
} from './mcReportActions';

/**
 * After a failed request there is no file to open, so the function ends without a message of its
 * own.
 */
export async function getSummaryFile(wanted: SellerReportCriteria, print?: boolean) {
  const { success, url } = await mcBuyMilkSummaryDownload(wanted);
  if (success) await downloadAndPrint({ url, pdfName: 'Purchase-summary-report-download', print });
}

export async function getDetailsFile(
  wanted: SellerReportCriteria,
  { print, format = 'pdf' }: { print?: boolean; format?: 'pdf' | 'excel' },
) {
  // The same `format` goes to the request and to `downloadAndPrint`, so both agree on the kind of
  // file. Without a choice it is a PDF.
  const { success, url } = await mcBuyMilkDetailsDownload({ ...wanted, format });
  if (success) await downloadAndPrint({ url, pdfName: 'Purchase-detail-report-download', print, format });
}

export async function printSummary(wanted: SellerReportCriteria) {
  const { success, printData } = await mcBuyMilkSummaryThermalPrint(wanted);
  if (success) await thermalPrint(printData);
}

/** The narrow paper only has room for the purchases of one seller. */
export async function printDetails(wanted: SellerReportCriteria) {
  // This comes before the request, so without a seller nothing is asked of the service.
  if (!wanted.sellerId) return showSnackbarMessage({ message: 'Please select a seller', isError: true, delay: 500 });
  const { success, printData } = await mcBuyMilkDetailThermalPrint(wanted);
  if (success) await thermalPrint(printData);
}

/** Sends a seller the summary as a PDF, to their chat or through the share sheet. */
export const shareSummary = (wanted: SellerReportCriteria, via: WhatsAppKind | 'other', mobileNo: string) =>
  shareFile({
    via,
    mobileNo,
    fileName: `Purchase-summary-report-on-${fileNameDateFormat()}.pdf`,
    text: 'Purchase summary report',
    // As a function, this requests the file only once `shareFile` calls it.
    getFile: () => mcBuyMilkSummaryDownload(wanted),
  });
