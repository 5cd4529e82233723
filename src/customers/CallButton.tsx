import { StyleSheet, View } from 'react-native';
import { Menu } from '../components/window/Menu';
import { t } from '../core/i18n';
import { copyText } from '../core/Lib/links';
import { showSnackbarMessage, showToast } from '../core/messages';
import { Permission } from '../core/Permission';
import { color, radius } from '../core/theme';
import { links } from '../platform/links';

/** Tells a delivery person that the owner hides the customers' numbers from them. */
export const tellNumbersHidden = () =>
  showSnackbarMessage({ message: `${t('error.411')}\n${t('dbPermissions.show_cust_mob_no')}`, isError: true });

/** Opens the phone's dialler. Says so if the number is missing or hidden, in which case it is empty or all zeros. */
export function call(mobileNo: string) {
  if (Number(mobileNo)) void links.open(`tel:${mobileNo}`).catch(() => undefined);
  else if (Permission.canSeeCustomerNumbers()) showToast(t('message.noMobileNumber'));
  else tellNumbersHidden();
}

/** A round phone button with a menu to copy or call the number. */
export const CallButton = ({ mobileNo }: { mobileNo: string }) => (
  <Menu
    name="phone"
    label={mobileNo}
    size={22}
    color={color.brandDark}
    items={[
      {
        title: `${mobileNo} #Copy`,
        onPress: () => void copyText(mobileNo, 'Copied'),
      },
      { title: `${mobileNo} #Call`, onPress: () => call(mobileNo) },
    ]}
  >
    <View style={styles.ring} />
  </Menu>
);

const styles = StyleSheet.create({
  // Smaller than the area that responds to a press.
  ring: {
    position: 'absolute',
    width: 40,
    height: 40,
    borderWidth: 1,
    borderRadius: radius.round,
    borderColor: color.brand,
    pointerEvents: 'none',
  },
});
