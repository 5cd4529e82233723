import type { ComponentProps } from 'react';
import { Platform, TextInput } from 'react-native';
import { color, size } from '../core/theme';

export type InputProps = ComponentProps<typeof TextInput>;

/** The bare place to type in, without a frame. `Field` is the one for forms. */
export const Input = ({ style, ...rest }: InputProps) => (
  <TextInput allowFontScaling={false} placeholderTextColor={color.inkNote} style={[look, style]} {...rest} />
);

const look = {
  flex: 1,
  minWidth: 0,
  minHeight: size.touch,
  paddingVertical: 5,
  fontSize: 16,
  color: color.ink,
  // The frame around it shows the focus.
  ...(Platform.OS === 'web' && { outlineStyle: 'none' as 'solid' }),
};
