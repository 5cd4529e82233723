import { NavigationContext, useIsFocused } from '@react-navigation/native';
import { Activity, type ReactNode, useContext } from 'react';
import { Platform } from 'react-native';

/**
 * Pauses a long list while another screen covers it. In a browser, a covered screen has no size: the list would measure its rows as 0 high,
 * conclude that all of them fit, and render thousands. On a phone, the sizes stay.
 */
export function RestsWhileHidden({ children }: { children: ReactNode }) {
  const isInScreen = useContext(NavigationContext) !== undefined;
  return Platform.OS === 'web' && isInScreen ? <Resting>{children}</Resting> : children;
}

const Resting = ({ children }: { children: ReactNode }) => <Activity mode={useIsFocused() ? 'visible' : 'hidden'}>{children}</Activity>;
