/*
 * Lists the rates for one SNF value and lets the user edit them. Each RateRow keeps its text in
 * local state for display and also writes it into the row object that it was given. The parent
 * thus finds the typed rates in its own array without being told about each key press.
 */
import { memo, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { AppText, littleLarger } from '../../components/AppText';
import { Input } from '../../components/form/Input';
import { useNextField } from '../../components/form/useNextField';
import { useText } from '../../core/i18n';
import type { RateChartRow } from '../../core/slices/milkCollection/mcRates';
import { color, radius, size, space } from '../../core/theme';

/** The rates of one tab by FAT value. Typing changes the rows in place, so that only the edited cell renders again. */
export function TabItems({ data }: { data: RateChartRow[] }) {
  // The rows have to be writable objects that belong to the caller, since typing assigns to them.
  // Rows taken directly from the store would be changed outside a reducer.
  const t = useText();
  const nextField = useNextField();
  return (
    <>
      <View style={[styles.row, styles.head]}>
        <AppText kind="strong" tone="milk" align="center" maxFontSizeMultiplier={littleLarger} style={styles.fat}>
          {t('collection.snfChart.fat')}
        </AppText>
        <AppText kind="strong" tone="milk" align="center" maxFontSizeMultiplier={littleLarger} style={styles.rate}>
          {t('collection.snfChart.rate').toUpperCase()}
        </AppText>
      </View>
      <FlatList
        data={data}
        // An uploaded chart may have the same FAT value twice.
        keyExtractor={(_, index) => String(index)}
        getItemLayout={(_, index) => ({ index, length: ROW, offset: ROW * index })}
        keyboardShouldPersistTaps="handled"
        // Otherwise, Android detaches the rows out of view, and the "next" key can't reach them: the next rate would go into the same field.
        removeClippedSubviews={false}
        renderItem={({ item, index }) => <RateRow row={item} index={index} nextField={nextField} />}
      />
    </>
  );
}

type RowProps = { row: RateChartRow; index: number; nextField: ReturnType<typeof useNextField> };

/**
 * When the list renders again, a row is skipped as long as its row object, index and nextField are
 * the same references. Copying the rows on each render would undo this.
 */
const RateRow = memo(({ row, index, nextField }: RowProps) => {
  const t = useText();
  // Read from the row only on mounting. FlatList unmounts rows far out of view, and on scrolling
  // back the typed text is restored from row.rate. As the keys are indexes, other data in a
  // mounted list would not reset this text, so another set of rows needs a new mount.
  const [rate, setRate] = useState(() => String(row.rate ?? ''));
  return (
    <View style={styles.row}>
      <View style={[styles.cell, styles.fat, styles.fixed]}>
        <AppText kind="amount">{row.fat}</AppText>
      </View>
      <View style={[styles.cell, styles.rate, styles.field]}>
        <Input
          {...nextField(index)}
          accessibilityLabel={`${t('collection.snfChart.rate')} ${row.fat}`}
          value={rate}
          onChangeText={(typed) => {
            // Changing the object alone would not render anything, and changing the state alone
            // would lose the text on unmounting and hide it from the parent. Both lines are
            // needed.
            row.rate = typed;
            setRate(typed);
          }}
          placeholder="Enter Fat Rate"
          inputMode="decimal"
          maxLength={6}
          selectTextOnFocus
          style={[styles.input, rate !== '' && styles.typed]}
        />
      </View>
    </View>
  );
});

const GAP = 8;
/**
 * The full height of a list row, which getItemLayout relies on to compute offsets. It is the top
 * padding (GAP) plus the cell (ROW - GAP), where the 2 makes room for the field's upper and lower
 * border. If size.touch were 48, the cell would be 50 and ROW 58. Any change to the vertical
 * spacing of styles.row has to be made here too, or scrolling would land on the wrong rows.
 */
const ROW = size.touch + 2 + GAP;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: GAP, paddingHorizontal: space.s, paddingTop: GAP },
  head: { paddingBottom: 2 },
  cell: { height: ROW - GAP, alignItems: 'center', justifyContent: 'center', borderRadius: radius.field },
  fat: { flexGrow: 2, flexBasis: 0 },
  rate: { flexGrow: 3, flexBasis: 0 },
  fixed: { backgroundColor: '#f1f1f1' },
  field: { borderWidth: 1, borderColor: color.milk },
  input: { width: '100%', textAlign: 'center' },
  typed: { fontSize: 20, fontWeight: '700', color: color.ink, fontVariant: ['tabular-nums'] },
});
