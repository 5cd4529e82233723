import { NavigationContext, useIsFocused } from '@react-navigation/native';
import { Activity, type ReactNode, useContext } from 'react';
import { Platform } from 'react-native';

/**
 * A browser takes the screen under another one off the page. A long list would then measure its rows as 0 high, find that all
 * of them fit and draw thousands: so it rests until its screen is back. A phone keeps the sizes.
 */
export function RestsWhileHidden({ children }: { children: ReactNode }) {
  const isInScreen = useContext(NavigationContext) !== undefined;
  return Platform.OS === 'web' && isInScreen ? <Resting>{children}</Resting> : children;
}

const Resting = ({ children }: { children: ReactNode }) => <Activity mode={useIsFocused() ? 'visible' : 'hidden'}>{children}</Activity>;
