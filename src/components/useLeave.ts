import { NavigationContext } from '@react-navigation/native';
import { use } from 'react';
import { goBack, navigate, replace } from '../core/navigation';
import { noteContentMoved } from '../core/taps';

/**
 * The ways out of the screen that uses this, for after a call: `const { goBack } = useLeave()`. They do nothing once the
 * user has left it, so that an answer which comes late never moves another screen.
 */
export function useLeave() {
  // A sheet stands outside the screens.
  const navigation = use(NavigationContext);
  const ifStillHere =
    <Arguments extends unknown[]>(leave: (...where: Arguments) => unknown) =>
    (...where: Arguments) => {
      if (navigation?.isFocused() === false) return;
      noteContentMoved();
      leave(...where);
    };
  return {
    goBack: ifStillHere(goBack),
    replace: ifStillHere(replace) as typeof replace,
    navigate: ifStillHere(navigate) as typeof navigate,
  };
}
