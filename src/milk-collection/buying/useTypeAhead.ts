import { useRef, useState } from 'react';
import type { Place } from './useCursor';

/** Each word but the last was ended by the keypad's own key. */
type Typed = { words: string[]; place?: Place };

/**
 * What is typed for the next one while a purchase is on its way: the field for the code takes it. Without it, of a code that is
 * typed across the answer only the end would count, and name somebody else.
 */
export function useTypeAhead() {
  const [typed, setTyped] = useState<Typed>();
  // A key may come before the next drawing.
  const latest = useRef(typed);
  function keep(next?: Typed) {
    latest.current = next;
    setTyped(next);
  }
  return {
    /** As it stands in the field; nothing while no purchase is on its way. */
    text: typed?.words.at(-1),
    begin: (words = ['']) => keep({ words }),
    type: (text: string) => latest.current && keep({ ...latest.current, words: [...latest.current.words.slice(0, -1), text] }),
    /** Pressed in impatience, with nothing typed, it ends no word. */
    endWord: () => latest.current?.words.at(-1) && keep({ words: [...latest.current.words, ''] }),
    /** The answer is there, but until the cursor has arrived at its place, the keys still come here. */
    standFor: (place: Place, word: string) => keep({ words: [word], place }),
    place: () => latest.current?.place ?? 'code',
    end() {
      const words = latest.current?.words ?? [''];
      if (latest.current) keep();
      return words;
    },
  };
}
