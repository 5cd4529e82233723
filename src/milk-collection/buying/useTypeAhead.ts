import { useRef, useState } from 'react';

/**
 * What is typed for the next one while a purchase is on its way, word by word, each but the last ended by the keypad's own key.
 * Without it, of a code that is typed across the answer only the end would count, and name somebody else.
 */
export function useTypeAhead() {
  const [words, setWords] = useState<string[]>();
  // A key may come before the next drawing.
  const latest = useRef(words);
  function keep(next?: string[]) {
    latest.current = next;
    setWords(next);
  }
  return {
    /** As it stands in the field; nothing while no purchase is on its way. */
    text: words?.at(-1),
    begin: (typed = ['']) => keep(typed),
    type: (text: string) => keep([...(latest.current ?? []).slice(0, -1), text]),
    /** Pressed in impatience, with nothing typed, it ends no word. */
    endWord: () => latest.current?.at(-1) && keep([...latest.current, '']),
    end() {
      const typed = latest.current ?? [''];
      keep();
      return typed;
    },
  };
}
