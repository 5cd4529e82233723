import { files } from '../../platform/files';
import { t } from '../i18n';
import { showSnackbarMessage, showToast } from '../messages';
import { navigate } from '../navigation';
import { fileNameDateFormat } from './dates';
import { openLink } from './links';
import { writeExternalStoragePermission } from './phonePermissions';

type Report = {
  url: string;
  /** The file name without date and extension, which are added. */
  pdfName: string;
  print?: boolean;
  format?: 'pdf' | 'excel';
};

/** Saves a report to the phone's downloads, and prints it with `print`. A PDF that is not to be printed is opened instead. */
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
  // If the user cancels printing, the file is saved anyway.
  await files.printPdf(saved.uri).catch(() => undefined);
}

/** Tells the user that the service is preparing a file, and where to find it. */
export const downloadSnackbarMessage = () =>
  showSnackbarMessage({
    message: t('message.downloadReqSent'),
    btnText: t('btn.download'),
    onPressCallback: () => navigate('downloads'),
    delay: 200,
  });
