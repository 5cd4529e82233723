import { createContext, type ReactNode, useState } from 'react';
import { Animated, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useText } from '../../core/i18n';
import { useBrandTone } from '../../core/side';
import { color, radius, shadow, size, space } from '../../core/theme';
import { AppText, littleLarger } from '../AppText';
import { BottomInset } from '../BottomInset';
import { IconButton } from '../IconButton';
import { Backdrop, Press } from '../Press';
import { useAnnounce } from '../useAnnounce';
import { useAppear } from '../useAppear';
import { CancelButton } from './CancelButton';
import { useClearOfMessages } from './clearOfMessages';
import { keyboard } from './keyboard';
import { Overlay } from './Overlay';
import { usePull } from './usePull';

type Props = {
  visible: boolean;
  onClose: () => void;
  title?: string;
  /** A text button to the right of the title, such as "Reset". */
  action?: { text: string; onPress: () => void };
  /** Shows a cross in the same place, which closes the sheet. */
  hasCross?: boolean;
  /** The share of the screen's height that the sheet covers at first. By default, it is as tall as its content. */
  height?: number;
  /** Buttons side by side at the bottom, which stay visible. */
  footer?: ReactNode;
  /** Adds a footer with a single button that has this title and closes the sheet. */
  closeTitle?: string;
  /** Whether a tap above the sheet closes it. Set it to false if typed values would get lost. */
  closeOnTap?: boolean;
  /** Whether pulling down the header closes the sheet. By default, the same as `closeOnTap`. */
  closeOnPull?: boolean;
  /** Leaves out the scroll view, for a list that scrolls by itself. A `FlashList` also needs a `height`. */
  plain?: boolean;
  children: ReactNode;
};

/** A search in the sheet calls this when it gets and loses the focus. While the user types, the rows that it finds need the footer's space. */
export const NoteSearching = createContext<((isSearching: boolean) => void) | undefined>(undefined);

/** A panel that slides up from the bottom. The user can pull its header up to make it taller, and down to close it. */
export function Sheet({ visible, ...rest }: Props) {
  const { progress, mounted, moving } = useAppear(visible, 250);
  useAnnounce(visible ? rest.title : undefined);
  // `Panel` reads the safe area inside the overlay. On the screen, the insets may lack the navigation bar, if a footer leaves room for it.
  return (
    mounted && (
      <Overlay layer="window" onBack={visible ? rest.onClose : undefined}>
        <Panel progress={progress} moving={moving} {...rest} />
      </Overlay>
    )
  );
}

type PanelProps = Omit<Props, 'visible'> & { progress: Animated.Value; moving: boolean };

function Panel({
  progress,
  moving,
  onClose,
  title,
  children,
  closeTitle,
  footer = closeTitle && <CancelButton title={closeTitle} onPress={onClose} style={styles.fill} />,
  height,
  closeOnTap = true,
  closeOnPull = closeOnTap,
  plain = false,
  action,
  hasCross = false,
}: PanelProps) {
  const t = useText();
  const brandTone = useBrandTone();
  const { height: screen } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const room = useClearOfMessages({ moving });
  const [pulledTo, setPulledTo] = useState(0);
  const [isSearching, setSearching] = useState(false);
  const isTyping = keyboard.use() > 0;
  // The phone's navigation bar and keyboard only take space away from a sheet that would otherwise reach above the screen.
  const tallOf = (share: number) => Math.min(screen * share + insets.bottom, screen - insets.top - ABOVE);
  const isFree = height === undefined;
  const part = Math.max(height ?? TALL, pulledTo);
  const tall = tallOf(part);
  const { pulled, handlers } = usePull({
    onDown: closeOnPull ? onClose : undefined,
    onUp() {
      if (part >= TALL) return;
      // The sheet grows from its current height.
      pulled.setValue(tallOf(TALL) - tall);
      setPulledTo(TALL);
    },
  });

  const slide = Animated.add(progress.interpolate({ inputRange: [0, 1], outputRange: [tall, 0] }), pulled);
  return (
    <>
      <Animated.View style={[StyleSheet.absoluteFill, styles.scrim, { opacity: progress }]}>
        <Backdrop onPress={closeOnTap ? onClose : undefined} />
      </Animated.View>
      <View style={[StyleSheet.absoluteFill, styles.foot]}>
        <Animated.View
          {...room}
          role="dialog"
          aria-modal
          aria-label={title}
          style={[
            styles.panel,
            { [isFree ? 'maxHeight' : 'height']: tall, paddingBottom: insets.bottom, transform: [{ translateY: slide }] },
          ]}
        >
          <View {...handlers} style={styles.head}>
            <View style={styles.grip} />
            {title !== undefined && (
              <AppText
                kind="title"
                align="center"
                accessibilityRole="header"
                numberOfLines={2}
                style={[action && styles.besideAction, hasCross && styles.besideCross]}
              >
                {title}
              </AppText>
            )}
          </View>
          {hasCross && <IconButton label={t('btn.close')} name="close" onPress={onClose} style={styles.cross} />}
          {action && (
            <Press onPress={action.onPress} style={styles.action}>
              <AppText kind="strong" tone={brandTone} room={BESIDE_TITLE} maxFontSizeMultiplier={littleLarger}>
                {action.text}
              </AppText>
            </Press>
          )}
          {plain ? (
            <View style={isFree ? styles.free : styles.fill}>
              <BottomInset value={0}>
                <NoteSearching value={setSearching}>{children}</NoteSearching>
              </BottomInset>
            </View>
          ) : (
            <ScrollView
              keyboardShouldPersistTaps="handled"
              style={isFree ? styles.free : styles.fill}
              contentContainerStyle={styles.content}
            >
              {children}
            </ScrollView>
          )}
          {footer && !(isSearching && isTyping) && <View style={styles.footer}>{footer}</View>}
        </Animated.View>
      </View>
      {moving && <Backdrop />}
    </>
  );
}

const TALL = 0.9;
/** The space between the phone's status bar and the tallest sheet. */
const ABOVE = 20;
/** The room for the action on the right of the title. */
const BESIDE_TITLE = 75;

const styles = StyleSheet.create({
  scrim: { backgroundColor: color.scrim },
  foot: { justifyContent: 'flex-end', pointerEvents: 'box-none' },
  panel: {
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    borderTopLeftRadius: radius.panel,
    borderTopRightRadius: radius.panel,
    backgroundColor: color.white,
    overflow: 'hidden',
    ...shadow.float,
  },
  head: {
    minHeight: 30,
    paddingTop: 8,
    paddingHorizontal: space.m,
    paddingBottom: space.s,
    borderBottomWidth: 1,
    borderColor: color.hair,
    cursor: 'pointer',
    // Otherwise, pulling the header with a mouse would select its text.
    userSelect: 'none',
  },
  grip: { alignSelf: 'center', width: 44, height: 5, marginBottom: space.s, borderRadius: radius.round, backgroundColor: color.line },
  besideAction: { paddingHorizontal: BESIDE_TITLE },
  besideCross: { paddingHorizontal: size.touch - space.m },
  cross: { position: 'absolute', top: 8, right: 0 },
  action: { position: 'absolute', top: 8, right: 0, height: size.touch, maxWidth: 110, paddingRight: space.m, justifyContent: 'center' },
  fill: { flex: 1 },
  free: { flexGrow: 0, flexShrink: 1 },
  content: { padding: space.m, paddingBottom: space.xl },
  footer: { flexDirection: 'row', gap: space.s, padding: space.s, borderTopWidth: 1, borderColor: color.hair },
});
