import { useState } from 'react';

/**
 * For a form in a sheet: what it is opened with, and whether it shows. A new `key` makes it anew with each opening, while on
 * its way out it still shows what it was about. Given a first subject, it opens together with its screen.
 */
export function useOpening<Subject>(first?: Subject) {
  const [{ key, subject, visible }, set] = useState({ key: 0, subject: first, visible: first !== undefined });
  return {
    key,
    subject,
    visible,
    open: (about?: Subject) => set({ key: key + 1, subject: about, visible: true }),
    close: () => set({ key, subject, visible: false }),
  };
}
