/*
 * Overwrites the stored tiles with the built-in ones, sorted for this user.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '../components/AppText';
import { Press } from '../components/Press';
import { getSortedDashboardItems, items } from '../core/dashboardTiles';
import { useText } from '../core/i18n';
import { useAppSelector } from '../core/store';
import { size, space } from '../core/theme';
import { addDashboardItems, tellDashboardUpdated } from './dashboardActions';

/** The header button of the customise screen, which restores the default tiles and their order. */
export function ResetDashboardBtn() {
  const t = useText();
  const user = useAppSelector((state) => state.user.user);
  // These accounts see the opt-in on this screen, with no list that could be reset.
  if (!user.isCustomiseDashboard) return null;
  return (
    <Press
      style={styles.button}
      onPress={() => {
        // Replaces the whole list in one step, and with it the user's order and choice of hidden
        // tiles. The action carries only tiles, not the number per row.
        addDashboardItems(getSortedDashboardItems(items, user));
        tellDashboardUpdated();
      }}
    >
      <AppText kind="strong" tone="white">
        {t('customiseDashboard.reset')}
      </AppText>
    </Press>
  );
}

const styles = StyleSheet.create({ button: { minHeight: size.touch, paddingHorizontal: space.m, justifyContent: 'center' } });
