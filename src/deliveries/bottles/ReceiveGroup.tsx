/*
 * Draws a card for one customer with a number field for each product. It keeps no state: the
 * values come from the parent's record of edits, and a change goes back to the parent together
 * with its row.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { NumericInput } from '../../components/form/NumericInput';
import { space } from '../../core/theme';
import type { HeldBottles } from './bottleActions';
import { keyOf } from './receipt';

/**
 * Counts has entries just for edited rows. A row with a balance of 4 and no entry shows "4". An
 * entry with an empty text shows an empty field, because ?? falls back only on null and undefined,
 * so the user can clear the number.
 */
type Props = { rows: HeldBottles[]; counts: Record<string, string>; onChange: (row: HeldBottles, count: string) => void };

/** One customer's bottles, a line for each product. */
export const ReceiveGroup = ({ rows, counts, onChange }: Props) => (
  <CardLayout cardStyle={listCard}>
    <AppText kind="strong">{rows[0]?.customer_name}</AppText>
    {rows.map((row) => (
      <View key={keyOf(row)} style={styles.line}>
        <AppText style={styles.product}>{row.product_name}</AppText>
        <NumericInput
          label={`${row.customer_name}: ${row.product_name}`}
          value={counts[keyOf(row)] ?? String(row.balance_qty)}
          max={row.max_qty}
          onChange={(count) => onChange(row, count)}
        />
      </View>
    ))}
  </CardLayout>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s, marginTop: space.xs },
  product: { flex: 1 },
});
