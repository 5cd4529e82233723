import { goBack } from '../core/navigation';
import { forgetLastTap, noteContentMoved } from '../core/taps';
import { color } from '../core/theme';
import { IconButton } from './IconButton';
import type { PressProps } from './Press';

type Props = Pick<PressProps, 'accessibilityRole'> & { onPress: () => void };

/** The header's back arrow of a screen that has something to do before it is left. A second tap after a look leaves the next one too. */
export function CustomiseBackButton({ onPress, ...rest }: Props) {
  function leave() {
    forgetLastTap();
    noteContentMoved();
    onPress();
  }
  return <IconButton label="Back" name="arrow-back" color={color.white} onPress={leave} {...rest} />;
}

/** For all other screens in a browser, whose own arrow leaves two at a double tap. */
export const BackArrow = ({ canGoBack }: { canGoBack?: boolean }) =>
  canGoBack && <CustomiseBackButton accessibilityRole="link" onPress={goBack} />;
