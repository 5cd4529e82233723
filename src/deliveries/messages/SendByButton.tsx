/*
 * Draws a label of up to two lines beside a white icon and passes a press on to its parent,
 * keeping no state of its own. The translated label is also what a screen reader reads out.
 */
import { StyleSheet } from 'react-native';
import { AppText, littleLarger } from '../../components/AppText';
import { Icon } from '../../components/Icon';
import { Press } from '../../components/Press';
import { useText } from '../../core/i18n';
import { color, size, space } from '../../core/theme';

/** The header button that opens the choice of apps for delivery messages. */
export function SendByButton({ onPress }: { onPress: () => void }) {
  const t = useText();
  return (
    <Press accessibilityLabel={t('label.sendVia')} onPress={onPress} style={styles.button}>
      <AppText
        kind="note"
        tone="white"
        numberOfLines={2}
        align="right"
        room={TEXT_WIDTH}
        maxFontSizeMultiplier={littleLarger}
        style={styles.text}
      >
        {t('label.sendVia')}
      </AppText>
      <Icon family="MaterialCommunityIcons" name="whatsapp" size={24} color={color.white} />
    </Press>
  );
}

/**
 * Used both as the `room` given to the text and as its `maxWidth` in the style, so the two can't
 * drift apart.
 */
const TEXT_WIDTH = 70;

const styles = StyleSheet.create({
  button: { minHeight: size.touch, paddingHorizontal: space.s, flexDirection: 'row', alignItems: 'center', gap: space.xs },
  text: { maxWidth: TEXT_WIDTH, fontWeight: '700' },
});
