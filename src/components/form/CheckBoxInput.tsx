import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useBrand } from '../../core/side';
import { color, size, space } from '../../core/theme';
import { AppText } from '../AppText';
import { Icon } from '../Icon';
import { Press, type PressProps } from '../Press';

type RowProps = PressProps & {
  /** The name for screen readers. By default, they read the texts inside. */
  label?: string;
  checked: boolean;
  /** Shows a radio button instead of a checkbox. */
  isRadio?: boolean;
  /** Shows the box after the content. */
  isBoxLast?: boolean;
};

/** A row of any content with a checkbox. The whole row can be pressed. */
export function CheckRow({ label, checked, isRadio = false, isBoxLast = false, style, children, ...press }: RowProps) {
  const brand = useBrand();
  const icons = isRadio
    ? (['radio-button-unchecked', 'radio-button-checked'] as const)
    : (['check-box-outline-blank', 'check-box'] as const);
  const box = <Icon name={icons[checked ? 1 : 0]} size={26} color={checked ? brand : color.inkNote} />;
  return (
    <Press
      repeats
      accessibilityRole={isRadio ? 'radio' : 'checkbox'}
      accessibilityLabel={label}
      aria-checked={checked}
      style={[styles.row, style]}
      {...press}
    >
      {!isBoxLast && box}
      {children}
      {isBoxLast && box}
    </Press>
  );
}

type Props = {
  title: string;
  checked: boolean;
  onPress: () => void;
  radioBtn?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A checkbox or radio button with its title. */
export const CheckBoxInput = ({ title, checked, onPress, radioBtn, disabled, style }: Props) => (
  <CheckRow label={title} checked={checked} onPress={onPress} isRadio={radioBtn} disabled={disabled} style={[styles.input, style]}>
    <AppText style={styles.title}>{title}</AppText>
  </CheckRow>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  input: { minHeight: size.touch, paddingVertical: 3 },
  title: { flex: 1 },
});
