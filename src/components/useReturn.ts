import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';

/** Runs each time the user comes back to the screen from another one. */
export function useReturn(onReturn: () => void) {
  const isFocused = useIsFocused();
  const wasLeft = useRef(false);
  const comeBack = useEffectEvent(onReturn);
  useEffect(() => {
    if (isFocused && wasLeft.current) comeBack();
    wasLeft.current = !isFocused;
  }, [isFocused]);
}
