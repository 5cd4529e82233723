/*
 * Shows the current fill mode in the table's header and opens a sheet with the two modes. The
 * choice itself belongs to the parent, which passes it in as `fillsAll` and gets changes through
 * `onChange`. Only whether the sheet is open is kept here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText, littleLarger } from '../../components/AppText';
import { Icon } from '../../components/Icon';
import { Press } from '../../components/Press';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { color, radius, size, space } from '../../core/theme';

/**
 * True means that a typed quantity goes into every day that is still open, false that it goes into
 * one day.
 */
type Props = { fillsAll: boolean; onChange: (fillsAll: boolean) => void };

/** The header of the table. In its right half, the user chooses whether one quantity fills every day. */
export function FillMode({ fillsAll, onChange }: Props) {
  const [isOpen, setOpen] = useState(false);
  // Reads "QTY (AUTO)" or "QTY (MANUAL)", and serves as both the visible text and the
  // accessibility label.
  const title = `Qty (${fillsAll ? 'Auto' : 'Manual'})`.toUpperCase();
  return (
    <>
      <View style={styles.head}>
        <AppText kind="strong" maxFontSizeMultiplier={littleLarger} style={styles.date}>
          DATE
        </AppText>
        <Press accessibilityLabel={title} aria-expanded={isOpen} onPress={() => setOpen(true)} style={styles.mode}>
          <AppText kind="strong" maxFontSizeMultiplier={littleLarger}>
            {title}
          </AppText>
          <Icon name="arrow-drop-down" />
        </Press>
      </View>
      <OptionsSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        title="Select an option"
        options={[
          {
            title: 'Manual Fill',
            subtitle: 'Manually fill the quantity of the products in the input field',
            chosen: !fillsAll,
            // Switching modes leaves the quantities as they are. The parent applies the mode from
            // the next typed text on.
            onPress: () => onChange(false),
          },
          {
            title: 'Auto Fill',
            subtitle: 'On fill the product quantity in a input box, same quantity will be filled in the remaining input fields.',
            chosen: fillsAll,
            onPress: () => onChange(true),
          },
        ]}
      />
    </>
  );
}

/**
 * The header has only the upper rounded corners, and the list of days in `BulkDelivery` has the
 * lower ones and no top border, so together they look like one box. Both need the same side
 * margin, and the widths of 1 to 2 must match those in `BulkDay`.
 */
const styles = StyleSheet.create({
  head: {
    minHeight: size.touch,
    marginHorizontal: space.s,
    flexDirection: 'row',
    alignItems: 'stretch',
    borderWidth: 1,
    borderColor: color.line,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    backgroundColor: color.white,
    overflow: 'hidden',
  },
  date: { flex: 1, alignSelf: 'center', paddingHorizontal: space.m },
  mode: {
    flex: 2,
    paddingHorizontal: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: color.hair,
  },
});
