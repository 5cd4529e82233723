import { useState } from 'react';

/**
 * For a form in a sheet: what it is opened with, and whether it shows. A new `key` makes it anew with each opening, while on
 * its way out it still shows what it was about. Given a first subject, it opens together with its screen.
 */
export function useOpening<Subject>(first?: Subject) {
  const [{ key, subject, visible }, set] = useState({ key: 0, subject: first, visible: first !== undefined });
  // They stay the same, so that a row that has them is not drawn again.
  const [steps] = useState(() => ({
    open: (about?: Subject) => set((held) => ({ key: held.key + 1, subject: about, visible: true })),
    close: () => set((held) => ({ ...held, visible: false })),
  }));
  return { key, subject, visible, ...steps };
}
