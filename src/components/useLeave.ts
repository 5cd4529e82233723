import { NavigationContext } from '@react-navigation/native';
import { use } from 'react';
import { goBack, navigate, replace } from '../core/navigation';
import { noteContentMoved } from '../core/taps';

/**
 * Navigation for after a request: `const { goBack } = useLeave()`. These functions do nothing if the user has left the screen, so that a
 * late response never closes another one.
 */
export function useLeave() {
  // Undefined in sheets, which are outside the screens.
  const navigation = use(NavigationContext);
  const hasLeft = () => navigation?.isFocused() === false;
  const ifStillHere =
    <Arguments extends unknown[]>(leave: (...where: Arguments) => unknown) =>
    (...where: Arguments) => {
      if (hasLeft()) return;
      noteContentMoved();
      leave(...where);
    };
  return {
    hasLeft,
    goBack: ifStillHere(goBack),
    replace: ifStillHere(replace) as typeof replace,
    navigate: ifStillHere(navigate) as typeof navigate,
  };
}
