/*
 * Puts two cards at the foot of the dashboard, one for the customise screen and one for the
 * drawer. The first also makes sure that the store holds tiles before its screen opens.
 */
import { StyleSheet } from 'react-native';
import { AppText, littleLarger } from '../components/AppText';
import { CardLayout, useHalfCardRoom } from '../components/CardLayout';
import { Icon } from '../components/Icon';
import { FootStrip } from '../components/Page';
import { items } from '../core/dashboardTiles';
import { openDrawer } from '../core/drawer';
import { useText } from '../core/i18n';
import { navigate } from '../core/navigation';
import { store } from '../core/store';
import { color, size, space } from '../core/theme';
import { addNewDashboardItems } from './dashboardActions';

export function FooterComponent() {
  const t = useText();
  return (
    <FootStrip style={styles.footer}>
      <FootCard title={t('customiseDashboard.customize')} icon="dashboard-customize" onPress={customize} />
      <FootCard title={t('customiseDashboard.menu')} icon="menu" onPress={openDrawer} />
    </FootStrip>
  );
}

function customize() {
  // Has to come before the navigation. The customise screen treats built-in tiles that are not
  // stored as new, so with an empty list each of them would get a badge. A list that has tiles is
  // left alone, which keeps the user's order.
  if (store.getState().dashboardItems.dashboardItems.length === 0) addNewDashboardItems(items);
  navigate('customizeDashboard');
}

/** The width of the icon beside the title. */
const ICON_SPACE = 20;

/**
 * The title gets what the icon leaves: of 150 for half a card, 130 remain. The hook runs on each
 * render although it stands inside the JSX, and must not move behind a condition.
 */
const FootCard = ({ title, icon, onPress }: { title: string; icon: string; onPress: () => void }) => (
  <CardLayout onPress={onPress} cardStyle={styles.card} cardItemStyle={styles.content}>
    <AppText
      kind="strong"
      align="center"
      numberOfLines={2}
      room={useHalfCardRoom() - ICON_SPACE}
      maxFontSizeMultiplier={littleLarger}
      style={styles.title}
    >
      {title}
    </AppText>
    <Icon name={icon} color={color.brandDark} />
  </CardLayout>
);

const styles = StyleSheet.create({
  footer: { flexDirection: 'row', gap: space.s, paddingHorizontal: space.s, paddingTop: space.xs },
  card: { flex: 1, margin: 0, marginBottom: space.xs },
  content: {
    minHeight: size.touch,
    paddingVertical: 0,
    paddingHorizontal: space.xs,
    flexDirection: 'row',
    gap: space.xs,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { flexShrink: 1 },
});
