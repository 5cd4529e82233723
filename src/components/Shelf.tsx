import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useBrand } from '../core/side';
import { radius } from '../core/theme';

/** The header's colour runs on under the first thing that is touched. */
export function Shelf({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  return <View style={[styles.shelf, { backgroundColor: useBrand() }, style]}>{children}</View>;
}

const styles = StyleSheet.create({
  shelf: { borderBottomLeftRadius: radius.panel, borderBottomRightRadius: radius.panel },
});
