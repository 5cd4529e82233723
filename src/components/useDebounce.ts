import { useEffect, useRef } from 'react';

/** Returns a function that runs only the last of several calls, after a pause of this many milliseconds. */
export function useDebounce(milliseconds: number) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (run: () => void) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(run, milliseconds);
  };
}
