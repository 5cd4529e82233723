import { StyleSheet } from 'react-native';
import { Menu } from '../components/Menu';
import { showToast } from '../core/messages';
import { color, radius, size } from '../core/theme';
import { links } from '../platform/links';

export const call = (mobileNo: string) => void links.open(`tel:${mobileNo}`).catch(() => undefined);

/** A round button with a phone: copy the number, or call it. */
export const CallButton = ({ mobileNo }: { mobileNo: string }) => (
  <Menu
    name="phone"
    label={mobileNo}
    size={22}
    color={color.brandDark}
    style={styles.button}
    items={[
      {
        title: `${mobileNo} #Copy`,
        onPress: () => {
          void links.copy(mobileNo);
          showToast('Copied');
        },
      },
      { title: `${mobileNo} #Call`, onPress: () => call(mobileNo) },
    ]}
  />
);

const styles = StyleSheet.create({
  button: { width: size.touch, height: size.touch, borderWidth: 1, borderRadius: radius.round, borderColor: color.brand },
});
