import { permissions } from '../../platform/permissions';
import { t } from '../i18n';
import { showAlert, showSnackbarMessage } from '../messages';

export const openSettings = () => permissions.openSettings().catch(() => undefined);

/** Needed to save and share files. Newer versions of Android grant it without asking. */
export const writeExternalStoragePermission = async () => ({ granted: (await permissions.request('storage')) === 'granted' });

/** Needed to find printers. If the user refuses, an alert leads to the settings; the callback runs once they have answered it. */
export async function btPermissions(callback: () => void) {
  try {
    if ((await permissions.request('bluetooth')) === 'granted') return { success: true };
    showAlert({
      title: t('label.allowNearbyDevices'),
      message: t('label.toUseThisFeatures'),
      buttons: [
        { text: t('btn.cancel'), cancel: true, onPress: callback },
        {
          text: t('label.gotoSetting'),
          onPress: () => {
            void openSettings();
            callback();
          },
        },
      ],
    });
  } catch {
    showSnackbarMessage({ message: t('error.500'), isError: true });
  }
  return { success: false };
}
