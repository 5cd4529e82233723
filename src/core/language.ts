import { changeInAppLanguage, changeLanguage as tellLanguage } from './authActions';
import { changeLanguage, FALLBACK_LANGUAGE } from './i18n';
import { Permission } from './Permission';
import { createSignal } from './signal';

/** Whether the language picker shows; it stands once at the root. */
export const languagePicker = createSignal(false);
export const openLanguageModal = () => languagePicker.set(true);

/** Switches the interface first and keeps the choice after, on the device or, for a signed-in user, with the service. */
export function changeAppLanguage(code: string) {
  void changeLanguage(code || FALLBACK_LANGUAGE);
  if (Permission.isLoggedIn()) void tellLanguage(code);
  else changeInAppLanguage(code);
}
