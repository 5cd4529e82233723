/*
 * Formats a number with `money` and shows it as text in a rounded frame.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { money } from '../core/Lib/numbers';
import { color, radius, space } from '../core/theme';

/**
 * 'brand' and 'brandDark' differ in the text alone, since both get the same border. 'danger'
 * changes the border too.
 */
type Props = { amount: number; tone?: 'brand' | 'brandDark' | 'danger' };

/** An amount with a border, which is red or green like the amount. */
export const AmountBadge = ({ amount, tone = 'brandDark' }: Props) => (
  <View style={[styles.badge, { borderColor: tone === 'danger' ? color.danger : color.brand }]}>
    <AppText kind="amount" tone={tone}>
      {money(amount)}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  badge: { paddingHorizontal: space.s, borderWidth: 1, borderRadius: radius.round },
});
