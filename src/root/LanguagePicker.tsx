import { useWasOpened } from '../components/window/useWasOpened';
import { languagePicker } from '../core/language';
import { lazy } from '../core/lazy';

const load = async () => ({ default: (await import('../components/window/LanguagePickerModal')).LanguagePickerModal });
const LanguagePickerModal = lazy(load, () => null);

/** Loads the language picker when it first opens. It then stays, to remember the marked language. */
export function LanguagePicker() {
  return useWasOpened(languagePicker.use()) && <LanguagePickerModal />;
}
