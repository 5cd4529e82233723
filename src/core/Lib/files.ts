import { files } from '../../platform/files';
import { t } from '../i18n';
import { showSnackbarMessage, showToast } from '../messages';
import { navigate } from '../navigation';
import { fileNameDateFormat } from './dates';
import { openLink } from './links';
import { writeExternalStoragePermission } from './phonePermissions';

type Report = {
  url: string;
  /** The name without the time and the ending, which are added. */
  pdfName: string;
  print?: boolean;
  format?: 'pdf' | 'excel';
};

/** Saves a report among the phone's downloads, and prints it if asked to. A PDF that is only to be read is opened instead. */
export async function downloadAndPrint({ url, pdfName, print = false, format = 'pdf' }: Report) {
  const openOutside = () => openLink(url, 'Something went wrong');
  if (!print && format === 'pdf') return openOutside();

  const name = `${pdfName}-on-${fileNameDateFormat()}.${format === 'excel' ? 'xlsx' : 'pdf'}`;
  const { granted } = await writeExternalStoragePermission();
  showSnackbarMessage({ message: 'Please wait...' });
  const saved = granted && (await files.download(url, name, 'downloads').catch(() => undefined));
  if (!saved) {
    showToast(t('message.errorFileDownloadAndPrint'));
    return openOutside();
  }
  const message = t('message.fileDownloadAtLocation', { path: saved.path });
  if (!print) return showSnackbarMessage({ message });
  showToast(message);
  // Whoever closes the print dialog has the file all the same.
  await files.printPdf(saved.uri).catch(() => undefined);
}

/** After the service took the request for a file: where to find it later. */
export const downloadSnackbarMessage = () =>
  showSnackbarMessage({
    message: t('message.downloadReqSent'),
    btnText: t('btn.download'),
    onPressCallback: () => navigate('downloads'),
    delay: 200,
  });
