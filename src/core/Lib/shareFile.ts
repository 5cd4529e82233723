import { files } from '../../platform/files';
import { sharing } from '../../platform/sharing';
import { t } from '../i18n';
import { showAlert, showToast } from '../messages';
import { copyText } from './links';
import { writeExternalStoragePermission } from './phonePermissions';
import { anyWhatsApp, chatOf, findWhatsApp, type WhatsAppKind } from './whatsApp';

type Shared = {
  via: WhatsAppKind | 'anyWhatsApp' | 'other';
  /** Ten digits. Without a number, the user picks the recipient in the other app. */
  mobileNo?: string;
  /** By default, the name that the service gives the file. */
  fileName?: string;
  /** The file's name in the other app; `fileName` by default. */
  title?: string;
  /** The message that goes with the file. */
  text?: string;
  /** Keeps the file in the phone's Download folder. */
  isKept?: boolean;
  /** Has the service create the file. Runs only if the phone can share it, and shows errors itself. */
  getFile: () => Promise<{ url?: string; filename?: string }>;
};

/** Shares a file of the service in a WhatsApp chat or by the share sheet. Returns whether it was handed over. */
export async function shareFile({ via, mobileNo, fileName, title, text, isKept, getFile }: Shared): Promise<boolean> {
  const { granted } = await writeExternalStoragePermission();
  if (!granted) {
    showAlert({ title: t('error.name'), message: t('permission.storage.error'), buttons: [{ text: 'Okay' }] });
    return false;
  }
  const app = via === 'other' ? undefined : await (via === 'anyWhatsApp' ? anyWhatsApp() : findWhatsApp(via));
  if (via === 'anyWhatsApp' && !app) showToast(t('message.whatsappNotInstalled'));
  if (via !== 'other' && !app) return false;

  const { url, filename = 'Report.pdf' } = await getFile();
  const name = fileName ?? filename;
  const saved = url && (await files.download(url, name, isKept ? 'shared' : 'app').catch(tellFailure));
  if (!saved) return false;
  const shared = { text, file: saved.uri, fileName: name, title };
  // An error here only means that the user has cancelled in the other app.
  void (app ? sharing.toWhatsApp(app, shared, chatOf(mobileNo)) : sharing.open(shared)).catch(() => undefined);
  return true;
}

/** Opens the share sheet. A browser without one saves the file instead; then this copies the text and returns false. */
export async function share(shared: Parameters<typeof sharing.open>[0]): Promise<boolean> {
  const isShared = await sharing.open(shared);
  if (!isShared) await copyText(shared.text ?? '', 'Copied');
  return isShared;
}

function tellFailure(failure: { code?: string; message?: string }) {
  showAlert({ title: failure.code ?? t('error.name'), message: failure.message });
}
