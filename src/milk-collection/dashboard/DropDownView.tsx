/*
 * Shows the name of the chosen entry in a bordered field and opens a dialog to pick another. The
 * caller holds the value: a pick goes out through `onChange`, and the field changes once the new
 * `value` comes back. Only whether the dialog is open is kept here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText, littleLarger } from '../../components/AppText';
import { Icon } from '../../components/Icon';
import { Press } from '../../components/Press';
import { expandedProps } from '../../components/window/Overlay';
import { type Choice, PickerDialog } from '../../components/window/PickerDialog';
import { color, radius, size, space } from '../../core/theme';

type Props<Id> = { label: string; data: Choice<Id>[]; value?: Id; onChange: (id: Id) => void };

/** A select field in white, for use on a coloured `Shelf`. */
export function DropDownView<Id>({ label, data, value, onChange }: Props<Id>) {
  const [open, setOpen] = useState(false);
  // Ids are compared with `===`, so an id that is an object has to be the same instance. Without a
  // match the text is undefined, and the field shows just its label.
  const text = data.find(({ id }) => id === value)?.name;
  return (
    <>
      <Press
        accessibilityRole="combobox"
        accessibilityLabel={label}
        accessibilityValue={{ text }}
        {...expandedProps(open)}
        onPress={() => setOpen(true)}
        style={styles.picker}
      >
        <AppText tone="white" numberOfLines={1} maxFontSizeMultiplier={littleLarger} style={styles.fill}>
          {text}
        </AppText>
        <Icon name="expand-more" color={color.white} />
        <View style={styles.label}>
          <AppText tone="white" numberOfLines={1} maxFontSizeMultiplier={littleLarger} style={styles.labelText}>
            {label}
          </AppText>
        </View>
      </Press>
      <PickerDialog visible={open} onClose={() => setOpen(false)} title={label} data={data} value={value} onSelect={onChange} />
    </>
  );
}

/**
 * The label sits 9 above the top edge, across the border. Its background hides the border behind
 * the words, so it has to match the colour of the surface around the field.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  picker: {
    flex: 1,
    minHeight: size.touch,
    paddingLeft: space.s,
    paddingRight: space.xs,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: color.white,
  },
  label: { position: 'absolute', top: -9, left: 7, maxWidth: '90%', paddingHorizontal: 4, backgroundColor: color.milk },
  labelText: { fontSize: 12, lineHeight: 17 },
});
