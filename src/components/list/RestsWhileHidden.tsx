import { NavigationContext, useIsFocused } from '@react-navigation/native';
import { Activity, memo, type ReactNode, useContext, useEffect, useState } from 'react';
import { Platform } from 'react-native';

type Props = { rowCount: number; children: ReactNode };

/**
 * Pauses a long list while another screen covers it. In a browser, a covered screen has no size: the list would measure its rows as 0 high,
 * conclude that all of them fit, and render thousands. On a phone, the sizes stay.
 */
export function RestsWhileHidden(list: Props) {
  const isInScreen = useContext(NavigationContext) !== undefined;
  return Platform.OS === 'web' && isInScreen ? <Resting {...list} /> : list.children;
}

function Resting(list: Props) {
  const isFocused = useIsFocused();
  const [isAwake, setAwake] = useState(isFocused);
  useEffect(() => setAwake(isFocused), [isFocused]);
  return (
    <Activity mode={isFocused ? 'visible' : 'hidden'}>
      <Held {...list} isAwake={isFocused && isAwake} />
    </Activity>
  );
}

/** `FlashList` throws if rows disappear while it is hidden, so it gets the shorter list only after it shows again. */
const Held = memo(
  ({ children }: Props & { isAwake: boolean }) => children,
  (shown, { isAwake, rowCount }) => !isAwake && rowCount < shown.rowCount,
);
