import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect } from 'react';
import { backButton } from '../../platform/backButton';

/** Handles the phone's back button while the screen is on top. Without `onBack`, the button closes the screen as usual. */
export function useBackPress(onBack?: () => void) {
  const press = useEffectEvent(() => onBack?.());
  const isTaken = useIsFocused() && onBack !== undefined;
  // A layout effect, so that it works as soon as the screen shows. An earlier press would close the screen.
  useLayoutEffect(() => {
    if (!isTaken) return;
    return backButton.listen(() => {
      press();
      return true;
    });
  }, [isTaken]);
}
