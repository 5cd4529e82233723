import { changeInAppLanguage, changeLanguage } from './authActions';
import { showLanguage } from './i18n';
import { showSnackbarMessage } from './messages';
import { Permission } from './Permission';
import { createSignal } from './signal';

/** Whether the language picker is open. */
export const languagePicker = createSignal(false);
export const openLanguageModal = () => languagePicker.set(true);

/** Switches the language at once, then saves the choice: with the service for a signed-in user, otherwise on the device. */
export async function chooseLanguage(code: string) {
  const isShown = showLanguage(code);
  if (Permission.isLoggedIn()) void changeLanguage(code);
  else changeInAppLanguage(code);
  if (!(await isShown))
    showSnackbarMessage({ message: 'This language could not be loaded. Please try again when you are online.', isError: true });
}
