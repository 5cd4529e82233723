import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';

let changes = 0;

/** A payment, a delivered line or a charge was entered, corrected or deleted. */
export function noteDueChange() {
  changes += 1;
}

/**
 * For a screen that shows what customers owe: it reloads on the way back from others if that has changed there. Else
 * its next payment would begin with an old due.
 */
export function useDueChanges(reload: () => void) {
  const isFocused = useIsFocused();
  const known = useRef(changes);
  const comeBack = useEffectEvent(() => {
    if (known.current !== changes) reload();
  });
  useEffect(() => {
    if (!isFocused) return;
    comeBack();
    return () => {
      known.current = changes;
    };
  }, [isFocused]);
}
