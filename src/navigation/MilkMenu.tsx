/*
 * Builds the whole menu as one scrolling column: a coloured header with the user, the switch to
 * the other side, the entries from a fixed table, and the app version. The entries go through
 * RenderDrawerItem, which closes the menu and then hands the item to the menu actions. The header
 * and the switch are separate components that read the store and the translations themselves, so
 * the menu passes them nothing.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Icon } from '../components/Icon';
import { Picture } from '../components/Picture';
import { Press } from '../components/Press';
import { useText } from '../core/i18n';
import { handleSwitch } from '../core/menuActions';
import { useAppSelector } from '../core/store';
import { color, radius, size, space } from '../core/theme';
import { device } from '../platform/device';
import { type DrawerItem, opens, runs } from './drawerItem';
import { RenderDrawerItem } from './RenderDrawerItem';

/**
 * The second argument is the action, which doubles as the React key below, so no two entries may
 * share one. For an entry made with opens it is the name of a screen: mcDashboard must match the
 * name registered in MilkNavigator. The titles are translation keys, translated at each render, so
 * the table can be built once and still follow the language.
 */
const items: DrawerItem[] = [
  runs('header.rateUs', 'rateUs', 'Ionicons', 'star-half-outline'),
  opens('label.dashboard', 'mcDashboard', 'SimpleLineIcons', 'speedometer'),
  opens('collection.label.buyProduct', 'mcBuyMilkProduct', 'MaterialCommunityIcons', 'battery-60'),
  opens('collection.label.sellers', 'mcSellers', 'SimpleLineIcons', 'people'),
  opens('collection.label.buyProductRecordBookNote', 'mcBuyMilkReport', 'SimpleLineIcons', 'book-open'),
  opens('collection.label.setFatSnfRate', 'mcRateChartSelection', 'SimpleLineIcons', 'settings'),
  opens('collection.label.payments', 'mcPaymentReport', 'MaterialIcons', 'payments'),
  opens('label.myProducts', 'myProducts', 'SimpleLineIcons', 'briefcase'),
  opens('label.expenseManager', 'expDashboard', 'MaterialIcons', 'category'),
  opens('label.expenseCategory', 'expCateDashboard', 'MaterialIcons', 'category'),
  opens('header.Settings', 'settings', 'SimpleLineIcons', 'settings'),
  runs('label.changelanguage', 'changeLang', 'Entypo', 'language'),
  opens('header.notifications', 'notifications', 'Ionicons', 'alarm-outline'),
  opens('label.contactus', 'support', 'MaterialCommunityIcons', 'email-outline'),
  runs('label.callUs', 'callUs', 'SimpleLineIcons', 'phone'),
  opens('label.legalPolicies', 'policy', 'MaterialCommunityIcons', 'clipboard-text'),
  runs('fab.helpVideo', 'helpVideo', 'SimpleLineIcons', 'social-youtube'),
  runs('btn.logoutFromCurrentDevice', 'logoutFromCurrentDevice', 'FontAwesome', 'power-off'),
  runs('btn.logoutFromAllDevices', 'logoutFromAllDevices', 'FontAwesome', 'power-off'),
];

/** The menu of the milk-collection side. It is the same for every user. */
export default function MilkMenu() {
  // RenderDrawerItem draws no line of its own, so the wrapping View adds the one below each entry.
  // The tone colours the title, while the icon takes its colour from useBrand.
  const t = useText();
  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      <MCCustomDrawerHeader />
      <DashboardSwitch />
      {items.map((item) => (
        <View key={item.action} style={styles.item}>
          <RenderDrawerItem item={item} tone="milk" />
        </View>
      ))}
      <AppText tone="milk" align="center" style={styles.version}>{`${t('label.appversion')}: ${device.appVersion}`}</AppText>
    </ScrollView>
  );
}

/** The name of the app and the signed-in user. */
function MCCustomDrawerHeader() {
  // The fill style gives the texts the width left beside the icon, so a long dairy name wraps to a
  // second line and is then cut, instead of running out of the header.
  const { dairyName, mobileNo } = useAppSelector((state) => state.user.user);
  return (
    <View style={styles.header}>
      <View style={styles.appName}>
        <AppText kind="title" tone="white" align="center">
          {device.appName}
        </AppText>
      </View>
      <View style={styles.user}>
        <View style={styles.icon}>
          <Picture name="appIcon" size={34} />
        </View>
        <View style={styles.fill}>
          <AppText tone="white" numberOfLines={2} style={styles.dairy}>
            {dairyName}
          </AppText>
          <AppText kind="note" tone="white">
            {mobileNo}
          </AppText>
        </View>
      </View>
    </View>
  );
}

/** The way back to the sale and delivery side. */
function DashboardSwitch() {
  // The title is used twice, as the visible text and as the accessibility label of the whole
  // button. Unlike the entries from the table, this button calls handleSwitch without closing the
  // menu first; Drawer closes it on unmounting, when the other side takes its place.
  const t = useText();
  const title = t('collection.drawerMenu.deliveryDashboard');
  return (
    <Press accessibilityLabel={title} onPress={handleSwitch} style={[styles.item, styles.switch]}>
      <Icon family="FontAwesome" name="toggle-on" size={20} color={color.milk} />
      <View style={styles.fill}>
        <AppText kind="strong">{title}</AppText>
        <AppText kind="note" tone="inkSoft">
          {t('collection.drawerMenu.deliveryDashboardNote')}
        </AppText>
      </View>
    </Press>
  );
}

/**
 * The switch combines the item style, for the same line as the entries, with its own row layout.
 * It has a minimum height instead of a fixed one, so it can grow with the note. The icon's padding
 * of 3 around a picture of 34 gives a white plate of 40.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: { padding: space.m, gap: space.m, backgroundColor: color.milk },
  appName: { alignSelf: 'center', paddingBottom: space.xs, borderBottomWidth: 2, borderColor: color.white },
  user: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  icon: { padding: 3, borderRadius: radius.control, backgroundColor: color.white },
  dairy: { fontWeight: '700' },
  item: { borderBottomWidth: 1, borderColor: color.hair },
  switch: {
    minHeight: size.main,
    paddingVertical: space.s,
    paddingHorizontal: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
  },
  version: { padding: space.m, fontSize: 14, fontWeight: '700' },
});
