import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useBrand } from '../core/side';
import { radius } from '../core/theme';

type Props = {
  /** How far it reaches down behind what follows it; without it, it lies around its children. */
  behind?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** The header's colour runs on under the first thing that is touched. */
export function Shelf({ behind, style, children }: Props) {
  const place = behind !== undefined && [styles.behind, { height: behind }];
  return <View style={[styles.shelf, { backgroundColor: useBrand() }, place, style]}>{children}</View>;
}

const styles = StyleSheet.create({
  shelf: { borderBottomLeftRadius: radius.panel, borderBottomRightRadius: radius.panel },
  behind: { position: 'absolute', top: 0, left: 0, right: 0 },
});
