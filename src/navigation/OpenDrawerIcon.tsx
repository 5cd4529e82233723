/*
 * Toggles the menu from a header: use() keeps aria-expanded current by rendering again on a
 * change, while get() reads the state at the moment of the press.
 */
import { IconButton } from '../components/IconButton';
import { drawer } from '../core/drawer';
import { useText } from '../core/i18n';
import { color } from '../core/theme';

/** The menu button in the header of each dashboard. */
export function OpenDrawerIcon() {
  const t = useText();
  return (
    <IconButton
      label={t('customiseDashboard.menu')}
      name="menu"
      size={28}
      color={color.white}
      aria-expanded={drawer.use()}
      onPress={() => drawer.set(!drawer.get())}
    />
  );
}
