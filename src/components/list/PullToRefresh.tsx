import { RefreshControl, type RefreshControlProps } from 'react-native';
import { useBrand } from '../../core/side';
import { notePress } from '../../core/taps';

/** The refresh control of a scroll view. A pull counts as a press, so that an error shows if the reload fails. */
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
