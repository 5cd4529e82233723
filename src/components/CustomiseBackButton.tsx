import { color } from '../core/theme';
import { IconButton } from './IconButton';

/** The header's back arrow of a screen that has something to do before it is left. */
export const CustomiseBackButton = ({ onPress }: { onPress: () => void }) => (
  <IconButton label="Back" name="arrow-back" color={color.white} onPress={onPress} />
);
