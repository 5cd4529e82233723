import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBrand, useBrandDark } from '../core/side';
import { color, shadow, space } from '../core/theme';
import { IconButton, type IconButtonProps } from './IconButton';
import { useClearOfMessages } from './window/clearOfMessages';
import { keyboard } from './window/keyboard';

/**
 * The floating button of a screen. Set `quiet` if the main action is on the cards: the button is grey then, and messages cover it rather
 * than the cards. A `List` with `hasFab` leaves room for it.
 */
export function Fab({ quiet = false, style, ...rest }: IconButtonProps & { quiet?: boolean }) {
  const brand = useBrand();
  const brandDark = useBrandDark();
  const { bottom } = useSafeAreaInsets();
  const foot = useClearOfMessages();
  // Above the phone's keyboard, the button would cover the field that the user is typing in.
  if (keyboard.use()) return null;
  return (
    <View {...(!quiet && foot)} style={[styles.fab, { bottom: bottom + space.m, backgroundColor: quiet ? color.line : brand }, style]}>
      <IconButton color={quiet ? brandDark : color.white} size={28} style={styles.button} {...rest} />
    </View>
  );
}

/** The space below the last row of a list, so that the row can be scrolled out from under the button. */
export const fabRoom = 90;

const styles = StyleSheet.create({
  fab: { position: 'absolute', right: space.l, borderRadius: 30, overflow: 'hidden', ...shadow.float },
  button: { width: 60, height: 60 },
});
