import { type ReactNode, useMemo } from 'react';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

/** Tells its children how much of their lower edge is covered: `useSafeAreaInsets().bottom` returns `value` there. */
export function BottomInset({ value: bottom, children }: { value: number; children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const changed = useMemo(() => ({ ...insets, bottom }), [insets, bottom]);
  return <SafeAreaInsetsContext value={changed}>{children}</SafeAreaInsetsContext>;
}
