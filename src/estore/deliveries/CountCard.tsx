/*
 * Shows one count on a coloured card with its icon and name. The title does double duty: it picks
 * the colours and the icon from the table, and it is the key of the translated name.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Icon } from '../../components/Icon';
import { Spinner } from '../../components/Spinner';
import { textOf, useText } from '../../core/i18n';
import { color, radius, space } from '../../core/theme';
import { type CountTitle, esoreOnetimeboxCard } from './delivery';

type Props = { title: CountTitle; count?: number; isLoading: boolean };

/** The number of store deliveries with a certain status. */
export function CountCard({ title, count, isLoading }: Props) {
  useText();
  const { backgroundColor, iconColor, iconName } = esoreOnetimeboxCard[title];
  // A spinner stands in for the number while it loads. After that, a missing count shows as a
  // dash, while 0 shows as 0.
  return (
    <View style={[styles.card, { backgroundColor }]}>
      <Icon family="Ionicons" name={iconName} size={30} color={iconColor} />
      {isLoading ? (
        <Spinner size="small" color={color.brand} style={styles.count} />
      ) : (
        <AppText style={styles.count}>{count ?? '-'}</AppText>
      )}
      <AppText align="center">{textOf('estore.countCard', title)}</AppText>
    </View>
  );
}

/**
 * The spinner and the number share `count`, whose least height equals the line height of 30, so
 * the card does not jump when the number arrives.
 */
const styles = StyleSheet.create({
  card: { width: '45%', padding: space.s, alignItems: 'center', borderRadius: radius.card },
  count: { minHeight: 30, fontSize: 20, lineHeight: 30, fontWeight: '700' },
});
