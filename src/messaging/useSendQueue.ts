import { useState } from 'react';
import { toggled } from '../core/Lib/values';

export type SendQueue = ReturnType<typeof useSendQueue>;

/** Whom something goes to, one with each press: chosen singly or all at once, and served in that order. */
export function useSendQueue(offered: readonly number[]) {
  const [chosen, setChosen] = useState<number[]>([]);
  const [total, setTotal] = useState(0);
  const [wasAll, setAll] = useState(false);
  // Somebody may be offered no more since he was chosen.
  const isOffered = new Set(offered);
  const ids = chosen.filter((id) => isOffered.has(id));
  const isAll = wasAll && ids.length > 0;

  function choose(wanted: number[]) {
    setChosen(wanted);
    setTotal(wanted.length);
  }
  return {
    ids,
    /** So many were chosen before the first was served. */
    total,
    isAll,
    toggle: (id: number) => choose(toggled(ids, id)),
    toggleAll() {
      choose(isAll ? [] : [...offered]);
      setAll(!isAll);
    },
    noteSent: (id: number) => setChosen((held) => held.filter((one) => one !== id)),
  };
}
