import { type ReactNode, useEffect, useId, useRef } from 'react';
import { Platform, Pressable, type PressableProps, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { acceptPress } from '../core/taps';
import { color } from '../core/theme';

export type PressProps = Omit<PressableProps, 'style' | 'children'> & {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** For what is pressed several times on purpose: plus and minus, ticks, the arrows of a calendar. */
  repeats?: boolean;
  /** What the same button of each row has in common, where their names differ. */
  kind?: string;
};

/** When it has come to where it stands. */
function useAppearedAt() {
  const appearedAt = useRef(Number.POSITIVE_INFINITY);
  useEffect(() => {
    appearedAt.current = performance.now();
  }, []);
  return appearedAt;
}

/** Everything that can be pressed: a grey ripple on Android, a dim elsewhere. */
export function Press({ style, disabled, repeats = false, kind, onPress, ...rest }: PressProps) {
  const id = useId();
  const appearedAt = useAppearedAt();
  return (
    <Pressable
      accessibilityRole="button"
      android_ripple={{ color: color.ripple }}
      disabled={disabled}
      onPress={(event) => {
        if (acceptPress(event, { id, kind: kind ?? rest.accessibilityLabel, appearedAt: appearedAt.current, repeats })) onPress?.(event);
      }}
      style={({ pressed }) => [style, disabled && { opacity: 0.45 }, pressed && Platform.OS !== 'android' && { opacity: 0.7 }]}
      {...rest}
    />
  );
}

/** What lies around a sheet or a menu, or over a message: a tap there closes it. */
export function Around({ style, onPress }: Pick<PressProps, 'style' | 'onPress'>) {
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

/** Whether a button is the chosen one of several: a browser knows only tabs as selected. */
export const markedChosen = (isChosen?: boolean) => (Platform.OS === 'web' ? { 'aria-pressed': isChosen } : { 'aria-selected': isChosen });

/** What a screen reader adds to a control's name: a browser takes it from the element of that id, a phone reads the text. */
export const describedBy = (id: string, text?: string) =>
  Platform.OS === 'web' ? { 'aria-describedby': text && id } : { accessibilityHint: text };
