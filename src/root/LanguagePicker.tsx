import { lazy, Suspense, useState } from 'react';
import { languagePicker } from '../core/language';

const LanguagePickerModal = lazy(async () => ({ default: (await import('../components/LanguagePickerModal')).LanguagePickerModal }));

/** Loads the picker when it is first opened, and keeps it from then on: it remembers the marked language. */
export function LanguagePicker() {
  const isOpen = languagePicker.use();
  const [wasOpened, setWasOpened] = useState(isOpen);
  if (isOpen && !wasOpened) setWasOpened(true);
  return (
    wasOpened && (
      <Suspense>
        <LanguagePickerModal />
      </Suspense>
    )
  );
}
