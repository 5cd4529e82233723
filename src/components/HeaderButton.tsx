import { StyleSheet } from 'react-native';
import { color, size, space } from '../core/theme';
import { AppText, littleLarger } from './AppText';
import { Icon } from './Icon';
import { Press } from './Press';

type Props = { icon: string; caption: string; onPress: () => void };

/** An icon over a small word, at the right end of a screen's header. */
export const HeaderButton = ({ icon, caption, onPress }: Props) => (
  <Press accessibilityLabel={caption} onPress={onPress} style={styles.button}>
    <Icon family="MaterialCommunityIcons" name={icon} size={25} color={color.white} />
    <AppText tone="white" align="center" room={WIDEST} maxFontSizeMultiplier={littleLarger} style={styles.caption}>
      {caption}
    </AppText>
  </Press>
);

/** A longer caption would push against the title. */
const WIDEST = 72;

const styles = StyleSheet.create({
  button: { minWidth: size.touch, minHeight: size.touch, marginRight: space.xs, alignItems: 'center', justifyContent: 'center' },
  caption: { maxWidth: WIDEST, fontSize: 12, lineHeight: 15, fontWeight: '700' },
});
