/*
 * Shows one product with its two inputs and checks what is typed in them. It keeps no state: each
 * keystroke goes to the parent as a whole new entry and comes back as a prop. The parent uses the
 * same check before saving, so the marks on the fields and the refusal to save agree.
 */
import { StyleSheet, View, type ViewProps } from 'react-native';
import { AppText } from '../components/AppText';
import { Field } from '../components/form/Field';
import { numberOnly } from '../components/form/validators';
import { textOf, useText } from '../core/i18n';
import { color, space } from '../core/theme';
import type { PricedProduct } from '../customers/rates/rate';
import type { Entry } from './booking';

/** Either field may be empty. The product is not booked then. */
export const entryErrors = ({ quantity, rate }: Entry) => ({ quantity: numberOnly(quantity), rate: numberOnly(rate) });

type Props = {
  product: PricedProduct;
  /** The quantity that the schedules deliver anyway. */
  scheduled?: number;
  /**
   * Both values are text as typed, so an unfinished number can stay in the field.
   */
  entry: Entry;
  /**
   * False until the parent has refused a save, so that nobody sees errors while first filling in
   * the form.
   */
  showsErrors: boolean;
  /**
   * Gets both values, also the one that was not edited.
   */
  onChange: (entry: Entry) => void;
  onLayout: ViewProps['onLayout'];
};

/** The fields for a product's quantity and rate. */
export function AdvanceProduct({ product: { product_name, price, unit }, scheduled, entry, showsErrors, onChange, onLayout }: Props) {
  const t = useText();
  const errors = entryErrors(entry);
  // `name` picks the label, the value and the error alike, so the keys of `Entry` must match those
  // of the translations. The spoken label adds the product, as the visible labels are the same for
  // each one.
  const field = (name: keyof Entry, maxLength: number) => (
    <Field
      label={t(`label.${name}`)}
      accessibilityLabel={`${product_name}: ${t(`label.${name}`)}`}
      inputMode="decimal"
      maxLength={maxLength}
      value={entry[name]}
      error={showsErrors ? errors[name] : undefined}
      onChangeText={(typed) => onChange({ ...entry, [name]: typed })}
      boxStyle={styles.fill}
    />
  );
  return (
    <View onLayout={onLayout} style={styles.product}>
      <View style={styles.row}>
        <AppText kind="strong" style={styles.fill}>
          {product_name}
        </AppText>
        <AppText tone="inkSoft">
          ₹ {price}/{textOf('unit', unit)}
        </AppText>
      </View>
      <View style={styles.row}>
        {field('quantity', 10)}
        {field('rate', 8)}
      </View>
      {scheduled !== undefined && (
        <AppText kind="note" tone="brandDark" style={styles.scheduled}>
          {t('message.preScheduledQty')}: {scheduled} {textOf('unit', unit)}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  product: { marginTop: space.m, paddingTop: space.m, borderTopWidth: 1, borderColor: color.hair },
  row: { flexDirection: 'row', gap: space.s },
  scheduled: { marginTop: space.xs, fontWeight: '700' },
});
