import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useBrand } from '../../core/side';
import { color, size, space } from '../../core/theme';
import { AppText } from '../AppText';
import { Icon } from '../Icon';
import { Press } from '../Press';

type Props = {
  title: string;
  checked: boolean;
  onPress: () => void;
  radioBtn?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A checkbox or radio button with its title. The whole line can be pressed. */
export function CheckBoxInput({ title, checked, onPress, radioBtn = false, disabled, style }: Props) {
  const brand = useBrand();
  const icon = radioBtn
    ? (['radio-button-unchecked', 'radio-button-checked'] as const)
    : (['check-box-outline-blank', 'check-box'] as const);
  return (
    <Press
      repeats
      accessibilityRole={radioBtn ? 'radio' : 'checkbox'}
      accessibilityLabel={title}
      aria-checked={checked}
      disabled={disabled}
      onPress={onPress}
      style={[styles.line, style]}
    >
      <Icon name={icon[checked ? 1 : 0]} size={26} color={checked ? brand : color.inkNote} />
      <AppText style={styles.title}>{title}</AppText>
    </Press>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: size.touch, paddingVertical: 3, flexDirection: 'row', alignItems: 'center', gap: space.s },
  title: { flex: 1 },
});
