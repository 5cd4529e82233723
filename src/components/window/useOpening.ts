import { useState } from 'react';

/**
 * The state of a form in a sheet: the record that it was opened for (`subject`), and whether it is visible. Give the form the `key`, which
 * is new each time it opens, so that it starts afresh. `subject` stays during the exit animation. With a `first` subject, the form is open
 * from the start.
 */
export function useOpening<Subject>(first?: Subject) {
  const [{ key, subject, visible }, set] = useState({ key: 0, subject: first, visible: first !== undefined });
  // Always the same function, so that rows that get it don't render again.
  const [open] = useState(() => (about?: Subject) => set((held) => ({ key: held.key + 1, subject: about, visible: true })));
  /** Only closes the form for which it was made: when a slow save ends, another form may be open. */
  const close = () => set((held) => (held.key === key ? { ...held, visible: false } : held));
  return { key, subject, visible, open, close };
}
