import { type ReactNode, useEffect, useId, useRef } from 'react';
import { Platform, Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { acceptPress } from '../core/taps';
import { color } from '../core/theme';

export type PressProps = Omit<PressableProps, 'style' | 'children'> & {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** Counts every quick press, as for plus and minus, checkboxes and the arrows of a calendar. */
  repeats?: boolean;
  /** The same for this button on every row of a list. By default, it is the accessibility label. */
  kind?: string;
};

/** Returns a ref with the time when the component appeared. */
function useAppearedAt() {
  const appearedAt = useRef(Number.POSITIVE_INFINITY);
  useEffect(() => {
    appearedAt.current = performance.now();
  }, []);
  return appearedAt;
}

/** The base of everything that can be pressed. Shows a grey ripple on Android and dims elsewhere. */
export function Press({ style, disabled, repeats = false, kind, onPress, ...rest }: PressProps) {
  const id = useId();
  const appearedAt = useAppearedAt();
  return (
    <Pressable
      accessibilityRole="button"
      android_ripple={{ color: color.ripple }}
      disabled={disabled}
      // Such an area only enlarges a button within it or beside it, which has the focus.
      tabIndex={rest.accessibilityRole === 'none' ? -1 : undefined}
      onPress={(event) => {
        if (acceptPress(event, { id, kind: kind ?? rest.accessibilityLabel, appearedAt: appearedAt.current, repeats })) onPress?.(event);
      }}
      style={({ pressed }) => [style, disabled && { opacity: 0.45 }, pressed && Platform.OS !== 'android' && { opacity: 0.7 }]}
      {...rest}
    />
  );
}

/** Fills its parent, such as the area around a sheet or menu. A tap on it closes them, or does nothing without `onPress`. */
export function Backdrop({ style, onPress }: Pick<PressProps, 'style' | 'onPress'>) {
  const appearedAt = useAppearedAt();
  return (
    <Pressable
      aria-hidden
      tabIndex={-1}
      style={[StyleSheet.absoluteFill, style]}
      onPress={onPress && ((event) => acceptPress(event, { appearedAt: appearedAt.current }) && onPress(event))}
    />
  );
}

/** Tells screen readers whether a button is the selected one of several. Browsers know no selected buttons, only pressed ones. */
export const selectedProps = (isChosen?: boolean) => (Platform.OS === 'web' ? { 'aria-pressed': isChosen } : { 'aria-selected': isChosen });

/** Gives a control a description for screen readers. A browser takes it from the element with this id, a phone uses the text. */
export const describedBy = (id: string, text?: string) =>
  Platform.OS === 'web' ? { 'aria-describedby': text && id } : { accessibilityHint: text };
