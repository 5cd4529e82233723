/*
 * Draws one radio button for each choice and reports the id of the pressed one. It keeps no state
 * of its own: the mark moves only when the parent passes the new `value` back. The chosen one also
 * gets a tick and bold text, so it does not depend on colour alone.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useBrandDark } from '../core/side';
import { color, radius, size, space } from '../core/theme';
import { AppText } from './AppText';
import { Icon } from './Icon';
import type { Choice } from './PickerDialog';
import { Press } from './Press';

type Props<Id> = {
  /** What is chosen here, for a screen reader. */
  label: string;
  /**
   * The names serve as React keys, so they must differ from each other.
   */
  data: readonly Choice<Id>[];
  /**
   * Compared by `===`, so an id that is an object has to be the same object, not an equal one.
   */
  value?: Id;
  onChange: (id: Id) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Two to four choices side by side, of which one holds. */
export function Choices<Id>({ label, data, value, onChange, disabled, style }: Props<Id>) {
  const tint = useBrandDark();
  // Comes after `styles.chip` in the style list, so its border and ground replace the normal ones.
  const chosen = { borderWidth: 2, borderColor: tint, backgroundColor: tint === color.milk ? color.milkPale : color.brandPale };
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
          style={[styles.chip, id === value && chosen]}
        >
          {id === value && <Icon name="check" size={20} color={tint} />}
          <AppText align="center" style={[styles.name, id === value && styles.bold]}>
            {name}
          </AppText>
        </Press>
      ))}
    </View>
  );
}

/**
 * The chips share the free width of a row and wrap to the next one if they do not fit.
 */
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
  name: { flexShrink: 1 },
  bold: { fontWeight: '700' },
});
