import { type ReactNode, useId, useState } from 'react';
import { Keyboard, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useText } from '../core/i18n';
import { tenDigits } from '../core/Lib/numbers';
import { useBrandDark } from '../core/side';
import { useAppSelector } from '../core/store';
import { color, radius, size, space } from '../core/theme';
import { AppText, fontSizeFor, lineWidth, littleLarger } from './AppText';
import { Icon } from './Icon';
import { IconButton } from './IconButton';
import { Input, type InputProps } from './Input';
import { showsOpen } from './Overlay';
import { describedBy, Press } from './Press';
import { useAnnounce } from './useAnnounce';

export type FrameProps = {
  label: string;
  /** Marks the label with " *". */
  required?: boolean;
  optional?: boolean;
  error?: string;
  boxStyle?: StyleProp<ViewStyle>;
};

type FieldProps = FrameProps &
  InputProps & {
    /** Something at the right end, such as a unit. */
    end?: ReactNode;
    /** Takes a mobile number, also pasted with its blanks and country code. */
    isPhone?: boolean;
  };

/** A text field outside a form; in a form use `RenderFormInputField`. `secureTextEntry` brings the eye that shows the text. */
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
    <Frame {...{ label, required, optional, error, errorId, labelId, boxStyle, focused }} locked={input.editable === false}>
      <Input
        accessibilityLabel={label}
        // A phone's screen reader would else read what is typed without saying where. In a browser the mark would enter the name.
        accessibilityLabelledBy={Platform.OS === 'android' ? labelId : undefined}
        secureTextEntry={hidden}
        inputMode={isPhone ? 'numeric' : undefined}
        style={[styles.input, { fontSize }, input.multiline && styles.tall, style]}
        {...tellsError(errorId, error, required)}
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
    </Frame>
  );
}

type PickFieldProps = FrameProps & {
  /** The chosen value in words. */
  text?: string;
  placeholder?: string;
  icon?: 'expand-more' | 'calendar-today' | 'schedule' | 'lock';
  /** What chooses the value is on show. */
  open?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

/** Looks like a field but only shows a chosen value: the whole box opens what chooses it. */
export function PickField({ label, text, placeholder, icon = 'expand-more', open = false, disabled, onPress, ...frame }: PickFieldProps) {
  const errorId = useId();
  return (
    <Frame label={label} errorId={errorId} {...frame}>
      <Press
        accessibilityRole="combobox"
        accessibilityLabel={label}
        accessibilityValue={{ text }}
        disabled={disabled}
        onPress={() => {
          Keyboard.dismiss();
          onPress();
        }}
        {...showsOpen(open)}
        style={styles.pick}
        {...tellsError(errorId, frame.error, frame.required)}
      >
        <AppText
          numberOfLines={1}
          allowFontScaling={false}
          tone={text ? 'field' : 'hint'}
          style={[styles.picked, icon === 'expand-more' && styles.toArrow]}
        >
          {text || placeholder}
        </AppText>
        <Icon name={icon} size={icon === 'expand-more' ? 24 : 18} color={useBrandDark()} />
      </Press>
    </Frame>
  );
}

const tellsError = (id: string, error?: string, required?: boolean) => ({
  ...describedBy(id, error),
  ...(Platform.OS === 'web' && { 'aria-invalid': error !== undefined, 'aria-required': required }),
});

function Frame({
  label,
  required,
  optional,
  error,
  errorId,
  labelId,
  focused = false,
  locked = false,
  boxStyle,
  children,
}: FrameProps & { errorId: string; labelId?: string; focused?: boolean; locked?: boolean; children: ReactNode }) {
  const t = useText();
  useAnnounce(error && `${label}: ${error}`);
  const isSale = useAppSelector((state) => state.user.mode.isDeliveryMode);
  const mark = required ? ' *' : optional ? ` (${t('label.optional')})` : '';
  const brandDark = useBrandDark();
  // The frame alone is paler where nothing can be typed: a value that is no hint has to look like one that counts.
  const frame = error ? color.danger : locked ? color.line : brandDark;
  return (
    <View style={[styles.field, boxStyle]}>
      <View style={[styles.box, { borderColor: frame, boxShadow: focused ? `0 0 0 1px ${frame}` : undefined }]}>
        {children}
        <View style={styles.label}>
          <AppText
            id={labelId}
            kind="note"
            tone={error ? 'danger' : isSale ? 'field' : 'milk'}
            numberOfLines={1}
            // What is typed doesn't grow, and a larger label would cover it.
            maxFontSizeMultiplier={littleLarger}
            style={styles.bold}
          >
            {label + mark}
          </AppText>
        </View>
      </View>
      {error !== undefined && (
        <View id={errorId} role="alert" style={styles.error}>
          <Icon name="error" size={18} color={color.danger} />
          <AppText tone="danger" style={styles.reason}>
            {error}
          </AppText>
        </View>
      )}
    </View>
  );
}

/** The size of typed and of picked values alike. */
const VALUE = 16;

const styles = StyleSheet.create({
  field: { marginTop: space.l },
  box: { borderWidth: 1, borderRadius: radius.field, backgroundColor: color.white, flexDirection: 'row', alignItems: 'center' },
  // It lies on the frame's upper edge, but lets a touch through to the field.
  label: {
    position: 'absolute',
    top: -10,
    left: 8,
    maxWidth: '95%',
    paddingHorizontal: 4,
    backgroundColor: color.white,
    pointerEvents: 'none',
  },
  bold: { fontWeight: '700' },
  input: { paddingHorizontal: space.s, color: color.field },
  tall: { minHeight: 80, paddingVertical: space.m, textAlignVertical: 'top' },
  // Two dates and the menu of ready ranges stand side by side on the narrowest phones.
  pick: { flex: 1, minHeight: size.touch, paddingLeft: space.s, paddingRight: space.xs, flexDirection: 'row', alignItems: 'center' },
  picked: { flex: 1, fontSize: VALUE, lineHeight: 24 },
  // The arrow is narrower than its icon.
  toArrow: { marginRight: -6 },
  error: { flexDirection: 'row', gap: 5, marginTop: 3, marginBottom: 5, paddingLeft: 5 },
  reason: { flex: 1, fontSize: 14, lineHeight: 20, fontWeight: '700' },
});
