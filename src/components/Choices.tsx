import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, radius, size, space } from '../core/theme';
import { AppText } from './AppText';
import { Icon } from './Icon';
import type { Choice } from './PickerDialog';
import { Press } from './Press';

type Props<Id> = {
  /** What is chosen here, for a screen reader. */
  label: string;
  data: readonly Choice<Id>[];
  value?: Id;
  onChange: (id: Id) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Two to four choices side by side, of which one holds. */
export function Choices<Id>({ label, data, value, onChange, disabled, style }: Props<Id>) {
  return (
    <View role="radiogroup" aria-label={label} style={[styles.group, style]}>
      {data.map(({ id, name }) => (
        <Press
          key={name}
          accessibilityRole="radio"
          accessibilityLabel={name}
          aria-checked={id === value}
          disabled={disabled}
          onPress={() => onChange(id)}
          style={[styles.chip, id === value && styles.chosen]}
        >
          {id === value && <Icon name="check" size={20} color={color.brandDark} />}
          <AppText align="center" style={[styles.name, id === value && styles.bold]}>
            {name}
          </AppText>
        </Press>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  chip: {
    flexGrow: 1,
    minHeight: size.touch,
    paddingHorizontal: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    borderWidth: 1,
    borderRadius: radius.control,
    borderColor: color.line,
    backgroundColor: color.white,
  },
  chosen: { borderWidth: 2, borderColor: color.brandDark, backgroundColor: color.brandPale },
  name: { flexShrink: 1 },
  bold: { fontWeight: '700' },
});
