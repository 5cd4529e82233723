/*
 * Renders a day's date beside its quantity input, with an error below it if one is given. It holds
 * no state: typed text goes up through `onType` with the row's index, and comes back as
 * `quantity`. Because of `memo`, typing in one row spares the others only as long as their props,
 * including both functions, stay identical.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Input } from '../../components/form/Input';
import type { useNextField } from '../../components/form/useNextField';
import { dateDMFormat } from '../../core/Lib/dates';
import { color, size, space } from '../../core/theme';

type Props = {
  /**
   * The position in the parent's list of days, which `onType` hands back to tell which day was
   * typed into.
   */
  index: number;
  day: string;
  quantity?: string;
  /**
   * False turns the row grey, makes the input read-only and leaves out the props from `nextField`.
   */
  canEdit: boolean;
  error?: string;
  onType: (index: number, quantity: string) => void;
  nextField: ReturnType<typeof useNextField>;
};

/** One day of the table, with the delivered quantity. */
export const BulkDay = memo(({ index, day, quantity = '', canEdit, error, onType, nextField }: Props) => (
  <View style={[styles.row, !canEdit && styles.locked]}>
    <View style={styles.day}>
      <AppText kind="strong">{dateDMFormat(day)}</AppText>
    </View>
    <View style={styles.fill}>
      <Input
        {...(canEdit && nextField(index))}
        accessibilityLabel={dateDMFormat(day)}
        placeholder="Enter Product Qty"
        inputMode="decimal"
        maxLength={10}
        editable={canEdit}
        value={quantity}
        onChangeText={(text) => onType(index, text)}
        style={styles.input}
      />
      {error !== undefined && (
        <AppText role="alert" kind="note" tone="danger" style={styles.error}>
          {error}
        </AppText>
      )}
    </View>
  </View>
));

/**
 * The widths of 1 to 2 match those in the header of `FillMode`, so that the columns line up.
 */
const styles = StyleSheet.create({
  row: { minHeight: size.touch, flexDirection: 'row', borderTopWidth: 1, borderColor: color.hair },
  locked: { backgroundColor: '#f1f1f1' },
  day: { flex: 1, justifyContent: 'center', paddingHorizontal: space.m, backgroundColor: '#f1f1f1' },
  fill: { flex: 2 },
  input: { flexGrow: 0, flexBasis: 'auto', paddingHorizontal: space.m, fontVariant: ['tabular-nums'] },
  error: { paddingHorizontal: space.m, paddingBottom: space.xs, fontWeight: '700' },
});
