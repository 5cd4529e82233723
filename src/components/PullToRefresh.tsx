import { RefreshControl, type RefreshControlProps } from 'react-native';
import { notePress } from '../core/messages';
import { useBrand } from '../core/side';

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
