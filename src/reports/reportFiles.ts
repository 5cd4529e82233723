import { t } from '../core/i18n';
import { downloadAndPrint } from '../core/Lib/files';
import { writeExternalStoragePermission } from '../core/Lib/phonePermissions';
import { installedWhatsAppPackage } from '../core/Lib/whatsApp';
import { showAlert, showSnackbarMessage, showToast } from '../core/messages';
import type { ActionResult } from '../core/serverCalls';
import { files } from '../platform/files';
import { sharing } from '../platform/sharing';

/** The address of a file that the service makes at once, or why there is none. */
type MadeFile = Promise<ActionResult<{ url: string }>>;

async function addressOf(file: MadeFile) {
  const { url, message } = await file;
  if (message) showSnackbarMessage({ message, isError: true, delay: 200 });
  return url;
}

/** Opens, saves or prints a report. */
export async function getReport(file: MadeFile, how: Omit<Parameters<typeof downloadAndPrint>[0], 'url'>) {
  const url = await addressOf(file);
  if (url) await downloadAndPrint({ url, ...how });
}

type Share = { getFile: () => MadeFile; fileName: string; mobileNo?: string; channel: 'whatsapp' | 'other' };

/** Sends a report as a file: straight to the customer's chat, or wherever the user likes. */
export async function sharePdf({ getFile, fileName, mobileNo, channel }: Share) {
  const { granted } = await writeExternalStoragePermission();
  if (!granted) return showAlert({ title: t('error.name'), message: t('permission.storage.error'), buttons: [{ text: 'Okay' }] });
  const { whatsapp, whatsappBusiness } = await installedWhatsAppPackage();
  if (channel === 'whatsapp' && !whatsapp && !whatsappBusiness) return showToast(t('message.whatsappNotInstalled'));

  const url = await addressOf(getFile());
  if (!url) return;
  const saved = await files.download(url, fileName, 'downloads').catch(() => undefined);
  if (!saved || (channel === 'whatsapp' && !mobileNo)) return showAlert({ title: t('error.name') });
  const shared = { text: 'Invoice', file: saved.uri, fileName: 'Invoice' };
  const work =
    channel === 'whatsapp'
      ? sharing.toWhatsApp(whatsappBusiness ? 'com.whatsapp.w4b' : 'com.whatsapp', shared, `91${mobileNo}`)
      : sharing.open(shared);
  // Whoever turns back in the other app has changed his mind.
  await work.catch(() => undefined);
}
