import { goBack } from '../core/navigation';
import { forgetLastTap, noteContentMoved } from '../core/taps';
import { color } from '../core/theme';
import { IconButton } from './IconButton';

/**
 * The header's back arrow for a screen that has something to do before it closes. A second tap closes the next screen too, unless it is
 * part of a double tap.
 */
export function CustomiseBackButton({ onPress }: { onPress: () => void }) {
  function leave() {
    forgetLastTap();
    noteContentMoved();
    onPress();
  }
  return <IconButton label="Back" name="arrow-back" color={color.white} onPress={leave} />;
}

/** The back arrow of all other screens in a browser. The navigator's own arrow would close two screens at a double tap. */
export const BackArrow = ({ canGoBack }: { canGoBack?: boolean }) => canGoBack && <CustomiseBackButton onPress={goBack} />;
