import type { ComponentProps } from 'react';
import { Platform, TextInput } from 'react-native';
import { noteTyping } from '../../core/taps';
import { color, size } from '../../core/theme';
import { fontSizeFor } from '../textWidth';

export type InputProps = ComponentProps<typeof TextInput>;

/** Lets the phone offer the code that has just come by SMS. */
export const smsCode = Platform.OS === 'web' ? 'one-time-code' : 'sms-otp';

/** The bare place to type in, without a frame. `Field` is the one for forms. */
export function Input({ style, onChangeText, maxLength, onFocus, selectTextOnFocus, ...rest }: InputProps) {
  // An amount that is pasted and too long must not lose its last figures: it is refused whole.
  const isAmount = rest.inputMode === 'decimal' || rest.keyboardType === 'numeric';
  return (
    <TextInput
      allowFontScaling={false}
      placeholderTextColor={color.hint}
      style={[look, { fontSize: fontSizeFor(rest.value || rest.placeholder, 16) }, style]}
      maxLength={isAmount ? undefined : maxLength}
      onChangeText={(text) => {
        noteTyping();
        if (!isAmount || maxLength === undefined || text.length <= Math.max(maxLength, rest.value?.length ?? 0)) onChangeText?.(text);
      }}
      // The browser build knows `submitBehavior` by its older name alone.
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
 * Left to itself a browser build selects a moment later, the first keys typed meanwhile included, and the next key would take
 * their place. Only a press has to end first, as it sets the cursor.
 */
function selectAll(field: HTMLInputElement) {
  if (field.matches(':active'))
    // Selecting would take the cursor back from where it has gone meanwhile.
    setTimeout(() => field === document.activeElement && field.select());
  else field.select();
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
