/*
 * Shows who is signed in at the bottom of a menu, read from the user in the store, with the app
 * version taken from the device module. It takes no props, so a menu can place it below its
 * scrolling entries as it is.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Photo } from '../components/Picture';
import { useText } from '../core/i18n';
import { useAppSelector } from '../core/store';
import { color, space } from '../core/theme';
import { device } from '../platform/device';

/** The signed-in user and the version of the app. */
export function DrawerFooter() {
  const t = useText();
  // The role milkman is displayed as Admin; any other role appears as it is stored, untranslated.
  const { logo, dairyName, role, mobileNo } = useAppSelector((state) => state.user.user);
  return (
    <View style={styles.footer}>
      <Photo uri={logo} icon={{ family: 'MaterialIcons', name: 'person', size: 28, color: color.inkNote }} />
      <View style={styles.texts}>
        <AppText kind="strong" align="center" numberOfLines={1}>
          {dairyName}
        </AppText>
        <View style={styles.ends}>
          <AppText kind="note">{role === 'milkman' ? 'Admin' : role}</AppText>
          <AppText kind="note">{mobileNo}</AppText>
        </View>
        <AppText kind="note" tone="inkNote" align="center">
          {t('label.appversion')}: {device.appVersion}
        </AppText>
      </View>
    </View>
  );
}

/**
 * The texts take the width beside the photo, so a long dairy name is cut to one line, while the
 * role and number may wrap onto two.
 */
const styles = StyleSheet.create({
  footer: {
    padding: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    borderTopWidth: 1,
    borderColor: color.hair,
  },
  texts: { flex: 1 },
  ends: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: space.s },
});
