import { StyleSheet, View } from 'react-native';
import { Menu } from '../components/window/Menu';
import { copyText } from '../core/Lib/links';
import { color, radius } from '../core/theme';
import { links } from '../platform/links';

/** Opens the phone's dialler. */
export const call = (mobileNo: string) => void links.open(`tel:${mobileNo}`).catch(() => undefined);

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
