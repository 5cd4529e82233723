import { StyleSheet } from 'react-native';
import { AppText } from '../../components/AppText';
import { Icon, type IconProps } from '../../components/Icon';
import { Press } from '../../components/Press';
import { color, radius, space } from '../../core/theme';

type Props = { lines: string[]; icon: Omit<IconProps, 'size' | 'color'>; onPress: () => unknown };

/** A button that shares, saves or prints an invoice in one way. Three of them fit side by side. */
export const ShareTarget = ({ lines, icon, onPress }: Props) => (
  <Press accessibilityLabel={lines.join(' ')} onPress={() => void onPress()} style={styles.target}>
    <Icon {...icon} size={28} color={color.brandDark} />
    {lines.map((line) => (
      <AppText key={line} kind="note" align="center" numberOfLines={1}>
        {line}
      </AppText>
    ))}
  </Press>
);

const styles = StyleSheet.create({
  target: {
    width: '31%',
    minHeight: 84,
    padding: space.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: color.line,
  },
});
