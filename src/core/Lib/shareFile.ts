import { files } from '../../platform/files';
import { sharing } from '../../platform/sharing';
import { t } from '../i18n';
import { showAlert, showToast } from '../messages';
import { copyText } from './links';
import { writeExternalStoragePermission } from './phonePermissions';
import { anyWhatsApp, chatOf, findWhatsApp, type WhatsAppKind } from './whatsApp';

type Shared = {
  via: WhatsAppKind | 'anyWhatsApp' | 'other';
  /** Ten digits; whose number is missing is asked for in the other app. */
  mobileNo?: string;
  /** Left out where the service names it. */
  fileName?: string;
  /** What it is called in the other app; else by its file name. */
  title?: string;
  /** What the message beside the file says. */
  text?: string;
  /** Makes the file and gives its address, once the way is clear; why there is none has been told. */
  getFile: () => Promise<{ url?: string; filename?: string }>;
};

/** Sends a file that the service makes: straight to a chat, or to whatever the share sheet offers. Tells whether the phone has taken it. */
export async function shareFile({ via, mobileNo, fileName, title, text, getFile }: Shared): Promise<boolean> {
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
  const saved = url && (await files.download(url, name, 'app').catch(tellFailure));
  if (!saved) return false;
  const shared = { text, file: saved.uri, fileName: name, title };
  // Whoever turns back in the other app has changed his mind.
  void (app ? sharing.toWhatsApp(app, shared, chatOf(mobileNo)) : sharing.open(shared)).catch(() => undefined);
  return true;
}

/** Opens the share sheet. Where a browser has none the text is copied, to be pasted beside the picture that was saved, and it says false. */
export async function share(shared: Parameters<typeof sharing.open>[0]): Promise<boolean> {
  const isShared = await sharing.open(shared);
  if (!isShared) await copyText(shared.text ?? '', 'Copied');
  return isShared;
}

function tellFailure(failure: { code?: string; message?: string }) {
  showAlert({ title: failure.code ?? t('error.name'), message: failure.message });
}
