/*
 * Provides a pressable row with a tick and the bars that stand in for content while it loads. The
 * row keeps no state: it draws `checked`, and the caller must pass a new value after a press for
 * the tick to change.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../components/Icon';
import { Bone, Skeleton } from '../components/list/Placeholders';
import { Press, type PressProps } from '../components/Press';
import { useBrand } from '../core/side';
import { size, space } from '../core/theme';

/**
 * `label` is only read out by screen readers. What the user sees comes from `children`.
 */
type Props = Omit<PressProps, 'children'> & { label: string; checked: boolean; children: ReactNode };

/** A row with a tick at its end. Pressing the row anywhere changes the tick. */
export function TickLine({ label, checked, style, children, ...press }: Props) {
  const brand = useBrand();
  // `press` is spread last, so the caller's props win over those set here. `style` is taken out
  // before that and merged, or it would replace the row's layout.
  return (
    <Press repeats accessibilityRole="checkbox" accessibilityLabel={label} aria-checked={checked} style={[styles.line, style]} {...press}>
      <View style={styles.content}>{children}</View>
      <Icon name={checked ? 'check-circle' : 'radio-button-unchecked'} size={28} color={brand} />
    </Press>
  );
}

/** Placeholders for rows or cards that are loading. */
export const BarsLoader = ({ rows = 8, height = 70 }) => (
  <Skeleton rows={rows}>
    <View style={styles.bar}>
      <Bone width="100%" height={height} />
    </View>
  </Skeleton>
);

const styles = StyleSheet.create({
  line: { minHeight: size.touch, paddingVertical: space.xs, flexDirection: 'row', alignItems: 'center', gap: space.s },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.s },
  bar: { paddingHorizontal: space.s, paddingVertical: space.xs },
});
