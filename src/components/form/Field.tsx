import { type ReactNode, useId, useState } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { tenDigits } from '../../core/Lib/numbers';
import { useBrandDark } from '../../core/side';
import { color, size, space } from '../../core/theme';
import { AppText } from '../AppText';
import { Icon } from '../Icon';
import { IconButton } from '../IconButton';
import { Press } from '../Press';
import { fontSizeFor, lineWidth } from '../textWidth';
import { expandedProps } from '../window/Overlay';
import { errorProps, FieldFrame, type FrameProps } from './FieldFrame';
import { Input, type InputProps } from './Input';

type FieldProps = FrameProps &
  InputProps & {
    /** Something at the right end, such as a unit. */
    end?: ReactNode;
    /** For a mobile number. Removes the spaces and the country code of a pasted one. */
    isPhone?: boolean;
  };

/** A text field. In a form, use `RenderFormInputField`. `secureTextEntry` adds a button that shows the hidden text. */
export function Field({
  label,
  required,
  optional,
  error,
  boxStyle,
  end,
  isPhone = false,
  secureTextEntry = false,
  style,
  ...input
}: FieldProps) {
  const errorId = useId();
  const labelId = useId();
  const [hidden, setHidden] = useState(secureTextEntry);
  const [focused, setFocused] = useState(false);
  const hint = input.placeholder ?? '';
  const [width, setWidth] = useState(Number.POSITIVE_INFINITY);
  const fontSize = input.value ? fontSizeFor(input.value, VALUE) : Math.min(fontSizeFor(hint, VALUE), width / lineWidth(hint));
  return (
    <FieldFrame {...{ label, required, optional, error, errorId, labelId, boxStyle, focused }} locked={input.editable === false}>
      <Input
        accessibilityLabel={label}
        // Otherwise, Android's screen reader reads the typed text without the label. In a browser, the " *" would become part of the name.
        accessibilityLabelledBy={Platform.OS === 'android' ? labelId : undefined}
        secureTextEntry={hidden}
        {...(secureTextEntry && asTyped)}
        // If the height of a `selectTextOnFocus` field changes while the user types, Android selects the text, and the next key replaces it.
        reach={error === undefined || input.selectTextOnFocus !== undefined ? FRAME : ERROR}
        inputMode={isPhone ? 'numeric' : undefined}
        style={[styles.input, { fontSize }, input.multiline && styles.tall, style]}
        {...errorProps(errorId, error, required)}
        {...input}
        onLayout={({ nativeEvent: { layout } }) => {
          if (!input.multiline) setWidth(layout.width - 2 * space.s);
        }}
        onChangeText={isPhone ? (text) => input.onChangeText?.(tenDigits(text)) : input.onChangeText}
        onFocus={(event) => {
          setFocused(true);
          input.onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          input.onBlur?.(event);
        }}
      />
      {secureTextEntry && (
        <IconButton
          label={`${label}: ${hidden ? '•••' : 'abc'}`}
          name={hidden ? 'visibility-off' : 'visibility'}
          color={color.inkSoft}
          onPress={() => setHidden(!hidden)}
        />
      )}
      {end}
    </FieldFrame>
  );
}

type PickFieldProps = FrameProps & {
  /** The selected value as text. */
  text?: string;
  placeholder?: string;
  icon?: 'expand-more' | 'calendar-today' | 'schedule' | 'lock';
  /** Whether the list or calendar of the field is open. */
  open?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

/** Looks like a text field, but shows a selected value. A press opens a list or calendar to change it. */
export function PickField({
  label,
  text,
  placeholder = '',
  icon = 'expand-more',
  open = false,
  disabled,
  onPress,
  ...frame
}: PickFieldProps) {
  const errorId = useId();
  const [width, setWidth] = useState(Number.POSITIVE_INFINITY);
  return (
    <FieldFrame label={label} errorId={errorId} {...frame}>
      <Press
        accessibilityRole="combobox"
        accessibilityLabel={label}
        accessibilityValue={{ text }}
        disabled={disabled}
        onPress={onPress}
        {...expandedProps(open)}
        style={styles.pick}
        {...errorProps(errorId, frame.error, frame.required)}
      >
        <AppText
          numberOfLines={1}
          allowFontScaling={false}
          tone={text ? 'field' : 'hint'}
          onLayout={({ nativeEvent: { layout } }) => setWidth(layout.width)}
          style={[
            styles.picked,
            // A long hint gets a smaller font, so that its end is not cut off.
            !text && { fontSize: Math.min(VALUE, Math.max(width / (PLAIN * lineWidth(placeholder)), SMALLEST_HINT)) },
            icon === 'expand-more' && styles.toArrow,
          ]}
        >
          {text || placeholder}
        </AppText>
        <Icon name={icon} size={icon === 'expand-more' ? 24 : 18} color={useBrandDark()} />
      </Press>
    </FieldFrame>
  );
}

/** For passwords. Otherwise, the phone's keyboard would begin them with a capital letter and correct them, at least while they are shown. */
const asTyped = { autoCapitalize: 'none', autoCorrect: false } as const;

/** How far the frame and the first line of an error reach below the input. */
const FRAME = 6;
const ERROR = 34;

/** The font size of typed and selected values. */
const VALUE = 16;
const SMALLEST_HINT = 12;
/** The width of regular letters in relation to bold ones. */
const PLAIN = 0.87;

const styles = StyleSheet.create({
  input: { paddingHorizontal: space.s, color: color.field },
  tall: { minHeight: 80, paddingVertical: space.m, textAlignVertical: 'top' },
  // Little padding, since two date fields and the menu of presets have to fit side by side on the narrowest phones.
  pick: { flex: 1, minHeight: size.touch, paddingLeft: space.s, paddingRight: space.xs, flexDirection: 'row', alignItems: 'center' },
  picked: { flex: 1, fontSize: VALUE, lineHeight: 24 },
  // The arrow is narrower than its icon.
  toArrow: { marginRight: -6 },
});
