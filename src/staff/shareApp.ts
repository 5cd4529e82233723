import { t } from '../core/i18n';
import { showAlert, showSnackbarMessage } from '../core/messages';
import { settings } from '../core/settings';
import { sharing } from '../platform/sharing';

/** Tells a delivery person where the app is, and the number to sign in with. */
export async function shareApp(mobileNo: string) {
  if (settings.isCloneApp !== 'false')
    return showAlert({ title: t('label.share'), message: 'Please share the apk that we shared with you.' });
  try {
    const done = await sharing.open({ text: t('message.shareDBQuelmora', { url: settings.appLink, mobileNo }) });
    showSnackbarMessage({ message: done === 'copied' ? 'Copied' : 'shared succefully' });
  } catch (failure) {
    // Closing the share sheet counts as one too.
    showSnackbarMessage({ message: failure instanceof Error ? failure.message : String(failure) });
  }
}
