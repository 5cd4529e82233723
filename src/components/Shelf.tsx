import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useBrand } from '../core/side';
import { radius } from '../core/theme';

type Props = {
  /** The height, if the shelf lies behind the content that follows. By default, it surrounds its children. */
  behind?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Continues the header's colour below the header, behind the first card or field. */
export function Shelf({ behind, style, children }: Props) {
  const place = behind !== undefined && [styles.behind, { height: behind }];
  return <View style={[styles.shelf, { backgroundColor: useBrand() }, place, style]}>{children}</View>;
}

const styles = StyleSheet.create({
  shelf: { borderBottomLeftRadius: radius.panel, borderBottomRightRadius: radius.panel },
  behind: { position: 'absolute', top: 0, left: 0, right: 0 },
});
