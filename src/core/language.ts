import { changeInAppLanguage, changeLanguage } from './authActions';
import { FALLBACK_LANGUAGE, showLanguage } from './i18n';
import { showSnackbarMessage } from './messages';
import { Permission } from './Permission';
import { createSignal } from './signal';

/** Whether the language picker shows; it stands once at the root. */
export const languagePicker = createSignal(false);
export const openLanguageModal = () => languagePicker.set(true);

/** Switches the interface first and keeps the choice after, on the device or, for a signed-in user, with the service. */
export async function chooseLanguage(code: string) {
  const isShown = showLanguage(code || FALLBACK_LANGUAGE);
  if (Permission.isLoggedIn()) void changeLanguage(code);
  else changeInAppLanguage(code);
  if (!(await isShown))
    showSnackbarMessage({ message: 'This language could not be loaded. Please try again when you are online.', isError: true });
}
