import { Fragment, type ReactNode, useId, useState } from 'react';

type WindowProps = { visible: boolean; onClose: () => void };

/**
 * Opens a window, often for a record, as in `edited.open(line)`. Put `edited.render(…)` into the JSX: it mounts the window anew at each
 * opening, so that forms start afresh. A closed window stays mounted, for its exit animation and for dialogs that it has opened. With a
 * `first` record, it is open from the start.
 */
export function useOpening<Subject = void>(first?: Subject) {
  const id = useId();
  const isOpen = first !== undefined;
  const [{ count, subject, visible }, set] = useState({ count: Number(isOpen), subject: first, visible: isOpen });
  // Always the same function, so that rows that get it don't render again.
  const [open] = useState(() => (about: Subject) => set((held) => ({ count: held.count + 1, subject: about, visible: true })));
  /** Only closes the window for which it was made: when a slow save ends, another one may be open. */
  const close = () => set((held) => (held.count === count ? { ...held, visible: false } : held));
  const render = (content: (window: WindowProps, subject: Subject) => ReactNode) =>
    count > 0 && <Fragment key={`${id} ${count}`}>{content({ visible, onClose: close }, subject as Subject)}</Fragment>;
  return { subject, visible, open, close, render };
}
