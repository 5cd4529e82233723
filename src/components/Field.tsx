import { type ReactNode, useId, useState } from 'react';
import { Keyboard, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useText } from '../core/i18n';
import { useBrandDark } from '../core/side';
import { useAppSelector } from '../core/store';
import { color, radius, size, space } from '../core/theme';
import { AppText } from './AppText';
import { Icon } from './Icon';
import { Input, type InputProps } from './Input';
import { IconButton, Press } from './Press';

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
  };

/** A text field outside a form; in a form use `RenderFormInputField`. `secureTextEntry` brings the eye that shows the text. */
export function Field({ label, required, optional, error, boxStyle, end, secureTextEntry = false, style, ...input }: FieldProps) {
  const errorId = useId();
  const [hidden, setHidden] = useState(secureTextEntry);
  const [focused, setFocused] = useState(false);
  return (
    <Frame {...{ label, required, optional, error, errorId, boxStyle, focused }}>
      <Input
        accessibilityLabel={label}
        secureTextEntry={hidden}
        style={[styles.input, input.multiline && styles.tall, input.editable === false && styles.locked, style]}
        {...tellsError(errorId, error, required)}
        {...input}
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
  icon?: 'expand-more' | 'calendar-today' | 'schedule';
  disabled?: boolean;
  onPress: () => void;
};

/** Looks like a field but only shows a chosen value: the whole box opens what chooses it. */
export function PickField({ label, text, placeholder, icon = 'expand-more', disabled, onPress, ...frame }: PickFieldProps) {
  const errorId = useId();
  const [isNarrow, setNarrow] = useState(false);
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
        // Two dates and the menu of ready ranges stand side by side on the narrowest phones.
        onLayout={({ nativeEvent }) => setNarrow(nativeEvent.layout.width < 160)}
        style={[styles.pick, isNarrow && styles.narrow]}
        {...tellsError(errorId, frame.error, frame.required)}
      >
        <AppText numberOfLines={1} tone={text ? 'field' : 'inkNote'} style={[styles.picked, isNarrow && styles.small]}>
          {text || placeholder}
        </AppText>
        <Icon name={icon} size={icon === 'expand-more' ? 24 : 20} color={useBrandDark()} />
      </Press>
    </Frame>
  );
}

/** The browser ties the error to the field by its id; a phone reads it as the field's hint. */
const tellsError = (id: string, error?: string, required?: boolean) =>
  Platform.OS === 'web'
    ? { 'aria-invalid': error !== undefined, 'aria-describedby': error && id, 'aria-required': required }
    : { accessibilityHint: error };

function Frame({
  label,
  required,
  optional,
  error,
  errorId,
  focused = false,
  boxStyle,
  children,
}: FrameProps & { errorId: string; focused?: boolean; children: ReactNode }) {
  const t = useText();
  const isSale = useAppSelector((state) => state.user.mode.isDeliveryMode);
  const mark = required ? ' *' : optional ? ` (${t('label.optional')})` : '';
  const brandDark = useBrandDark();
  const frame = error ? color.danger : brandDark;
  return (
    <View style={[styles.field, boxStyle]}>
      <View style={[styles.box, { borderColor: frame, boxShadow: focused ? `0 0 0 1px ${frame}` : undefined }]}>
        {children}
        <View style={styles.label}>
          <AppText kind="note" tone={error ? 'danger' : isSale ? 'field' : 'milk'} numberOfLines={1} style={styles.bold}>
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

const styles = StyleSheet.create({
  field: { marginTop: space.l },
  box: { borderWidth: 1, borderRadius: radius.field, backgroundColor: color.white, flexDirection: 'row', alignItems: 'center' },
  // It lies on the frame's upper edge, but lets a touch through to the field.
  label: {
    position: 'absolute',
    top: -10,
    left: 8,
    maxWidth: '94%',
    paddingHorizontal: 5,
    backgroundColor: color.white,
    pointerEvents: 'none',
  },
  bold: { fontWeight: '700' },
  input: { paddingHorizontal: space.m, fontSize: 18, color: color.field },
  tall: { minHeight: 80, paddingVertical: space.m, textAlignVertical: 'top' },
  locked: { color: color.inkNote },
  pick: { flex: 1, minHeight: size.touch, paddingHorizontal: space.m, flexDirection: 'row', alignItems: 'center', gap: space.xs },
  picked: { flex: 1, fontSize: 18, lineHeight: 26 },
  narrow: { paddingHorizontal: 8, gap: 0 },
  small: { fontSize: 15 },
  error: { flexDirection: 'row', gap: 5, marginTop: 3, marginBottom: 5, paddingLeft: 5 },
  reason: { flex: 1, fontSize: 14, lineHeight: 20, fontWeight: '700' },
});
