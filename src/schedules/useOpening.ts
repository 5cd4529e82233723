import { useState } from 'react';

/**
 * For a form in a sheet: what it is opened with, and whether it shows. A new `key` makes it anew with each opening, while on
 * its way out it still shows what it was about.
 */
export function useOpening<Subject>() {
  const [{ key, subject, visible }, set] = useState<{ key: number; subject?: Subject; visible: boolean }>({ key: 0, visible: false });
  return {
    key,
    subject,
    visible,
    open: (about?: Subject) => set({ key: key + 1, subject: about, visible: true }),
    close: () => set({ key, subject, visible: false }),
  };
}
