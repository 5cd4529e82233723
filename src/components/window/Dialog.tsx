import { type ComponentProps, type ReactNode, useRef, useState } from 'react';
import { Animated, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useText } from '../../core/i18n';
import { color, radius, shadow, size, space } from '../../core/theme';
import { AppText } from '../AppText';
import { DialogFoot } from '../ButtonRow';
import { IconButton } from '../IconButton';
import { Backdrop } from '../Press';
import { useAnnounce } from '../useAnnounce';
import { useAppear } from '../useAppear';
import { useClearOfMessages } from './clearOfMessages';
import { Overlay } from './Overlay';

type Props = {
  visible: boolean;
  /** Called by the back button. Without it, only the dialog's own buttons close it. */
  onClose?: () => void;
  /** Whether a tap beside the box closes it too. */
  closeOnTap?: boolean;
  title?: string;
  /** The name for screen readers, if the children include the title. */
  label?: string;
  /** A cross at the title's right closes it. */
  hasCross?: boolean;
  /** Leaves out the scroll view, for a list that scrolls by itself. */
  plain?: boolean;
  children: ReactNode;
};

/** A white box in the middle of the screen. The screen below can't be used until it closes. */
export function Dialog({ visible, onClose, closeOnTap = false, title, label, hasCross = false, plain = false, children }: Props) {
  const t = useText();
  const { progress, mounted, moving } = useAppear(visible, 150);
  useAnnounce(visible ? (title ?? label) : undefined);
  // During the exit animation, the box keeps its content, even if the caller has already cleared it.
  const shown = useRef({ title, children });
  const [foot, setFoot] = useState<ReactNode>();
  const { width } = useWindowDimensions();
  const room = Math.min(WIDEST, width - 2 * EDGE) - 2 * (hasCross ? size.touch : space.l);
  if (visible) shown.current = { title, children };
  if (!mounted) return null;
  const rise = { opacity: progress, transform: [{ scale: progress.interpolate({ inputRange: [0, 1], outputRange: [0.95, 1] }) }] };
  const content = (
    <>
      {shown.current.title !== undefined && (
        <AppText kind="heading" align="center" accessibilityRole="header" room={room} style={hasCross && styles.besideCross}>
          {shown.current.title}
        </AppText>
      )}
      {shown.current.children}
      {/* Scrolls away with the title. Otherwise, it would cover the fields of a form while the phone's keyboard is open. */}
      {hasCross && <IconButton label={t('btn.close')} name="close" onPress={onClose} style={styles.cross} />}
    </>
  );
  return (
    <Overlay layer="window" onBack={visible ? () => onClose?.() : undefined}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.scrim, { opacity: progress }]}>
        <Backdrop onPress={closeOnTap ? onClose : undefined} />
      </Animated.View>
      <Box moving={moving} label={shown.current.title ?? label} style={[styles.box, rise]}>
        <DialogFoot value={setFoot}>
          {plain ? (
            <View style={[styles.content, styles.shrink]}>{content}</View>
          ) : (
            <ScrollView
              keyboardShouldPersistTaps="handled"
              style={styles.scroll}
              contentContainerStyle={[styles.content, foot !== undefined && styles.overFoot]}
            >
              {content}
            </ScrollView>
          )}
        </DialogFoot>
        {foot !== undefined && <View style={styles.foot}>{foot}</View>}
      </Box>
      {moving && <Backdrop />}
    </Overlay>
  );
}

type BoxProps = Pick<ComponentProps<typeof Animated.View>, 'style' | 'children'> & { moving: boolean; label?: string };

/**
 * Keeps the box between the phone's bars and above its keyboard, and messages off it. It is a component of its own because the hooks need
 * the context inside the overlay.
 */
function Box({ moving, label, ...rest }: BoxProps) {
  const { top, bottom } = useSafeAreaInsets();
  const room = { paddingTop: Math.max(EDGE, top), paddingBottom: Math.max(EDGE, bottom) };
  return (
    <View style={[StyleSheet.absoluteFill, styles.middle, room]}>
      <Animated.View {...useClearOfMessages({ moving })} role="dialog" aria-modal aria-label={label} {...rest} />
    </View>
  );
}

/** The least space around the box. It is wider where the phone's own bars are. */
const EDGE = 25;

/** The greatest width of the box. */
const WIDEST = 420;

const styles = StyleSheet.create({
  scrim: { backgroundColor: color.scrim },
  middle: { justifyContent: 'center', alignItems: 'center', paddingHorizontal: EDGE, pointerEvents: 'box-none' },
  box: { width: '100%', maxWidth: WIDEST, maxHeight: '100%', borderRadius: radius.dialog, backgroundColor: color.white, ...shadow.float },
  scroll: { flexGrow: 0 },
  shrink: { flexShrink: 1 },
  content: { padding: space.l, gap: space.s },
  overFoot: { paddingBottom: space.s },
  foot: { padding: space.l, paddingTop: space.s },
  besideCross: { paddingHorizontal: size.touch - space.l },
  cross: { position: 'absolute', top: space.s, right: space.xs },
});
