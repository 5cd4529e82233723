/*
 * Draws one row with an icon and a translated title, and on a press closes the menu and passes the
 * item to the shared menu actions. The row knows nothing of what an action does.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Icon } from '../components/Icon';
import { Press } from '../components/Press';
import { closeDrawer } from '../core/drawer';
import { useText } from '../core/i18n';
import { handleClickAndNavigate } from '../core/menuActions';
import { useBrand } from '../core/side';
import { size, space, type Tone } from '../core/theme';
import type { DrawerItem } from './drawerItem';

/** A menu entry, for both sides of the app. */
export function RenderDrawerItem({ item, tone }: { item: DrawerItem; tone?: Tone }) {
  // The tone affects the title alone. The icon colour comes from useBrand, a hook called inside
  // the JSX, which must stay unconditional there.
  const t = useText();
  return (
    <Press
      style={styles.row}
      onPress={() => {
        // Closing comes first, so the menu is already on its way out when the action opens a
        // screen or a message.
        closeDrawer();
        handleClickAndNavigate({ item });
      }}
    >
      <View style={styles.icon}>
        <Icon family={item.iconClass} name={item.iconName} size={18} color={useBrand()} />
      </View>
      <AppText tone={tone} style={styles.title}>
        {t(item.title)}
      </AppText>
    </Press>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: size.touch,
    paddingVertical: space.xs,
    paddingHorizontal: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
  },
  icon: { width: 24, alignItems: 'center' },
  title: { flex: 1, fontWeight: '700' },
});
