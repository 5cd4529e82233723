import { LanguagePickerModal } from '../components/window/LanguagePickerModal';
import { useWasOpened } from '../components/window/useWasOpened';
import { languagePicker } from '../core/language';

/** Renders the language picker from its first opening on, so that it remembers the marked language. */
export const LanguagePicker = () => useWasOpened(languagePicker.use()) && <LanguagePickerModal />;
