import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect } from 'react';
import { backButton } from '../../platform/backButton';

/** Takes the phone's back button while the screen is the one on top; without a function the button closes it as usual. */
export function useBackPress(onBack?: () => void) {
  const press = useEffectEvent(() => onBack?.());
  const isTaken = useIsFocused() && onBack !== undefined;
  // From the moment on which the screen shows: a press before that would close it.
  useLayoutEffect(() => {
    if (!isTaken) return;
    return backButton.listen(() => {
      press();
      return true;
    });
  }, [isTaken]);
}
