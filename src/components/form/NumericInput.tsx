/*
 * Edits a number that the caller holds as text, so that half-typed input can exist. Typing goes
 * through `type`, which drops characters that don't fit and replaces numbers outside the limits.
 * The buttons add or subtract `step` and pass the result through `within`.
 */
import { StyleSheet, View } from 'react-native';
import { addAmount } from '../../core/Lib/numbers';
import { useBrand } from '../../core/side';
import { color, radius, size } from '../../core/theme';
import { IconButton } from '../IconButton';
import { Input } from './Input';

type Props = {
  label: string;
  /** As typed; it may be empty. */
  value: string;
  onChange: (value: string) => void;
  min?: number;
  max?: number;
  step?: number;
  disabled?: boolean;
};

/** A number between a minus and a plus button. */
export function NumericInput({ label, value, onChange, min = 0, max = Number.POSITIVE_INFINITY, step = 1, disabled = false }: Props) {
  const brand = useBrand();
  // If the limits cross, `max` wins. With a `max` of 10, 12 becomes "10".
  const within = (number: number) => String(Math.min(max, Math.max(min, number)));
  // Chooses both the accepted pattern and the keyboard: a step of 0.5 allows a decimal point, a
  // step of 1 doesn't.
  const isWhole = Number.isInteger(step);

  function type(text: string) {
    const pattern = isWhole ? /^-?\d*$/ : /^-?\d*\.?\d*$/;
    if (!pattern.test(text) || (min >= 0 && text.startsWith('-'))) return;
    // "-" gives NaN, for which both comparisons below are false, so the text is kept. An empty
    // text counts as 0, so with a `min` of 1 it becomes "1".
    const number = Number(text);
    // Unfinished numbers such as "-" and "2." pass too.
    onChange(number < min || number > max ? within(number) : text);
  }

  // `by` carries the sign. An empty or unfinished value such as "-" counts from 0.
  const button = (name: 'remove' | 'add', by: number) => (
    <IconButton
      repeats
      label={`${label}: ${by}`}
      name={name}
      color={color.white}
      disabled={disabled}
      onPress={() => onChange(within(addAmount(Number(value) || 0, by)))}
      style={[styles.button, { backgroundColor: disabled ? color.line : brand }]}
    />
  );
  return (
    <View style={styles.box}>
      {button('remove', -step)}
      <Input
        accessibilityLabel={label}
        // The only number pad with a minus sign. An `inputMode` would override it.
        keyboardType={min < 0 ? 'numeric' : undefined}
        inputMode={min < 0 ? undefined : isWhole ? 'numeric' : 'decimal'}
        value={value}
        onChangeText={type}
        editable={!disabled}
        selectTextOnFocus
        style={styles.number}
      />
      {button('add', step)}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: 160, flexDirection: 'row', borderWidth: 1, borderRadius: radius.field, borderColor: color.line, overflow: 'hidden' },
  button: { width: size.touch, height: size.touch },
  number: { textAlign: 'center', fontSize: 16, color: color.field },
});
