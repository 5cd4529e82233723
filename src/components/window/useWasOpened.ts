import { useState } from 'react';

/** True from the first opening of a window on. What the window needs can wait for it, and then stays loaded. */
export function useWasOpened(visible: boolean): boolean {
  const [wasOpened, setWasOpened] = useState(visible);
  if (visible && !wasOpened) setWasOpened(true);
  return wasOpened;
}
