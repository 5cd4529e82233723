import type { ReactNode } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { color } from '../../core/theme';
import { useAnnounce } from '../useAnnounce';
import { useAppear } from '../useAppear';
import { keyboard } from './keyboard';
import { Overlay } from './Overlay';

type Props = {
  visible: boolean;
  /** Called by the back button. */
  onClose: () => void;
  /** The name for screen readers. */
  label: string;
  children: ReactNode;
};

/** A window that slides up over the whole screen, and ends above the phone's keyboard. It needs a header of its own. */
export function FullScreen({ visible, onClose, label, children }: Props) {
  const { progress, mounted } = useAppear(visible, 250);
  useAnnounce(visible ? label : undefined);
  const { height } = useWindowDimensions();
  const paddingBottom = keyboard.use();
  if (!mounted) return null;
  const slide = { transform: [{ translateY: progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] }) }] };
  return (
    <Overlay layer="window" onBack={visible ? onClose : undefined}>
      <Animated.View role="dialog" aria-modal aria-label={label} style={[StyleSheet.absoluteFill, styles.page, { paddingBottom }, slide]}>
        {children}
      </Animated.View>
    </Overlay>
  );
}

const styles = StyleSheet.create({ page: { backgroundColor: color.page } });
