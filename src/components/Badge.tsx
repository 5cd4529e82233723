import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, radius, type Tone } from '../core/theme';
import { AppText } from './AppText';

type Props = { value: number | string; tint?: string; tone?: Tone; style?: StyleProp<ViewStyle> };

/** A count on the corner of a control. Dark text on amber is readable in bright sunlight. */
export const Badge = ({ value, tint = color.amber, tone, style }: Props) => (
  <View style={[styles.badge, { backgroundColor: tint }, style]}>
    <AppText kind="note" tone={tone} maxFontSizeMultiplier={1} style={styles.value}>
      {value}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  badge: { minWidth: 20, height: 20, paddingHorizontal: 5, borderRadius: radius.round, alignItems: 'center', justifyContent: 'center' },
  value: { fontWeight: '700', lineHeight: 18 },
});
