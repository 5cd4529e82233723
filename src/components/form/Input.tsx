import type { ComponentProps } from 'react';
import { Platform, type StyleProp, StyleSheet, TextInput, type TextStyle } from 'react-native';
import { notePress, noteTyping } from '../../core/taps';
import { color, size } from '../../core/theme';
import { fontSizeFor } from '../textWidth';

export type InputProps = ComponentProps<typeof TextInput> & {
  /**
   * Extends the input downwards by this many points, without moving anything. Android scrolls until the focused input is above the
   * keyboard, so the content within this distance below it shows too.
   */
  reach?: number;
};

/** For `autoComplete`: lets the phone offer the code that has just come by SMS. */
export const smsCode = Platform.OS === 'web' ? 'one-time-code' : 'sms-otp';

/** A text input without a frame. In forms, use `Field`. */
export function Input({ style, reach = 0, onChangeText, onSubmitEditing, maxLength, onFocus, selectTextOnFocus, ...rest }: InputProps) {
  // If a pasted amount is too long, ignore it. Without its last digits, it would be a wrong amount.
  const isAmount = rest.inputMode === 'decimal' || rest.keyboardType === 'numeric';
  // Stored texts may be longer. Android would cut them off even when the app sets them.
  const longest = maxLength && Math.max(maxLength, rest.value?.length ?? 0);
  return (
    <TextInput
      allowFontScaling={false}
      placeholderTextColor={color.hint}
      style={[look, { fontSize: fontSizeFor(rest.value || rest.placeholder, 16) }, style, reach > 0 && reachingDown(style, reach)]}
      maxLength={isAmount ? undefined : longest}
      onChangeText={(text) => {
        noteTyping();
        if (!isAmount || longest === undefined || text.length <= longest) onChangeText?.(text);
      }}
      // Sending a form with this key begins a new step, as its button does.
      onSubmitEditing={
        onSubmitEditing &&
        ((event) => {
          notePress();
          onSubmitEditing(event);
        })
      }
      // React Native Web knows `submitBehavior` only by this older name.
      blurOnSubmit={rest.submitBehavior === 'submit' ? false : undefined}
      selectTextOnFocus={selectTextOnFocus && Platform.OS !== 'web'}
      onFocus={(event) => {
        if (selectTextOnFocus && Platform.OS === 'web') selectAll(event.target as unknown as HTMLInputElement);
        onFocus?.(event);
      }}
      {...rest}
    />
  );
}

/**
 * Selects the text at once. React Native Web does so a moment later, so the next key would replace what was typed meanwhile. After a press,
 * wait until it ends, since it sets the cursor.
 */
function selectAll(field: HTMLInputElement) {
  if (field.matches(':active'))
    // If the focus has moved on, selecting would take it back.
    setTimeout(() => field === document.activeElement && field.select());
  else field.select();
}

function reachingDown(style: StyleProp<TextStyle>, by: number): TextStyle {
  const { minHeight, paddingVertical } = { ...look, ...StyleSheet.flatten(style) };
  return { minHeight: Number(minHeight) + by, paddingBottom: Number(paddingVertical) + by, marginBottom: -by };
}

const look = {
  flex: 1,
  minWidth: 0,
  minHeight: size.touch,
  paddingVertical: 5,
  color: color.ink,
  // The frame around it shows the focus.
  ...(Platform.OS === 'web' && { outlineStyle: 'none' as 'solid' }),
};
