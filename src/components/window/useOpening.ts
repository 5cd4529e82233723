import { useState } from 'react';

/**
 * For a form in a sheet: what it is opened with, and whether it shows. A new `key` makes it anew with each opening, while on
 * its way out it still shows what it was about. Given a first subject, it opens together with its screen.
 */
export function useOpening<Subject>(first?: Subject) {
  const [{ key, subject, visible }, set] = useState({ key: 0, subject: first, visible: first !== undefined });
  // It stays the same, so that a row that has it is not drawn again.
  const [open] = useState(() => (about?: Subject) => set((held) => ({ key: held.key + 1, subject: about, visible: true })));
  /** Ends this opening alone: a save that is slow to end must not close the form that was opened meanwhile. */
  const close = () => set((held) => (held.key === key ? { ...held, visible: false } : held));
  return { key, subject, visible, open, close };
}
