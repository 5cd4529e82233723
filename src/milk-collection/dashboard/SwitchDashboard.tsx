/*
 * Draws a card with a text and an arrow, and leaves the whole change of side to `handleSwitch`, as
 * it keeps no state of its own.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout } from '../../components/CardLayout';
import { Picture } from '../../components/Picture';
import { useText } from '../../core/i18n';
import { handleSwitch } from '../../core/menuActions';
import { space } from '../../core/theme';

/** Switches back to the sale and delivery side. */
export function SwitchDashboard() {
  const t = useText();
  return (
    <CardLayout onPress={handleSwitch} cardItemStyle={styles.content}>
      <AppText kind="strong" style={styles.text}>
        {t('collection.label.buyProductMode')}
      </AppText>
      <Picture name="arrowMCRightIcon" />
    </CardLayout>
  );
}

/**
 * The text takes all the width left over, which pushes the arrow to the far edge.
 */
const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  text: { flex: 1 },
});
