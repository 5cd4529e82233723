import { useState } from 'react';
import { toggled } from '../core/Lib/values';

export type SendQueue = ReturnType<typeof useSendQueue>;

/** The recipients of messages that are sent one by one, in the order in which they were selected. */
export function useSendQueue(offered: readonly number[]) {
  const [chosen, setChosen] = useState<number[]>([]);
  const [total, setTotal] = useState(0);
  const [isAll, setAll] = useState(false);
  // A selected customer may have disappeared from the list.
  const isOffered = new Set(offered);
  const ids = chosen.filter((id) => isOffered.has(id));

  function choose(wanted: number[]) {
    setChosen(wanted);
    setTotal(wanted.length);
  }
  return {
    ids,
    /** How many were selected before the first message was sent. */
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
