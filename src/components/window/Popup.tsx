/*
 * Shows one message card at a time, for callers that need not be components. `Popup.show` stores
 * the options in a module-level signal, and the card component, placed in the window overlay by
 * the first call, redraws from that signal. Hiding sets the signal to undefined, which starts the
 * exit animation. A new call while a card is up replaces its content and restarts or drops the
 * timer.
 */
import { type ReactNode, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useText } from '../../core/i18n';
import { createSignal } from '../../core/signal';
import { color, radius, shadow, space } from '../../core/theme';
import { AppText } from '../AppText';
import { Picture } from '../Picture';
import { Press } from '../Press';
import { useAnnounce } from '../useAnnounce';
import { useAppear } from '../useAppear';
import { addOverlay, Overlay } from './Overlay';

type Options = {
  type?: 'Success' | 'Danger' | 'Warning';
  title?: string;
  textBody?: string;
  /** Replaces the picture of the type. */
  icon?: ReactNode;
  button?: boolean;
  buttonText?: string;
  /** Called by the button, which doesn't close the card by itself. */
  callback?: () => void;
  cancelBtn?: boolean;
  autoClose?: boolean;
  /** Milliseconds until it closes by itself; 0 is never. */
  timing?: number;
};

const shown = createSignal<Options | undefined>(undefined);
let isPlaced = false;
let closing: ReturnType<typeof setTimeout>;

/** Shows a card with a result or a question. Works from anywhere in the code: `Popup.show({ type: 'Danger', … })`. */
export const Popup = {
  show(options: Options) {
    // Placed once and kept, since later calls only need to change the signal. Placing it again
    // would draw a second card from the same options.
    if (!isPlaced) addOverlay('window', <PopupCard />);
    isPlaced = true;
    shown.set(options);
    // The timer of the previous card must not close this one.
    clearTimeout(closing);
    const { autoClose, timing = 5000 } = options;
    // `timing` only counts together with `autoClose`: `{ autoClose: true }` closes after 5000 ms,
    // while `{ timing: 2000 }` alone sets no timer.
    if (autoClose && timing > 0) closing = setTimeout(Popup.hide, timing);
  },
  hide: () => shown.set(undefined),
};

/**
 * Needs an entry for each `type` in `Options`, because the card looks up its picture and ground
 * colour here.
 */
const kinds = {
  Success: { picture: 'pSuccessIcon', ground: '#9fe670' },
  Danger: { picture: 'pErrorIcon', ground: '#F29091' },
  Warning: { picture: 'pWarningIcon', ground: '#d8b305' },
} as const;

function PopupCard() {
  const options = shown.use();
  // `last` is updated during render, and comparing object identity stops that from looping.
  // Undefined is never copied into it, so it holds the latest real options.
  const [last, setLast] = useState(options);
  // The card keeps its content during the exit animation.
  if (options && options !== last) setLast(options);
  const { progress, mounted } = useAppear(options !== undefined, 400);
  useAnnounce(options && `${options.title}. ${options.textBody}`);
  const t = useText();
  const { height } = useWindowDimensions();
  // Nothing is drawn before the first `show`, when `last` is still undefined, or once the exit
  // animation has ended.
  if (!mounted || !last) return null;

  const { type = 'Warning', title, textBody, icon, button = true, buttonText = 'Ok', callback, cancelBtn = false } = last;
  const { picture, ground } = kinds[type];
  // The card starts one window height down, overshoots by 20 and settles. With a height of 800, it
  // is at 390 when progress is 0.4, at -20 at 0.8 and at 0 at the end.
  const rise = progress.interpolate({ inputRange: [0, 0.8, 1], outputRange: [height, -20, 0] });
  const pill = (text: string, onPress?: () => void) => (
    <Press accessibilityLabel={text} onPress={onPress} style={[styles.pill, { backgroundColor: ground }]}>
      <AppText kind="strong">{text}</AppText>
    </Press>
  );
  // During the exit animation `options` is already undefined, so the overlay gets no back handler
  // although the card is still drawn.
  return (
    <Overlay layer="window" onBack={options && Popup.hide}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.layer, { opacity: progress }]}>
        <Animated.View role="alertdialog" aria-modal aria-label={title} style={[styles.card, { transform: [{ translateY: rise }] }]}>
          <View style={styles.disc} />
          {icon ?? <Picture name={picture} size={80} />}
          <AppText kind="title" align="center">
            {title}
          </AppText>
          <AppText tone="inkSoft" align="center" style={styles.text}>
            {textBody}
          </AppText>
          {button && (
            <View style={styles.buttons}>
              {pill(buttonText, callback)}
              {cancelBtn && pill(t('btn.cancel'), Popup.hide)}
            </View>
          )}
        </Animated.View>
      </Animated.View>
    </Overlay>
  );
}

/**
 * The disc's radius must stay half its size. With a top of -100, 130 of its 230 lie inside the
 * card, whose hidden overflow cuts off the rest.
 */
const styles = StyleSheet.create({
  layer: { padding: 25, alignItems: 'center', justifyContent: 'center', backgroundColor: color.scrim },
  card: {
    width: '100%',
    maxWidth: 360,
    minHeight: 300,
    padding: space.l,
    gap: space.s,
    borderRadius: 30,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.white,
    overflow: 'hidden',
    ...shadow.float,
  },
  // Only its lower part shows, behind the picture.
  disc: { position: 'absolute', zIndex: -1, top: -100, width: 230, height: 230, borderRadius: 115, backgroundColor: color.brandMist },
  text: { lineHeight: 25 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: space.s, marginTop: space.s },
  pill: {
    minWidth: 100,
    minHeight: 48,
    paddingHorizontal: space.l,
    borderRadius: radius.round,
    alignItems: 'center',
    justifyContent: 'center',
    ...shadow.card,
  },
});
