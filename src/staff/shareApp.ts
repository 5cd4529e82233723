import { t } from '../core/i18n';
import { share } from '../core/Lib/shareFile';
import { showAlert, showSnackbarMessage } from '../core/messages';
import { settings } from '../core/settings';

/** Sends a delivery person the address of the app, and the number to sign in with. */
export async function shareApp(mobileNo: string) {
  if (settings.isCloneApp !== 'false')
    return showAlert({ title: t('label.share'), message: 'Please share the apk that we shared with you.' });
  try {
    const isShared = await share({ text: t('message.shareDBQuelmora', { url: settings.appLink, mobileNo }) });
    if (isShared) showSnackbarMessage({ message: 'shared succefully' });
  } catch (failure) {
    // Sharing also throws if the user closes the share sheet.
    showSnackbarMessage({ message: failure instanceof Error ? failure.message : String(failure) });
  }
}
