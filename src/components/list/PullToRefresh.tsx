import { RefreshControl, type RefreshControlProps } from 'react-native';
import { useBrand } from '../../core/side';
import { notePress } from '../../core/taps';

/** For what scrolls. A pull is the user's next step as a press is: who is still waiting after it is told why. */
export const PullToRefresh = ({ onRefresh, ...props }: RefreshControlProps) => (
  <RefreshControl
    colors={[useBrand()]}
    onRefresh={() => {
      notePress();
      onRefresh?.();
    }}
    {...props}
  />
);
