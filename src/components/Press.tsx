import { type ReactNode, useId } from 'react';
import { type GestureResponderEvent, Platform, Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import { notePress } from '../core/messages';
import { color } from '../core/theme';

export type PressProps = Omit<PressableProps, 'style' | 'children'> & {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** For what is pressed several times on purpose: plus and minus, ticks, the arrows of a calendar. */
  repeats?: boolean;
};

/** Everything that can be pressed: a grey ripple on Android, a dim elsewhere. */
export function Press({ style, disabled, repeats = false, onPress, ...rest }: PressProps) {
  const id = useId();
  return (
    <Pressable
      accessibilityRole="button"
      android_ripple={{ color: color.ripple }}
      disabled={disabled}
      onPress={(event) => {
        if (!repeats && isSecondTap(event, id)) return;
        notePress();
        onPress?.(event);
      }}
      style={({ pressed }) => [style, disabled && { opacity: 0.45 }, pressed && Platform.OS !== 'android' && { opacity: 0.7 }]}
      {...rest}
    />
  );
}

/** What a screen reader adds to a control's name: a browser takes it from the element of that id, a phone reads the text. */
export const describedBy = (id: string, text?: string) =>
  Platform.OS === 'web' ? { 'aria-describedby': text && id } : { accessibilityHint: text };

const DOUBLE_TAP = 250;
const SAME_SPOT = 30;
const never = { id: '', time: Number.NEGATIVE_INFINITY, x: 0, y: 0 };
let last = never;

/** Whoever has typed since means the next press. */
export const forgetLastTap = () => {
  last = never;
};

/**
 * Of two quick taps on one spot the second must not press what the first has just opened there. What counts is when the
 * finger came down, since a busy phone hands over both taps late. Presses by keyboard or screen reader have no place.
 */
function isSecondTap({ nativeEvent, timeStamp }: GestureResponderEvent, id: string) {
  const { pageX: x, pageY: y, timestamp: time = timeStamp } = nativeEvent ?? {};
  if (!x || !y || time === undefined) return false;
  const isSecond = id !== last.id && time - last.time < DOUBLE_TAP && Math.hypot(x - last.x, y - last.y) < SAME_SPOT;
  if (!isSecond) last = { id, time, x, y };
  return isSecond;
}
